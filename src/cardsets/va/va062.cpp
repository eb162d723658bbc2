/*
 * Strengthens its owner's weapons while in play, and can give itself up to bring a weapon back
 * from the graveyard with a lasting bonus.
 */
#include "cardmodel/SpecificCard.h"

// Your weapon has +1 attack. 0: Destroy Reserve Weapon. Play a weapon from your graveyard at no cost. It gains +1
// attack.
struct va062 final : SpecificCard {
    void Init() override {
        Artifact("Reserve Weapon",
                 {.cost = 5, .rarity = Uncommon, .use = Warrior, .abilityCost = 0, .abilityTargets = 1});
    }
    void OnCast() override {
        GameModel::AddItem(parent);
        if (Card weapon = MyWeapon(); weapon && PassivesOn()) DoNewEffect(holyBuff, weapon);
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Graveyard(), [](Card card) { return card->IsWeapon() && card->CanCast(); });
    }
    void OnUseAbility() override {
        Card weapon = FirstTarget();
        CloseGraveyard();
        GameModel::RemoveGraveyard(weapon, true);
        // Marked before OnCast, so that whatever reacts to the weapon entering play already sees
        // it as summoned.
        weapon->SummonedAlready = true;
        weapon->OnCast();
        // This raises the weapon's own base attack, so it outlasts the artifact, whose passive +1
        // ends when it is destroyed below.
        weapon->GainBaseAttack(1);
        Destroy(parent);
    }
    int GetAttackValueChange(Card card) override { return card->IsWeapon() && IsMine(card) && PassivesOn() ? 1 : 0; }
    std::string GetPopupContentForCard(Card check) override {
        return check->IsWeapon() && IsMine(check) ? Popup("+1 attack.") : "";
    }
};
