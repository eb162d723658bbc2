/*
 * Watches combat damage before it lands and, when the hero's blow will kill an enemy ally, raises
 * the attack of its side's Vorrak allies. The list of raised allies serves only the popup.
 */
#include "cardmodel/SpecificCard.h"

// When your hero kills an enemy ally in combat, friendly Vorrak allies have +1 attack this turn.
struct va199 final : SpecificCard {
    CardList buffed;

    void Init() override {
        Weapon("Fangs of the Predator",
               {.cost = 5, .attack = 2, .durability = 4, .rarity = Epic, .use = Vorrak, .attackType = Claw});
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (di.Source != MyHero() || !GameModel::Data().InCombat || !PassivesOn()) return;
        // Health isn't reduced yet, so the kill is foreseen: 3 damage against 3 health goes on, 2
        // against 3 returns.
        if (!damagedCard->IsAlly() || IsMine(damagedCard) || di.Damage < damagedCard->CurHealth) return;
        for (Card ally : CardList(MyAllies())) {
            if (!ally->IsA(CardSubTypeEnum::Vorrak)) continue;
            ally->AttackBonusEndTurn += 1;
            ally->UpdateAttack();
            buffed.Add(ally);
        }
    }
    void OnTurnEnd() override { buffed.Clear(); }
    std::string GetPopupContentForCard(Card check) override {
        return buffed.Contains(check) ? Popup("+1 attack.") : "";
    }
};
