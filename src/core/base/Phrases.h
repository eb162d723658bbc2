#pragma once
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <string_view>

// A sentence as the phrases translate it. They are keyed by the English sentence, as it stands or with {0}, {1} for its
// numbers. One that they lack stays English.
std::string Translated(std::string_view sentence, const nlohmann::json& phrases);
