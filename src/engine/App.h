#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/render/Bitmap.h"
#include "engine/render/Camera.h"

namespace engine {

// The window's main loop. One frame: events to Input, the clock, routeInput, World::Frame, layout,
// World::Interface, the cameras by depth, the interface over them, and the picture is shown.
class App {
public:
    struct Options {
        std::string title = "Orvanta";
        int width = 1280, height = 720;
        bool fullScreen = false;
        bool headless = false;  // no display needed; also asked for by SDL_VIDEODRIVER=offscreen
    };
    static App& Get();

    // Throws with a message for the player when no window can be opened.
    void Open(const Options& options);
    void Run();                  // until Quit or until the window is closed
    void Frame();                // one frame that lasts as long as really passed
    void Frame(double seconds);  // one frame of a given length, for tests
    void Quit() { running = false; }
    void CloseWindow();  // the window's close button was pressed
    void Close();
    bool IsRunning() const { return running; }

    // Decides whether the window closes: the player may have unsaved work. Empty: it does. Who presses its close button
    // again, without having done anything else, is not asked; a double click is one press.
    std::function<void()> whenClosed;

    // The places at which the interface joins the frame.
    std::function<void()> routeInput;
    std::function<void()> runRoutines;  // the game's own step, before the world's
    std::function<void()> layout;
    // After each camera with what belongs to it, at last with null for what lies over everything. World space
    // of the camera is set in the first case, pixels in the second.
    std::function<void(Camera*)> drawInterface;

    bool isWatched = true;  // off: frames are not drawn unless a picture is wanted, for tests

    // What stands on the screen now, drawn once more without a step of time.
    Bitmap Picture();

    glm::vec2 ScreenSize() const;  // drawable pixels of the window
    float Dpi() const;             // of its display; 96 when that is unknown, 0 without a display
    struct ScreenMode {
        int width, height;
        bool operator==(const ScreenMode&) const = default;
    };
    std::vector<ScreenMode> ScreenModes() const;  // what the display offers for full screen, the largest first
    void SetScreen(int width, int height, bool fullScreen);
    // Window pixels, y down: where the caret stands. Input methods show their choices there.
    void SetTextInputArea(const Rect& area);
    int TargetFrameRate() const { return targetFrameRate; }
    void SetTargetFrameRate(int framesPerSecond) { targetFrameRate = framesPerSecond; }  // 0: as fast as it goes

private:
    void ReadEvents();
    void RunFrame();
    void Draw();
    void WaitForNextFrame();

    int targetFrameRate = 60;
    uint64_t frameDue = 0;  // ticks of SDL's counter
    bool running = false;
    bool wasAskedToClose = false;
    double askedToCloseAt = 0;  // Clock::RealTime
};

}  // namespace engine
