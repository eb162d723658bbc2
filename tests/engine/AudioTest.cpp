#include <doctest/doctest.h>

#include <chrono>
#include <cmath>
#include <fstream>
#include <thread>

#include "engine/audio/AudioSource.h"
#include "engine/audio/Sounds.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"

using namespace engine;

namespace {

const std::filesystem::path TONE = SOURCE_FOLDER "/tests/engine/data/tone.ogg";  // 440 Hz, 3 s, mono, 22050 Hz

void WaitUntilLoaded(const AudioClip& clip) {
    while (!clip.IsLoaded()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
}

struct Heard {
    int frequency = 0;
    float loudest = 0;
    bool bothSides = true;
};

// One second from both channels, in pieces as the device asks for them.
Heard Listen(AudioMixer& mixer) {
    Heard heard;
    float last = 0;
    std::vector<float> output(2 * 480);
    for (int block = 0; block < 100; ++block) {
        mixer.Mix(output.data(), 480);
        for (int i = 0; i < 960; i += 2) {
            heard.bothSides &= output[i] == output[i + 1];
            heard.frequency += last < 0 && output[i] >= 0;
            heard.loudest = std::max(heard.loudest, output[i]);
            last = output[i];
        }
    }
    return heard;
}

struct Scene {
    AudioSource& source = *SceneObject::Create("Music")->Add<AudioSource>();
    Scene() { World::Get().Frame(0); }
    ~Scene() { World::Get().Reset(); }
    void Pass(double seconds) { AudioMixer::Get().Update(seconds, true); }
};

}  // namespace

TEST_CASE("Pitch raises a tone and volumes lower it") {
    const std::shared_ptr<AudioClip> clip = AudioClip::Load(TONE);
    WaitUntilLoaded(*clip);
    AudioMixer mixer;
    const auto id = mixer.Play(clip, {.volume = 1, .pitch = 1.5f});
    const Heard plain = Listen(mixer);
    CHECK(plain.frequency == doctest::Approx(660).epsilon(0.003));
    CHECK(plain.bothSides);
    CHECK(plain.loudest == doctest::Approx(0.5).epsilon(0.1));
    CHECK(mixer.Position(id) == doctest::Approx(1.5).epsilon(0.001));

    mixer.Change(id, {.volume = 0.5f, .pitch = 1, .loop = true});
    mixer.SetMasterVolume(0.5f);
    Listen(mixer);  // the volume glides within the first piece
    const Heard quiet = Listen(mixer);
    CHECK(quiet.frequency == doctest::Approx(440).epsilon(0.005));
    CHECK(quiet.loudest == doctest::Approx(0.125).epsilon(0.1));
    CHECK(mixer.Position(id) == doctest::Approx(0.5).epsilon(0.01));  // looped at 3

    mixer.Stop(id);
    CHECK_FALSE(mixer.IsPlaying(id));
    Listen(mixer);
    CHECK(Listen(mixer).loudest == 0);
}

TEST_CASE("A source plays its clip from the chosen place to its end while the clock is held") {
    Scene scene;
    AudioSource& source = scene.source;
    source.SetClip(AudioClip::Load(TONE));
    CHECK(source.Clip()->Name() == "tone");
    CHECK(source.Clip()->Length() == doctest::Approx(3));

    source.SetPosition(1);
    source.Play();
    scene.Pass(1.9);
    CHECK(source.IsPlaying());
    CHECK(source.Position() == doctest::Approx(2.9));
    scene.Pass(0.2);
    CHECK_FALSE(source.IsPlaying());

    source.Play();
    scene.Pass(1);
    source.Play();  // again from the start, twice as fast
    source.SetPitch(2);
    scene.Pass(1);
    CHECK(source.Position() == doctest::Approx(2));

    source.SetLoop(true);
    scene.Pass(100);
    CHECK(source.IsPlaying());

    source.SetClip(nullptr);
    source.PlayOneShot(AudioClip::Load(TONE));
    CHECK(source.IsPlaying());
    source.Owner().SetActive(false);
    CHECK_FALSE(source.IsPlaying());
    source.Play();
    CHECK_FALSE(source.IsPlaying());
}

TEST_CASE("Shipped sounds are shared and found by path; a missing one is reported once") {
    Files::SetDataFolder(TONE.parent_path());
    LogCapture log;
    const auto clip = Sounds::Load("Tone");
    REQUIRE(clip);
    CHECK(clip->Name() == "Tone");
    CHECK(Sounds::Load("tone.ogg")->Length() == clip->Length());
    CHECK(Sounds::Load("tone") == clip);
    CHECK(Sounds::Load("sounds/none") == nullptr);
    CHECK(Sounds::Load("sounds/none") == nullptr);
    CHECK(log.Count(LogLevel::Warning) == 1);
    Files::SetDataFolder({});
}

TEST_CASE("Music that is composed while the game runs is found") {
    const auto folder = std::filesystem::temp_directory_path() / "orvanta-composed";
    std::filesystem::create_directories(folder);
    Files::SetDataFolder(folder);
    std::filesystem::copy_file(TONE, folder / "first.ogg");
    CHECK(Sounds::Load("second") == nullptr);
    std::filesystem::copy_file(TONE, folder / "second.ogg");
    Files::Refresh();
    CHECK(Sounds::Load("second") != nullptr);
    Files::SetDataFolder({});
    std::filesystem::remove_all(folder);
}

TEST_CASE("Missing and damaged sounds are named in the log and never stop the game") {
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / "orvanta-audio-test";
    std::filesystem::create_directories(folder);
    const std::string good = *Files::Read(TONE);
    std::string holed = good;
    std::fill_n(holed.begin() + 5000, 200, 'x');
    std::ofstream(folder / "text.ogg") << "no music";
    std::ofstream(folder / "text.wav") << "no sound";
    std::ofstream(folder / "holed.ogg") << holed;

    for (const char* name : {"missing.ogg", "text.ogg", "text.wav"}) {
        CAPTURE(name);
        LogCapture log;
        const auto clip = AudioClip::Load(folder / name);
        CHECK(log.Contains(name));
        CHECK(clip->IsLoaded());
        CHECK(clip->Length() == 0);
        AudioMixer mixer;
        CHECK_FALSE(mixer.IsPlaying(mixer.Play(clip, {.loop = true})));
    }
    LogCapture log;
    const auto clip = AudioClip::Load(folder / "holed.ogg");
    WaitUntilLoaded(*clip);
    CHECK(log.Contains("holed.ogg: damaged"));
    CHECK(clip->Length() > 1);
    std::filesystem::remove_all(folder);
}
