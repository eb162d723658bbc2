#include "cardmodel/SpecificCard.h"

// When Anmor's Elixir is played, if you have no weapon and no trap, draw a card. 0: Destroy one of your resources.
// Draw a card.
struct kn082 final : SpecificCard {
    void Init() override { Artifact("Anmor's Elixir", {.cost = 1, .rarity = Common, .use = Hunter, .abilityCost = 0}); }
    void OnCast() override {
        GameModel::AddItem(parent);
        auto isTool = [](Card item) { return item->IsWeapon() || item->IsA(CardSubTypeEnum::Trap); };
        if (Where(MyItems(), isTool).IsEmpty() && PassivesOn()) Draw();
    }
    bool CanUseAbility() override { return !GameModel::Resources().IsEmpty(); }
    void OnUseAbility() override {
        DestroyResource(MySide());
        Draw();
    }
};
