#include "cardmodel/SpecificCard.h"

// When a friendly ally is destroyed during your turn, heal your hero for 1. 1VA: Return a Kyberian ally from your
// graveyard to play. Your hero takes 4 damage.
struct ki043 final : SpecificCard {
    void Init() override {
        Ally("Kyberian Reviver", {.cost = 3,
                                  .attack = 1,
                                  .health = 6,
                                  .sub = Kyberian,
                                  .rarity = Uncommon,
                                  .use = Shadow,
                                  .abilityCost = 1,
                                  .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        const bool wasMine = card == parent || beforeDestroyedOwnerSide == MySide();
        if (card->IsAlly() && wasMine && beforeDestroyedOwnerSide == GameModel::CurSide() && PassivesOn())
            Heal(MyHero(), 1);
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Graveyard(),
                     [](Card card) { return card->IsAlly() && card->IsA(Kyberian) && card->CanCast(); });
    }
    void OnUseAbility() override {
        Card ally = FirstTarget();
        if (!ally) return;
        CloseGraveyard();
        // What enters play now wasn't paid for with shadow energy.
        const bool usedShadowEnergy = std::exchange(GameModel::Data().UsedShadowEnergy, false);
        ReturnToPlay(ally);
        GameModel::Data().UsedShadowEnergy = usedShadowEnergy;
        DealDamage(MyHero(), 4);
    }
};
