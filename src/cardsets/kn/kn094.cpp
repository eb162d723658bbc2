#include "cardmodel/SpecificCard.h"

// Attach to an enemy ally. It is set ablaze. When Embers of the Just is destroyed by one of your abilities or items
// that targeted it, return it to your hand and deal 4 Arcane damage to an enemy ally.
//
// On its way back it lies among the items, as a card whose ability its controller uses at once.
struct kn094 final : SpecificCard {
    bool wasTargeted = false;
    Card lastTargeter;
    bool isReturning = false;

    void Init() override {
        Attachment("Embers of the Just", {.cost = 2, .rarity = Common, .use = Priest, .targets = 1});
    }
    CardList GetTargets() override { return GetTargets_EnemyAllies_ForAttachment(); }
    void OnCast() override {
        SpecificCard::OnCast();
        if (Card host = FirstTarget(); host && Afflicts(host)) host->SetOnFire(MyHero());
    }
    void OnTargeted(Card targeter, Card target) override {
        if (!IsMyTurn() || targeter->IsAlly()) return;
        if (target->IsAbility())
            wasTargeted = target == parent, lastTargeter = targeter;
        else if (targeter != lastTargeter)
            wasTargeted = false;
    }
    void OnTurnEnd() override { wasTargeted = false; }
    void Detach(bool dontKill, bool parentLeftPlay) override {
        if (dontKill || !wasTargeted || !IsMyTurn()) return SpecificCard::Detach(dontKill, parentLeftPlay);
        SpecificCard::Detach(true, parentLeftPlay);
        GameModel::OnDestroyed(parent, MySide());
        parent->AttachedTo = {};
        parent->isDying = wasTargeted = false;
        isReturning = true;
        GameModel::AddItem(parent);
        UpdateHand(false);
        GameModel::QueuePart2(parent);
        GameModel::GetActionReadyCards();
    }
    int AbilityCost() override { return isReturning ? 0 : 999; }
    int NumberOfAbilityTargets() override { return isReturning && !GetAbilityTargets().IsEmpty() ? 1 : 0; }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    bool CanUseAbility() override { return isReturning; }
    bool ShowDoneInsteadOfCancel() override { return GameModel::Data().IsAbility; }
    void OnUseAbility() override {
        Card target = FirstTarget();
        if (target && !GameModel::CheckImmuneToEnemyAttachments(target)) SpellDamage(target, 4, Arcane);
        Return();
    }
    bool OnCanceled() override {
        if (!isReturning) return true;
        Return();
        return false;
    }

private:
    void Return() {
        GameModel::RemoveItem(parent);
        if (GameModel::IsHandFull(MySide())) return GameModel::AddGraveyard(parent);
        GameModel::AddHand(parent);
        parent->ResetCard(OwnerSideEnum::Unset);
    }
};
