#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// How requests travel to the game's server and back: encrypted and signed with keys that come from the build key, which
// both sides know, and from the session key of the login. Only these form fields are readable on the way: build, token,
// ts, nonce, edata, edatasize, sig.
struct SealKeys {
    std::string encKey, macKey;
    static SealKeys Derive(std::string_view buildKey, std::string_view sessionKey);
};

// One request of the client, kept until its answer has come. Throws when the build has no key.
class SignedRequest {
public:
    SignedRequest(std::string_view formData, std::string_view token, std::string_view sessionKey);
    // All of it given, so that a request can be made again exactly.
    SignedRequest(std::string_view formData, std::string_view token, std::string_view sessionKey,
                  std::string_view buildKey, std::string_view build, std::int64_t ts, std::string_view nonce,
                  std::string_view iv);

    std::vector<std::pair<std::string, std::string>> fields;

    static constexpr std::string_view BAD_RESPONSE = "Error: bad server response";
    // The answer's text, or BAD_RESPONSE.
    std::string ReadReply(std::string_view reply) const;

    // "TS 1700000000": the server's clock says otherwise. Later requests follow it.
    static bool IsClockReply(std::string_view reply);
    static inline std::int64_t serverTimeOffset = 0;  // seconds
    static std::string Build();                       // "5.30.0"

private:
    SealKeys keys;
};

// The same from the server's side.
namespace Seal {

struct Fields {
    std::string build, token, ts, nonce, edata, edatasize, sig;
};
// The request's text; none when it isn't signed with these keys. Time and nonce are the caller's to judge.
std::optional<std::string> Open(const Fields& fields, const SealKeys& keys);
std::string Reply(std::string_view text, const SealKeys& keys);

}  // namespace Seal
