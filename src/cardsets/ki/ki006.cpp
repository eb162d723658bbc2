/*
 * Shifts durability between the two heroes' gear on entering play, and offers an ability that
 * sends a chosen hero into an attack. Both heroes can be chosen, but the victim comes from the
 * enemy allies either way, so the enemy hero strikes its own side.
 */
#include "cardmodel/SpecificCard.h"

// Haste. When Su-Li the Scalebender enters play, your weapon and armor gain +1 durability and those of the enemy hero
// lose 1. 1: A hero attacks a random enemy ally.
struct ki006 final : SpecificCard {
    void Init() override {
        Ally("Su-Li the Scalebender", {.cost = 6,
                                       .attack = 2,
                                       .health = 6,
                                       .sub = Scaleforge,
                                       .rarity = Rare,
                                       .use = Human,
                                       .keywords = Haste,
                                       .abilityCost = 1,
                                       .abilityTargets = 1,
                                       .unique = true});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (card != parent || !PassivesOn()) return;
        if (Card armor = MyArmor()) GainDurability(armor, 1);
        Card weapon = MyWeapon();
        // A weapon that can't gain bonuses is passed over, except for one Omenreach card that is
        // let through by its number.
        if (weapon && (weapon->CanGainBonus || weapon->IsCardNumber(146, CardSet::Omenreach)))
            GainDurability(weapon, 1);
        // Either slot can be empty, hence the check on each piece.
        for (Card gear : {GameModel::GetArmor(TheirHero()), GameModel::GetWeapon(TheirHero())})
            if (gear) gear->DecreaseDurability(false, false);
    }
    CardList GetAbilityTargets() override {
        return Where({MyHero(), TheirHero()},
                     [this](Card hero) { return hero && hero->CanBeTargetedBy(MyHero(), false); });
    }
    void OnUseAbility() override {
        BlockInput(1);
        Card hero = FirstTarget();
        if (!hero || !hero->CanAttack(false)) return;
        CardList victims = Where(TheirAllies(), [hero](Card ally) { return ally->CanBeAttackedBy(hero); });
        // The random pick below needs at least one entry, so with no attackable ally the ability
        // ends without an attack.
        if (victims.IsEmpty()) return;
        GameModel::Attack(hero, victims[GameModel::RandomRange(0, victims.Count())], false);
        BlockInput(10 / GameModel::Record().gameSpeed);
    }
};
