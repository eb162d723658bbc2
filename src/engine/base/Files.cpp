/*
 * Finds the game's folders, lists the shipped files and reads and writes whole files. Lookups go
 * through one map from lower-case path to real path, filled by the first that needs it. Refresh
 * and SetDataFolder empty the map, so the next lookup walks the folders again. Folders and map are
 * plain globals without a lock. Reading and writing use system calls directly, and their failures
 * become std::system_error.
 */
#include "engine/base/Files.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <cstdlib>
#include <map>
#include <stdexcept>
#include <system_error>

#include "engine/base/Log.h"
#include "engine/base/Strings.h"

namespace engine {
namespace fs = std::filesystem;
namespace {

fs::path dataFolder, persistentFolder;
bool onlyDataFolder = false;  // a test's own files stand alone
// Lower-case path below the data folder, and the file's real one. Filled on first use.
std::map<std::string, fs::path, std::less<>> shipped;
int refreshes = 0;
bool mayGrow = false;  // somebody still painted while the files were listed

// A variable that is set but empty counts as not set.
const char* Environment(const char* name) {
    const char* value = std::getenv(name);
    return value && *value ? value : nullptr;
}

// A folder counts only with "localization" in it, so some unrelated "data" on the way up is passed
// over. A program in /usr/bin finds /usr/share/orvanta on the second step. A folder from the
// environment is taken without this check.
fs::path FindDataFolder() {
    if (const char* folder = Environment("ORVANTA_DATA")) return folder;
    const fs::path program = fs::read_symlink("/proc/self/exe");
    for (fs::path folder = program.parent_path();; folder = folder.parent_path()) {
        for (const char* name : {"data", "share/orvanta"})
            if (fs::is_directory(folder / name / "localization")) return folder / name;
        // The root's parent is the root itself, so without this the search would never end.
        if (folder == folder.root_path()) break;
    }
    throw std::runtime_error("The game's data folder was not found beside or above " + program.string() +
                             "; set ORVANTA_DATA to it");
}

fs::path FindPersistentFolder() {
    if (const char* folder = Environment("ORVANTA_HOME")) return folder;
    // A relative XDG path is to be ignored.
    if (const char* folder = Environment("XDG_DATA_HOME"); folder && *folder == '/')
        return fs::path(folder) / "orvanta";
    if (const char* home = Environment("HOME")) return fs::path(home) / ".local/share/orvanta";
    throw std::runtime_error("No folder for settings: neither ORVANTA_HOME nor HOME is set");
}

// Pictures and sounds that the build made; none before it did. They stand beside the data, not in it.
fs::path FindAssetsFolder() {
    // Independent of the data folder; an empty result means that there are no assets, which is no
    // error.
    if (const char* folder = Environment("ORVANTA_ASSETS")) return folder;
    for (fs::path folder = fs::read_symlink("/proc/self/exe").parent_path();; folder = folder.parent_path()) {
        if (fs::is_directory(folder / "assets/GUI")) return folder / "assets";
        if (folder == folder.root_path()) return {};
    }
}

void AddShipped(const fs::path& folder) {
    // Links are skipped, as symlink_status doesn't follow them. emplace keeps the entry that is
    // there already, so of two files whose paths differ only in case, the first one listed stays.
    for (const auto& entry : fs::recursive_directory_iterator(folder))
        if (entry.symlink_status().type() == fs::file_type::regular)
            shipped.emplace(ToLower(entry.path().lexically_relative(folder).generic_string()), entry.path());
}

const auto& Shipped() {
    // An empty map means not listed yet. The data folder goes first, so its files win over assets
    // of the same path.
    if (shipped.empty()) {
        AddShipped(Files::DataFolder());
        const fs::path assets = onlyDataFolder ? fs::path() : FindAssetsFolder();
        // The marker stands beside the folder, as "assets-unfinished". It is checked before the
        // listing: the other way round, files could arrive after the listing and the marker vanish
        // before the check, and the list would pass for complete.
        mayGrow = !assets.empty() && fs::exists(assets.string() + "-unfinished");
        if (!assets.empty()) AddShipped(assets);
    }
    return shipped;
}

// Takes the reason from errno, so call it right after the failure, before anything else can
// overwrite errno.
[[noreturn]] void Fail(const char* what, const fs::path& path) {
    throw std::system_error(errno, std::generic_category(), std::string(what) + " " + path.string());
}

// Owns an open file and closes it on every way out, exceptions included. A negative number is a
// failed open.
struct Descriptor {
    int number;
    ~Descriptor() {
        if (number >= 0) close(number);
    }
};

}  // namespace

bool Files::RunsFromSources() { return fs::exists(DataFolder().parent_path() / "CMakeLists.txt"); }

fs::path Files::DataFolder() {
    if (dataFolder.empty()) dataFolder = FindDataFolder();
    return dataFolder;
}

fs::path Files::PersistentFolder() {
    if (persistentFolder.empty()) persistentFolder = FindPersistentFolder();
    // Done on each call, so a folder deleted meanwhile comes back; one that exists is left alone.
    fs::create_directories(persistentFolder);
    return persistentFolder;
}

void Files::SetDataFolder(fs::path folder) {
    // An empty path makes DataFolder search again and lets the assets back in. The map must go
    // too, as its paths lead into the old folder.
    onlyDataFolder = !folder.empty();
    dataFolder = std::move(folder);
    shipped.clear();
}

void Files::Refresh() {
    shipped.clear();
    ++refreshes;
}

int Files::Refreshes() { return refreshes; }

bool Files::IsBeingPainted() {
    // The listing sets the flag, so it must have happened before the flag is read.
    Shipped();
    return mayGrow;
}

void Files::SetPersistentFolder(fs::path folder) { persistentFolder = std::move(folder); }

std::optional<fs::path> Files::Find(std::string_view path) {
    const auto& files = Shipped();
    const auto found = files.find(ToLower(path));
    return found == files.end() ? std::nullopt : std::optional(found->second);
}

std::optional<fs::path> Files::Find(std::string_view path, std::initializer_list<std::string_view> endings) {
    for (const auto ending : endings)
        if (auto found = Find(std::string(path).append(ending))) return found;
    return std::nullopt;
}

std::vector<std::string> Files::List(std::string_view prefix) {
    const auto& files = Shipped();
    const std::string start = ToLower(prefix);
    std::vector<std::string> paths;
    // The map is sorted, so all paths with the prefix stand together from lower_bound on. An empty
    // prefix lists everything.
    for (auto file = files.lower_bound(start); file != files.end() && file->first.starts_with(start); ++file)
        paths.push_back(file->first);
    return paths;
}

std::optional<std::string> Files::ReadShipped(std::string_view path) {
    const auto found = Find(path);
    return found ? Read(*found) : std::nullopt;
}

std::optional<std::string> Files::Read(const fs::path& path) {
    const Descriptor file{open(path.c_str(), O_RDONLY | O_CLOEXEC)};
    if (file.number < 0) {
        // ENOTDIR: a part of the path that should be a folder is a file, so the file can't exist
        // either.
        if (errno == ENOENT || errno == ENOTDIR) return std::nullopt;
        Fail("Cannot open", path);
    }
    std::string bytes;
    struct stat status;
    // The size only saves reallocations. What counts is reading until 0 bytes come, so a file that
    // grows or reports size 0 is still read whole.
    if (fstat(file.number, &status) == 0 && status.st_size > 0) bytes.reserve(static_cast<std::size_t>(status.st_size));
    char block[65536];
    for (;;) {
        const ssize_t count = read(file.number, block, sizeof block);
        if (count > 0) bytes.append(block, static_cast<std::size_t>(count));
        if (count == 0) return bytes;
        // A signal may interrupt the call before it has read anything; the loop then tries again.
        if (count < 0 && errno != EINTR) Fail("Cannot read", path);
    }
}

void Files::Write(const fs::path& path, std::string_view bytes) {
    // Where the file is a link, the file behind it is replaced, not the link.
    const fs::path target = fs::is_symlink(path) ? fs::weakly_canonical(path) : path;
    // In the target's own folder, as rename can't cross file systems. mkostemp puts the real name
    // in place of the X's and lets only the owner read and write the file, which stays so after
    // the rename.
    std::string beside = target.string() + ".XXXXXX";
    Descriptor file{mkostemp(beside.data(), O_CLOEXEC)};
    if (file.number < 0) Fail("Cannot write beside", target);
    try {
        for (std::string_view rest = bytes; !rest.empty();) {
            // May take fewer bytes than offered; the remainder goes in the next round.
            const ssize_t count = write(file.number, rest.data(), rest.size());
            if (count < 0 && errno != EINTR) Fail("Cannot write", beside);
            if (count > 0) rest.remove_prefix(static_cast<std::size_t>(count));
        }
        // The bytes must be on the disk before the rename, or a crash could leave the new name on
        // incomplete content.
        if (fsync(file.number) != 0) Fail("Cannot write", beside);
        if (rename(beside.c_str(), target.c_str()) != 0) Fail("Cannot replace", target);
    } catch (...) {
        // Until the rename succeeds the target is untouched, so only the temporary file has to go.
        unlink(beside.c_str());
        throw;
    }
    // A bare file name has no parent path and lies in the current folder. Syncing the folder makes
    // the rename itself last through a crash.
    const fs::path folder = target.has_parent_path() ? target.parent_path() : ".";
    const Descriptor parent{open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)};
    if (parent.number >= 0) fsync(parent.number);  // some file systems refuse it; the rename stands either way
}

}  // namespace engine
