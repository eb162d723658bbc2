/*
 * Returns one enemy card to hand as part of the cast. The target list joins enemy allies and items
 * and keeps those costing 3 or 4, and the chosen card is dealt with before the base class goes on
 * with the cast.
 */
#include "cardmodel/SpecificCard.h"

// When Timorion, The Chronomancer is summoned, return an enemy ally or item that costs 3 or 4 to its controller's
// hand.
struct ki079 final : SpecificCard {
    void Init() override {
        Ally("Timorion, The Chronomancer", {.cost = 4,
                                            .attack = 2,
                                            .health = 5,
                                            .sub = Aldmor,
                                            .rarity = Rare,
                                            .use = Mage,
                                            .attackType = Arcane,
                                            .unique = true});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override {
        CardList all = GameModel::EnemyAllies();
        all.Add(Where(GameModel::EnemyItems(), [](Card card) { return card->IsItem(); }));
        return Where(all,
                     [this](Card card) { return (card->CastCost == 3 || card->CastCost == 4) && CanTarget(card); });
    }
    void OnCast() override {
        // Without a target, or when the hand size check fails, nothing is returned, but the base
        // cast below still runs.
        if (Card card = FirstTarget(); card && CheckHandSize(card, false)) {
            // Items go back directly, while an ally with steadfast stays where it is.
            if (!card->IsAlly())
                card->ReturnToHand(false);
            else if (!GameModel::CheckHasSteadfast(card))
                GameModel::ReturnAllyToHandFromPlay(card, false);
        }
        SpecificCard::OnCast();
    }
};
