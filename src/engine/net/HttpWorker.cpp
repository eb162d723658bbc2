/*
 * Runs web transfers side by side on one thread with libcurl's multi interface. Add puts an
 * exchange into a list behind the mutex and wakes the thread, whose loop starts what the limits
 * for a host allow, drops or resumes transfers, lets libcurl move the data, and closes what has
 * ended. A Transfer ties one exchange to one curl handle; libcurl's callbacks fill it, and Close
 * publishes the outcome under the exchange's own mutex. The queue and the running transfers belong
 * to the thread alone and need no lock. A handle must leave the multi handle before its Transfer
 * is destroyed.
 */
#include <curl/curl.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <stdexcept>

#include "engine/base/Strings.h"
#include "engine/base/Url.h"
#include "engine/net/HttpCache.h"
#include "engine/net/HttpWorker.h"

namespace engine {
namespace {

using StateEnum = HttpRequest::StateEnum;

constexpr int REQUESTS_PER_HOST = 6;
constexpr int GETS_PER_HOST = 4;               // so that a hundred card pictures don't hold up a login
constexpr std::size_t BODY_BYTES = 64 << 20;   // of an answer kept in memory, after decompression
constexpr std::size_t UNREAD_BYTES = 4 << 20;  // of a streamed download, before it waits for its reader
constexpr long STANDSTILL_SECONDS = 60;

}  // namespace

// Its address goes to libcurl as callback data, so it must not move: `running` holds pointers, and
// copying is ruled out.
struct HttpWorker::Transfer {
    std::shared_ptr<HttpExchange> exchange;
    std::string host;
    CURL* easy = curl_easy_init();
    curl_slist* headers = nullptr;
    std::optional<HttpCache::Entry> cached;
    std::string message, body;
    char error[CURL_ERROR_SIZE] = "";
    bool paused = false;

    Transfer(std::shared_ptr<HttpExchange> sent, std::string host) : exchange(std::move(sent)), host(std::move(host)) {
        if (!easy) throw std::runtime_error("No memory for a web request");
    }
    ~Transfer() {
        // The handle goes first, since libcurl uses the header list without copying it.
        curl_easy_cleanup(easy);
        curl_slist_free_all(headers);
    }
    Transfer(const Transfer&) = delete;
    Transfer& operator=(const Transfer&) = delete;

    void Prepare();
    bool AnswerFromCache();
    void Store();
    void Finish(CURLcode result);
    void Close(StateEnum state, int status = 0);
    long Status() const;
    std::string Header(const char* name) const;

    static std::size_t OnHeader(char* data, std::size_t, std::size_t size, void* self);
    static std::size_t OnBody(char* data, std::size_t, std::size_t size, void* self);
    static int OnProgress(void* self, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t);
};

// Comes after AnswerFromCache has found nothing fresh. A stale entry left in `cached` makes the
// request conditional, and the server may then answer 304 without a body.
void HttpWorker::Transfer::Prepare() {
    const HttpExchange& x = *exchange;
    curl_easy_setopt(easy, CURLOPT_PRIVATE, this);
    curl_easy_setopt(easy, CURLOPT_URL, x.url.c_str());
    curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
    // What was asked for in secret stays so, and a form, which may hold a login, goes only where it was sent.
    const bool isSecure = ToLower(x.url.substr(0, 6)) == "https:";
    curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, isSecure ? "https" : "http,https");
    curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, x.isPost ? 0L : 1L);
    curl_easy_setopt(easy, CURLOPT_MAXREDIRS, 10L);
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(easy, CURLOPT_ACCEPT_ENCODING, "");
    curl_easy_setopt(easy, CURLOPT_USERAGENT, "Orvanta");
    curl_easy_setopt(easy, CURLOPT_FORBID_REUSE, x.keepAlive ? 0L : 1L);
    curl_easy_setopt(easy, CURLOPT_CONNECTTIMEOUT_MS, x.connectTimeoutMs);
    // Zero sets no limit on the whole exchange, which leaves the rule below: less than one byte a
    // second for 60 seconds ends the transfer.
    curl_easy_setopt(easy, CURLOPT_TIMEOUT_MS, x.timeoutMs);
    curl_easy_setopt(easy, CURLOPT_LOW_SPEED_LIMIT, 1L);
    curl_easy_setopt(easy, CURLOPT_LOW_SPEED_TIME, STANDSTILL_SECONDS);
    curl_easy_setopt(easy, CURLOPT_ERRORBUFFER, error);
    curl_easy_setopt(easy, CURLOPT_HEADERFUNCTION, OnHeader);
    curl_easy_setopt(easy, CURLOPT_HEADERDATA, this);
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, OnBody);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, this);
    curl_easy_setopt(easy, CURLOPT_NOPROGRESS, 0L);
    curl_easy_setopt(easy, CURLOPT_XFERINFOFUNCTION, OnProgress);
    curl_easy_setopt(easy, CURLOPT_XFERINFODATA, this);
    if (x.isPost) {
        curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(x.form.size()));
        // libcurl does not copy the form; the pointer stays good because the transfer shares the
        // exchange, whose form no longer changes.
        curl_easy_setopt(easy, CURLOPT_POSTFIELDS, x.form.c_str());
    }
    if (cached && !cached->etag.empty())
        headers = curl_slist_append(headers, ("If-None-Match: " + cached->etag).c_str());
    if (cached && !cached->lastModified.empty())
        headers = curl_slist_append(headers, ("If-Modified-Since: " + cached->lastModified).c_str());
    curl_easy_setopt(easy, CURLOPT_HTTPHEADER, headers);
}

std::size_t HttpWorker::Transfer::OnHeader(char* data, std::size_t, std::size_t size, void* self) {
    const std::string_view line = Trim(std::string_view(data, size));
    if (line.starts_with("HTTP/")) {  // "HTTP/1.1 404 Not Found"; after a redirection the last one counts
        // In the example the spaces are at 8 and 12, so the message starts at 13. A line such as
        // "HTTP/2 200" has no words and clears the message.
        const std::size_t status = line.find(' ');
        const std::size_t words = status == line.npos ? status : line.find(' ', status + 1);
        static_cast<Transfer*>(self)->message = words == line.npos ? "" : line.substr(words + 1);
    }
    return size;
}

std::size_t HttpWorker::Transfer::OnBody(char* data, std::size_t, std::size_t size, void* self) {
    auto& transfer = *static_cast<Transfer*>(self);
    HttpExchange& x = *transfer.exchange;
    // The body of an unsuccessful answer is kept in memory even for a streamed request, so it
    // reaches the caller through Body and not as fragments.
    if (!x.streamed || transfer.Status() / 100 != 2) {
        if (transfer.body.size() + size > BODY_BYTES) return CURL_WRITEFUNC_ERROR;
        transfer.body.append(data, size);
        return size;
    }
    const std::lock_guard lock(x.mutex);
    if (x.abandoned) return CURL_WRITEFUNC_ERROR;  // unread bytes would make the request seem to go on
    // Tested before the append, so the store may pass 4 MiB by part of one piece. `waitsForReader`
    // tells Deliver to wake the thread, `paused` tells Tend to look at this transfer.
    if (x.fragments.size() >= UNREAD_BYTES) {
        x.waitsForReader = transfer.paused = true;
        return CURL_WRITEFUNC_PAUSE;  // the same bytes come again
    }
    x.fragments.append(data, size);
    return size;
}

int HttpWorker::Transfer::OnProgress(void* self, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t) {
    HttpExchange& x = *static_cast<Transfer*>(self)->exchange;
    // Both are atomic, so no lock is taken. A return value other than 0 would end the transfer.
    x.total = total;
    x.received = now;
    return 0;
}

long HttpWorker::Transfer::Status() const {
    long status = 0;
    curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
    return status;
}

std::string HttpWorker::Transfer::Header(const char* name) const {
    curl_header* header = nullptr;
    return curl_easy_header(easy, name, 0, CURLH_HEADER, -1, &header) == CURLHE_OK ? header->value : "";
}

bool HttpWorker::Transfer::AnswerFromCache() {
    if (exchange->cacheFile.empty()) return false;
    cached = HttpCache::Read(exchange->cacheFile, exchange->url);
    // A stale entry stays in `cached` with its body, for Prepare to ask about and for Finish to
    // use after a 304.
    if (!cached || cached->freshUntil <= std::time(nullptr)) return false;
    body = std::move(cached->body);
    message = "OK";
    Close(StateEnum::finished, 200);
    return true;
}

void HttpWorker::Transfer::Store() {
    const std::string control = ToLower(Header("Cache-Control"));
    const std::string vary = ToLower(Header("Vary"));
    // An answer that depends on other request headers could be the wrong one for a later request
    // to the same address.
    if (control.find("no-store") != control.npos || !(vary.empty() || vary == "accept-encoding")) return;

    std::int64_t freshUntil = 0;
    // max-age goes before Expires. The 8 skips "max-age=", and atoll stops at the first character
    // that is no digit: "max-age=600, public" gives 600 seconds from now.
    if (const std::size_t age = control.find("max-age="); age != control.npos)
        freshUntil = std::time(nullptr) + std::atoll(control.c_str() + age + 8);
    else if (const std::string expires = Header("Expires"); !expires.empty())
        freshUntil = curl_getdate(expires.c_str(), nullptr);  // -1 for one that is no date: over already
    // no-cache permits storing but demands a check before each use, which a time long past brings
    // about.
    if (control.find("no-cache") != control.npos) freshUntil = 0;

    HttpCache::Entry entry{exchange->url, Header("ETag"), Header("Last-Modified"), freshUntil, {}};
    if (cached && entry.etag.empty()) entry.etag = cached->etag;  // "not modified" need not repeat them
    if (cached && entry.lastModified.empty()) entry.lastModified = cached->lastModified;
    // Neither fresh nor open to a check with the server, such an entry could never be used.
    if (freshUntil <= std::time(nullptr) && entry.etag.empty() && entry.lastModified.empty()) return;
    entry.body = body;
    HttpCache::Write(exchange->cacheFile, entry);
}

void HttpWorker::Transfer::Finish(CURLcode result) {
    if (result == CURLE_WRITE_ERROR)
        std::snprintf(error, sizeof error, "The answer is too large");
    else if (result != CURLE_OK && !*error)
        std::snprintf(error, sizeof error, "%s", curl_easy_strerror(result));
    if (result == CURLE_OPERATION_TIMEDOUT) {
        // libcurl has one code for both timeouts. This time stays 0 if no connection was ready to
        // carry the request.
        curl_off_t readyToSend = 0;
        curl_easy_getinfo(easy, CURLINFO_PRETRANSFER_TIME_T, &readyToSend);
        return Close(readyToSend == 0 ? StateEnum::connectTimedOut : StateEnum::timedOut);
    }
    if (result != CURLE_OK) {
        body.clear();
        return Close(StateEnum::error);
    }

    int status = int(Status());
    long redirections = 0;
    curl_easy_getinfo(easy, CURLINFO_REDIRECT_COUNT, &redirections);
    // The server confirmed the old entry, so the caller sees an ordinary 200, and Store writes the
    // entry again with its new lifetime. The body must be moved first, because Store saves it from
    // there.
    if (status == 304 && cached) {
        status = 200;
        message = "OK";
        body = std::move(cached->body);
        Store();
    } else if (status == 200 && redirections == 0 && !exchange->cacheFile.empty()) {
        // Otherwise Store would lend the new answer the ETag or date of the old one.
        cached.reset();
        Store();
    }
    Close(StateEnum::finished, status);
}

void HttpWorker::Transfer::Close(StateEnum state, int status) {
    const std::lock_guard lock(exchange->mutex);
    // An abandoned exchange already has its final state, set under this same mutex, and must not
    // be overwritten.
    if (exchange->abandoned) return;
    exchange->status = status;
    exchange->message = std::move(message);
    exchange->body = std::move(body);
    if (state != StateEnum::finished) exchange->error = error;
    exchange->state = state;
}

std::shared_ptr<HttpWorker> HttpWorker::Get() {
    // Sent requests hold shares too, so the worker outlives this variable at program exit if one
    // of them still needs to wake it.
    static const auto worker = std::make_shared<HttpWorker>();
    return worker;
}

HttpWorker::HttpWorker() {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    multi = curl_multi_init();
    if (!multi) throw std::runtime_error("The web client cannot start");
    thread = std::jthread([this](const std::stop_token& stop) { Run(stop); });
}

HttpWorker::~HttpWorker() {
    // The wake cuts short a poll that could last a second. The cleanup has to wait for the join,
    // since Run is still using the multi handle until then.
    thread.request_stop();
    Wake();
    thread.join();
    curl_multi_cleanup(multi);
}

void HttpWorker::Add(std::shared_ptr<HttpExchange> exchange) {
    {
        const std::lock_guard lock(mutex);
        added.push_back(std::move(exchange));
    }
    Wake();
}

// May be called from any thread. A wake that comes between two polls ends the next one at once, so
// it is not lost.
void HttpWorker::Wake() { curl_multi_wakeup(multi); }

void HttpWorker::Run(const std::stop_token& stop) {
    while (!stop.stop_requested()) {
        StartQueued();
        Tend();
        int active = 0;
        curl_multi_perform(multi, &active);
        TakeFinished();
        curl_multi_poll(multi, nullptr, 0, 1000, nullptr);
    }
    for (const auto& transfer : running) curl_multi_remove_handle(multi, transfer->easy);
    running.clear();
}

void HttpWorker::StartQueued() {
    {
        const std::lock_guard lock(mutex);
        queue.insert(queue.end(), added.begin(), added.end());
        added.clear();
    }
    // An exchange whose host is busy keeps its place, while later ones for other hosts can start.
    std::erase_if(queue, [this](const std::shared_ptr<HttpExchange>& exchange) {
        if (exchange->abandoned) return true;
        std::string host = AuthorityOf(exchange->url);
        // GETs and POSTs count together: with four running, another GET waits, while a POST may
        // still start as the fifth or sixth.
        const auto atHost = std::ranges::count(running, host, [](const auto& t) { return t->host; });
        if (atHost >= (exchange->isPost ? REQUESTS_PER_HOST : GETS_PER_HOST)) return false;
        {
            const std::lock_guard lock(exchange->mutex);
            // Abort may have come since the test above, and its state must stay.
            if (exchange->state == StateEnum::queued) exchange->state = StateEnum::processing;
        }
        auto transfer = std::make_unique<Transfer>(exchange, std::move(host));
        if (transfer->AnswerFromCache()) return true;
        transfer->Prepare();
        curl_multi_add_handle(multi, transfer->easy);
        running.push_back(std::move(transfer));
        return true;
    });
}

// Drops what nobody waits for and goes on with downloads whose reader has caught up.
void HttpWorker::Tend() {
    std::erase_if(running, [this](const std::unique_ptr<Transfer>& transfer) {
        HttpExchange& exchange = *transfer->exchange;
        if (exchange.abandoned) {
            curl_multi_remove_handle(multi, transfer->easy);
            return true;
        }
        if (!transfer->paused) return false;
        {
            // The lock ends with this block, because curl_easy_pause may call OnBody, which takes
            // the same mutex.
            const std::lock_guard lock(exchange.mutex);
            if (exchange.fragments.size() >= UNREAD_BYTES) return false;
            exchange.waitsForReader = false;
        }
        transfer->paused = false;  // before the call, which may pause it again
        curl_easy_pause(transfer->easy, CURLPAUSE_CONT);
        return false;
    });
}

void HttpWorker::TakeFinished() {
    int left = 0;
    bool roomForMore = false;
    while (const CURLMsg* message = curl_multi_info_read(multi, &left)) {
        if (message->msg != CURLMSG_DONE) continue;
        CURL* easy = message->easy_handle;
        // Copied now, because removing the handle makes the message invalid.
        const CURLcode result = message->data.result;
        curl_multi_remove_handle(multi, easy);
        const auto found = std::ranges::find(running, easy, [](const auto& transfer) { return transfer->easy; });
        (*found)->Finish(result);
        running.erase(found);
        roomForMore = true;
    }
    // StartQueued has already run in this round; without the wake the next poll could delay the
    // queue by up to a second.
    if (roomForMore && !queue.empty()) Wake();
}

}  // namespace engine
