#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. Abilities that are paid with shadow energy don't affect it. When your opponent targets it
// with an ability, their hero loses 2 shadow energy.
struct om119 final : SpecificCard {
    void Init() override {
        Attachment("Blackened Heart", {.cost = 2, .rarity = Uncommon, .use = Shadow, .targets = 1});
    }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    int GetDamageReduction(Card check, int damage, Card, bool isCombatDamage, AttackTypeEnum, bool) override {
        return IsMyHost(check) && !isCombatDamage && GameModel::Data().UsedShadowEnergy ? damage : 0;
    }
    void OnTargeted(Card by, Card target) override {
        const GameData& data = GameModel::Data();
        if (!target || !IsMyHost(target) || IsMyTurn() || data.IsAttacking) return;
        if (!data.IsAbility && !data.Attacker->IsAbility()) return;
        Card hero = by->IsLocation() || by->UsableByAnyone ? GameModel::GetHero() : GameModel::GetHero(by);
        hero->SetShadowEnergy(hero->ShadowEnergy - 2);
    }
};
