/*
 * Decodes pictures as packaged tasks that run once, on a pool thread or on the thread that takes
 * the result, whichever comes first. Start queues a weak pointer, and a worker that can still lock
 * it calls Run. Take calls Run as well, so a picture still in the queue is decoded on the spot.
 */
#include "engine/render/ImageReading.h"

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/base/Files.h"
#include "engine/render/ImageFile.h"

namespace engine {

class ImageWorkers {
public:
    ImageWorkers() {
        // The core count may be reported as 0, which still gives one thread; 16 gives four.
        const unsigned count = std::clamp(std::thread::hardware_concurrency() / 2, 1u, 4u);
        for (unsigned i = 0; i < count; ++i) threads.emplace_back([this](std::stop_token stop) { Work(stop); });
    }

    void Add(std::weak_ptr<ImageReading> reading) {
        {
            const std::scoped_lock lock(mutex);
            waiting.push_back(std::move(reading));
        }
        added.notify_one();
    }

private:
    void Work(std::stop_token stop) {
        while (true) {
            std::unique_lock lock(mutex);
            if (!added.wait(lock, stop, [&] { return !waiting.empty(); }) || stop.stop_requested()) return;
            const auto reading = waiting.front().lock();
            waiting.pop_front();
            // Decoding runs unlocked, so Add and the other workers need not wait for it.
            lock.unlock();
            if (reading) reading->Run();
        }
    }

    std::mutex mutex;
    std::condition_variable_any added;
    std::deque<std::weak_ptr<ImageReading>> waiting;
    std::vector<std::jthread> threads;  // last: they end before what they use
};

std::shared_ptr<ImageReading> ImageReading::Start(Work work) {
    static ImageWorkers workers;
    auto reading = std::make_shared<ImageReading>();
    // Both members are set before Add, as a worker may run the task at once.
    reading->result = work.get_future();
    reading->work = std::move(work);
    workers.Add(reading);
    return reading;
}

std::shared_ptr<ImageReading> ImageReading::OfFile(std::filesystem::path file, float width) {
    return Start(Work([file = std::move(file), width] {
        // At width 300, a picture 1300 wide goes to 650, then 325, and stops, as 162 is too
        // narrow.
        auto bitmap = DecodeImage(Files::Read(file).value_or(""), file.filename().string());
        while (bitmap && width > 0 && float(bitmap->width / 2) >= width) bitmap = Halved(*bitmap);
        return bitmap;
    }));
}

std::shared_ptr<ImageReading> ImageReading::OfDownload(std::string bytes, std::string name) {
    return Start(
        Work([bytes = std::move(bytes), name = std::move(name)] { return DecodeImage(bytes, name, DOWNLOAD_PIXELS); }));
}

void ImageReading::Run() {
    if (!begun.exchange(true)) work();
}

bool ImageReading::IsDone() const {
    return !result.valid() || result.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

std::optional<Bitmap> ImageReading::Take() {
    Run();  // here, when no worker has come to it yet
    // Blocks while a worker is in the task, then leaves the future invalid, which IsDone counts as
    // done.
    return result.get();
}

}  // namespace engine
