#include "cardmodel/SpecificCard.h"

// When Nitish, Darklight Mystic enters play, if your hero has more shadow energy than the enemy hero, the first enemy
// ally becomes a 1/1. 1VA: Exile Nitish and return him to play.
struct ki052 final : SpecificCard {
    void Init() override {
        Ally("Nitish, Darklight Mystic", {.cost = 5,
                                          .attack = 3,
                                          .health = 5,
                                          .sub = Aldmor,
                                          .rarity = Epic,
                                          .use = Neutral,
                                          .abilityCost = 1,
                                          .unique = true});
        parent->UsesShadowEnergy = true;
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (card != parent || MyHero()->ShadowEnergy <= TheirHero()->ShadowEnergy || !PassivesOn()) return;
        Card ally = TheirAllies().FirstOrNone();
        if (!ally) return;
        if (ally->Attack > 0) ally->BaseAttack = ally->Attack = ally->OriginalAttack = 1;
        ally->BaseHealth = ally->MaxHealth = ally->CurHealth = ally->OriginalHealth = 1;
        ally->UpdateAttack();
        ally->UpdateHealth();
    }
    void OnUseAbility() override {
        Card self = parent;
        const OwnerSideEnum side = MySide();
        GameModel::Exile(self, true, false);
        GameModel::ReturnToTheGame(self);
        self->SummonedAlready = true;
        self->OwnerSide = side;
        GameModel::AddAllyWithoutSummoning(self);
    }
};
