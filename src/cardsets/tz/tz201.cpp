#include "cardmodel/SpecificCard.h"

// When Warner, Throneless King is summoned, he gets each of these keywords that one of your allies has, and gains 1
// attack for each: ambush, defender, haste, protector, shroud, steadfast.
struct tz201 final : SpecificCard {
    bool hasAmbush = false, hasDefender = false, hasHaste = false, hasProtector = false, hasSteadfast = false;

    void Init() override {
        Ally("Warner, Throneless King",
             {.cost = 6, .attack = 2, .health = 7, .rarity = Legendary, .use = Human, .unique = true});
    }
    void OnCast() override {
        bool hasShroud = false;
        if (PassivesOn())
            for (Card ally : MyAllies()) {
                hasAmbush |= GameModel::CheckHasAmbush(ally);
                hasDefender |= GameModel::CheckIsDefender(ally);
                hasHaste |= GameModel::CheckHasHaste(ally);
                hasProtector |= GameModel::CheckIsProtector(ally);
                hasShroud |= GameModel::CheckHasShroud(ally);
                hasSteadfast |= GameModel::CheckHasSteadfast(ally);
            }
        GameModel::AddAlly(parent, true);
        if (hasShroud && GameModel::AlliesContains(parent)) parent->SetKeywordAbility(Shroud);
        Gain(parent, hasAmbush + hasDefender + hasHaste + hasProtector + hasShroud + hasSteadfast, 0);
    }
    bool CheckHasAmbush(Card check) override { return check == parent && hasAmbush && PassivesOn(); }
    bool CheckIsDefender(Card check, Card) override { return check == parent && hasDefender && PassivesOn(); }
    bool CheckHasHaste(Card check) override { return check == parent && hasHaste && PassivesOn(); }
    bool CheckIsProtector(Card check) override { return check == parent && hasProtector && PassivesOn(); }
    bool CheckHasSteadfast(Card check) override { return check == parent && hasSteadfast && PassivesOn(); }
};
