#pragma once
#include <nlohmann/json.hpp>
#include <string>
#include <string_view>

// What the server offers: data/server/NAME.json, comments allowed, read once. Throws when it is missing or damaged. In
// another language its texts stand as data/server/texts/LANGUAGE.json has them, English where that lacks one.
const nlohmann::json& ServerData(std::string_view name, std::string_view language = "en");

// A sentence that the server says itself, by the same file.
std::string Translated(std::string_view sentence, std::string_view language);
