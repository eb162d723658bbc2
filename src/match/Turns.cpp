#include <exception>

#include "cardmodel/SpecificCard.h"
#include "match/GameController.h"
#include "match/MatchLog.h"
#include "match/MatchStats.h"

namespace {

constexpr int SECONDS_PER_TURN = 60;
constexpr int MOST_PARTS = 10;  // of one card

// Holds the phase until the turn has passed, also when an error ends the steps early.
struct PhaseLock {
    PhaseLock() { GameModel::LockGameState(true); }
    ~PhaseLock() { GameModel::LockGameState(false); }
};

// A turn always passes to the other side: an error of one card is logged, and the next card follows.
template <class Step>
void Guarded(Step step) {
    try {
        step();
    } catch (const std::exception& error) {
        engine::Log::Error("An error at the change of turns: {}", error.what());
    }
}

template <class Step>
void ForEachCard(const CardList& list, Step step) {
    for (Card card : CardList(list))
        if (list.Contains(card)) Guarded([&] { step(*card); });
}

// The hero, allies and items of the side to move, then all locations.
template <class Step>
void ForEachTurnCard(Step step) {
    if (Card hero = GameModel::GetHero()) Guarded([&] { step(*hero); });
    ForEachCard(GameModel::Allies(), step);
    ForEachCard(GameModel::Items(), step);
    ForEachCard(GameModel::Locations(), step);
}

void HasBeenInPlay(OrvantaCard& card) {
    card.JustSummoned = false;
    card.SummonedAlready = true;
}

void KillTheDoomed() {
    for (OwnerSideEnum side : {GameModel::CurSide(), GameModel::EnemySide()})
        ForEachCard(GameModel::Allies(side), [](OrvantaCard& ally) {
            if (const Card killer = std::exchange(ally.DiesAtTurnEnd, {}))
                ally.Damage(99, killer, false, false, AttackTypeEnum::EndOfTurn);
        });
}

void ReadyCards() {
    auto ready = [](OrvantaCard& card) {
        card.SetAbilityExhausted(false);
        card.PaySustainCosts();
        card.MakeReadied();
    };
    auto readyAndSettled = [&](OrvantaCard& card) {
        HasBeenInPlay(card);
        ready(card);  // who can't be sustained leaves play, as good as new
    };
    if (Card hero = GameModel::GetHero()) Guarded([&] { ready(*hero); });
    ForEachCard(GameModel::Allies(), readyAndSettled);
    ForEachCard(GameModel::Items(), readyAndSettled);

    ForEachCard(GameModel::EnemyAllies(), HasBeenInPlay);
    ForEachCard(GameModel::EnemyItems(), [](OrvantaCard& item) {
        HasBeenInPlay(item);
        if (item.UsableByAnyone && item.IsAbilityExhausted) item.SetAbilityExhausted(false);
    });
    ForEachCard(GameModel::Locations(), [](OrvantaCard& location) {
        if (location.IsAbilityExhausted || location.IsFullyExhausted) location.SetAbilityExhausted(false);
    });
    ForEachCard(GameModel::Resources(), [](OrvantaCard& resource) {
        if (resource.CardNumber != 0) resource.SetCard(0, resource.OwnerSide);
    });
}

void PassTheTurn() {
    GameModel& model = GameModel::Model();
    GameData& data = model.gameData;
    if (!model.isSimulating) {
        MatchStats::Instance().Turn(model.curSide);
        MatchStats::Instance().SwitchTurn();
    }
    data.HeroKilledAllyDuringCombat = data.HeroAttackedThisTurn = data.UsedShadowEnergy = false;
    data.EndingTurn = true;
    PhaseLock lock;
    if (!model.isSimulating) GameModel::Record().SetMultiplayerTurnTimer(SECONDS_PER_TURN);

    ForEachTurnCard([](OrvantaCard& card) { card.OnTurnEnd(); });
    KillTheDoomed();
    ReadyCards();
    data.EndTurn(model.turnCounter);
    data.EndingTurn = false;

    GameModel::SetCurSide(GameModel::EnemySide());
    Guarded(GameModel::RefreshStatus);
    Guarded([] {
        Card hero = GameModel::GetHero();
        if (hero && GameModel::CheckCanGenerateShadowEnergy(hero)) hero->SetShadowEnergy(hero->ShadowEnergy + 1);
    });
    ForEachTurnCard([](OrvantaCard& card) { card.OnBeforeTurnStart(); });
    ForEachTurnCard([](OrvantaCard& card) { card.OnTurnStart(); });
    ++model.turnCounter;
}

// The pending choice of a side whose time is up.
void SettleTargets() {
    GameData& data = GameModel::Data();
    MatchRecord& match = GameModel::Record();
    Card acting = data.Attacker;
    if (data.IsAttacking || acting->CanBeCanceled()) {
        LogMatch("Using default cancel logic");
        if (MatchScreen* screen = GameModel::Game()) screen->CancelTargeting();
        return;
    }
    if (acting->CleanUpWhenNoSecondsLeft()) {
        LogMatch("CleanUpWhenNoSecondsLeft() is true, using Tt");
        match.RecordMove(MatchRecord::MoveTypeEnum::targetNoSecondsLeft);
        return;
    }
    while (data.TargetsNeeded > 0) {
        Card target = GameModel::GetTargetChoices().FirstOrNone();
        if (target)
            LogMatch("CleanUpWhenNoSecondsLeft() is false, auto picked target {}", target->CardName);
        else
            LogMatch("CleanUpWhenNoSecondsLeft() is false, null target");
        GameModel::SetTarget(target, true);
    }
}

}  // namespace

void GameModel::GameStateActivate(GameState::GameStateType newState) {
    Model().gameState.GameStateActivate(newState, false);
}

void GameModel::GameStateActivate(GameState::GameStateType newState, bool softChange) {
    Command([&] { Model().gameState.GameStateActivate(newState, softChange); });
}

void GameModel::EndTurn() {
    Command([] {
        PassTheTurn();
        Guarded(RefreshStatus);
        GameStateActivate(GameState::draw);
        if (!IsSimulating()) Record().SetMultiplayerTurnTimer(SECONDS_PER_TURN);
        int conditionTurns = Record().conditionTurns;
        if (conditionTurns > 0 && TurnCounter() / 2 >= conditionTurns) GameStateActivate(GameState::victory);
    });
}

void GameModel::QueueAttack(Card attacker, Card target) {
    Data().QueuedAttackers.Add(attacker);
    Data().QueuedTargets.Add(target);
}

void GameModel::Timeout() {
    if (Model().gameState.IsOver()) return;
    {
        PhaseLock lock;
        LogMatch("Timeout!");
        // While an attack or a cast is shown, its phase still stands; nothing is left to choose.
        if (CurGameState() == GameState::target && Data().TargetsNeeded > 0) Guarded(SettleTargets);
        // What a card has begun it also ends: else who draws and then discards could keep all by waiting.
        for (int part = 0; part < MOST_PARTS && Data().queuedClickedCard; ++part)
            Guarded([] {
                const Card card = Data().queuedClickedCard;
                Record().RecordMove(MatchRecord::MoveTypeEnum::cast, card, true);
                GameController::Cast(card);
                if (Data().TargetsNeeded > 0) SettleTargets();
            });
        if (MatchScreen* screen = Game()) {
            screen->CloseGraveyard();
            screen->CloseDeck();
            screen->HideCard();
        }
        Record().RecordMove(MatchRecord::MoveTypeEnum::endTurn);
        Record().SetMultiplayerTurnTimer(SECONDS_PER_TURN);
    }
    GameStateActivate(GameState::discard);
    // A blocked input may have refused it, but the turn ends.
    if (!Model().gameState.IsOver()) SetGameState(GameState::discard);
    ClearQueue();
}
