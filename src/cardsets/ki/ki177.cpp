#include "cardsets/ki/Families.h"

// When Zephyra, Winterbourne enters play, she deals 1 Ice damage to all enemy allies. When she is destroyed, she
// returns for 2 turns as a support: Ice damage to enemies is increased by 1.
struct ki177 final : ReturningElemental<2> {
    void Init() override {
        Ally("Zephyra, Winterbourne", {.cost = 3,
                                       .attack = 3,
                                       .health = 4,
                                       .rarity = Uncommon,
                                       .use = Neutral,
                                       .attackType = Ice,
                                       .unique = true});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsEntrance(card)) return;
        for (Card ally : CardList(TheirAllies())) DealDamage(ally, 1, Ice);
    }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum type, bool) override {
        return type == Ice && IsEnemyTarget(check) && IsSupporting() ? -1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsEnemyTarget(check) && IsSupporting() ? Popup("Ice damage taken is increased by 1.") : "";
    }
};
