/*
 * Works through queries alone, so both effects hold just while PassivesOn() is true and nothing
 * has to be undone afterwards.
 */
#include "cardsets/ki/Families.h"

// Duration 3. Friendly allies have +1 attack. Your weapons can't be destroyed.
struct ki068 final : LastingSupport<3> {
    void Init() override { Support("Clear Shadow's Resolve", {.cost = 2, .rarity = Uncommon, .use = Warrior}); }
    // False is the protecting answer.
    bool CheckCanItemBeDestroyed(Card item) override { return !IsMine(item) || !item->IsWeapon() || !PassivesOn(); }
    int GetAttackValueChange(Card card) override { return IsMyAlly(card) && PassivesOn() ? 1 : 0; }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
