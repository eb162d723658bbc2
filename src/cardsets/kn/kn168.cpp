#include "cardmodel/SpecificCard.h"

// 2D: Put an Undead ally that costs 3 or less from your graveyard into play, ready to attack. Destroy it at the end of
// this turn.
struct kn168 final : SpecificCard {
    void Init() override {
        Armor("Necromancer's Shroud", {.cost = 3,
                                       .defense = 1,
                                       .durability = 3,
                                       .rarity = Uncommon,
                                       .use = Neutral,
                                       .abilityCost = 2,
                                       .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    bool CanUseAbility() override { return parent->Durability > 1 && !GetAbilityTargets().IsEmpty(); }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Graveyard(),
                     [](Card card) { return card->IsA(Undead) && card->CastCost <= 3 && card->CanCast(); });
    }
    void OnUseAbility() override {
        CloseGraveyard();
        Card undead = FirstTarget();
        ReturnToPlay(undead);
        undead->MakeReadied();
        undead->DiesAtTurnEnd = parent;
        LoseDurability();
        LoseDurability();
    }
};
