#pragma once
#include <filesystem>

// What the host of a server may choose: "server.json" in its folder. The first run writes it, with these values. Ports
// that somebody else uses are replaced by the next free ones.
struct ServerSettings {
    inline static int port = 18530;                // for requests, pictures and the tunnel
    inline static int linkPort = 18531;            // for the real-time link
    inline static int gold = 520, vessarite = 90;  // of a new player
    inline static int tournamentPlayers = 2;       // 2 or 4
    inline static int secondsToStay = 600;         // after the last game has gone

    static void Load(const std::filesystem::path& folder);
};
