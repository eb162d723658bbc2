/*
 * Checks how a match moves through its phases and what can hold it up: locks, input blocks,
 * failing cards, delayed effects and forced attacks. GameStateActivate asks for a phase and may be
 * refused or changed, while SetGameState puts the starting phase of a test in place. Time passes
 * when a test calls GameModel::Update with a number of seconds. A MatchScreen in model.game makes
 * effects wait for that time; without one a chain started inside a command is finished within it.
 */
#include <array>

#include "TestMatch.h"
#include "engine/base/Log.h"
#include "match/DelayedEffects.h"
#include "match/GameController.h"

namespace {

void FillDeck(OwnerSideEnum side, int cards) {
    for (int i = 0; i < cards; ++i) GameModel::AddDeck(OrvantaCard::Create(21, side));
}

// Fails at every change of turns.
struct Troublemaker : SpecificCard {
    void Init() override { Ally("Troublemaker", {.attack = 1, .health = 5}); }
    void OnTurnEnd() override { Card()->Damage(1); }
    void OnTurnStart() override { Card()->Damage(1); }
};

// The counters belong to one card's script, so a test has to reach them through Script() and a
// cast to this type.
struct TurnCounterCard : SpecificCard {
    int starts = 0, ends = 0;
    void Init() override { Ally("Counter", {.attack = 1, .health = 5}); }
    void OnTurnEnd() override { ++ends; }
    void OnTurnStart() override { ++starts; }
};

struct Chain : SpecificCard {
    static inline int steps = 0;
    void Init() override { Ally("Chain", {.attack = 1, .health = 5}); }
    // The target is taken by value, so it is copied into the coroutine and outlasts the caller's
    // variable across the waits. The three values of steps tell how far the chain came: started,
    // damage dealt, Fall finished.
    static Routine Burn(Card target) {
        ++steps;
        co_yield 3.0f;
        target->Damage(1);
        ++steps;
        // Yielding another Routine waits for it to end, so the last step is counted after the 99
        // damage.
        co_yield Fall(target);
        ++steps;
    }
    static Routine Fall(Card target) {
        co_yield NextFrame;
        target->Damage(99);
    }
};

}  // namespace

TEST_CASE("A match runs from dealing to the second side's first draw") {
    TestMatch match;
    for (OwnerSideEnum side : {PLAYER, ENEMY}) FillDeck(side, 20);
    GameModel::GameStateActivate(GameState::initializing);
    GameModel::SetCurSide(PLAYER);
    GameModel::Update(2);
    CHECK(GameModel::CurGameState() == GameState::dealing);
    GameModel::Update(6);
    CHECK(GameModel::CurGameState() == GameState::mulligan);
    CHECK(GameModel::Hand(PLAYER).Count() == 6);
    CHECK(GameModel::Hand(ENEMY).Count() == 6);

    GameController controller;
    // An empty card means that the hand is kept, and the choice passes to the other side.
    controller.Mulligan(Card());
    CHECK(GameModel::CurSide() == ENEMY);
    int expectedHand = 6;
    SUBCASE("the second side keeps its hand") { controller.Mulligan(Card()); }
    SUBCASE("the second side takes another hand, one card smaller") {
        // Giving a hero instead of an empty card asks for a new hand. That hand has to be dealt,
        // hence the Update before the checks.
        controller.Mulligan(GameModel::GetHero());
        GameModel::Update(6);
        expectedHand = 5;
    }
    CHECK(GameModel::CurGameState() == GameState::sacrifice);
    CHECK(GameModel::CurSide() == PLAYER);
    CHECK(GameModel::TurnCounter() == 0);
    // The first turn starts without a draw, so the beginning side still holds its 6 cards.
    CHECK(GameModel::Hand(PLAYER).Count() == 6);
    CHECK(GameModel::Hand(ENEMY).Count() == expectedHand);

    GameModel::GameStateActivate(GameState::action);
    GameModel::GameStateActivate(GameState::discard);
    GameModel::Update(1);
    CHECK(GameModel::CurGameState() == GameState::draw);
    // Asking for the draw phase again while in it must not bring a second card; the hand has grown
    // by exactly one.
    GameModel::GameStateActivate(GameState::draw);  // a turn has one draw
    CHECK(GameModel::CurSide() == ENEMY);
    CHECK(GameModel::Hand(ENEMY).Count() == expectedHand + 1);
    CHECK(GameModel::GetHero()->ShadowEnergy == 1);
}

TEST_CASE("The phase machine takes, changes or ignores what is asked of it") {
    // Each row gives the phase at the start, the one asked for and the one expected, with the
    // health of both heroes and the two things that can block a change.
    struct Case {
        const char* name;
        GameState::GameStateType from, asked, to;
        int heroHealth, enemyHealth;
        bool isLocked, isAttacking;
    };
    using enum GameState::GameStateType;
    for (const Case& c : {
             // A lock or a running attack stops ordinary changes but not the end of the match.
             // With both heroes at 0 a defeat or a victory becomes a tie, and so does a victory
             // asked for after a defeat. From victory or tie nothing leads on.
             Case{"an ordinary change", action, discard, discard, 30, 30, false, false},
             Case{"nothing moves while the turn ends", action, discard, action, 30, 30, true, false},
             Case{"nothing moves during an attack", action, sacrifice, action, 30, 30, false, true},
             Case{"but the match can end", action, tie, tie, 30, 30, true, true},
             Case{"both heroes fell: defeat", action, defeat, tie, 0, 0, true, false},
             Case{"both heroes fell: victory", action, victory, tie, 0, 0, true, false},
             Case{"victory after a defeat", defeat, victory, tie, 0, 30, false, false},
             Case{"an end is final", victory, action, victory, 30, 0, false, false},
             Case{"a draw too", tie, victory, tie, 30, 0, false, false},
         }) {
        INFO(c.name);
        TestMatch match;
        match.hero->CurHealth = c.heroHealth;
        match.enemyHero->CurHealth = c.enemyHealth;
        GameModel::SetGameState(c.from);
        GameModel::LockGameState(c.isLocked);
        GameModel::Data().DoingAttackAnimation = c.isAttacking;
        GameModel::GameStateActivate(c.asked);
        CHECK(GameModel::CurGameState() == c.to);
    }
}

TEST_CASE("An input block delays phases, and a soft change leaves only action and target") {
    TestMatch match;
    MatchScreen screen;
    match.model.game = &screen;
    screen.blockedInputCountdown = 1;
    GameModel::Data().TargetsNeeded = 2;
    GameModel::SetGameState(GameState::target);
    GameModel::GameStateActivate(GameState::action);
    // The change to action is put off while the block lasts, but the targets still needed are
    // cleared at once, from 2 to 0.
    CHECK(GameModel::CurGameState() == GameState::target);
    CHECK(GameModel::Data().TargetsNeeded == 0);
    // The draw phase doesn't wait for the block.
    GameModel::GameStateActivate(GameState::draw);
    CHECK(GameModel::CurGameState() == GameState::draw);
    screen.blockedInputCountdown = 0;
    // The second argument makes the change soft: the match is in draw, neither action nor target,
    // so the request has no effect even though the block is gone.
    GameModel::GameStateActivate(GameState::action, true);
    CHECK(GameModel::CurGameState() == GameState::draw);
}

TEST_CASE("A card that fails at the change of turns stops neither its neighbours nor the turn") {
    TestMatch match;
    engine::LogCapture log;
    // These enter before the counters, so a loop in that order that broke off at the first failure
    // would leave both counters at 0.
    for (OwnerSideEnum side : {PLAYER, ENEMY}) TestMatch::Enter(TestMatch::With<Troublemaker>(side));
    Card mine = TestMatch::Enter(TestMatch::With<TurnCounterCard>());
    Card theirs = TestMatch::Enter(TestMatch::With<TurnCounterCard>(ENEMY));
    GameModel::EndTurn();
    CHECK(dynamic_cast<TurnCounterCard&>(mine->Script()).ends == 1);
    CHECK(dynamic_cast<TurnCounterCard&>(theirs->Script()).starts == 1);
    CHECK(GameModel::CurSide() == ENEMY);
    CHECK_FALSE(match.model.gameState.IsLocked());
    // One error for the Player side's turn end and one for the Enemy side's turn start; the other
    // two hooks aren't due in this change of turns.
    CHECK(log.Count(engine::LogLevel::Error) == 2);
    CHECK(GameModel::CommandDepth() == 0);
}

TEST_CASE("Without a screen a chain of effects is played to its end inside the command") {
    TestMatch match;
    Card ally = TestMatch::Ally(1, 5);
    Chain::steps = 0;
    SUBCASE("the waits of a card effect take no time") {
        // Burn asks for 3 seconds and Fall for another frame, yet all three steps are done when
        // Command returns, with no Update in between.
        GameModel::Command([&] { GameModel::StartDelayedEffect(Chain::Burn(ally)); });
        CHECK(Chain::steps == 3);
        CHECK(GameModel::GraveyardContains(ally));
    }
    SUBCASE("an effect ends with the copy that started it") {
        GameModel::CreateCopy();
        GameModel::QueuePart2(match.hero);
        // Runs as far as the first wait, which makes steps 1. The cleanup must drop the rest, or
        // it would later hurt a card of the live match.
        GameModel::StartDelayedEffect(Chain::Burn(ally));
        GameModel::CleanupTesting();
        // An empty command gives any effect left over the chance to go on, so the checks below
        // would notice it.
        GameModel::Command([] {});
        CHECK(Chain::steps == 1);
        CHECK(DelayedEffects::running.empty());
        CHECK(ally->CurHealth == 5);
    }
}

TEST_CASE("With a screen a death takes two seconds and holds the input a little longer") {
    TestMatch match;
    MatchScreen screen;
    match.model.game = &screen;
    Card ally = TestMatch::Ally(1, 2);
    ally->Damage(5);
    GameModel::Update(0.5f);
    CHECK(GameModel::AlliesContains(ally));
    // Approx, since 2.1 has no exact binary form and a float and a double of it differ.
    CHECK(screen.blockedInputCountdown == doctest::Approx(2.1));
    // 0.5 + 1.4 = 1.9 seconds, just short of the two; the next 0.2 goes past them.
    GameModel::Update(1.4f);
    CHECK(GameModel::AlliesContains(ally));
    GameModel::Update(0.2f);
    CHECK(GameModel::GraveyardContains(ally));
}

TEST_CASE("Forced attacks are worked off before the turn goes on") {
    TestMatch match;
    Card attacker = TestMatch::Ally(2, 5), victim = TestMatch::Ally(1, 5);
    // Both cards are on the Player side: a forced attack may be aimed at one's own ally, which
    // strikes back as usual.
    GameModel::QueueAttack(attacker, victim);
    GameModel::SetGameState(GameState::draw);
    GameModel::Update(1);
    CHECK(victim->CurHealth == 3);
    CHECK(attacker->CurHealth == 4);
    // The first Update is used up by the fight, 5 - 2 = 3 and 5 - 1 = 4. The phase moves on with
    // the second one, when no attack is left in the queue.
    CHECK(GameModel::CurGameState() == GameState::draw);
    GameModel::Update(1);
    CHECK(GameModel::CurGameState() == GameState::sacrifice);
}
