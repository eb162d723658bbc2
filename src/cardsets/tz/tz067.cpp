#include "cardmodel/SpecificCard.h"

// Put an item or Ice ally from a graveyard into play as a Homunculus ally with no abilities, 2 attack and 3 health.
// All enemy allies are frozen for 1 turn.
struct tz067 final : SpecificCard {
    void Init() override { Ability("Suspended Animation", {.cost = 4, .rarity = Uncommon, .use = Mage, .targets = 1}); }
    CardList GetTargets() override {
        return InGraveyards([this](Card card) {
            return card->IsItem() ||
                   (card->IsAlly() && card->AttackType == Ice && card->CanCastOnSpecifiedSide(MySide()));
        });
    }
    void OnCast() override {
        CloseGraveyard();
        Card card = FirstTarget();
        GameModel::RemoveGraveyard(card, true);
        card->OwnerSide = MySide();
        EnterAsPlainAlly(card, {.sub = Homunculus, .attackType = Ice, .attack = 2, .health = 3},
                         "Returned to play as a Homunculus ally with ice attack and no abilities.");
        for (Card ally : CardList(TheirAllies())) ally->Freeze(1);
        MoveCastCardToGraveyard();
    }
};
