#include "cardmodel/SpecificCard.h"

// Play from your fifth turn on. Items and attachments that are destroyed are exiled. Artifacts of its controller's
// opponent have sustain: 1 resource. 2VA: Controller: Return a friendly ally to your hand. 0VA: Opponent: Destroy one
// of your artifacts.
struct tz193 final : SpecificCard {
    CardList itemsToExile;

    void Init() override {
        Location("Shold: Tempest Gorge", {.rarity = Common, .use = Neutral, .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    bool CanCast() override { return GameModel::CanCastLocation(5, parent); }
    int AbilityCost() override { return IsMyTurn() ? 2 : 0; }
    CardList GetAbilityTargets() override {
        auto isTargetable = [](Card card) { return card->CanBeTargetedBy(GameModel::GetHero(), false); };
        if (!IsMyTurn())
            return Where(TheirItems(), [&](Card item) { return item->IsArtifact() && isTargetable(item); });
        return GameModel::IsHandFull(MySide()) ? CardList() : Where(MyAllies(), isTargetable);
    }
    void OnUseAbility() override {
        Card card = FirstTarget();
        if (!card) return;
        if (!IsMyTurn()) return Destroy(card);
        if (!IsImmune(card) && !GameModel::CheckHasSteadfast(card) && !GameModel::IsHandFull(MySide()))
            GameModel::ReturnAllyToHandFromPlay(card, false);
    }
    bool PaySustainCost(Card card) override {
        if (!IsWeighedDown(card)) return true;
        if (GameModel::AvailableMana() == 0) {
            card->Damage(99, GameModel::GetHero(card), false, false, AttackTypeEnum::None);
            return false;
        }
        GameModel::SpendResources(1);
        return true;
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card->IsItem()) itemsToExile.Add(card);
    }
    void OnEnterGraveyard(Card card) override {
        if (!itemsToExile.Contains(card)) return;
        itemsToExile.Remove(card);
        if (!GameModel::GraveyardContains(card)) return;
        if (!card->IsShip()) card->RemoveAttachCards(OwnerSideEnum::Unset);
        GameModel::RemoveGraveyard(card, true);
        GameModel::Exile(card, true, false);
    }
    void OnCardDetached(Card, Card removed, bool dontKill, OwnerSideEnum, OwnerSideEnum) override {
        if (dontKill || !removed->IsAttachment()) return;
        if (GameModel::GraveyardContains(removed) || GameModel::IsCardOrphaned(removed))
            GameModel::ExileFromGraveyard(removed);
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsWeighedDown(check) ? Popup("<b>Sustain</b>: 1cc.") : "";
    }

private:
    bool IsWeighedDown(Card card) const { return card->IsArtifact() && !IsMine(card); }
};
