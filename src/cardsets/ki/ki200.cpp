#include "cardmodel/SpecificCard.h"

// Foxhound the Dreaded can't be disabled. He costs 1 less for each Vorrak ally you have. During your turn, while you
// have 3 or more Vorrak allies, they have +1 attack, and enemy allies lose stealth and altitude.
struct ki200 final : SpecificCard {
    void Init() override {
        Ally("Foxhound the Dreaded", {.cost = 6,
                                      .attack = 4,
                                      .health = 5,
                                      .sub = CardSubTypeEnum::Vorrak,
                                      .rarity = Epic,
                                      .use = Shadow,
                                      .attackType = Claw,
                                      .unique = true});
    }
    int GetSummoningCostIncrease(Card card) override { return card == parent && PassivesOn() ? -PackSize() : 0; }
    int GetAttackValueChange(Card card) override { return IsMine(card) && card->IsVorrakAlly() && IsHunting() ? 1 : 0; }
    bool CheckCanUseAltitude(Card check) override { return !IsPrey(check); }
    bool CheckCanUseStealth(Card check) override { return !IsPrey(check); }
    bool CanBeDisabled() override { return !PassivesOn(); }
    std::string GetPopupContentForCard(Card check) override {
        return IsPrey(check) ? Popup("Lost stealth and altitude") : AttackPopup(check, " attack");
    }

private:
    int PackSize() const {
        return IsMyTurn() ? Where(MyAllies(), [](Card ally) { return ally->IsVorrakAlly(); }).Count() : 0;
    }
    bool IsHunting() const { return PackSize() > 2 && PassivesOn(); }
    bool IsPrey(Card card) const { return card->IsAlly() && !IsMine(card) && IsHunting(); }
};
