#pragma once
#include <filesystem>
#include <functional>
#include <string>
#include <string_view>

#include "engine/Input.h"
#include "engine/render/Bitmap.h"
#include "engine/ui/RectTransform.h"

namespace engine {

// Plays the game as a player does, for tests and tools: without a display, with a clock that it steps. Objects go
// by name or path ("Panel/Title"); one that is missing, hidden or covered throws, with what stands in the way.
class Driver {
public:
    explicit Driver(int width = 1280, int height = 720);  // an empty world in a window of that size
    ~Driver();

    void Load(const std::string& scene);  // and the first frames
    void Frame(int count = 1);            // of 1/60 s
    void Wait(double seconds);            // frame by frame
    // Whether it came true: for what the game does by itself, in that time of the game's clock; for what others do,
    // such as a server, as long as that may take on a busy machine.
    bool Within(double seconds, const std::function<bool()>& isTrue);
    bool Until(const std::function<bool()>& isTrue);
    void Resize(int width, int height);

    SceneObject& Find(std::string_view name);  // active ones; the first in drawing order
    bool IsShown(std::string_view name);
    template <class T>
    T& Get(std::string_view name) {
        T* found = Find(name).Get<T>();
        if (!found) Fail(name, "has no such component");
        return *found;
    }
    std::string TextOf(std::string_view name);  // the first text on it or below
    glm::vec2 CenterOf(std::string_view name);  // in pixels

    void Move(glm::vec2 pixel);
    void Press(glm::vec2 pixel, MouseButton button = MouseButton::Left);
    void Release(MouseButton button = MouseButton::Left);
    void Click(std::string_view name, MouseButton button = MouseButton::Left);
    void Click(glm::vec2 pixel, MouseButton button = MouseButton::Left);
    void Drag(glm::vec2 from, glm::vec2 to, int steps = 8);
    void Drag(std::string_view from, std::string_view to) { Drag(CenterOf(from), CenterOf(to)); }
    void Scroll(std::string_view name, float notches);  // below 0: towards the player, down a list
    void Type(const std::string& text);
    void Key(engine::Key key, bool shift = false, bool control = false);

    Bitmap Picture();  // of the next frame
    void SavePicture(const std::filesystem::path& file);
    // Reads the screen as it stands, in every language and in a narrow and a wide window, and throws with all that
    // players couldn't read. For who works on the screens it leaves a picture in the folder ORVANTA_PICTURES, as
    // wide as ORVANTA_WINDOW says.
    void Show(const std::string& name);

private:
    std::string FindTextFaults();
    [[noreturn]] static void Fail(std::string_view name, std::string_view why);
};

}  // namespace engine
