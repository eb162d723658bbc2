#include "cardmodel/SpecificCard.h"

// Draw a card for each of your supports. They become allies with 3 health, and with attack equal to their cost.
struct ki062 final : SpecificCard {
    void Init() override { Ability("Rise of the Banners", {.cost = 2, .rarity = Rare, .use = Warrior}); }
    void OnCast() override {
        CardList supports = Where(GameModel::Items(), [](Card card) { return card->IsSupport(); });
        Draw(supports.Count());
        for (Card support : supports) {
            const int cost = support->CastCost;
            support->ResetCard(false, MySide());
            GameModel::RemoveItem(support);
            support->LoseScript();
            PrintAsAlly(support, {.attack = cost, .health = 3});
            support->Keywords = KeywordAbilities::None;
            support->HasNoAbilities = support->SummonedAlready = true;
            support->UsableBy |= Warrior;
            GameModel::AddAlly(support, true);
            support->RefreshDisplay();
        }
        MoveCastCardToGraveyard();
    }
};
