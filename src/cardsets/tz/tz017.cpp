#include "cardmodel/SpecificCard.h"

// Has +1 attack while you control a weapon. When Sword Gobbler is summoned, exile a weapon from a graveyard. If you
// do, it gains 2 attack.
struct tz017 final : SpecificCard {
    void Init() override {
        Ally("Sword Gobbler",
             {.cost = 2, .attack = 1, .health = 4, .sub = Homunculus, .rarity = Common, .use = Shadow});
    }
    CardList GetTargets() override {
        return InGraveyards([](Card card) { return card->IsWeapon(); });
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    void OnCast() override {
        if (Card weapon = FirstTarget()) {
            CloseGraveyard();
            GameModel::ExileFromGraveyard(weapon);
            parent->GainBaseAttack(2);
        }
        GameModel::AddAlly(parent, true);
    }
    int GetAttackValueChange(Card card) override {
        return card == parent && Any(MyItems(), [](Card item) { return item->IsWeapon(); }) && PassivesOn() ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
