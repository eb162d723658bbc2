#include "cardmodel/SpecificCard.h"

// When Saltfang's Clawbook is played, seek a Vorrak ability that costs 3 or more and doesn't attach to a hero. 1VA: Put
// a Vorrak ability that costs 3 or more from any graveyard into your hand. Exile Saltfang's Clawbook.
struct ki116 final : SpecificCard {
    void Init() override {
        Artifact("Saltfang's Clawbook",
                 {.cost = 2, .rarity = Common, .use = Vorrak, .abilityCost = 1, .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    bool CanCast() override { return CanCastOnlyOneItem(); }
    int NumberOfTargets() override {
        return !IsInPlay() && !GameModel::Deck().IsEmpty() && !GameModel::IsHandFull(GameModel::CurSide()) &&
               PassivesOn();
    }
    CardList GetTargets() override {
        return Where(GameModel::Deck(), [](Card card) {
            return IsScratched(card) && (!card->IsAttachment() || AttachesToAlliesOnly(card));
        });
    }
    CardList GetAbilityTargets() override { return IsInPlay() ? InGraveyards(IsScratched) : GetTargets(); }
    int NumberOfAbilityTargets() override { return IsInPlay() ? 1 : NumberOfTargets(); }
    bool CanUseAbility() override {
        return !GetAbilityTargets().IsEmpty() && !GameModel::IsHandFull(GameModel::CurSide());
    }
    void StartTargeting() override { IsInPlay() ? SpecificCard::StartTargeting() : StartTargetingForSeek(); }
    bool CanBeCanceled() override { return false; }
    bool ShowDoneInsteadOfCancel() override { return true; }
    bool DisableDragWhenCast() override { return true; }
    void OnCast() override {
        GameModel::AddItem(parent);
        if (PassivesOn()) DoSeek();
    }
    void OnUseAbility() override {
        if (!FirstTarget()) return;
        TakeFromGraveyard(FirstTarget());
        UpdateHand(false);
        GameModel::Exile(parent, true, false);
    }

private:
    bool IsInPlay() const { return GameModel::ItemsContains(parent); }
    static bool IsScratched(Card card) {
        return card->IsAbility() && Has(card->UsableBy, Vorrak) && card->CastCost > 2;
    }
};
