#include "cardsets/ki/Families.h"

// Duration 1. 0: A crew member of your ship returns to play until the end of your turn. It is ready and has meek.
struct ki153 final : LastingSupport<1> {
    Card usedOn;

    void Init() override {
        Support("Shoreline Skirmish",
                {.cost = 3, .rarity = Common, .use = Neutral, .abilityCost = 0, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        if (!MyShip()) return {};
        return Where(MyShip()->Script().Crew(), [this](Card crew) { return CanTarget(crew); });
    }
    void OnUseAbility() override {
        Card crew = FirstTarget();
        if (!crew || !crew->listedIn || !crew->CanCast()) return;
        GameModel::ReturnCrewToPlay(crew);
        if (!GameModel::AlliesContains(crew)) return;  // a trap has sent it away
        crew->MakeReadied();
        crew->Keywords |= Meek;
        usedOn = crew;
    }
    void OnCardReset(Card card) override {
        if (card == usedOn) usedOn = Card();
    }
    void OnDestroyed(Card card, OwnerSideEnum) override { OnCardReset(card); }
    void OnTurnEnd() override {
        Card crew = std::exchange(usedOn, Card());
        if (crew && MyShip() && MyAllies().Contains(crew)) GameModel::AllyJoinsCrewFromPlay(MyShip(), crew, false);
    }
};
