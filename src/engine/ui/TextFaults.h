#pragma once
#include <string>
#include <vector>

namespace engine {

// What players couldn't read of the interface as it stands now: texts that are larger than their place, leave their
// panel, a mask's side or the window, or lie across another. Left out are texts that scroll in their own rectangle,
// panels on their way, and canvases in the world.
std::vector<std::string> FindTextFaults();

}  // namespace engine
