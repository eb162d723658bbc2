#include "cardsets/ki/Families.h"

// While Shoreside Cutter has a crew, it deals 1 damage to enemy allies that enter play. 1D: An ally from your hand or
// in play joins the crew.
struct ki197 final : RecruitingShip {
    void Init() override {
        Ship("Shoreside Cutter", {.cost = 3,
                                  .durability = 3,
                                  .rarity = Uncommon,
                                  .use = Warrior | Rogue,
                                  .abilityCost = 1,
                                  .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    CardList GetAbilityTargets() override {
        CardList all = HandAllies();
        all.Add(
            Where(GameModel::Allies(), [](Card ally) { return ally->CanBeTargetedBy(GameModel::GetHero(), false); }));
        return all;
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        const bool isInRange = card->IsAlly() && !IsMine(card) && CrewSize() > 0;
        if (isInRange && GameModel::CheckCanUseAbilities(parent)) SpellDamage(card, 1);
        SpecificCard::OnSummonedOrEnteredPlay(card);
    }
};
