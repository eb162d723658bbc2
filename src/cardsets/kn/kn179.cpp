#include "cardmodel/SpecificCard.h"

// Cards that you discard from your deck go to the bottom of it instead of your graveyard. 1D: During your opponent's
// next turn, ability damage to your hero is also dealt to the enemy hero.
struct kn179 final : SpecificCard {
    bool abilityUsed = false;

    void Init() override {
        Armor("Voidwalker's Gauntlet", {.cost = 4, .defense = 1, .durability = 4, .rarity = Epic, .use = Neutral});
        parent->UsesDurability = true;
    }
    void OnDiscardFromDeck(OwnerSideEnum side, Card discardedCard) override {
        if (side != MySide() || !GameModel::GraveyardContains(discardedCard) || !PassivesOn()) return;
        GameModel::RemoveGraveyard(discardedCard, true);
        PutUnderOwnersDeck(discardedCard);
    }
    void OnUseAbility() override {
        abilityUsed = true;
        LoseDurability();
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        const bool isOfAbility = !di.IsCombatDamage && di.DamageType != AttackTypeEnum::EmptyDeck &&
                                 di.DamageType != AttackTypeEnum::HealthReduction;
        if (isOfAbility && IsMirrored(damagedCard))
            TheirHero()->Damage(di.Damage, di.Source, di.IsCombatDamage, di.IsCantBeReduced, di.DamageType);
    }
    void OnTurnStart() override { abilityUsed = false; }
    std::string GetPopupContentForCard(Card check) override {
        return IsMirrored(check) ? Popup("Ability damage to this hero is also dealt to your hero.") : "";
    }

private:
    bool IsMirrored(Card card) const { return abilityUsed && !IsMyTurn() && card == MyHero(); }
};
