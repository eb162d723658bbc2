#include <array>

#include "cardmodel/SpecificCard.h"
#include "cardmodel/ThisTurn.h"

// When a player's number of resources changes, Southroad Mercenary gains +1 attack, up to twice each turn.
struct cp031 final : SpecificCard {
    std::array<int, 2> resources{};  // as last seen, by side
    ThisTurn<int> gains;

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

private:
    static std::array<int, 2> Count() {
        return {GameModel::Resources(OwnerSideEnum::Player).Count(),
                GameModel::Resources(OwnerSideEnum::Enemy).Count()};
    }
};
