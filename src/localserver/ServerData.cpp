#include "localserver/ServerData.h"

#include <algorithm>
#include <map>
#include <stdexcept>

#include "core/base/Phrases.h"
#include "engine/base/Files.h"

using nlohmann::json;

namespace {

json Read(const std::string& file) {
    const auto text = engine::Files::ReadShipped(file);
    if (!text) throw std::runtime_error(file + " is missing");
    return json::parse(*text, nullptr, true, true);
}

// The language comes from outside; it must not name any other file.
bool IsForeign(std::string_view language) {
    const auto isLetter = [](char c) { return c >= 'a' && c <= 'z'; };
    return language != "en" && language.size() <= 3 && std::ranges::all_of(language, isLetter) &&
           engine::Files::Find("server/texts/" + std::string(language) + ".json");
}

const json& PhrasesIn(std::string_view language) {
    static std::map<std::string, json, std::less<>> known{{"", json::object()}};
    if (!IsForeign(language)) return known.at("");
    const auto found = known.find(language);
    return found != known.end()
               ? found->second
               : known.emplace(language, Read("server/texts/" + std::string(language) + ".json")).first->second;
}

void Translate(json& data, const json& phrases) {
    if (data.is_string()) {
        if (const auto found = phrases.find(data.get<std::string>()); found != phrases.end()) data = *found;
    } else if (data.is_structured()) {
        for (json& part : data) Translate(part, phrases);
    }
}

}  // namespace

const json& ServerData(std::string_view name, std::string_view language) {
    static std::map<std::string, json, std::less<>> known;
    const json& phrases = PhrasesIn(language);
    const std::string key = phrases.empty() ? std::string(name) : std::string(name) + '.' + std::string(language);
    if (const auto found = known.find(key); found != known.end()) return found->second;
    json data = Read("server/" + std::string(name) + ".json");
    Translate(data, phrases);
    return known.emplace(key, std::move(data)).first->second;
}

std::string Translated(std::string_view sentence, std::string_view language) {
    return Translated(sentence, PhrasesIn(language));
}
