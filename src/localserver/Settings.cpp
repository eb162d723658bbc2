#include "localserver/Settings.h"

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <cstdint>
#include <nlohmann/json.hpp>
#include <stdexcept>

#include "engine/base/Files.h"

namespace {

bool IsFree(int port) {
    const int probe = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    const int on = 1;  // as the server will ask for it: connections that have just ended don't count
    setsockopt(probe, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
    sockaddr_in address{.sin_family = AF_INET, .sin_port = htons(std::uint16_t(port))};
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    const bool isFree = bind(probe, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0;
    close(probe);
    return isFree;
}

}  // namespace

bool ServerSettings::IsAddress(const std::string& text) {
    in_addr address{};
    return inet_pton(AF_INET, text.c_str(), &address) == 1 && address.s_addr != INADDR_ANY;
}

void ServerSettings::Load(const std::filesystem::path& folder, const std::optional<std::string>& address) {
    struct Entry {
        const char* name;
        int& value;
        int least, most;
    };
    const Entry entries[] = {
        {"port", port, 1, 65535},
        {"linkPort", linkPort, 1, 65535},
        {"gold", gold, 0, 1'000'000},
        {"vessarite", vessarite, 0, 1'000'000},
        {"tournamentPlayers", tournamentPlayers, 2, 4},
        {"secondsToStay", secondsToStay, 1, 1'000'000'000},
    };
    const auto file = folder / "server.json";
    const auto text = engine::Files::Read(file);
    auto json = nlohmann::ordered_json::object();
    try {
        if (text) json = nlohmann::ordered_json::parse(*text);
        for (const auto& [name, value, least, most] : entries) {
            const int wanted = json.value(name, value);
            if (wanted < least || wanted > most)
                throw std::runtime_error('"' + std::string(name) + "\" must be from " + std::to_string(least) + " to " +
                                         std::to_string(most));
            value = wanted;
        }
        listen = address ? *address : json.value("listen", "");
        if (!listen.empty() && !IsAddress(listen)) throw std::runtime_error("\"listen\" must be an IPv4 address");
    } catch (const std::exception& error) {
        throw std::runtime_error("Cannot use " + file.string() + ": " + error.what());
    }
    while ((!IsFree(port) || !IsFree(linkPort)) && std::max(port, linkPort) < 65534) port += 2, linkPort += 2;
    for (const Entry& entry : entries) json[entry.name] = entry.value;
    json["listen"] = listen;
    if (const std::string wanted = json.dump(2) + '\n'; text != wanted) engine::Files::Write(file, wanted);
}
