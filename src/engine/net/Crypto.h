#pragma once
#include <optional>
#include <string>
#include <string_view>

// Cryptography by its usual names. Keys, digests and ciphers are bytes in a std::string. Throws std::runtime_error when
// the library refuses.
namespace engine {

std::string RandomBytes(std::size_t count);  // for keys and tokens
std::string Hex(std::string_view bytes);     // lower case
std::optional<std::string> FromHex(std::string_view digits);
std::string ToBase64(std::string_view bytes);
std::optional<std::string> FromBase64(std::string_view text);  // none when it is not whole

std::string Md5(std::string_view bytes);
std::string HmacSha256(std::string_view key, std::string_view bytes);
bool EqualSecrets(std::string_view a, std::string_view b);  // takes the same time wherever they differ

// AES-256 in CBC mode with PKCS#7 padding.
std::string Encrypt(std::string_view plain, std::string_view key, std::string_view iv);
std::optional<std::string> Decrypt(std::string_view cipher, std::string_view key, std::string_view iv);

// For passwords: slow on purpose.
std::string Scrypt(std::string_view password, std::string_view salt);

}  // namespace engine
