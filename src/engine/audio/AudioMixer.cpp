#include "engine/audio/AudioMixer.h"

#include "engine/base/Log.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <utility>

namespace engine {
namespace {

constexpr double ONE = 4294967296.0;  // one frame in 32.32 fixed point

std::uint64_t FixedFrames(const AudioClip& clip, double second, int rate) {
    return std::uint64_t(std::clamp(second, 0.0, double(clip.Length())) * rate * ONE);
}

}  // namespace

AudioMixer& AudioMixer::Get() {
    static AudioMixer mixer;
    return mixer;
}

bool AudioMixer::Open() {
    if (device) return true;
    SDL_AudioSpec wanted{};
    wanted.freq = OUTPUT_RATE;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 1024;
    wanted.userdata = this;
    wanted.callback = [](void* self, Uint8* bytes, int size) {
        static_cast<AudioMixer*>(self)->Mix(reinterpret_cast<float*>(bytes), size / int(2 * sizeof(float)));
    };
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (!device) Log::Warning("No sound device, the game stays silent: {}", SDL_GetError());
    return device != 0;
}

void AudioMixer::Close() {
    if (device) SDL_CloseAudioDevice(device);
    device = 0;
    devicePaused = true;
}

void AudioMixer::Update(double seconds, bool clockHeld) {
    const bool silent = !device || clockHeld;
    if (device && devicePaused != silent) {
        devicePaused = silent;
        SDL_PauseAudioDevice(device, silent);
    }
    if (silent) PassSilently(seconds);
    RemoveFinished();
}

AudioMixer::SoundId AudioMixer::Play(std::shared_ptr<const AudioClip> clip, const Settings& settings,
                                     float fromSecond) {
    if (!clip || clip->frames == 0) return 0;
    const std::lock_guard lock(mutex);
    const std::uint64_t start = FixedFrames(*clip, fromSecond, clip->sampleRate);
    sounds.push_back({++lastId, std::move(clip), start, settings, settings.volume * masterVolume});
    return lastId;
}

void AudioMixer::Stop(SoundId id) {
    const std::lock_guard lock(mutex);
    if (Sound* sound = Find(id)) sound->stopping = true;
}

void AudioMixer::Change(SoundId id, const Settings& settings) {
    const std::lock_guard lock(mutex);
    if (Sound* sound = Find(id)) sound->settings = settings;
}

void AudioMixer::Seek(SoundId id, float second) {
    const std::lock_guard lock(mutex);
    if (Sound* sound = Find(id)) sound->position = FixedFrames(*sound->clip, second, sound->clip->sampleRate);
}

bool AudioMixer::IsPlaying(SoundId id) const {
    const std::lock_guard lock(mutex);
    return Find(id) != nullptr;
}

float AudioMixer::Position(SoundId id) const {
    const std::lock_guard lock(mutex);
    const Sound* sound = Find(id);
    return sound ? float(double(sound->position) / ONE / sound->clip->sampleRate) : 0;
}

float AudioMixer::MasterVolume() const {
    const std::lock_guard lock(mutex);
    return masterVolume;
}

void AudioMixer::SetMasterVolume(float volume) {
    const std::lock_guard lock(mutex);
    masterVolume = std::clamp(volume, 0.f, 1.f);
}

AudioMixer::Sound* AudioMixer::Find(SoundId id) {
    const auto found = std::ranges::find(sounds, id, &Sound::id);
    return found == sounds.end() || found->stopping || found->over ? nullptr : &*found;
}

void AudioMixer::Mix(float* output, int frameCount) {
    std::fill_n(output, frameCount * 2, 0.f);
    const std::lock_guard lock(mutex);
    for (Sound& sound : sounds) {
        if (sound.over) continue;
        Add(sound, output, frameCount, sound.stopping ? 0 : sound.settings.volume * masterVolume);
        sound.over |= sound.stopping;
    }
    for (int i = 0; i < frameCount * 2; ++i) output[i] = std::clamp(output[i], -1.f, 1.f);
}

void AudioMixer::Add(Sound& sound, float* output, int frameCount, float targetGain) {
    const AudioClip& clip = *sound.clip;
    const auto step = std::uint64_t(std::clamp(sound.settings.pitch, 0.f, 16.f) * ONE * clip.sampleRate / OUTPUT_RATE);
    const float glide = (targetGain - sound.gain) / float(frameCount);
    const std::int16_t* samples = clip.samples.get();
    const int right = clip.channels - 1;

    while (frameCount > 0) {
        // Asked in this order: what is ready when `loaded` turns true is all there is.
        const bool loaded = clip.loaded;
        const std::int64_t ready = clip.readyFrames - (loaded ? 0 : 1);
        const std::uint64_t end = std::uint64_t(std::max<std::int64_t>(ready, 0)) << 32;
        if (sound.position >= end) {
            if (!loaded) break;  // the decoder is behind: wait in silence
            if (!sound.settings.loop || end == 0) {
                sound.over = true;
                break;
            }
            sound.position -= end;
            continue;
        }
        const std::uint64_t untilEnd = step ? (end - sound.position + step - 1) / step : std::uint64_t(frameCount);
        const int count = int(std::min<std::uint64_t>(untilEnd, std::uint64_t(frameCount)));
        std::uint64_t position = sound.position;
        float gain = sound.gain / 32768;
        for (int i = 0; i < count; ++i) {
            const std::int16_t* frame = samples + (position >> 32) * std::uint64_t(clip.channels);
            const float part = float(std::uint32_t(position) >> 8) / 16777216.f;
            const float l = frame[0], r = frame[right];
            output[0] += gain * (l + part * (frame[clip.channels] - l));
            output[1] += gain * (r + part * (frame[clip.channels + right] - r));
            output += 2;
            position += step;
            gain += glide / 32768;
        }
        sound.position = position;
        sound.gain += glide * float(count);
        frameCount -= count;
    }
    sound.gain = targetGain;
}

void AudioMixer::PassSilently(double seconds) {
    const std::lock_guard lock(mutex);
    for (Sound& sound : sounds) {
        const double rate = sound.clip->sampleRate;
        const double end = double(sound.clip->frames);
        double frame = double(sound.position) / ONE + seconds * rate * std::clamp(sound.settings.pitch, 0.f, 16.f);
        if (frame >= end && sound.settings.loop && end > 0) frame = std::fmod(frame, end);
        sound.over |= sound.stopping || frame >= end;
        sound.position = std::uint64_t(std::min(frame, end) * ONE);
    }
}

void AudioMixer::RemoveFinished() {
    std::vector<Sound> finished;  // freed after the lock: the device must not wait for it
    const std::lock_guard lock(mutex);
    const auto rest = std::stable_partition(sounds.begin(), sounds.end(), [](const Sound& s) { return !s.over; });
    finished.assign(std::make_move_iterator(rest), std::make_move_iterator(sounds.end()));
    sounds.erase(rest, sounds.end());
}

}  // namespace engine
