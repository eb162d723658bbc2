/*
 * Plays small situations with cards of one set and compares the figures they leave behind with a
 * list written beside them. A case is a title, a lambda and the expected figures. The lambda
 * builds its own CardTable, puts cards into zones, lets them play, fight or take damage, and
 * returns what it then reads from the cards and from GameModel. Truth values and numbers share one
 * vector of int, so a 1 may be a yes or an amount, and only its position tells which. Where a
 * state is passing, figures are collected between the steps, because the next step would change
 * them.
 */
#include "CardTable.h"

constexpr auto ME = CardTable::ME, THEY = CardTable::THEY;

TEST_CASE("Tarnholds: cards that come back") {
    CheckCases({
        {"Kiruth Devotee takes over the marked enemy that dies, as an Undead without abilities",
         [] {
             CardTable table;
             Card devotee = table.Mine(tz + 23), enemy = table.Theirs(tz + 2);
             // The choice is handed over together with the play, so the enemy is marked before the
             // damage reaches it. The closing 0 shows that it went to the other side without
             // leaving a card in its old graveyard.
             table.Play(devotee, {enemy});
             enemy->Damage(99);
             return std::vector<int>{GameModel::Allies(ME).Contains(enemy), enemy->IsA(CardSubTypeEnum::Undead),
                                     enemy->HasNoAbilities, GameModel::Graveyard(THEY).Count()};
         },
         {1, 1, 1, 0}},
        {"Eternal Troll returns once a turn",
         [] {
             CardTable table;
             Card troll = table.Mine(tz + 32);
             // Two ends of turn give the turn back to the side that had it.
             table.EndTurn();
             table.EndTurn();
             troll->Damage(99);
             std::vector<int> figures{GameModel::Allies(ME).Contains(troll), troll->CurHealth};
             // No turn ends between the two blows, so the second one meets a return that is
             // already used up. The first leaves the troll in play with 2 health, the second
             // leaves it in the graveyard.
             troll->Damage(99);
             figures.push_back(GameModel::Graveyard(ME).Contains(troll));
             return figures;
         },
         {1, 2, 1}},
        {"Permeate grows into an ally when it is destroyed, and only then; as an ally it dies for good",
         [] {
             CardTable table;
             // Card 22 stands for an ordinary ally in many cases here; it costs 2 and has 2
             // attack.
             Card host = table.Mine(22), permeate = table.Attached(tz + 114, host, ME);
             // Has to be read while the attachment is still there: the host has 4 attack now and 2
             // once Permeate is destroyed, so the bonus of 2 must end with it.
             std::vector<int> figures{host->Attack};
             permeate->Damage(99);
             figures.insert(figures.end(), {host->Attack, permeate->IsAlly(), permeate->Attack, permeate->CurHealth});
             // The same call as before, but it now hits an ally with 2 attack and 3 health, and
             // this time the card has to end in the graveyard.
             permeate->Damage(99);
             figures.push_back(GameModel::Graveyard(ME).Contains(permeate));
             return figures;
         },
         {4, 2, 1, 2, 3, 1}},
        {"Thriss Crucible becomes a Ravager only when it was aimed at",
         [] {
             CardTable table;
             // Two copies of one card, so that the only difference between them is the targeting.
             Card aimedAt = table.Mine(tz + 133), fallen = table.Mine(tz + 133);
             fallen->Damage(99);
             // Reports the targeting directly, without a card that would do something else to the
             // target as well. It has to come before the damage, since the change into an ally
             // depends on it.
             GameModel::OnTargeted(table.MyHero(), aimedAt);
             aimedAt->Damage(99);
             return std::vector<int>{GameModel::Graveyard(ME).Contains(fallen), aimedAt->IsAlly(), aimedAt->Attack,
                                     aimedAt->CurHealth};
         },
         {1, 1, 2, 4}},
        {"Clockwork Soldier awakens, falls, and stands there as an artifact again",
         [] {
             CardTable table;
             Card soldier = table.Play(table.Mine(tz + 145));
             // Taken while the soldier is awake; after the damage it is no ally any more and these
             // figures would be lost.
             std::vector<int> figures{soldier->IsAlly(), soldier->Attack};
             soldier->Damage(99);
             // Type and zone are separate facts: a card could call itself an item and still be
             // missing from the list of items, so both are asked.
             figures.insert(figures.end(), {soldier->IsItem(), GameModel::Items(ME).Contains(soldier)});
             return figures;
         },
         {1, 3, 1, 1}},
        {"Life-infusing Scepter clings to the weakest friend",
         [] {
             CardTable table;
             Card strong = table.Mine(tz + 35), weak = table.Mine(22), scepter = table.Mine(tz + 176);
             scepter->Damage(99);
             // The strong ally is asked for attachments to prove that the scepter chose between
             // two friends. The empty graveyard shows that the destroyed scepter was not left
             // there as well.
             return std::vector<int>{weak->Attack, weak->CurHealth, strong->AttachedCardsCount(),
                                     GameModel::Graveyard(ME).Count()};
         },
         {4, 7, 0, 0}},
        {"Safe Return brings the fallen home, Ruby Embellished Dagger pays its owner",
         [] {
             CardTable table;
             Card ally = table.Mine(22), dagger = table.Mine(tz + 180);
             table.Attached(tz + 84, ally, ME);
             ally->Damage(99);
             dagger->Damage(99);
             // Two independent effects share a table: the ally goes to the hand because of its
             // attachment, the dagger goes to the resources by its own rule.
             return std::vector<int>{GameModel::Hand(ME).Contains(ally), GameModel::Resources(ME).Contains(dagger)};
         },
         {1, 1}},
    });
}

TEST_CASE("Tarnholds: acts in several parts") {
    CheckCases({
        {"General of Unaxio draws the attachment that he sought, unless you control one",
         [] {
             CardTable table;
             Card wanted = table.InDeck(66);
             // Lies above the wanted card, as InDeck adds at the end and the end is the top.
             // Simply drawing the top card would therefore bring this one and fail the case.
             table.InDeck(22);
             table.Cast(tz + 6, {wanted});
             std::vector<int> figures{GameModel::Hand(ME).Contains(wanted)};
             Card next = table.InDeck(66);
             table.Attached(92, table.Mine(22), ME);
             table.Cast(tz + 6, {next});
             // The card was the last one added, so finding it still at the end means that it was
             // neither drawn nor moved.
             figures.push_back(GameModel::Deck(ME).Last() == next);
             return figures;
         },
         {1, 1}},
        {"Daylight Robbery takes cards until they cost 2 more than the ally",
         [] {
             CardTable table;
             Card robber = table.Mine(22);  // costs 2
             // Four cards of cost 2 against a robber of cost 2: the limit is 2 + 2 = 4, reached
             // with the second card. Two more remain in the deck, so it is the limit that ends the
             // robbery and not a lack of cards.
             for (int i = 0; i < 4; ++i) table.InDeck(22, THEY);
             Card spell = table.Cast(tz + 99, {robber});
             return std::vector<int>{GameModel::Hand(ME).Count(), GameModel::Graveyard(ME).Contains(spell)};
         },
         {2, 1}},
        {"Accelerate feeds both players, and hurts the one whose deck is empty",
         [] {
             CardTable table;
             for (int i = 0; i < 3; ++i) table.InDeck(22);
             Card spell = table.Cast(tz + 115);
             return std::vector<int>{GameModel::Resources(ME).Count(), GameModel::Resources(THEY).Count(),
                                     table.TheirHero()->CurHealth, GameModel::Graveyard(ME).Contains(spell)};
         },
         {2, 0, 28, 1}},
        {"Contemplate keeps one of three cards",
         [] {
             CardTable table;
             Card first = table.InDeck(22), second = table.InDeck(22), third = table.InDeck(22);
             table.MyHero()->ShadowEnergy = 3;
             // The choice names the cards that go back, not the one to keep: first and third
             // return to the deck, which then counts 2, and second stays in the hand.
             table.Cast(tz + 156, {first, third});
             return std::vector<int>{GameModel::Hand(ME).Count(), GameModel::Hand(ME).Contains(second),
                                     GameModel::Deck(ME).Count(), table.TheirHero()->ShadowEnergy};
         },
         {1, 1, 2, 9}},
        {"Ipshtuer Leander puts three cards back in the order of the choice",
         [] {
             CardTable table;
             // Fills index 0 below the three cards in question, which is why the figures start at
             // index 1.
             table.InDeck(22);
             Card low = table.InDeck(22), middle = table.InDeck(22), top = table.InDeck(22);
             // The card chosen first ends up deepest. The deck was low, middle, top from index 1
             // on, and the choice of top, middle, low turns it round, so low is now at the end,
             // where the next draw happens.
             table.Play(table.Mine(tz + 15), {top, middle, low});
             const CardList& deck = GameModel::Deck(ME);
             return std::vector<int>{GameModel::Hand(ME).Count(), deck[1] == top, deck[2] == middle, deck[3] == low};
         },
         {0, 1, 1, 1}},
        {"Training Sword finds a support and plays it for nothing",
         [] {
             CardTable table;
             Card support = table.InDeck(tz + 52);
             Card sword = table.Cast(tz + 178, {support});
             // The empty hand shows that the support went into play and did not stop halfway.
             return std::vector<int>{GameModel::Items(ME).Contains(support), GameModel::Hand(ME).Count(),
                                     sword->Attack};
         },
         {1, 0, 2}},
        {"Vera takes the place of the first resource, Ergon that of the lowest card",
         [] {
             CardTable table;
             Card seed = table.InHand(22);
             // The seed becomes a resource before the other one is added, so it is the first and
             // the one that Vera has to replace.
             GameModel::AddResource(seed);
             table.Resources(1);
             // Declared in this order on purpose: initializers run from left to right, so Vera is
             // done before the deck gets its lowest card.
             Card vera = table.Play(table.Mine(tz + 86)), bottom = table.InDeck(22);
             // A second card makes the lowest and the topmost differ; with a deck of one, a wrong
             // end would go unnoticed.
             table.InDeck(22);
             Card ergon = table.Play(table.Mine(tz + 87));
             // Both are exchanges, so the count of resources stays at 2. The seed must also still
             // be card 22 after its time as a resource.
             return std::vector<int>{GameModel::Resources(ME).First() == vera, GameModel::Resources(ME).Count(),
                                     GameModel::Hand(ME).Contains(seed),       seed->CardNumber,
                                     GameModel::Deck(ME).First() == ergon,     GameModel::Hand(ME).Contains(bottom)};
         },
         {1, 2, 1, 22, 1, 1}},
    });
}

TEST_CASE("Tarnholds: fights that cards start") {
    CheckCases({
        {"Camouflaged Foe leaps at the ally that is summoned",
         [] {
             CardTable table;
             // The foe must be on the table before the summoning, and the order of the two
             // initializers ensures it.
             Card foe = table.Theirs(tz + 76), newcomer = table.Cast(22);
             return std::vector<int>{foe->IsAlly(), GameModel::Allies(THEY).Contains(foe), newcomer->CurHealth};
         },
         {1, 1, 1}},
        {"Nanaya strikes after a friend's fight, once a turn",
         [] {
             CardTable table;
             table.Mine(tz + 60);
             Card first = table.Theirs(tz + 35), second = table.Theirs(tz + 35);
             // A fresh ally fights each time, and no turn ends in between. Both enemies are the
             // same card, so the gap between 1 and 6 health is the strike of 5 that only the first
             // fight sets off.
             for (Card enemy : {first, second}) table.Fight(table.Mine(22), enemy);
             return std::vector<int>{first->CurHealth, second->CurHealth};
         },
         {1, 6}},
        {"Eye of the Dark Forest sends the newcomers one after the other, for 1 durability",
         [] {
             CardTable table;
             Card eye = table.Mine(tz + 109), prey = table.Theirs(tz + 35);
             // Set to 2 so that one use leaves 1 to read. Two pups attack, as their counts show,
             // yet only 1 durability is gone: the price is per use and not per attacker.
             eye->Durability = 2;
             Card pups[] = {table.Cast(tz + 108), table.Cast(tz + 108)};
             table.Play(eye, {prey});
             return std::vector<int>{prey->CurHealth, pups[0]->AttackCount, pups[1]->AttackCount, eye->Durability};
         },
         {4, 1, 1, 1}},
        {"Kite of Divine Might protects the weak only",
         [] {
             CardTable table;
             table.Play(table.Mine(tz + 165));
             Card enemy = table.Theirs(tz + 35);
             table.Fight(table.Mine(tz + 23), enemy);  // 1 attack
             std::vector<int> figures{enemy->CurHealth};
             // Takes the enemy from 5 to 3, just the 2 attack of this ally, so the kite adds
             // nothing to its fight.
             table.Fight(table.Mine(22), enemy);  // 2 attack
             figures.push_back(enemy->CurHealth);
             return figures;
         },
         {5, 3}},
    });
}

TEST_CASE("Tarnholds: locations") {
    CheckCases({
        {"one location a turn, none under a Stardust Descender, not the same twice",
         [] {
             CardTable table;
             Card port = table.InHand(tz + 188), desert = table.InHand(tz + 188);
             std::vector<int> figures{port->CanCast()};
             Card descender = table.Theirs(tz + 111);
             figures.push_back(port->CanCast());
             // The Descender has to go first, or the port could not be played in the next step.
             descender->Damage(99);
             table.Play(port);
             figures.push_back(desert->CanCast());
             table.EndTurn();
             table.EndTurn();
             // A new turn has begun, so the limit of one a turn no longer explains the refusal.
             // What remains is that the same location is already there.
             figures.push_back(desert->CanCast());
             return figures;
         },
         {1, 0, 0, 0}},
        {"Warped Desert robs its controller, then serves the robber",
         [] {
             CardTable table;
             Card desert = table.Cast(tz + 188), loot = table.InDeck(22);
             // Passes the turn, so that the opponent is the one who uses the desert and takes the
             // card from my deck.
             table.EndTurn();
             table.Play(desert);
             return std::vector<int>{GameModel::Hand(THEY).Contains(loot), desert->OwnerSide == THEY,
                                     desert->IsAbilityExhausted};
         },
         {1, 1, 0}},
        {"the controller of Warped Desert picks up what the opponent loses to exile",
         [] {
             CardTable table;
             Card enemy = table.Theirs(22);
             table.Play(table.Cast(tz + 188));
             // The exiled ally belongs to the opponent, yet it must land in my hand; the count of
             // 0 shows that it is not listed as removed too.
             table.Cast(tz + 157, {enemy});
             return std::vector<int>{GameModel::Hand(ME).Contains(enemy), GameModel::Removed(THEY).Count()};
         },
         {1, 0}},
        {"Tempest Gorge exiles broken items and makes the opponent's artifacts cost",
         [] {
             CardTable table;
             table.Cast(tz + 193);
             Card broken = table.Mine(tz + 172), unpaid = table.Theirs(tz + 146);
             broken->Damage(99);
             // The opponent has been given no resources, so over these two turns the artifact's
             // cost can't be paid and it leaves play.
             table.EndTurn();
             table.EndTurn();
             return std::vector<int>{GameModel::Removed(ME).Contains(broken), GameModel::Items(THEY).Contains(unpaid)};
         },
         {1, 0}},
        {"Hall of Doors brings the next better ally at the end of the turn",
         [] {
             CardTable table;
             Card hall = table.Cast(tz + 200), old = table.Mine(22), better = table.InDeck(tz + 32);  // 2 and 3
             table.Play(hall, {old, better});
             // The halfway state: the old ally is back in the deck and the better one waits among
             // the removed cards until the turn ends.
             std::vector<int> figures{GameModel::Deck(ME).Contains(old), GameModel::Removed(ME).Contains(better)};
             table.EndTurn();
             figures.push_back(GameModel::Allies(ME).Contains(better));
             return figures;
         },
         {1, 1, 1}},
        {"Voidhammer grows with the location that its hero unmakes",
         [] {
             CardTable table;
             table.Cast(tz + 190);
             Card hammer = table.Mine(tz + 173);
             // The fight is what unmakes the location. Only the hero is named; the hammer takes
             // part because it lies on the same side.
             table.Fight(table.MyHero(), table.TheirHero());
             return std::vector<int>{GameModel::Locations().Count(), hammer->Attack, hammer->Durability};
         },
         {0, 2, 4}},
    });
}

TEST_CASE("Tarnholds: rules with a catch") {
    CheckCases({
        {"Avatar of Twilight counts the one that can't return",
         [] {
             CardTable table;
             table.Mine(tz + 11);
             // The tz + 11 on top takes up one of the returns although it stays where it is. So
             // one tz + 7 comes back and the other stays: three allies with the Avatar and the tz
             // + 11 in play, and two cards in the graveyard.
             for (int dead : {7, 7, 11}) table.InGraveyard(tz + dead);  // Kallista, on top, is in play already
             table.Cast(tz + 10);
             return std::vector<int>{GameModel::Allies(ME).Count(), GameModel::Graveyard(ME).Count()};
         },
         {3, 2}},
        {"Warner learns the keywords of his court, and grows with them",
         [] {
             CardTable table;
             table.Mine(tz + 13);  // steadfast
             table.Mine(tz + 50);  // shroud
             Card king = table.Cast(tz + 201);
             // Haste is the counter-check: no one at this court has it, so the king must not have
             // it either.
             return std::vector<int>{king->Attack, GameModel::CheckHasSteadfast(king), GameModel::CheckHasShroud(king),
                                     GameModel::CheckHasHaste(king)};
         },
         {4, 1, 1, 0}},
        {"an armor or a weapon that is disarmed fights by itself",
         [] {
             CardTable table;
             Card weapon = table.Theirs(tz + 172), armor = table.Mine(tz + 162);
             table.Cast(tz + 63, {weapon});
             // Aimed at my own armor, so the case covers both kinds of item and both sides; each
             // must become an ally of the side that owned it.
             table.Cast(tz + 63, {armor});
             return std::vector<int>{GameModel::Allies(THEY).Contains(weapon), weapon->Attack, weapon->CurHealth,
                                     GameModel::Allies(ME).Contains(armor),    armor->Attack,  armor->CurHealth};
         },
         {1, 2, 3, 1, 2, 4}},
        {"Spiked Shield is a weapon for the unarmed",
         [] {
             CardTable table;
             // The same card twice, and the order decides: the first finds no weapon and becomes
             // one, the second finds that weapon and is an armor.
             Card weapon = table.Cast(tz + 164), armor = table.Cast(tz + 164);
             return std::vector<int>{weapon->IsWeapon(), weapon->Attack, weapon->Durability, armor->IsArmor()};
         },
         {1, 3, 3, 1}},
        {"Wave Modulator summons for nothing, and for next to nothing",
         [] {
             CardTable table;
             table.Resources(1);
             Card giant = table.InHand(tz + 57), modulator = table.Mine(tz + 167);
             table.Play(modulator, {giant});
             // The giant arrives with 1 attack and 1 health, whatever its card says, and the
             // single resource is spent.
             return std::vector<int>{GameModel::Allies(ME).Contains(giant), giant->Attack, giant->CurHealth,
                                     modulator->Durability, GameModel::AvailableMana()};
         },
         {1, 1, 1, 3, 0}},
        {"Relinquish strikes harder for each enemy attachment",
         [] {
             CardTable table;
             // Attached on behalf of the opponent, which makes it an enemy attachment although it
             // sits on my ally. It also explains why it is looked for among the opponent's removed
             // cards.
             Card ally = table.Mine(22), curse = table.Attached(tz + 62, ally, THEY);
             table.Cast(tz + 158, {ally, table.TheirHero()});
             return std::vector<int>{GameModel::Removed(THEY).Contains(curse), table.TheirHero()->CurHealth};
         },
         {1, 27}},
        {"Covert Operative changes sides with the enemy that it sends home",
         [] {
             CardTable table;
             Card enemy = table.Theirs(22), spy = table.Cast(tz + 92, {enemy});
             // The two go to different zones of the same side: the enemy to the hand, the spy to
             // the allies.
             return std::vector<int>{GameModel::Hand(THEY).Contains(enemy), GameModel::Allies(THEY).Contains(spy)};
         },
         {1, 1}},
        {"Groundshift silences heroes and allies of both sides",
         [] {
             CardTable table;
             Card wisp = table.Mine(tz + 2), other = table.Mine(tz + 1);
             std::vector<int> figures{other->Attack};
             table.InDeck(22);
             table.Cast(tz + 141);
             // Braces evaluate from left to right, so the attack is read before the wisp is hit.
             // It fell from 2 to 1, and the electric damage of 1 now counts in full.
             figures.insert(figures.end(),
                            {other->Attack, wisp->Damage(1, Card(), false, false, AttackTypeEnum::Electric)});
             return figures;
         },
         {2, 1, 1}},
    });
}
