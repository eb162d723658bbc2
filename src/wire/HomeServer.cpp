/*
 * Decides which server the game talks to, and starts one on this machine when the configuration
 * names none and a probe gets no answer. Configure remembers the program, takes the shared games
 * lock, loads client.json if it is there and probes; failing that, it starts the server and polls
 * until it answers or the time is up. Revive depends on the remembered program, so it does nothing
 * before Configure has come that way. The locks are flock locks on files in Folder, each owned by
 * a Lock object.
 */
#include "wire/HomeServer.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/file.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <cstdlib>
#include <stdexcept>
#include <system_error>
#include <thread>

#include "core/base/BuildConfig.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/net/HttpRequest.h"

using engine::Clock;
using engine::HttpRequest;
using engine::Log;
namespace fs = std::filesystem;

namespace HomeServer {
namespace {

constexpr double PATIENCE = 10;    // seconds for the server to come up
constexpr double LAST_CHANCE = 2;  // once it has ended: another game may have started one at the same moment

fs::path program;  // that this game plays on; empty: the server isn't at home

void Pause() { std::this_thread::sleep_for(std::chrono::milliseconds(20)); }

bool Answers() {
    if (BuildConfig::url.empty()) return false;
    HttpRequest probe(BuildConfig::url + "jasmine.php");
    // A cached page would not show whether the server is up now.
    probe.useCache = false;
    probe.connectTimeout = probe.timeout = 2;
    probe.Send();
    while (!probe.IsDone()) Pause();
    // The page must also contain the site's domain, so some other program that answers at this
    // address does not pass for the server.
    return probe.Succeeded() && probe.Body().find(BuildConfig::siteDomain) != std::string::npos;
}

// The server holds it as long as it runs.
bool IsRunning(const fs::path& folder) { return !Lock::Try(ServerLock(folder), Lock::exclusive); }

// It goes on when the game, or the terminal that the game was started from, is closed.
// Gives its process; 0 when there is none.
pid_t Start(const std::string& server, const fs::path& folder) {
    // The argument list holds bare pointers into folderOption, so that string has to live until
    // posix_spawn has returned.
    const std::string log = (folder / "server.log").string(), folderOption = folder.string();
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_addopen(&files, STDIN_FILENO, "/dev/null", O_RDONLY, 0);
    posix_spawn_file_actions_addopen(&files, STDOUT_FILENO, log.c_str(), O_WRONLY | O_CREAT | O_APPEND, 0600);
    // The actions run in the order in which they were added: stdout must be the log already when
    // stderr is made a copy of it.
    posix_spawn_file_actions_adddup2(&files, STDOUT_FILENO, STDERR_FILENO);
    posix_spawnattr_t attributes;
    posix_spawnattr_init(&attributes);
    posix_spawnattr_setflags(&attributes, POSIX_SPAWN_SETSID);
    const char* arguments[] = {server.c_str(), "--as-before", "--folder", folderOption.c_str(), nullptr};
    pid_t process = 0;
    // posix_spawn returns the error number itself, so errno is not consulted.
    const int error =
        posix_spawn(&process, server.c_str(), &files, &attributes, const_cast<char**>(arguments), environ);
    posix_spawnattr_destroy(&attributes);
    posix_spawn_file_actions_destroy(&files);
    if (error) Log::Warning("Cannot start {}: {}", server, std::generic_category().message(error));
    return error ? 0 : process;
}

}  // namespace

fs::path Folder() {
    // A relative XDG path is to be ignored.
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data == '/') return fs::path(data) / "orvanta-server";
    if (const char* home = std::getenv("HOME"); home && *home) return fs::path(home) / ".local/share/orvanta-server";
    throw std::runtime_error("No folder for the server: HOME is not set");
}

fs::path GamesLock(const fs::path& folder) { return folder / "games.lock"; }
fs::path ServerLock(const fs::path& folder) { return folder / "server.lock"; }

std::unique_ptr<Lock> Lock::Open(const fs::path& file, int operation) {
    // A flock lock belongs to the open file, not to the process. Without O_CLOEXEC a started
    // server would inherit the descriptor and keep the game's lock held after the game has ended.
    const int descriptor = open(file.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    if (descriptor < 0) throw std::system_error(errno, std::generic_category(), "Cannot open " + file.string());
    // The object owns the descriptor before the lock is tried, so the null return and the throw
    // below close it as well.
    auto lock = std::make_unique<Lock>(descriptor);
    while (flock(descriptor, operation) != 0) {
        // This comes up only with LOCK_NB, that is from Try. A signal that interrupts the wait
        // just leads to another attempt.
        if (errno == EWOULDBLOCK) return nullptr;
        if (errno != EINTR) throw std::system_error(errno, std::generic_category(), "Cannot lock " + file.string());
    }
    return lock;
}
std::unique_ptr<Lock> Lock::Take(const fs::path& file, Kind kind) {
    return Open(file, kind == shared ? LOCK_SH : LOCK_EX);
}
std::unique_ptr<Lock> Lock::Try(const fs::path& file, Kind kind) {
    return Open(file, (kind == shared ? LOCK_SH : LOCK_EX) | LOCK_NB);
}
Lock::~Lock() { close(descriptor); }

fs::path ProgramBesideThis() { return fs::read_symlink("/proc/self/exe").parent_path() / "localserver"; }

std::unique_ptr<Lock> Configure(const fs::path& serverProgram) {
    if (BuildConfig::IsServerNamed()) {
        BuildConfig::Load();
        return nullptr;
    }
    program = serverProgram;
    const fs::path folder = Folder(), config = folder / "client.json";
    fs::create_directories(folder);
    fs::permissions(folder, fs::perms::owner_all);
    auto lock = Lock::Take(GamesLock(folder), Lock::shared);
    if (fs::exists(config)) BuildConfig::Load(config);
    if (Answers()) return lock;
    pid_t server = Start(serverProgram, folder);
    for (double end = Clock::RealTime() + PATIENCE; Clock::RealTime() < end; Pause()) {
        // The file may appear or change while the server comes up, so it is read again before each
        // probe.
        if (fs::exists(config)) BuildConfig::Load(config);
        if (Answers()) return lock;
        // waitpid gives 0 while the child still runs. Once it has ended, the deadline moves to two
        // seconds from now: a server that quits after 1 second is waited for until second 3, not
        // 10. Setting server to 0 makes this happen once.
        if (server && waitpid(server, nullptr, WNOHANG) == 0) continue;
        if (server) end = Clock::RealTime() + LAST_CHANCE;
        server = 0;
    }
    Log::Warning("The server at home does not answer; its log is in {}", folder.string());
    return lock;
}

bool Revive() {
    // IsRunning takes the server lock for a moment and drops it at once, so it is free again for
    // the server that Start launches.
    if (program.empty() || IsRunning(Folder())) return false;
    Log::Warning("The server at home has died; starting it anew");
    return Start(program, Folder()) != 0;
}

}  // namespace HomeServer
