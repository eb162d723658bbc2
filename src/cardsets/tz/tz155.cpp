#include "cardmodel/SpecificCard.h"

// 1VA: Exile an item from a graveyard. Deal 2 damage to target ally. Scrap Cannoneer gains 1 durability. At 4
// durability, it awakens and your hero gains 2 shadow energy.
struct tz155 final : SpecificCard {
    bool isPartTwo = false;

    void Init() override {
        Artifact("Scrap Cannoneer",
                 {.cost = 2, .durability = 1, .rarity = Common, .use = Neutral, .abilityCost = 1, .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
        parent->DisplayKeywords = Awakens;
    }
    bool CanBeCanceled() override { return false; }
    // The first part may have cost the last ally its life.
    int NumberOfAbilityTargets() override { return !isPartTwo || !GetAbilityTargets().IsEmpty(); }
    bool CanUseAbility() override {
        return parent->IsItem() && !GetTargets_AllAllies().IsEmpty() && SpecificCard::CanUseAbility();
    }
    CardList GetAbilityTargets() override {
        return isPartTwo ? GetTargets_AllAllies() : InGraveyards([](Card card) { return card->IsItem(); });
    }
    void OnUseAbility() override {
        if (!std::exchange(isPartTwo, !isPartTwo)) {
            CloseGraveyard();
            if (FirstTarget()) GameModel::ExileFromGraveyard(FirstTarget());
            return GameModel::QueuePart2(parent);
        }
        SpellDamage(FirstTarget(), 2);
        GainDurability(parent, 1);
        if (parent->Durability < 4) return;
        GameModel::Awaken(parent);
        MyHero()->SetShadowEnergy(MyHero()->ShadowEnergy + 2);
    }
    void OnTurnStart() override { isPartTwo = false; }
    void OnTurnEnd() override { isPartTwo = false; }
    bool CleanUpWhenNoSecondsLeft() override { return !isPartTwo; }
    float AI_ActionScore() override {
        return GetTargets_EnemyAllies().IsEmpty() ? -100 : SpecificCard::AI_ActionScore();
    }
    Card AI_PickBestTarget() override {
        Card victim = isPartTwo ? AI_PickBestToDamage(GetAbilityTargets(), 2) : Card();
        return victim ? victim : SpecificCard::AI_PickBestTarget();
    }
};
