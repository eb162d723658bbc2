/*
 * Handles the caller's side of a web request. Send copies the settings into an exchange shared
 * with the worker thread, and from then on the two sides meet there. Asking for the state also
 * runs the callbacks, through Deliver, on the thread that asks. Abort and a failed callback set
 * the final state themselves and mark the exchange as abandoned, after which the worker leaves its
 * results alone.
 */
#include "engine/net/HttpRequest.h"

#include <stdexcept>

#include "engine/net/HttpCache.h"
#include "engine/net/HttpWorker.h"

namespace engine {

HttpRequest::HttpRequest(std::string url, Method method) : url(std::move(url)), method(method) {}

HttpRequest::~HttpRequest() { Abort(); }

void HttpRequest::Send() {
    if (exchange) throw std::logic_error("A request can be sent only once: " + url);
    exchange = std::make_shared<HttpExchange>();
    exchange->url = url;
    exchange->isPost = method == Method::POST;
    for (const auto& [name, value] : fields) {
        if (!exchange->form.empty()) exchange->form += '&';
        exchange->form += EscapeUrl(name) + '=' + EscapeUrl(value);
    }
    exchange->keepAlive = keepAlive;
    exchange->streamed = bool(onFragment);
    if (useCache && !exchange->isPost && !exchange->streamed) exchange->cacheFile = HttpCache::FileOf(url);
    exchange->connectTimeoutMs = long(connectTimeout * 1000);
    exchange->timeoutMs = long(timeout * 1000);
    worker = HttpWorker::Get();
    worker->Add(exchange);
}

void HttpRequest::Abort() {
    if (!exchange) return;
    const std::lock_guard lock(exchange->mutex);
    // A request that is over stays as it is, unless fragments are still undelivered: State calls
    // that processing, so it can still be aborted.
    if (exchange->state > StateEnum::processing && exchange->fragments.empty()) return;
    exchange->state = StateEnum::aborted;
    exchange->fragments.clear();
    exchange->abandoned = true;
    worker->Wake();
}

HttpRequest::StateEnum HttpRequest::State() const {
    if (!exchange) return StateEnum::initial;
    // A callback may ask for the state itself; the flag keeps Deliver from running inside itself.
    if (!exchange->delivering) Deliver();
    const std::lock_guard lock(exchange->mutex);
    return exchange->fragments.empty() ? exchange->state : StateEnum::processing;
}

void HttpRequest::Deliver() const {
    if (!onFragment && !onProgress) return;
    HttpExchange& shared = *exchange;
    shared.delivering = true;
    std::string bytes;
    {
        const std::lock_guard lock(shared.mutex);
        const bool complete = shared.state > StateEnum::processing;
        const std::size_t size = shared.fragments.size();
        // Until the transfer ends only whole fragments leave: with 262144 bytes to a fragment and
        // 600000 waiting, 524288 go out and 75712 stay.
        const std::size_t whole = complete ? size : size - size % fragmentSize;
        bytes = shared.fragments.substr(0, whole);
        shared.fragments.erase(0, whole);
        if (shared.waitsForReader) worker->Wake();
    }
    std::string failure;
    // The callbacks run without the lock, so the worker can append meanwhile and a callback can
    // call Abort, which takes the same mutex.
    try {
        for (std::size_t at = 0; at < bytes.size() && failure.empty() && !shared.abandoned; at += fragmentSize)
            if (!onFragment(std::string_view(bytes).substr(at, fragmentSize))) failure = "The download was refused";
        if (const std::int64_t received = shared.received; onProgress && received != shared.reported) {
            shared.reported = received;
            onProgress(received, shared.total);
        }
    } catch (const std::exception& error) {
        failure = error.what();
    }
    shared.delivering = false;
    if (failure.empty()) return;
    const std::lock_guard lock(shared.mutex);
    shared.state = StateEnum::error;
    shared.error = failure;
    shared.fragments.clear();
    shared.abandoned = true;
    worker->Wake();
}

namespace {

// IsDone is false before Send, so the exchange exists when it is returned. No lock is needed, as
// the worker writes no results once the state is final.
const HttpExchange& Result(const HttpRequest& request, const std::shared_ptr<HttpExchange>& exchange) {
    if (!request.IsDone()) throw std::logic_error("The result of a request was read before it was done");
    return *exchange;
}

}  // namespace

int HttpRequest::Status() const { return Result(*this, exchange).status; }
const std::string& HttpRequest::Message() const { return Result(*this, exchange).message; }
const std::string& HttpRequest::Body() const { return Result(*this, exchange).body; }
const std::string& HttpRequest::Error() const { return Result(*this, exchange).error; }

std::string EscapeUrl(std::string_view text) {
    constexpr std::string_view plain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-._~";
    constexpr char digits[] = "0123456789ABCDEF";
    std::string escaped;
    for (const char c : text) {
        const auto byte = static_cast<unsigned char>(c);
        // Works byte by byte: a space becomes %20, and a letter of two bytes in UTF-8 becomes two
        // escapes.
        if (plain.find(c) != plain.npos)
            escaped += c;
        else
            escaped += {'%', digits[byte >> 4], digits[byte & 15]};
    }
    return escaped;
}

std::string UnescapeUrl(std::string_view text) {
    std::string plain;
    for (size_t i = 0; i < text.size(); ++i) {
        const auto byte = text[i] == '%' ? FromHex(text.substr(i + 1, 2)) : std::nullopt;
        // A percent sign at the very end hands FromHex no digits at all, so a result counts only
        // if it holds exactly one byte.
        const bool isEscaped = byte && byte->size() == 1;
        plain += isEscaped ? byte->front() : text[i];
        if (isEscaped) i += 2;
    }
    return plain;
}

}  // namespace engine
