#include "cardmodel/SpecificCard.h"

// At the end of your turn, friendly Vorrak and Wild allies gain +1 health.
struct kn174 final : SpecificCard {
    void Init() override {
        Armor("Packmaster's Helm", {.cost = 4, .defense = 1, .durability = 3, .rarity = Rare, .use = Neutral});
    }
    void OnTurnEnd() override {
        if (!PassivesOn()) return;
        for (Card ally : CardList(MyAllies()))
            if (ally->IsA(Wild) || ally->IsA(CardSubTypeEnum::Vorrak)) ally->GainHealth(1);
    }
};
