#include "cardmodel/SpecificCard.h"

// Duration 1. When Undying Bond is played, return the 2 topmost allies of your graveyard to your hand. Friendly Undead
// allies have +1 attack.
struct om044 final : SpecificCard {
    void Init() override { Support("Undying Bond", {.cost = 3, .rarity = Common, .use = Mage}); }
    void OnCast() override {
        GameModel::AddItem(parent);
        for (int i = 0; i < 2; ++i) {
            const CardList allies = Where(GameModel::Graveyard(), [](Card card) {
                return card->IsAlly() && GameModel::CheckCanReturnToHandFromGraveyard(card);
            });
            if (!allies.IsEmpty() && !GameModel::IsHandFull(MySide())) TakeFromGraveyard(allies.Last());
        }
    }
    void OnTurnStart() override { Destroy(parent); }
    int GetDuration() override { return 1; }
    int GetAttackValueChange(Card card) override { return IsMyAlly(card) && card->IsA(Undead) ? 1 : 0; }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
