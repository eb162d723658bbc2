#include "cardmodel/SpecificCard.h"

// 5VA: Play an ally from your hand at no cost. If it is a Vorrak, it gains +1 attack and +1 health.
struct kn009 final : SpecificCard {
    Card chosenAlly;

    void Init() override {
        Hero("Bloodfang", {.health = 28, .use = Shadow | Vorrak, .abilityCost = 5, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Hand(), [](Card card) { return card->IsAlly() && card->CanCast(); });
    }
    void OnUseAbility() override {
        chosenAlly = FirstTarget();
        if (!GameModel::HandContains(chosenAlly)) return;
        GameModel::Data().SummonedByHeroAbility = true;
        GameModel::QueuePart2(chosenAlly);
    }
    // An ally that strikes as soon as it is summoned has its bonus already.
    void OnBeforeCardCast(Card card, bool) override {
        if (card == chosenAlly && card->IsA(CardSubTypeEnum::Vorrak)) Gain(card, 1, 1);
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (card != chosenAlly) return;
        chosenAlly = {};
        GameModel::Data().SummonedByHeroAbility = false;
    }
    void OnTurnStart() override { chosenAlly = {}; }
};
