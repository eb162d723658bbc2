#include "cardmodel/SpecificCard.h"

// Your abilities cost 1 less. Electric damage to enemy allies is increased by 1. When Jaxon the Ravenous deals combat
// damage to an ally, disable that ally for a turn.
struct ki059 final : SpecificCard {
    void Init() override {
        Ally("Jaxon the Ravenous",
             {.cost = 5, .attack = 4, .health = 6, .rarity = Rare, .use = Neutral, .unique = true});
    }
    int GetSummoningCostIncrease(Card card) override {
        return card->IsAbility() && IsMine(card) && PassivesOn() ? -1 : 0;
    }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum type, bool) override {
        return type == Electric && check->IsAlly() && !IsMine(check) && PassivesOn() ? -1 : 0;
    }
    void OnAttackDamage(Card attacker, Card target) override {
        if (attacker == parent && target->IsAlly() && PassivesOn()) target->Disable(1);
    }
    std::string GetPopupContentForCard(Card check) override {
        if (!PassivesOn()) return "";
        if (check->IsAbility() && IsMine(check) && GameModel::Hand().Contains(check)) return Popup("-1 cost");
        return check->IsAlly() && !IsMine(check) ? Popup("Takes +1 electrical damage") : "";
    }
};
