#include <cstdio>
#include <exception>
#include <optional>
#include <string>
#include <string_view>

#include "localserver/LocalServer.h"
#include "localserver/Settings.h"
#include "wire/HomeServer.h"

namespace {

constexpr const char* HELP =
    "The server to play on at home. The game starts it by itself; start it by hand to have guests.\n"
    "\n"
    "  localserver [--listen ADDRESS | --as-before] [--folder FOLDER]\n"
    "\n"
    "  --listen ADDRESS  also serves players in your network, who reach this machine under this IPv4 address. So does\n"
    "                    each server that a game of yours starts later, until you start one by hand without it.\n"
    "  --as-before       serves whom the last one served; games start it so\n"
    "  --folder FOLDER   keeps everything there; usually %s\n"
    "\n"
    "Who comes in over a network gets the file that the server names when it starts. What he sends is sealed, but the\n"
    "key is the same for all guests: play with people you trust.\n";

}  // namespace

int main(int count, char** arguments) {
    try {
        std::filesystem::path folder;
        std::optional<std::string> address = "";
        for (int i = 1; i < count; ++i) {
            const std::string_view option = arguments[i];
            if (option == "--help") {
                std::printf(HELP, HomeServer::Folder().c_str());
                return 0;
            }
            if (option == "--as-before") {
                address.reset();
                continue;
            }
            const char* value = i + 1 < count ? arguments[++i] : "";
            if (option == "--listen" && ServerSettings::IsAddress(value)) {
                address = value;
            } else if (option == "--folder" && *value) {
                folder = value;
            } else {
                std::fprintf(stderr, "localserver: cannot use %s %s; see --help\n", option.data(), value);
                return 2;
            }
        }
        LocalServer::Run(folder.empty() ? HomeServer::Folder() : folder, address);
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "localserver: %s\n", error.what());
        return 1;
    }
}
