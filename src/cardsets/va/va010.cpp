#include "cardmodel/SpecificCard.h"

// 3VA: This turn, your weapon has +2 attack, and when your hero deals combat damage to the enemy hero, your opponent
// discards a random card.
struct va010 final : SpecificCard {
    bool usedAbility = false;

    void Init() override { Hero("Serena Thoughtripper", {.health = 27, .use = Human | Rogue, .abilityCost = 3}); }
    void OnUseAbility() override {
        usedAbility = true;
        if (Card weapon = MyWeapon()) {
            DoNewEffect(shadowCloud, weapon);
            weapon->UpdateAttack();
        }
    }
    int GetAttackValueChange(Card card) override { return usedAbility && card == MyWeapon() ? 2 : 0; }
    void OnTurnEnd() override { usedAbility = false; }
    // Her combat damage reached a hero.
    void OnSpecialCase() override {
        const int cards = GameModel::Hand(TheirSide()).Count();
        if (!usedAbility || cards == 0) return;
        Card discarded = GameModel::Hand(TheirSide())[GameModel::RandomRange(0, cards)];
        GameModel::RemoveHand(discarded);
        GameModel::AddGraveyard(discarded);
        GameModel::OnDiscardFromHand(TheirSide(), discarded, parent);
    }
    std::string GetPopupContentForCard(Card check) override {
        return usedAbility && check == MyWeapon() ? Popup("+2 attack.") : "";
    }
    float AI_ActionScore() override { return MyWeapon() ? 100 : -100; }
};
