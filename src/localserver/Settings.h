#pragma once
#include <filesystem>
#include <optional>
#include <string>

// What the host of a server may choose: "server.json" in its folder. The first run writes it, with these values. Ports
// that somebody else uses are replaced by the next free ones.
struct ServerSettings {
    inline static int port = 18530;                // for requests, pictures and the tunnel
    inline static int linkPort = 18531;            // for the real-time link
    inline static int gold = 520, vessarite = 90;  // of a new player
    inline static int tournamentPlayers = 2;       // 2 or 4
    inline static int secondsToStay = 600;         // after the last game has gone

    inline static std::string listen;  // also serves players who reach this machine under it

    // With an address, even an empty one, that one is kept from now on.
    static void Load(const std::filesystem::path& folder, const std::optional<std::string>& address);
    static bool IsAddress(const std::string& text);  // one under which others reach this machine
};
