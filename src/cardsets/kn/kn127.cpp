#include "cardmodel/SpecificCard.h"

// Play an ability that costs 3 or less from a graveyard at no cost. If it isn't an attachment or support, exile it.
// Exile Mimic.
struct kn127 final : SpecificCard {
    void Init() override { Ability("Mimic", {.cost = 3, .rarity = Uncommon, .use = Elemental, .targets = 1}); }
    CardList GetTargets() override {
        return InGraveyards([this](Card card) {
            return card->IsAbility() && card->CastCost <= 3 && !card->IsSameCard(parent) && CanTarget(card) &&
                   CanBeCastByMe(card);
        });
    }
    void OnCast() override {
        CloseGraveyard();
        Card spell = FirstTarget();
        GameModel::RemoveGraveyard(spell, true);
        spell->OwnerSide = MySide();
        spell->ExileWhenMovedToGraveyard = spell->IsA(CardSubTypeEnum::None);
        GameModel::QueuePart2(spell);
        parent->ExileWhenMovedToGraveyard = true;
        MoveCastCardToGraveyard();
    }

private:
    bool CanBeCastByMe(Card spell) const {
        const OwnerSideEnum owner = std::exchange(spell->OwnerSide, MySide());
        const bool can = spell->CanCast();
        spell->OwnerSide = owner;
        return can;
    }
};
