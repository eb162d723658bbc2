#pragma once
#include <string_view>

#include "localserver/Database.h"

// Accounts' passwords. To check one takes as long as hundreds of other requests, and nobody else is served meanwhile.
namespace Passwords {

void Set(Database& db, int player, std::string_view password);

// After some wrong ones in a row, whoever comes from that address has to wait before he tries this account again (a
// Refusal says so). He can't lock out the owner, who comes from another, and is never kept waiting long himself.
bool IsRight(Database& db, int player, std::string_view password, std::string_view address);

}  // namespace Passwords
