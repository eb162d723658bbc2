/*
 * Cuts addresses by searching for their delimiters; AuthorityOf does the cutting on which the
 * other functions build.
 */
#include "engine/base/Url.h"

#include <algorithm>

#include "engine/base/Strings.h"

namespace engine {

std::string AuthorityOf(std::string_view url) {
    if (const auto scheme = url.find("://"); scheme != url.npos) url.remove_prefix(scheme + 3);
    return ToLower(url.substr(0, url.find_first_of("/?#")));
}

std::string HostOf(std::string_view url) {
    const std::string authority = AuthorityOf(url);
    // An IPv6 address has colons of its own, so it is cut at the bracket: "[::1]:80" gives
    // "[::1]". Without a closing bracket the host is empty.
    if (authority.starts_with('[')) return authority.substr(0, authority.find(']') + 1);
    return authority.substr(0, authority.find(':'));
}

bool IsPlainAddress(std::string_view url) {
    // Unsigned, or bytes above 0x7F could be negative and count as control characters.
    const auto isUnsafe = [](unsigned char c) { return c <= ' ' || c == 0x7F || c == '\\'; };
    const std::string authority = AuthorityOf(url);
    return std::ranges::none_of(url, isUnsafe) && !authority.empty() && authority.find('@') == authority.npos;
}

bool IsPlainWebAddress(std::string_view url) {
    const std::string start = ToLower(url.substr(0, 8));
    return (start.starts_with("http://") || start.starts_with("https://")) && IsPlainAddress(url);
}

}  // namespace engine
