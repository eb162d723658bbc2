#include "cardmodel/SpecificCard.h"

// The first time each of your turns that an ally or item leaves a graveyard, deal 1 damage to the enemy hero and all
// enemy allies. Crypt Golem gains 1 durability. At 4 durability, it awakens.
struct tz137 final : SpecificCard {
    bool usedThisTurn = false;

    void Init() override {
        Artifact("Crypt Golem", {.cost = 2, .durability = 1, .rarity = Common, .use = Shadow});
        parent->DisplayKeywords = Awakens;
    }
    void OnRemovedFromGraveyard(Card card) override {
        if (usedThisTurn || !IsMyTurn() || !parent->IsItem() || (!card->IsAlly() && !card->IsItem()) || !PassivesOn())
            return;
        usedThisTurn = true;
        SpellDamage(TheirHero(), 1);
        for (Card ally : CardList(TheirAllies())) SpellDamage(ally, 1);
        GainDurability(parent, 1);
        if (parent->Durability > 3) GameModel::Awaken(parent);
    }
    void OnTurnEnd() override { usedThisTurn = false; }
};
