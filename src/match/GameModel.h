#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "cardmodel/CardStore.h"
#include "cardmodel/OrvantaCard.h"
#include "core/base/CoroutineManager.h"
#include "match/GameData.h"
#include "match/GameState.h"
#include "match/MatchRecord.h"
#include "match/MatchScreen.h"
#include "match/PlayOrder.h"
#include "match/PlayerModel.h"

// One match, as a value: nothing inside points into it, cards are named by guid, so a copy is a whole match of its own
// that can be played on. Copying costs under a microsecond when it goes into an older copy (CreateCopy does that).
//
// All operations of the rules are static and work on the current model: the real match, or the copy that the computer
// opponent is trying something on. Forms without a side mean the side to move, forms named Enemy its opponent.
// The sources are split by subject; each group below names its file.
class GameModel {
public:
    // --- the model itself (GameModel.cpp) --------------------------------------------------------------------------
    // An empty match. It becomes current and live when there is no other.
    GameModel();
    ~GameModel();
    // A copy to try things on: no screen, no act under way, the same cards, keys and random numbers.
    GameModel(const GameModel& parent);
    GameModel& operator=(const GameModel& parent);

    CardStore cards;
    std::array<PlayerModel, 2> players;  // by side
    CardRow locations;                   // of both sides; the last one is active
    GameData gameData;
    GameState gameState;
    OwnerSideEnum curSide = OwnerSideEnum::Player;
    int turnCounter = 0;  // both sides' turns count
    int lastTurnCounterWhenStandardDrawHappened = 0;
    bool isSimulating = false;
    Stat availableMana = 0;
    float dyingSeconds = 0;  // the longest time a dying card asked for since the last settling
    MatchScreen* game = nullptr;
    MatchRecord* record = nullptr;  // the session's; copies share it
    PlayOrder playOrder;
    float statKeyAge = 0;  // seconds since the stats got another key

    static GameModel& Model() { return theMatch.model ? *theMatch.model : FirstModel(); }
    static GameModel& LiveModel();
    // Also makes it the live model when no copy is under way. Never while a command or a hook runs.
    static void SetModel(GameModel& model);
    // Makes it current for a scope, whatever is live or stacked: for steps of routines.
    class Scope {
    public:
        explicit Scope(GameModel& model);
        ~Scope();
        Scope(const Scope&) = delete;
        Scope& operator=(const Scope&) = delete;

    private:
        GameModel* previous;
    };

    static ::GameData& Data() { return Model().gameData; }
    static MatchScreen* Game() { return Model().game; }
    static MatchRecord& Record();  // an empty one when the match has none
    static bool IsSimulating() { return Model().isSimulating; }
    static int TurnCounter() { return Model().turnCounter; }
    static int AvailableMana() { return Model().availableMana; }
    static GameState::GameStateType CurGameState() { return Model().gameState.CurGameState(); }
    static void LockGameState(bool locked) { Model().gameState.LockGameState(locked); }
    static void SetGameState(GameState::GameStateType state) { Model().gameState.SetGameState(state); }
    static OwnerSideEnum CurSide() { return Model().curSide; }
    static OwnerSideEnum EnemySide() { return OppositeOf(CurSide()); }
    static OwnerSideEnum EnemySide(OwnerSideEnum side) { return OppositeOf(side); }
    static void SetCurSide(OwnerSideEnum side);
    static int GetTurnNumberForActivePlayer() { return TurnCounter() / 2 + 1; }
    static PlayerModel& Player(OwnerSideEnum side) { return Model().players.at(static_cast<std::size_t>(side)); }

    // Copies stack: each CreateCopy is undone by one CleanupTesting.
    static std::int64_t CopiesMade();
    static void CreateCopy();
    static void CleanupTesting();
    static int StackedCopies();

    static Card GetCardFromGuid(int guid);  // none, and a log line, when the match hasn't it
    // The number both clients draw alike; from minInclusive up to, but without, maxExclusive.
    static int RandomRange(int minInclusive, int maxExclusive);
    // Of everything that both clients must agree on. Sides are named by `first`, the side of the first-named player.
    static std::uint64_t Hash(OwnerSideEnum first = OwnerSideEnum::Player);

    // --- commands and settling (Commands.cpp) ----------------------------------------------------------------------
    // Every operation that can start a chain of consequences runs as a command. When the outermost one closes on a
    // model without a screen, the chain is played to its end. An error leaves the model as it is and goes on.
    static void BeginCommand();
    static void EndCommand();
    static void AbortCommand();
    template <class Steps>
    static auto Command(Steps steps) {
        struct Guard {
            bool ended = false;
            Guard() { BeginCommand(); }
            ~Guard() {
                if (!ended) AbortCommand();
            }
        } guard;
        if constexpr (std::is_void_v<decltype(steps())>) {
            steps();
            guard.ended = true;
            EndCommand();
        } else {
            auto result = steps();
            guard.ended = true;
            EndCommand();
            return result;
        }
    }
    static int CommandDepth();
    static void RunToCompletion();
    static void DyingCardNeeds(float seconds);
    // A card effect that waits between its steps. It ends with its model. Capture `Card` values, never `this`.
    static void StartDelayedEffect(Routine effect);
    static bool FinishDelayedEffects();
    static bool HasDelayedEffects();
    // The card acts again when the act under way is finished, as if its owner clicked it.
    static void QueuePart2(Card card);
    static void ClearQueue();
    // Once per frame.
    static void Update(float deltaTime);
    static void UpdateCards(float deltaTime);

    // --- heroes, allies, items, resources, exile (Zones.cpp) -------------------------------------------------------
    static void AddAlly(Card card, bool wasSummoned);
    static void AddAllyWithoutSummoning(Card card) { AddAlly(card, false); }
    static void RemoveAlly(Card card);
    static void SwitchSidesAlly(Card card, bool isDyingNow = false);
    static void ReturnAllyToHandFromPlay(Card card, bool returningToOwner);
    static bool AllyJoinsCrewFromPlay(Card ship, Card card, bool steadfastMatters);
    static void AddItem(Card card);
    static void RemoveItem(Card card);
    static void SwitchSidesItem(Card card);
    static void AddResource(Card card);
    static void RemoveResource(Card card);
    static void RenewResources(int amount);
    static void SpendResources(int amount);
    static void UpdateAvailableMana();
    static void AddRemoved(Card card);
    static void RemoveRemoved(Card card);
    static void AddOrphaned(Card card);
    static void RemoveOrphaned(Card card);
    static bool IsCardOrphaned(Card card);  // in no zone at all
    static void SetHero(Card card);
    static void SetEnemyHero(Card card);
    static void SetCardBack(int design);
    static void RefreshStatus();
    static bool CanCastLocation(int locationTurnNumber, Card location);
    static bool StillInPlayAndAlive(Card card);
    static Card GetWeapon(Card hero);
    static Card GetArmor(Card hero);
    static Card GetShipForSide(OwnerSideEnum side);

    static Card GetHero() { return Player(CurSide()).hero; }
    static Card GetEnemyHero() { return Player(EnemySide()).hero; }
    static Card GetHero(OwnerSideEnum side) { return Player(side).hero; }
    static Card GetHero(Card card) { return Player(card->OwnerSide).hero; }
    static CardRow& Allies() { return Player(CurSide()).allies; }
    static CardRow& EnemyAllies() { return Player(EnemySide()).allies; }
    static CardRow& Allies(OwnerSideEnum side) { return Player(side).allies; }
    static CardRow& Items() { return Player(CurSide()).items; }
    static CardRow& EnemyItems() { return Player(EnemySide()).items; }
    static CardRow& Items(OwnerSideEnum side) { return Player(side).items; }
    static CardZone& Resources() { return Player(CurSide()).resources; }
    static CardZone& EnemyResources() { return Player(EnemySide()).resources; }
    static CardZone& Resources(OwnerSideEnum side) { return Player(side).resources; }
    static CardList& Removed(OwnerSideEnum side) { return Player(side).removed; }
    static CardRow& Locations() { return Model().locations; }
    static Card GetActiveLocation() { return Locations().IsEmpty() ? Card() : Locations().Last(); }
    static bool AlliesContains(Card card) { return Allies(card->OwnerSide).Contains(card); }
    static bool ItemsContains(Card card) { return Items(card->OwnerSide).Contains(card); }
    static bool RemovedContains(Card card) { return IsKept(card) && Removed(card->OriginalOwner).Contains(card); }
    static bool LocationsContains(Card card) { return Locations().Contains(card); }

    // --- hand, deck, graveyard (Piles.cpp) -------------------------------------------------------------------------
    static void AddHand(Card card);
    static void RemoveHand(Card card);
    static void Draw(OwnerSideEnum side);
    static void DrawFromBottom(OwnerSideEnum side);
    static void AddDeck(Card card);
    static void RemoveDeck(Card card);
    static void MoveUnderDeck(Card card);  // of that deck
    static void ShuffleDeck(OwnerSideEnum side);
    static void ShuffleDeck() { ShuffleDeck(CurSide()); }
    static void AddGraveyard(Card card);
    static void RemoveGraveyard(Card card, bool trigger);
    static void RemoveGraveyardWhetherInThereOrNot(Card card);
    static void ExileFromGraveyard(Card card);
    static CardList HandInDisplayOrder(OwnerSideEnum side);
    static CardList InDisplayOrder(const CardList& cards, int count);
    static bool CanViewTopCard();
    static bool CanViewEnemyTopCard();
    static bool CanAllViewTopCard(OwnerSideEnum side);
    static bool CanViewEnemyHand();
    static bool CanEnemyViewEnemyHand();

    static CardList& Hand() { return Player(CurSide()).hand; }
    static CardList& EnemyHand() { return Player(EnemySide()).hand; }
    static CardList& Hand(OwnerSideEnum side) { return Player(side).hand; }
    // Only the functions above change these.
    static const CardList& Deck() { return Player(CurSide()).deck; }
    static const CardList& EnemyDeck() { return Player(EnemySide()).deck; }
    static const CardList& Deck(OwnerSideEnum side) { return Player(side).deck; }
    static const CardList& Graveyard() { return Player(CurSide()).graveyard; }
    static const CardList& EnemyGraveyard() { return Player(EnemySide()).graveyard; }
    static const CardList& Graveyard(OwnerSideEnum side) { return Player(side).graveyard; }
    static int MaxHandSize() { return MaxHandSize(CurSide()); }
    static int MaxHandSize(OwnerSideEnum side) { return Player(side).maxHandSize; }
    static bool IsHandFull(OwnerSideEnum side) { return Hand(side).Count() >= MaxHandSize(side); }
    static bool HandContains(Card card) { return Hand(card->OwnerSide).Contains(card); }
    static bool DeckContains(Card card) { return Deck(card->OwnerSide).Contains(card); }
    static bool GraveyardContains(Card card) { return IsKept(card) && Graveyard(card->OriginalOwner).Contains(card); }

    // --- highlights and attack targets (Highlights.cpp) ------------------------------------------------------------
    static void HighlightCards();
    static void HighlightCards(const CardList& cards);
    static void UnhighlightCards();
    static bool HasAttackTargets(Card attacker);
    static CardList GetAttackTargets(Card attacker, bool doHighlight = false);
    // Of the side to move: an ally, or the hero for his weapon.
    static bool MayAttack(Card attacker);
    // For the act that waits for its next target.
    static CardList GetTargetChoices();

    // --- turns (Turns.cpp; the phase machine is in GameState.cpp) --------------------------------------------------
    static void GameStateActivate(GameState::GameStateType newState);
    // One command. A soft change leaves a phase only when it is action or target.
    static void GameStateActivate(GameState::GameStateType newState, bool softChange);
    static void EndTurn();
    static void QueueAttack(Card attacker, Card target);
    static void Timeout();

    // --- casting and abilities (Casting.cpp) -----------------------------------------------------------------------
    static void Cast(Card card, bool isPartTwo);
    static void FinishCast();
    static int GetSummoningCost(Card card);
    static void GetActionReadyCards();
    static void ProcessCastQueue();
    static void CreateResource(OwnerSideEnum side);

    // --- targets (Targeting.cpp) -----------------------------------------------------------------------------------
    static void SetTarget(Card card, bool recordMove);  // no card ends the choice
    static void DoneTargeting();

    // --- combat (Combat.cpp) ---------------------------------------------------------------------------------------
    // The blows fall when the outermost command closes, or when the screen shows them. An attack that is asked for
    // while another one is under way follows it, if both fighters still stand.
    static void Attack(Card attacker, Card target, bool directAttack);
    static void FinishAttacks();

    // --- damage and limits (DamageRules.cpp) -----------------------------------------------------------------------
    static int GetAttackDamageIncrease(Card check, int dmg);
    static int GetAttackDamageReduction(Card check, int dmg);
    static int GetDefendDamageIncrease(Card check, int dmg);
    static int GetDefendDamageReduction(Card check, int dmg);
    static int GetDamageReduction(Card check, int damage, Card attacker, bool isCombatDamage, bool isCantBeReduced,
                                  AttackTypeEnum damageType, bool isNegativeEffectDamage);
    static int GetHealingReduced(Card check, int amount);
    static int GetMaxAttack(Card card);
    static int GetMaxHealth(Card card);
    static void OnBeforeDamage(Card damagedCard, DamageInfo& di);
    static void OnAfterDamage(Card damagedCard, DamageInfo& di);

    // --- what a card may do and has (Checks.cpp) -------------------------------------------------------------------
    static bool CheckCanUsePassiveAbilities(Card card);
    static bool CheckCanUseHaste(Card card);
    static bool CheckCanUseAmbush(Card card);
    static bool CheckCanUseProtector(Card card);
    static bool CheckCanUseAltitude(Card card);
    static bool CheckCanUseHidden(Card card);
    static bool CheckCanUseStealth(Card card);
    static bool CheckCanUseAbilities(Card card);
    static bool CheckCanUseDefender(Card card);
    static bool CheckCanGenerateShadowEnergy(Card card);
    static bool CheckCanReturnToHandFromGraveyard(Card card);
    static bool CheckCanItemBeDestroyed(Card card);
    static bool CheckCanBeAblazed(Card card);
    static bool CheckCanSupportAbilitiesPreventAttack(Card card);
    static bool CheckShouldExhaustAfterAttack(Card card);
    static bool CheckImmuneToEnemyAttachments(Card card);
    static bool CheckIsProtector(Card card);
    static bool CheckIsDefender(Card card);
    static bool CheckHasAmbush(Card card);
    static bool CheckHasHaste(Card card);
    static bool CheckHasMeek(Card card);
    static bool CheckHasShroud(Card card);
    static bool CheckHasStealth(Card card);
    static bool CheckHasSteadfast(Card card);
    static int EnemyProtectorCount();
    static bool IsInPlay(Card card);
    static bool IsAllyWithAlignment(Card card, CardSubTypeEnum alignment);
    static bool ConfirmCardIsNotCrew(Card card);  // crew of a ship has no passive abilities
    static std::vector<std::string> GetPopupContentForCard(Card card);

    // --- events to every card in play (Events.cpp) -----------------------------------------------------------------
    static void OnAttackBy(Card attacker, Card target);
    static void OnEnterCombat(Card attacker, Card target);
    static void OnAttackDamage(Card attacker, Card target);
    static void OnKillsInCombat(Card killer, Card killed);
    static void OnExitCombat(Card attacker, Card target);
    static void OnTargeted(Card attacker, Card target);
    static void OnCardCancelled(Card card);
    static void OnBeforeCardCast(Card card, bool isAbility);
    static void OnCardCast(Card card);
    static void OnCardAbility(Card card);
    static void OnAfterCardCast(Card card, bool isAbility);
    static void OnUsedShadowEnergy(Card card);
    static void OnGainedShadowEnergy(Card card);
    static void OnSacrifice(Card card);
    static void OnSkippedSacrifice();
    static void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide);
    static void OnCardReset(Card card);
    static void OnRevived(Card card);
    static void OnHealed(Card card, Card source, int amount);
    static void OnFrozen(Card card);
    static void OnSeek(Card card);
    static void OnLostDurability(Card card);
    static void OnAllyGainedHealthOrAttack(Card ally);
    static void OnItemBecameAlly(Card ally, CardSubTypeEnum originalSubType, bool wasTransformed);
    static void OnCardExiled(Card card);
    static void OnDiscardFromHand(OwnerSideEnum side, Card discardedCard, Card discarder);
    static void OnDiscardFromDeck(OwnerSideEnum side, Card discardedCard, Card discarder);
    static void OnBeforeCardDetached(Card attachedTo, Card removed, bool dontKill, OwnerSideEnum sideBeforeGraveyard,
                                     OwnerSideEnum sideForAttachment);
    static void OnCardDetached(Card attachedTo, Card removed, bool dontKill, OwnerSideEnum sideBeforeGraveyard,
                               OwnerSideEnum sideForAttachment);
    static void OnAllyLeftTheBoard(OwnerSideEnum side);
    static void OnResourcesChanged();
    static void OnHandChanged(OwnerSideEnum side);
    static void OnDeckShuffled(OwnerSideEnum side);
    static void OnCardDrawn(OwnerSideEnum side);
    static void OnTopOfDeckChanged(OwnerSideEnum side);
    static void OnRemovedFromGraveyard(Card card);

    // --- traps, locations, exile, crew (SpecialMoves.cpp) ----------------------------------------------------------
    static void TriggerTrap(Card card, OwnerSideEnum sideBeforeItLeftPlay);
    static void AddLocation(Card card);
    static void RemoveLocation(Card card);
    static void Exile(Card card, bool exiled, bool wasInGraveyard);
    static void ReturnToTheGame(Card card);
    static void ReturnCrewToPlay(Card crew);
    static void Awaken(Card card);
    static void DiscardOneCardFromMyDeck(Card discarder);
    static void DiscardOneCardFromEnemyDeck(Card discarder);
    static void ShowCardForPlayer(Card card);

private:
    static GameModel& FirstModel();
    // A card outside any match has no original owner whose piles could hold it.
    static bool IsKept(Card card) { return card->OriginalOwner != OwnerSideEnum::Unset; }
};
