#include "localserver/LinkServer.h"

#include <arpa/inet.h>
#include <event2/buffer.h>
#include <event2/bufferevent.h>
#include <event2/event.h>
#include <event2/listener.h>
#include <netinet/tcp.h>

#include <array>
#include <deque>
#include <stdexcept>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/net/Frames.h"

using engine::Clock;
using engine::Log;
using nlohmann::json;

namespace {

constexpr int SILENCE = 30;                    // seconds; clients ping every ten
constexpr std::size_t MOST_WAITING = 8 << 20;  // bytes for a client that doesn't take them
constexpr std::size_t MOST_TUNNELS = 1000;

}  // namespace

void PauseWhenFull(evconnlistener* listener) {
    evconnlistener_set_error_cb(listener, [](evconnlistener* full, void*) {
        static double lastTold = -1000;
        if (const double now = Clock::RealTime(); now > lastTold + 60) {
            lastTold = now;
            Log::Warning("Too many connections: {}", evutil_socket_error_to_string(EVUTIL_SOCKET_ERROR()));
        }
        evconnlistener_disable(full);
        const timeval pause{1, 0};
        event_base_once(
            evconnlistener_get_base(full), -1, EV_TIMEOUT,
            [](evutil_socket_t, short, void* self) { evconnlistener_enable(static_cast<evconnlistener*>(self)); }, full,
            &pause);
    });
}

class LinkServer::Connection final : public LinkClient {
public:
    Connection(LinkServer& server, bufferevent* stream) : server(server), stream(stream) {}
    ~Connection() override { bufferevent_free(stream); }

    void Send(const std::string& packedFrame) override {
        if (isEnding) return;
        bufferevent_write(stream, packedFrame.data(), packedFrame.size());
        if (evbuffer_get_length(bufferevent_get_output(stream)) <= MOST_WAITING) return;
        Log::Warning("Player {} does not take what is sent to him", player);
        evbuffer_drain(bufferevent_get_output(stream), MOST_WAITING);
        Finish();
    }

    // The client may be in use further up, so it goes when its output has.
    void Finish() override {
        isEnding = true;
        bufferevent_disable(stream, EV_READ);
        bufferevent_trigger(stream, EV_WRITE, BEV_TRIG_IGNORE_WATERMARKS | BEV_TRIG_DEFER_CALLBACKS);
    }

    static void OnRead(bufferevent* stream, void* self) {
        auto& me = *static_cast<Connection*>(self);
        try {
            std::array<char, 16384> piece;
            while (const std::size_t size = bufferevent_read(stream, piece.data(), piece.size()))
                me.reader.Add({piece.data(), size});
            while (!me.isEnding) {
                const auto frame = me.reader.Next();
                if (!frame) break;
                me.server.rooms.Receive(me, *frame);
            }
        } catch (const std::exception& error) {
            Log::Warning("A link ends: {}", error.what());
            me.server.Drop(me);
        }
    }
    static void OnWritten(bufferevent* stream, void* self) {
        auto& me = *static_cast<Connection*>(self);
        if (me.isEnding && evbuffer_get_length(bufferevent_get_output(stream)) == 0) me.server.Drop(me);
    }
    static void OnEvent(bufferevent*, short, void* self) {  // closed, broken or silent
        auto& me = *static_cast<Connection*>(self);
        me.server.Drop(me);
    }

private:
    LinkServer& server;
    bufferevent* stream;
    engine::FrameReader reader;
    bool isEnding = false;
};

// Keeps what was sent until the client says that it has come.
class LinkServer::TunnelClient final : public LinkClient {
public:
    void Send(const std::string& packedFrame) override {
        waiting.push_back(packedFrame.substr(4));  // without its length
        ++sent;
    }
    void Finish() override { isEnding = true; }

    void Acknowledge(std::int64_t upTo) {
        while (!waiting.empty() && sent - std::int64_t(waiting.size()) < upTo) waiting.pop_front();
    }
    std::string Answer() const {
        std::string frames;
        for (const std::string& frame : waiting) frames += (frames.empty() ? "" : ",") + frame;
        return "{\"ack\":" + std::to_string(received) + ",\"seq\":" + std::to_string(sent) + ",\"frames\":[" + frames +
               "]}";
    }
    bool IsSilent() const {
        std::size_t bytes = 0;
        for (const std::string& frame : waiting) bytes += frame.size();
        return Clock::RealTime() > lastHeard + SILENCE || bytes > MOST_WAITING;
    }

    std::int64_t received = 0;
    double lastHeard = Clock::RealTime();
    bool isEnding = false;

private:
    std::deque<std::string> waiting;
    std::int64_t sent = 0;
};

LinkServer::LinkServer(event_base* loop, Rooms& rooms) : loop(loop), rooms(rooms) {}

LinkServer::~LinkServer() {
    for (evconnlistener* listener : listeners) evconnlistener_free(listener);
}

void LinkServer::Listen(const std::string& address, int port) {
    sockaddr_in place{.sin_family = AF_INET, .sin_port = htons(std::uint16_t(port))};
    inet_pton(AF_INET, address.c_str(), &place.sin_addr);
    evconnlistener* listener = evconnlistener_new_bind(
        loop,
        [](evconnlistener*, evutil_socket_t socket, sockaddr*, int, void* self) {
            static_cast<LinkServer*>(self)->Accept(socket);
        },
        this, LEV_OPT_CLOSE_ON_FREE | LEV_OPT_CLOSE_ON_EXEC | LEV_OPT_REUSEABLE, -1,
        reinterpret_cast<const sockaddr*>(&place), sizeof place);
    if (!listener) throw std::runtime_error("cannot listen on " + address + ':' + std::to_string(port));
    PauseWhenFull(listener);
    listeners.push_back(listener);
}

void LinkServer::Accept(evutil_socket_t socket) {
    evutil_make_socket_nonblocking(socket);
    const int atOnce = 1;  // moves are short and shouldn't wait for more
    setsockopt(socket, IPPROTO_TCP, TCP_NODELAY, &atOnce, sizeof atOnce);
    bufferevent* stream = bufferevent_socket_new(loop, socket, BEV_OPT_CLOSE_ON_FREE | BEV_OPT_DEFER_CALLBACKS);
    auto connection = std::make_unique<Connection>(*this, stream);
    const timeval silence{SILENCE, 0};
    bufferevent_set_timeouts(stream, &silence, &silence);
    bufferevent_setcb(stream, Connection::OnRead, Connection::OnWritten, Connection::OnEvent, connection.get());
    bufferevent_enable(stream, EV_READ | EV_WRITE);
    connections.emplace(connection.get(), std::move(connection));
}

void LinkServer::Drop(Connection& connection) {
    rooms.Lost(connection);
    connections.erase(&connection);
}

std::string LinkServer::Tunnel(const TunnelRequest& request) {
    const json frames = json::parse(request.frames, nullptr, false);
    if (!frames.is_array() || request.session.size() < 16 || request.session.size() > 64)
        throw std::runtime_error("no request of the tunnel");
    auto found = tunnels.find(request.session);
    if (found == tunnels.end()) {
        // Who goes on where nothing has begun comes from before a restart.
        if (request.seq != std::int64_t(frames.size())) throw std::runtime_error("this tunnel is over");
        if (tunnels.size() >= MOST_TUNNELS) throw std::runtime_error("too many tunnels");
        found = tunnels.emplace(request.session, std::make_unique<TunnelClient>()).first;
    }
    TunnelClient& client = *found->second;
    client.lastHeard = Clock::RealTime();
    client.Acknowledge(request.ack);
    std::int64_t number = request.seq - std::int64_t(frames.size());
    for (const json& frame : frames) {
        if (++number <= client.received || client.isEnding) continue;
        client.received = number;
        if (frame.is_object()) rooms.Receive(client, frame);
    }
    std::string answer = client.Answer();
    if (client.isEnding) {
        rooms.Lost(client);
        tunnels.erase(found);
    }
    return answer;
}

void LinkServer::Tick() {
    for (auto tunnel = tunnels.begin(); tunnel != tunnels.end();) {
        if (!tunnel->second->IsSilent()) {
            ++tunnel;
            continue;
        }
        rooms.Lost(*tunnel->second);
        tunnel = tunnels.erase(tunnel);
    }
}
