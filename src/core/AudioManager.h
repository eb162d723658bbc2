#pragma once
#include <algorithm>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "core/base/Routine.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/SceneObject.h"

// Plays the music, song after song from a playlist, and short sounds by name. There is one, made on first use; it
// survives every change of scene.
class AudioManager : public engine::Component {
public:
    static AudioManager& Instance();

    struct Song {
        std::string url;  // a clip of the scene's Music, else the shipped "music/" + url
        bool hasVocals = false;
    };
    bool isEnabled = true;  // picks songs

    std::string playing() const { return playingSong.url; }  // empty: none
    void AddSongToPlayList(std::string url, bool hasVocals);
    bool HasVocals() const { return std::ranges::any_of(playList, &Song::hasVocals); }  // any song of the playlist
    void ClearPlayList() { playList.clear(); }                                          // the current song goes on
    // Fades the current song out, then starts one of the playlist; with autoNext others follow.
    void Play(bool autoNext);
    void Play(std::string url, bool autoNext);  // that song alone
    void PlayMenuSongs(bool withThemes);        // those of the lands, where players stay longer
    void Stop(bool immediately);
    void SkipIfVocalsDisabled();  // call it when the player switched vocals off

    // The shipped "sounds/" + name, after a delay in seconds. A sound asked for twice within 0.2 seconds plays once.
    static void PlaySound(const std::string& name, float volume = 1, float pitch = 1, float delay = 0);
    static void PlaySoundOnce(const std::string& name);  // not while it still plays
    static void PlaySoundClip(std::shared_ptr<engine::AudioClip> clip, float volume, float pitch, float delay,
                              float offset);

    // 0 to 100.
    static void SetSoundVolume(const std::string& name, int volume);
    static void SetDefaultSoundVolume(int volume);
    static void SetMusicVolume(int volume);
    static void ApplyVolumeSettings();  // what the player chose in the options

    void OnCreated() override;
    void OnFrame(float seconds) override;

private:
    enum class PlayState { stopped, loading, playing, fadingOut };
    void StartSong();
    void EndSong();
    void Enter(PlayState state);
    float VolumeOf(const std::string& sound) const;
    void ApplySoundVolumes();
    void PlayOnNextChannel(std::shared_ptr<engine::AudioClip> clip, float volume, float pitch, float offset = 0);
    Routine _PlaySound(std::string name, float volume, float pitch, float delay);
    Routine _PlaySoundClip(std::shared_ptr<engine::AudioClip> clip, float volume, float pitch, float delay,
                           float offset);

    engine::AudioSource* source = nullptr;  // of the music; on this object, as are the channels
    std::vector<engine::AudioSource*> soundChannels;
    size_t nextSoundChannel = 0;

    std::vector<Song> playList;
    Song playingSong;
    PlayState curState = PlayState::loading;
    bool wantsToPlay = false, autoNext = false;
    float stateTime = 0, stopDelay = 0;  // seconds in this state, and of silence while it should play

    std::string lastSoundName;
    double lastSoundTime = 0;
    std::map<std::string, float> soundVolumes;
    float musicVolume = 1, defaultSoundVolume = 1;
};

// The songs that a scene brings along, on its object "Music"; found by the names of their clips.
class Music : public engine::Component {
public:
    std::vector<std::shared_ptr<engine::AudioClip>> music;
    static void Describe(engine::Type<Music>& type);
};
