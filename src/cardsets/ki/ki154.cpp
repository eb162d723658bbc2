#include "cardsets/ki/Families.h"

// Duration 2. 1: Up to two crew members of your ship return to play. They join the crew again when the duration ends.
struct ki154 final : LastingSupport<2> {
    CardList ashore;

    void Init() override {
        Support("Docked and Loaded",
                {.cost = 3, .rarity = Common, .use = Neutral, .abilityCost = 1, .abilityTargets = 2});
    }
    CardList GetAbilityTargets() override {
        if (!MyShip()) return {};
        return Where(MyShip()->Script().Crew(),
                     [this](Card crew) { return !targets.Contains(crew) && CanTarget(crew); });
    }
    void OnUseAbility() override {
        for (Card crew : CardList(targets)) {
            if (!crew->listedIn || !crew->CanCast()) continue;
            GameModel::ReturnCrewToPlay(crew);
            if (GameModel::AlliesContains(crew)) ashore.Add(crew);  // else a trap has sent it away
        }
        ClearTargets();
    }
    void OnCardReset(Card card) override { ashore.Remove(card); }
    void OnDestroyed(Card card, OwnerSideEnum) override { ashore.Remove(card); }
    void OnLastTurn() override {
        for (Card crew : CardList(ashore))
            if (MyShip() && MyAllies().Contains(crew)) GameModel::AllyJoinsCrewFromPlay(MyShip(), crew, false);
    }
};
