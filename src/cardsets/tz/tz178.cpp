#include "cardmodel/SpecificCard.h"

// Has +1 attack while you control a Warrior support. When you play Training Sword, seek a Warrior support and play it
// without paying its cost.
struct tz178 final : SpecificCard {
    bool isSeeking = false;

    void Init() override {
        Weapon("Training Sword", {.cost = 6,
                                  .attack = 1,
                                  .durability = 5,
                                  .rarity = Uncommon,
                                  .use = Warrior,
                                  .abilityCost = 0,
                                  .abilityTargets = 1});
        parent->DisplayKeywords = Seek;
    }
    void OnCast() override {
        const bool isSummoned = !parent->SummonedAlready && PassivesOn();
        GameModel::AddItem(parent);
        if (!isSummoned || GameModel::Deck().IsEmpty()) return;
        isSeeking = true;
        GameModel::QueuePart2(parent);
    }
    // The ability is only the seek that follows the cast.
    bool CanUseAbility() override { return isSeeking; }
    CardList GetAbilityTargets() override { return Where(GameModel::Deck(), IsWarriorSupport); }
    void StartTargeting() override { StartTargetingForSeek(); }
    bool CanBeCanceled() override { return false; }
    bool ShowDoneInsteadOfCancel() override { return true; }
    void OnUseAbility() override {
        isSeeking = false;
        Card support = FirstTarget();
        DoSeek();
        if (support && GameModel::HandContains(support) && support->CanCast()) GameModel::QueuePart2(support);
    }
    int GetAttackValueChange(Card card) override {
        return card == parent && Any(MyItems(), IsWarriorSupport) && PassivesOn() ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }

private:
    static bool IsWarriorSupport(Card card) {
        return card->IsAbility() && card->IsSupport() && card->UsableBy == Warrior;
    }
};
