#pragma once

#include <filesystem>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// The files shipped with the game, and the folder that belongs to the player.
class Files {
public:
    // Where the shipped files stand: the environment variable ORVANTA_DATA, else "data" or "share/orvanta"
    // beside or above the program. Throws when there is none.
    static std::filesystem::path DataFolder();
    static bool RunsFromSources();  // not installed: a developer's game
    // Where settings and caches are kept: the environment variable ORVANTA_HOME, else "orvanta" in the
    // desktop's folder for user data. Created on first use.
    static std::filesystem::path PersistentFolder();
    // Looks again at which shipped files there are. For who adds some while the game runs.
    static void Refresh();
    static int Refreshes();        // so far; what was missing before may be there now
    static bool IsBeingPainted();  // pictures were still arriving at the last look: the game runs for the first time
    // Point the folders elsewhere; an empty path goes back to the above. For tests and tools.
    static void SetDataFolder(std::filesystem::path folder);
    static void SetPersistentFolder(std::filesystem::path folder);

    // A shipped file by its path below the data folder, in any case, with "/" between folders. Only files
    // that really stand below the folder are found. With endings, the first of path + ending that exists.
    static std::optional<std::filesystem::path> Find(std::string_view path);
    static std::optional<std::filesystem::path> Find(std::string_view path,
                                                     std::initializer_list<std::string_view> endings);
    // Paths (lower case, below the data folder) of all shipped files that start with the prefix, sorted.
    static std::vector<std::string> List(std::string_view prefix);

    // A shipped file's bytes, or none when there is no such file.
    static std::optional<std::string> ReadShipped(std::string_view path);

    // A whole file. None when it does not exist; throws std::system_error when it cannot be read.
    static std::optional<std::string> Read(const std::filesystem::path& path);
    // Replaces a file so that a crash leaves either the old or the new content, never a part. Throws
    // std::system_error.
    static void Write(const std::filesystem::path& path, std::string_view bytes);
};

}  // namespace engine
