#include <array>

#include "cardmodel/SpecificCard.h"

// When a player's number of resources changes, Southroad Mercenary gains +1 attack, up to twice each turn.
struct cp031 final : SpecificCard {
    std::array<int, 2> resources{};  // as last seen, by side
    int gains = 0;                   // this turn

    void Init() override {
        Ally("Southroad Mercenary",
             {.cost = 3, .attack = 0, .health = 6, .sub = Outlaw, .rarity = Common, .use = Neutral});
    }
    void OnSummonedOrEnteredPlay(Card) override { resources = Count(); }
    void OnResourcesChanged() override {
        const std::array<int, 2> now = Count();
        for (std::size_t side = 0; side < now.size(); ++side) {
            if (now[side] == resources[side] || gains == 2 || !PassivesOn()) continue;
            ++gains;
            parent->GainBaseAttack(1);
        }
        resources = now;
    }
    void OnTurnStart() override { gains = 0; }
    void OnTurnEnd() override { gains = 0; }

private:
    static std::array<int, 2> Count() {
        return {GameModel::Resources(OwnerSideEnum::Player).Count(),
                GameModel::Resources(OwnerSideEnum::Enemy).Count()};
    }
};
