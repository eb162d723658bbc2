#include "cardmodel/SpecificCard.h"

// 4VA: Deal 3 Electric damage to all enemy allies. If this kills an ally, deal 2 Electric damage to them once more.
struct va005 final : SpecificCard {
    bool usedAbilityThisTurn = false;
    bool dealtExtraDamage = false;  // the second strike is on its way or done

    void Init() override { Hero("Nishaven", {.health = 26, .use = Human | Mage, .abilityCost = 4}); }
    bool CanUseAbility() override { return GameModel::Allies().Count() + GameModel::EnemyAllies().Count() > 0; }
    void OnUseAbility() override {
        MoveToCastPosition();
        DoNewEffect(lightningStormAOEAll, {});
        const int damage = usedAbilityThisTurn ? 2 : 3;
        usedAbilityThisTurn = true;
        for (Card ally : CardList(GameModel::EnemyAllies()))
            if (!IsImmune(ally)) DealDamage(ally, damage, Electric);
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (!usedAbilityThisTurn || dealtExtraDamage || !damagedCard->IsAlly()) return;
        if (di.Damage < damagedCard->CurHealth) return;
        dealtExtraDamage = true;
        GameModel::QueuePart2(parent);
    }
    void OnCardAbility(Card card) override {
        if (card != parent) Forget();
    }
    void OnBeforeCardCast(Card card, bool) override {
        if (card != parent) Forget();
    }
    void OnEnterCombat(Card, Card) override { Forget(); }
    void OnTurnEnd() override { Forget(); }
    float AI_ActionScore() override {
        return (WorthOf(GameModel::EnemyAllies()) - WorthOf(GameModel::Allies())) / 4.0f;
    }

private:
    void Forget() { usedAbilityThisTurn = dealtExtraDamage = false; }
    static int WorthOf(const CardList& allies) {
        int worth = 0;
        for (Card ally : allies) worth += ally->CastCost * std::max(int(ally->CurHealth), 4);
        return worth;
    }
};
