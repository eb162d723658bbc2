#pragma once

#include <atomic>
#include <deque>
#include <future>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

#include "engine/net/SocketClient.h"

namespace engine {

// One connection of a SocketClient, and the thread that carries it. The thread holds it, too: one that still asks for
// the address of a host may outlive its client.
struct SocketClient::Link {
    explicit Link(Settings settings);
    ~Link();
    Link(const Link&) = delete;
    Link& operator=(const Link&) = delete;

    // The main thread's.
    static std::shared_ptr<Link> Start(const Settings& settings);
    void Send(const nlohmann::json& frame);  // throws when it is too large
    void Close();                            // after what was sent before
    void Kill();
    void WaitForEnd() const;  // a moment at most, so that the last words go out before the program ends
    // The server's frames, and what the thread has to say: connected | unconnected, retry, resume, lost {reason}.
    std::deque<nlohmann::json> TakeEvents();

    const Settings settings;
    std::vector<RoomPtr> rooms;
    std::string me;
    bool isConnected = false;
    bool isDropped = false;  // while its events are told

private:
    void Run();
    int OpenSocket();  // -1: no connection
    void UseSocket(int socket);
    void UseTunnel();
    bool TakeOutgoing(std::deque<std::string>& frames);  // false: nothing more will come
    void Wait(int milliseconds) const;                   // or until the main thread has something
    void Report(nlohmann::json event);
    bool IsBacklogged();  // the main thread takes no events at present

    const int wake;  // an eventfd
    std::atomic<bool> killed = false;
    std::mutex mutex;  // guards the three below
    std::deque<std::string> outgoing;
    std::deque<nlohmann::json> events;
    bool closing = false;
    std::future<void> end;
};

}  // namespace engine
