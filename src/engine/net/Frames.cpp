/*
 * Turns JSON objects into length-prefixed byte strings for sending, and cuts whole objects back
 * out of a buffer that gathers the received bytes in pieces of whatever size.
 */
#include "engine/net/Frames.h"

#include <stdexcept>

namespace engine {

std::string PackFrame(const nlohmann::json& frame) {
    const std::string body = frame.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
    if (body.size() > MAX_FRAME) throw std::runtime_error("a frame of " + std::to_string(body.size()) + " bytes");
    std::string packed;
    for (int shift = 24; shift >= 0; shift -= 8) packed += char(body.size() >> shift);
    return packed + body;
}

std::optional<nlohmann::json> FrameReader::Next() {
    if (buffer.size() < 4) return std::nullopt;
    std::size_t length = 0;
    // Without the cast a byte from 128 up could count as negative. The bytes 0, 0, 1, 5 give 261.
    for (int i = 0; i < 4; ++i) length = length << 8 | static_cast<unsigned char>(buffer[std::size_t(i)]);
    if (length > MAX_FRAME) throw std::runtime_error("a frame of " + std::to_string(length) + " bytes");
    if (buffer.size() < 4 + length) return std::nullopt;
    auto frame = nlohmann::json::parse(buffer.substr(4, length), nullptr, false);
    if (!frame.is_object()) throw std::runtime_error("a frame that is no object");
    buffer.erase(0, 4 + length);
    return frame;
}

}  // namespace engine
