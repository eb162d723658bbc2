#include "cardmodel/SpecificCard.h"

// Mojorge, Obsidian Knight has haste while your hero has less than 15 health. When he is summoned, destroy the active
// location, discard your hand and draw 3 cards.
struct cp059 final : SpecificCard {
    void Init() override {
        Ally("Mojorge, Obsidian Knight",
             {.cost = 6, .attack = 3, .health = 5, .sub = Templar, .rarity = Legendary, .use = Human, .unique = true});
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (!PassivesOn()) return;
        Destroy(GameModel::GetActiveLocation());
        // A trap may have sent him back to the hand, from where a second part would cast him again.
        if (GameModel::AlliesContains(parent)) GameModel::QueuePart2(parent);
    }
    // Part by part, so that each discarded card is seen.
    bool CanUseAbility() override { return false; }
    void OnUseAbility() override {
        if (GameModel::Hand().IsEmpty()) return Draw(3);
        Discard(GameModel::Hand().First());
        GameModel::QueuePart2(parent);
        UpdateHand(true);
    }
    bool CheckHasHaste(Card check) override { return check == parent && MyHero()->CurHealth < 15; }
};
