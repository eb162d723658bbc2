#include "cardmodel/SpecificCard.h"

// Play from your third turn on. 0VA: Controller: Use only if you control only Vorrak allies. The next attachment you
// play this turn costs 3 less. 1VA: Opponent: Enemy Vorrak allies that enter play during their controller's next turn
// are exhausted.
struct tz198 final : SpecificCard {
    bool isReducing = false, isExhausting = false;

    void Init() override {
        Location("Lakmire: Training Outpost", {.rarity = Common, .use = Neutral});
        parent->UsesShadowEnergy = true;
    }
    bool CanCast() override { return GameModel::CanCastLocation(3, parent); }
    int AbilityCost() override { return IsMyTurn() ? 0 : 1; }
    bool CanUseAbility() override { return IsMyTurn() ? !isReducing && HasOnlyVorrak() : !isExhausting; }
    void OnUseAbility() override { (IsMyTurn() ? isReducing : isExhausting) = true; }
    int GetSummoningCostIncrease(Card card) override {
        return isReducing && card->IsAttachment() && IsMine(card) && HasOnlyVorrak() ? -3 : 0;
    }
    void OnCardCast(Card card) override {
        if (card->IsAttachment()) isReducing = false;
    }
    void OnTurnEnd() override {
        isReducing = false;
        if (IsMyTurn()) isExhausting = false;
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (isExhausting && IsMyTurn() && IsMyAlly(card) && card->IsA(CardSubTypeEnum::Vorrak) &&
            GameModel::StillInPlayAndAlive(card))
            card->SetFullyExhausted(true);
    }

private:
    bool HasOnlyVorrak() const {
        return !MyAllies().IsEmpty() && MyAllies(CardSubTypeEnum::Vorrak).Count() == MyAllies().Count();
    }
};
