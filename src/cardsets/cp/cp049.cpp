#include "cardmodel/SpecificCard.h"

// When Barbarian's Bludgeon is played, an enemy item loses 2 durability. If it has none to lose, destroy it. When an
// enemy item loses durability, deal 1 damage to the enemy hero, once for each act.
struct cp049 final : SpecificCard {
    Card lastDamaged;  // the item, in the act under way

    void Init() override {
        Weapon("Barbarian's Bludgeon",
               {.cost = 6, .attack = 2, .durability = 3, .rarity = Rare, .use = Warrior | Rogue | Vorrak});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override { return GetTargets_AllEnemyItemsOnly(); }
    void OnCast() override {
        GameModel::AddItem(parent);
        Card item = FirstTarget();
        if (!item || !PassivesOn()) return;
        BlockInput(1.1f);
        const bool hasDurability = item->IsWeapon() || item->IsArmor() || item->HasActualDurability();
        if (!hasDurability || item->Durability > 500) {
            SpellDamage(item, 99);
            return;
        }
        for (int i = 0; i < 2; ++i) item->DecreaseDurability(false, false);
    }
    void OnLostDurability(Card card) override {
        if (IsMine(card) || card == lastDamaged || card->Durability > 500 || !PassivesOn()) return;
        lastDamaged = card;
        SpellDamage(GameModel::GetHero(card), 1);
    }
    void OnCardAbility(Card) override { lastDamaged = {}; }
    void OnBeforeCardCast(Card, bool) override { lastDamaged = {}; }
    void OnEnterCombat(Card, Card) override { lastDamaged = {}; }
    void OnTurnStart() override { lastDamaged = {}; }
    void OnTurnEnd() override { lastDamaged = {}; }
};
