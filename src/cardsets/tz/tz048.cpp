#include "cardmodel/SpecificCard.h"

// While your hero has shadow energy, Dauntless of Aldmor is immune to enemy attachments and has +1 attack for each
// damaged ally you control.
struct tz048 final : SpecificCard {
    void Init() override {
        Ally("Dauntless of Aldmor",
             {.cost = 5, .attack = 3, .health = 6, .sub = Aldmor, .rarity = Rare, .use = Neutral});
    }
    bool CheckImmuneToEnemyAttachments(Card check) override {
        return check == parent && MyHero()->ShadowEnergy > 0 && PassivesOn();
    }
    int GetAttackValueChange(Card card) override {
        if (card != parent || MyHero()->ShadowEnergy == 0 || !PassivesOn()) return 0;
        return Where(MyAllies(), [](Card ally) { return ally->IsDamaged(); }).Count();
    }
    std::string GetPopupContentForCard(Card check) override {
        return AttackPopup(check, " attack and immunity to enemy attachments.");
    }
};
