#include "cardmodel/SpecificCard.h"

// Your artifacts that awaken gain 1 health. 0VA: The next artifact of yours that awakens this turn is readied, and you
// lose a resource.
struct tz049 final : SpecificCard {
    bool readiesNext = false;

    void Init() override {
        Ally(
            "Golem Engineer",
            {.cost = 3, .attack = 1, .health = 5, .sub = Aldmor, .rarity = Uncommon, .use = Neutral, .abilityCost = 0});
        parent->DisplayKeywords = Awakens;
        parent->UsesShadowEnergy = true;
    }
    void OnItemBecameAlly(Card ally, CardSubTypeEnum originalSubType, bool isTransformed) override {
        if (originalSubType != CardSubTypeEnum::Artifact || !isTransformed || !IsMine(ally)) return;
        if (PassivesOn()) ally->GainHealth(1);
        if (!std::exchange(readiesNext, false)) return;
        ally->MakeReadied();
        if (GameModel::Resources().IsEmpty()) return;
        Card resource = GameModel::Resources().Last();
        GameModel::RemoveResource(resource);
        if (MatchScreen* screen = GameModel::Game()) screen->MoveCard(resource, MatchScreen::Move::ResourceDestroyed);
        GameModel::UpdateAvailableMana();
    }
    void OnUseAbility() override { readiesNext = true; }
    void OnTurnEnd() override { readiesNext = false; }
};
