#include "cardmodel/LastingSupport.h"

// Duration 3. Sustain: Your hero takes 1 damage. Damage to friendly Undead allies is reduced by 1.
struct kn141 final : LastingSupport<3> {
    void Init() override {
        Support("Grave Resistance", {.cost = 0, .rarity = Common, .use = Shadow, .keywords = Sustain});
    }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum, bool) override {
        return IsMine(check) && check->IsA(Undead) && PassivesOn() ? 1 : 0;
    }
    bool PaySustainCost(Card card) override {
        if (card == parent) MyHero()->Damage(1, MyHero(), false, true, AttackTypeEnum::EmptyDeck);
        return true;
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsMine(check) && check->IsA(Undead) && PassivesOn() ? Popup("Damage to this ally is reduced by 1.") : "";
    }
};
