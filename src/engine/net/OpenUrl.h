#pragma once

#include <string>

namespace engine {

// Shows an address in the player's browser. Only plain web addresses: links come from chats and servers, and
// one with a user name, a backslash or control characters is made to look like another site. False, with a
// log line, when it is refused or no browser can be started.
bool OpenUrl(const std::string& url);

}  // namespace engine
