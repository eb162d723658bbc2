#include "cardmodel/SpecificCard.h"

// Haste. 2VA: Put a card from a graveyard among its owner's resources. Then put the first resource of that player into
// your hand.
struct cp026 final : SpecificCard {
    void Init() override {
        Ally("Darklight Timelord", {.cost = 6,
                                    .attack = 2,
                                    .health = 6,
                                    .sub = Aldmor,
                                    .rarity = Epic,
                                    .use = Neutral,
                                    .attackType = Claw,
                                    .keywords = Haste,
                                    .abilityCost = 2,
                                    .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override {
        return InGraveyards([](Card) { return true; });
    }
    void OnUseAbility() override {
        Card card = FirstTarget();
        CloseGraveyard();
        GameModel::RemoveGraveyard(card, true);
        card->OwnerSide = card->OriginalOwner;
        GameModel::AddResource(card);
        if (!GameModel::IsHandFull(MySide())) TakeResource(card->OwnerSide);
        UpdateHand(false);
    }
};
