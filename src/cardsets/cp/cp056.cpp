#include "cardmodel/SpecificCard.h"

// Ambush. During your turn, when an enemy ally survives a fight with your hero, it attacks its own hero. When an enemy
// ally is killed in combat, exile the top card of your opponent's deck.
struct cp056 final : SpecificCard {
    void Init() override {
        Ally("Coran Darkhand", {.cost = 4,
                                .attack = 1,
                                .health = 7,
                                .sub = CardSubTypeEnum::Vorrak,
                                .rarity = Legendary,
                                .use = Neutral,
                                .keywords = Ambush,
                                .unique = true});
    }
    void OnExitCombat(Card attacker, Card target) override {
        if (!IsMyTurn() || !PassivesOn()) return;
        Card foe = FoeOf(MyHero(), attacker, target);
        if (foe && foe->IsAlly() && !IsMine(foe) && !GameModel::GraveyardContains(foe)) ForceAttack(foe, TheirHero());
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (!GameModel::Data().InCombat || !damagedCard->IsAlly() || IsMine(damagedCard)) return;
        if (di.Damage < damagedCard->CurHealth || !PassivesOn()) return;
        if (GameModel::Deck(TheirSide()).IsEmpty()) return ExhaustEmptyDeck(TheirSide());
        Card top = GameModel::Deck(TheirSide()).Last();
        GameModel::RemoveDeck(top);
        GameModel::Exile(top, true, false);
    }
};
