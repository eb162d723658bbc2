#pragma once
#include <string>
#include <vector>

// The size of the window, or of the picture on the full screen. Resolutions are texts such as "1920x1080".
class VideoOptions {
public:
    static void Start();  // the stored choice; at the first start the full screen

    static std::vector<std::string> GetResolutions();
    static std::string GetResolution();  // empty: none was chosen
    static bool IsFullscreen();
    static void SetResolution(const std::string& resolution, bool fullscreen);  // and stores it
    static bool IsValidResolution(const std::string& resolution);
};
