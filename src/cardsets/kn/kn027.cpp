#include "cardmodel/SpecificCard.h"

// When you summon another Templar, deal 1 Arcane damage to all enemy allies.
struct kn027 final : SpecificCard {
    void Init() override {
        Ally("Templar Champion",
             {.cost = 4, .attack = 2, .health = 6, .sub = Templar, .rarity = Uncommon, .use = Human});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (card == parent || !IsMyAlly(card) || !card->IsA(Templar) || card->SummonedAlready || !PassivesOn()) return;
        for (Card enemy : CardList(TheirAllies())) DealDamage(enemy, 1, Arcane);
    }
};
