/*
 * Drives a match at a Table, frame by frame, through attacks, an attachment and a trap, and checks
 * that model and screen are both in order afterwards. Each case lets the match reach a phase, puts
 * cards straight into GameModel, calls UpdateHand, and then waits with Until, Within or Wait
 * before it checks. The file's attacker and target hand the current cards to plain callback
 * functions, so a case that uses those callbacks must set them first.
 */
#include <doctest/doctest.h>

#include <stdexcept>

#include "Table.h"
#include "engine/App.h"
#include "engine/base/Clock.h"
#include "engine/scene/World.h"

using Side = OwnerSideEnum;

namespace {

// Plain function pointers can't capture, so the cards they act on live here. They keep their last
// value from one test to the next.
Card attacker, target;

void Nothing() {}
void KillTheTarget() { target->SetHealth(0); }
void ReturnTheTarget() { GameModel::ReturnAllyToHandFromPlay(target, true); }
// Only the object on the screen goes; the card stays among the allies, so the show has to finish
// without anything to move.
void LoseAnObject() { engine::World::Get().Destroy(&CardObject::Of(attacker)->Owner()); }
void Throw() { throw std::runtime_error("a broken card"); }

// A count and not a flag, so that a clean-up that runs twice is noticed as well as one that never
// runs.
int cleanUps = 0;
void CleanUp() {
    ++cleanUps;
    GameModel::Data().DoingAttackAnimation = false;
}

// Moves the first ally of the deck straight onto the board, without a cast or a cost. Returns an
// empty Card when the deck holds no ally.
Card Summon(Side side) {
    // The loop runs over a copy, since RemoveDeck changes the deck itself.
    for (const Card card : CardList(GameModel::Deck(side)))
        if (card->IsAlly()) {
            GameModel::RemoveDeck(card);
            GameModel::Allies(side).Add(card);
            return card;
        }
    return Card();
}

}  // namespace

TEST_CASE("A shown attack comes to its end and gives the board back, whatever happens in it") {
    Table table;
    // Clicks the red button whenever it shows, until the player's sacrifice phase is reached and
    // the animations have ended.
    REQUIRE(table.Until([&] {
        if (table.IsShown("First Red")) table.Click("First Red");
        return GameModel::CurGameState() == GameState::sacrifice && GameModel::CurSide() == Side::Player &&
               Gameplay::Instance()->IsAnimationsDone();
    }));
    GameModel::GameStateActivate(GameState::action);
    // The test itself calls duringFlight shortly after the start; strike is handed to ShowAttack.
    // In the third case the target is therefore already back in the hand when the strike is due.
    const struct {
        const char* name;
        void (*duringFlight)();
        void (*strike)();
    } CASES[] = {
        {"the target dies", Nothing, KillTheTarget},
        {"the target returns to the hand", Nothing, ReturnTheTarget},
        {"the target leaves before the strike", ReturnTheTarget, Nothing},
        {"the strike throws", Nothing, Throw},
        {"the attacker's object is lost", LoseAnObject, Nothing},
    };
    // All cases share one table, so each summons a fresh pair: the one before may have left a dead
    // target or an ally without an object.
    for (const auto& c : CASES) {
        CAPTURE(c.name);
        attacker = Summon(Side::Player);
        target = Summon(Side::Enemy);
        Gameplay::Instance()->UpdateHand(true);
        table.Wait(1);
        cleanUps = 0;
        // Set by hand because ShowAttack is called directly here; CleanUp takes it back.
        GameModel::Data().DoingAttackAnimation = true;
        REQUIRE(Gameplay::Instance()->ShowAttack({attacker, target, false, c.strike, Nothing, CleanUp}));
        table.Wait(0.15);
        // Shows that the attack is still under way, or duringFlight would come too late to disturb
        // it.
        CHECK(Gameplay::Instance()->IsInputBlocked());
        c.duringFlight();
        CHECK(table.Within(6, [] { return cleanUps > 0 && !Gameplay::Instance()->IsInputBlocked(); }));
        // Leaves time for a second, late clean-up, which the count would then reveal.
        table.Wait(1);
        CHECK(cleanUps == 1);
        // Any other time scale would go on slowing or hastening the whole game after the attack.
        CHECK(engine::Clock::TimeScale() == 1);
    }
}

TEST_CASE("When the time runs out while all allies attack, the turn ends, and the next one begins with the player") {
    Table table;
    const auto startTurn = [&](GameState::GameStateType phase) {
        GameModel::SetCurSide(Side::Player);
        GameModel::GameStateActivate(phase);
        REQUIRE(table.UntilPlayersTurn(phase));
        table.Frame();
    };
    // Clears NeverBeenReadied as well, so that allies put on the board a moment ago can attack in
    // this turn.
    const auto readyAllies = [] {
        for (const Card ally : GameModel::Allies(Side::Player)) {
            ally->SetNeverBeenReadied(false);
            ally->MakeReadied();
        }
    };
    REQUIRE(table.Until(
        [] { return GameModel::CurGameState() >= GameState::mulligan && !Gameplay::Instance()->IsInputBlocked(); }));
    for (int i = 0; i < 3; ++i) Summon(Side::Player);
    readyAllies();
    Gameplay::Instance()->UpdateHand(true);
    startTurn(GameState::action);
    const Card hero = GameModel::GetHero(Side::Enemy);
    int health = hero->CurHealth;
    REQUIRE(table.Within(3, [&] { return table.IsShown("Second"); }));
    table.Click("Second");  // all attack
    // The first loss of health shows that the attacks have begun; with three allies, others can
    // still be waiting when the time runs out.
    REQUIRE(table.Until([&] { return hero->CurHealth < health; }));
    GameModel::Timeout();
    CHECK(table.Within(5, [] { return GameModel::CurSide() == Side::Enemy; }));

    // The allies are ready again, so an attack left over from the last turn would show in the
    // hero's health.
    readyAllies();
    startTurn(GameState::sacrifice);
    table.Click("Second Red");
    REQUIRE(table.UntilPlayersTurn(GameState::action));
    health = hero->CurHealth;
    table.Wait(2);
    CHECK(hero->CurHealth == health);
    CHECK(table.IsShown("First"));
}

TEST_CASE("What was attached to a fallen ally reaches its graveyard on a slow machine, too") {
    constexpr int CRIPPLING_BLOW = 67;
    constexpr double SLOW_FRAME = 0.1;
    Table table;
    REQUIRE(table.Until(
        [] { return GameModel::CurGameState() >= GameState::mulligan && !Gameplay::Instance()->IsInputBlocked(); }));
    attacker = Summon(Side::Player);
    target = Summon(Side::Enemy);
    attacker->SetNeverBeenReadied(false);
    attacker->MakeReadied();
    const Card attachment = OrvantaCard::Create(CRIPPLING_BLOW, Side::Player);
    GameModel::AddHand(attachment);
    for (int i = 0; i < 5; ++i) GameModel::CreateResource(Side::Player);
    // With 1 health left, a single hit is enough to make the ally fall with its attachment.
    target->SetHealth(1);
    GameModel::SetCurSide(Side::Player);
    GameModel::UpdateAvailableMana();
    Gameplay::Instance()->UpdateHand(true);
    table.Wait(1);
    GameModel::GameStateActivate(GameState::action);
    REQUIRE(table.UntilPlayersTurn(GameState::action));
    table.Frame();
    table.Press(table.On(attachment));
    table.Move(table.On({0, 0, 9}));
    table.Wait(0.5);
    table.Move(table.On(target));
    table.Wait(0.2);
    table.Release();
    REQUIRE(table.Within(5, [&] { return attachment->IsAttachedIn(target); }));
    REQUIRE(table.UntilPlayersTurn(GameState::action));
    table.Wait(1);
    table.Drag(table.On(attacker), table.On(target), 12);
    // Calls the app's frame directly to choose its length: 2.5 seconds in steps of 0.1 make about
    // 25 frames, so animations advance in big jumps.
    for (double time = 0; time < 2.5; time += SLOW_FRAME) engine::App::Get().Frame(SLOW_FRAME);
    CHECK(GameModel::GraveyardContains(attachment));
    CHECK(CardObject::Of(attachment)->IsAtRestPosition());
    CHECK(table.IsShown("First"));  // the turn can be ended
}

TEST_CASE("A trap that an attack springs is read before the attack goes on, also when it kills the attacker") {
    constexpr int RICOCHET_TRAP = 20083;
    // doctest runs the whole case anew for each SUBCASE, so both outcomes start with a new table.
    bool isDeadly = false;
    SUBCASE("he lives") {}
    SUBCASE("he dies") { isDeadly = true; }
    Table table;
    REQUIRE(table.Until(
        [] { return GameModel::CurGameState() >= GameState::mulligan && !Gameplay::Instance()->IsInputBlocked(); }));
    attacker = Summon(Side::Player);
    attacker->SetNeverBeenReadied(false);
    attacker->MakeReadied();
    if (isDeadly) attacker->SetHealth(1);
    const Card trap = OrvantaCard::Create(RICOCHET_TRAP, Side::Enemy);
    GameModel::AddItem(trap);
    GameModel::SetCurSide(Side::Player);
    Gameplay::Instance()->UpdateHand(true);
    GameModel::GameStateActivate(GameState::action);
    REQUIRE(table.UntilPlayersTurn(GameState::action));
    GameModel::Attack(attacker, GameModel::GetHero(Side::Enemy), true);
    // Long enough for the trap to have sprung and be held up, while the attack is not yet over.
    table.Wait(1.8);
    CHECK(CardObject::Of(trap)->IsHeldUp());
    CHECK(table.Within(6, [&] { return !GameModel::Data().DoingAttackAnimation; }));
    table.Wait(1);
    CHECK_FALSE(CardObject::Of(trap)->IsHeldUp());
    CHECK(GameModel::GraveyardContains(attacker) == isDeadly);
}
