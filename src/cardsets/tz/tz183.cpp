#include "cardmodel/SpecificCard.h"

// Play from your fifth turn on. Allies that cost 4 or more cost 1 less. 2VA: Controller: Use only if you control no
// allies. Put an ally that costs 5 or more from your deck into your hand. 0VA: Opponent: Use only if the controller
// has no allies. Take control of this location.
struct tz183 final : SpecificCard {
    void Init() override {
        Location("Anmor: Garina Road", {.rarity = Common, .use = Neutral});
        parent->UsesShadowEnergy = true;
    }
    bool CanCast() override { return GameModel::CanCastLocation(5, parent); }
    int GetSummoningCostIncrease(Card card) override { return card->IsAlly() && card->CastCost > 3 ? -1 : 0; }
    int AbilityCost() override { return IsMyTurn() ? 2 : 0; }
    bool CanUseAbility() override {
        if (!MyAllies().IsEmpty()) return false;
        return !IsMyTurn() ||
               (!GameModel::IsSimulating() && !GameModel::Deck().IsEmpty() && !GameModel::IsHandFull(MySide()));
    }
    int NumberOfAbilityTargets() override { return IsMyTurn() && !GameModel::Deck().IsEmpty(); }
    CardList GetAbilityTargets() override {
        if (!IsMyTurn()) return {};
        return Where(GameModel::Deck(), [](Card card) { return card->IsAlly() && card->CastCost > 4; });
    }
    bool CanBeCanceled() override { return false; }
    void StartTargeting() override { StartTargetingForSeek(); }
    // The same as seeking, but it doesn't count as that.
    void OnUseAbility() override {
        if (!IsMyTurn()) return TakeLocation();
        if (MatchScreen* screen = GameModel::Game()) screen->CloseDeck();
        const Card ally = FirstTarget();
        if (ally && !GameModel::IsHandFull(MySide())) {
            GameModel::RemoveDeck(ally);
            GameModel::ShowCardForPlayer(ally);
            GameModel::AddHand(ally);
        }
        ShuffleOurDeck();
        if (!ally) GameModel::OnUsedShadowEnergy(parent);
    }
};
