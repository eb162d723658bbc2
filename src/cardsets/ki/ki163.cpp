#include "cardmodel/SpecificCard.h"

// When Compelling Boatswain is summoned, an ally from your hand or in play joins the crew of your ship.
struct ki163 final : SpecificCard {
    void Init() override {
        Ally("Compelling Boatswain",
             {.cost = 2, .attack = 2, .health = 3, .sub = Pirate, .rarity = Common, .use = Neutral});
    }
    bool CanCast() override { return true; }
    int NumberOfTargets() override { return MyShip() ? TargetsIfAny() : 0; }
    CardList GetTargets() override {
        CardList all = HandAllies();
        all.Remove(parent);
        all.Add(
            Where(GameModel::Allies(), [](Card ally) { return ally->CanBeTargetedBy(GameModel::GetHero(), false); }));
        return all;
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        JoinCrew(FirstTarget());
    }
};
