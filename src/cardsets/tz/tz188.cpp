#include "cardmodel/SpecificCard.h"

// 0VA: Controller: Put the next card of your opponent's that is exiled this turn into your hand. 1VA: Opponent: Put
// the top card of the controller's deck into your hand. Take control of this location.
struct tz188 final : SpecificCard {
    bool isActivated = false;

    void Init() override {
        Location("Racksul: Warped Desert", {.rarity = Uncommon, .use = Neutral});
        parent->UsesShadowEnergy = true;
    }
    bool CanCast() override { return GameModel::CanCastLocation(1, parent); }
    int AbilityCost() override { return IsMyTurn() ? 0 : 1; }
    void OnUseAbility() override {
        if (IsMyTurn()) {
            isActivated = true;
            return;
        }
        if (GameModel::Deck(MySide()).IsEmpty())
            ExhaustEmptyDeck(MySide());
        else if (!GameModel::IsHandFull(TheirSide()))
            DrawFromOtherDeck(TheirSide());
        TakeLocation();
    }
    void OnBeforeReset() override { GameModel::Data().ActivatedLocationWasReset = isActivated; }
    void OnCardExiled(Card card) override {
        bool& wasReset = GameModel::Data().ActivatedLocationWasReset;
        if (card->OriginalOwner == MySide() || !((IsMyTurn() && isActivated) || (card == parent && wasReset))) return;
        isActivated = wasReset = false;
        if (GameModel::IsHandFull(GameModel::CurSide())) return;
        GameModel::ReturnToTheGame(card);
        card->OwnerSide = MySide();
        GameModel::AddHand(card);
    }
    void OnTurnStart() override { isActivated = false; }
    void OnTurnEnd() override { isActivated = false; }
};
