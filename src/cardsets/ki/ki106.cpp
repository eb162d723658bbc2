#include "cardmodel/SpecificCard.h"

// When an ally with ambush or stealth is destroyed, Drexel's Ledger gains +1 durability. 2D: A friendly ally with
// ambush or stealth gains +2 attack.
struct ki106 final : SpecificCard {
    void Init() override {
        Artifact("Drexel's Ledger",
                 {.cost = 1, .durability = 1, .rarity = Common, .use = Rogue, .abilityCost = 2, .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card->IsAlly() && HasAmbushOrStealth(card) && PassivesOn()) GainDurability(parent, 1);
    }
    CardList GetAbilityTargets() override { return Where(GetTargets_FriendlyAllies(), HasAmbushOrStealth); }
    bool CanUseAbility() override { return parent->Durability > 1 && !GetAbilityTargets().IsEmpty(); }
    void OnUseAbility() override {
        if (!FirstTarget()) return;
        FirstTarget()->GainBaseAttack(2);
        for (int i = 0; i < 2; ++i) LoseDurability();
    }

private:
    static bool HasAmbushOrStealth(Card card) {
        return GameModel::CheckHasAmbush(card) || GameModel::CheckHasStealth(card);
    }
};
