#include "cardmodel/SpecificCard.h"

// Play from your fourth turn on. 0VA: Controller: Use only if an Undead ally left your graveyard this turn. Renew 3 of
// your resources. 2VA: Opponent: Put an ally from a graveyard with 3 or more cards into your hand.
struct tz196 final : SpecificCard {
    void Init() override {
        Location("Kiruth: Thaddeus' Vault", {.rarity = Common, .use = Shadow});
        parent->UsesShadowEnergy = true;
    }
    bool CanCast() override { return GameModel::CanCastLocation(4, parent); }
    int AbilityCost() override { return IsMyTurn() ? 0 : 2; }
    int NumberOfAbilityTargets() override { return IsMyTurn() ? 0 : 1; }
    bool CanUseAbility() override {
        if (IsMyTurn()) return GameModel::Data().UndeadAllyLeftMyGraveyardThisTurn;
        return !GameModel::IsHandFull(TheirSide()) && !GetAbilityTargets().IsEmpty();
    }
    CardList GetAbilityTargets() override {
        CardList allies;
        for (OwnerSideEnum side : {MySide(), TheirSide()})
            if (GameModel::Graveyard(side).Count() > 2)
                allies.Add(Where(GameModel::Graveyard(side), [](Card card) { return card->IsAlly(); }));
        return allies;
    }
    void OnUseAbility() override {
        if (IsMyTurn()) return GameModel::RenewResources(3);
        CloseGraveyard();
        Card ally = FirstTarget();
        if (!ally || (!IsMine(ally) && !GameModel::CheckCanReturnToHandFromGraveyard(ally))) return;
        GameModel::RemoveGraveyard(ally, true);
        ally->OwnerSide = TheirSide();
        GameModel::AddHand(ally);
        UpdateHand(false);
    }
};
