/*
 * Gives the neutral answer for each hook: notifications have empty bodies, amounts come back as a
 * constant or unchanged, and yes/no questions get a fixed reply. No body reads or writes card
 * state or calls another hook, so the defaults depend on no order of calls and share nothing.
 * Parameters are left unnamed where the body ignores them, which is everywhere but in
 * GetHealingReduced. Since the replies are constants, changing one changes it for every card that
 * relies on that default.
 */
#include "cardmodel/SpecificCard.h"

// What a card does that has no rule of its own for a hook. Those with a rule for all cards are in SpecificCard.cpp.

void SpecificCard::OnBeforeTurnStart() {}
void SpecificCard::OnTurnStart() {}
void SpecificCard::CrewAllyKilled(Card, OwnerSideEnum) {}
void SpecificCard::CrewOnSummonedOrEnteredPlay(Card) {}
void SpecificCard::CrewOnTurnEnd() {}
void SpecificCard::CrewOnCardReset(Card) {}
// Zero is the neutral result for an amount that is added or subtracted: 3 + 0 and 3 - 0 both stay
// 3. The same holds for the other increase, reduction and change hooks that return 0.
int SpecificCard::CrewSummoningCostIncrease(Card) { return 0; }
int SpecificCard::CrewAttackValueChange(Card) { return 0; }
int SpecificCard::CrewHealthValueChange(Card) { return 0; }
// The reduction is 0 whatever damage, cards or attack type are passed in, so nothing is scaled or
// clamped here.
int SpecificCard::CrewDamageReduction(Card, int, Card, bool, AttackTypeEnum, bool) { return 0; }
bool SpecificCard::CrewCheckHasHaste(Card) { return false; }
bool SpecificCard::CrewCheckHasAmbush(Card) { return false; }
bool SpecificCard::CallKilledWhenNotLeavingPlay() { return true; }
void SpecificCard::OnRevived() {}
void SpecificCard::OnSeek(Card) {}
// Reports success without spending anything, so a card with a real cost has to do the paying in
// its own rule and return the outcome.
bool SpecificCard::PaySustainCost(Card) { return true; }
bool SpecificCard::AI_ShouldUseAbility() { return true; }
bool SpecificCard::DisableDragWhenCast() { return false; }
// The braces build a new, empty CardList on each call. Code that uses the result must cope with
// having no element to read.
CardList SpecificCard::GetAbilityTargets() { return {}; }
void SpecificCard::OnPayAbilityCost() {}
void SpecificCard::OnUseAbility() {}
void SpecificCard::OnAttackDamage(Card, Card) {}
void SpecificCard::OnAttackBy(Card, Card) {}
// Permission questions such as this one default to true, so a card restricts something only by
// answering false itself. Turning this into false would bar every card that keeps the default.
bool SpecificCard::CanAttack(Card) { return true; }
bool SpecificCard::CanDefend() { return true; }
bool SpecificCard::CanBeTargeted(Card, Card, bool) { return true; }
bool SpecificCard::AI_MayPickNoTarget() { return false; }
int SpecificCard::GetAttackDamageIncrease(Card, int) { return 0; }
int SpecificCard::GetAttackDamageReduction(Card, int) { return 0; }
bool SpecificCard::CannotReduceAnyDamageAtAll(Card) { return false; }
int SpecificCard::GetDefendDamageIncrease(Card, int) { return 0; }
int SpecificCard::GetDefendDamageReduction(Card, int) { return 0; }
int SpecificCard::GetDealtDamageReduction(int, bool) { return 0; }
void SpecificCard::OnSpecialCase() {}
void SpecificCard::WeaponKilledAlly(bool) {}
void SpecificCard::ChangeControl(Card) {}
int SpecificCard::GetDefenseValueChange(Card) { return 0; }
// This hook returns an enum, so "no change" is expressed as None and not as a number.
AttackTypeEnum SpecificCard::GetAttackTypeChange(Card) { return AttackTypeEnum::None; }
bool SpecificCard::CanBeAttacked(Card) { return true; }
bool SpecificCard::CanBeAttackedBy(Card, Card) { return true; }
bool SpecificCard::CanBeIncapacitated() { return true; }
bool SpecificCard::CanBeDamaged(Card) { return true; }
int SpecificCard::GetExtraDurabilityLoss(Card) { return 0; }
// The three viewing questions default to false, unlike the other Can hooks, because here true
// would grant something extra instead of leaving normal play alone.
bool SpecificCard::CanViewEnemyHand(OwnerSideEnum) { return false; }
bool SpecificCard::CanViewTopCard() { return false; }
bool SpecificCard::CanViewEnemyTopCard() { return false; }
// CheckCanUse hooks default to true while CheckHas hooks default to false. Together they mean that
// a card neither blocks a keyword nor grants one.
bool SpecificCard::CheckCanUseHaste(Card) { return true; }
bool SpecificCard::CheckCanUsePassiveAbilities(Card) { return true; }
bool SpecificCard::CheckCanUseAbilities(Card) { return true; }
void SpecificCard::OnCardAttached(Card) {}
// DamageInfo comes in by non-const reference, so a card's own rule can write to the caller's
// object. The empty body leaves it exactly as it was passed.
void SpecificCard::OnBeforeDamage(Card, DamageInfo&) {}
void SpecificCard::OnAfterDamage(Card, DamageInfo&) {}
bool SpecificCard::IgnoresStealth(Card, Card) { return false; }
bool SpecificCard::IgnoresProtector(Card) { return false; }
void SpecificCard::OnBaseAttackGain() {}
void SpecificCard::OnAllyLeftTheBoard(OwnerSideEnum) {}
void SpecificCard::OnTopOfDeckChanged(OwnerSideEnum) {}
void SpecificCard::OnCardDrawn(OwnerSideEnum) {}
void SpecificCard::OnAllyGainedHealthOrAttack(Card) {}
void SpecificCard::OnItemBecameAlly(Card, CardSubTypeEnum, bool) {}
void SpecificCard::OnUsedShadowEnergy(Card) {}
bool SpecificCard::CheckCanUseAmbush(Card) { return true; }
bool SpecificCard::CheckHasSteadfast(Card) { return false; }
bool SpecificCard::CheckHasShroud(Card) { return false; }
bool SpecificCard::CheckHasMeek(Card) { return false; }
int SpecificCard::GetActivationCostIncrease(Card) { return 0; }
bool SpecificCard::CheckCanUseAltitude(Card) { return true; }
bool SpecificCard::CheckCanUseStealth(Card) { return true; }
bool SpecificCard::CheckCanUseHidden(Card) { return true; }
bool SpecificCard::CheckCanUseProtector(Card) { return true; }
bool SpecificCard::CheckImmuneToEnemyAttachments(Card) { return false; }
bool SpecificCard::AllowHeroToAttackTwice() { return false; }
void SpecificCard::OnEnterCombat(Card, Card) {}
void SpecificCard::OnTargeted(Card, Card) {}
void SpecificCard::OnGainedShadowEnergy(Card) {}
void SpecificCard::OnExitCombat(Card, Card) {}
bool SpecificCard::CheckShouldExhaustAfterAttack(Card) { return true; }
bool SpecificCard::CheckShouldExhaustAbility(Card) { return true; }
bool SpecificCard::CheckCanGenerateShadowEnergy(Card) { return true; }
bool SpecificCard::CheckIsProtector(Card) { return false; }
bool SpecificCard::CheckIsDefender(Card, Card) { return false; }
bool SpecificCard::CheckCanUseDefender(Card) { return true; }
bool SpecificCard::CheckCanItemBeDestroyed(Card) { return true; }
bool SpecificCard::ArmorCanReduceWeaponDamage() { return true; }
bool SpecificCard::AllyAndArmorAbilitiesCanReduceDamage() { return true; }
void SpecificCard::OnCardCast(Card) {}
void SpecificCard::OnCardAbility(Card) {}
bool SpecificCard::CanBeFrozen() { return true; }
bool SpecificCard::CanBeDisabled() { return true; }
// Zero would not be neutral here, because the result is the amount itself and not a difference. An
// input of 4 returns 4, 0 returns 0, and a negative value also passes through without clamping.
int SpecificCard::GetHealingReduced(Card, int dmg) { return dmg; }
void SpecificCard::OnSacrifice(Card) {}
bool SpecificCard::CheckCanBeAblazed(Card) { return true; }
void SpecificCard::OnHealed(Card, Card, int) {}
void SpecificCard::OnFrozen(Card) {}
void SpecificCard::OnCardRevived(Card) {}
void SpecificCard::OnHandChanged(OwnerSideEnum) {}
void SpecificCard::OnDiscardFromHand(OwnerSideEnum, Card) {}
void SpecificCard::OnDiscardFromDeck(OwnerSideEnum, Card) {}
void SpecificCard::AfterDiscardedFromAnywhere(OwnerSideEnum, bool) {}
void SpecificCard::AfterJoiningCrew(Card) {}
bool SpecificCard::CanBePoisoned() { return true; }
bool SpecificCard::CanBeDamagedByShard() { return true; }
void SpecificCard::OnBeforeCardCast(Card, bool) {}
void SpecificCard::OnAfterCardCast(Card, bool) {}
// The two Card parameters share a type, as do the two sides, so the compiler accepts them in
// swapped order. Keep the order of the declaration when calling or overriding.
void SpecificCard::OnCardDetached(Card, Card, bool, OwnerSideEnum, OwnerSideEnum) {}
void SpecificCard::OnBeforeCardDetached(Card, Card, bool, OwnerSideEnum, OwnerSideEnum) {}
void SpecificCard::OnSwitchSides(OwnerSideEnum, OwnerSideEnum) {}
bool SpecificCard::CheckCanSupportAbilitiesPreventAttack(Card) { return true; }
void SpecificCard::OnCardExiled(Card) {}
void SpecificCard::OnCardCancelled(Card) {}
void SpecificCard::OnDeckShuffled(OwnerSideEnum) {}
void SpecificCard::OnKillsInCombat(Card, Card) {}
// A maximum needs a high default, as 0 would be the tightest limit and not the absence of one.
// GetMaxHealth repeats the same literal separately, so editing one does not move the other.
int SpecificCard::GetMaxAttack(Card) { return 999; }
bool SpecificCard::CanBeCanceled() { return true; }
bool SpecificCard::DontShowTargetDone() { return false; }
bool SpecificCard::CleanUpWhenNoSecondsLeft() { return false; }
int SpecificCard::GetMaxHealth(Card) { return 999; }
int SpecificCard::GetDuration() { return 0; }
void SpecificCard::OnEnterGraveyard(Card) {}
void SpecificCard::OnItemEnteredPlay(Card) {}
void SpecificCard::OnRemovedFromGraveyard(Card) {}
void SpecificCard::OnLostDurability(Card) {}
void SpecificCard::OnResourcesChanged() {}
void SpecificCard::OnSkippedSacrifice() {}
// The only On hook here that returns a value. A replacement must return a bool on every path,
// since running off the end of a non-void function is undefined behaviour in C++.
bool SpecificCard::OnCanceled() { return true; }
bool SpecificCard::ShowDoneInsteadOfCancel() { return false; }
int SpecificCard::ShowXForTargetButton() { return 0; }
bool SpecificCard::CheckHasStealth(Card) { return false; }
bool SpecificCard::IsDisabledByItself() { return false; }
void SpecificCard::OnDiscardedByFelinianAbility() {}
bool SpecificCard::CheckCanReturnToHandFromGraveyard(Card) { return true; }
