#include "cardmodel/SpecificCard.h"

// Steadfast. Infernus takes no Fire damage. Fire damage to enemies is increased by 1.
struct kn059 final : SpecificCard {
    void Init() override {
        Ally("Infernus, Tyrant of the Damned",
             {.cost = 6, .attack = 6, .health = 6, .rarity = Epic, .use = Shadow, .attackType = Fire, .unique = true});
    }
    bool CheckHasSteadfast(Card check) override { return check == parent; }
    int GetDamageReduction(Card check, int damage, Card, bool, AttackTypeEnum type, bool) override {
        if (type != Fire || (check != parent && !IsEnemy(check)) || !PassivesOn()) return 0;
        return check == parent ? damage + 99 : -1;
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsEnemy(check) ? Popup("Fire damage to it is increased by 1.") : "";
    }

private:
    bool IsEnemy(Card card) const { return !IsMine(card) && (card->IsHero() || card->IsAlly()); }
};
