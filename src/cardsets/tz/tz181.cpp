#include "cardmodel/SpecificCard.h"

// Play from your second turn on. 0VA: Controller: Destroy a friendly Twilight Tribe ally, then seek a Twilight Tribe
// card and lose 1 shadow energy. 1VA: Opponent: Use only if an enemy Twilight Tribe ally was killed this turn. Your
// allies gain 1 health.
struct tz181 final : SpecificCard {
    bool isPartTwo = false;

    void Init() override {
        Location("Lorhon: Twilight Encampment", {.rarity = Common, .use = Human});
        parent->UsesShadowEnergy = true;
    }
    bool CanCast() override { return GameModel::CanCastLocation(2, parent); }
    int AbilityCost() override { return IsMyTurn() ? 0 : 1; }
    bool CanUseAbility() override {
        if (!IsMyTurn()) return GameModel::Data().OpposingTwilightAllyWasKilledThisTurn;
        return isPartTwo || !GetAbilityTargets().IsEmpty();
    }
    int NumberOfAbilityTargets() override { return IsMyTurn() && !(isPartTwo && GameModel::Deck().IsEmpty()); }
    CardList GetAbilityTargets() override {
        if (!IsMyTurn()) return {};
        if (isPartTwo) return Where(GameModel::Deck(), [](Card card) { return card->IsA(TwilightTribe); });
        return Where(GetTargets_FriendlyTypeAllies(TwilightTribe), [](Card ally) { return ally->CanBeDamaged(false); });
    }
    bool CanBeCanceled() override { return !isPartTwo; }
    void StartTargeting() override { isPartTwo ? StartTargetingForSeek() : SpecificCard::StartTargeting(); }
    void OnUseAbility() override {
        if (!IsMyTurn()) {
            for (Card ally : CardList(TheirAllies()))
                if (ally->CurHealth > 0) ally->GainHealth(1);
        } else if (!isPartTwo) {
            BlockInput(1);
            SpellDamage(FirstTarget(), 99);
            isPartTwo = true;
            GameModel::QueuePart2(parent);
        } else {
            const bool hasFound = !targets.IsEmpty();
            DoSeek(true);
            if (hasFound) MyHero()->SetShadowEnergy(MyHero()->ShadowEnergy - 1);
            isPartTwo = false;
        }
    }
    void OnTurnEnd() override { isPartTwo = false; }
    Card AI_PickBestTarget() override {
        if (!IsMyTurn()) return SpecificCard::AI_PickBestTarget();
        return isPartTwo ? AI_PickMostExpensive(GetAbilityTargets()) : AI_PickCheapest(GetAbilityTargets());
    }
};
