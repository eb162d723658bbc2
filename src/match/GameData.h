#pragma once

#include <array>
#include <utility>
#include <vector>

#include "cardmodel/Card.h"
#include "cardmodel/CardEnums.h"

// What cards ask about the turn, and what belongs to neither side.
struct TurnData {
    // Cleared by EndTurn.
    int HeroDamageToAlliesThisTurn = 0;
    bool AllyWasKilledThisTurn = false;
    bool OpposingAllyWasKilledThisTurn = false;
    bool OpposingVorrakAllyWasKilledThisTurn = false;
    bool OpposingTwilightAllyWasKilledThisTurn = false;
    bool OpposingAllyWasKilledByFriendlyRavagerThisTurn = false;
    bool FriendlyAllyHasAttackedThisTurn = false;
    int CardsExiledThisTurn = 0;
    int AbilitiesDiscardedFromMyHandThisTurn = 0;
    CardList AlliesSummonedThisTurn;
    CardList AlliesEnteredPlayThisTurn;
    Card LastAllySummonedThisTurn;
    bool UndeadAllyWasSummonedThisTurn = false;
    bool UndeadAllyEnteredPlayThisTurnUnderMyControl = false;
    bool ArtifactAwakenedThisTurn = false;
    bool UndeadAllyLeftMyGraveyardThisTurn = false;
    bool AllyHasGainedBaseAttackOrHealthThisTurn = false;
    std::vector<std::pair<Card, int>> CardHealthGainedThisTurn;
    bool PlayerSkippedSacrificeThisTurn = false;
    bool ShadowEnergyWasUsedThisTurn = false;
    bool ShadowEnergyWasUsedNotHeroThisTurn = false;
    bool ArcaneDamageWasDealtToEnemyThisTurn = false;
    bool FireDamageWasDealtToEnemyThisTurn = false;
    bool AbilityDamageWasDealtThisTurn = false;
    bool ActiveHeroWasDealtDamageThisTurn = false;
    bool NonActiveHeroWasDealtDamageThisTurn = false;
    bool AbilityWasSummonedThisTurn = false;
    bool LocationWasSummonedThisTurn = false;
    bool AbilityWasDiscardedFromMyHandThisTurn = false;
    bool AbilityWasDiscardedFromEnemyHandThisTurn = false;
    bool ItemWasSummonedThisTurn = false;
    bool ArtifactAtLeast4CcEnteredOrLeftPlayThisTurn = false;
    int NumAttachmentsSummonedThisTurn = 0;
    int NumberOfCardsSummonedThisTurn = 0;
    bool DiscardedFromMyDeckThisTurn = false;
    bool DiscardedFromAnywhereThisTurn = false;
    int OpposingPlayerHasDrawnCardsThisTurn = 0;
    bool OpposingAllyWasTargetedByAnAbilityThisTurn = false;
    Card OpposingAllyWasTargetedByAnAbilityThisTurnCard;
    bool SummonedByHeroAbility = false;
    bool ActivatedLocationWasReset = false;  // its script, which knew, is gone when it hears of its own exile

    int HealthGainedThisTurn(Card card) const;
    void AddHealthGained(Card card, int amount);
};

struct AttackOrder {
    Card attacker, target;
    bool isDirect;  // aimed by a player, not started by a card's rule
};

// The act under way: a cast, an ability, an attack. A copy of the match starts without one.
struct ActionData {
    Card Attacker;  // the card that acts
    Card Target;
    bool IsMultipleTargets = false;
    int TargetsNeeded = 0;
    int TargetsPicked = 0;
    bool DoingAttackAnimation = false;
    bool AbortCombat = false;
    bool IsDirectAttack = false;
    bool TargetStrikesFirst = false;
    int AttackPart = 0;
    bool IsAbility = false;
    bool IsAttacking = false;
    bool IsPartTwo = false;
    int Cost = 0;
    // What the acting card was before, in case it is taken back.
    int PlaceInHand = -1;
    CardList FormerTargets;
    bool InCombat = false;
    bool EndingTurn = false;
    bool AttackerWasRevivedInCombat = false;
    bool WeaponShouldLoseAdditionalDurability = false;
    Card CastedCard;
    bool CastedFromButton = false;
    bool UsedShadowEnergy = false;
    bool CancelCast = false;

    // Second parts that cards have queued as if their owner clicked them (GameModel::QueuePart2).
    Card queuedClickedCard, prevClickedCard, lastClickedCard;
    // Attacks that were asked for while another one was under way.
    std::vector<AttackOrder> AttacksToCome;
    // Forced attacks, worked off by the draw phase: the same place in both lists belongs together.
    CardList QueuedAttackers, QueuedTargets;
    // Gear of the two fighters.
    Card attackerWeapon, attackerArmor, targetWeapon, targetArmor;
};

struct GameData : TurnData, ActionData {
    // Kept over the end of a turn.
    int TurnsEnded = 0;
    bool HeroKilledAllyDuringCombat = false;
    bool HeroAttackedThisTurn = false;
    std::array<int, 2> ShuffledDeckThisTurn{};  // by side; cleared when both sides had their turn
    bool TrapTriggeredNonActivePlayer = false;
    bool TrapTriggeredForActivePlayer = false;
    CardList HighlightedCards;
    unsigned RandomSeed = 0;  // 0 is not seeded yet

    // `turnCounter` is that of the ending turn.
    void EndTurn(int turnCounter);
};
