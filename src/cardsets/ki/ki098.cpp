#include "cardmodel/SpecificCard.h"

// When Scarlett, Kylin Empress is summoned, you may shuffle a card from your hand into your deck to draw 2 cards. She
// has +2 attack and stealth while you have Bobwei, Kylin Assassin.
struct ki098 final : SpecificCard {
    void Init() override {
        Ally("Scarlett, Kylin Empress", {.cost = 3,
                                         .attack = 2,
                                         .health = 5,
                                         .sub = Outlaw,
                                         .rarity = Rare,
                                         .use = Priest | Rogue,
                                         .unique = true});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override {
        return Where(GameModel::Hand(), [this](Card card) { return card != parent; });
    }
    void OnCast() override {
        SpecificCard::OnCast();
        if (!FirstTarget()) return;
        ShuffleFromHand(FirstTarget());
        Draw(2);
    }
    int GetAttackValueChange(Card card) override { return card == parent && HasBodyguard() ? 2 : 0; }
    bool CheckHasStealth(Card check) override { return check == parent && HasBodyguard(); }

private:
    bool HasBodyguard() const {
        return Any(MyAllies(), [](Card ally) { return ally->IsCardNumber(108, CardSet::Kindlerise); }) && PassivesOn();
    }
};
