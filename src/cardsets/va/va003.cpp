#include "cardmodel/SpecificCard.h"

// 4VA: An enemy ally's health becomes 1. Return the topmost Hunter card of your graveyard to your hand.
struct va003 final : SpecificCard {
    void Init() override {
        Hero("Victor Heartstriker", {.health = 28, .use = Human | Hunter, .abilityCost = 4, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    void OnUseAbility() override {
        Card target = FirstTarget();
        if (!IsImmune(target)) target->GainHealth(1 - target->CurHealth);

        if (GameModel::IsHandFull(GameModel::CurSide())) return;
        const CardList hunterCards = Where(GameModel::Graveyard(), IsHunterCard);
        if (hunterCards.IsEmpty() || !GameModel::CheckCanReturnToHandFromGraveyard(hunterCards.Last())) return;
        GameModel::RemoveGraveyard(hunterCards.Last(), true);
        GameModel::AddHand(hunterCards.Last());
    }
    Card AI_PickBestTarget() override { return BestTargetForDamage(GetAbilityTargets(), 99); }

private:
    // The Hunter's block of each set; cards of two classes don't count.
    static bool IsHunterCard(Card card) {
        const int number = card->CardNumber;
        switch (card->CardSet) {
            case CardSet::Vessarite:
            case CardSet::Skeinfall:
            case CardSet::Kindlerise:
                return number >= 81 && number <= 90;
            case CardSet::Omenreach:
                return number >= 51 && number <= 60;
            case CardSet::Tarnholds:
                return number >= 71 && number <= 80;
            case CardSet::Campaign:
                return card->IsAlly() && Has(card->UsableBy, Hunter);
            default:
                return false;
        }
    }
};
