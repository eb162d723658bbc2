#pragma once
#include <filesystem>
#include <optional>
#include <string>

// The server to play on at home: one thread, one event loop, one folder that holds all it knows.
namespace LocalServer {

// Serves until nobody has played for ten minutes, or until the program is told to end. `address` is that of this
// machine in a network whose players may come, too; empty: only those at this machine; none: as the last one did.
// Throws std::runtime_error when it cannot begin.
void Run(const std::filesystem::path& folder, const std::optional<std::string>& address);

}  // namespace LocalServer
