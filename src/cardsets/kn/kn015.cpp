#include "cardmodel/SpecificCard.h"
#include "cardmodel/ThisTurn.h"

// The first attachment that you play on an ally each turn costs 2 less.
//
// Only those that can't go on a hero.
struct kn015 final : SpecificCard {
    ThisTurn<bool> reducedAlready;

    void Init() override {
        Ally("Zailen Crusader", {.cost = 3, .attack = 2, .health = 5, .sub = Templar, .rarity = Common, .use = Human});
    }
    void OnBeforeCardCast(Card card, bool) override {
        if (!GameModel::Items().Contains(card) && IsForAllies(card)) reducedAlready = true;
    }
    int GetSummoningCostIncrease(Card card) override {
        return !reducedAlready && IsForAllies(card) && PassivesOn() ? -2 : 0;
    }

private:
    bool IsForAllies(Card card) const {
        if (!IsMine(card) || !card->IsAttachment() || card->NumberOfTargets() == 0) return false;
        const CardList hosts = card->GetTargets();
        for (Card hero : {MyHero(), TheirHero()})
            if (hosts.Contains(hero) || hero->HasAttached(card->CardNumber, card->CardSet)) return false;
        return true;
    }
};
