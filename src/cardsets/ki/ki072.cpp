#include "cardsets/ki/Families.h"

// Duration 2. Enemy allies have -1 attack. When its duration ends, destroy all enemy allies. 1VA: Take 5 Fire damage
// and exile Curse of Death. Your opponent may use this ability too.
struct ki072 final : LastingSupport<2> {
    void Init() override {
        Support("Curse of Death", {.cost = 4, .rarity = Rare, .use = Mage, .abilityCost = 1});
        parent->UsesShadowEnergy = true;
        parent->UsableByAnyone = true;
    }
    void OnCast() override {
        GameModel::AddItem(parent);
        parent->StartEffect("vfx/CursePriest");
    }
    void OnLastTurn() override {
        for (Card ally : CardList(TheirAllies())) SpellDamage(ally, 99);
    }
    int GetAttackValueChange(Card card) override { return card->IsAlly() && !IsMine(card) ? -1 : 0; }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
    void OnUseAbility() override {
        SpellDamage(GameModel::GetHero(), 5, Fire);
        GameModel::Exile(parent, true, false);
    }
};
