/*
 * Checks the rules of a match directly on GameModel: random numbers, resources, drawing, damage,
 * costs, combat, exile and statistics. The small scripts at the top give fixed or simple answers
 * to one rule, so that the expected health or cost can be worked out by hand. A test builds a
 * TestMatch first, since the static methods of GameModel work on the model it sets, then puts such
 * cards into play and reads the result back. MatchStats and the counter in Exile outlive a single
 * test, so their tests reset them before use.
 */
#include <array>

#include "TestMatch.h"
#include "engine/base/Log.h"
#include "match/MatchStats.h"

namespace {

// Answer is the amount taken off the damage, whatever is hit; a negative one makes the damage
// greater.
template <int Answer>
struct Shield : SpecificCard {
    void Init() override { Artifact("Shield", {.cost = 1}); }
    int GetDamageReduction(Card, int, Card, bool, AttackTypeEnum, bool) override { return Answer; }
};

// Takes off 2 where Shield<1> takes off 1, so the health that is left shows which of the two was
// asked.
struct ShieldArmor : SpecificCard {
    void Init() override { Armor("Plate", {.cost = 1, .defense = 1, .durability = 5}); }
    int GetDamageReduction(Card, int, Card, bool, AttackTypeEnum, bool) override { return 2; }
};

struct Halver : SpecificCard {
    void Init() override { Hero("Halver", {.health = 30}); }
    // The result is the part taken off, rounded down: 4 loses 2, but 3 loses just 1 and leaves 2.
    int GetDamageReduction(Card, int damage, Card, bool, AttackTypeEnum, bool) override { return damage / 2; }
};

template <int Change>
struct Toll : SpecificCard {
    void Init() override { Ally("Toll", {.attack = 1, .health = 5}); }
    // Ignores whose card is being paid for, so it changes the costs of both sides. A negative
    // Change makes cards cheaper.
    int GetSummoningCostIncrease(Card) override { return Change; }
};

struct Bungler : SpecificCard {
    void Init() override { Ally("Bungler", {.attack = 1, .health = 5}); }
    // Card() refers to no card, so dealing damage through it fails on purpose.
    void OnAttackDamage(Card, Card) override { Card()->Damage(1); }
};

struct Exile : SpecificCard {
    // Static, so that a test can read it without getting at the card's script. It keeps its value
    // from one SUBCASE run to the next.
    static inline int heard = 0;
    void Init() override { Ally("Exile", {.attack = 1, .health = 5}); }
    void OnCardExiled(Card) override { ++heard; }
};

// Inside the tests a plain Hand() means this helper, which adds a card; GameModel::Hand() is the
// zone itself.
Card Hand(OwnerSideEnum side = PLAYER) {
    Card card = OrvantaCard::Create(21, side);
    GameModel::AddHand(card);
    return card;
}

// Lists the resources from bottom to top. In these tests 0 stands for one that can still be spent
// and -1 for one that is spent.
std::vector<int> Faces() {
    std::vector<int> faces;
    for (Card resource : GameModel::Resources()) faces.push_back(resource->CardNumber);
    return faces;
}

}  // namespace

TEST_CASE("Both clients draw the same random numbers") {
    TestMatch match;
    MatchRecord record;
    record.qid = 7;
    match.model.record = &record;
    for (int i = 0; i < 40; ++i) GameModel::AddDeck(OrvantaCard::Create(21, PLAYER));
    // A range with no choice in it gives its lower end and draws no number, so the seed is still 0
    // after both calls.
    CHECK(GameModel::RandomRange(5, 5) == 5);
    CHECK(GameModel::RandomRange(5, 3) == 5);
    CHECK(GameModel::Data().RandomSeed == 0);
    CHECK(GameModel::RandomRange(0, 1) == 0);
    // The suffix u matters: the product is far too big for 32 bits, and unsigned arithmetic wraps
    // where signed overflow would be undefined. The mask keeps the lower 31 bits.
    CHECK(GameModel::Data().RandomSeed == ((660u * 1103515245u + 12345u) & 0x7FFFFFFFu));
    // A number drawn in a copy must not use up one of the live match. After the cleanup the same
    // call gives the same number again.
    GameModel::CreateCopy();
    int inCopy = GameModel::RandomRange(0, 1000);
    GameModel::CleanupTesting();
    CHECK(GameModel::RandomRange(0, 1000) == inCopy);
}

TEST_CASE("Resources are spent from the top and renewed from the bottom") {
    TestMatch match;
    for (int i = 0; i < 4; ++i) GameModel::AddResource(Hand());
    CHECK(GameModel::AvailableMana() == 4);
    // With this one already spent the row is 0, 0, -1, 0. Spending 2 from the top takes index 3,
    // passes over index 2 and takes index 1.
    GameModel::Resources()[2]->SetCard(-1);
    GameModel::SpendResources(2);
    CHECK(Faces() == std::vector{0, -1, -1, -1});
    // Renewing begins at the bottom: index 0 is still unspent, so index 1 is the one that turns
    // back to 0.
    GameModel::RenewResources(1);
    CHECK(Faces() == std::vector{0, 0, -1, -1});
    CHECK(GameModel::AvailableMana() == 2);
}

TEST_CASE("Drawing stops at a full hand, and an empty deck hurts") {
    TestMatch match;
    GameModel::Draw(PLAYER);
    CHECK(match.hero->CurHealth == 29);
    Card bottom = OrvantaCard::Create(21, PLAYER), top = OrvantaCard::Create(21, PLAYER);
    GameModel::AddDeck(bottom);
    GameModel::AddDeck(top);
    GameModel::Draw(PLAYER);
    CHECK(GameModel::HandContains(top));
    while (GameModel::Hand().Count() < 7) Hand();
    // At seven cards the draw does nothing at all: the card stays in the deck and the hero isn't
    // hurt either.
    GameModel::Draw(PLAYER);
    CHECK(GameModel::DeckContains(bottom));
    CHECK(match.hero->CurHealth == 29);
}

TEST_CASE("Damage that can't be reduced passes armor but not other items") {
    TestMatch match;
    GameModel::AddItem(TestMatch::With<ShieldArmor>());
    GameModel::AddItem(TestMatch::With<Shield<1>>());
    // The last argument marks damage that can't be reduced. The armor's 2 is left out but the
    // shield's 1 still counts: 4 - 1 = 3, and 30 becomes 27.
    match.hero->Damage(4, Card(), false, true);
    CHECK(match.hero->CurHealth == 27);
    // Ordinary damage meets both: 4 - 2 - 1 = 1.
    match.hero->Damage(4);
    CHECK(match.hero->CurHealth == 26);
    // An item of the other side has its say too, and -3 adds to the damage: 4 - 1 + 3 = 6, from 26
    // to 20.
    GameModel::AddItem(TestMatch::With<Shield<-3>>(ENEMY));
    match.hero->Damage(4, Card(), false, true);
    CHECK(match.hero->CurHealth == 20);
}

TEST_CASE("Damage is reduced by both heroes before any other card") {
    TestMatch match;
    GameModel::SetHero(TestMatch::With<Halver>(ENEMY));
    GameModel::AddItem(TestMatch::With<Shield<1>>());
    // The enemy hero's rule comes first: 4 - 2 = 2, then the shield makes it 1. The other way
    // round it would be 4 - 1 = 3, less 1, leaving 2 damage and 28 health.
    match.hero->Damage(4);
    CHECK(match.hero->CurHealth == 29);
}

TEST_CASE("The cost of a card counts every card in play and never falls below 0") {
    TestMatch match;
    Card card = Hand();
    card->CastCost = 3;
    TestMatch::Enter(TestMatch::With<Toll<-1>>());
    TestMatch::Enter(TestMatch::With<Toll<2>>(ENEMY));
    // 3 - 1 + 2 = 4. The next card brings the sum to -4, which is raised to 0.
    CHECK(GameModel::GetSummoningCost(card) == 4);
    TestMatch::Enter(TestMatch::With<Toll<-8>>(ENEMY));
    CHECK(GameModel::GetSummoningCost(card) == 0);
}

TEST_CASE("Who strikes first, and who strikes back") {
    struct Case {
        const char* name;
        KeywordAbilities ofAttacker, ofTarget;
        int targetHealth;  // before; both attack with 2, the attacker has 2 health
        bool attackerLives, targetLives;
    };
    for (const Case& c : {
             // In the first row the target falls from 3 to 1, survives and hits back for 2, which
             // kills the attacker. With 2 health it would be dead before its turn to strike. The
             // Defender row turns the order round, and Ambush leaves the target no blow at all,
             // neither first nor second.
             Case{"the struck strikes back", KeywordAbilities::None, KeywordAbilities::None, 3, false, true},
             Case{"the fallen doesn't", KeywordAbilities::None, KeywordAbilities::None, 2, true, false},
             Case{"a defender strikes first", KeywordAbilities::None, KeywordAbilities::Defender, 2, false, true},
             Case{"an ambush is not answered", KeywordAbilities::Ambush, KeywordAbilities::Defender, 3, true, true},
         }) {
        INFO(c.name);
        TestMatch match;
        Card attacker = TestMatch::Ally(2, 2), target = TestMatch::Ally(2, c.targetHealth, ENEMY);
        attacker->Keywords = c.ofAttacker;
        target->Keywords = c.ofTarget;
        GameModel::Attack(attacker, target, true);
        CHECK(GameModel::AlliesContains(attacker) == c.attackerLives);
        CHECK(GameModel::AlliesContains(target) == c.targetLives);
    }
}

TEST_CASE("An attack exhausts, unless a card's rule has ordered it") {
    TestMatch match;
    Card attacker = TestMatch::Ally(1, 5);
    // With false the attacker may attack again; with true it is exhausted. Both hits count, 30 - 1
    // - 1 = 28.
    GameModel::Attack(attacker, match.enemyHero, false);
    CHECK(attacker->CanAttack());
    GameModel::Attack(attacker, match.enemyHero, true);
    CHECK_FALSE(attacker->CanAttack());
    CHECK(match.enemyHero->CurHealth == 28);
}

TEST_CASE("A card that fails in combat leaves no combat behind") {
    TestMatch match;
    TestMatch::Enter(TestMatch::With<Bungler>());
    engine::LogCapture log;
    // The Bungler isn't fighting itself; it fails while being told of another card's damage. Flags
    // or a command depth left over would hold up whatever comes next.
    GameModel::Attack(TestMatch::Ally(1, 5), match.enemyHero, true);
    CHECK(log.Count(engine::LogLevel::Error) == 1);
    CHECK_FALSE(GameModel::Data().DoingAttackAnimation);
    CHECK_FALSE(GameModel::Data().InCombat);
    CHECK(GameModel::CommandDepth() == 0);
}

TEST_CASE("On a screen one attack follows the other, and who falls stays until the fighting is over") {
    struct Arena : MatchScreen {
        std::vector<AttackShow> shows;
        // Keeps the show so that the test can call strike, strikeBack and cleanUp itself, in the
        // order and at the time it wants.
        bool ShowAttack(const AttackShow& show) override {
            shows.push_back(show);
            return true;
        }
    } arena;
    TestMatch match;
    match.model.game = &arena;
    Card first = TestMatch::Ally(2, 5), second = TestMatch::Ally(1, 5);
    Card victim = TestMatch::Ally(1, 2, ENEMY), other = TestMatch::Ally(1, 5, ENEMY);
    GameModel::Attack(first, victim, true);
    GameModel::Attack(second, other, false);
    for (std::size_t i = 0; i < 2; ++i) {
        // REQUIRE, as shows[i] would otherwise read past the end. It also proves the order: the
        // second show must not exist before the cleanUp of the first.
        REQUIRE(arena.shows.size() == i + 1);
        arena.shows[i].strike();
        GameModel::Update(3);
        arena.shows[i].strikeBack();
        GameModel::Update(3);
        // The victim has been at 0 or below since the first strike, yet keeps its place through
        // the second attack as well.
        CHECK(GameModel::AlliesContains(victim));
        arena.shows[i].cleanUp();
    }
    GameModel::Update(0.2f);
    CHECK(GameModel::GraveyardContains(victim));
    // Still 5, because the fallen victim's strikeBack did no damage, while second and other each
    // lost 1.
    CHECK(first->CurHealth == 5);
    CHECK(other->CurHealth == 4);
    CHECK(second->CurHealth == 4);
}

TEST_CASE("An exiled card is in no other place and hears of it once") {
    TestMatch match;
    Card ally = TestMatch::Enter(TestMatch::With<Exile>());
    Exile::heard = 0;
    SUBCASE("from play") { GameModel::Exile(ally, true, false); }
    SUBCASE("from the graveyard") {
        // Exiling from the graveyard takes another path than exiling from play, but must reach the
        // same end.
        GameModel::AddGraveyard(ally);
        GameModel::ExileFromGraveyard(ally);
    }
    CHECK(Exile::heard == 1);
    GameModel::AddHand(ally);  // as a card may do that saw it leave
    CHECK(GameModel::RemovedContains(ally));
    CHECK_FALSE(GameModel::HandContains(ally));
    CHECK_FALSE(GameModel::AlliesContains(ally));
    CHECK_FALSE(GameModel::GraveyardContains(ally));
    CHECK(GameModel::Player(PLAYER).orphanedCards.IsEmpty());
}

TEST_CASE("The figures of a match are those of the live match") {
    TestMatch match;
    MatchStats& stats = MatchStats::Instance();
    // MatchStats is one shared object, so figures from other tests have to go first.
    stats.Reset();
    for (int cost : {0, 3, 4, 5}) {
        Card card = Hand();
        card->CastCost = cost;
        stats.CardPlayed(card);
    }
    stats.DamageDealt(PLAYER, 3);
    stats.DamageDealt(PLAYER, 5);
    // The turn that ends in the copy must not be counted, or the first check would find more than
    // 1.
    GameModel::CreateCopy();
    GameModel::EndTurn();
    GameModel::CleanupTesting();
    CHECK(stats.TurnsCount() == 1);
    GameModel::EndTurn();
    CHECK(stats.TurnsCount() == 1);
    GameModel::EndTurn();  // the empty deck hurts for 1
    CHECK(stats.TurnsCount() == 2);
    // Damage is 3 + 5 from above and 1 from the empty deck, 9 in all, with 5 as the biggest hit.
    // Of the four costs two count as low and one as high, so one is neither.
    CHECK(MatchStats::ToJsonString() ==
          "{\n\"abilities\": 0,\n\"allies\": 4,\n\"items\": 0,\n\"dmg\": 9,\n\"maxDmg\": 5,\n\"cardsDrawn\": 0,\n"
          "\"cardsPlayed\": 4,\n\"alliesKilled\": 0,\n\"sacrificed\": 0,\n\"turns\": 1,\n\"heroAbilities\": 0,\n"
          "\"weapons\": 0,\n\"armor\": 0,\n\"lowCost\": 2,\n\"highCost\": 1,\n\"winClass\": \"\"\n}\n");
    GameModel::GameStateActivate(GameState::waiting);  // the next one brings nothing of this one
    CHECK(MatchStats::ToJsonString().find("\"dmg\": 0,") != std::string::npos);
}
