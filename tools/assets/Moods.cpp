#include "Scenery.h"

#include <map>
#include <stdexcept>

const Mood& mood(const std::string& name) {
    static const std::map<std::string, Mood> all = {
        //           zenith         sky            glow           fog            dark           key            accent
        {"dawn",
         {hex(0x2a3f6a), hex(0x8a7a90), hex(0xffc27a), hex(0xb08a80), hex(0x231c28), hex(0xffe0b0), hex(0x8fb8ff)}},
        {"noon",
         {hex(0x2c66a8), hex(0x6fa6d0), hex(0xfff0cc), hex(0x9ab4c4), hex(0x22301f), hex(0xfff4dc), hex(0xa8d8ff)}},
        {"dusk",
         {hex(0x241a44), hex(0x7a3a5c), hex(0xff8a4a), hex(0x7c4a60), hex(0x170f1c), hex(0xffb47c), hex(0xc070ff)}},
        {"night",
         {hex(0x060a1c), hex(0x182a54), hex(0xa8c0ec), hex(0x304a74), hex(0x060912), hex(0xd0deff), hex(0x5c9cff)}},
        {"frost",
         {hex(0x16345e), hex(0x5a8cb8), hex(0xffe6dc), hex(0x8cb0cc), hex(0x101f30), hex(0xf4f4ff), hex(0x7fe0ff)}},
        {"inferno",
         {hex(0x150a1c), hex(0x6a2018), hex(0xffa838), hex(0x76301c), hex(0x0e0508), hex(0xffcc84), hex(0xff5a1a)}},
        {"forest",
         {hex(0x0f2a30), hex(0x3a6c50), hex(0xfff0a4), hex(0x62886a), hex(0x0a140d), hex(0xfff2c4), hex(0xb4f07c)}},
        {"arcane",
         {hex(0x0e0c38), hex(0x40288c), hex(0xf0a8f0), hex(0x5440a0), hex(0x0a071e), hex(0xf0d8ff), hex(0x5cd8ff)}},
        {"holy",
         {hex(0x2c4a84), hex(0x86a0c0), hex(0xffe6a0), hex(0xb8b4a8), hex(0x262838), hex(0xffecc0), hex(0xffd46a)}},
        {"shadow",
         {hex(0x080a1a), hex(0x2c1e50), hex(0xd07cc8), hex(0x3c2c60), hex(0x06050c), hex(0xe0c4ec), hex(0x8a5cff)}},
        {"blood",
         {hex(0x120818), hex(0x561828), hex(0xff7a50), hex(0x5c2030), hex(0x0b0408), hex(0xffbca0), hex(0xff3030)}},
        {"storm",
         {hex(0x0c1622), hex(0x3a4e62), hex(0xf0ecc8), hex(0x54687a), hex(0x0a0e16), hex(0xe4ecf4), hex(0x60b0ff)}},
        {"swamp",
         {hex(0x0c1c22), hex(0x3c5c44), hex(0xe8e480), hex(0x56705a), hex(0x080f0c), hex(0xecf0c0), hex(0xa0ff50)}},
        {"sea",
         {hex(0x0c2c44), hex(0x2c7c8c), hex(0xc8fff0), hex(0x4c9498), hex(0x06161e), hex(0xdcfff4), hex(0x50ffe0)}},
        {"desert",
         {hex(0x3c5c84), hex(0xc0987c), hex(0xffe0a0), hex(0xd0a078), hex(0x3a2018), hex(0xffe8c0), hex(0xffb060)}},
        {"hearth",
         {hex(0x140c0a), hex(0x4c2c1c), hex(0xffb85c), hex(0x64402a), hex(0x0e0806), hex(0xffd49a), hex(0xff9a40)}},
        {"ghost",
         {hex(0x081422), hex(0x20505c), hex(0xb8fff0), hex(0x386c74), hex(0x050c10), hex(0xdcfff4), hex(0x40ffd8)}},
        {"rose",
         {hex(0x3a2448), hex(0x9c5c7c), hex(0xffd0b8), hex(0xb07c90), hex(0x1f1420), hex(0xffe4d4), hex(0xff90b0)}},
    };
    const auto found = all.find(name);
    if (found == all.end()) throw std::runtime_error("unknown mood " + name);
    return found->second;
}

Mood varied(const Mood& mood, Dice& dice) {
    Mood result = mood;
    const Colour lean(dice.between(0.9f, 1.1f), dice.between(0.94f, 1.06f), dice.between(0.9f, 1.1f));
    const float strength = dice.between(0.92f, 1.12f);
    for (Colour* c : {&result.zenith, &result.sky, &result.glow, &result.fog, &result.dark})
        *c = saturate(*c * lean, strength);
    return result;
}

Lighting Scene::lighting() const {
    Lighting light;
    light.from = {sun.x < 0.5f ? -0.95f : 0.95f, -0.7f, 0.62f};
    light.key = mood.key * 1.12f;
    light.ambient = glm::mix(mood.sky, mood.fog, 0.5f) * 0.62f + Colour(0.08f);
    light.rim = mood.accent;
    light.drama = 1;
    return light;
}
