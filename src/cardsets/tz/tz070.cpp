#include "cardmodel/SpecificCard.h"

// 2: Put an ally or item from a graveyard into play as a Homunculus ally with no abilities, 1 attack and 2 health.
// Your Homunculus allies gain 1 attack and 1 health.
struct tz070 final : SpecificCard {
    void Init() override {
        Ally("Lilyt of Orem", {.cost = 4,
                               .attack = 2,
                               .health = 6,
                               .rarity = Rare,
                               .use = Mage,
                               .attackType = Electric,
                               .abilityCost = 2,
                               .abilityTargets = 1,
                               .unique = true});
    }
    CardList GetAbilityTargets() override {
        return InGraveyards([](Card card) { return card->IsAlly() || card->IsItem(); });
    }
    void OnUseAbility() override {
        CloseGraveyard();
        Card card = FirstTarget();
        if (!card) return;
        if (card->IsItem() || card->CanCastOnSpecifiedSide(MySide())) {
            GameModel::RemoveGraveyard(card, true);
            card->OwnerSide = MySide();
            EnterAsPlainAlly(card, {.sub = Homunculus, .attackType = Electric, .attack = 1, .health = 2},
                             "Returned to play as a Homunculus ally with electrical attack and no abilities.");
        }
        for (Card ally : MyAllies(Homunculus)) Gain(ally, 1, 1);
    }
};
