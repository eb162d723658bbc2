#include "cardmodel/SpecificCard.h"

// Other friendly Outlaw allies have +1 attack. Allies that you summon but don't own become Outlaws.
struct cp025 final : SpecificCard {
    void Init() override {
        Ally("Brigand Captain",
             {.cost = 4, .attack = 2, .health = 6, .sub = Outlaw, .rarity = Uncommon, .use = Neutral});
    }
    void OnCardCast(Card card) override {
        if (IsMyTurn() && MyAllies().Contains(card) && card->OriginalOwner != MySide()) card->CardSubType = Outlaw;
    }
    int GetAttackValueChange(Card card) override {
        return card != parent && IsMyAlly(card) && card->IsA(Outlaw) && PassivesOn() ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
