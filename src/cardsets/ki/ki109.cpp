#include "cardmodel/SpecificCard.h"

// 1: Dolios, Skilled Imposter goes to your opponent's side at the end of this turn. While your opponent controls him,
// their allies have -1 health and can't use abilities.
struct ki109 final : SpecificCard {
    bool abilityUsed = false;

    void Init() override {
        Ally("Dolios, Skilled Imposter", {.cost = 3,
                                          .attack = 3,
                                          .health = 4,
                                          .sub = Outlaw,
                                          .rarity = Rare,
                                          .use = Rogue,
                                          .abilityCost = 1,
                                          .unique = true});
    }
    void OnUseAbility() override { abilityUsed = true; }
    void OnTurnEnd() override {
        if (!std::exchange(abilityUsed, false) || !CanSwitchSides()) return;
        Card self = parent;
        const OwnerSideEnum otherSide = TheirSide();
        GameModel::RemoveAlly(self);
        self->OwnerSide = otherSide;
        GameModel::AddAlly(self, true);
    }
    int GetHealthValueChange(Card card) override { return Sabotages(card) ? -1 : 0; }
    bool CheckCanUseAbilities(Card check) override { return !Sabotages(check); }
    std::string GetPopupContentForCard(Card check) override {
        return Sabotages(check) ? Popup("-1 health and can't activate abilities.") : "";
    }

private:
    bool Sabotages(Card card) const {
        return MySide() != parent->OriginalOwner && !parent->AttachedTo && IsMyAlly(card) && PassivesOn();
    }
    bool CanSwitchSides() const {
        Card ship = GameModel::GetShipForSide(TheirSide());
        return !(ship && ship->HasAttached(parent->CardNumber, parent->CardSet)) &&
               !Any(TheirAllies(), [this](Card ally) { return ally->IsSameCard(parent); });
    }
};
