#pragma once

#include <atomic>
#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>
#include <thread>

namespace engine {

class SceneValue;

// A sound or a piece of music as 16-bit samples. Long ogg files are decoded by a thread of their own, in
// playing order, so a clip can be played at once and a change of song costs no frame.
class AudioClip {
public:
    // Ogg Vorbis and wav. A missing or damaged file is logged and gives a silent clip of length 0.
    static std::shared_ptr<AudioClip> Load(const std::filesystem::path& file, std::string name = "");

    // A clip from finished samples (interleaved when there are two channels).
    AudioClip(std::string clipName, int rate, int channelCount, std::int64_t frameCount, const std::int16_t* source);

    const std::string& Name() const { return name; }
    float Length() const;  // seconds
    bool IsLoaded() const { return loaded; }

private:
    friend class AudioMixer;
    explicit AudioClip(std::string clipName) : name(std::move(clipName)) {}
    void Allocate(std::int64_t frameCount);
    void Finish(std::int64_t frameCount);
    void ReadOgg(const std::filesystem::path& file);
    void ReadWav(const std::filesystem::path& file);

    std::string name;
    int sampleRate = 48000;
    int channels = 1;
    std::unique_ptr<std::int16_t[]> samples;  // one frame longer than the sound, so that mixing may look ahead
    std::atomic<std::int64_t> frames = 0;     // as the file announces; corrected when all is decoded
    std::atomic<std::int64_t> readyFrames = 0;
    std::atomic<bool> loaded = false;
    std::jthread decoder;  // last, so that it ends before the samples go
};

// In scene files a clip is given by its resource path.
void Read(const SceneValue& value, std::shared_ptr<AudioClip>& target);

}  // namespace engine
