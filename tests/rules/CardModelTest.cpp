/*
 * Plays short matches against the card rules: attack and health sums, damage, statuses,
 * attachments, targeting, copies of the match, card lookup, crews, revival and seeking. Small
 * SpecificCard scripts override just the hooks a test needs, and TestMatch puts them into play.
 * Card is a handle into the current match, so the same variable reads the copy while a simulation
 * runs. Many checks depend on the order in which cards entered play.
 */
#include "TestMatch.h"

#include "engine/base/Log.h"

namespace {

// Answers the same change for every card but itself.
template <int Attack, int Health>
struct Aura : SpecificCard {
    void Init() override { Ally("Aura", {.attack = 1, .health = 5}); }
    int GetAttackValueChange(Card card) override { return card != parent ? Attack : 0; }
    int GetHealthValueChange(Card card) override { return card != parent ? Health : 0; }
};

struct AttackCap : SpecificCard {
    void Init() override { Ally("Cap", {.attack = 1, .health = 5}); }
    // The lowest answer counts, so 999 leaves the card itself without a cap in practice.
    int GetMaxAttack(Card card) override { return card != parent ? 3 : 999; }
};

struct Untouchable : SpecificCard {
    void Init() override { Ally("Untouchable", {.attack = 2, .health = 4}); }
    // The hook is asked about the card that would be hurt, and false refuses the damage. Here the
    // script protects only its own card.
    bool CanBeDamaged(Card check) override { return check != parent; }
};

struct Curse : SpecificCard {
    void Init() override { Attachment("Curse", {.cost = 1}); }
    // Ignores its argument and so answers for whichever card is asked about. It overrules a
    // refusal such as the one from Untouchable.
    bool CannotReduceAnyDamageAtAll(Card) override { return true; }
};

// Puts itself into the graveyard in the middle of its own rule, and then goes on with what it knew.
struct Firebolt : SpecificCard {
    CardList victims;
    void Init() override { Ability("Firebolt", {.cost = 1, .targets = 1}); }
    void OnCast() override {
        // Copied before the move, because the loop below needs the targets after the ability has
        // left play.
        victims = targets;
        MoveCastCardToGraveyard();
        for (Card victim : victims) victim->Damage(3);
    }
};

struct Counter : SpecificCard {
    // Both fields are state of the script and not of the card, which lets the test of match copies
    // see whether scripts are copied and restored too.
    int heard = 0;
    Card last;
    void Init() override { Ally("Counter", {.attack = 1, .health = 5}); }
    void OnFrozen(Card card) override { ++heard, last = card; }
};

struct Avenger : SpecificCard {
    void Init() override { Ally("Avenger", {.attack = 1, .health = 3}); }
    void OnFrozen(Card) override {
        // Walks a copy of the list, since DestroyCard takes allies out of the one in the match.
        for (Card ally : CardList(GameModel::Allies()))
            if (ally != parent) ally->DestroyCard();
    }
};

template <class T>
T& ScriptOf(Card card) {
    // The cast to a reference throws if the card has another script, for example after it was
    // revived without abilities.
    return dynamic_cast<T&>(card->Script());
}

}  // namespace

TEST_CASE("Attack follows the cards in play, its cap and the card's own limits") {
    TestMatch match;
    Card ally = match.Ally(2, 6);
    CHECK(ally->Attack == 2);

    SUBCASE("an aura counts while it is in play") {
        Card aura = match.Enter(match.With<Aura<2, 0>>());
        // 2 + 2 = 4, while the aura keeps its own 1 because it leaves out its parent.
        CHECK(ally->Attack == 4);
        CHECK(aura->Attack == 1);
        aura->Damage(99);
        CHECK(ally->Attack == 2);
    }
    SUBCASE("a card that cannot gain bonuses takes only the losses") {
        ally->CanGainBonus = false;
        match.Enter(match.With<Aura<2, 0>>());
        match.Enter(match.With<Aura<-1, 0>>(ENEMY));
        // The +2 is ignored and the enemy's -1 counts: 2 - 1 = 1. Auras therefore reach across
        // both sides.
        CHECK(ally->Attack == 1);
        ally->GainBaseAttack(3);
        CHECK(ally->BaseAttack == 2);
        // The gain of 3 was refused, so the base is still 2, and 2 - 3 stops at 0.
        ally->GainBaseAttack(-3);
        CHECK(ally->BaseAttack == 0);
    }
    SUBCASE("no sum goes below 0 or above the lowest cap") {
        match.Enter(match.With<Aura<-5, 0>>());
        CHECK(ally->Attack == 0);
        // The base becomes 22, the aura still takes 5, and the cap brings 17 down to 3.
        ally->GainBaseAttack(20);
        match.Enter(match.With<AttackCap>());
        CHECK(ally->Attack == 3);
    }
}

TEST_CASE("Health from an aura goes as it came, and damage stays") {
    TestMatch match;
    Card ally = match.Ally(2, 6);
    // The ally stands at 4 of 6. The aura lifts both to 6 of 8, and when it goes they return to 4
    // of 6, so the damage is neither healed nor doubled.
    ally->Damage(2);
    Card aura = match.Enter(match.With<Aura<0, 2>>());
    CHECK(ally->CurHealth == 6);
    CHECK(ally->MaxHealth == 8);
    aura->Damage(99);
    CHECK(ally->CurHealth == 4);
    CHECK(ally->MaxHealth == 6);
    // The maximum would fall to 6 - 7 = -1, which kills the ally.
    match.Enter(match.With<Aura<0, -7>>());
    CHECK(GameModel::GraveyardContains(ally));
}

TEST_CASE("Shadow energy stays within 0 and 10 and only heroes without attack hold it") {
    TestMatch match;
    match.hero->SetShadowEnergy(15);
    CHECK(match.hero->ShadowEnergy == 10);
    match.hero->SetShadowEnergy(-2);
    CHECK(match.hero->ShadowEnergy == 0);
    // Attack alone rules out shadow energy: the 5 is dropped, not stored for later.
    match.hero->Attack = 1;
    match.hero->SetShadowEnergy(5);
    CHECK(match.hero->ShadowEnergy == 0);
    match.Ally(0, 3)->SetShadowEnergy(5);
    CHECK(GameModel::Allies()[0]->ShadowEnergy == 0);
}

TEST_CASE("Damage destroys, heals and is refused as the card's kind and the cards around it say") {
    TestMatch match;
    SUBCASE("an ally dies in the same command when nobody watches") {
        Card ally = match.Ally(2, 2, ENEMY);
        // Returns the damage dealt, 3, and not the 2 health the ally had left.
        CHECK(ally->Damage(3, match.hero) == 3);
        CHECK(GameModel::GraveyardContains(ally));
        CHECK(GameModel::EnemyAllies().IsEmpty());
        CHECK(GameModel::Data().OpposingAllyWasKilledThisTurn);
    }
    SUBCASE("negative damage heals up to the maximum") {
        Card ally = match.Ally(2, 6);
        ally->Damage(3);
        // Returns the full -4 although only 3 health were missing; HealthGainedThisTurn records
        // the 3 really gained.
        CHECK(ally->Damage(-4) == -4);
        CHECK(ally->CurHealth == 6);
        CHECK(GameModel::Data().HealthGainedThisTurn(ally) == 3);
    }
    SUBCASE("any damage destroys an item") {
        Card weapon = match.Weapon(3, 5);
        // One point is enough despite a durability of 5: damage does not wear an item down, it
        // destroys it.
        weapon->Damage(1);
        CHECK(GameModel::GraveyardContains(weapon));
    }
    SUBCASE("a card that cannot be damaged takes it all under a curse") {
        Card ally = match.Enter(match.With<Untouchable>());
        CHECK(ally->Damage(3) == 0);
        CHECK(ally->CurHealth == 4);
        // The curse belongs to the enemy but works on the card it is attached to, so the same 3
        // damage now goes through.
        ally->AttachCard(match.With<Curse>(ENEMY), true);
        CHECK(ally->Damage(3) == 3);
        CHECK(ally->CurHealth == 1);
    }
    SUBCASE("lost health lowers base and maximum, and may kill") {
        Card ally = match.Ally(2, 5);
        ally->Damage(1);
        // Maximum and current health both drop by 3: from 4 of 5 to 1 of 2.
        ally->GainHealth(-3);
        CHECK(ally->CurHealth == 1);
        CHECK(ally->MaxHealth == 2);
        GameModel::Command([&] { ally->GainHealth(-1); });
        CHECK(GameModel::GraveyardContains(ally));
    }
    SUBCASE("a weapon breaks when its durability is used up") {
        Card weapon = match.Weapon(3, 2);
        weapon->DecreaseDurability(true, false);
        CHECK(weapon->Durability == 1);
        // Durability goes from 2 to 1 to 0, and reaching 0 sends the weapon to the graveyard.
        weapon->DecreaseDurability(true, true);
        CHECK(GameModel::GraveyardContains(weapon));
    }
    SUBCASE("a hero's death ends the match, and the death of both is a draw") {
        match.enemyHero->Damage(30);
        CHECK(GameModel::CurGameState() == GameState::victory);
        // Victory is not final: the second death turns it into a tie.
        match.hero->Damage(30);
        CHECK(GameModel::CurGameState() == GameState::tie);
    }
}

TEST_CASE("A status keeps its full count through the owner's next turn") {
    TestMatch match;
    Card ally = match.Ally(2, 5);
    ally->Disable(1);
    ally->Freeze(1);
    // A count of 1 outlasts this turn end, because the owner has not had a turn with it yet. It
    // runs out at the end of the turn that starts next.
    ally->OnTurnEnd();
    CHECK(ally->IsDisabled());
    ally->OnTurnStart();
    CHECK_FALSE(ally->CanAttack());
    ally->OnTurnEnd();
    CHECK_FALSE(ally->IsDisabled());
    CHECK_FALSE(ally->IsFrozen());

    // Freezing keeps the larger count, so 3 stays. Disabling takes the latest, so 3 becomes 1.
    ally->Freeze(3);
    ally->Freeze(1);
    CHECK(ally->FrozenCountdown == 3);
    ally->Disable(3);
    ally->Disable(1);
    CHECK(ally->DisabledCountdown == 1);
}

TEST_CASE("Fire and poison hurt at the turn's start") {
    TestMatch match;
    Card ally = match.Ally(2, 2);
    Card arsonist = match.Ally(1, 1, ENEMY);
    ally->SetOnFire(arsonist);
    ally->Poison(arsonist);
    // The source dies before the fire does its work, so the blame passes to the hero on its side.
    arsonist->Damage(99);
    CHECK(ally->FireSource == match.enemyHero);
    // Fire and poison together take the ally's 2 health in one turn start.
    ally->OnTurnStart();
    CHECK(GameModel::GraveyardContains(ally));
}

TEST_CASE("Attachments leave play with their host, and never stand on two") {
    TestMatch match;
    Card host = match.Ally(2, 5), other = match.Ally(2, 5);
    Card first = match.With<Curse>(), second = match.With<Curse>(ENEMY);
    host->AttachCard(first, true);
    host->AttachCard(second, true);
    CHECK(host->AttachedCards() == CardList{first, second});

    // Attaching a card that already has a host takes it off the old one first, or it would stand
    // on both.
    other->AttachCard(first, true);
    CHECK(host->AttachedCards() == CardList{second});
    host->RemoveAttachedCard(second, true);
    // Removal only detaches; the card does not go to the graveyard by itself and can be attached
    // again.
    CHECK_FALSE(GameModel::GraveyardContains(second));
    host->AttachCard(second, true);

    host->Damage(99);
    // An attachment goes to the graveyard of its own owner, not that of its host's owner. The
    // first curse has moved to another host and is not touched.
    CHECK(GameModel::Graveyard(ENEMY).Contains(second));
    CHECK_FALSE(second->AttachedTo);
    CHECK(GameModel::Graveyard(PLAYER).Contains(host));
    CHECK(other->AttachedCards() == CardList{first});
}

TEST_CASE("A card may leave play in the middle of its own rule") {
    TestMatch match;
    Card victim = match.Ally(2, 3, ENEMY);
    Card bolt = match.With<Firebolt>();
    GameModel::AddHand(bolt);
    // The ability wants one target, so the cast stops in the target phase, and SetTarget then
    // carries it out.
    GameModel::Cast(bolt, false);
    REQUIRE(GameModel::CurGameState() == GameState::target);
    GameModel::SetTarget(victim, false);
    CHECK(GameModel::GraveyardContains(bolt));
    CHECK(GameModel::GraveyardContains(victim));
    CHECK(GameModel::CurGameState() == GameState::action);
}

TEST_CASE("An event skips cards that have left play since it began") {
    TestMatch match;
    // The avenger has to enter before the counter, so that it hears the event first and destroys
    // the counter before its turn to hear it comes.
    match.Enter(match.With<Avenger>());
    Card counter = match.Enter(match.With<Counter>());
    Card enemyCounter = match.Enter(match.With<Counter>(ENEMY));
    match.hero->Freeze(1);
    CHECK(GameModel::GraveyardContains(counter));
    // The counter was in play when the freeze began, but is gone when the event reaches it. The
    // enemy's counter is still there and hears it once.
    CHECK(ScriptOf<Counter>(counter).heard == 0);
    CHECK(ScriptOf<Counter>(enemyCounter).heard == 1);
}

TEST_CASE("A copy of the match is played on without touching the match") {
    TestMatch match;
    Card counter = match.Enter(match.With<Counter>());
    Card host = match.Ally(2, 5);
    host->AttachCard(match.With<Curse>(), true);
    match.hero->Freeze(1);
    REQUIRE(ScriptOf<Counter>(counter).heard == 1);
    // The hash serves as a fingerprint of the match: equal right after copying, and equal again
    // after the cleanup.
    std::uint64_t before = GameModel::Hash();

    for (int again = 0; again < 2; ++again) {  // the second copy goes into the first one's memory
        // From here until CleanupTesting the handles and the static GameModel calls work on the
        // copy.
        GameModel::CreateCopy();
        CHECK(GameModel::IsSimulating());
        CHECK(GameModel::Hash() == before);
        CHECK(ScriptOf<Counter>(counter).last == match.hero);
        host->Freeze(1);
        // 1 was copied along with the script and the freeze in the copy adds 1. After the cleanup
        // the match itself has to show 1 again.
        CHECK(ScriptOf<Counter>(counter).heard == 2);
        CHECK(ScriptOf<Counter>(counter).last == host);
        // This also sends the curse away in the copy, so the attachment count at the end shows
        // that the real host kept its own.
        host->Damage(99);
        match.enemyHero->Damage(7);
        GameModel::CleanupTesting();

        CHECK_FALSE(GameModel::IsSimulating());
        CHECK(GameModel::Hash() == before);
        CHECK(ScriptOf<Counter>(counter).heard == 1);
        CHECK(match.enemyHero->CurHealth == 30);
        CHECK(host->AttachedCards().Count() == 1);
    }
}

TEST_CASE("A rule that reaches for a card that isn't there ends its own command only") {
    TestMatch match;
    // Three ways to miss a card: an empty handle, a handle with an unknown number and an index
    // into an empty list. Each throws RuleError.
    CHECK_THROWS_AS(Card()->Damage(1), RuleError);
    CHECK_THROWS_AS(Card(12345)->Damage(1), RuleError);
    CHECK_THROWS_AS(GameModel::Allies()[0], RuleError);
    CHECK_THROWS_AS(GameModel::Command([] { GameModel::Allies().Last()->Damage(1); }), RuleError);
    // The error passed through Command, which has to lower its depth on the way out, or later
    // commands would count as nested.
    CHECK(GameModel::CommandDepth() == 0);
    match.hero->Damage(1);
    CHECK(match.hero->CurHealth == 29);
}

TEST_CASE("Stats are never held in plain form and survive a change of the key") {
    TestMatch match;
    int plain = 12345;
    match.hero->Durability = plain;
    // Compares the raw bytes of the field, since reading it in the usual way gives 12345 back.
    CHECK(std::memcmp(&match.hero->Durability, &plain, sizeof plain) != 0);
    // Both stats have to read the same after ten updates of one second each.
    for (int second = 0; second < 10; ++second) GameModel::Update(1);
    CHECK(match.hero->Durability == plain);
    CHECK(match.hero->MaxHealth == 30);
}

TEST_CASE("Who may attack whom") {
    TestMatch match;
    Card ally = match.Ally(2, 5);
    Card foe = match.Ally(2, 5, ENEMY), guard = match.Ally(0, 5, ENEMY);
    CHECK(ally->CanAttack());
    // The guard has 0 attack and the hero has no weapon, so neither may attack.
    CHECK_FALSE(guard->CanAttack());
    CHECK_FALSE(match.hero->CanAttack());
    CHECK(foe->CanBeAttackedBy(ally));

    SUBCASE("a protector shields the others, but not its hero, from attacks and abilities") {
        guard->SetKeywordAbility(KeywordAbilities::Protector);
        // The foe is missing from the list, while the hero stays in it beside the protector.
        CHECK(GameModel::GetAttackTargets(ally) == CardList{match.enemyHero, guard});
        CHECK_FALSE(foe->CanBeTargetedBy(match.hero, false));
        // With false as second argument the protector is left out of the question, so the foe
        // itself can be attacked.
        CHECK(foe->CanBeAttackedBy(ally, false));
        ally->SetKeywordAbility(KeywordAbilities::Predator);
        CHECK(GameModel::GetAttackTargets(ally) == CardList{match.enemyHero, foe, guard});
    }
    SUBCASE("stealth hides from all but predators") {
        foe->SetKeywordAbility(KeywordAbilities::Stealth);
        CHECK_FALSE(foe->CanBeAttackedBy(ally));
        // An empty attacker is a valid question here: it gets a refusal and no RuleError.
        CHECK_FALSE(foe->CanBeAttackedBy(Card()));
        ally->SetKeywordAbility(KeywordAbilities::Predator);
        CHECK(foe->CanBeAttackedBy(ally));
    }
    SUBCASE("the meek spare heroes") {
        ally->SetKeywordAbility(KeywordAbilities::Meek);
        CHECK(GameModel::GetAttackTargets(ally) == CardList{foe, guard});
    }
    SUBCASE("bows and wings reach what flies") {
        foe->SetKeywordAbility(KeywordAbilities::Altitude);
        CHECK_FALSE(foe->CanBeAttackedBy(ally));
        ally->AttackType = AttackTypeEnum::Bow;
        CHECK(foe->CanBeAttackedBy(ally));
        CHECK_FALSE(foe->CanBeAttackedBy(match.hero));
        // The hero attacks as its weapon does, so the bow is set on the weapon and not on the
        // hero.
        match.Weapon(2, 2)->AttackType = AttackTypeEnum::Bow;
        CHECK(foe->CanBeAttackedBy(match.hero));
    }
    SUBCASE("a hero needs a weapon, and the Armor of Ages forbids it") {
        Card weapon = match.Weapon(3, 2);
        CHECK(match.hero->CanAttack());
        CHECK(weapon->CanAttack());
        Card armor = match.Armor(0, 3);
        // The armor is recognised by its number, and the ban ends when the armor loses its
        // abilities.
        armor->CardNumber = 164;
        CHECK_FALSE(match.hero->CanAttack());
        CHECK_FALSE(weapon->CanAttack());
        armor->HasNoAbilities = true;
        CHECK(match.hero->CanAttack());
    }
}

TEST_CASE("A card keeps its id when its script is that of the card it reprints") {
    TestMatch match;
    Card hero = OrvantaCard::Create(207, CardSet::Omenreach, ENEMY);
    CHECK(hero->IsCardNumber(207, CardSet::Omenreach));
    CHECK(hero->OriginalOwner == ENEMY);
    // The id now means the foil print of card 7, but the owner and the number from creation stay,
    // although PLAYER is passed here.
    hero->SetCard(1007, PLAYER);
    CHECK(hero->CardFlag == CardFlag::Foil);
    CHECK(hero->OriginalOwner == ENEMY);
    CHECK(hero->OriginalCardNumber == 10207);
    // A negative id turns the card into a resource whose cost of 999 puts it out of reach.
    hero->SetCard(-1);
    CHECK(hero->CardType == CardTypeEnum::Resource);
    CHECK(hero->CastCost == 999);
}

TEST_CASE("Questions about cards outside the match leave no trace in it") {
    TestMatch match;
    std::uint64_t before = GameModel::Hash();
    int cards = match.model.cards.Count();
    Card asked;
    {
        TemporaryCard card(0, PLAYER), another(0, ENEMY);
        // The handle outlives its temporary card. Using it later has to throw RuleError and not
        // reach a card that is gone.
        asked = card;
        CHECK(card->CanCast());
        // Both were made from id 0, yet they are two cards: handles compare by card and not by id.
        CHECK(Card(card) != Card(another));
    }
    CHECK_THROWS_AS(asked->CanCast(), RuleError);
    CHECK(match.model.cards.Count() == cards);
    CHECK(GameModel::Hash() == before);
}

TEST_CASE("Shroud stops one aimed act") {
    TestMatch match;
    Card target = match.Ally(2, 5, ENEMY);
    target->SetKeywordAbility(KeywordAbilities::Shroud);
    // The first bolt uses up the shroud and leaves 5 health; the second does its 3 damage, 5 - 3 =
    // 2. Both end up in the graveyard.
    for (int health : {5, 2}) {
        Card bolt = match.With<Firebolt>();
        GameModel::AddHand(bolt);
        GameModel::Cast(bolt, false);
        GameModel::SetTarget(target, false);
        CHECK(target->CurHealth == health);
        CHECK(GameModel::GraveyardContains(bolt));
    }
}

TEST_CASE("Cards are found by name, filtered and matched to heroes") {
    TestMatch match;
    struct Squire : SpecificCard {
        void Init() override { Ally("Storm Squire", {.cost = 2, .attack = 1, .health = 1, .use = Human}); }
    };
    struct Storm : SpecificCard {
        void Init() override { Ability("Storm", {.cost = 7, .rarity = Rare, .use = Mage}); }
    };
    struct Wizard : SpecificCard {
        void Init() override { Hero("Wizard", {.health = 26, .use = Human | Mage}); }
    };
    static const ScriptClass* const classes[] = {&ClassOf<Wizard>("va001"), &ClassOf<Squire>("va021"),
                                                 &ClassOf<Storm>("va061")};
    ScriptClass::Register(classes);
    // No card 1234 is registered, but the list accepts it before the data is cached. After the
    // routine has run, the unknown 999 is turned down.
    CHECK(OrvantaCard::IsInCardList(1234));
    CHECK(OrvantaCard::GetCardName(1021) == "Storm Squire");

    Routine routine = OrvantaCard::CacheUsableByData();
    // Nothing else drives the routine here, so it is advanced by hand to its end before the
    // lookups by name.
    while (routine.Advance()) {
    }
    // Spaces and case are ignored, and the full name "Storm" wins over the longer "Storm Squire".
    // The start of a name is enough when no full one fits.
    CHECK(OrvantaCard::GetCardNumberByName(" storm ") == 61);
    CHECK(OrvantaCard::GetCardNumberByName("storm s") == 21);
    engine::LogCapture log;
    CHECK(OrvantaCard::GetCardNumberByName("") == 0);
    CHECK(log.Contains("Card not found: "));
    // 10201 is another print of hero 1 and shares its name.
    CHECK(OrvantaCard::GetCardName(10201) == "Wizard");
    CHECK(OrvantaCard::GetAbilityText(61) != "");
    CHECK_FALSE(OrvantaCard::IsInCardList(999));

    // Hero 1 is a human mage, so mage and human cards both fit, as do sleeves such as 510003. Card
    // 62 does not exist and fails.
    CHECK(OrvantaCard::CheckCard(1, 61));
    CHECK(OrvantaCard::CheckCard(1, 1021));
    CHECK(OrvantaCard::CheckCard(1, 510003));
    CHECK_FALSE(OrvantaCard::CheckCard(1, 62));

    auto filter = [](int number, CardSet set, CardTypeEnum type, CardSubTypeEnum subType, int cost, const char* text,
                     bool classOnly = false) {
        // A cost of -1 leaves the cost out of the filter.
        return OrvantaCard::FilterCards(number, set, type, subType, cost, RarityEnum::Any, text, CardSet::Any,
                                        classOnly);
    };
    using Type = CardTypeEnum;
    using SubType = CardSubTypeEnum;
    CHECK(filter(61, CardSet::Vessarite, Type::Any, SubType::Any, 7, "STORM"));
    CHECK_FALSE(filter(61, CardSet::Vessarite, Type::Ally, SubType::Any, -1, ""));
    // The squire is usable by humans and not by a class, so the class-only filter drops it.
    CHECK_FALSE(filter(21, CardSet::Vessarite, Type::Any, SubType::Any, -1, "", true));
    CHECK(filter(3, CardSet::Playmat, Type::Extras, SubType::Support, -1, ""));
    CHECK_FALSE(filter(3, CardSet::Playmat, Type::Extras, SubType::Attachment, -1, ""));
    CHECK_FALSE(filter(3, CardSet::Playmat, Type::Extras, SubType::Support, -1, "mat"));
}

namespace {

struct Galleon : SpecificCard {
    void Init() override { Ship("Galleon", {.cost = 3}); }
};

struct Sailor : SpecificCard {
    void Init() override { Ally("Sailor", {.cost = 1, .attack = 1, .health = 2, .keywords = Haste}); }
    // Asked while the sailor is in a crew. In play as an ally it gives 10 instead, and only while
    // its passive abilities work.
    int CrewAttackValueChange(Card card) override { return IsMine(card) ? 1 : 0; }
    int GetAttackValueChange(Card card) override { return PassivesOn() && card != parent ? 10 : 0; }
};

// Brings the first ally that dies back to play.
struct Devotee : SpecificCard {
    void Init() override { Ally("Devotee", {.cost = 1, .attack = 1, .health = 2}); }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        // Its own death must not mark it, or it would try to bring itself back.
        if (card == parent) return;
        card->Revived = true;
        card->RevivedBy = parent;
    }
    void OnEnterGraveyard(Card card) override {
        // Revival takes two steps: the mark is set on destruction, and the card can be fetched
        // only once it lies in the graveyard. Cards without the mark stay there.
        if (!card->Revived) return;
        GameModel::RemoveGraveyard(card, true);
        GameModel::AddAllyWithoutSummoning(card);
    }
};

struct Scout : SpecificCard {
    void Init() override { Ability("Scout", {.cost = 1, .targets = 1}); }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Deck(), [](Card card) { return card->IsAlly(); });
    }
    // The same list serves for the highlighted cards and for the valid targets, so only allies in
    // the deck can be chosen.
    CardList GetTargets() override { return GetAbilityTargets(); }
    void StartTargeting() override { StartTargetingForSeek(); }
    void OnCast() override {
        DoSeek();
        MoveCastCardToGraveyard();
    }
};

}  // namespace

TEST_CASE("Crew works for its ship, and goes back to the deck when the ship is lost") {
    TestMatch match;
    Card ally = match.Ally(2, 5);
    Card sailors[] = {match.Enter(match.With<Sailor>()), match.Enter(match.With<Sailor>())};
    // 2 + 10 + 10 = 22, one bonus from each sailor.
    CHECK(ally->Attack == 22);
    Card ship = match.With<Galleon>();
    GameModel::AddItem(ship);
    for (Card sailor : sailors) CHECK(GameModel::AllyJoinsCrewFromPlay(ship, sailor, true));
    ally->UpdateAttack();
    // The sailors' passive abilities are off in the crew, so the two bonuses of 10 are replaced by
    // two of 1: 2 + 1 + 1 = 4.
    CHECK(ally->Attack == 4);
    CHECK(ship->Script().CrewSize() == 2);
    CHECK_FALSE(GameModel::CheckCanUsePassiveAbilities(sailors[0]));
    CHECK(ship->Script().GetPopupContentForCard(ship) == "Crew: \nSailor\nSailor");

    ship->Damage(99);
    CHECK(GameModel::GraveyardContains(ship));
    // Both sailors are back in the hand as allies. Their passives count as usable again, but they
    // are not in play, so the ally is back at 2.
    CHECK(GameModel::Hand().Count() == 2);
    CHECK(sailors[0]->IsAlly());
    CHECK(GameModel::CheckCanUsePassiveAbilities(sailors[0]));
    CHECK(ally->Attack == 2);
}

TEST_CASE("A revived card is changed by the card that revived it") {
    TestMatch match;
    // The script has to be registered under this name before Create can find it for number 23 of
    // Tarnholds.
    static const ScriptClass* const classes[] = {&ClassOf<Devotee>("tz023")};
    ScriptClass::Register(classes);
    Card reviver = match.Enter(OrvantaCard::Create(23, CardSet::Tarnholds, PLAYER));
    Card counter = match.Enter(match.With<Counter>());
    counter->Damage(99);
    // The dead counter comes back at the end of the list, with full health.
    REQUIRE(GameModel::Allies() == CardList{reviver, counter});
    CHECK(counter->CurHealth == 5);
    CHECK(counter->IsA(CardSubTypeEnum::Undead));
    CHECK(counter->HasNoAbilities);
    CHECK(counter->ForceInfoPanels() == std::vector<std::string>{"Lost all abilities and became an Undead ally."});
    CHECK(counter->IsEffectivelyExhausted());
    match.hero->Freeze(1);
    // The revived card has lost its own script, so the freeze just before was not heard by a
    // Counter.
    CHECK(dynamic_cast<Counter*>(&counter->Script()) == nullptr);
    CHECK_FALSE(counter->Revived);

    // The reviver has to go first, or it would bring the counter back once more.
    reviver->Damage(99);
    counter->Damage(99);
    CHECK(GameModel::GraveyardContains(counter));
    // In the graveyard the card gets its original script and abilities back.
    CHECK(dynamic_cast<Counter*>(&counter->Script()) != nullptr);
    CHECK_FALSE(counter->HasNoAbilities);
}

TEST_CASE("Seek takes the chosen card from the deck and shuffles the rest") {
    TestMatch match;
    CardList deck;
    // Every third card is an ally, so 0, 3, 6 and 9 are the ones that can be sought.
    for (int i = 0; i < 10; ++i) deck.Add(i % 3 ? match.With<Firebolt>() : match.With<Counter>());
    for (Card card : deck) GameModel::AddDeck(card);
    Card scout = match.With<Scout>();
    GameModel::AddHand(scout);
    GameModel::Cast(scout, false);
    // Casting leaves the order of the deck alone; the last card is still the last.
    CHECK(GameModel::Deck().Last() == deck[9]);
    CHECK(GameModel::Data().HighlightedCards == CardList{deck[0], deck[3], deck[6], deck[9]});
    GameModel::SetTarget(deck[3], false);
    // The chosen card is the only one in the hand, as the scout has gone to the graveyard, and 10
    // - 1 = 9 remain in the deck.
    CHECK(GameModel::Hand() == CardList{deck[3]});
    CHECK(GameModel::Deck().Count() == 9);
    CHECK(GameModel::GraveyardContains(scout));
    CHECK(GameModel::CurGameState() == GameState::action);
}
