#include "cardmodel/SpecificCard.h"

// When Darkwood Leech is destroyed or discarded, heal your hero for 2 and exile it.
struct tz027 final : SpecificCard {
    void Init() override {
        Ally("Darkwood Leech",
             {.cost = 2, .attack = 2, .health = 3, .rarity = Common, .use = Shadow, .attackType = Claw});
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card == parent) Feed();
    }
    void AfterDiscardedFromAnywhere(OwnerSideEnum, bool) override { Feed(); }

private:
    void Feed() {
        if (!PassivesOn()) return;
        Heal(MyHero(), 2);
        GameModel::Exile(parent, true, false);
    }
};
