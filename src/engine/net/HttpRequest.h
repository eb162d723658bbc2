#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/Pending.h"

namespace engine {

struct HttpExchange;
class HttpWorker;

// One request to a web server. The transfer runs on a thread of its own, so it goes on while the main thread
// waits; the caller asks for the state now and then and reads the result once the request is done. Dropping
// the request aborts it.
class HttpRequest final : public Pending {
public:
    enum class Method { GET, POST };
    enum class StateEnum {
        initial,
        queued,
        processing,
        finished,  // the server answered, with whatever status
        error,
        aborted,
        connectTimedOut,
        timedOut
    };

    explicit HttpRequest(std::string url, Method method = Method::GET);
    ~HttpRequest() override;
    HttpRequest(const HttpRequest&) = delete;
    HttpRequest& operator=(const HttpRequest&) = delete;

    // To be set before Send.
    std::vector<std::pair<std::string, std::string>> fields;  // of the form that a POST sends, in this order
    bool keepAlive = true;                                    // leaves the connection open for the next request
    bool useCache = true;                                     // a GET may be answered from the HttpCache
    float connectTimeout = 20;
    float timeout = 60;  // seconds for the whole exchange; 0: only a transfer that stands still for a minute fails

    // Takes the body of a successful answer piece by piece instead of keeping it in memory; false gives the
    // download up. Both are called on the main thread, from State and IsDone, and need useCache to be off.
    std::function<bool(std::string_view)> onFragment;
    std::size_t fragmentSize = 262144;                                          // of every piece but the last
    std::function<void(std::int64_t received, std::int64_t total)> onProgress;  // total 0: not announced

    void Send();
    void Abort();

    StateEnum State() const;
    bool IsDone() const override { return State() > StateEnum::processing; }
    std::string_view Kind() const override { return "request"; }

    // Once it is done.
    bool Succeeded() const { return State() == StateEnum::finished && Status() / 100 == 2; }
    int Status() const;
    const std::string& Message() const;  // the words beside the status, such as "Not Found"
    const std::string& Body() const;
    const std::string& Error() const;  // why there is no answer

private:
    void Deliver() const;

    std::string url;
    Method method;
    std::shared_ptr<HttpWorker> worker;
    std::shared_ptr<HttpExchange> exchange;
};

// Escapes a text for use as one part of an address or form.
std::string EscapeUrl(std::string_view text);
std::string UnescapeUrl(std::string_view text);  // a percent sign without two digits stays

}  // namespace engine
