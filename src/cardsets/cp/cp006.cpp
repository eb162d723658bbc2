#include "cardmodel/SpecificCard.h"

// Ambush. 2: This turn, when an enemy ally fights Crimsoneye the Deceiver and is left damaged, it attacks a random ally
// of its own side.
struct cp006 final : SpecificCard {
    bool isDeceiving = false;

    void Init() override {
        Ally("Crimsoneye the Deceiver", {.cost = 5,
                                         .attack = 2,
                                         .health = 7,
                                         .sub = CardSubTypeEnum::Vorrak,
                                         .rarity = Rare,
                                         .use = Rogue | Vorrak,
                                         .attackType = Claw,
                                         .keywords = Ambush,
                                         .abilityCost = 2,
                                         .unique = true});
    }
    void OnUseAbility() override { isDeceiving = true; }
    void OnTurnEnd() override { isDeceiving = false; }
    void OnExitCombat(Card attacker, Card target) override {
        Card enemy = isDeceiving ? FoeOf(parent, attacker, target) : Card();
        if (!enemy || !enemy->IsAlly() || IsMine(enemy) || !enemy->IsDamaged() || enemy->WebbedCountdown != 0) return;
        if (GameModel::GraveyardContains(enemy) || !enemy->CanAttack(false)) return;
        const CardList victims =
            Where(TheirAllies(), [enemy](Card ally) { return ally != enemy && ally->CanBeAttackedBy(enemy, false); });
        if (!victims.IsEmpty()) GameModel::StartDelayedEffect(Turncoat(enemy, victims));
    }

private:
    // The next attack starts when this one has been seen and who fell in it has gone, on a screen as without one.
    static Routine Turncoat(Card enemy, CardList victims) {
        do co_yield 0.5f;
        while (GameModel::Data().DoingAttackAnimation ||
               !Where(AllAllies(), [](Card ally) { return ally->IsDead(); }).IsEmpty());
        GameModel::Attack(enemy, victims[GameModel::RandomRange(0, victims.Count())], false);
    }
};
