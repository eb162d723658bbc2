#include "cardmodel/SpecificCard.h"
#include "cardmodel/ThisTurn.h"

// The first weapon or armor that costs 6 or more that you play each turn costs 6 less. Gnor, Legendary Crafter has
// defender while you have neither weapon nor armor.
struct ki008 final : SpecificCard {
    ThisTurn<bool> reducedAlready;

    void Init() override {
        Ally("Gnor, Legendary Crafter",
             {.cost = 7, .attack = 4, .health = 6, .sub = Scaleforge, .rarity = Epic, .use = Human, .unique = true});
    }
    void OnBeforeCardCast(Card card, bool isAbility) override {
        if (!isAbility && IsMasterwork(card)) reducedAlready = true;
    }
    int GetSummoningCostIncrease(Card card) override {
        return !reducedAlready && IsMasterwork(card) && PassivesOn() ? -6 : 0;
    }
    bool CheckIsDefender(Card check, Card) override {
        return check == parent && !(MyHero() && (MyArmor() || MyWeapon())) && PassivesOn();
    }

private:
    bool IsMasterwork(Card card) const {
        return IsMine(card) && card->IsItem() && (card->IsWeapon() || card->IsArmor()) && card->CastCost > 5;
    }
};
