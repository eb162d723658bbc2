#include "cardmodel/SpecificCard.h"

// Deal 5 + X Electric damage to an enemy ally, where X is the number of Shadowbolts in your graveyard. Your hero gains
// 1 shadow energy.
struct tz068 final : SpecificCard {
    void Init() override { Ability("Shadowbolt", {.cost = 4, .rarity = Uncommon, .use = Mage, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    void OnCast() override {
        SpellDamage(FirstTarget(), 5 + ExtraDamage(), Electric);
        MyHero()->SetShadowEnergy(MyHero()->ShadowEnergy + 1);
        MoveCastCardToGraveyard();
    }
    std::string GetPopupContentForCard(Card check) override {
        return check == parent ? Popup("Extra Damage", std::string("X = ").append(std::to_string(ExtraDamage()))) : "";
    }
    Card AI_PickBestTarget() override { return BestTargetForDamage(GetTargets(), 5 + ExtraDamage()); }

private:
    int ExtraDamage() const {
        return Where(GameModel::Graveyard(), [this](Card card) { return card->IsSameCard(parent); }).Count();
    }
};
