/*
 * Turns the state of a scene component into calls on the shared mixer, which does the sounding.
 * The component keeps only sound ids: one for its clip and a list for short sounds over it. Each
 * settings change is stored first and then pushed to those ids by Apply.
 */
#include "engine/audio/AudioSource.h"

#include "engine/scene/SceneObject.h"
#include "engine/scenefile/SceneValue.h"

#include <algorithm>
#include <utility>

namespace engine {

void AudioSource::Describe(Type<AudioSource>& type) {
    type.Field("clip", &AudioSource::SetClip);
    type.Field("volume", &AudioSource::SetVolume);
    type.Field("pitch", &AudioSource::SetPitch);
    type.Field("loop", &AudioSource::SetLoop);
    CALL(Play);
    CALL(Stop);
}

void AudioSource::SetClip(std::shared_ptr<AudioClip> value) {
    // StopClip also resets the start position, so a position set before the clip is lost; set the
    // clip first.
    StopClip();
    clip = std::move(value);
}

void AudioSource::SetVolume(float value) {
    settings.volume = std::clamp(value, 0.f, 1.f);
    Apply();
}

void AudioSource::SetPitch(float value) {
    settings.pitch = value;
    Apply();
}

void AudioSource::SetLoop(bool value) {
    settings.loop = value;
    Apply();
}

float AudioSource::Position() const {
    return AudioMixer::Get().IsPlaying(playing) ? AudioMixer::Get().Position(playing) : startAt;
}

void AudioSource::SetPosition(float second) {
    if (AudioMixer::Get().IsPlaying(playing))
        AudioMixer::Get().Seek(playing, second);
    else
        startAt = second;
}

void AudioSource::Play() {
    // Read before StopClip, which sets it to 0. After SetPosition(2) while silent, Play begins at
    // 2 s and the next Play at 0.
    const float from = startAt;
    StopClip();
    if (IsActiveAndEnabled()) playing = AudioMixer::Get().Play(clip, settings, from);
}

void AudioSource::PlayOneShot(std::shared_ptr<AudioClip> sound, float volumeScale) {
    if (!IsActiveAndEnabled()) return;
    // Ids of finished one-shots are dropped here, so the list doesn't grow with each shot.
    std::erase_if(oneShots, [](const OneShot& shot) { return !AudioMixer::Get().IsPlaying(shot.id); });
    const float volume = settings.volume * volumeScale;
    oneShots.push_back({AudioMixer::Get().Play(std::move(sound), {volume, settings.pitch}), volumeScale});
}

void AudioSource::Stop() {
    StopClip();
    for (const OneShot& shot : oneShots) AudioMixer::Get().Stop(shot.id);
    oneShots.clear();
}

bool AudioSource::IsPlaying() const {
    return AudioMixer::Get().IsPlaying(playing) ||
           std::ranges::any_of(oneShots, [](const OneShot& shot) { return AudioMixer::Get().IsPlaying(shot.id); });
}

void AudioSource::StopClip() {
    AudioMixer::Get().Stop(playing);
    playing = 0;
    startAt = 0;
}

void AudioSource::Apply() {
    AudioMixer::Get().Change(playing, settings);
    // The scale was kept for this: at scale 0.5, raising the volume from 0.5 to 1 takes a shot
    // from 0.25 to 0.5. Loop stays at its default, so one-shots don't repeat.
    for (const OneShot& shot : oneShots)
        AudioMixer::Get().Change(shot.id, {settings.volume * shot.volumeScale, settings.pitch});
}

}  // namespace engine
