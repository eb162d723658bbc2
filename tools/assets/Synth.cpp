#include "Synth.h"

#include <vorbis/vorbisenc.h>
#include <algorithm>
#include <cmath>
#include <fstream>
#include <stdexcept>

// Eight damped echoes feed one another through a matrix that keeps their energy.
void reverberate(Sound& sound, float amount, float seconds) {
    constexpr int LINES = 8;
    const int lengths[LINES] = {1423, 1777, 1999, 2381, 2689, 3067, 3491, 3851};
    std::vector<float> lines[LINES];
    float damped[LINES] = {};
    size_t positions[LINES] = {};
    for (int i = 0; i < LINES; i++) lines[i].resize(size_t(lengths[i]));
    for (size_t n = 0; n < sound.left.size(); n++) {
        float out[LINES], sum = 0;
        for (int i = 0; i < LINES; i++) {
            const float gain = std::pow(0.001f, float(lengths[i]) / (seconds * RATE));
            damped[i] += 0.42f * (lines[i][positions[i]] - damped[i]);
            out[i] = damped[i] * gain;
            sum += out[i];
        }
        const float l = sound.left[n], r = sound.right[n];
        for (int i = 0; i < LINES; i++) {
            lines[i][positions[i]] = (i % 2 ? l : r) + out[i] - sum * (2.f / LINES);
            positions[i] = (positions[i] + 1) % lines[i].size();
        }
        sound.left[n] = l + amount * (out[0] + out[2] - out[4] + out[6]);
        sound.right[n] = r + amount * (out[1] - out[3] + out[5] + out[7]);
    }
}

void level(Sound& sound, float peak) {
    float loudest = 1e-6f;
    for (size_t i = 0; i < sound.left.size(); i++)
        loudest = std::max({loudest, std::abs(sound.left[i]), std::abs(sound.right[i])});
    for (auto* channel : {&sound.left, &sound.right})
        for (float& s : *channel) s = peak * std::tanh(1.25f * s / loudest) / std::tanh(1.25f);
}

void fade(Sound& sound, float in, float out) {
    for (size_t i = 0; i < sound.left.size(); i++) {
        const float t = float(i) / RATE, rest = sound.seconds() - t;
        const float gain = std::min({1.f, in > 0 ? t / in : 1.f, out > 0 ? rest / out : 1.f});
        sound.left[i] *= gain;
        sound.right[i] *= gain;
    }
}

void saveOgg(const std::filesystem::path& path, const Sound& sound, float quality, uint32_t serial) {
    std::filesystem::create_directories(path.parent_path());
    std::ofstream file(path, std::ios::binary);
    const auto write = [&](const ogg_page& page) {
        file.write(reinterpret_cast<const char*>(page.header), page.header_len);
        file.write(reinterpret_cast<const char*>(page.body), page.body_len);
    };
    vorbis_info info;
    vorbis_info_init(&info);
    if (vorbis_encode_init_vbr(&info, 2, RATE, quality))
        throw std::runtime_error("the Vorbis encoder refuses its settings");
    vorbis_comment comment;
    vorbis_comment_init(&comment);
    vorbis_dsp_state state;
    vorbis_analysis_init(&state, &info);
    vorbis_block block;
    vorbis_block_init(&state, &block);
    ogg_stream_state stream;
    ogg_stream_init(&stream, int(serial));
    ogg_packet head, notes, books;
    vorbis_analysis_headerout(&state, &comment, &head, &notes, &books);
    for (ogg_packet* packet : {&head, &notes, &books}) ogg_stream_packetin(&stream, packet);
    ogg_page page;
    while (ogg_stream_flush(&stream, &page)) write(page);

    size_t done = 0;
    for (bool ended = false; !ended;) {
        const size_t count = std::min<size_t>(1024, sound.left.size() - done);
        if (count) {
            float** buffer = vorbis_analysis_buffer(&state, int(count));
            std::copy_n(&sound.left[done], count, buffer[0]);
            std::copy_n(&sound.right[done], count, buffer[1]);
        }
        vorbis_analysis_wrote(&state, int(count));
        done += count;
        while (vorbis_analysis_blockout(&state, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            ogg_packet packet;
            while (vorbis_bitrate_flushpacket(&state, &packet)) {
                ogg_stream_packetin(&stream, &packet);
                while (!ended && ogg_stream_pageout(&stream, &page)) {
                    write(page);
                    ended = ogg_page_eos(&page);
                }
            }
        }
    }
    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&state);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
    if (!file.flush()) throw std::runtime_error("cannot write " + path.string());
}
