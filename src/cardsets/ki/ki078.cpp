/*
 * Tracks the enemy allies that a cast aims at and answers damage to them with a burst of Fire.
 * OnBeforeCardCast fills alliesAimedAt, OnBeforeDamage checks each hit against it, and combat or a
 * turn change empties it. The counter bursts limits the reaction and restarts at both turn hooks.
 */
#include "cardmodel/SpecificCard.h"

// 1VA: Deal 1 Ice damage to an enemy. After Frozenflare has used this ability, up to twice each turn, when an ability
// damages an enemy ally that it targeted, Frozenflare deals 1 Fire damage to all enemies.
struct ki078 final : SpecificCard {
    int bursts = 0;
    CardList alliesAimedAt;

    void Init() override {
        Ally("Frozenflare", {.cost = 3,
                             .attack = 0,
                             .health = 6,
                             .sub = Undead,
                             .rarity = Rare,
                             .use = Mage,
                             .attackType = Ice,
                             .abilityCost = 1,
                             .abilityTargets = 1,
                             .unique = true});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override { return GetTargets_AllEnemies(); }
    void OnUseAbility() override {
        MoveToCastPosition();
        Card target = FirstTarget();
        if (!target || IsImmune(target)) return;
        DoNewEffect(OldIceShardEladwen, target);
        DealDamage(target, 1, Ice);
    }
    void OnBeforeCardCast(Card card, bool isAbility) override {
        // Cleared before the checks, so a cast that isn't aimed also forgets the previous targets.
        alliesAimedAt.Clear();
        const bool isAimed = isAbility || card->IsAbility() || card->NumberOfTargets() != 0;
        // The list tested here is this card's own targets, while the one recorded below belongs to
        // the card being cast.
        if (!isAimed || targets.IsEmpty() || !IsMyTurn() || GameModel::Data().CancelCast || !PassivesOn()) return;
        alliesAimedAt =
            Where(card->Script().targets, [this](Card target) { return target->IsAlly() && !IsMine(target); });
    }
    void OnBeforeDamage(Card card, DamageInfo& di) override {
        // Skips this card's own Fire damage, so a burst can't set off another one. Its Ice damage
        // can still count as a hit.
        if (di.Source == parent && di.DamageType == Fire) return;
        const bool isHit =
            alliesAimedAt.Contains(card) && card->IsAlly() && !IsMine(card) && !di.IsCombatDamage && di.Damage > 0;
        // Values 0 and 1 pass, so the third hit in a turn finds bursts at 2 and stops.
        if (!isHit || bursts > 1 || !IsMyTurn() || !PassivesOn()) return;
        ++bursts;
        DealDamage(TheirHero(), 1, Fire);
        // Loops over a copy, so allies leaving play from the damage don't disturb the iteration.
        for (Card ally : CardList(TheirAllies())) DealDamage(ally, 1, Fire);
    }
    void OnEnterCombat(Card, Card) override { alliesAimedAt.Clear(); }
    void OnTurnStart() override { StartOver(); }
    void OnTurnEnd() override { StartOver(); }

private:
    void StartOver() {
        bursts = 0;
        alliesAimedAt.Clear();
    }
};
