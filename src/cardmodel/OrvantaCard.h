#pragma once

#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "cardmodel/Card.h"
#include "cardmodel/CardCatalogue.h"
#include "cardmodel/CardEnums.h"
#include "cardmodel/CardIds.h"
#include "cardmodel/CurrentMatch.h"
#include "cardmodel/DamageInfo.h"
#include "cardmodel/Stat.h"

struct SpecificCard;

// One card of a match: its printed data, its state, and the rules that all cards share. It lives in its match's
// CardStore and is reached through `Card` handles. It stays trivially copyable, because copying a match copies some
// ninety of them at once; what differs from card to card is its script (SpecificCard).
//
// The operations work on the current match, like those of GameModel.
struct OrvantaCard final : CardIds, CardCatalogue {
    // Identity. A face-down resource has the number 0 while it is ready and -1 when it is spent.
    std::int32_t Guid = 0;
    Stat CardNumber;
    ::CardSet CardSet = ::CardSet::Vessarite;
    std::int32_t OriginalCardNumber = -1;  // the first id it was given
    OwnerSideEnum OriginalOwner = OwnerSideEnum::Unset;
    OwnerSideEnum OwnerSide = OwnerSideEnum::Player;
    ::CardFlag CardFlag = ::CardFlag::Normal;

    // Printed data, written by the script's Init.
    RarityEnum Rarity = RarityEnum::Common;
    ::UsableBy UsableBy = ::UsableBy::Nobody;
    KeywordAbilities Keywords = KeywordAbilities::None;
    KeywordAbilities DisplayKeywords = KeywordAbilities::None;  // further keywords that the info panel explains
    std::string_view CardName;                                  // always of a literal
    CardTypeEnum CardType = CardTypeEnum::Hero;
    CardTypeEnum OriginalCardType = CardTypeEnum::Ally;  // kept while the card is a resource
    CardSubTypeEnum CardSubType = CardSubTypeEnum::None;
    AttackTypeEnum AttackType = AttackTypeEnum::Sword;
    AttackTypeEnum OriginalAttackType = AttackTypeEnum::Sword;
    bool IsPlayedFaceDown = false;
    bool UsesShadowEnergy = false;
    bool UsesDurability = false;
    bool UsesResources = false;
    bool UsableByAnyone = false;
    bool Unique = false;

    // Stats. Assigning only stores; the Set..., Gain... and Update... operations keep the rules.
    Stat CastCost, MaxHealth, CurHealth, Durability, Defense, Attack, BaseAttack, BaseHealth, ShadowEnergy;
    std::int16_t OriginalAttack = 0;
    std::int16_t OriginalHealth = 0;
    std::int16_t AttackBonusEndTurn = 0;

    // Statuses. Countdowns are in turns.
    std::int16_t AttackCount = 0;
    std::int16_t CantDefendCountdown = 0;
    std::int16_t DistractedCountdown = 0;
    std::int16_t WebbedCountdown = 0;
    std::int16_t DisabledCountdown = 0;
    std::int16_t FrozenCountdown = 0;
    bool IsHighlighted = false;
    bool IsFullyExhausted = false;
    bool IsAbilityExhausted = false;
    bool HasNoAbilities = false;
    bool NeverBeenReadied = false;
    bool IsCanAttack = true;
    bool IsCanDefend = true;
    bool CanGainBonus = true;
    bool JustSummoned = true;
    bool SummonedAlready = false;
    bool SummonedFromCrew = false;
    bool AttackedDirectlyThisTurn = false;
    bool WasDisabled = false;
    bool WasFrozen = false;
    bool IsOnFire = false;
    bool IsPoisoned = false;
    bool IsCrippled = false;
    bool ExileWhenMovedToGraveyard = false;
    bool DestroyToResourcesInsteadOfGraveyard = false;
    bool Revived = false;
    bool RevivedAtEndOfTurnBeforeReadying = false;
    bool isDying = false;
    bool isBeingDestroyed = false;
    bool hasDamageToShow = false;
    bool isInPlayOrder = false;  // the walks over the cards in play may know its script
    float deathDelay = 0;
    std::int32_t damageToShow = 0;
    Card FireSource;
    Card PoisonSource;
    Card RevivedBy;
    Card DiesAtTurnEnd;  // the card that has doomed it, which may be gone by then
    Card RevivedData;    // what the reviving script remembers about it

    // The host. It stays set after the card was taken off, until the card is reset.
    Card AttachedTo;

    // --- identity and set-up (OrvantaCard.cpp) ---
    // New lasting cards of the current match, in the order of their guids.
    static Card Create(int cardNumberAndSet, OwnerSideEnum side);
    static Card Create(int cardNumber, ::CardSet set, OwnerSideEnum side);
    // A face-down resource without an owner yet.
    static Card Create();

    Card Self() const { return Card(Guid); }
    SpecificCard& Script() const;
    OwnerSideEnum EnemySide() const { return OppositeOf(OwnerSide); }
    // Makes it the card of that id, with a new script and printed stats. Attachments, statuses and owner stay.
    void SetCard(int cardNo);
    void SetCard(int cardNo, OwnerSideEnum side);
    void SetCard(int cardNo, ::CardSet set, ::CardFlag flag, OwnerSideEnum side);
    // Takes the card's rules away: a script without any.
    void LoseScript();
    bool IsCardNumber(int checkNumber, ::CardSet checkSet) const;
    bool IsSameCard(Card other) const;  // same number and set
    using CardCatalogue::GetCardName;
    std::string GetCardName() const;
    bool IsHero() const { return CardType == CardTypeEnum::Hero; }
    bool IsAlly() const { return CardType == CardTypeEnum::Ally; }
    bool IsItem() const { return CardType == CardTypeEnum::Item; }
    bool IsAbility() const { return CardType == CardTypeEnum::Ability; }
    bool IsLocation() const { return CardType == CardTypeEnum::Location; }
    bool IsA(CardSubTypeEnum subType) const { return CardSubType == subType; }
    bool IsWeapon() const { return IsA(CardSubTypeEnum::Weapon); }
    bool IsArmor() const { return IsA(CardSubTypeEnum::Armor); }
    bool IsArtifact() const { return IsA(CardSubTypeEnum::Artifact); }
    bool IsSupport() const { return IsA(CardSubTypeEnum::Support); }
    bool IsAttachment() const { return IsA(CardSubTypeEnum::Attachment); }
    bool IsShip() const { return IsA(CardSubTypeEnum::Ship); }
    void HighlightCard(bool shouldHighlight);

    // --- stats and statuses (CardStats.cpp) ---
    void UpdateAttack();
    void SetAttack(int newAttack);
    void GainBaseAttack(int amount);
    void UpdateHealth() { UpdateHealth(CurHealth); }
    void UpdateHealth(int oldHealth);
    void SetHealth(int health);
    void TestSetHealth(int health);
    void SetDefense(int newDefense);
    void SetShadowEnergy(int newEnergy);
    void RefreshDisplay();
    void SetFullyExhausted(bool exhausted);
    void SetAbilityExhausted(bool exhausted);
    void SetNeverBeenReadied(bool neverBeen);
    void MakeReadied();
    bool IsEffectivelyExhausted();
    bool ShouldBenefitFromHaste() const { return !SummonedAlready && JustSummoned && !AttackedDirectlyThisTurn; }
    void SetCanAttack(bool can) { IsCanAttack = can; }
    void SetCanDefend(bool can) { IsCanDefend = can; }
    void Freeze(int countdown);
    void Stone(int countdown);
    void Distract(int countdown);
    void Disable(int countdown);
    void Web(int countdown);
    void SetOnFire(Card source);
    void Poison(Card source);
    void RemoveDOTSource(Card destroyedSource);
    bool IsFrozen() const { return FrozenCountdown > 0; }
    bool IsDisabled();
    bool CanBeIncapacitated();
    bool CanBeFrozen();
    bool CanBeDisabled();
    bool HasNegativeEffects();
    void RemoveNegativeEffects(bool leaveFlamesEffect);
    bool HasKeywordAbility(KeywordAbilities keyword);
    void SetKeywordAbility(KeywordAbilities keyword);
    void RemoveKeywordAbility(KeywordAbilities keyword);
    void PaySustainCosts();
    void ActAlone(void (SpecificCard::*hook)());  // at the change of turns
    bool TakesToll(Card payer);  // asks this card's script for payer's sustain cost; false: payer has died of it
    bool IsVorrakAlly() const;
    int GetAttackValueChange(Card card);
    int GetHealthValueChange(Card card);
    int GetDefenseValueChange(Card card);

    // --- damage and healing (CardDamage.cpp) ---
    // The damage after reductions. 99 is the amount that destroys a card.
    int Damage(int damage) { return Damage(damage, Card()); }
    int Damage(int damage, Card attacker) { return Damage(damage, attacker, false, false); }
    int Damage(int damage, Card attacker, bool isCombatDamage, bool isCantBeReduced,
               AttackTypeEnum damageType = AttackTypeEnum::Sword, bool isNegativeEffectDamage = false);
    bool CanBeDamaged(bool isCantBeReduced);
    bool CannotReduceAnyDamageAtAll();
    int GetDealtDamageReduction(int damage, bool isCombatDamage);
    int GetAttackDamageIncrease(Card check, int dmg);
    int GetDefendDamageIncrease(Card check, int dmg);
    int GetAttackDamageReduction(Card check, int dmg);
    int GetDefendDamageReduction(Card check, int dmg);
    int GetDamageReduction(Card check, int damage, Card attacker, bool isCombatDamage, AttackTypeEnum damageType,
                           bool isNegativeEffectDamage);
    void Heal(int amount, Card source);
    void GainHealth(int amount) { GainHealth(amount, Card()); }
    void GainHealth(int amount, Card source);
    bool IsDamaged() const { return MaxHealth - CurHealth > 0; }
    bool IsDead() const;
    bool HasLeftPlay() const;  // for a pile, where nothing hurts or strengthens it
    bool IsThisItemOrAbilityDying() const { return !IsHero() && !IsAlly() && isDying; }
    void DecreaseDurability(bool fromCombatUsage, bool extra);
    int GetDurabilityLoss();
    void UpdateDurability(bool confirmedDurability);
    bool HasActualDurability() const { return Durability >= 1 && Durability <= 39; }
    // The card's part of a frame. A hero or ally at 0 health has 2 seconds left; answers whether they are over.
    bool Update(float deltaTime);
    void Die();

    // --- permissions (CardPermissions.cpp) ---
    bool CanAttack(bool exhaustedMatters = true);
    bool CanDefend();
    bool CanBeTargetedBy(Card targeter, bool isAttackTarget);
    bool CanBeAttacked();
    bool CanBeAttackedBy(Card attacker, bool targetingRequired = true);
    bool IgnoresStealth(Card target);
    bool IgnoresProtector();

    // --- turns, casting, abilities (CardTurns.cpp) ---
    void OnBeforeTurnStart();
    void OnTurnStart();
    void OnTurnEnd();
    void OnCast();
    bool CanCast();
    bool CanCastOnSpecifiedSide(OwnerSideEnum side);
    int AbilityCost(bool withoutIncreases = false);
    bool CanUseAbility();
    bool AI_ShouldUseAbilityBeforeAttacking();
    void OnUseAbility();
    void OnSummoned(Card card);
    void SetTarget(Card card);  // and tells everybody: for cards that act outside a choice
    void ClearTargets();
    // These only ask the script.
    void StartTargeting();
    CardList GetTargets();
    int NumberOfTargets();
    int NumberOfAbilityTargets();
    CardList GetAbilityTargets();
    bool DisableDragWhenCast();
    Card AI_PickBestTargetForAbility();
    float AI_ActionScore();
    void OnSpecialCase();
    int GetDuration();
    bool CanBeCanceled();
    bool DontShowTargetDone();
    bool CleanUpWhenNoSecondsLeft();
    bool IsSummonedAbilityTargeted();

    // --- attachments, destruction, reset (CardAttachments.cpp) ---
    // The cards attached to this one in attaching order: a new list, so walking it is safe whatever happens.
    CardList AttachedCards() const;
    bool HasAttachments() const { return static_cast<bool>(firstAttached); }
    bool IsAttachedIn(Card host) const { return listedIn == host; }  // in that host's AttachedCards
    bool HasAttached(int cardNumber, ::CardSet set) const;
    int AttachedCardsCount() const;
    void AttachCard(Card card, bool doCallbacks);
    void RemoveAttachedCard(Card card, bool dontKill);
    void RemoveAttachCards(OwnerSideEnum sideBeforeGraveyard, bool leavesPlay = false);
    // Only unlinks it; for the scripts' Detach.
    void Unlist(Card attached);
    void DestroyCard();
    void ResetCard(OwnerSideEnum sideBeforeGraveyard);
    void ResetCard(bool leavingPlay, OwnerSideEnum sideBeforeGraveyard);
    void ReturnToHand(bool returnToOwner);

    // --- what the screen shows (CardLook.cpp); nothing in copies and matches without a screen ---
    // Further lines of the info panel. The match keeps them; copies have none.
    std::vector<std::string> ForceInfoPanels() const;
    void SetForceInfoPanels(std::vector<std::string> lines);
    void AddForceInfoPanel(std::string line);
    void StartEffect(std::string_view effectName);
    void StopEffect(std::string_view effectName);
    void UpdateEffects();
    void UpdateExhausted();

    // The links of AttachedCards.
    Card firstAttached, nextAttached, listedIn;

private:
    int DamageSteps(int damage, Card attacker, bool isCombatDamage, bool isCantBeReduced, AttackTypeEnum damageType,
                    bool isNegativeEffectDamage);
    void _DoDamage(DamageInfo di);
    AttackTypeEnum GetAttackTypeChange();
    void TransformRevived(Card reviver, CardTypeEnum typeBefore);
    void ReenterPhase();
};

static_assert(std::is_trivially_copyable_v<OrvantaCard>);

// Cards made for a moment to ask them something (1,000,000,000 and up). They are of no zone and no copy.
OrvantaCard& FindTemporary(int guid);

inline OrvantaCard* Card::operator->() const {
    std::uint32_t place = static_cast<std::uint32_t>(guid);
    if (place - 1 < theMatch.places - 1) return theMatch.cards + place;
    return &FindTemporary(guid);
}

// A card outside the match, for as long as this object lives and the same match is current: printed data, or whether
// it could be cast.
class TemporaryCard {
public:
    explicit TemporaryCard(int cardNumberAndSet, OwnerSideEnum side = OwnerSideEnum::Player);
    TemporaryCard(int cardNumber, CardSet set, OwnerSideEnum side = OwnerSideEnum::Player);
    ~TemporaryCard();
    TemporaryCard(const TemporaryCard&) = delete;
    TemporaryCard& operator=(const TemporaryCard&) = delete;

    operator Card() const { return card; }
    OrvantaCard* operator->() const { return card.operator->(); }

private:
    Card card;
};
