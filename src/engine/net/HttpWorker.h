#pragma once

#include <deque>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/net/HttpExchange.h"

namespace engine {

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
