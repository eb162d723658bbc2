#pragma once

#include <cstdint>
#include <initializer_list>

// The hooks that the rules ask of every card in play. Most cards override two or three of them, so each script class
// knows which (ScriptClass), and walks skip the others. The first 38 are events, the next 24 are checks.
// clang-format off
#define HOOKS_IN_PLAY(X)                                                                                               \
    X(OnAttackBy) X(OnAttackDamage) X(OnDestroyed) X(OnCardReset) X(OnKillsInCombat) X(OnUsedShadowEnergy)             \
    X(OnEnterCombat) X(OnExitCombat) X(OnTargeted) X(OnGainedShadowEnergy) X(OnCardCast) X(OnCardAbility)              \
    X(OnSacrifice) X(OnHealed) X(OnFrozen) X(OnSeek) X(OnAllyLeftTheBoard) X(OnCardExiled) X(OnTopOfDeckChanged)       \
    X(OnCardDrawn) X(OnAllyGainedHealthOrAttack) X(OnItemBecameAlly) X(OnHandChanged) X(OnDiscardFromHand)             \
    X(OnDiscardFromDeck) X(OnBeforeCardCast) X(OnAfterCardCast) X(OnCardDetached) X(OnBeforeCardDetached)              \
    X(OnEnterGraveyard) X(OnRemovedFromGraveyard) X(OnLostDurability) X(OnItemEnteredPlay) X(OnResourcesChanged)       \
    X(OnSkippedSacrifice) X(OnCardRevived) X(OnCardCancelled) X(OnDeckShuffled) X(CheckCanUseHaste)                    \
    X(CheckCanUseAmbush) X(CheckCanUsePassiveAbilities) X(CheckCanUseAbilities) X(CheckCanGenerateShadowEnergy)        \
    X(CheckCanUseProtector) X(CheckImmuneToEnemyAttachments) X(CheckCanUseStealth)                                     \
    X(CheckCanReturnToHandFromGraveyard) X(CheckCanUseHidden) X(CheckHasSteadfast) X(CheckShouldExhaustAfterAttack)    \
    X(CheckCanUseDefender) X(CheckCanItemBeDestroyed) X(CheckCanBeAblazed) X(CheckCanSupportAbilitiesPreventAttack)    \
    X(CheckHasStealth) X(CheckHasHaste) X(CheckIsDefender) X(CheckIsProtector) X(CheckHasAmbush) X(CheckHasMeek)       \
    X(CheckHasShroud) X(CheckCanUseAltitude) X(OnSummonedOrEnteredPlay) X(OnBeforeDamage) X(OnAfterDamage)             \
    X(CanAttack) X(CanBeTargeted) X(CanBeAttacked) X(CanBeAttackedBy) X(CanBeDamaged) X(GetAttackValueChange)          \
    X(GetHealthValueChange) X(GetAttackTypeChange) X(GetExtraDurabilityLoss) X(GetAttackDamageIncrease)                \
    X(GetAttackDamageReduction) X(GetDefendDamageIncrease) X(GetDefendDamageReduction) X(GetDamageReduction)           \
    X(GetHealingReduced) X(GetMaxAttack) X(GetMaxHealth) X(GetSummoningCostIncrease) X(GetActivationCostIncrease)      \
    X(GetPopupContentForCard) X(AllowHeroToAttackTwice) X(CanViewEnemyHand) X(CanViewTopCard) X(CanViewEnemyTopCard)
// clang-format on

enum class Hook : std::uint8_t {
#define X(name) name,
    HOOKS_IN_PLAY(X)
#undef X
};

struct HookMask {
    std::uint64_t words[2] = {0, 0};

    constexpr HookMask() = default;
    constexpr HookMask(std::initializer_list<Hook> hooks) {
        for (Hook hook : hooks) Add(hook);
    }

    constexpr bool Has(Hook hook) const { return words[Word(hook)] >> Bit(hook) & 1; }
    constexpr bool HasAny(const HookMask& other) const {
        return (words[0] & other.words[0]) | (words[1] & other.words[1]);
    }
    constexpr void Add(Hook hook) { words[Word(hook)] |= std::uint64_t{1} << Bit(hook); }
    constexpr void Add(const HookMask& other) {
        words[0] |= other.words[0];
        words[1] |= other.words[1];
    }

private:
    static constexpr int Word(Hook hook) { return static_cast<int>(hook) / 64; }
    static constexpr int Bit(Hook hook) { return static_cast<int>(hook) % 64; }
};
