#pragma once
#include <atomic>
#include <filesystem>
#include <future>
#include <memory>
#include <optional>
#include <string>

#include "engine/base/Pending.h"
#include "engine/render/Bitmap.h"

namespace engine {

// A picture that workers read and decode while the game goes on. One that nobody holds any more is left out.
class ImageReading : public Pending {
public:
    // Above 0, `width` halves the picture as long as it stays at least so wide.
    static std::shared_ptr<ImageReading> OfFile(std::filesystem::path file, float width = 0);
    // Refuses more than DOWNLOAD_PIXELS: a small file can hold a picture that takes all memory.
    static std::shared_ptr<ImageReading> OfDownload(std::string bytes, std::string name);
    static constexpr size_t DOWNLOAD_PIXELS = 2048 * 2048;

    bool IsDone() const override;
    std::string_view Kind() const override { return "picture"; }
    // Once; waits when it isn't done. None, with a log line, when the picture cannot be read.
    std::optional<Bitmap> Take();

private:
    using Work = std::packaged_task<std::optional<Bitmap>()>;
    static std::shared_ptr<ImageReading> Start(Work work);
    void Run();

    Work work;
    std::future<std::optional<Bitmap>> result;
    std::atomic<bool> begun = false;
    friend class ImageWorkers;
};

}  // namespace engine
