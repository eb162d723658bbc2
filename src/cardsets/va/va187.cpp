/*
 * Defines a bow whose ability rewrites its own card in place from weapon to ally, so the same
 * object leaves the items and joins the allies. The ability's cost and availability both ask
 * IsWeapon, so it can't be used again once the card has changed.
 */
#include "cardmodel/SpecificCard.h"

// 1VA: Beetle Demon Bow becomes an ally with 3 attack and 5 health.
struct va187 final : SpecificCard {
    void Init() override {
        Weapon("Beetle Demon Bow",
               {.cost = 4, .attack = 2, .durability = 3, .rarity = Rare, .use = Hunter, .attackType = Bow});
        parent->UsesShadowEnergy = true;
    }
    int AbilityCost() override { return parent->IsWeapon() ? 1 : 0; }
    bool CanUseAbility() override { return parent->IsWeapon(); }
    void OnUseAbility() override {
        // The old subtype is kept because OnItemBecameAlly needs it at the end, when the card's
        // own is already None.
        const CardSubTypeEnum subType = std::exchange(parent->CardSubType, CardSubTypeEnum::None);
        parent->AttackType = Bow;
        parent->CardType = CardTypeEnum::Ally;
        GameModel::RemoveItem(parent);
        parent->RemoveAttachCards(OwnerSideEnum::Unset);
        parent->BaseAttack = parent->Attack = parent->OriginalAttack = 3;
        parent->AttackBonusEndTurn = 0;
        parent->MaxHealth = parent->BaseHealth = parent->CurHealth = parent->OriginalHealth = 5;
        parent->UpdateHealth();
        parent->SummonedAlready = true;
        GameModel::AddAllyWithoutSummoning(parent);
        parent->UpdateAttack();
        GameModel::OnItemBecameAlly(parent, subType, false);
    }
    float AI_ActionScore() override {
        if (!GameModel::Items().Contains(parent)) return AI_ActionScoreHeroItem();
        // The AI favours the change only at the last point of durability; with 2 or more it scores
        // 0.
        return parent->Durability == 1 ? 100 : 0;
    }
};
