#include <arpa/inet.h>

#include <cstdio>
#include <exception>
#include <string>
#include <string_view>

#include "localserver/LocalServer.h"
#include "wire/HomeServer.h"

namespace {

constexpr const char* HELP =
    "The server to play on at home. The game starts it by itself; start it by hand to have guests.\n"
    "\n"
    "  localserver [--listen ADDRESS] [--folder FOLDER]\n"
    "\n"
    "  --listen ADDRESS  also serves players in your network, who reach this machine under this IPv4 address\n"
    "  --folder FOLDER   keeps everything there; usually %s\n"
    "\n"
    "Who comes in over a network gets the file that the server names when it starts. What he sends is sealed, but the\n"
    "key is the same for all guests: play with people you trust.\n";

bool IsAddress(const char* text) {
    in_addr address{};
    return inet_pton(AF_INET, text, &address) == 1 && address.s_addr != INADDR_ANY;
}

}  // namespace

int main(int count, char** arguments) {
    try {
        std::filesystem::path folder;
        std::string address;
        for (int i = 1; i < count; ++i) {
            const std::string_view option = arguments[i];
            if (option == "--help") {
                std::printf(HELP, HomeServer::Folder().c_str());
                return 0;
            }
            const char* value = i + 1 < count ? arguments[++i] : "";
            if (option == "--listen" && IsAddress(value)) {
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
