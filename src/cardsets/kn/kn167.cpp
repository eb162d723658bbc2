#include "cardmodel/SpecificCard.h"

// 1D: Remove all negative effects from a friendly Ravager. This turn, when an item, support or attachment is targeted
// and destroyed, that Ravager attacks the enemy hero.
struct kn167 final : SpecificCard {
    Card usedOn;
    Card lastTargeted, lastTargeter;
    Card destroyed;

    void Init() override {
        Armor("Cleric's Mantle", {.cost = 3,
                                  .defense = 1,
                                  .durability = 4,
                                  .rarity = Uncommon,
                                  .use = Neutral,
                                  .abilityCost = 1,
                                  .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    CardList GetAbilityTargets() override { return GetTargets_FriendlyTypeAllies(Ravager); }
    void OnUseAbility() override {
        usedOn = FirstTarget();
        usedOn->RemoveNegativeEffects(false);
        LoseDurability();
    }
    void OnTargeted(Card targeter, Card target) override {
        if (target->IsAbility() || target->IsItem())
            lastTargeted = target, lastTargeter = targeter;
        else if (targeter != lastTargeter)
            lastTargeted = lastTargeter = {};
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card == lastTargeted && (card->IsAbility() || card->IsItem())) destroyed = card;
    }
    // The attack comes when the card is gone: it may be the enemy's weapon.
    void OnEnterGraveyard(Card card) override { Answer(card); }
    // An attachment may return to a hand instead.
    void OnCardDetached(Card, Card removed, bool, OwnerSideEnum, OwnerSideEnum) override { Answer(removed); }
    void OnTurnEnd() override { usedOn = lastTargeted = lastTargeter = {}; }
    void OnCardReset(Card card) override {
        if (card == usedOn) usedOn = {};
    }

private:
    void Answer(Card gone) {
        if (!gone || gone != destroyed) return;
        destroyed = {};
        if (GameModel::StillInPlayAndAlive(usedOn) && usedOn->CanAttack(false) && TheirHero()->CanBeAttackedBy(usedOn))
            GameModel::Attack(usedOn, TheirHero(), false);
    }
};
