#include "cardmodel/SpecificCard.h"

// Steadfast. When Wymer the Lionheart kills an enemy ally, friendly allies gain +1 health and your hero gains +2
// health.
struct om014 final : SpecificCard {
    CardList killed;

    void Init() override {
        Ally("Wymer the Lionheart",
             {.cost = 4, .attack = 3, .health = 5, .rarity = Rare, .use = Human, .unique = true});
    }
    bool CheckHasSteadfast(Card check) override { return check == parent; }
    void OnTurnStart() override { killed.Clear(); }
    void OnTurnEnd() override { killed.Clear(); }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (IsFatal(di, parent, damagedCard) && !IsMine(damagedCard) && PassivesOn()) killed.Add(damagedCard);
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (!killed.Contains(card) || !PassivesOn()) return;
        killed.Remove(card);
        for (Card ally : CardList(MyAllies())) ally->GainHealth(1);
        MyHero()->GainHealth(2);
    }
};
