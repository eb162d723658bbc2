/*
 * Turns the damage type of the owner's weapons to Fire through a query hook, and at the start of
 * the owner's turn wears down items on both sides. The two turn hooks share one flag: OnTurnStart
 * sets it so that the loss happens once, and OnTurnEnd clears it.
 */
#include "cardmodel/SpecificCard.h"

// Your weapons deal Fire damage. At the start of your turn, all items with durability lose 1 durability. If there was
// one, draw a card.
struct ki055 final : SpecificCard {
    bool hasTriggeredThisTurn = false;

    void Init() override {
        Ally("Magma Belcher", {.cost = 5,
                               .attack = 2,
                               .health = 7,
                               .sub = Scaleforge,
                               .rarity = Common,
                               .use = Shadow,
                               .attackType = Fire});
    }
    AttackTypeEnum GetAttackTypeChange(Card card) override {
        return IsMine(card) && card->IsWeapon() && PassivesOn() ? Fire : AttackTypeEnum::None;
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsMine(check) && check->IsWeapon() && PassivesOn() ? Popup("Deals fire damage") : "";
    }
    void OnTurnStart() override {
        if (!IsMyTurn() || hasTriggeredThisTurn || !PassivesOn()) return;
        hasTriggeredThisTurn = true;
        CardList items = GameModel::Items();
        items.Add(GameModel::EnemyItems());
        items =
            Where(items, [](Card card) { return card->IsWeapon() || card->IsArmor() || card->HasActualDurability(); });
        for (Card item : items) item->DecreaseDurability(false, false);
        // Draws a single card however many items were hit. The list was filtered before the loss,
        // so an item that the loss destroys still counts.
        if (!items.IsEmpty()) Draw();
    }
    void OnTurnEnd() override { hasTriggeredThisTurn = false; }
};
