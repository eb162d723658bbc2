#include "cardmodel/SpecificCard.h"

// When Packmaster's Pauldron loses durability, your Vorrak allies gain 1 attack. 1D: A friendly Vorrak ally has +1
// attack this turn.
struct tz168 final : SpecificCard {
    Card buffed;
    bool wasTargeted = false;  // and nothing else since

    void Init() override {
        Armor("Packmaster's Pauldron", {.cost = 5,
                                        .defense = 1,
                                        .durability = 4,
                                        .rarity = Uncommon,
                                        .use = Vorrak,
                                        .abilityCost = 1,
                                        .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    CardList GetAbilityTargets() override {
        return Where(MyAllies(CardSubTypeEnum::Vorrak),
                     [this](Card ally) { return ally->CanBeTargetedBy(MyHero(), false); });
    }
    void OnUseAbility() override {
        buffed = FirstTarget();
        LoseDurability();
    }
    int GetAttackValueChange(Card card) override { return card == buffed ? 1 : 0; }
    void OnTurnEnd() override { buffed = {}; }
    void OnLostDurability(Card card) override {
        if (card == parent) StirThePack();
    }
    void OnTargeted(Card, Card target) override { wasTargeted = target == parent; }
    // Destroyed by a card that aimed at it, it goes without losing durability first.
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card == parent && wasTargeted) StirThePack();
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }

private:
    void StirThePack() const {
        if (!PassivesOn()) return;
        for (Card ally : MyAllies(CardSubTypeEnum::Vorrak)) ally->GainBaseAttack(1);
    }
};
