#pragma once

#include "engine/audio/AudioMixer.h"
#include "engine/scene/Component.h"

#include <memory>
#include <vector>

namespace engine {

template <class T>
class Type;

// A place in the scene that plays one clip, and any number of short sounds over it. Falls silent when it is
// disabled or its object becomes inactive.
class AudioSource : public Component {
public:
    static void Describe(Type<AudioSource>& type);

    const std::shared_ptr<AudioClip>& Clip() const { return clip; }
    void SetClip(std::shared_ptr<AudioClip> value);  // stops the clip before it

    float Volume() const { return settings.volume; }
    void SetVolume(float value);  // 0 to 1
    float Pitch() const { return settings.pitch; }
    void SetPitch(float value);  // 2 is twice as fast and an octave higher
    bool Loop() const { return settings.loop; }
    void SetLoop(bool value);

    // Seconds into the clip. Set before Play, it is where the clip begins.
    float Position() const;
    void SetPosition(float second);

    void Play();  // from the start when it plays already
    void PlayOneShot(std::shared_ptr<AudioClip> sound, float volumeScale = 1);
    void Stop();
    bool IsPlaying() const;  // the clip or a one-shot

private:
    struct OneShot {
        AudioMixer::SoundId id;
        float volumeScale;
    };

    void OnDisabled() override { Stop(); }
    void StopClip();
    void Apply();

    std::shared_ptr<AudioClip> clip;
    AudioMixer::Settings settings;
    float startAt = 0;
    AudioMixer::SoundId playing = 0;
    std::vector<OneShot> oneShots;
};

}  // namespace engine
