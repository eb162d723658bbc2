#include "cardmodel/SpecificCard.h"

// When a Kyberian ally fights the enemy hero, deal 1 damage to that hero and Kyberian Wine gains +1 durability. 2D:
// Return a Kyberian ally from your graveyard to play as a 1/1 without abilities.
struct ki145 final : SpecificCard {
    void Init() override {
        Artifact("Kyberian Wine",
                 {.cost = 1, .durability = 1, .rarity = Common, .use = Shadow, .abilityCost = 2, .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    void OnExitCombat(Card attacker, Card target) override {
        Card foe = FoeOf(TheirHero(), attacker, target);
        if (!foe || !foe->IsA(Kyberian) || !PassivesOn()) return;
        SpellDamage(TheirHero(), 1);
        GainDurability(parent, 1);
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Graveyard(),
                     [](Card card) { return card->IsAlly() && card->IsA(Kyberian) && card->CanCast(); });
    }
    bool CanUseAbility() override { return parent->Durability > 1 && !GetAbilityTargets().IsEmpty(); }
    void OnUseAbility() override {
        Card ally = FirstTarget();
        if (!ally) return;
        CloseGraveyard();
        GameModel::RemoveGraveyard(ally, true);
        EnterAsPlainAlly(ally, {.sub = Kyberian, .attackType = ally->AttackType, .attack = 1, .health = 1},
                         "Returned to play with no abilities.");
        for (int i = 0; i < 2; ++i) LoseDurability();
    }
};
