#pragma once
#include <event2/util.h>

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "localserver/Rooms.h"

struct bufferevent;
struct evconnlistener;

// With all files of the process in use, no client can be accepted. Tried again at once, that would take a whole core
// and fill the log; so this port pauses for a second.
void PauseWhenFull(evconnlistener* listener);

// Brings clients to the rooms: over connections of their own, or through web requests where those don't come about.
class LinkServer {
public:
    LinkServer(event_base* loop, Rooms& rooms);
    ~LinkServer();
    LinkServer(const LinkServer&) = delete;
    LinkServer& operator=(const LinkServer&) = delete;

    void Listen(const std::string& address, int port);  // throws when it cannot

    // A web request of the tunnel, as engine/net/Frames.h describes it.
    struct TunnelRequest {
        std::string session;
        std::int64_t seq = 0, ack = 0;
        std::string frames;
    };
    std::string Tunnel(const TunnelRequest& request);  // throws std::runtime_error when there is no such tunnel
    void Tick();                                       // now and then: forgets tunnels that went silent

private:
    class Connection;
    class TunnelClient;
    void Accept(evutil_socket_t socket);
    void Drop(Connection& connection);

    event_base* loop;
    Rooms& rooms;
    std::vector<evconnlistener*> listeners;
    std::map<const Connection*, std::unique_ptr<Connection>> connections;
    std::map<std::string, std::unique_ptr<TunnelClient>, std::less<>> tunnels;  // by the session that the client chose
};
