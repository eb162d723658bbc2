/*
 * Guards its side while an artifact is held, and refills the hand with artifacts from the
 * graveyards. Defender is worked out at each query, so losing the last artifact ends it with no
 * further step.
 */
#include "cardmodel/SpecificCard.h"

// Has defender while you control an artifact. 1VA: Put an artifact from a graveyard into your hand.
struct tz044 final : SpecificCard {
    void Init() override {
        Ally("Aldmor Scavenger", {.cost = 4,
                                  .attack = 2,
                                  .health = 6,
                                  .sub = Aldmor,
                                  .rarity = Common,
                                  .use = Neutral,
                                  .abilityCost = 1,
                                  .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    bool CheckIsDefender(Card checkCard, Card) override {
        return checkCard == parent && Any(MyItems(), [](Card item) { return item->IsArtifact(); }) && PassivesOn();
    }
    CardList GetAbilityTargets() override {
        return InGraveyards([](Card card) { return card->IsItem() && card->IsArtifact(); });
    }
    // The taken card needs room in the hand, so a full hand rules the ability out before the base
    // class applies its own checks.
    bool CanUseAbility() override { return !GameModel::IsHandFull(MySide()) && SpecificCard::CanUseAbility(); }
    void OnUseAbility() override {
        TakeFromGraveyard(FirstTarget());
        UpdateHand(false);
    }
};
