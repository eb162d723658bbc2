#include "cardsets/ki/Families.h"

// Duration 3. At the start of your turn, heal your hero and friendly allies for 1. Arcane damage to enemy allies is
// increased by 1.
struct ki099 final : LastingSupport<3> {
    void Init() override { Support("Godrich's Vigil", {.cost = 2, .rarity = Uncommon, .use = Priest}); }
    void OnTurnStart() override {
        LastingSupport::OnTurnStart();
        if (turnCountdown == 0 || !PassivesOn()) return;
        Heal(MyHero(), 1);
        for (Card ally : CardList(MyAllies())) Heal(ally, 1);
    }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum type, bool) override {
        return type == Arcane && check->IsAlly() && !IsMine(check) && GameModel::ItemsContains(parent) && PassivesOn()
                   ? -1
                   : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return check->IsAlly() && !IsMine(check) && PassivesOn() ? Popup("Arcane damage taken is increased by 1.") : "";
    }
};
