/*
 * Runs one ability in two passes through OnUseAbility, with isPartTwo telling them apart. The
 * first pass discards a card from hand and queues the second, which heals, adds durability and may
 * awaken the golem. Target lists, cancelling and the AI's choice all follow the same flag.
 */
#include "cardmodel/SpecificCard.h"

// 0VA: Discard an ally or item. Heal a hero or ally for 2. Mending Golem gains 1 durability. At 3 durability, it
// awakens and gains shroud.
struct tz153 final : SpecificCard {
    bool isPartTwo = false;

    void Init() override {
        Artifact(
            "Mending Golem",
            {.cost = 3, .durability = 1, .rarity = Uncommon, .use = Neutral, .abilityCost = 0, .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
        parent->DisplayKeywords = Shroud | Awakens;
    }
    bool CanBeCanceled() override { return !isPartTwo; }
    bool CanUseAbility() override { return parent->IsItem() && SpecificCard::CanUseAbility(); }
    CardList GetAbilityTargets() override {
        if (isPartTwo) return GetTargets_DifferentHeroesAndAllies();
        return Where(GameModel::Hand(), [](Card card) { return card->IsAlly() || card->IsItem(); });
    }
    void OnUseAbility() override {
        // The exchange returns the old value while flipping the flag: the first pass reads false
        // and leaves true, the second reads true and leaves false, ready for the next use.
        if (!std::exchange(isPartTwo, !isPartTwo)) {
            Discard(FirstTarget());
            return GameModel::QueuePart2(parent);
        }
        if (Card hurt = FirstTarget()) hurt->Heal(2, MyHero());
        GainDurability(parent, 1);
        // Starting from 1 durability, the second full use reaches 3 and goes on to awaken.
        if (parent->Durability < 3) return;
        GameModel::Awaken(parent);
        parent->SetKeywordAbility(Shroud);
        parent->DisplayKeywords = Awakens;
    }
    // Keeps a use cut short by the end of the turn from making the next one start at the heal.
    void OnTurnEnd() override { isPartTwo = false; }
    float AI_ActionScore() override {
        return AI_PickMostDamagedFriendly(GetTargets_DifferentHeroesAndAllies()) ? SpecificCard::AI_ActionScore()
                                                                                 : -100;
    }
    Card AI_PickBestTarget() override {
        if (!isPartTwo) return AI_PickCheapest(GetAbilityTargets());
        Card hurt = AI_PickMostDamagedFriendly(GetAbilityTargets());
        return hurt ? hurt : SpecificCard::AI_PickBestTarget();
    }
};
