#pragma once
#include <nlohmann/json.hpp>
#include <optional>
#include <string>
#include <string_view>

// What SocketClient and its server say to each other: JSON objects, each behind its length in four bytes, the highest
// first. "t" names the kind.
//
// client: login {user, password, zone, params}; send {cmd, params}; say {room, text}; join {room}; bye {}
// server: welcome {user} | refused {why}; joined {room, vars, users: names} | unjoined {room, why}
//         | uncreated {room, why};
//         vars {room, vars}: only what changed; enter {room, user}; exit {room, user}; said {room, user, text};
//         done {cmd}: the answer to every send; bye {}
//
// Through the tunnel the same objects go as lists: a POSTed form with the fields session, ack, seq and frames (a JSON
// list) is answered with the JSON object {ack, seq, frames}. `seq` counts the sender's frames up to the last of the
// list, `ack` is the last one received, and what isn't acknowledged is sent again. The client makes the session's name;
// a status other than 200 means that it is over.
namespace engine {

inline constexpr std::size_t MAX_FRAME = 1 << 20;

std::string PackFrame(const nlohmann::json& frame);

// Takes the bytes as they come and gives whole frames. Throws std::runtime_error when what came is none: the connection
// is then useless.
class FrameReader {
public:
    void Add(std::string_view bytes) { buffer += bytes; }
    std::optional<nlohmann::json> Next();

private:
    std::string buffer;
};

}  // namespace engine
