/*
 * Pins the wire format of a signed request to recorded values: one request is built from fixed
 * inputs and compared field by field, then the same object reads a recorded reply and has to
 * refuse altered copies of it.
 */
#include <doctest/doctest.h>

#include <numeric>

#include "engine/net/Crypto.h"
#include "wire/SignedRequest.h"

// Recorded with other tools, so that every server can be written against it.
TEST_CASE("A sealed request and its answer are what they were when recorded") {
    // Counting bytes, 0 to 31 and 0 to 15, make the result repeatable.
    std::string buildKey(32, '\0'), iv(16, '\0');
    std::iota(buildKey.begin(), buildKey.end(), 0);
    std::iota(iv.begin(), iv.end(), 0);
    const SignedRequest request("id=daily\nGrüße\n", "a1b2", "5e55", buildKey, "5.30.0", 1700000000, "00ff", iv);
    const std::vector<std::pair<std::string, std::string>> expected = {
        {"build", "5.30.0"},
        {"token", "a1b2"},
        {"ts", "1700000000"},
        {"nonce", "00ff"},
        {"edata", "AAECAwQFBgcICQoLDA0ODx940lwrkKUKDqupiH0EBQdXMdwb4B9amvEx3zT+pGxh"},
        {"edatasize", "64"},
        {"sig", "135a713e2039b3b4eb16d26fd1398053b3c5c67e4333eb973c1810ac7aee01b3"}};
    CHECK(request.fields == expected);

    const std::string reply =
        "AAECAwQFBgcICQoLDA0OD7p4FGgr/vlHkRoJs3e6kPYeGkxmZxFEhEy1TOL7j0qvuYz5xHc4CM/Pjbq80X1oPg==";
    CHECK(request.ReadReply(reply) == "OK\n21");
    const std::string bytes = engine::FromBase64(reply).value();
    // Flips the lowest bit of every seventh byte, one per copy, so that damage anywhere along the
    // reply has to give the same error.
    for (size_t i = 0; i < bytes.size(); i += 7) {
        std::string changed = bytes;
        changed[i] ^= 1;
        CHECK(request.ReadReply(engine::ToBase64(changed)) == "Error: bad server response");
    }
}
