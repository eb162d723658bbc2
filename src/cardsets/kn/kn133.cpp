#include "cardmodel/SpecificCard.h"

// When a friendly Twilight Tribe ally is destroyed, put it back into play and destroy Twilight Eidolon. 0: Draw a
// card. Use only with 2 or more Twilight Tribe allies.
struct kn133 final : SpecificCard {
    Card allyToRevive;
    Card firstKilledAllyAtEndOfTurn;  // the first of them that end-of-turn damage hit

    void Init() override {
        Artifact("Twilight Eidolon", {.cost = 2, .rarity = Common, .use = Human, .abilityCost = 0});
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (!IsMyAlly(damagedCard) || !damagedCard->IsA(TwilightTribe) || !PassivesOn()) return;
        if (di.DamageType != AttackTypeEnum::EndOfTurn) {
            firstKilledAllyAtEndOfTurn = {};
        } else if (!firstKilledAllyAtEndOfTurn) {
            firstKilledAllyAtEndOfTurn = damagedCard;
            di.DamageType = AttackTypeEnum::None;
        }
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (allyToRevive || beforeDestroyedOwnerSide != MySide()) return;
        if (card->IsAlly() && card->IsA(TwilightTribe) && PassivesOn()) allyToRevive = card;
    }
    void OnEnterGraveyard(Card card) override {
        if (card != allyToRevive || !PassivesOn()) return;
        allyToRevive = {};
        if (!GameModel::GraveyardContains(card) || !GameModel::ItemsContains(parent)) return;
        if (card->OriginalCardType == CardTypeEnum::Ally) {
            Revive(card);
            card->RevivedAtEndOfTurnBeforeReadying = card == firstKilledAllyAtEndOfTurn;
        }
        Destroy(parent);
    }
    bool CanUseAbility() override { return MyAllies(TwilightTribe).Count() >= 2; }
    void OnUseAbility() override { Draw(); }
    void OnTurnStart() override { firstKilledAllyAtEndOfTurn = {}; }
};
