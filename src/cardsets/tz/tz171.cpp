#include "cardmodel/SpecificCard.h"

// While you control a location, enemies can't use stealth. When you play Pathfinder's Machete while you control a
// location, it gains 1 attack and 1 durability.
struct tz171 final : SpecificCard {
    void Init() override {
        Weapon("Pathfinder's Machete", {.cost = 3, .attack = 1, .durability = 3, .rarity = Uncommon, .use = Neutral});
    }
    void OnCast() override {
        const bool isSummoned = !parent->SummonedAlready;
        GameModel::AddItem(parent);
        if (!isSummoned || !ControlsLocation() || !PassivesOn()) return;
        parent->GainBaseAttack(1);
        GainDurability(parent, 1);
    }
    bool CheckCanUseStealth(Card check) override { return IsMine(check) || !ControlsLocation() || !PassivesOn(); }

private:
    bool ControlsLocation() const {
        return Any(GameModel::Locations(), [this](Card location) { return IsMine(location); });
    }
};
