#include "engine/audio/AudioClip.h"

#include "engine/base/Log.h"

#include <SDL.h>
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <stdexcept>

namespace engine {
namespace {

constexpr double MAX_SECONDS = 3600;   // a damaged header may announce anything
constexpr double SECONDS_AT_ONCE = 2;  // longer ones go to a thread; 2 seconds decode in 3 ms

struct OggFile {
    OggVorbis_File file{};
    explicit OggFile(const std::filesystem::path& path) {
        if (ov_fopen(path.c_str(), &file) != 0) throw std::runtime_error("not an Ogg Vorbis file");
    }
    ~OggFile() { ov_clear(&file); }
    OggFile(const OggFile&) = delete;
    OggFile& operator=(const OggFile&) = delete;
};

}  // namespace

std::shared_ptr<AudioClip> AudioClip::Load(const std::filesystem::path& file, std::string name) {
    if (name.empty()) name = file.stem().string();
    std::shared_ptr<AudioClip> clip(new AudioClip(std::move(name)));
    try {
        if (!std::filesystem::is_regular_file(file)) throw std::runtime_error("there is no such file");
        if (file.extension() == ".wav")
            clip->ReadWav(file);
        else
            clip->ReadOgg(file);
    } catch (const std::exception& error) {
        Log::Error("Sound {}: {}", file.string(), error.what());
        clip->Finish(0);
    }
    return clip;
}

AudioClip::AudioClip(std::string clipName, int rate, int channelCount, std::int64_t frameCount,
                     const std::int16_t* source)
    : name(std::move(clipName)), sampleRate(rate), channels(channelCount) {
    Allocate(frameCount);
    std::copy_n(source, frameCount * channels, samples.get());
    Finish(frameCount);
}

float AudioClip::Length() const { return float(double(frames) / sampleRate); }

void AudioClip::Allocate(std::int64_t frameCount) {
    if (sampleRate <= 0 || channels < 1 || channels > 2 || frameCount < 0 ||
        double(frameCount) / sampleRate > MAX_SECONDS)
        throw std::runtime_error("only mono and stereo of up to an hour can be played");
    samples = std::make_unique_for_overwrite<std::int16_t[]>((frameCount + 1) * channels);
    frames = frameCount;
}

void AudioClip::Finish(std::int64_t frameCount) {
    if (frameCount > 0) std::copy_n(&samples[(frameCount - 1) * channels], channels, &samples[frameCount * channels]);
    frames = frameCount;
    readyFrames = frameCount;
    loaded = true;
}

void AudioClip::ReadOgg(const std::filesystem::path& path) {
    auto ogg = std::make_shared<OggFile>(path);
    const vorbis_info* info = ov_info(&ogg->file, -1);
    sampleRate = int(info->rate);
    channels = info->channels;
    Allocate(ov_pcm_total(&ogg->file, -1));
    if (frames == 0) throw std::runtime_error("there is no sound in it");

    auto decode = [this, ogg, path = path.string()](const std::stop_token& stop) {
        const std::int64_t announced = frames;
        const std::int64_t frameBytes = channels * std::int64_t(sizeof(std::int16_t));
        std::int64_t done = 0;
        bool damaged = false;
        while (done < announced && !stop.stop_requested()) {
            const int room = int(std::min<std::int64_t>((announced - done) * frameBytes, 1 << 16));
            const long bytes =
                ov_read(&ogg->file, reinterpret_cast<char*>(&samples[done * channels]), room, 0, 2, 1, nullptr);
            if (bytes == OV_HOLE) {  // a gap, after which the sound goes on
                damaged = true;
                continue;
            }
            if (bytes <= 0) break;
            done += bytes / frameBytes;
            readyFrames = done;
        }
        if (stop.stop_requested()) return;
        if (damaged || done < announced)
            Log::Warning("Sound {}: damaged, {} of {} frames are good", path, done, announced);
        Finish(done);
    };
    if (Length() <= SECONDS_AT_ONCE)
        decode({});
    else
        decoder = std::jthread(decode);
}

void AudioClip::ReadWav(const std::filesystem::path& path) {
    SDL_AudioSpec spec{};
    Uint8* bytes = nullptr;
    Uint32 size = 0;
    if (!SDL_LoadWAV(path.c_str(), &spec, &bytes, &size)) throw std::runtime_error(SDL_GetError());
    const std::unique_ptr<Uint8, decltype(&SDL_FreeWAV)> owner(bytes, SDL_FreeWAV);

    sampleRate = spec.freq;
    channels = std::min<int>(spec.channels, 2);
    const std::unique_ptr<SDL_AudioStream, decltype(&SDL_FreeAudioStream)> converter(
        SDL_NewAudioStream(spec.format, spec.channels, spec.freq, AUDIO_S16SYS, Uint8(channels), spec.freq),
        SDL_FreeAudioStream);
    if (!converter || SDL_AudioStreamPut(converter.get(), bytes, int(size)) != 0 ||
        SDL_AudioStreamFlush(converter.get()) != 0)
        throw std::runtime_error(SDL_GetError());
    const int available = SDL_AudioStreamAvailable(converter.get());
    const std::int64_t frameCount = available / (channels * int(sizeof(std::int16_t)));
    Allocate(frameCount);
    if (SDL_AudioStreamGet(converter.get(), samples.get(), available) != available)
        throw std::runtime_error("the samples could not be converted");
    Finish(frameCount);
}

}  // namespace engine
