#include "cardmodel/SpecificCard.h"

// Twilight Opportunist has +1 attack while it fights an ally. 0: Twilight Opportunist gains +3 attack. Destroy it at
// the end of this turn.
struct kn013 final : SpecificCard {
    bool usedAbility = false;

    void Init() override {
        Ally("Twilight Opportunist", {.cost = 2,
                                      .attack = 0,
                                      .health = 4,
                                      .sub = TwilightTribe,
                                      .rarity = Common,
                                      .use = Human,
                                      .abilityCost = 0});
    }
    void OnUseAbility() override {
        usedAbility = true;
        parent->GainBaseAttack(3);
    }
    void OnTurnEnd() override {
        if (std::exchange(usedAbility, false)) parent->Damage(99, parent, false, false, AttackTypeEnum::EndOfTurn);
    }
    void OnAttackBy(Card attacker, Card target) override {
        if (parent == attacker || parent == target) parent->UpdateAttack();
    }
    int GetAttackValueChange(Card card) override {
        const GameData& data = GameModel::Data();
        if (card != parent || !data.InCombat) return 0;
        Card foe = FoeOf(card, data.Attacker, data.Target);
        return foe && foe->IsAlly() && PassivesOn() ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return check == parent && usedAbility ? Popup("Will be killed at end of turn.") : "";
    }
};
