#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/base/SecureStore.h"

// The player's settings, and the server replies that allow offline play: texts by key, kept in memory and
// written to "prefs.dat" in the persistent folder once a frame when something has changed. The key "password" goes to
// the desktop's keyring; without one it is remembered for this run only, never in a file.
class GamePrefs {
public:
    static std::string GetString(std::string_view key, std::string_view defaultValue = "");
    // A text that is no number gives the default.
    static int GetInt(std::string_view key, int defaultValue = 0);
    static float GetFloat(std::string_view key, float defaultValue = 0);
    // Everything but "0" and "false" is true.
    static bool GetBool(std::string_view key, bool defaultValue = false);
    static bool HasKey(std::string_view key);

    static void SetString(std::string_view key, std::string_view value);
    static void SetInt(std::string_view key, int value);
    static void SetFloat(std::string_view key, float value);
    static void SetBool(std::string_view key, bool value);
    static void DeleteKey(std::string_view key);
    static void DeleteAll();

    // Writes the file when something has changed. The frame does it; call it before the program ends.
    static void Save();
    // Reads the file on first use; every operation calls it.
    static void Setup();
    // Saves, and forgets everything in memory, so that the next use reads the file again. For tests.
    static void Unload();

    // The keyring, given at start; null forgets the credential and remembers the next one for this run.
    static void SetSecureStore(std::shared_ptr<engine::SecureStore> store);
    static bool KeepsPassword();  // for the next start

    // Shifts every UTF-16 unit, wrapping by 65535.
    static std::u16string Scramble(std::u16string_view text, int shift);
};
