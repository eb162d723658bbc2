#include "cardmodel/SpecificCard.h"

// The first time each turn that a friendly item becomes an ally, draw a card. 0VA: Look at the top 3 cards of your
// deck and put them back in any order.
struct tz015 final : SpecificCard {
    CardList drawn;  // between the two parts of the ability: what he looks at
    bool usedThisTurn = false;

    void Init() override {
        Ally("Ipshtuer Leander", {.cost = 4,
                                  .attack = 2,
                                  .health = 6,
                                  .sub = Aldmor,
                                  .rarity = Epic,
                                  .use = Human,
                                  .abilityCost = 0,
                                  .unique = true});
        parent->UsesShadowEnergy = true;
    }
    void OnItemBecameAlly(Card ally, CardSubTypeEnum, bool) override {
        if (IsMine(ally) && PassivesOn() && !std::exchange(usedThisTurn, true)) Draw();
    }
    void OnTurnEnd() override { usedThisTurn = false; }
    bool CanUseAbility() override {
        return !drawn.IsEmpty() ||
               (GameModel::Hand().Count() <= GameModel::MaxHandSize() - 3 && GameModel::Deck().Count() >= 3);
    }
    int NumberOfAbilityTargets() override { return drawn.Count(); }
    CardList GetAbilityTargets() override {
        return Where(drawn, [this](Card card) { return !targets.Contains(card); });
    }
    bool CanBeCanceled() override { return false; }
    bool DontShowTargetDone() override { return true; }
    bool IsSummonedAbilityTargeted() override { return false; }
    float AI_ActionScore() override { return -9000; }
    void OnUseAbility() override {
        if (drawn.IsEmpty()) {
            MoveToCastPosition();
            for (int i = 0; i < 3; ++i) {
                drawn.Add(GameModel::Deck().Last());
                Draw();
            }
            return GameModel::QueuePart2(parent);
        }
        CardList returned = targets;
        returned.Add(GetAbilityTargets());
        for (Card card : returned) {
            if (!GameModel::HandContains(card)) continue;
            GameModel::RemoveHand(card);
            GameModel::AddDeck(card);
        }
        drawn.Clear();
    }
};
