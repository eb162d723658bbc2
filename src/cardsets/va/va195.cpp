#include "cardmodel/SpecificCard.h"

// When your hero deals combat damage to the enemy hero, put the topmost ally of your graveyard into play with 1
// health.
struct va195 final : SpecificCard {
    void Init() override {
        Weapon("Ghostmaker", {.cost = 6, .attack = 1, .durability = 3, .rarity = Rare, .use = Priest | Elemental});
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (damagedCard != TheirHero() || di.Source != MyHero() || !GameModel::Data().InCombat || !PassivesOn()) return;
        const CardList dead = Where(GameModel::Graveyard(MySide()), [](Card card) { return card->IsAlly(); });
        if (dead.IsEmpty() || !dead.Last()->CanCast()) return;
        Card ghost = dead.Last();
        GameModel::RemoveGraveyard(ghost, true);
        if (GameModel::AlliesContains(ghost)) return;  // an answer to its leaving the graveyard has brought it back
        ghost->SummonedAlready = true;
        ghost->MaxHealth = ghost->BaseHealth = ghost->CurHealth = 1;
        GameModel::AddAllyWithoutSummoning(ghost);
        ghost->UpdateAttack();
    }
};
