#include "engine/Clipboard.h"

#include <SDL.h>

#include <memory>

#include "engine/base/Log.h"

namespace engine {

bool Clipboard::Set(const std::string& text) {
    if (SDL_SetClipboardText(text.c_str()) == 0) return true;
    Log::Warning("The text cannot be put on the clipboard: {}", SDL_GetError());
    return false;
}

std::string Clipboard::Get() {
    const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
    return text ? text.get() : "";
}

}  // namespace engine
