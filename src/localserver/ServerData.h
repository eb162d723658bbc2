#pragma once
#include <nlohmann/json.hpp>
#include <string_view>

// What the server offers: data/server/NAME.json, comments allowed, read once. Throws when it is missing or damaged.
const nlohmann::json& ServerData(std::string_view name);
