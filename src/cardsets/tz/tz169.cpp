#include "cardmodel/SpecificCard.h"

// Poison damage to enemies is increased by 1. 1D: An enemy ally is poisoned and takes X damage, where X is the number
// of cards you control but don't own.
struct tz169 final : SpecificCard {
    void Init() override {
        Armor("Poison-laced Gloves", {.cost = 4,
                                      .defense = 1,
                                      .durability = 3,
                                      .rarity = Uncommon,
                                      .use = Rogue,
                                      .abilityCost = 1,
                                      .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    void OnUseAbility() override {
        Card ally = FirstTarget();
        ally->Poison(MyHero());
        if (int stolen = CardsYouControlButDoNotOwn()) SpellDamage(ally, stolen);
        LoseDurability();
    }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum damageType, bool) override {
        return damageType == Poison && IsSusceptible(check) ? -1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        if (check == parent) return Popup(std::string("X = ").append(std::to_string(CardsYouControlButDoNotOwn())));
        return IsSusceptible(check) ? Popup("Poison damage to it is increased by 1.") : "";
    }

private:
    bool IsSusceptible(Card card) const { return (card->IsHero() || card->IsAlly()) && !IsMine(card) && PassivesOn(); }
};
