#include "core/base/GamePrefs.h"

#include <fmt/format.h>

#include <algorithm>
#include <optional>
#include <utility>
#include <vector>

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Regex.h"
#include "engine/base/Strings.h"

using engine::Files;
using engine::Log;
namespace fs = std::filesystem;

namespace {

constexpr int SHIFT = 7;
constexpr std::string_view CREDENTIAL = "password";
constexpr std::string_view KEY_START = "<k>", BETWEEN = "</k><v>", RECORD_END = "</v>\n";

struct Store {
    std::vector<std::pair<std::string, std::string>> prefs;  // in the order in which they were first set
    fs::path path;
    bool hasChanged = false;
    // The file holds something that could neither be read nor be set aside, so it must not be overwritten.
    bool keepFile = false;

    std::string* Find(std::string_view key) {
        const auto found = std::ranges::find(prefs, key, &std::pair<std::string, std::string>::first);
        return found == prefs.end() ? nullptr : &found->second;
    }
};

std::optional<Store> instance;
std::shared_ptr<engine::SecureStore> keyring = std::make_shared<engine::MemorySecureStore>();

// Server replies are stored as values, so a text may hold what separates the records. A mark after "</" keeps
// it from being taken for that; texts that hold the mark already get one more.
std::string Protect(std::string_view text) {
    static const engine::Regex separator("</(\\x01*(?:v>\\n|k><v>))");
    return separator.Replace(text, "</\x01$1");
}

std::string Unprotect(std::string_view text) {
    static const engine::Regex separator("</\\x01(\\x01*(?:v>\\n|k><v>))");
    return separator.Replace(text, "</$1");
}

// The scramble moves units into and out of the surrogate range, where UTF-8 has no form for a single one. So
// each unit of the file is written as a code point of its own, surrogates too.
std::string EncodeUnits(std::u16string_view units) {
    std::string bytes;
    bytes.reserve(units.size() + units.size() / 8);
    for (const unsigned unit : units) {
        if (unit < 0x80) {
            bytes += static_cast<char>(unit);
            continue;
        }
        if (unit < 0x800) {
            bytes += static_cast<char>(0xC0 | unit >> 6);
        } else {
            bytes += static_cast<char>(0xE0 | unit >> 12);
            bytes += static_cast<char>(0x80 | (unit >> 6 & 0x3F));
        }
        bytes += static_cast<char>(0x80 | (unit & 0x3F));
    }
    return bytes;
}

// None when the bytes are not of that form.
std::optional<std::u16string> DecodeUnits(std::string_view bytes) {
    if (bytes.starts_with("\xEF\xBB\xBF")) bytes.remove_prefix(3);
    std::u16string units;
    units.reserve(bytes.size());
    for (std::size_t i = 0; i < bytes.size();) {
        const unsigned lead = static_cast<unsigned char>(bytes[i++]);
        const int following = lead < 0x80 ? 0 : lead >= 0xC2 && lead < 0xE0 ? 1 : lead >= 0xE0 && lead < 0xF0 ? 2 : -1;
        if (following < 0 || i + static_cast<std::size_t>(following) > bytes.size()) return std::nullopt;
        unsigned unit = following == 0 ? lead : following == 1 ? lead & 0x1F : lead & 0x0F;
        for (int n = 0; n < following; ++n) {
            const unsigned byte = static_cast<unsigned char>(bytes[i++]);
            if ((byte & 0xC0) != 0x80) return std::nullopt;
            unit = unit << 6 | (byte & 0x3F);
        }
        units += static_cast<char16_t>(unit);
    }
    return units;
}

// Fills the store with the records of the text. False when some of it is no record and would be lost.
bool ReadRecords(std::string_view text, Store& store) {
    bool complete = text.empty() || text.ends_with(RECORD_END);
    for (const std::string& record : engine::Split(text, RECORD_END)) {
        if (record.empty()) continue;
        const auto parts =
            engine::Split(std::string_view(record).substr(std::min(KEY_START.size(), record.size())), BETWEEN);
        if (parts.size() != 2) {
            complete = false;
            continue;
        }
        const std::string key = Unprotect(parts[0]);
        if (std::string* value = store.Find(key))
            *value = Unprotect(parts[1]);
        else
            store.prefs.emplace_back(key, Unprotect(parts[1]));
    }
    return complete;
}

void SetAside(Store& store) {
    const fs::path& path = store.path;
    fs::path aside = path;
    for (int n = 1; fs::exists(aside); ++n) aside = fmt::format("{}.damaged{}", path.string(), n);
    std::error_code error;
    fs::rename(path, aside, error);
    store.keepFile = static_cast<bool>(error);
    if (error)
        Log::Error("{} is damaged and cannot be moved away: {}. Settings are not saved", path.string(),
                   error.message());
    else
        Log::Error("{} is damaged; it is kept as {}", path.string(), aside.string());
}

void Load(Store& store) {
    store.path = Files::PersistentFolder() / "prefs.dat";
    try {
        const auto bytes = Files::Read(store.path);
        if (!bytes) return;
        Log::Info("Loading GamePrefs from {}", store.path.string());
        const auto units = DecodeUnits(*bytes);
        if (units && ReadRecords(engine::ToUtf8(GamePrefs::Scramble(*units, -SHIFT)), store)) return;
    } catch (const std::system_error& error) {
        Log::Error("{}", error.what());
    }
    SetAside(store);
    store.hasChanged = !store.prefs.empty();  // what could be read must not wait for the next change
}

Store& Prefs() {
    GamePrefs::Setup();
    return *instance;
}

std::optional<std::string> Lookup(std::string_view key) {
    if (key == CREDENTIAL) return keyring->Get(std::string(key));
    const std::string* value = Prefs().Find(key);
    return value ? std::optional(*value) : std::nullopt;
}

void RemoveCredential() {
    if (!keyring->Remove(std::string(CREDENTIAL))) Log::Error("The keyring did not remove the password");
}

}  // namespace

std::string GamePrefs::GetString(std::string_view key, std::string_view defaultValue) {
    return Lookup(key).value_or(std::string(defaultValue));
}

int GamePrefs::GetInt(std::string_view key, int defaultValue) {
    const auto value = Lookup(key);
    return value ? engine::ParseInt(*value).value_or(defaultValue) : defaultValue;
}

float GamePrefs::GetFloat(std::string_view key, float defaultValue) {
    const auto value = Lookup(key);
    return value ? engine::ParseFloat(*value).value_or(defaultValue) : defaultValue;
}

bool GamePrefs::GetBool(std::string_view key, bool defaultValue) {
    const auto value = Lookup(key);
    return value ? *value != "0" && *value != "false" : defaultValue;
}

bool GamePrefs::HasKey(std::string_view key) { return Lookup(key).has_value(); }

void GamePrefs::SetString(std::string_view key, std::string_view value) {
    if (key == CREDENTIAL) {
        if (!keyring->Set(std::string(key), std::string(value))) Log::Error("The keyring did not take the password");
        return;
    }
    std::string* old = Prefs().Find(key);
    if (old && *old == value) return;
    if (old)
        *old = value;
    else
        instance->prefs.emplace_back(key, value);
    instance->hasChanged = true;
}

void GamePrefs::SetInt(std::string_view key, int value) { SetString(key, std::to_string(value)); }
void GamePrefs::SetFloat(std::string_view key, float value) { SetString(key, fmt::format("{}", value)); }
void GamePrefs::SetBool(std::string_view key, bool value) { SetString(key, value ? "1" : "0"); }

void GamePrefs::DeleteKey(std::string_view key) {
    if (key == CREDENTIAL) return RemoveCredential();
    if (std::erase_if(Prefs().prefs, [&](const auto& entry) { return entry.first == key; }))
        instance->hasChanged = true;
}

void GamePrefs::DeleteAll() {
    RemoveCredential();
    Prefs().prefs.clear();
    instance->hasChanged = true;
}

void GamePrefs::Save() {
    if (!instance || !std::exchange(instance->hasChanged, false)) return;
    std::string text;
    for (const auto& [key, value] : instance->prefs)
        text.append(KEY_START).append(Protect(key)).append(BETWEEN).append(Protect(value)).append(RECORD_END);
    if (instance->keepFile) return Log::Error("Settings are not saved: the damaged settings file stands in the way");
    try {
        Files::Write(instance->path, EncodeUnits(Scramble(engine::ToUtf16(text), SHIFT)));
    } catch (const std::system_error& error) {
        Log::Error("Settings are not saved: {}", error.what());
    }
}

void GamePrefs::Setup() {
    if (instance) return;
    Load(instance.emplace());
}

void GamePrefs::Unload() {
    Save();
    instance.reset();
}

void GamePrefs::SetSecureStore(std::shared_ptr<engine::SecureStore> store) {
    keyring = store ? std::move(store) : std::make_shared<engine::MemorySecureStore>();
}

bool GamePrefs::KeepsPassword() { return keyring->OutlivesRun(); }

std::u16string GamePrefs::Scramble(std::u16string_view text, int shift) {
    std::u16string result(text);
    for (char16_t& unit : result) {
        const int moved = unit + shift;
        unit = static_cast<char16_t>(moved > 65535 ? moved - 65535 : moved < 0 ? moved + 65535 : moved);
    }
    return result;
}
