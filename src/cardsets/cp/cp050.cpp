#include "cardmodel/SpecificCard.h"

// Play only from your 5th turn on. 4: Put an ally from your hand into play. It attacks the enemy ally with the highest
// attack and is destroyed at the start of your next turn. Your opponent can use this instead: 3: A friendly ally gains
// +2 attack.
struct cp050 final : SpecificCard {
    Card gladiator;  // whom its owner sent in

    void Init() override {
        Location("Colosseum: Vull's Battle Arena",
                 {.cost = 0, .rarity = Uncommon, .use = Neutral, .abilityCost = 4, .abilityTargets = 1});
    }
    bool CanCast() override { return GameModel::CanCastLocation(5, parent); }
    int AbilityCost() override { return IsMyTurn() ? 4 : 3; }
    CardList GetAbilityTargets() override {
        if (!IsMyTurn()) return GetTargets_FriendlyAllies();
        return Where(GameModel::Hand(), [](Card card) { return card->IsAlly() && card->CanCast(); });
    }
    void OnUseAbility() override {
        Card ally = FirstTarget();
        if (!IsMyTurn()) return ally->GainBaseAttack(2);
        gladiator = ally;
        ally->SummonedAlready = true;
        GameModel::AddAllyWithoutSummoning(ally);
        ForceAttack(ally, Best(GameModel::EnemyAllies(), [](Card enemy) -> int { return enemy->Attack; }));
    }
    void OnTurnStart() override {
        if (!IsMyTurn()) return;
        Card doomed = std::exchange(gladiator, Card());
        if (doomed && GameModel::AlliesContains(doomed) && GameModel::GetActiveLocation() == parent)
            SpellDamage(doomed, 99);
    }
    void OnCardReset(Card card) override {
        if (card == gladiator) gladiator = {};
    }
    Card AI_PickBestTarget() override {
        auto rate = [isOwner = IsMyTurn()](Card ally) -> int {
            return isOwner ? int(ally->CastCost) : ally->Attack ? ally->Attack + ally->CurHealth : 0;
        };
        Card best = Best(GetAbilityTargets(), rate, 0);
        return best ? best : SpecificCard::AI_PickBestTarget();
    }
};
