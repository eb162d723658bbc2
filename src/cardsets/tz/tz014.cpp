#include "cardmodel/SpecificCard.h"

// When you play Vozitian Saboteur, you may exile an item or ability that costs 2 or less. If you do, it goes to the
// graveyard instead of into play.
struct tz014 final : SpecificCard {
    void Init() override {
        Ally("Vozitian Saboteur", {.cost = 2, .attack = 2, .health = 2, .rarity = Common, .use = Human});
    }
    CardList GetTargets() override {
        CardList cards = GetTargets_AllItems();
        cards.Add(GetTargets_AllAbilities());
        return Where(cards, [](Card card) { return card->CastCost <= 2; });
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    void OnCast() override {
        if (targets.IsEmpty()) return GameModel::AddAlly(parent, true);
        GameModel::Exile(FirstTarget(), true, false);
        GameModel::AddGraveyard(parent);
    }
};
