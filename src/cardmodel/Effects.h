#pragma once

// The pictures that cards ask for. No rule depends on them.
struct Effects {
    enum EffectTypeEnum {
        OldIceShardEladwen, OldPlasmaBolt, OldFireballsPlayer, OldFireballsOpponent, OldFreezeMage, OldLightning,
        FireCloud, OldSupernovaMage, OldTidalWavePriest, OldIceStormPriestPlayer, OldIceStormPriestOpponent,
        OldRessurectionPriest, HolyShield, oldPlaguePriest, oldSmitePriest, oldEnergyDischargePlayer,
        oldEnergyDischargeOpponent, oldConversion, oldSoulReaperPlayer, oldSoulReaperOpponent, oldMindControlPlayer,
        oldMindControlOpponent, acidCorrosion, arcaneBurst, bloodBuff, bloodImpact, fireFlamingImpactQuick,
        fireFlamingExplosion, holyBuff, lightningStormAOEAll, lightningRay, lightningImpact, shadowCloud,
        shadowWhirlingShield, orbPlasmaCloud, healBuff, healSwirl, healTiny,
    };
};
