#include "cardsets/ki/Families.h"

// When Fulminator, Stormbreaker enters play, he deals 1 Electric damage to all enemy allies. When he is destroyed, he
// returns for a turn as a support that does so again for each Electric ally that you summon.
struct ki180 final : ReturningElemental<1> {
    void Init() override {
        Ally("Fulminator, Stormbreaker", {.cost = 3,
                                          .attack = 2,
                                          .health = 4,
                                          .rarity = Rare,
                                          .use = Neutral,
                                          .attackType = Electric,
                                          .unique = true});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        const bool isEcho = card != parent && IsMyAlly(card) && !card->SummonedAlready &&
                            card->AttackType == Electric && IsSupporting();
        if (!isEcho && !IsEntrance(card)) return;
        for (Card ally : CardList(TheirAllies())) DealDamage(ally, 1, Electric);
    }
};
