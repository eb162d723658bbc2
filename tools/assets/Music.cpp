#include "Synth.h"
#include "Workshop.h"

#include <algorithm>
#include <fluidsynth.h>
#include <memory>

// The game's music: short scores for a small orchestra, written by rule and played with a soundfont.
namespace {

enum Instrument { HARP, STRINGS, CHOIR, HORN, FLUTE, CELLO, BASS, TIMPANI, SPICCATO, BELLS, OBOE, TRUMPET, VIOLIN, DRUMS, INSTRUMENTS };

struct Player {
    int program;
    float volume, pan;  // 0 to 1, left to right
    float hall;
};
const Player ORCHESTRA[INSTRUMENTS] = {
    {46, 0.72f, 0.35f, 0.7f}, {48, 0.62f, 0.45f, 0.6f}, {52, 0.5f, 0.55f, 0.8f}, {60, 0.74f, 0.62f, 0.7f}, {73, 0.7f, 0.42f, 0.7f},
    {42, 0.72f, 0.68f, 0.5f}, {43, 0.78f, 0.6f, 0.4f},  {47, 0.9f, 0.5f, 0.6f},  {45, 0.7f, 0.4f, 0.45f}, {14, 0.5f, 0.7f, 0.9f},
    {68, 0.64f, 0.55f, 0.65f}, {56, 0.6f, 0.6f, 0.7f},   {40, 0.62f, 0.3f, 0.65f}, {116, 0.95f, 0.5f, 0.55f},
};

struct Note {
    float beat, length;
    int key;
    float loud;
    Instrument by;
};

const std::vector<int> MINOR = {0, 2, 3, 5, 7, 8, 10}, DORIAN = {0, 2, 3, 5, 7, 9, 10}, MAJOR = {0, 2, 4, 5, 7, 9, 11};

class Score {
public:
    Score(int tonic, const std::vector<int>& scale, uint32_t seed) : dice(seed), tonic(tonic), scale(scale) {}

    std::vector<Note> notes;
    float now = 0;  // the beat at which the next section begins
    Dice dice;

    int key(int degree) const {
        const int n = int(scale.size()), octave = degree >= 0 ? degree / n : (degree - n + 1) / n;
        return tonic + 12 * octave + scale[size_t(degree - octave * n)];
    }
    // The dominant borrows the leading note, as minor keys do.
    std::vector<int> chord(int degree) const {
        std::vector<int> keys = {key(degree), key(degree + 2), key(degree + 4)};
        if (degree % 7 == 4 && keys[1] - keys[0] == 3) keys[1]++;
        return keys;
    }
    void play(Instrument by, float beat, float length, int pitch, float loud) { notes.push_back({now + beat, length, pitch, loud, by}); }

    // Held chords whose voices move as little as they can.
    void pad(Instrument by, const std::vector<int>& chords, float bar, int centre, float loud) {
        std::vector<int> voices = {centre - 5, centre, centre + 4, centre + 9};
        for (size_t i = 0; i < chords.size(); i++) {
            const std::vector<int> keys = chord(chords[i]);
            std::vector<int> used;
            for (int& voice : voices) {
                int best = 0, cost = 1000;
                for (int k : keys)
                    for (int octave = -36; octave <= 48; octave += 12) {
                        const int pitch = k + octave, taken = int(std::count(used.begin(), used.end(), pitch));
                        const int price = std::abs(pitch - voice) * 2 + taken * 14 + std::abs(pitch - centre) / 5;
                        if (price < cost) cost = price, best = pitch;
                    }
                voice = best;
                used.push_back(best);
                play(by, float(i) * bar, bar * 1.02f, best, loud);
            }
        }
    }
    void bass(Instrument by, const std::vector<int>& chords, float bar, int octave, float loud, bool walking = false) {
        for (size_t i = 0; i < chords.size(); i++) {
            const int root = key(chords[i] % 7 > 4 ? chords[i] - 7 : chords[i]) + octave;
            play(by, float(i) * bar, walking ? bar * 0.5f : bar, root, loud);
            if (walking) play(by, (float(i) + 0.5f) * bar, bar * 0.5f, chord(chords[i])[2] + octave - (chords[i] > 3 ? 12 : 0), loud * 0.85f);
        }
    }
    // Broken chords: `shape` lists chord notes from low to high, one after another.
    void broken(Instrument by, const std::vector<int>& chords, float bar, int octave, const std::vector<int>& shape, float loud) {
        const float step = bar / float(shape.size());
        for (size_t i = 0; i < chords.size(); i++) {
            const std::vector<int> keys = chord(chords[i]);
            for (size_t s = 0; s < shape.size(); s++) {
                if (shape[s] < 0) continue;
                const int pitch = keys[size_t(shape[s] % 3)] + 12 * (shape[s] / 3) + octave;
                play(by, float(i) * bar + float(s) * step, step * (by == HARP ? 3.f : 0.85f), pitch, loud * (s == 0 ? 1.15f : dice.between(0.8f, 0.95f)));
            }
        }
    }
    // A singing line. One rhythm serves every bar pair; strong beats take notes of the chord, the others step.
    void melody(Instrument by, const std::vector<int>& chords, float bar, int low, const std::vector<std::vector<float>>& rhythm, float loud, uint32_t motif, bool ends = true) {
        Dice shape(motif);
        std::vector<int> moves;
        for (int i = 0; i < 24; i++) moves.push_back(shape.below(5) < 3 ? (shape.below(2) ? 1 : -1) : (shape.below(2) ? 2 : -2));
        int degree = chords[0] + 2;
        const auto inChord = [&](int d, int root) { const int off = ((d - root) % 7 + 7) % 7; return off == 0 || off == 2 || off == 4; };
        for (size_t i = 0; i < chords.size(); i++) {
            const auto& bars = rhythm[i % rhythm.size()];
            float beat = 0;
            for (size_t n = 0; n < bars.size(); n++) {
                const bool last = ends && i + 1 == chords.size() && n + 1 == bars.size();
                if (n == 0 || std::fmod(beat, bar * 0.5f) < 0.01f) {
                    // The nearest chord note, leaning towards the middle of the range.
                    const int lean = degree > 9 ? -1 : degree < 1 ? 1 : (moves[(i * 2 + n) % 24] > 0 ? 1 : -1);
                    for (int off = 0; off < 4; off++) {
                        if (inChord(degree + lean * off, chords[i])) { degree += lean * off; break; }
                        if (inChord(degree - lean * off, chords[i])) { degree -= lean * off; break; }
                    }
                } else {
                    degree += glm::clamp(moves[((i % 2) * 8 + n) % 24], -2, 2);
                }
                if (last) degree = int(std::lround(float(degree) / 7)) * 7 + (chords[i] % 7 == 4 ? 4 : chords[i] % 7 == 0 ? 0 : chords[i] % 7);
                degree = glm::clamp(degree, -2, 12);
                const float length = bars[n] > 0 ? bars[n] : -bars[n];
                int pitch = key(degree) + low;
                if (chords[i] % 7 == 4 && ((degree % 7) + 7) % 7 == 6 && scale[6] == 10) pitch++;
                if (bars[n] > 0) play(by, float(i) * bar + beat, length * 0.97f, pitch, loud * (n == 0 ? 1.05f : 0.93f));
                beat += length;
            }
        }
    }
    void drums(Instrument by, size_t bars, float bar, const std::vector<float>& hits, int pitch, float loud) {
        const float step = bar / float(hits.size());
        for (size_t i = 0; i < bars; i++)
            for (size_t h = 0; h < hits.size(); h++)
                if (hits[h] > 0) play(by, float(i) * bar + float(h) * step, 0.8f, pitch, loud * hits[h] * dice.between(0.92f, 1.04f));
    }
    void roll(Instrument by, float from, float length, int pitch, float loud) {
        for (float t = 0; t < length; t += 0.125f) play(by, from + t, 0.2f, pitch, loud * (0.25f + 0.75f * t / length));
    }

private:
    int tonic;
    const std::vector<int>& scale;
};

Sound played(const Score& score, float tempo, float tail) {
    const std::unique_ptr<fluid_settings_t, void (*)(fluid_settings_t*)> settings(new_fluid_settings(), delete_fluid_settings);
    fluid_settings_setnum(settings.get(), "synth.sample-rate", RATE);
    fluid_settings_setnum(settings.get(), "synth.gain", 0.5);
    fluid_settings_setint(settings.get(), "synth.chorus.active", 0);
    fluid_settings_setint(settings.get(), "synth.reverb.active", 0);
    fluid_settings_setint(settings.get(), "synth.dynamic-sample-loading", 1);
    const std::unique_ptr<fluid_synth_t, void (*)(fluid_synth_t*)> synth(new_fluid_synth(settings.get()), delete_fluid_synth);
    if (fluid_synth_sfload(synth.get(), SOUNDFONT, 1) == FLUID_FAILED) throw std::runtime_error("cannot load the soundfont " SOUNDFONT);

    // The drum channel is skipped: these drums are tuned.
    const auto channel = [](int instrument) { return instrument < 9 ? instrument : instrument + 1; };
    for (int i = 0; i < INSTRUMENTS; i++) {
        fluid_synth_program_change(synth.get(), channel(i), ORCHESTRA[i].program);
        fluid_synth_cc(synth.get(), channel(i), 7, int(ORCHESTRA[i].volume * 127));
        fluid_synth_cc(synth.get(), channel(i), 10, int(ORCHESTRA[i].pan * 127));
    }
    struct Event {
        size_t at;
        int channel, key, loud;
    };
    std::vector<Event> events;
    Dice hands(score.notes.size());
    const float beat = 60 / tempo;
    float end = 0;
    for (const Note& note : score.notes) {
        // No orchestra strikes exactly together.
        const float at = std::max(0.f, note.beat * beat + hands.between(-0.008f, 0.012f));
        const int loud = glm::clamp(int(note.loud * 127), 8, 127);
        events.push_back({size_t(at * RATE), channel(note.by), note.key, loud});
        events.push_back({size_t((at + note.length * beat) * RATE), channel(note.by), note.key, 0});
        end = std::max(end, (note.beat + note.length) * beat);
    }
    std::stable_sort(events.begin(), events.end(), [](const Event& a, const Event& b) { return a.at != b.at ? a.at < b.at : a.loud < b.loud; });
    Sound sound(end + tail);
    size_t done = 0;
    const auto render = [&](size_t until) {
        if (until > done) fluid_synth_write_float(synth.get(), int(until - done), sound.left.data(), int(done), 1, sound.right.data(), int(done), 1);
        done = std::max(done, until);
    };
    for (const Event& event : events) {
        render(std::min(event.at, sound.left.size()));
        if (event.loud) fluid_synth_noteon(synth.get(), event.channel, event.key, event.loud);
        else fluid_synth_noteoff(synth.get(), event.channel, event.key);
    }
    render(sound.left.size());
    return sound;
}

using Rhythm = std::vector<std::vector<float>>;
const Rhythm BROAD = {{2, 1, 1}, {3, 1}, {2, 1, 1}, {4}}, FLOWING = {{1.5f, 0.5f, 1, 1}, {2, 1, 1}, {1.5f, 0.5f, 1, 1}, {3, -1}},
             HEROIC = {{1.5f, 0.5f, 2}, {1, 1, 2}, {1.5f, 0.5f, 1, 1}, {4}};

Sound menuTheme() {
    Score s(62 - 12, MINOR, 11);
    const std::vector<int> a = {0, 5, 2, 6, 0, 5, 3, 4}, b = {5, 6, 0, 0, 5, 6, 2, 4};
    s.broken(HARP, {0, 5, 2, 6}, 4, 12, {0, 1, 2, 3, 4, 3, 2, 1}, 0.5f), s.pad(STRINGS, {0, 5, 2, 6}, 4, 62, 0.35f), s.now += 16;
    for (int turn = 0; turn < 2; turn++) {
        s.broken(HARP, a, 4, 12, {0, 1, 2, 3, 4, 3, 2, 1}, 0.45f), s.pad(STRINGS, a, 4, 62, 0.45f), s.bass(BASS, a, 4, -12, 0.5f);
        s.melody(turn ? VIOLIN : OBOE, a, 4, 24, FLOWING, 0.62f, 5);
        if (turn) s.melody(HORN, a, 4, 12, {{4}}, 0.42f, 5);
        s.now += 32;
        s.pad(STRINGS, b, 4, 64, 0.6f), s.pad(CHOIR, b, 4, 62, 0.5f), s.bass(CELLO, b, 4, 0, 0.6f), s.bass(BASS, b, 4, -12, 0.6f);
        s.melody(HORN, b, 4, 12, HEROIC, 0.78f, 9), s.drums(TIMPANI, 8, 4, {1, 0, 0, 0, 0, 0, 0.5f, 0.6f}, 38, 0.6f);
        s.broken(HARP, b, 4, 12, {0, 2, 4, 2, 3, 5, 4, 2}, 0.42f);
        s.now += 32;
    }
    s.pad(STRINGS, {0, 5, 6, 0}, 4, 62, 0.4f), s.melody(FLUTE, {0, 5, 6, 0}, 4, 24, BROAD, 0.55f, 5), s.broken(HARP, {0, 5, 6, 0}, 4, 12, {0, 1, 2, 3, 4, 5, 4, 3}, 0.42f);
    return played(s, 76, 4);
}

Sound menuSecond() {
    Score s(55, DORIAN, 23);
    const std::vector<int> a = {0, 3, 0, 6, 2, 3, 6, 0}, b = {2, 6, 3, 0, 2, 6, 3, 4};
    for (int turn = 0; turn < 3; turn++) {
        s.broken(HARP, a, 3, 0, {0, 2, 3, 4, 3, 2}, 0.5f), s.pad(STRINGS, a, 3, 64, 0.33f), s.bass(CELLO, a, 3, -12, 0.42f);
        s.melody(turn == 1 ? OBOE : FLUTE, a, 3, 12, {{1, 1, 1}, {2, 1}, {1.5f, 0.5f, 1}, {3}}, 0.6f, 31);
        s.now += 24;
        s.broken(HARP, b, 3, 0, {0, 1, 2, 3, 4, 5}, 0.48f), s.pad(STRINGS, b, 3, 66, 0.42f), s.bass(BASS, b, 3, -12, 0.45f);
        s.melody(VIOLIN, b, 3, 12, {{2, 1}, {1, 1, 1}, {2, 1}, {3}}, 0.58f, 37);
        if (turn) s.pad(CHOIR, b, 3, 67, 0.36f);
        s.now += 24;
    }
    s.pad(STRINGS, {0, 3, 0}, 3, 62, 0.36f), s.broken(HARP, {0, 3, 0}, 3, 0, {0, 2, 3, 4, 5, 6}, 0.42f);
    return played(s, 88, 4);
}

struct Fight {
    int tonic;
    float tempo;
    uint32_t seed;
    std::vector<int> a, b, c;
    std::vector<int> ostinato;
    std::vector<float> taiko;
};

Sound battle(const Fight& f) {
    Score s(f.tonic, MINOR, f.seed);
    const auto engine = [&](const std::vector<int>& chords, float loud, bool drums) {
        s.broken(SPICCATO, chords, 4, 0, f.ostinato, loud), s.broken(CELLO, chords, 4, -12, {0, -1, 0, 0, -1, 0, 0, -1}, loud);
        s.bass(BASS, chords, 4, -12, loud);
        if (drums) s.drums(DRUMS, chords.size(), 4, f.taiko, 45, 0.75f), s.drums(TIMPANI, chords.size(), 4, {1, 0, 0, 0, 0.6f, 0, 0, 0}, f.tonic - 12, 0.6f);
    };
    engine({0, 0, 5, 6}, 0.5f, false), s.roll(TIMPANI, 12, 4, f.tonic - 12, 0.75f), s.now += 16;
    for (int turn = 0; turn < 2; turn++) {
        engine(f.a, 0.6f, true), s.pad(STRINGS, f.a, 4, 62, 0.45f), s.melody(HORN, f.a, 4, 12, HEROIC, 0.78f, f.seed + 1), s.now += 32;
        engine(f.b, 0.64f, true), s.pad(CHOIR, f.b, 4, 64, 0.56f), s.pad(STRINGS, f.b, 4, 66, 0.52f), s.melody(turn ? TRUMPET : VIOLIN, f.b, 4, turn ? 12 : 24, FLOWING, 0.7f, f.seed + 2), s.now += 32;
        // A breath before the next wave.
        s.pad(STRINGS, f.c, 4, 60, 0.4f), s.broken(HARP, f.c, 4, 0, {0, 1, 2, 3, 4, 3, 2, 1}, 0.5f), s.melody(OBOE, f.c, 4, 12, BROAD, 0.58f, f.seed + 3), s.bass(CELLO, f.c, 4, -12, 0.5f);
        s.roll(DRUMS, 12, 4, 45, 0.6f), s.now += 16;
    }
    engine({5, 6, 0, 0}, 0.66f, true), s.pad(CHOIR, {5, 6, 0, 0}, 4, 64, 0.6f), s.melody(HORN, {5, 6, 0, 0}, 4, 12, BROAD, 0.8f, f.seed + 1);
    return played(s, f.tempo, 4);
}

Sound victory() {
    Score s(60, MAJOR, 3);
    for (auto [beat, length, degree] : {std::tuple{0.f, 0.5f, 0}, {0.5f, 0.5f, 0}, {1.f, 1.f, 4}, {2.f, 1.5f, 7}, {3.5f, 0.5f, 6}, {4.f, 1.f, 5}, {5.f, 1.f, 7}, {6.f, 2.f, 8}, {8.f, 4.f, 9}, {12.f, 5.f, 7}})
        s.play(TRUMPET, beat, length, s.key(degree), 0.8f), s.play(HORN, beat, length, s.key(degree - 2), 0.72f);
    const std::vector<int> chords = {0, 3, 4, 0, 0};
    s.pad(STRINGS, chords, 4, 64, 0.62f), s.pad(CHOIR, chords, 4, 66, 0.55f), s.bass(BASS, chords, 4, -24, 0.7f), s.broken(HARP, chords, 4, 0, {0, 1, 2, 3, 4, 5, 6, 7}, 0.6f);
    s.drums(TIMPANI, 4, 4, {1, 0, 0, 0.5f, 0.8f, 0, 0.6f, 0.6f}, 48, 0.75f), s.play(BELLS, 12, 6, 72, 0.6f);
    return played(s, 112, 4);
}

Sound failure() {
    Score s(50, MINOR, 4);
    const std::vector<int> chords = {0, 5, 3, 4, 0};
    s.pad(STRINGS, chords, 4, 58, 0.5f), s.pad(CHOIR, chords, 4, 60, 0.42f), s.bass(CELLO, chords, 4, 0, 0.6f), s.bass(BASS, chords, 4, -12, 0.6f);
    for (auto [beat, length, degree] : {std::tuple{0.f, 3.f, 9}, {3.f, 1.f, 8}, {4.f, 3.f, 7}, {7.f, 1.f, 6}, {8.f, 2.f, 5}, {10.f, 2.f, 3}, {12.f, 4.f, 4}, {16.f, 4.f, 0}})
        s.play(OBOE, beat, length, s.key(degree) + 12, 0.6f), s.play(CELLO, beat, length, s.key(degree), 0.62f);
    s.drums(TIMPANI, 5, 4, {1, 0, 0, 0}, 38, 0.5f), s.play(BELLS, 16, 5, 62, 0.45f);
    return played(s, 72, 4);
}

}  // namespace

void orderMusic(Workshop& shop) {
    const auto tune = [&](const std::string& name, auto compose) {
        shop.order("music/" + name + ".ogg", {"Music.cpp", "Synth.cpp"}, SOUNDFONT, [compose, name](const auto& path) {
            Sound sound = compose();
            reverberate(sound, 0.16f, 2.4f);
            level(sound, 0.86f);
            fade(sound, 0, 3);
            saveOgg(path, sound, 0.5f, hashOf(name));
        });
    };
    tune("MenuTheme", menuTheme);
    tune("Menu2", menuSecond);
    tune("Battle1", [] { return battle({57, 118, 41, {0, 0, 5, 6, 0, 0, 3, 4}, {5, 6, 0, 0, 5, 6, 4, 4}, {3, 0, 5, 4}, {0, 0, 2, 0, 1, 0, 2, 1}, {1, 0, 0, 0.6f, 0, 0, 0.8f, 0, 1, 0, 0.5f, 0, 0.7f, 0, 0.6f, 0.5f}}); });
    tune("Battle2", [] { return battle({52, 132, 53, {0, 5, 0, 6, 0, 5, 3, 4}, {2, 6, 5, 0, 2, 6, 5, 4}, {5, 3, 0, 4}, {0, 2, 3, 2, 0, 2, 3, 2}, {1, 0, 0.5f, 0, 0.8f, 0, 0, 0.6f, 1, 0, 0.5f, 0, 0.8f, 0.5f, 0.6f, 0}}); });
    tune("Battle3", [] { return battle({60 - 12, 104, 67, {0, 0, 3, 0, 5, 5, 3, 4}, {0, 6, 5, 4, 0, 6, 3, 4}, {0, 5, 3, 4}, {0, 1, 2, 1, 0, 1, 3, 1}, {1, 0, 0, 0, 0.7f, 0, 0, 0.5f, 0.9f, 0, 0, 0.6f, 0.7f, 0, 0.5f, 0}}); });
    tune("Victory", victory);
    tune("Failure", failure);
}
