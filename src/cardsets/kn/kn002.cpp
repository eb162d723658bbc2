#include "cardmodel/SpecificCard.h"

// 4VA: Look through your deck. Play an item from it that costs 3 or less at no cost, if there is one. Shuffle your
// deck.
struct kn002 final : SpecificCard {
    void Init() override { Hero("Aramia", {.health = 26, .use = Human | Mage, .abilityCost = 4, .abilityTargets = 1}); }
    bool CanBeCanceled() override { return false; }
    bool CanUseAbility() override { return !GameModel::Deck().IsEmpty(); }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Deck(),
                     [](Card card) { return card->IsItem() && card->CastCost < 4 && card->CanCast(); });
    }
    void StartTargeting() override { StartTargetingForSeek(); }
    void OnUseAbility() override {
        if (MatchScreen* screen = GameModel::Game()) screen->CloseDeck();
        if (Card item = FirstTarget()) {
            GameModel::RemoveDeck(item);
            GameModel::OnCardCast(item);
            ShuffleOurDeck();
        } else {
            ShuffleOurDeck();
            GameModel::OnUsedShadowEnergy(parent);
        }
        GameModel::Data().TargetsNeeded = 0;
    }
};
