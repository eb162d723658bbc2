#include "localserver/ServerData.h"

#include <map>
#include <stdexcept>
#include <string>

#include "engine/base/Files.h"

const nlohmann::json& ServerData(std::string_view name) {
    static std::map<std::string, nlohmann::json, std::less<>> known;
    const auto found = known.find(name);
    if (found != known.end()) return found->second;
    const std::string file = "server/" + std::string(name) + ".json";
    const auto text = engine::Files::ReadShipped(file);
    if (!text) throw std::runtime_error(file + " is missing");
    return known.emplace(name, nlohmann::json::parse(*text, nullptr, true, true)).first->second;
}
