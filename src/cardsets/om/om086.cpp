/*
 * An ally that can kill one item or ally through its ability and pays for it with its own life
 * when the turn ends.
 */
#include "cardmodel/SpecificCard.h"

// 3: Destroy an item or an ally. Destroy Tiger Wulf at the end of this turn.
struct om086 final : SpecificCard {
    // Links the two halves: set by the ability and read in OnTurnEnd, so an unused ability costs
    // nothing.
    bool usedAbility = false;

    void Init() override {
        Ally("Tiger Wulf", {.cost = 5,
                            .attack = 4,
                            .health = 5,
                            .sub = CardSubTypeEnum::Vorrak,
                            .rarity = Uncommon,
                            .use = Vorrak,
                            .attackType = Claw,
                            .abilityCost = 3,
                            .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        CardList cards;
        // Both sides' rows are searched, so your own cards are legal targets too, provided
        // CanTarget accepts them.
        for (const CardRow* row :
             {&GameModel::Items(), &GameModel::Allies(), &GameModel::EnemyItems(), &GameModel::EnemyAllies()})
            cards.Add(Where(*row, [this](Card card) { return (card->IsItem() || card->IsAlly()) && CanTarget(card); }));
        return cards;
    }
    void OnUseAbility() override {
        usedAbility = true;
        DealDamage(FirstTarget(), 99);
    }
    void OnTurnEnd() override {
        if (usedAbility) DealDamage(parent, 99, AttackTypeEnum::EndOfTurn);
    }
};
