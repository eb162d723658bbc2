#include "cardmodel/SpecificCard.h"

// Until your turn after you play Gladiator's Breastplate, your hero and friendly allies have defender. 0VA: An enemy
// ally attacks your hero.
struct cp048 final : SpecificCard {
    bool enteredPlay = false;

    void Init() override {
        Armor("Gladiator's Breastplate", {.cost = 3,
                                          .defense = 2,
                                          .durability = 2,
                                          .rarity = Common,
                                          .use = Neutral,
                                          .abilityCost = 0,
                                          .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    void OnCast() override {
        enteredPlay = true;
        GameModel::AddItem(parent);
    }
    void OnTurnStart() override { enteredPlay = false; }
    bool CheckIsDefender(Card check, Card) override {
        return enteredPlay && IsMine(check) && (check->IsHero() || check->IsAlly()) && PassivesOn();
    }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    void OnUseAbility() override { ForceAttack(FirstTarget(), MyHero()); }
};
