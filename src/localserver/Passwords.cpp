#include "localserver/Passwords.h"

#include <map>
#include <string>
#include <utility>

#include "engine/base/Clock.h"
#include "engine/net/Crypto.h"
#include "localserver/Endpoints.h"

using namespace engine;

namespace {

constexpr int FREE_TRIES = 5;
constexpr double PAUSE = 10, FORGIVEN_AFTER = 600;  // seconds

struct Failures {
    int count = 0;
    double last = 0;  // Clock::RealTime
};

std::string HashOf(std::string_view password, std::string_view salt) { return Hex(Scrypt(password, salt)); }

}  // namespace

void Passwords::Set(Database& db, int player, std::string_view password) {
    const std::string salt = Hex(RandomBytes(16));
    db.Run("UPDATE accounts SET salt = ?, password = ? WHERE id = ?", salt, HashOf(password, salt), player);
}

bool Passwords::IsRight(Database& db, int player, std::string_view password, std::string_view address) {
    static std::map<std::pair<std::string, int>, Failures> known;
    const double now = Clock::RealTime();
    std::erase_if(known, [&](const auto& entry) { return entry.second.last < now - FORGIVEN_AFTER; });
    const std::pair key(std::string(address), player);
    if (const auto found = known.find(key);
        found != known.end() && found->second.count >= FREE_TRIES && now < found->second.last + PAUSE)
        throw Refusal{"Too many wrong passwords. Please wait ten seconds."};

    const auto row = db.Query("SELECT salt, password FROM accounts WHERE id = ?", player).at(0);
    const bool isRight = EqualSecrets(HashOf(password, row.Text(0)), row.Text(1));
    if (isRight)
        known.erase(key);
    else
        known[key] = {known[key].count + 1, now};
    return isRight;
}
