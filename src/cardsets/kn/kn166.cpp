/*
 * Armor whose ability takes two picks, first an ally card in a graveyard, then a friendly
 * Homunculus, and exiles the one while strengthening the other.
 */
#include "cardmodel/SpecificCard.h"

// 1D: Exile an ally from a graveyard. A friendly Homunculus gains +1 attack and +1 health.
struct kn166 final : SpecificCard {
    void Init() override {
        Armor("Splicer's Crown", {.cost = 2,
                                  .defense = 1,
                                  .durability = 3,
                                  .rarity = Uncommon,
                                  .use = Neutral,
                                  .abilityCost = 1,
                                  .abilityTargets = 2});
        parent->UsesDurability = true;
    }
    CardList GetAbilityTargets() override {
        if (targets.IsEmpty()) return InGraveyards([](Card card) { return card->IsAlly(); });
        // Reached only once the first pick is made, so the graveyard closes before the choice
        // moves to allies in play.
        CloseGraveyard();
        return GetTargets_FriendlyTypeAllies(Homunculus);
    }
    void OnUseAbility() override {
        if (FirstTarget()) GameModel::ExileFromGraveyard(FirstTarget());
        // Independent of the exile: with one pick the card is still exiled and nobody gains.
        if (targets.Count() == 2) Gain(targets[1], 1, 1);
        ClearTargets();
        LoseDurability();
    }
};
