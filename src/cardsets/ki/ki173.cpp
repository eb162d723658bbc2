#include "cardsets/ki/Families.h"

// Altitude. Wyvern Lancer deals 2 more damage in combat with allies without altitude. 0: Wyvern Lancer gains altitude
// and is exhausted. Use only without altitude.
struct ki173 final : Flyer {
    void Init() override {
        Ally("Wyvern Lancer", {.cost = 3,
                               .attack = 2,
                               .health = 3,
                               .sub = WyvernRider,
                               .rarity = Uncommon,
                               .use = Neutral,
                               .keywords = Altitude,
                               .abilityCost = 0});
        parent->DisplayKeywords = Altitude;
    }
    int GetAttackDamageIncrease(Card check, int) override {
        const GameData& data = GameModel::Data();
        return check == data.Attacker ? Skewers(check, data.Target) : 0;
    }
    int GetDefendDamageIncrease(Card check, int) override {
        const GameData& data = GameModel::Data();
        return check == data.Target ? Skewers(check, data.Attacker) : 0;
    }

private:
    int Skewers(Card striker, Card foe) const {
        return striker == parent && foe && foe->IsAlly() && !foe->HasKeywordAbility(Altitude) && PassivesOn() ? 2 : 0;
    }
};
