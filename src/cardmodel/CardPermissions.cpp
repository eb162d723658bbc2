/*
 * Decides whether a card may attack, defend, be targeted or be attacked. Each question first
 * passes the card's own state and then the scripts, where a single refusal is enough.
 * NobodyForbids gathers the answers of attached cards and of cards in the given places, and its
 * callers ask the card's own script afterwards. CanBeAttackedBy starts from CanBeAttacked and adds
 * the rules that depend on the attacker, using IgnoresStealth and IgnoresProtector for the
 * exceptions.
 */
#include "cardmodel/SpecificCard.h"

namespace {

// No attached card and no card of these places, but the one asked about, says no.
template <auto Hook, class... Args>
bool NobodyForbids(OrvantaCard& card, int places, const Args&... args) {
    // Attached cards are asked whatever places says, since that mask just selects the cards of the
    // second loop.
    if (card.HasAttachments())
        for (Card attached : card.AttachedCards())
            if (!(attached->Script().*Hook)(args...)) return false;
    for (Card other : CardsWith<Hook>(places))
        if (other.Guid() != card.Guid && !(other->Script().*Hook)(args...)) return false;
    return true;
}

bool IsArmorOfAges(Card armor) {
    // The null test comes first, so a hero without armor gives false.
    return armor && armor->IsCardNumber(164, CardSet::Vessarite) && !armor->HasNoAbilities;
}

}  // namespace

// With exhaustedMatters false, the exhaustion of the card, and of the hero behind a weapon, is
// ignored; the other hindrances still count.
bool OrvantaCard::CanAttack(bool exhaustedMatters) {
    Card self = Self();
    if (exhaustedMatters && IsEffectivelyExhausted()) return false;
    if (!IsCanAttack || FrozenCountdown > 0 || DistractedCountdown > 0 || IsDisabled()) return false;

    Card hero = GameModel::GetHero(self);
    // The weapon a hero wields answers for that hero: the hero's state and armor decide, and the
    // health, attack and script checks below are not reached.
    if (IsWeapon() && hero && GameModel::GetWeapon(hero) == self) {
        if (exhaustedMatters && hero->IsEffectivelyExhausted()) return false;
        if (!hero->IsCanAttack || hero->FrozenCountdown > 0 || hero->IsDisabled()) return false;
        return !IsArmorOfAges(GameModel::GetArmor(hero));
    }

    if (CurHealth <= 0) return false;
    // A hero without attack of its own can still strike with a weapon that has some; any other
    // card with no attack cannot.
    if (Attack <= 0) {
        if (!IsHero() || IsArmorOfAges(GameModel::GetArmor(self))) return false;
        Card weapon = GameModel::GetWeapon(self);
        if (!weapon || weapon->Attack <= 0) return false;
    }
    int places = LOCATION;
    // Items are asked just when this check allows it, while the location always has its say.
    if (GameModel::CheckCanSupportAbilitiesPreventAttack(self)) places |= ITEMS;
    return NobodyForbids<&SpecificCard::CanAttack>(*this, places, self) && Script().CanAttack(self);
}

bool OrvantaCard::CanDefend() {
    if (FrozenCountdown > 0 || CantDefendCountdown > 0 || IsDisabled()) return false;
    // The same need for attack as in CanAttack, except that any card for which GetWeapon finds an
    // armed weapon passes, not just a hero.
    if (Attack <= 0) {
        Card weapon = GameModel::GetWeapon(Self());
        if (!weapon || weapon->Attack <= 0) return false;
    }
    if (!IsCanDefend) return false;
    for (Card attached : AttachedCards())
        if (!attached->Script().CanDefend()) return false;
    return Script().CanDefend();
}

bool OrvantaCard::CanBeTargetedBy(Card targeter, bool isAttackTarget) {
    Card self = Self();
    auto forbids = [&](Card card) { return !card->Script().CanBeTargeted(self, targeter, isAttackTarget); };
    // An ally is passed over here because its own script is asked in the last line.
    for (Card card : CardsWith<&SpecificCard::CanBeTargeted>(HEROES | HERO_CARDS | ALLIES | ITEMS | LOCATION))
        if ((card != self || !IsAlly()) && forbids(card)) return false;
    // An attachment is shielded by what is attached to its host, itself included.
    Card host = IsAbility() && IsAttachment() ? AttachedTo : self;
    if (host && host->HasAttachments())
        for (Card attached : host->AttachedCards())
            if (forbids(attached)) return false;
    // While the enemy has a protector, its other allies are off limits. A null targeter has no way
    // around that.
    if (IsAlly() && OwnerSide != GameModel::CurSide() && (!targeter || !targeter->IgnoresProtector()) &&
        GameModel::EnemyProtectorCount() > 0 && !GameModel::CheckIsProtector(self))
        return false;
    return !forbids(self);
}

bool OrvantaCard::CanBeAttacked() {
    return NobodyForbids<&SpecificCard::CanBeAttacked>(*this, HEROES | ALLIES | ITEMS | LOCATION, Self()) &&
           Script().CanBeAttacked(Self());
}

bool OrvantaCard::CanBeAttackedBy(Card attacker, bool targetingRequired) {
    Card self = Self();
    if (!CanBeAttacked()) return false;
    if (attacker) {
        // The same hook is put to the attacker as well, so its script can refuse a target; the
        // last lines put it to the other cards and to the target itself.
        if (!attacker->Script().CanBeAttackedBy(self, attacker)) return false;
        if (IsHero() && GameModel::CheckHasMeek(attacker)) return false;
    }
    if (GameModel::CheckHasStealth(self)) {
        // Stealth can be pierced by the attacker or by its weapon. Without an attacker nobody sees
        // through it, so the answer is no.
        Card weapon = attacker ? GameModel::GetWeapon(attacker) : Card();
        bool seesStealth = attacker && (attacker->IgnoresStealth(self) || (weapon && weapon->IgnoresStealth(self)));
        if (!seesStealth) return false;
    }
    // Here the protector rule applies just on request, and a null attacker skips it.
    if (targetingRequired && attacker && IsAlly() && OwnerSide != GameModel::CurSide() &&
        GameModel::EnemyProtectorCount() > 0 && !GameModel::CheckIsProtector(self) && !attacker->IgnoresProtector())
        return false;
    // Out of reach for an ally that has neither a bow nor Altitude itself, and for a hero whose
    // weapon is not a bow. Attackers of other types pass.
    if (attacker && HasKeywordAbility(KeywordAbilities::Altitude)) {
        if (attacker->IsAlly() && attacker->AttackType != AttackTypeEnum::Bow &&
            !attacker->HasKeywordAbility(KeywordAbilities::Altitude))
            return false;
        if (attacker->IsHero()) {
            Card weapon = GameModel::GetWeapon(attacker);
            if (!weapon || weapon->AttackType != AttackTypeEnum::Bow) return false;
        }
    }
    return NobodyForbids<&SpecificCard::CanBeAttackedBy>(*this, HEROES | ALLIES | ITEMS | LOCATION, self, attacker) &&
           Script().CanBeAttackedBy(self, attacker);
}

bool OrvantaCard::IgnoresStealth(Card target) {
    Card self = Self();
    if (Script().IgnoresStealth(target, self)) return true;
    // Predator sees through the stealth of the other side's cards; for its own side a script has
    // to allow it.
    if (target->OwnerSide != OwnerSide && HasKeywordAbility(KeywordAbilities::Predator)) return true;
    Card hero = GameModel::GetHero(self);
    return hero && hero->Script().IgnoresStealth(target, self);
}

bool OrvantaCard::IgnoresProtector() {
    Card self = Self();
    if (Script().IgnoresProtector(self) || HasKeywordAbility(KeywordAbilities::Predator)) return true;
    Card hero = GameModel::GetHero(self);
    return hero && hero->Script().IgnoresProtector(self);
}
