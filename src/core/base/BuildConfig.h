#pragma once

#include <array>
#include <cstdint>
#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <vector>

// What differs from build to build and from installation to installation. The login overwrites a few of them.
struct BuildConfig {
    inline static std::string version = "5.30";
    inline static std::string subVersion = "0";
    inline static std::string latestVersion = "5.30";
    inline static std::string cardsJson = "vacards.530.json";
    inline static int resourcesVersion = 0;
    inline static bool enableTournament = false;
    inline static bool enableCampaigns = true;
    inline static bool storeBuild = false;  // sold in a store, whose page has the updates
    inline static bool enableKindlerise = true;
    inline static bool enableKongregate = false;  // within the web portal, which shows the player's figures
    // After the start: "UpdateGame" shows the news first, "Welcome" greets; empty leads to the login.
    inline static std::string firstScene;
    // The real-time server, named by the login reply.
    inline static std::string linkServer;
    inline static int linkPort = 0;

    // From the installation's configuration file; empty without one.
    inline static std::string url;                           // base address of the game's HTTP server, ends in "/"
    inline static std::string cardsBaseUrl;                  // base address of the content host, ends in "/"
    inline static std::string siteDomain;                    // the game's main domain; chat links to it open
    inline static std::string tokenDomain;                   // the same for the token product's site
    inline static std::vector<std::string> staffNames;       // highlighted in the chat
    inline static std::string bossName;                      // a match against this player is announced with a reward
    inline static std::map<std::string, std::string> links;  // pages of the game's web site, by name
    inline static std::string portalDomain;                  // ends the login names of the web portal's users
    inline static std::string supportHost;    // base address that answers password resets; the server's by default
    inline static bool isTestServer = false;  // the server is another one than the file's "publicServer"

    // Reads the configuration file: the one named by the environment variable ORVANTA_CONFIG, else
    // "client.json" in the data folder. Call it once, at start. Without the file the game can only be played
    // offline. A file that cannot be used throws.
    static void Load();
    static void Load(const std::filesystem::path& file);
    static bool IsServerNamed();  // by one of the two files
};

struct BuildStamp {
    using Key = std::array<std::uint8_t, 32>;
    // The key that signs requests, or none when the installation has no key: then only offline play is
    // possible.
    static std::optional<Key> Bytes();
};
