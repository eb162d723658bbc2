#pragma once
#include <optional>
#include <string_view>
#include <vector>

#include "engine/base/Signal.h"

enum class UIDensityMode { Regular, Compact };
inline std::vector<std::string_view> NamesOf(UIDensityMode) { return {"regular", "compact"}; }

// The newer screens are laid out twice: for a regular screen, and for a small one with larger controls.
class UIDensity {
public:
    static UIDensityMode Current();  // asks the screen anew each time; cheap

    static std::optional<UIDensityMode> Override();  // none: as the screen is
    static void SetOverride(std::optional<UIDensityMode> mode);
    static engine::Signal<>& Changed();  // at every SetOverride; a screen that changes is for who compares Current

    static UIDensityMode Detect(int screenHeightPixels, float dpi, bool isMobile);
};
