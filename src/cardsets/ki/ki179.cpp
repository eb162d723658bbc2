#include "cardsets/ki/Families.h"

// When Helios, Sunbringer enters play, your Arcane allies and weapons have +1 attack until your next turn. When he is
// destroyed, he returns for 2 turns as a support: Arcane damage to enemies is increased by 1.
struct ki179 final : ReturningElemental<2> {
    int buffExpiryTurn = 0;

    void Init() override {
        Ally("Helios, Sunbringer", {.cost = 4,
                                    .attack = 2,
                                    .health = 5,
                                    .rarity = Rare,
                                    .use = Neutral,
                                    .attackType = Arcane,
                                    .unique = true});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (IsEntrance(card)) buffExpiryTurn = GameModel::TurnCounter() + 2;
    }
    int GetAttackValueChange(Card card) override {
        const bool isLit =
            GameModel::TurnCounter() < buffExpiryTurn && IsMine(card) && (card->IsAlly() || card->IsWeapon());
        return isLit && card->AttackType == Arcane && PassivesOn() ? 1 : 0;
    }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum type, bool) override {
        return type == Arcane && IsEnemyTarget(check) && IsSupporting() ? -1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        if (IsEnemyTarget(check) && IsSupporting()) return Popup("Arcane damage taken is increased by 1.");
        return AttackPopup(check, " attack");
    }
};
