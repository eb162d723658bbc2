#include "cardmodel/SpecificCard.h"

// Play from your sixth turn on. 1VA: Controller: Shuffle a friendly ally into its owner's deck, then seek an ally that
// costs 1 more. It is summoned at the end of the turn. 2VA: Opponent: Your weapon and allies have +1 attack this turn.
// When an enemy ally is killed, take control of this location.
struct tz200 final : SpecificCard {
    bool isPartTwo = false;
    bool isAura = false;  // of the opponent's use
    int soughtCost = 0;
    Card comingAlly;  // exiled until the end of the turn

    void Init() override {
        Location("The Wilds: Hall of Doors", {.rarity = Uncommon, .use = Neutral});
        parent->UsesShadowEnergy = true;
    }
    bool CanCast() override { return GameModel::CanCastLocation(6, parent); }
    int AbilityCost() override { return IsMyTurn() ? 1 : 2; }
    int NumberOfAbilityTargets() override { return IsMyTurn() ? 1 : 0; }
    bool CanUseAbility() override {
        return !IsMyTurn() || isPartTwo ||
               (!GetAbilityTargets().IsEmpty() && !GameModel::Deck().IsEmpty() && !GameModel::IsHandFull(MySide()));
    }
    CardList GetAbilityTargets() override {
        if (isPartTwo)
            return Where(GameModel::Deck(),
                         [this](Card card) { return card->IsAlly() && card->CastCost == soughtCost; });
        return Where(GetTargets_FriendlyAllies(),
                     [](Card ally) { return !IsImmune(ally) && !GameModel::CheckHasSteadfast(ally); });
    }
    bool CanBeCanceled() override { return !isPartTwo; }
    void StartTargeting() override { isPartTwo ? StartTargetingForSeek() : SpecificCard::StartTargeting(); }
    void OnUseAbility() override {
        if (!IsMyTurn()) {
            isAura = true;
        } else if (!std::exchange(isPartTwo, !isPartTwo)) {
            soughtCost = FirstTarget()->CastCost + 1;
            ShuffleAllyIntoItsOwnersDeck(FirstTarget());
            GameModel::QueuePart2(parent);
        } else {
            Card ally = FirstTarget();
            DoSeek(true);
            if (!ally || !GameModel::HandContains(ally)) return;
            comingAlly = ally;
            GameModel::Exile(ally, true, false);
        }
    }
    void OnTurnEnd() override {
        isAura = isPartTwo = false;
        Card ally = std::exchange(comingAlly, {});
        if (!ally || !GameModel::RemovedContains(ally) || GameModel::GetActiveLocation() != parent || !ally->CanCast())
            return;
        ally->SummonedAlready = true;
        GameModel::RemoveRemoved(ally);
        GameModel::AddAlly(ally, true);
    }
    int GetAttackValueChange(Card card) override {
        return isAura && !IsMine(card) && (card->IsAlly() || card->IsWeapon()) ? 1 : 0;
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (!isAura || damagedCard->OwnerSide == GameModel::CurSide() || !IsFatal(di, di.Source, damagedCard)) return;
        isAura = false;
        parent->OwnerSide = GameModel::CurSide();
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
    Card AI_PickBestTarget() override {
        return IsMyTurn() && !isPartTwo ? AI_PickCheapest(GetAbilityTargets()) : SpecificCard::AI_PickBestTarget();
    }
};
