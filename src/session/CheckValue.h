#pragma once
#include <string>
#include <string_view>

namespace GameManager {

// Goes with what a client reports about itself. Only a client with this build's key can make it.
std::string CheckValue(std::string_view text);

}  // namespace GameManager
