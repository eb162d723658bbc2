#include "cardmodel/SpecificCard.h"

// When a friendly Warrior ally enters play, heal your hero and friendly allies for 1. When a friendly Warrior ally is
// healed, it gains +1 attack.
struct ki064 final : SpecificCard {
    void Init() override {
        Ally("Kuafu, the Sun Chaser",
             {.cost = 3, .attack = 2, .health = 5, .sub = Yari, .rarity = Epic, .use = Warrior, .unique = true});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsWarrior(card) || !PassivesOn()) return;
        Heal(MyHero(), 1);
        for (Card ally : CardList(MyAllies())) Heal(ally, 1);
    }
    void OnHealed(Card card, Card, int) override {
        if (IsWarrior(card) && PassivesOn()) card->GainBaseAttack(1);
    }

private:
    bool IsWarrior(Card card) const { return IsMyAlly(card) && Has(card->UsableBy, Warrior); }
};
