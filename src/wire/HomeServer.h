#pragma once
#include <filesystem>
#include <memory>

// The server at home, as the game and that server both see it: where its folder is, and who is there.
namespace HomeServer {

// Beside the player's own folder, and the same for every player of this machine's user: it does not follow
// ORVANTA_HOME.
std::filesystem::path Folder();

// A file that keeps others out, or the last one waiting, for as long as the object lives. A crash lets go of it, too.
class Lock {
public:
    enum Kind { shared, exclusive };
    static std::unique_ptr<Lock> Take(const std::filesystem::path& file, Kind kind);  // waits its turn
    static std::unique_ptr<Lock> Try(const std::filesystem::path& file, Kind kind);   // null: it is taken
    explicit Lock(int descriptor) : descriptor(descriptor) {}
    ~Lock();
    Lock(const Lock&) = delete;
    Lock& operator=(const Lock&) = delete;

private:
    static std::unique_ptr<Lock> Open(const std::filesystem::path& file, int operation);
    int descriptor;
};
std::filesystem::path GamesLock(const std::filesystem::path& folder);   // each running game holds it, shared
std::filesystem::path ServerLock(const std::filesystem::path& folder);  // the running server holds it

std::filesystem::path ProgramBesideThis();

// Reads the game's configuration. Where none names a server, it is the one at home, which is started when it doesn't
// answer. Keep what comes back as long as the game runs: the server stays for it.
std::unique_ptr<Lock> Configure(const std::filesystem::path& serverProgram = ProgramBesideThis());

// Starts the server at home anew when it has died since; it needs a second to come up. False: it runs, or there is none
// at home.
bool Revive();

}  // namespace HomeServer
