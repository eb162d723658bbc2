#include "cardmodel/SpecificCard.h"

// When Vorrak Bellower is summoned, your hero or another friendly Vorrak ally attacks the enemy ally with the lowest
// health, with ambush this turn.
struct ki112 final : SpecificCard {
    Card usedOn;

    void Init() override {
        Ally("Vorrak Bellower", {.cost = 5,
                                 .attack = 5,
                                 .health = 4,
                                 .sub = CardSubTypeEnum::Vorrak,
                                 .rarity = Common,
                                 .use = Vorrak,
                                 .attackType = Claw});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override {
        CardList all = GetTargets_FriendlyTypeAllies(CardSubTypeEnum::Vorrak);
        all.Remove(parent);
        if (Card hero = MyHero(); hero && CanTarget(hero)) all.Insert(0, hero);
        return all;
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsSummoningOf(card) || !FirstTarget()) return;
        usedOn = FirstTarget();
        if (PassivesOn()) ForceAttack(usedOn, Weakest(TheirAllies()));
    }
    bool CheckHasAmbush(Card check) override { return check == usedOn && PassivesOn(); }
    void OnTurnStart() override { usedOn = Card(); }
    void OnTurnEnd() override { usedOn = Card(); }
    void OnCardReset(Card card) override {
        if (card == usedOn) usedOn = Card();
    }
};
