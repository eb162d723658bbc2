#include "cardmodel/SpecificCard.h"

// When Thunderstrike Construct is summoned, an enemy ally loses 2 health, and another friendly Homunculus has +2
// attack this turn.
struct kn033 final : SpecificCard {
    Card usedOn;

    void Init() override {
        Ally("Thunderstrike Construct", {.cost = 5,
                                         .attack = 3,
                                         .health = 5,
                                         .sub = Homunculus,
                                         .rarity = Rare,
                                         .use = Human,
                                         .attackType = Electric});
    }
    int NumberOfTargets() override { return TargetsIfAny(2); }
    CardList GetTargets() override {
        if (targets.IsEmpty()) return GetTargets_EnemyAllies();
        return Where(GetTargets_FriendlyTypeAllies(Homunculus), [this](Card ally) { return ally != parent; });
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (Card enemy = FirstTarget()) enemy->GainHealth(-2, parent);
        if (targets.Count() > 1) usedOn = targets[1];
        ClearTargets();
    }
    int GetAttackValueChange(Card card) override { return card == usedOn && PassivesOn() ? 2 : 0; }
    void OnTurnEnd() override { usedOn = {}; }
    void OnCardReset(Card card) override {
        if (card == usedOn) usedOn = {};
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
