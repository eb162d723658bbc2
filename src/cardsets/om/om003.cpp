#include "cardmodel/SpecificCard.h"

// 2: Return an attachment to its owner's hand.
struct om003 final : SpecificCard {
    void Init() override {
        Ally("Mystic of the Vale", {.cost = 4,
                                    .attack = 2,
                                    .health = 6,
                                    .rarity = Uncommon,
                                    .use = Human,
                                    .abilityCost = 2,
                                    .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override { return GetTargets_AllAttachments(); }
    void OnUseAbility() override {
        if (CheckHandSize(FirstTarget(), true)) FirstTarget()->ReturnToHand(true);
    }
    Card AI_PickBestTarget() override {
        const CardList attachments = GetAbilityTargets();
        Card theirs = Where(attachments, [this](Card card) { return !IsMine(card); }).FirstOrNone();
        return theirs ? theirs : attachments.FirstOrNone();
    }
};
