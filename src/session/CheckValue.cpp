#include "session/CheckValue.h"

#include "core/base/BuildConfig.h"
#include "engine/net/Crypto.h"
#include "session/GameManager.h"

std::string GameManager::CheckValue(std::string_view text) {
    const auto key = BuildStamp::Bytes();
    if (!key) return "";  // nothing can be sent then
    std::string secret =
        engine::Hex(engine::HmacSha256({reinterpret_cast<const char*>(key->data()), key->size()}, "check values"));
    return Md5Sum(secret.append(text));
}
