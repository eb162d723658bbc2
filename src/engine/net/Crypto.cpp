/*
 * Wraps OpenSSL for random bytes, digests, AES-256 in CBC mode and keys made from passwords, and
 * converts bytes to and from hex and Base64. Strings serve as byte buffers and may contain zeros.
 * Encrypt and Decrypt share RunCipher, whose key length is what Scrypt returns. Failures of the
 * library throw through Check, while input that cannot be decoded or decrypted gives an empty
 * optional.
 */
#include "engine/net/Crypto.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/rand.h>

#include <memory>
#include <stdexcept>

namespace engine {
namespace {

const unsigned char* Bytes(std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); }
unsigned char* Bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

void Check(bool worked, const char* what) {
    if (!worked) throw std::runtime_error(std::string("cryptography failed: ") + what);
}

using CipherPtr = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

// None when the last block is not what it should be, which only a decryption can find.
std::optional<std::string> RunCipher(std::string_view input, std::string_view key, std::string_view iv, int encrypts) {
    // OpenSSL gets bare pointers without lengths and would read past the end of anything shorter.
    Check(key.size() == 32 && iv.size() == 16, "the key or the vector has the wrong length");
    const CipherPtr cipher(EVP_CIPHER_CTX_new(), &EVP_CIPHER_CTX_free);
    Check(cipher && EVP_CipherInit_ex(cipher.get(), EVP_aes_256_cbc(), nullptr, Bytes(key), Bytes(iv), encrypts),
          "AES");
    // Padding adds 1 to 16 bytes: 16 bytes of input become 32, and so do 20. The surplus is cut
    // off below.
    std::string output(input.size() + 16, '\0');
    int written = 0, rest = 0;
    Check(EVP_CipherUpdate(cipher.get(), Bytes(output), &written, Bytes(input), int(input.size())), "AES");
    // Decrypting checks the padding here and nothing else, so a result does not prove that the key
    // was right.
    if (!EVP_CipherFinal_ex(cipher.get(), Bytes(output) + written, &rest)) return std::nullopt;
    output.resize(std::size_t(written + rest));
    return output;
}

int DigitOf(char c) {
    if (c >= '0' && c <= '9') return c - '0';
    if (c >= 'a' && c <= 'f') return c - 'a' + 10;
    if (c >= 'A' && c <= 'F') return c - 'A' + 10;
    return -1;
}

}  // namespace

std::string RandomBytes(std::size_t count) {
    std::string bytes(count, '\0');
    // Compared with 1 because a failure may also be -1, which would count as true.
    Check(RAND_bytes(Bytes(bytes), int(count)) == 1, "no random bytes");
    return bytes;
}

std::string Hex(std::string_view bytes) {
    std::string digits;
    // Unsigned, so that the shift gives an index from 0 to 15 for bytes above 0x7F too.
    for (const unsigned char byte : bytes) {
        digits += "0123456789abcdef"[byte >> 4];
        digits += "0123456789abcdef"[byte & 15];
    }
    return digits;
}

std::optional<std::string> FromHex(std::string_view digits) {
    if (digits.size() % 2) return std::nullopt;
    std::string bytes;
    for (std::size_t i = 0; i < digits.size(); i += 2) {
        const int high = DigitOf(digits[i]), low = DigitOf(digits[i + 1]);
        if (high < 0 || low < 0) return std::nullopt;
        bytes += char(high << 4 | low);
    }
    return bytes;
}

std::string ToBase64(std::string_view bytes) {
    // Every 3 bytes begun make 4 characters, and EVP_EncodeBlock adds a zero byte: 4 bytes need 6
    // / 3 * 4 + 1 = 9, of which 8 are kept.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
    text.resize(std::size_t(EVP_EncodeBlock(Bytes(text), Bytes(bytes), int(bytes.size()))));
    return text;
}

std::optional<std::string> FromBase64(std::string_view text) {
    if (text.size() % 4) return std::nullopt;
    // When nothing but "=" is there, npos + 1 wraps to 0, and the next line refuses more than two
    // of them.
    const std::size_t digits = text.find_last_not_of('=') + 1;
    // The decoder skips white space and dashes at the ends of its input, which would upset the
    // count of bytes below.
    if (text.size() - digits > 2 || text.find_first_of(" \t\r\n-") != text.npos) return std::nullopt;
    std::string bytes(text.size() / 4 * 3 + 1, '\0');
    const int written = EVP_DecodeBlock(Bytes(bytes), Bytes(text), int(text.size()));
    if (written < 0) return std::nullopt;
    // Padding is decoded as zero bytes: "QQ==" gives 3, less 2 for the padding, which leaves the
    // single byte "A".
    bytes.resize(std::size_t(written) - (text.size() - digits));
    return bytes;
}

std::string Md5(std::string_view bytes) {
    std::string digest(16, '\0');
    Check(EVP_Digest(bytes.data(), bytes.size(), Bytes(digest), nullptr, EVP_md5(), nullptr), "MD5");
    return digest;
}

std::string HmacSha256(std::string_view key, std::string_view bytes) {
    std::string digest(32, '\0');
    Check(HMAC(EVP_sha256(), key.data(), int(key.size()), Bytes(bytes), bytes.size(), Bytes(digest), nullptr), "HMAC");
    return digest;
}

bool EqualSecrets(std::string_view a, std::string_view b) {
    // Takes as long for a difference in the first byte as in the last, unlike ==; different
    // lengths return at once.
    return a.size() == b.size() && CRYPTO_memcmp(a.data(), b.data(), a.size()) == 0;
}

std::string Encrypt(std::string_view plain, std::string_view key, std::string_view iv) {
    const auto cipher = RunCipher(plain, key, iv, 1);
    // Encrypting makes the padding instead of checking it, so an empty result can only be a
    // failure of the library.
    Check(cipher.has_value(), "AES");
    return *cipher;
}

std::optional<std::string> Decrypt(std::string_view cipher, std::string_view key, std::string_view iv) {
    return RunCipher(cipher, key, iv, 0);
}

std::string Scrypt(std::string_view password, std::string_view salt) {
    std::string key(32, '\0');
    // These costs need 128 * 8 * 2^14 bytes, 16 MiB, within the limit of 64 MiB. Changing a cost
    // gives another key for the same password and salt.
    Check(EVP_PBE_scrypt(password.data(), password.size(), Bytes(salt), salt.size(), 1 << 14, 8, 1, 64 << 20,
                         Bytes(key), key.size()),
          "scrypt");
    return key;
}

}  // namespace engine
