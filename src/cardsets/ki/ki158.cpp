#include "cardsets/ki/Families.h"

// Duration 2. Enemy items have no passive abilities and can't use abilities. 1: Destroy all enemy supports. Exile
// Subvert Security.
struct ki158 final : LastingSupport<2> {
    void Init() override {
        Support("Subvert Security", {.cost = 3, .rarity = Common, .use = Neutral, .abilityCost = 1});
    }
    bool CheckCanUsePassiveAbilities(Card check) override { return !IsSubverted(check); }
    bool CheckCanUseAbilities(Card check) override { return !IsSubverted(check); }
    void OnUseAbility() override {
        for (Card item : CardList(GameModel::EnemyItems()))
            if (item->IsSupport()) item->Damage(99, GameModel::GetHero());
        GameModel::Exile(parent, true, false);
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsSubverted(check) ? Popup("Lost all passive abilities and cannot activate abilities.") : "";
    }

private:
    bool IsSubverted(Card card) const { return card->IsItem() && !IsMine(card); }
};
