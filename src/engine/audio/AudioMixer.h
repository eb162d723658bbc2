#pragma once

#include "engine/audio/AudioClip.h"

#include <cstdint>
#include <memory>
#include <mutex>
#include <vector>

namespace engine {

// Adds up everything that sounds and feeds it to the sound device. Called from the main thread; the device's
// thread only enters through Mix. Without a device, and while a test holds the clock, sounds are not heard
// but pass at the same pace, so whoever waits for the end of one never hangs.
class AudioMixer {
public:
    using SoundId = std::uint32_t;  // 0: no sound; an id is never used twice

    struct Settings {
        float volume = 1;
        float pitch = 1;
        bool loop = false;
    };

    static constexpr int OUTPUT_RATE = 48000;

    static AudioMixer& Get();

    AudioMixer() = default;
    ~AudioMixer() { Close(); }
    AudioMixer(const AudioMixer&) = delete;
    AudioMixer& operator=(const AudioMixer&) = delete;

    bool Open();  // false, with a log line, when there is no sound device
    void Close();

    // Once a frame, with the real time since the last one or, while the clock is held, the stepped time.
    void Update(double seconds, bool clockHeld);

    SoundId Play(std::shared_ptr<const AudioClip> clip, const Settings& settings, float fromSecond = 0);
    void Stop(SoundId id);
    void Change(SoundId id, const Settings& settings);
    void Seek(SoundId id, float second);
    bool IsPlaying(SoundId id) const;
    float Position(SoundId id) const;  // seconds; 0 when it is over

    float MasterVolume() const;
    void SetMasterVolume(float volume);

    // Writes the next frames as interleaved stereo.
    void Mix(float* output, int frameCount);

private:
    struct Sound {
        SoundId id;
        std::shared_ptr<const AudioClip> clip;
        std::uint64_t position;  // in frames of the clip, 32.32 fixed point
        Settings settings;
        float gain;  // glides to the volume, so that changes and stops don't click
        bool stopping = false;
        bool over = false;  // removed by the main thread: freeing a clip has no place in the device's thread
    };

    Sound* Find(SoundId id);
    const Sound* Find(SoundId id) const { return const_cast<AudioMixer*>(this)->Find(id); }
    static void Add(Sound& sound, float* output, int frameCount, float targetGain);
    void PassSilently(double seconds);
    void RemoveFinished();

    mutable std::mutex mutex;
    std::vector<Sound> sounds;
    float masterVolume = 1;
    SoundId lastId = 0;
    std::uint32_t device = 0;
    bool devicePaused = true;
};

}  // namespace engine
