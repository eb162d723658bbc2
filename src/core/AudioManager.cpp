/*
 * Plays music through a small state machine and short sounds through a ring of channels. Play and
 * Stop set wantsToPlay and fade or cut the current song; OnFrame then carries the states forward,
 * and once stopped it has StartSong pick a random song. Sounds bypass these states: the static
 * calls start routines that wait out the delay and then take the next channel. Volumes set by name
 * apply to new sounds and to channels that already hold a clip.
 */
#include "core/AudioManager.h"

#include <algorithm>

#include "core/base/CoroutineManager.h"
#include "core/base/GamePrefs.h"
#include "engine/audio/Sounds.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/scenefile/SceneValue.h"
#include "tween/sTween.h"

using namespace engine;

namespace {

constexpr int SOUND_CHANNELS = 5;
constexpr double TIME_BETWEEN_SOUNDS = 0.2;
// The fade-out state outlasts the fade itself by 0.2 seconds, so the volume has reached 0 before
// EndSong takes the clip away.
constexpr float FADE_SECONDS = 1, FADING_OUT_SECONDS = 1.2f, SILENCE_SECONDS = 2, LOADING_SECONDS = 30;

// A clip of the scene wins over a shipped song of the same name.
std::shared_ptr<AudioClip> FindSong(const std::string& name) {
    const SceneObject* holder = World::Get().Find("Music");
    if (const auto* scene = holder ? holder->Get<Music>() : nullptr)
        for (auto& clip : scene->music)
            if (clip && clip->Name() == name) return clip;
    return Sounds::Load("music/" + name);
}

}  // namespace

AudioManager& AudioManager::Instance() {
    static Ref<AudioManager> instance;
    if (!instance) {
        SceneObject* object = SceneObject::Create("AudioManager");
        World::Get().Keep(*object);
        instance = object->Add<AudioManager>();
    }
    return *instance;
}

void AudioManager::OnCreated() {
    source = Owner().Add<AudioSource>();
    for (int i = 0; i < SOUND_CHANNELS; i++) soundChannels.push_back(Owner().Add<AudioSource>());
}

void AudioManager::AddSongToPlayList(std::string url, bool hasVocals) {
    playList.push_back({std::move(url), hasVocals});
}

void AudioManager::Play(bool next) {
    autoNext = next;
    // Stop clears wantsToPlay, so the flag has to be set after it. A playing song fades first, and
    // the new one starts when OnFrame has reached stopped.
    Stop(false);
    wantsToPlay = true;
}

void AudioManager::Play(std::string url, bool next) {
    playList = {{std::move(url), false}};
    Play(next);
}

void AudioManager::PlayMenuSongs(bool withThemes) {
    playList = {{"Menu2"}, {"MenuTheme"}};
    if (withThemes)
        for (const char* song : {"Orvanta (rundown)", "The Vessarite", "Omenreach (Shadowbound)",
                                 "The Vessarite (Reprise)", "The Scaleforge (Kindlerise) A", "The Ashes of Zuzud D"})
            playList.push_back({song});  // nobody sings in ours
    Play(true);
}

// Has three outcomes: a fade under way is left to finish, a playing song begins to fade, and in
// the other states, or when asked to stop immediately, the music is cut and the state is stopped
// at once.
void AudioManager::Stop(bool immediately) {
    wantsToPlay = false;
    if (!immediately && curState == PlayState::fadingOut) return;
    if (!immediately && curState == PlayState::playing) {
        Enter(PlayState::fadingOut);
        sTween::audioTo(&Owner(), FADE_SECONDS, 0, 0, 1, source);
        return;
    }
    sTween::stopType(&Owner(), sTween::FunctionType::audio);  // else it would silence the next song
    source->Stop();
    playingSong = {};
    Enter(PlayState::stopped);
}

void AudioManager::SkipIfVocalsDisabled() {
    if (GamePrefs::GetBool("musicVocals", true) || !playingSong.hasVocals) return;
    Stop(true);
    // Stop has just cleared the wish to play; setting it again lets the next frame pick another
    // song, while autoNext stays as it was.
    wantsToPlay = true;
}

void AudioManager::Enter(PlayState state) {
    curState = state;
    stateTime = 0;
    stopDelay = 0;
}

void AudioManager::StartSong() {
    if (!wantsToPlay || playList.empty() || !isEnabled) return;
    const Song& song = playList[size_t(Random::Range(0, int(playList.size())))];
    if (song.hasVocals && !GamePrefs::GetBool("musicVocals", true)) return;  // the next frame picks again
    // At master volume 0 no song is loaded, yet the state still becomes playing. After 2 silent
    // seconds OnFrame ends the song and, with autoNext, picks another, so music comes back soon
    // after the volume does.
    if (AudioMixer::Get().MasterVolume() > 0) {
        source->SetClip(FindSong(song.url));
        source->SetVolume(musicVolume);
        source->Play();
    }
    playingSong = song;
    Enter(PlayState::playing);
}

void AudioManager::EndSong() {
    source->SetClip(nullptr);
    playingSong = {};
    Enter(PlayState::stopped);
}

void AudioManager::OnFrame(float seconds) {
    stateTime += seconds;
    switch (curState) {
        case PlayState::stopped:
            StartSong();
            break;
        // This is the state at creation. Play leaves it at once through Stop; otherwise it lapses
        // to stopped after 30 seconds.
        case PlayState::loading:
            if (stateTime < LOADING_SECONDS) break;
            Log::Info("AudioManager: Loading timeout");
            Enter(PlayState::stopped);
            break;
        case PlayState::playing:
            // Only unbroken silence counts: a single frame in which the source plays sets the
            // delay back to 0.
            stopDelay = source->IsPlaying() ? 0 : stopDelay + seconds;
            if (stopDelay < SILENCE_SECONDS) break;
            if (source->Clip()) Log::Info("AudioManager: {} finished playing", source->Clip()->Name());
            EndSong();
            // Without autoNext this ends the music; with it the flag stays set and the next frame
            // starts another song.
            wantsToPlay &= autoNext;
            break;
        case PlayState::fadingOut:
            // wantsToPlay isn't touched here: after Play it is true and a new song follows, after
            // Stop it is false and the silence stays.
            if (stateTime >= FADING_OUT_SECONDS) EndSong();
            break;
    }
}

void AudioManager::PlaySound(const std::string& name, float volume, float pitch, float delay) {
    AudioManager& manager = Instance();
    const double now = Clock::RealTime();
    // Only the last name is remembered, so A, B, A within 0.2 seconds plays all three. The time
    // counts from the accepted request, not from the delayed start, and a refused request doesn't
    // extend it.
    if (manager.lastSoundName == name && now < manager.lastSoundTime + TIME_BETWEEN_SOUNDS) return;
    manager.lastSoundName = name;
    manager.lastSoundTime = now;
    CoroutineManager::Start(manager._PlaySound(name, volume, pitch, delay), Ref(&manager));
}

void AudioManager::PlaySoundOnce(const std::string& name) {
    // A sound still waiting out its delay isn't on a channel yet, so this loop doesn't see it.
    for (AudioSource* channel : Instance().soundChannels)
        if (channel->IsPlaying() && channel->Clip() && channel->Clip()->Name() == name) return;
    PlaySound(name);
}

void AudioManager::PlaySoundClip(std::shared_ptr<AudioClip> clip, float volume, float pitch, float delay,
                                 float offset) {
    if (!clip) return;
    AudioManager& manager = Instance();
    CoroutineManager::Start(manager._PlaySoundClip(std::move(clip), volume, pitch, delay, offset), Ref(&manager));
}

// The name is taken by value because the routine can go on after the caller's string is gone.
Routine AudioManager::_PlaySound(std::string name, float volume, float pitch, float delay) {
    if (delay > 0) co_yield delay;
    PlayOnNextChannel(Sounds::Load("sounds/" + name), VolumeOf(name) * volume, pitch);
}

Routine AudioManager::_PlaySoundClip(std::shared_ptr<AudioClip> clip, float volume, float pitch, float delay,
                                     float offset) {
    if (delay > 0) co_yield delay;
    PlayOnNextChannel(clip, volume * defaultSoundVolume, pitch, offset);
    Log::Info("PlaySoundClip {}", clip->Name());
}

void AudioManager::PlayOnNextChannel(std::shared_ptr<AudioClip> clip, float volume, float pitch, float offset) {
    // The channel is taken even if it still plays, so with 5 channels a sixth sound cuts off the
    // first.
    AudioSource& channel = *soundChannels[nextSoundChannel];
    nextSoundChannel = (nextSoundChannel + 1) % soundChannels.size();
    channel.SetClip(std::move(clip));
    channel.SetVolume(volume);
    channel.SetPitch(pitch);
    channel.SetPosition(offset);
    channel.Play();
}

// A volume set by name replaces the default instead of scaling it, so such a sound ignores later
// changes of the default.
float AudioManager::VolumeOf(const std::string& sound) const {
    const auto own = soundVolumes.find(sound);
    return own == soundVolumes.end() ? defaultSoundVolume : own->second;
}

void AudioManager::ApplySoundVolumes() {
    for (AudioSource* channel : soundChannels)
        if (channel->Clip()) channel->SetVolume(VolumeOf(channel->Clip()->Name()));
}

void AudioManager::SetSoundVolume(const std::string& name, int volume) {
    Instance().soundVolumes[name] = float(volume) / 100;
    Instance().ApplySoundVolumes();
}

void AudioManager::SetDefaultSoundVolume(int volume) {
    Instance().defaultSoundVolume = float(volume) / 100;
    Instance().ApplySoundVolumes();
}

void AudioManager::SetMusicVolume(int volume) {
    Instance().musicVolume = float(volume) / 100;
    Instance().source->SetVolume(Instance().musicVolume);
}

void AudioManager::ApplyVolumeSettings() {
    const auto volume = [](const char* key) { return GamePrefs::GetInt(key, 100); };
    // Multiplying before the integer division keeps the fraction from becoming 0: a setting of 50
    // gives 150 / 4 = 37, played at 0.37.
    SetMusicVolume(volume("musicVolume") * 3 / 4);
    SetDefaultSoundVolume(volume("soundVolume"));
    for (const char* sound : {"click", "ominous"}) SetSoundVolume(sound, volume("interfaceVolume") * 3 / 10);
    SetSoundVolume("turnstart", volume("turnVolume"));
}

void Music::Describe(Type<Music>& type) { FIELD(music); }
