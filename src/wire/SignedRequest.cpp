/*
 * Builds and opens the encrypted, signed messages between the game and its server. A request
 * derives two keys, encrypts the form data, puts the IV in front, encodes that as base64 and signs
 * it together with the other fields; Seal::Open undoes this on the server's side. Replies go from
 * Seal::Reply to ReadReply, which needs the keys of the very request that was answered.
 * IsClockReply shifts serverTimeOffset, which all later requests made with the short constructor
 * add to their time.
 */
#include "wire/SignedRequest.h"

#include <charconv>
#include <chrono>
#include <stdexcept>

#include "core/base/BuildConfig.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/net/Crypto.h"

using namespace engine;

namespace {

constexpr std::size_t IV = 16, MAC = 32;

std::int64_t SecondsNow() {
    return std::chrono::duration_cast<std::chrono::seconds>(Clock::Now().time_since_epoch()).count();
}

std::string BuildKey() {
    const auto key = BuildStamp::Bytes();
    if (!key) throw std::runtime_error("the game has no signing key: it can only be played offline");
    return std::string(key->begin(), key->end());
}

std::string Signature(const SealKeys& keys, std::string_view build, std::string_view token, std::string_view ts,
                      std::string_view nonce, std::string_view edata) {
    std::string text;
    // Each part keeps its place even when it is empty: build 5.30.0 without a token begins with
    // 5.30.0 and two line breaks. Both sides must join the parts in this order, or the signatures
    // differ.
    for (const std::string_view part : {build, token, ts, nonce, edata}) text.append(part) += '\n';
    text.pop_back();
    return Hex(HmacSha256(keys.macKey, text));
}

}  // namespace

SealKeys SealKeys::Derive(std::string_view buildKey, std::string_view sessionKey) {
    // The different first words give two unlike keys from the same pair of inputs.
    return {HmacSha256(buildKey, std::string("encrypt\n").append(sessionKey)),
            HmacSha256(buildKey, std::string("sign\n").append(sessionKey))};
}

SignedRequest::SignedRequest(std::string_view formData, std::string_view token, std::string_view sessionKey)
    : SignedRequest(formData, token, sessionKey, BuildKey(), Build(), SecondsNow() + serverTimeOffset,
                    Hex(RandomBytes(16)), RandomBytes(IV)) {}

SignedRequest::SignedRequest(std::string_view formData, std::string_view token, std::string_view sessionKey,
                             std::string_view buildKey, std::string_view build, std::int64_t ts, std::string_view nonce,
                             std::string_view iv)
    // Who has no session uses no session's key.
    : keys(SealKeys::Derive(buildKey, token.empty() ? "" : sessionKey)) {
    // Made into text once, so that the signed digits are the ones sent.
    const std::string time = std::to_string(ts);
    const std::string edata = ToBase64(std::string(iv) + Encrypt(formData, keys.encKey, iv));
    fields = {{"build", std::string(build)},
              {"token", std::string(token)},
              {"ts", time},
              {"nonce", std::string(nonce)},
              {"edata", edata},
              {"edatasize", std::to_string(edata.size())},
              {"sig", Signature(keys, build, token, time, nonce, edata)}};
}

std::string SignedRequest::Build() { return BuildConfig::version + "." + BuildConfig::subVersion; }

std::string SignedRequest::ReadReply(std::string_view reply) const {
    const auto bytes = FromBase64(Trim(reply));
    if (!bytes) {
        Log::Warning("*** BAD RESPONSE of {} bytes", reply.size());
        return std::string(BAD_RESPONSE);
    }
    const std::string_view all = *bytes;
    // The shortest reply has 16 bytes of IV, one block of 16 and 32 of MAC, 64 together. Each part
    // is a multiple of 16, so 70 bytes are refused as well.
    if (all.size() < IV + MAC + 16 || all.size() % 16) return std::string(BAD_RESPONSE);
    const std::string_view sealed = all.substr(0, all.size() - MAC);
    // The MAC covers the IV too and is checked before anything is decrypted.
    if (!EqualSecrets(HmacSha256(keys.macKey, sealed), all.substr(sealed.size()))) return std::string(BAD_RESPONSE);
    return Decrypt(sealed.substr(IV), keys.encKey, sealed.substr(0, IV)).value_or(std::string(BAD_RESPONSE));
}

bool SignedRequest::IsClockReply(std::string_view reply) {
    reply = Trim(reply);
    if (!reply.starts_with("TS ")) return false;
    reply.remove_prefix(3);
    std::int64_t time = 0;
    const auto [end, error] = std::from_chars(reply.data(), reply.data() + reply.size(), time);
    // The number must reach to the end of the text: "TS 17x" is refused, and the offset stays as
    // it was.
    if (error != std::errc() || end != reply.data() + reply.size()) return false;
    // If the server says 1700000000 while this clock shows 1699999940, the offset becomes 60.
    serverTimeOffset = time - SecondsNow();
    return true;
}

std::optional<std::string> Seal::Open(const Fields& fields, const SealKeys& keys) {
    // Compared as text, so a size with a leading zero does not match. The signature leaves
    // edatasize out; this is its check.
    if (fields.edatasize != std::to_string(fields.edata.size())) return std::nullopt;
    const std::string expected = Signature(keys, fields.build, fields.token, fields.ts, fields.nonce, fields.edata);
    if (!EqualSecrets(expected, fields.sig)) return std::nullopt;
    const auto bytes = FromBase64(fields.edata);
    if (!bytes || bytes->size() < IV + 16) return std::nullopt;
    const std::string_view all = *bytes;
    return Decrypt(all.substr(IV), keys.encKey, all.substr(0, IV));
}

std::string Seal::Reply(std::string_view text, const SealKeys& keys) {
    // A new IV for every reply, so equal texts do not look equal on the way.
    const std::string iv = RandomBytes(IV);
    const std::string sealed = iv + Encrypt(text, keys.encKey, iv);
    return ToBase64(sealed + HmacSha256(keys.macKey, sealed));
}
