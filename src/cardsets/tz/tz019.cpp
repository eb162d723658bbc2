#include "cardmodel/SpecificCard.h"

// At the end of your turn, your hero takes 1 damage, unless Feasterling has an enemy attachment or a negative effect.
// 0: Your hero takes 1 damage. Feasterling has +2 attack this turn.
struct tz019 final : SpecificCard {
    bool usedAbility = false;

    void Init() override {
        Ally("Feasterling", {.cost = 2,
                             .attack = 1,
                             .health = 3,
                             .sub = Ravager,
                             .rarity = Uncommon,
                             .use = Shadow,
                             .attackType = Claw,
                             .abilityCost = 0});
    }
    void OnUseAbility() override {
        usedAbility = true;
        BlockInput(1);
        DealDamage(MyHero(), 1);
    }
    bool PaySustainCost(Card card) override {
        if (card != parent || parent->HasNegativeEffects()) return true;
        if (Any(parent->AttachedCards(), [this](Card attached) { return !IsMine(attached); })) return true;
        MyHero()->Damage(1, MyHero(), false, true, AttackTypeEnum::EmptyDeck);
        return true;
    }
    int GetAttackValueChange(Card card) override { return card == parent && usedAbility ? 2 : 0; }
    void OnTurnEnd() override { usedAbility = false; }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
