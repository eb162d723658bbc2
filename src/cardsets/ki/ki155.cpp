#include "cardmodel/SpecificCard.h"

// Destroy a ship, or an item that costs 2 or less and isn't a trap. From a ship, exile the crew members that cost the
// least and the most.
struct ki155 final : SpecificCard {
    void Init() override { Ability("Kraken Attack", {.cost = 2, .rarity = Common, .use = Neutral, .targets = 1}); }
    CardList GetTargets() override {
        CardList items = GameModel::Items();
        items.Add(GameModel::EnemyItems());
        return Where(items, [this](Card item) {
            return item->IsItem() && !item->IsA(CardSubTypeEnum::Trap) && (item->IsShip() || item->CastCost <= 2) &&
                   CanTarget(item);
        });
    }
    void OnCast() override {
        if (Card item = FirstTarget(); item && GameModel::CheckCanItemBeDestroyed(item)) {
            auto exile = [item](auto rate) {
                if (Card crew = Best(item->Script().Crew(), rate)) GameModel::Exile(crew, true, false);
            };
            exile([](Card crew) { return -crew->CastCost; });
            exile([](Card crew) { return int(crew->CastCost); });
            item->DestroyCard();
        }
        MoveCastCardToGraveyard();
    }
};
