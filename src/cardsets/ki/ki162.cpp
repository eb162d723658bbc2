#include "cardmodel/SeekCards.h"

// When Seafaring Shipwright is summoned, your ship gains +2 durability. If you have no ship, seek one.
struct ki162 final : SeekWhenSummoned {
    void Init() override {
        Ally("Seafaring Shipwright",
             {.cost = 3, .attack = 2, .health = 5, .sub = Pirate, .rarity = Common, .use = Neutral});
    }
    bool IsSought(Card card) const override { return card->IsShip(); }
    int NumberOfTargets() override { return MyShip() ? 0 : SeekWhenSummoned::NumberOfTargets(); }
    void OnCast() override {
        const bool isSeeking = NumberOfTargets() > 0;
        GameModel::AddAlly(parent, true);
        if (!PassivesOn()) return;
        if (isSeeking)
            DoSeek();
        else if (MyShip())
            GainDurability(MyShip(), 2);
    }
};
