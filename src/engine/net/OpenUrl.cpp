/*
 * Checks an address, passes it to xdg-open as a plain argument with no shell in between, and
 * leaves a detached thread to collect the exit status.
 */
#include "engine/net/OpenUrl.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstring>
#include <thread>

#include "engine/base/Log.h"
#include "engine/base/Url.h"

namespace engine {
bool OpenUrl(const std::string& url) {
    if (!IsPlainWebAddress(url)) {
        Log::Warning("This address is not opened: {:?}", url);
        return false;
    }
    // Copies, because posix_spawnp wants pointers to writable characters.
    std::string program = "xdg-open", address = url;
    char* const arguments[] = {program.data(), address.data(), nullptr};
    pid_t child = 0;
    if (const int error = posix_spawnp(&child, program.c_str(), nullptr, nullptr, arguments, environ)) {
        Log::Error("No browser can be started for {}: {}", url, std::strerror(error));
        return false;
    }
    std::thread([child, url] {  // it may run as long as the browser
        int status = 0;
        // Without waitpid the ended child would stay a zombie until the game ends.
        if (waitpid(child, &status, 0) == child && status != 0) Log::Warning("The browser did not open {}", url);
    })
        .detach();
    return true;
}

}  // namespace engine
