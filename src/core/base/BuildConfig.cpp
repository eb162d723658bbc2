#include "core/base/BuildConfig.h"

#include <cstdlib>
#include <nlohmann/json.hpp>
#include <stdexcept>

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Url.h"

using engine::Files;

namespace {

std::optional<BuildStamp::Key> signingKey;

BuildStamp::Key ParseKey(const std::string& hex) {
    BuildStamp::Key key;
    if (hex.size() != 2 * key.size() || hex.find_first_not_of("0123456789abcdefABCDEF") != std::string::npos)
        throw std::runtime_error("\"signingKey\" must be 64 hexadecimal digits");
    for (std::size_t i = 0; i < key.size(); ++i)
        key[i] = static_cast<std::uint8_t>(std::stoi(hex.substr(2 * i, 2), nullptr, 16));
    return key;
}

std::string BaseAddress(const nlohmann::json& config, const char* name) {
    std::string address = config.value(name, "");
    if (address.empty()) return address;
    if (!address.starts_with("http://") && !address.starts_with("https://"))
        throw std::runtime_error(std::string("\"") + name + "\" must be an http or https address");
    // Passwords travel under a key that every client has: only https, or this very machine, keeps them from others.
    const std::string host = engine::HostOf(address);
    if (address.starts_with("http://") && host != "localhost" && host != "127.0.0.1" && host != "[::1]")
        engine::Log::Warning("{} is not https: others in the network could read passwords that are sent there",
                             address);
    return address.ends_with('/') ? address : address + '/';
}

// Named by the player; empty: not.
std::filesystem::path ChosenFile() {
    const char* file = std::getenv("ORVANTA_CONFIG");
    return file ? file : "";
}

std::filesystem::path InstalledFile() { return Files::DataFolder() / "client.json"; }

}  // namespace

void BuildConfig::Load() { Load(ChosenFile().empty() ? InstalledFile() : ChosenFile()); }

bool BuildConfig::IsServerNamed() { return !ChosenFile().empty() || std::filesystem::exists(InstalledFile()); }

void BuildConfig::Load(const std::filesystem::path& path) {
    const auto bytes = Files::Read(path);
    if (!bytes) {
        engine::Log::Warning("There is no {}: the game can only be played offline", path.string());
        return;
    }
    try {
        const auto config = nlohmann::json::parse(*bytes);
        url = BaseAddress(config, "server");
        cardsBaseUrl = BaseAddress(config, "contentHost");
        siteDomain = config.value("siteDomain", "");
        enableTournament = config.value("enableTournament", enableTournament);
        firstScene = config.value("firstScene", "");
        storeBuild = config.value("storeBuild", false);
        tokenDomain = config.value("tokenDomain", "");
        staffNames = config.value("staffNames", std::vector<std::string>());
        bossName = config.value("bossName", "");
        portalDomain = config.value("portalDomain", "");
        supportHost = BaseAddress(config, "supportHost");
        if (supportHost.empty()) supportHost = url;
        const std::string publicServer = BaseAddress(config, "publicServer");
        isTestServer = !publicServer.empty() && url != publicServer;
        links = config.value("links", std::map<std::string, std::string>());
        const std::string key = config.value("signingKey", "");
        signingKey = key.empty() ? std::nullopt : std::optional(ParseKey(key));
    } catch (const std::exception& error) {
        throw std::runtime_error("Cannot use " + path.string() + ": " + error.what());
    }
    if (!signingKey) engine::Log::Warning("{} has no signing key: the game can only be played offline", path.string());
}

std::optional<BuildStamp::Key> BuildStamp::Bytes() { return signingKey; }
