#pragma once

#include <string>
#include <string_view>

// Web addresses, of which many come from chats and servers.
namespace engine {

// Lower-cased: what stands after "://" up to the port or the path.
std::string HostOf(std::string_view url);
// The same with the port: whoever answers there.
std::string AuthorityOf(std::string_view url);

// False for one that can lead elsewhere than it seems to: browsers read a backslash as a slash, skip control
// characters, and take what stands before an "@" for a user name. The scheme may be missing.
bool IsPlainAddress(std::string_view url);
bool IsPlainWebAddress(std::string_view url);  // and begins with http:// or https://

}  // namespace engine
