#include "cardmodel/SpecificCard.h"

// Protector. Yari Spearman has +1 attack and +1 health for each other friendly ally with protector.
struct om038 final : SpecificCard {
    void Init() override {
        Ally("Yari Spearman", {.cost = 3,
                               .attack = 1,
                               .health = 4,
                               .sub = Yari,
                               .rarity = Uncommon,
                               .use = Warrior,
                               .keywords = Protector});
    }
    int GetAttackValueChange(Card card) override {
        if (card != parent || !PassivesOn()) return 0;
        return Where(MyAllies(), [this](Card ally) { return ally != parent && GameModel::CheckIsProtector(ally); })
            .Count();
    }
    int GetHealthValueChange(Card card) override { return GetAttackValueChange(card); }
    std::string GetPopupContentForCard(Card check) override { return AttackAndHealthPopup(check); }
};
