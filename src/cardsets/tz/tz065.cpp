/*
 * The ability turns the artifact into an ally using the same card object, which is taken out of
 * the items before it joins the allies.
 */
#include "cardmodel/SpecificCard.h"

// 0VA: Living Ice Wall becomes an ally with protector, 2 attack and 5 health. It is frozen for 2 turns.
struct tz065 final : SpecificCard {
    void Init() override {
        Artifact("Living Ice Wall", {.cost = 3, .rarity = Common, .use = Mage, .abilityCost = 0});
        parent->UsesShadowEnergy = true;
    }
    // Once it is an ally this is false, so the change can't be repeated.
    bool CanUseAbility() override { return parent->IsItem(); }
    void OnUseAbility() override {
        parent->ResetCard(false, MySide());
        GameModel::RemoveItem(parent);
        // Saved before the card is reprinted as an ally, because OnItemBecameAlly is given the
        // earlier subtype.
        const CardSubTypeEnum originalSubType = parent->CardSubType;
        PrintAsAlly(parent, {.attackType = Ice, .attack = 2, .health = 5});
        parent->SummonedAlready = true;
        GameModel::AddAllyWithoutSummoning(parent);
        parent->UpdateAttack();
        parent->UpdateHealth();
        GameModel::OnItemBecameAlly(parent, originalSubType, false);
        parent->Freeze(2);
    }
    bool CheckIsProtector(Card check) override { return check == parent && parent->IsAlly() && PassivesOn(); }
};
