#include "cardmodel/SpecificCard.h"

// Steadfast. When Stardust Ampliflyer gains attack or health, other friendly allies gain 1 of the same.
struct kn130 final : SpecificCard {
    bool isSharing = false;  // two of them would answer each other without end

    void Init() override {
        Ally("Stardust Ampliflyer", {.cost = 5,
                                     .attack = 3,
                                     .health = 6,
                                     .rarity = Rare,
                                     .use = Elemental,
                                     .attackType = Claw,
                                     .unique = true});
    }
    void OnBaseAttackGain() override { Share(1, 0); }
    void OnHealthGain() override {
        SpecificCard::OnHealthGain();
        Share(0, 1);
    }
    bool CheckHasSteadfast(Card check) override { return check == parent; }

private:
    void Share(int attack, int health) {
        if (isSharing || !PassivesOn()) return;
        isSharing = true;
        for (Card ally : CardList(MyAllies()))
            if (ally != parent) Gain(ally, attack, health);
        isSharing = false;
    }
};
