#pragma once

#include <atomic>
#include <cstdint>
#include <filesystem>
#include <memory>
#include <mutex>
#include <string>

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

}  // namespace engine
