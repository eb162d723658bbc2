#include "cardmodel/SpecificCard.h"

// Destroy all attachments.
struct om065 final : SpecificCard {
    void Init() override { Ability("Mass Purification", {.cost = 5, .rarity = Common, .use = Priest}); }
    void OnCast() override {
        CardList hosts = HeroesAndAllies();
        for (const CardList* items : {&GameModel::Items(), &GameModel::EnemyItems()})
            hosts.Add(Where(*items, [](Card item) { return !item->IsShip(); }));
        for (Card host : hosts) host->RemoveAttachCards(host->OwnerSide);
        MoveCastCardToGraveyard();
    }
};
