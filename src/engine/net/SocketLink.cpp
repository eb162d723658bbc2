/*
 * Carries one connection on a thread of its own: Run tries a direct TCP socket and, failing that,
 * exchanges frames through repeated web requests if a tunnel address is set. The main thread
 * queues packed frames and writes to the eventfd `wake`, which interrupts the socket's poll; the
 * worker queues events for TakeEvents. The mutex guards both queues and `closing`, while `killed`
 * is atomic. The worker leaves `rooms`, `me` and `isConnected` alone, so they need no lock. A
 * connection that came about reports "connected" first and "lost" last.
 */
#include "engine/net/SocketLink.h"

#include <netdb.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/eventfd.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <cstring>
#include <stdexcept>
#include <thread>

#include "engine/base/Log.h"
#include "engine/net/Crypto.h"
#include "engine/net/Frames.h"
#include "engine/net/HttpRequest.h"

namespace engine {
namespace {

using Time = std::chrono::steady_clock;
using namespace std::chrono_literals;

constexpr auto CONNECT_PATIENCE = 3s;   // for a direct connection
constexpr auto LAST_WORDS = 2s;         // to bring them out while closing
constexpr int TUNNEL_PERIOD_MS = 500;   // between two web requests
constexpr auto TUNNEL_GAP = 10s;        // without an answer the tunnel has collapsed
constexpr unsigned SILENCE_MS = 15000;  // after which a server that confirms nothing is gone
constexpr std::size_t BACKLOG = 10000;  // events that wait for the main thread

int MillisecondsTo(Time::time_point end) {
    // Never negative, because poll takes a negative timeout as waiting without end.
    return std::max(0, int(std::chrono::duration_cast<std::chrono::milliseconds>(end - Time::now()).count()));
}

void SetOption(int socket, int level, int name, unsigned value) {
    setsockopt(socket, level, name, &value, sizeof value);
}

// A number of the server's; a damaged one is as good as none.
std::int64_t Count(const nlohmann::json& answer, const char* name) {
    const auto found = answer.find(name);
    return found != answer.end() && found->is_number_integer() ? found->get<std::int64_t>() : 0;
}

}  // namespace

// Non-blocking, so that reading the counter when nothing was written returns at once. A failure
// here throws on the main thread, out of Start.
SocketClient::Link::Link(Settings given) : settings(std::move(given)), wake(eventfd(0, EFD_NONBLOCK | EFD_CLOEXEC)) {
    if (wake < 0) throw std::runtime_error(std::string("No socket client: ") + std::strerror(errno));
}

SocketClient::Link::~Link() { close(wake); }

std::shared_ptr<SocketClient::Link> SocketClient::Link::Start(const Settings& settings) {
    const auto link = std::make_shared<Link>(settings);
    std::promise<void> promise;
    // Set before the thread starts, so that WaitForEnd has a valid future. The lambda's copy of
    // `link` keeps the object alive until Run is over, even if the client is long gone.
    link->end = promise.get_future();
    std::thread([link, promise = std::move(promise)]() mutable {
        link->Run();
        promise.set_value();
    }).detach();
    return link;
}

void SocketClient::Link::Send(const nlohmann::json& frame) {
    // Packed before the lock is taken: a frame that is too large throws here and leaves the queue
    // as it was.
    std::string packed = PackFrame(frame);
    {
        const std::lock_guard lock(mutex);
        outgoing.push_back(std::move(packed));
    }
    // Written after the frame is queued, so the worker finds it on waking. The eventfd keeps its
    // count, so a write that comes just before the poll isn't lost.
    eventfd_write(wake, 1);
}

void SocketClient::Link::Close() {
    {
        const std::lock_guard lock(mutex);
        closing = true;
    }
    eventfd_write(wake, 1);
}

void SocketClient::Link::Kill() {
    killed = true;
    eventfd_write(wake, 1);
}

void SocketClient::Link::WaitForEnd() const { end.wait_for(LAST_WORDS); }

std::deque<nlohmann::json> SocketClient::Link::TakeEvents() {
    const std::lock_guard lock(mutex);
    // Takes the whole queue at once, so that the worker can go on reporting while listeners handle
    // these events.
    return std::exchange(events, {});
}

void SocketClient::Link::Report(nlohmann::json event) {
    const std::lock_guard lock(mutex);
    events.push_back(std::move(event));
}

bool SocketClient::Link::IsBacklogged() {
    const std::lock_guard lock(mutex);
    return events.size() >= BACKLOG;
}

bool SocketClient::Link::TakeOutgoing(std::deque<std::string>& frames) {
    // Frames and `closing` are read under one lock, so when this first returns false, all that was
    // sent before Close is already in `frames`.
    const std::lock_guard lock(mutex);
    for (std::string& frame : outgoing) frames.push_back(std::move(frame));
    outgoing.clear();
    return !closing;
}

void SocketClient::Link::Wait(int milliseconds) const {
    pollfd waiting{wake, POLLIN, 0};
    eventfd_t count = 0;
    if (poll(&waiting, 1, milliseconds) > 0) eventfd_read(wake, &count);
}

void SocketClient::Link::Run() {
    try {
        if (const int socket = OpenSocket(); socket >= 0) {
            UseSocket(socket);
            close(socket);
        } else if (!settings.tunnelUrl.empty() && !killed) {
            UseTunnel();
        } else {
            Report({{"t", "unconnected"}});
        }
    } catch (const std::exception& error) {
        // An exception that left this thread would end the whole program.
        Report({{"t", "lost"}, {"reason", error.what()}});
    }
}

int SocketClient::Link::OpenSocket() {
    // The clock starts before the name is looked up, so a slow lookup shortens the time for
    // connecting. The lookup itself can't be interrupted, not even by Kill.
    const auto end = Time::now() + CONNECT_PATIENCE;
    const addrinfo wanted{.ai_family = AF_UNSPEC, .ai_socktype = SOCK_STREAM};
    addrinfo* places = nullptr;
    if (const int error = getaddrinfo(settings.host.c_str(), std::to_string(settings.port).c_str(), &wanted, &places)) {
        Log::Warning("The host {} is unknown: {}", settings.host, gai_strerror(error));
        return -1;
    }
    const std::unique_ptr<addrinfo, decltype(&freeaddrinfo)> owned(places, freeaddrinfo);
    for (const addrinfo* place = places; place && !killed; place = place->ai_next) {
        // Non-blocking, so that connect returns at once with EINPROGRESS and the poll below sets
        // the limit.
        const int tried = socket(place->ai_family, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
        if (tried < 0) continue;
        int error = connect(tried, place->ai_addr, place->ai_addrlen) == 0 ? 0 : errno;
        if (error == EINPROGRESS) {
            // Half of the time for each but the last: the first may be of a network that leads nowhere.
            pollfd waiting{tried, POLLOUT, 0};
            // With three addresses and all 3000 ms left, silent ones get 1500, 750 and 750 ms.
            const bool answered = poll(&waiting, 1, MillisecondsTo(end) / (place->ai_next ? 2 : 1)) > 0;
            // A socket that became writable has only finished connecting; SO_ERROR tells whether
            // it worked.
            socklen_t size = sizeof error;
            if (!answered || getsockopt(tried, SOL_SOCKET, SO_ERROR, &error, &size) != 0) error = ETIMEDOUT;
        }
        if (error == 0) {
            // Small frames go out at once instead of waiting to be gathered into larger packets.
            SetOption(tried, IPPROTO_TCP, TCP_NODELAY, 1);
            SetOption(tried, IPPROTO_TCP, TCP_USER_TIMEOUT, SILENCE_MS);
            return tried;
        }
        close(tried);
        Log::Info("No direct connection to {}: {}", settings.host, std::strerror(error));
    }
    return -1;
}

void SocketClient::Link::UseSocket(int socket) {
    Report({{"t", "connected"}});
    const auto lose = [this](const std::string& reason) { Report({{"t", "lost"}, {"reason", reason}}); };
    std::deque<std::string> frames;
    std::string rest;  // of the frame that is being sent
    FrameReader reader;
    std::string bytes(65536, '\0');
    auto giveUp = Time::time_point::max();
    while (!killed) {
        const bool isOpen = TakeOutgoing(frames);
        if (!isOpen && giveUp == Time::time_point::max()) giveUp = Time::now() + LAST_WORDS;
        // One frame at a time; what send doesn't take stays in `rest`. Of 100 bytes with 60 taken,
        // 40 go out in later rounds.
        if (rest.empty() && !frames.empty()) {
            rest = std::move(frames.front());
            frames.pop_front();
        }
        // An empty `rest` means here that `frames` is empty as well, since it was refilled just
        // above. The second condition ends a close that the server holds up by not reading.
        if (!isOpen && (rest.empty() || Time::now() > giveUp)) return lose("closed");

        // With a full backlog nothing more is read, so the data waits in the socket's buffers and
        // TCP slows the server down.
        const bool canRead = !IsBacklogged();
        pollfd waiting[] = {{socket, short((canRead ? POLLIN : 0) | (rest.empty() ? 0 : POLLOUT)), 0},
                            {wake, POLLIN, 0}};
        // Endless waiting is fine only while the socket or `wake` announces each change. A
        // shrinking backlog and the closing deadline announce nothing, so they are looked at every
        // 100 ms.
        poll(waiting, 2, canRead && isOpen ? -1 : 100);
        eventfd_t count = 0;
        if (waiting[1].revents) eventfd_read(wake, &count);
        if (waiting[0].revents & POLLOUT) {
            // Without MSG_NOSIGNAL, writing to a connection that the other side has closed would
            // raise SIGPIPE and end the program.
            const ssize_t sent = send(socket, rest.data(), rest.size(), MSG_NOSIGNAL);
            if (sent < 0 && errno != EAGAIN && errno != EINTR) return lose(std::strerror(errno));
            if (sent > 0) rest.erase(0, std::size_t(sent));
        }
        // Hang-ups and errors are read, too, because recv then gives the reason.
        if (canRead && waiting[0].revents & (POLLIN | POLLHUP | POLLERR)) {
            const ssize_t size = recv(socket, bytes.data(), bytes.size(), 0);
            if (size == 0) return lose("the server closed it");
            if (size < 0 && errno != EAGAIN && errno != EINTR) return lose(std::strerror(errno));
            if (size > 0) reader.Add(std::string_view(bytes).substr(0, std::size_t(size)));
            while (auto frame = reader.Next()) Report(std::move(*frame));
        }
    }
    // With a linger time of zero, the close in Run drops unsent data and resets the connection, so
    // the server sees a break and no orderly end.
    const linger abruptly{1, 0};
    setsockopt(socket, SOL_SOCKET, SO_LINGER, &abruptly, sizeof abruptly);
    lose("cut");
}

void SocketClient::Link::UseTunnel() {
    const std::string session = Hex(RandomBytes(16));
    // Frames that the server hasn't confirmed. `sent` is the number of the last of them and
    // `received` that of the last server frame taken, both counted from 1.
    std::deque<std::string> unconfirmed;
    std::int64_t sent = 0, received = 0;
    bool isConnected = false, isWaiting = false;
    auto lastAnswer = Time::now();
    auto giveUp = Time::time_point::max();
    std::string reason = "closed";
    while (!killed) {
        const std::size_t known = unconfirmed.size();
        const bool isOpen = TakeOutgoing(unconfirmed);
        // TakeOutgoing only appends, so the growth of the queue is the number of new frames.
        sent += std::int64_t(unconfirmed.size() - known);
        if (!isOpen && giveUp == Time::time_point::max()) giveUp = Time::now() + LAST_WORDS;
        if (!isOpen && (unconfirmed.empty() || Time::now() > giveUp)) break;

        HttpRequest request(settings.tunnelUrl, HttpRequest::Method::POST);
        request.timeout = 5;
        std::string frames;
        // Each request repeats all unconfirmed frames, so a lost one costs nothing. The first four
        // bytes of each packed frame are left out, and the rest is joined with commas.
        for (const std::string& frame : unconfirmed) frames.append(frames.empty() ? "" : ",").append(frame, 4);
        request.fields = {{"session", session},
                          {"ack", std::to_string(received)},
                          {"seq", std::to_string(sent)},
                          {"frames", "[" + frames + "]"}};
        request.Send();
        while (!request.IsDone() && !killed) std::this_thread::sleep_for(10ms);
        if (killed) break;

        const bool answered = request.State() == HttpRequest::StateEnum::finished;
        // Parsing without exceptions: an unreadable body gives a discarded value, which isn't an
        // object and so ends the tunnel below.
        const auto answer = nlohmann::json::parse(answered ? request.Body() : "", nullptr, false);
        if (answered && (!request.Succeeded() || !answer.is_object())) {
            reason = "the server ended the tunnel";
            break;
        }
        if (answered) {
            if (!isConnected) Report({{"t", "connected"}});
            if (std::exchange(isWaiting, false)) Report({{"t", "resume"}});
            isConnected = true;
            lastAnswer = Time::now();
            // Drops confirmed frames from the front. With `sent` 7, four unconfirmed (4 to 7) and
            // an "ack" of 5, `open` is 2, and 6 and 7 remain. A missing "ack" counts as 0 and
            // drops nothing; one beyond `sent` stops at the empty queue.
            for (auto open = sent - Count(answer, "ack"); std::int64_t(unconfirmed.size()) > std::max(open, {});)
                unconfirmed.pop_front();
            const auto list = answer.value("frames", nlohmann::json::array());
            // "seq" is the number of the last frame in the list. With "seq" 12 and three frames,
            // counting starts at 9 and they are 10, 11 and 12; if `received` is 10, only the last
            // two are reported. Frames that the server repeats are thus told once.
            auto number = Count(answer, "seq") - std::int64_t(list.size());
            for (const auto& frame : list)
                if (++number > received && frame.is_object()) Report(frame);
            received = std::max(received, number);
        } else if (!isConnected || Time::now() - lastAnswer > TUNNEL_GAP) {
            reason = request.Error();
            break;
        } else if (!std::exchange(isWaiting, true)) {
            // Told once for each gap: `isWaiting` stays set until an answer comes and "resume" is
            // reported.
            Report({{"t", "retry"}});
        }
        // Counted from the end of the exchange, and longer while the main thread takes no events.
        // Short sleeps let Kill through quickly; once closing, there is no pause, so that the last
        // frames get confirmed in time.
        const auto next = Time::now() + std::chrono::milliseconds(TUNNEL_PERIOD_MS);
        while (isOpen && !killed && (MillisecondsTo(next) > 0 || IsBacklogged())) std::this_thread::sleep_for(10ms);
    }
    // "lost" is told only of a connection that was reported before.
    if (isConnected)
        Report({{"t", "lost"}, {"reason", killed ? "cut" : reason}});
    else
        Report({{"t", "unconnected"}});
}

}  // namespace engine
