/*
 * Makes the one shared theme at the first call of Current, which needs its named colours to be
 * found.
 */
#include "core/ui/UITheme.h"

#include "engine/scenefile/Styles.h"

using namespace engine;

UITheme& UITheme::Current() {
    static UITheme theme;
    return theme;
}

Color UITheme::Named(const char* color) { return Styles::FindColor(color).value(); }
