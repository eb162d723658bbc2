#include "cardmodel/SpecificCard.h"

// When your hero or a friendly ally is healed, Godrich's Hymnbook gains +1 durability. 1D: A friendly Templar ally
// gains +1 attack, and a Priest among them +1 health too.
struct ki096 final : SpecificCard {
    void Init() override {
        Artifact("Godrich's Hymnbook",
                 {.cost = 1, .durability = 1, .rarity = Common, .use = Priest, .abilityCost = 1, .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    void OnHealed(Card card, Card, int) override {
        if (IsMine(card) && (card->IsHero() || card->IsAlly()) && PassivesOn()) GainDurability(parent, 1);
    }
    CardList GetAbilityTargets() override { return GetTargets_FriendlyTypeAllies(Templar); }
    bool CanUseAbility() override { return parent->Durability > 0 && !GetAbilityTargets().IsEmpty(); }
    void OnUseAbility() override {
        Card ally = FirstTarget();
        if (!ally) return;
        Gain(ally, 1, Has(ally->UsableBy, Priest) ? 1 : 0);
        LoseDurability();
    }
};
