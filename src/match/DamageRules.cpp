#include <algorithm>

#include "cardmodel/SpecificCard.h"

namespace {

// Whom the healing filter and the stat limits ask.
constexpr int SHAPING_STATS = HEROES | HERO_CARDS | ALLIES | ALLY_CARDS | ITEMS | LOCATION;

bool IsAnswered(Hook hook) { return GameModel::Model().playOrder.Hooks().Has(hook); }

// Sums ask(card, damage so far) over both heroes, the struck card's attachments, its friends and the location. The
// heroes are asked with the plain damage.
template <class Ask>
int SumOfAnswers(Card check, int dmg, bool asksAttached, Ask ask) {
    int sum = 0;
    for (Card hero : {GameModel::GetHero(), GameModel::GetEnemyHero()})
        if (hero) sum += ask(hero, dmg);
    if (asksAttached)
        for (Card attached : check->AttachedCards()) sum += ask(attached, dmg + sum);
    for (Card ally : GameModel::Allies(check->OwnerSide)) sum += ask(ally, dmg + sum);
    for (Card item : GameModel::Items(check->OwnerSide)) sum += ask(item, dmg + sum);
    if (Card location = GameModel::GetActiveLocation()) sum += ask(location, dmg + sum);
    return sum;
}

void RememberDamage(Card damagedCard, const DamageInfo& di) {
    GameData& data = GameModel::Data();
    bool isOfActiveSide = damagedCard->OwnerSide == GameModel::CurSide();
    if (damagedCard->IsAlly() && di.Source && di.Damage >= damagedCard->CurHealth) {
        if (di.Source->IsHero() && data.InCombat)
            data.HeroKilledAllyDuringCombat = true;
        else if (di.Source->IsAlly() && di.Source->IsA(CardSubTypeEnum::Ravager) && !isOfActiveSide &&
                 di.Source->OwnerSide == GameModel::CurSide())
            data.OpposingAllyWasKilledByFriendlyRavagerThisTurn = true;
    }
    if (di.Damage <= 0) return;
    if (damagedCard == GameModel::GetHero()) data.ActiveHeroWasDealtDamageThisTurn = true;
    if (damagedCard == GameModel::GetEnemyHero()) data.NonActiveHeroWasDealtDamageThisTurn = true;
    if (!di.IsCombatDamage && di.DamageType != AttackTypeEnum::EmptyDeck &&
        di.DamageType != AttackTypeEnum::HealthReduction)
        data.AbilityDamageWasDealtThisTurn = true;
    if (isOfActiveSide) return;
    if (di.DamageType == AttackTypeEnum::Fire) data.FireDamageWasDealtToEnemyThisTurn = true;
    if (di.DamageType == AttackTypeEnum::Arcane) data.ArcaneDamageWasDealtToEnemyThisTurn = true;
}

void MarkEndOfTurnDamage(Card damagedCard, const DamageInfo& di) {
    if (di.DamageType == AttackTypeEnum::EndOfTurn) damagedCard->Keywords |= KeywordAbilities::WasKilledAtEndOfTurn;
}

}  // namespace

int GameModel::GetAttackDamageIncrease(Card check, int dmg) {
    if (!IsAnswered(Hook::GetAttackDamageIncrease)) return 0;
    return SumOfAnswers(check, dmg, false,
                        [&](Card card, int sum) { return card->GetAttackDamageIncrease(check, sum); });
}

int GameModel::GetDefendDamageIncrease(Card check, int dmg) {
    if (!IsAnswered(Hook::GetDefendDamageIncrease)) return 0;
    return SumOfAnswers(check, dmg, true,
                        [&](Card card, int sum) { return card->GetDefendDamageIncrease(check, sum); });
}

int GameModel::GetAttackDamageReduction(Card check, int dmg) {
    if (!IsAnswered(Hook::GetAttackDamageReduction)) return 0;
    return SumOfAnswers(check, dmg, true,
                        [&](Card card, int sum) { return card->GetAttackDamageReduction(check, sum); });
}

int GameModel::GetDefendDamageReduction(Card check, int dmg) {
    if (!IsAnswered(Hook::GetDefendDamageReduction)) return 0;
    return SumOfAnswers(check, dmg, true,
                        [&](Card card, int sum) { return card->GetDefendDamageReduction(check, sum); });
}

int GameModel::GetDamageReduction(Card check, int damage, Card attacker, bool isCombatDamage, bool isCantBeReduced,
                                  AttackTypeEnum damageType, bool isNegativeEffectDamage) {
    int remaining = damage;
    // Each answers to what the ones before have left of the damage. Both heroes come first, whoever is to move. A trap
    // leaves play when it answers.
    for (int places : {HEROES | HERO_CARDS, SHAPING_STATS & ~(HEROES | HERO_CARDS)})
        for (Card card : PlayWalk(Model().playOrder, Hook::GetDamageReduction, places)) {
            bool isItemButArmor = ItemsContains(card) && !card->IsArmor();
            int reduction = card->GetDamageReduction(check, remaining, attacker, isCombatDamage, damageType,
                                                     isNegativeEffectDamage);
            // Items other than armor reduce even what can't be reduced; an answer below 0 always raises the damage.
            bool holds = !isCantBeReduced || reduction < 0 || isItemButArmor;
            if (holds) remaining -= reduction;
        }
    return damage - remaining;
}

int GameModel::GetHealingReduced(Card check, int amount) {
    for (Card card : CardsWith<&SpecificCard::GetHealingReduced>(SHAPING_STATS))
        amount = card->Script().GetHealingReduced(check, amount);
    return amount;
}

int GameModel::GetMaxAttack(Card card) {
    int cap = 999;
    for (Card other : CardsWith<&SpecificCard::GetMaxAttack>(SHAPING_STATS))
        cap = std::min(cap, other->Script().GetMaxAttack(card));
    return cap;
}

int GameModel::GetMaxHealth(Card card) {
    int cap = 999;
    for (Card other : CardsWith<&SpecificCard::GetMaxHealth>(SHAPING_STATS))
        cap = std::min(cap, other->Script().GetMaxHealth(card));
    return cap;
}

void GameModel::OnBeforeDamage(Card damagedCard, DamageInfo& di) {
    RememberDamage(damagedCard, di);
    for (Card card : CardsWith<&SpecificCard::OnBeforeDamage>())
        if (ConfirmCardIsNotCrew(card)) card->Script().OnBeforeDamage(damagedCard, di);
    MarkEndOfTurnDamage(damagedCard, di);
}

void GameModel::OnAfterDamage(Card damagedCard, DamageInfo& di) {
    if (di.Source && di.Source->IsHero() && damagedCard->IsAlly()) Data().HeroDamageToAlliesThisTurn += di.Damage;
    for (Card card : CardsWith<&SpecificCard::OnAfterDamage>()) card->Script().OnAfterDamage(damagedCard, di);
    MarkEndOfTurnDamage(damagedCard, di);
}
