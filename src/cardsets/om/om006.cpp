#include "cardmodel/SpecificCard.h"

// When Layarian Diplomat is summoned, an enemy ally loses its passive abilities until the start of your next turn.
struct om006 final : SpecificCard {
    Card usedOn;

    void Init() override {
        Ally("Layarian Diplomat", {.cost = 2, .attack = 2, .health = 2, .rarity = Uncommon, .use = Human});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        usedOn = FirstTarget();
    }
    void OnTurnStart() override { usedOn = {}; }
    void OnCardReset(Card card) override {
        if (card == usedOn) usedOn = {};
    }
    bool CheckCanUsePassiveAbilities(Card card) override { return card != usedOn || !PassivesOn(); }
    std::string GetPopupContentForCard(Card check) override {
        return check == usedOn ? Popup("Lost all passive abilities.") : "";
    }
};
