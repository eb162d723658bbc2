#include "cardmodel/SpecificCard.h"

// When Grave Robber is summoned, from your third turn on, discard a card, then put the topmost ally or item of your
// opponent's graveyard into your hand.
struct tz091 final : SpecificCard {
    void Init() override {
        Ally("Grave Robber", {.cost = 2, .attack = 1, .health = 4, .sub = Outlaw, .rarity = Common, .use = Rogue});
    }
    CardList GetTargets() override { return GameModel::Hand(); }
    int NumberOfTargets() override { return GameModel::GetTurnNumberForActivePlayer() > 2 ? TargetsIfAny() : 0; }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (!FirstTarget()) return;
        Discard(FirstTarget());
        const CardList loot =
            Where(GameModel::EnemyGraveyard(), [](Card card) { return card->IsAlly() || card->IsItem(); });
        if (loot.IsEmpty() || GameModel::IsHandFull(MySide()) ||
            !GameModel::CheckCanReturnToHandFromGraveyard(loot.Last()))
            return;
        TakeFromGraveyard(loot.Last());
        UpdateHand(false);
    }
};
