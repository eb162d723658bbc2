/*
 * Drives the AudioManager through songs and sound effects and looks at its audio sources to see
 * what plays and how loud. Studio builds a scene with three silent songs on top of Kit, and Wait
 * lets time pass so that fades, pauses and delays can run. The manager is a single shared
 * instance, so each test starts by stopping whatever it was playing. Its first source carries the
 * music and the ones after it are the sound channels.
 */
#include <fstream>

#include "Kit.h"
#include "core/AudioManager.h"

namespace {

std::shared_ptr<AudioClip> Silence(const std::string& name, float seconds) {
    // The vector starts out as zeros, which is silence; 3 seconds give 24000 samples.
    const std::vector<std::int16_t> samples(size_t(seconds * 8000));
    return std::make_shared<AudioClip>(name, 8000, 1, std::int64_t(samples.size()), samples.data());
}

// A scene with two songs; without a sound device they pass at the pace of the frames.
struct Studio : Kit {
    Studio() {
        Music* music = SceneObject::Create("Music")->Add<Music>();
        music->music = {Silence("Short", 3), Silence("Long", 60), Silence("Sung", 60)};
        AudioManager::Instance().Stop(true);
    }
    AudioManager& manager = AudioManager::Instance();
    // Members are set up in this order after Kit and before the constructor body, so the manager
    // has to be declared above the music source that is taken from it.
    AudioSource& music = *manager.Owner().GetAll<AudioSource>().at(0);
    AudioSource& Channel(size_t index) { return *manager.Owner().GetAll<AudioSource>().at(index + 1); }
};

}  // namespace

TEST_CASE("Music goes on, ends, and is followed by the next song") {
    Studio studio;
    // Volumes are set in percent and read back as a fraction, 0.37 here.
    AudioManager::SetMusicVolume(37);
    studio.manager.Play("Short", true);
    studio.Wait(1);
    CHECK(studio.music.Position() == doctest::Approx(1).epsilon(0.1));
    CHECK(studio.music.Volume() == doctest::Approx(0.37f));
    CHECK(studio.manager.playing() == "Short");
    studio.manager.Play("Long", false);  // the one before fades first
    studio.Wait(0.5);
    CHECK(studio.manager.playing() == "Short");
    CHECK(studio.music.Volume() < 0.3f);
    studio.Wait(1);
    CHECK(studio.manager.playing() == "Long");
    CHECK(studio.music.Volume() == doctest::Approx(0.37f));

    studio.manager.Play("Short", true);
    // Up to 1.5 seconds for the fade, 3 for the song and 1 into the silence that follows.
    studio.Wait(1.5 + 3 + 1);
    CHECK_FALSE(studio.music.IsPlaying());
    studio.Wait(1.5);  // two seconds of silence, then the next
    CHECK(studio.music.IsPlaying());
    studio.manager.Play("Short", false);
    // The wait reaches well past the two seconds after which another song would start. With false
    // as the second argument none does.
    studio.Wait(1.5 + 3 + 3);
    CHECK(studio.manager.playing().empty());
    CHECK_FALSE(studio.music.IsPlaying());
}

TEST_CASE("A fade that was cut short leaves the next song its volume") {
    Studio studio;
    studio.manager.Play("Long", true);
    studio.Wait(1);
    studio.manager.Stop(false);
    studio.Wait(0.3);
    // Cuts the fade off while the volume is lowered. The next song must start at full volume, not
    // at the level the fade had reached.
    studio.manager.Stop(true);
    studio.manager.Play("Short", true);
    studio.Wait(1);
    CHECK(studio.manager.playing() == "Short");
    CHECK(studio.music.Volume() == 1);
}

TEST_CASE("Songs with vocals play only for those who want them") {
    Studio studio;
    studio.manager.ClearPlayList();
    studio.manager.AddSongToPlayList("Sung", true);
    studio.manager.Play(true);
    studio.Wait(0.1);
    CHECK(studio.manager.playing() == "Sung");
    GamePrefs::SetBool("musicVocals", false);
    // The song without vocals joins the list before the skip, so there is one to move on to.
    studio.manager.AddSongToPlayList("Long", false);
    studio.manager.SkipIfVocalsDisabled();
    studio.Wait(1);
    CHECK(studio.manager.playing() == "Long");
}

TEST_CASE("Sounds take the channels in turn, and an echo is left out") {
    Studio studio;
    const auto folder = std::filesystem::temp_directory_path() / "orvanta-core-sounds";
    std::filesystem::create_directories(folder / "sounds");
    for (const char* name : {"clang", "tock"}) {  // 2 seconds of 8 bit
        std::ofstream file(folder / "sounds" / (std::string(name) + ".wav"), std::ios::binary);
        // Writes the lowest bytes of the value first, as WAV wants them, which relies on a
        // little-endian machine.
        const auto number = [&](std::uint32_t value, int bytes) { file.write(reinterpret_cast<char*>(&value), bytes); };
        file << "RIFF", number(36 + 16000, 4), file << "WAVEfmt ", number(16, 4);
        number(1, 2), number(1, 2), number(8000, 4), number(8000, 4), number(1, 2), number(8, 2);
        // In unsigned 8-bit sound the middle value 0x80 is silence, not zero.
        file << "data", number(16000, 4), file << std::string(16000, '\x80');
    }
    Files::SetDataFolder(folder);
    // Draws the five channels as text, with the first letter of the clip or a dash for an idle
    // one.
    const auto playing = [&] {
        std::string names;
        for (size_t i = 0; i < 5; i++)
            names += studio.Channel(i).IsPlaying() ? studio.Channel(i).Clip()->Name().substr(0, 1) : "-";
        return names;
    };
    AudioManager::PlaySound("clang");
    AudioManager::PlaySound("clang");
    CHECK(playing() == "c----");
    AudioManager::PlaySound("tock");
    // A clang right after a clang was dropped, but with a tock in between it counts as a new
    // sound.
    AudioManager::PlaySound("clang");
    CHECK(playing() == "ctc--");
    // Nothing happens because a tock is still playing. The next call is delayed by 0.7 seconds, so
    // it is missing after 0.5 and there after 0.8.
    AudioManager::PlaySoundOnce("tock");
    AudioManager::PlaySound("tock", 0.5f, 1, 0.7f);
    studio.Wait(0.5);
    CHECK(playing() == "ctc--");
    studio.Wait(0.3);
    CHECK(playing() == "ctct-");
    CHECK(studio.Channel(3).Volume() == 0.5f);

    // Volume changes reach sounds that are already playing: clang gets its own 30 percent, tock
    // the default 80.
    AudioManager::SetSoundVolume("clang", 30);
    AudioManager::SetDefaultSoundVolume(80);
    CHECK(studio.Channel(0).Volume() == doctest::Approx(0.3f));
    CHECK(studio.Channel(1).Volume() == doctest::Approx(0.8f));
    AudioManager::PlaySound("clang");
    // The clang before took the fifth and last channel, so this one goes round to the first and
    // replaces the clang there, although it was still playing.
    AudioManager::PlaySound("tock");  // the sixth
    CHECK(playing() == "ttctc");
    Files::SetDataFolder({});
}
