#include "cardmodel/SpecificCard.h"

// Exile a card and all its copies from a graveyard. Your hero gains +1 health for each.
struct om105 final : SpecificCard {
    void Init() override { Ability("Wizent's Prayer", {.cost = 2, .rarity = Uncommon, .use = Human, .targets = 1}); }
    CardList GetTargets() override {
        return InGraveyards([](Card) { return true; });
    }
    void OnCast() override {
        CloseGraveyard();
        const CardList copies = Where(GameModel::Graveyard(FirstTarget()->OwnerSide),
                                      [this](Card card) { return card->IsSameCard(FirstTarget()); });
        for (Card card : copies) GameModel::ExileFromGraveyard(card);
        GameModel::GetHero()->GainHealth(copies.Count());
        MoveCastCardToGraveyard();
    }
};
