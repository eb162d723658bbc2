/*
 * Relays TCP connections on the loopback address to the server's port, in a thread of its own. The
 * constructor binds and listens before it starts the thread, so a client can connect as soon as
 * the object exists. Run then polls the listener and both ends of each pair, copies what arrives
 * and drops a pair when either direction fails. A test sets losesNextAnswer from another thread,
 * hence the atomic.
 */
#pragma once
#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <thread>
#include <vector>

#include "../localserver/Home.h"

// Stands between client and server, and can lose an answer.
class LossyTunnel {
public:
    std::atomic<bool> losesNextAnswer = false;
    const int port = FreePort();

    explicit LossyTunnel(int serverPort) : serverPort(serverPort) {
        listener = socket(AF_INET, SOCK_STREAM, 0);
        const int on = 1;
        setsockopt(listener, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
        const sockaddr_in address = Loopback(port);
        if (bind(listener, reinterpret_cast<const sockaddr*>(&address), sizeof address) || listen(listener, 16))
            throw std::runtime_error("no tunnel");
        worker = std::jthread([this](const std::stop_token& stop) { Run(stop); });
    }

private:
    struct Pair {
        int client, server;
    };
    static sockaddr_in Loopback(int port) {
        sockaddr_in address{.sin_family = AF_INET, .sin_port = htons(std::uint16_t(port))};
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        return address;
    }
    void Accept() {
        const Pair pair{accept(listener, nullptr, nullptr), socket(AF_INET, SOCK_STREAM, 0)};
        const sockaddr_in address = Loopback(serverPort);
        if (connect(pair.server, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0)
            pairs.push_back(pair);
        else
            Close(pair);
    }
    static void Close(const Pair& pair) {
        close(pair.client);
        close(pair.server);
    }
    static bool Pass(int from, int to) {
        char bytes[16384];
        const ssize_t count = read(from, bytes, sizeof bytes);
        return count > 0 && write(to, bytes, size_t(count)) == count;
    }
    void Run(const std::stop_token& stop) {
        while (!stop.stop_requested()) {
            // Entry 0 is the listener and pair i has the entries 2i+1 and 2i+2, so pair 1 is at 3
            // and 4.
            std::vector<pollfd> waiting{{listener, POLLIN, 0}};
            for (const Pair& pair : pairs)
                waiting.insert(waiting.end(), {{pair.client, POLLIN, 0}, {pair.server, POLLIN, 0}});
            poll(waiting.data(), waiting.size(), 20);
            // Runs backwards, because erasing a pair moves the later ones down, and those have
            // been dealt with by then.
            for (size_t i = pairs.size(); i-- > 0;) {
                const Pair pair = pairs[i];
                // The flag is used up only when the server's end has something to read. The
                // request has gone through before that, and just the answer is lost, together with
                // its connection.
                if ((waiting[2 * i + 1].revents == 0 || Pass(pair.client, pair.server)) &&
                    (waiting[2 * i + 2].revents == 0 ||
                     (!losesNextAnswer.exchange(false) && Pass(pair.server, pair.client))))
                    continue;
                Close(pair);
                pairs.erase(pairs.begin() + long(i));
            }
            // Comes after the loop, since a new pair has no entries in waiting yet.
            if (waiting[0].revents) Accept();
        }
        for (const Pair& pair : pairs) Close(pair);
        close(listener);
    }

    const int serverPort;
    int listener = -1;
    std::vector<Pair> pairs;
    // Declared last and so destroyed first: it asks Run to stop and joins it while pairs still
    // exists.
    std::jthread worker;
};
