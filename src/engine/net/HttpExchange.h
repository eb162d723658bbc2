#pragma once

#include <atomic>
#include <cstdint>
#include <deque>
#include <filesystem>
#include <memory>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include "engine/net/HttpRequest.h"

namespace engine {

// What a request and the thread that carries it out share.
struct HttpExchange {
    // Fixed once it is sent.
    std::string url;
    bool isPost = false;
    std::string form;
    bool keepAlive = true;
    std::filesystem::path cacheFile;  // empty: no cache
    long connectTimeoutMs = 0, timeoutMs = 0;
    bool streamed = false;

    std::atomic<bool> abandoned = false;
    std::atomic<std::int64_t> received = 0, total = 0;

    std::mutex mutex;  // guards the rest until the state is final
    HttpRequest::StateEnum state = HttpRequest::StateEnum::queued;
    int status = 0;
    std::string message, body, error;
    std::string fragments;  // streamed bytes that the main thread has not taken yet
    bool waitsForReader = false;

    // Main thread only.
    std::int64_t reported = -1;
    bool delivering = false;
};

// The thread that carries out all requests.
class HttpWorker {
public:
    static std::shared_ptr<HttpWorker> Get();

    HttpWorker();
    ~HttpWorker();
    HttpWorker(const HttpWorker&) = delete;
    HttpWorker& operator=(const HttpWorker&) = delete;

    void Add(std::shared_ptr<HttpExchange> exchange);
    void Wake();  // after a change to an exchange that the worker should look at

private:
    struct Transfer;

    void Run(const std::stop_token& stop);
    void StartQueued();
    void Tend();
    void TakeFinished();

    void* multi;
    std::mutex mutex;
    std::vector<std::shared_ptr<HttpExchange>> added;
    // The thread's own.
    std::deque<std::shared_ptr<HttpExchange>> queue;
    std::vector<std::unique_ptr<Transfer>> running;
    std::jthread thread;
};

}  // namespace engine
