#include "cardmodel/SpecificCard.h"

// When Gloomwielder enters play, destroy the active location. Your other Aldmor allies can't be targeted by enemy
// abilities being cast while your hero has at least as much shadow energy as the enemy hero.
struct tz039 final : SpecificCard {
    void Init() override {
        Ally("Gloomwielder", {.cost = 3, .attack = 2, .health = 5, .sub = Aldmor, .rarity = Common, .use = Neutral});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (card == parent) Destroy(GameModel::GetActiveLocation());
    }
    bool CanBeTargeted(Card check, Card targeter, bool isAttackTarget) override {
        const GameData& data = GameModel::Data();
        if (check == parent || IsMyTurn() || !IsMyAlly(check) || !check->IsA(Aldmor)) return true;
        if (!targeter || !targeter->IsAbility() || data.IsAbility || GameModel::ItemsContains(targeter)) return true;
        return isAttackTarget || data.IsAttacking || MyHero()->ShadowEnergy < TheirHero()->ShadowEnergy ||
               !PassivesOn();
    }
};
