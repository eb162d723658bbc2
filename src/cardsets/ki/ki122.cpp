#include "cardmodel/SpecificCard.h"

// Exile an ally from any graveyard. Seek an ally that costs no more than it. That ally enters play with 1 attack and 1
// health.
struct ki122 final : SpecificCard {
    bool partOneDone = false;
    int exiledCost = 0;

    void Init() override { Ability("Reconstitute", {.cost = 1, .rarity = Uncommon, .use = Elemental, .targets = 1}); }
    bool CanCast() override { return !GetTargets().IsEmpty(); }
    CardList GetTargets() override {
        if (!partOneDone) return InGraveyards([](Card card) { return card->IsAlly(); });
        return Where(GameModel::Deck(), [this](Card card) { return card->IsAlly() && card->CastCost <= exiledCost; });
    }
    CardList GetAbilityTargets() override { return GetTargets(); }  // what the open deck offers
    void StartTargeting() override { partOneDone ? StartTargetingForSeek() : SpecificCard::StartTargeting(); }
    bool ShowDoneInsteadOfCancel() override { return partOneDone; }
    bool OnCanceled() override {
        if (!partOneDone) return true;
        DoSeek();
        MoveCastCardToGraveyard();
        return false;
    }
    void OnCast() override {
        Card ally = FirstTarget();
        if (!partOneDone && ally) {
            CloseGraveyard();
            exiledCost = ally->CastCost;
            GameModel::ExileFromGraveyard(ally);
            if (!GameModel::Deck().IsEmpty() && !GameModel::IsHandFull(GameModel::CurSide())) {
                partOneDone = true;
                return GameModel::QueuePart2(parent);
            }
        } else if (partOneDone) {
            DoSeek();
            if (ally && GameModel::HandContains(ally) && ally->CanCast()) {
                GameModel::RemoveHand(ally);
                EnterAsSpark(ally);
            }
        }
        MoveCastCardToGraveyard();
    }
    Card AI_PickBestTarget() override { return AI_PickMostExpensive(GetTargets()); }
};
