#include "matchscreen/EffectLook.h"

using engine::Color;
using engine::Hex;
using enum EffectLayer::Motion;
using enum EffectLook::Place;

namespace {

constexpr Color WHITE = Hex(0xffffff), FIRE = Hex(0xff8a30), EMBER = Hex(0xffc060), ICE = Hex(0x8fd8ff),
                WATER = Hex(0x3f9fff), HOLY = Hex(0xffe08a), HEALING = Hex(0x7dff8a), SHADOW = Hex(0x9a4dff),
                ACID = Hex(0xa6e22e), BLOOD = Hex(0xe02020), SPARK = Hex(0xb8c8ff), PLASMA = Hex(0xff5ad0),
                SOUL = Hex(0x6affd8), SMOKE = Hex(0x8a8078, 0.7f);

// In the order of Effects::EffectTypeEnum. What a player and his opponent do differs only in where it plays.
constexpr EffectLook LOOKS[] = {
    // OldIceShardEladwen, OldPlasmaBolt
    {2.5f,
     Board,
     {{{"shard", Fall, ICE, 7, 1.6f, 0, 0.6f},
       {"shockwave", Bloom, ICE, 1, 5, 0.45f, 1},
       {"snowflake", Burst, ICE, 12, 0.6f, 0.45f, 1}}}},
    {3,
     Board,
     {{{"glow", Fall, PLASMA, 3, 2.2f, 0, 0.5f},
       {"shockwave", Bloom, PLASMA, 1, 6, 0.4f, 0.9f},
       {"spark", Burst, PLASMA, 16, 1, 0.4f, 1}}}},
    // OldFireballsPlayer, OldFireballsOpponent
    {3,
     PlayerRow,
     {{{"flame", Fall, FIRE, 9, 1.5f, 0, 0.8f},
       {"explosion", Film, WHITE, 5, 5, 0.3f, 1},
       {"ember", Burst, EMBER, 30, 0.8f, 0.35f, 1}}}},
    {3,
     EnemyRow,
     {{{"flame", Fall, FIRE, 9, 1.5f, 0, 0.8f},
       {"explosion", Film, WHITE, 5, 5, 0.3f, 1},
       {"ember", Burst, EMBER, 30, 0.8f, 0.35f, 1}}}},
    // OldFreezeMage, OldLightning, FireCloud, OldSupernovaMage
    {2,
     Board,
     {{{"mist", Bloom, ICE, 2, 6}, {"snowflake", Orbit, ICE, 6, 0.9f}, {"shard", Burst, ICE, 10, 1, 0.3f, 1}}}},
    {3,
     Board,
     {{{"beam", Lightning, SPARK, 2, 0.9f, 0, 0.7f},
       {"glow", Bloom, SPARK, 1, 6, 0, 0.8f},
       {"spark", Burst, SPARK, 14, 1.2f, 0.2f, 1}}}},
    {1.5f, Board, {{{"explosion", Film, WHITE, 1, 7}, {"smoke", Bloom, FIRE, 2, 5}, {"ember", Rise, EMBER, 14, 0.8f}}}},
    {3.5f,
     Board,
     {{{"rays", Bloom, HOLY, 1, 20, 0, 0.9f},
       {"shockwave", Bloom, FIRE, 2, 18, 0.2f, 1},
       {"explosion", Film, WHITE, 7, 7, 0.2f, 1},
       {"ember", Burst, EMBER, 40, 1, 0.2f, 1}}}},
    // OldTidalWavePriest, OldIceStormPriestPlayer, OldIceStormPriestOpponent, OldRessurectionPriest
    {3,
     Board,
     {{{"wave", Rise, WATER, 12, 4}, {"mist", Bloom, WATER, 5, 9}, {"droplet", Burst, ICE, 30, 0.6f, 0.3f, 1}}}},
    {2.5f,
     PlayerRow,
     {{{"shard", Fall, ICE, 18, 1.3f}, {"mist", Bloom, ICE, 4, 7}, {"snowflake", Burst, ICE, 24, 0.6f, 0.3f, 1}}}},
    {2.5f,
     EnemyRow,
     {{{"shard", Fall, ICE, 18, 1.3f}, {"mist", Bloom, ICE, 4, 7}, {"snowflake", Burst, ICE, 24, 0.6f, 0.3f, 1}}}},
    {4,
     Board,
     {{{"beam", Beam, HOLY, 1, 4},
       {"wing", Bloom, HOLY, 1, 4, 0.2f, 1},
       {"feather", Rise, HOLY, 8, 0.8f},
       {"ring", Bloom, HOLY, 1, 6, 0.3f, 1}}}},
    // HolyShield, oldPlaguePriest, oldSmitePriest
    {1.5f, Board, {{{"shield", Bloom, HOLY, 1, 4}, {"ring", Bloom, HOLY, 1, 6}, {"spark", Orbit, HOLY, 6, 1.2f}}}},
    {4, Board, {{{"smoke", Bloom, ACID, 6, 8}, {"skull", Rise, ACID, 5, 1.5f}, {"bubble", Rise, ACID, 16, 0.5f}}}},
    {2,
     Board,
     {{{"beam", Beam, HOLY, 1, 3.5f, 0, 0.7f},
       {"rays", Bloom, HOLY, 1, 7, 0.1f, 1},
       {"spark", Burst, HOLY, 14, 1, 0.2f, 1}}}},
    // oldEnergyDischargePlayer, oldEnergyDischargeOpponent, oldConversion
    {3,
     PlayerRow,
     {{{"beam", Lightning, SPARK, 5, 0.8f}, {"swirl", Bloom, SPARK, 1, 9}, {"spark", Burst, SPARK, 24, 1, 0.2f, 1}}}},
    {3,
     EnemyRow,
     {{{"beam", Lightning, SPARK, 5, 0.8f}, {"swirl", Bloom, SPARK, 1, 9}, {"spark", Burst, SPARK, 24, 1, 0.2f, 1}}}},
    {4,
     Board,
     {{{"swirl", Bloom, HOLY, 1, 7}, {"rune", Bloom, SHADOW, 1, 4.5f, 0.2f, 1}, {"spark", Orbit, HOLY, 8, 1.2f}}}},
    // oldSoulReaperPlayer, oldSoulReaperOpponent, oldMindControlPlayer, oldMindControlOpponent
    {2.5f,
     PlayerRow,
     {{{"skull", Rise, SOUL, 7, 2}, {"mist", Bloom, SHADOW, 4, 8}, {"slash", Bloom, SOUL, 3, 7, 0.2f, 0.7f}}}},
    {2.5f,
     EnemyRow,
     {{{"skull", Rise, SOUL, 7, 2}, {"mist", Bloom, SHADOW, 4, 8}, {"slash", Bloom, SOUL, 3, 7, 0.2f, 0.7f}}}},
    {2, Board, {{{"eye", Bloom, SHADOW, 1, 4.5f}, {"swirl", Bloom, PLASMA, 1, 7}, {"star", Orbit, SHADOW, 5, 0.9f}}}},
    {2, Board, {{{"eye", Bloom, SHADOW, 1, 4.5f}, {"swirl", Bloom, PLASMA, 1, 7}, {"star", Orbit, SHADOW, 5, 0.9f}}}},
    // acidCorrosion, arcaneBurst, bloodBuff, bloodImpact
    {2,
     Board,
     {{{"droplet", Fall, ACID, 12, 0.8f, 0, 0.7f},
       {"bubble", Rise, ACID, 14, 0.6f, 0.2f, 1},
       {"smoke", Bloom, ACID, 2, 5, 0.2f, 1}}}},
    {2,
     Board,
     {{{"rune", Bloom, PLASMA, 1, 5, 0, 0.8f}, {"shockwave", Bloom, SHADOW, 1, 7}, {"star", Burst, PLASMA, 14, 0.7f}}}},
    {0.5f, Board, {{{"glow", Bloom, BLOOD, 1, 6}, {"droplet", Rise, BLOOD, 8, 0.6f}}}},
    {1,
     Board,
     {{{"claw", Bloom, BLOOD, 1, 4, 0, 0.7f}, {"droplet", Burst, BLOOD, 16, 0.7f}, {"glow", Bloom, BLOOD, 1, 5}}}},
    // fireFlamingImpactQuick, fireFlamingExplosion, holyBuff, lightningStormAOEAll
    {1.5f,
     Board,
     {{{"flame", Fall, FIRE, 1, 2.4f, 0, 0.35f},
       {"explosion", Film, WHITE, 1, 7, 0.25f, 1},
       {"ember", Burst, EMBER, 14, 0.9f, 0.25f, 1}}}},
    {2,
     Board,
     {{{"explosion", Film, WHITE, 2, 8.5f},
       {"shockwave", Bloom, FIRE, 1, 8, 0, 0.6f},
       {"ember", Burst, EMBER, 24, 1},
       {"smoke", Bloom, SMOKE, 1, 6, 0.3f, 1}}}},
    {3, Board, {{{"rays", Bloom, HOLY, 1, 7}, {"beam", Beam, HOLY, 1, 3, 0, 0.6f}, {"spark", Rise, HOLY, 16, 1.2f}}}},
    {3,
     Board,
     {{{"beam", Lightning, SPARK, 9, 0.9f}, {"smoke", Bloom, SPARK, 6, 9}, {"spark", Burst, SPARK, 40, 1, 0.1f, 1}}}},
    // lightningRay, lightningImpact, shadowCloud, shadowWhirlingShield
    {3,
     Board,
     {{{"beam", Beam, SPARK, 1, 2, 0, 0.8f},
       {"beam", Lightning, SPARK, 2, 0.7f, 0, 0.8f},
       {"glow", Bloom, SPARK, 1, 6},
       {"spark", Burst, SPARK, 14, 1}}}},
    {1,
     Board,
     {{{"bolt", Bloom, SPARK, 1, 4.5f, 0, 0.7f}, {"shockwave", Bloom, SPARK, 1, 5}, {"spark", Burst, SPARK, 12, 1}}}},
    {3, Board, {{{"smoke", Bloom, SHADOW, 4, 6}, {"mist", Rise, SHADOW, 8, 2.5f}, {"ember", Rise, SHADOW, 12, 1}}}},
    {3, Board, {{{"swirl", Bloom, SHADOW, 2, 7}, {"shield", Orbit, SHADOW, 4, 1.3f}, {"ring", Bloom, SHADOW, 1, 6}}}},
    // orbPlasmaCloud, healBuff, healSwirl, healTiny
    {1, Board, {{{"bubble", Bloom, PLASMA, 1, 5}, {"glow", Bloom, PLASMA, 1, 6}, {"spark", Burst, PLASMA, 12, 1}}}},
    {3,
     Board,
     {{{"glow", Bloom, HEALING, 1, 7},
       {"heart", Rise, HEALING, 5, 0.9f},
       {"leaf", Rise, HEALING, 6, 0.7f},
       {"spark", Rise, HEALING, 12, 1}}}},
    {2,
     Board,
     {{{"swirl", Bloom, HEALING, 1, 6.5f}, {"leaf", Orbit, HEALING, 5, 0.8f}, {"spark", Rise, HEALING, 12, 1}}}},
    {1, Board, {{{"glow", Bloom, HEALING, 1, 5}, {"spark", Rise, HEALING, 8, 1}}}},
};
static_assert(std::size(LOOKS) == Effects::healTiny + 1);

constexpr EffectLook Hit(std::string_view picture, Color color) {
    return {0.7f,
            Board,
            {{{picture, Bloom, color, 1, 6, 0, 0.9f},
              {"glow", Bloom, BLOOD, 1, 5, 0, 0.7f},
              {"droplet", Burst, BLOOD, 18, 0.9f}}}};
}

// In the order of AttackTypeEnum; last: any other.
constexpr EffectLook HITS[] = {Hit("slash", WHITE), Hit("claw", WHITE),  Hit("arrow", WHITE),
                               Hit("claw", BLOOD),  Hit("rune", PLASMA), Hit("bolt", SPARK),
                               Hit("shard", ICE),   Hit("flame", FIRE),  Hit("star", WHITE)};

}  // namespace

const EffectLook* EffectLook::Of(Effects::EffectTypeEnum effect) {
    return size_t(effect) < std::size(LOOKS) ? &LOOKS[size_t(effect)] : nullptr;
}

const EffectLook& EffectLook::OfHit(AttackTypeEnum weapon) {
    return HITS[std::min(size_t(weapon), std::size(HITS) - 1)];
}
