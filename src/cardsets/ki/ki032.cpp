/*
 * An ally that grows when its side skips a sacrifice and can lend Dragons +1 attack for the turn.
 * The ability only records its target in alliesBuffed; GetAttackValueChange reads the bonus from
 * that list, which is emptied at the end of the turn.
 */
#include "cardmodel/SpecificCard.h"

// When you skip your sacrifice, Sandwing Skywarden gains +1 attack and +1 health. 2: A Dragon ally has +1 attack this
// turn.
struct ki032 final : SpecificCard {
    CardList alliesBuffed;

    void Init() override {
        Ally("Sandwing Skywarden", {.cost = 2,
                                    .attack = 1,
                                    .health = 4,
                                    .sub = Dragon,
                                    .rarity = Common,
                                    .use = Shadow,
                                    .attackType = Claw,
                                    .abilityCost = 2,
                                    .abilityTargets = 1});
    }
    void OnSkippedSacrifice() override {
        if (IsMyTurn() && PassivesOn()) Gain(parent, 1, 1);
    }
    CardList GetAbilityTargets() override {
        return TargetableAllies([](Card ally) { return ally->IsA(Dragon); });
    }
    void OnUseAbility() override {
        if (FirstTarget()) alliesBuffed.Add(FirstTarget());
    }
    void OnCardReset(Card card) override {
        // Remove is repeated until it finds nothing, because a card can be listed once for each
        // use of the ability.
        while (alliesBuffed.Remove(card)) {
        }
    }
    void OnTurnEnd() override { alliesBuffed.Clear(); }
    int GetAttackValueChange(Card card) override {
        // The bonus is the number of entries, so a Dragon listed twice has +2. PassivesOn plays no
        // part here.
        return Where(alliesBuffed, [card](Card ally) { return ally == card; }).Count();
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
