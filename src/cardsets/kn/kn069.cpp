#include "cardmodel/SpecificCard.h"

// Attach to an enemy ally. It has -3 attack and -3 health. When Enslave the Beast leaves play, deal 2 damage to the
// hero on that ally's side.
struct kn069 final : SpecificCard {
    OwnerSideEnum hostSide = OwnerSideEnum::Unset;  // a dead host is back with its owner

    void Init() override {
        Attachment("Enslave the Beast", {.cost = 4, .rarity = Uncommon, .use = Warrior, .targets = 1});
    }
    CardList GetTargets() override { return GetTargets_EnemyAllies_ForAttachment(); }
    void OnCast() override {
        SpecificCard::OnCast();
        Remember();
    }
    void OnBeforeCardCast(Card, bool) override { Remember(); }
    void OnTurnStart() override { Remember(); }
    void OnTurnEnd() override { Remember(); }
    int GetAttackValueChange(Card card) override { return Afflicts(card) ? -3 : 0; }
    int GetHealthValueChange(Card card) override { return Afflicts(card) ? -3 : 0; }
    void Detach(bool dontKill, bool parentLeftPlay) override {
        SpecificCard::Detach(dontKill, parentLeftPlay);
        BlockInput(1);
        if (hostSide != OwnerSideEnum::Unset) DealDamage(GameModel::GetHero(hostSide), 2);
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check, " attack and -3 health."); }

private:
    void Remember() {
        if (parent->listedIn) hostSide = parent->listedIn->OwnerSide;
    }
};
