#include "cardmodel/SpecificCard.h"

// When Gravemonger is summoned, if a graveyard has 6 or more cards, exile a card from a graveyard. If you do,
// Gravemonger gains +2 attack and +2 health.
struct kn044 final : SpecificCard {
    void Init() override {
        Ally("Gravemonger", {.cost = 4,
                             .attack = 4,
                             .health = 4,
                             .sub = Homunculus,
                             .rarity = Common,
                             .use = Shadow,
                             .attackType = Ice});
    }
    int NumberOfTargets() override {
        const int most = std::max(GameModel::Graveyard().Count(), GameModel::EnemyGraveyard().Count());
        return most >= 6 && PassivesOn() ? 1 : 0;
    }
    CardList GetTargets() override {
        return InGraveyards([](Card) { return true; });
    }
    void OnCast() override {
        if (Card dead = FirstTarget()) {
            CloseGraveyard();
            GameModel::ExileFromGraveyard(dead);
            Gain(parent, 2, 2);
        }
        GameModel::AddAlly(parent, true);
    }
};
