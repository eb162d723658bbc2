#include "cardmodel/SpecificCard.h"

// When Shadow Knight is summoned, return the topmost ally of your graveyard to your hand.
struct va055 final : SpecificCard {
    void Init() override {
        Ally("Shadow Knight", {.cost = 5, .attack = 5, .health = 4, .sub = Undead, .rarity = Uncommon, .use = Shadow});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsSummoningOf(card) || !PassivesOn() || GameModel::IsHandFull(GameModel::CurSide())) return;
        const CardList allies = Where(GameModel::Graveyard(), [](Card ally) {
            return ally->IsAlly() && GameModel::CheckCanReturnToHandFromGraveyard(ally);
        });
        if (allies.IsEmpty()) return;
        GameModel::RemoveGraveyard(allies.Last(), true);
        GameModel::AddHand(allies.Last());
    }
};
