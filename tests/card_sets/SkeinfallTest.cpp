/*
 * Checks the cards of Skeinfall in four groups: heroes, allies, abilities with artifacts, and
 * armor with weapons. Card numbers are offsets from kn, and a hero is chosen by the number given
 * to the CardTable constructor. Each lambda builds its own table, sets the scene, acts through
 * Cast, Play, Fight, Damage or EndTurn, and returns figures that must match the list after it in
 * order. Three plain allies serve as targets and fighters in many cases, and three small helpers
 * tell whether a card is in a hand, a graveyard or play.
 */
#include "CardTable.h"

constexpr auto ME = CardTable::ME, THEY = CardTable::THEY;
// Many expected figures are worked out from the values of these three, so a change to one of these
// numbers shifts results all over the file.
constexpr int SORCERER = kn + 18;   // 2/6 without passive abilities
constexpr int FROSTMARE = kn + 38;  // 1/1, Undead
constexpr int TACTICIAN = kn + 45;  // 4/4, Vorrak

// Asks for one side's hand, unlike the two helpers below, which take no side and so don't tell
// whose graveyard or play area holds the card.
static bool IsHome(Card card, OwnerSideEnum side) { return GameModel::Hand(side).Contains(card); }
// True only for the graveyard: a card that was exiled, returned to the hand or shuffled into the
// deck does not count as dead.
static bool IsDead(Card card) { return GameModel::GraveyardContains(card); }
static bool IsInPlay(Card card) { return GameModel::AlliesContains(card) || GameModel::ItemsContains(card); }

TEST_CASE("heroes of Skeinfall") {
    CheckCases({
        {"Aramia plays an item from her deck without resources",
         [] {
             CardTable table(kn + 2);
             Card sword = table.InDeck(kn + 181);
             table.InDeck(SORCERER);
             // No resources were set up, so the item has to come for free; the deck keeps the one
             // card that was not chosen.
             table.Play(table.MyHero(), {sword});
             return std::vector<int>{IsInPlay(sword), GameModel::Deck(ME).Count()};
         },
         {1, 1}},
        {"Ythan lets an ally attack twice, not three times",
         [] {
             CardTable table(kn + 3);
             Card ally = table.Mine(SORCERER);
             table.Play(table.MyHero(), {ally});
             table.Fight(ally, table.TheirHero());
             // Must be read between the two fights: it is 1 here and 0 after the second attack.
             const bool again = ally->CanAttack();
             table.Fight(ally, table.TheirHero());
             return std::vector<int>{again, ally->CanAttack()};
         },
         {1, 0}},
        {"Garth doubles what follows, not his own cut",
         [] {
             CardTable table(kn + 5);
             Card enemy = table.Theirs(SORCERER);
             table.Play(table.MyHero(), {enemy});
             // Taken before the next blow, to show that the hero's own damage is not doubled: 6 -
             // 1 = 5. The following 2 count as 4 and leave 1.
             const int cut = enemy->CurHealth;
             enemy->Damage(2);
             return std::vector<int>{cut, enemy->CurHealth};
         },
         {5, 1}},
        {"Vess makes three attachments cheaper",
         [] {
             CardTable table(kn + 6);
             Card attachment = table.InHand(kn + 117);
             table.Play(table.MyHero());
             // The attachment stays in the hand, and only its price is watched: 1 now, 4 again
             // once three others have been cast.
             std::vector<int> costs{GameModel::GetSummoningCost(attachment)};
             for (int i = 0; i < 3; ++i) table.Cast(kn + 132, {table.Mine(SORCERER)});
             costs.push_back(GameModel::GetSummoningCost(attachment));
             return costs;
         },
         {1, 4}},
        {"Bloodfang strengthens a Vorrak from the hand",
         [] {
             CardTable table(kn + 9);
             Card ally = table.InHand(TACTICIAN);
             table.Play(table.MyHero(), {ally});
             // The ally is 4/4 by itself, so 5 and 5 mean that it gained one of each on its way
             // into play.
             return std::vector<int>{IsInPlay(ally), ally->Attack, ally->CurHealth, table.MyHero()->ShadowEnergy};
         },
         {1, 5, 5, 5}},
        {"Praxix counts the allies of both decks, and an empty deck hurts its hero",
         [] {
             CardTable table(kn + 10);
             // Three cards of which two are allies; the item between them must not count.
             for (int card : {SORCERER, kn + 181, SORCERER}) table.InDeck(card);
             table.InDeck(SORCERER, THEY);
             table.Play(table.MyHero(), {table.TheirHero()});
             // All three own cards are discarded, so the graveyard holds 3. The enemy hero loses
             // 5: there are three allies in the two decks, 2 here and 1 there, and the other 2 go
             // with the opponent's deck running out after one card.
             return std::vector<int>{GameModel::Graveyard(ME).Count(), table.TheirHero()->CurHealth};
         },
         {3, 25}},
    });
}

TEST_CASE("allies of Skeinfall") {
    CheckCases({
        {"Zealous Mystic takes over an attachment of either side, and has haste",
         [] {
             std::vector<int> figures;
             for (OwnerSideEnum side : {ME, THEY}) {
                 CardTable table;
                 Card ally = table.Mine(SORCERER);
                 // The loop runs the case for a friendly and for an enemy attachment, since each
                 // kind gives the mystic other values: 3/3 for the first, 1/1 for the second. In
                 // both rounds she can attack at once and the ally has its 6 health.
                 Card attached = table.Attached(side == ME ? kn + 132 : kn + 84, ally, side);
                 Card mystic = table.Cast(kn + 22, {attached});
                 figures.insert(figures.end(),
                                {mystic->Attack, mystic->CurHealth, mystic->CanAttack(), ally->CurHealth});
             }
             return figures;
         },
         {3, 3, 1, 6, 1, 1, 1, 6}},
        {"Tenacious Buccaneer comes into play from the deck and from the hand",
         [] {
             CardTable table;
             Card milled = table.InDeck(kn + 30), discarded = table.InHand(kn + 30);
             // The buccaneer has to be the only card in the deck at this point, so the discard is
             // sure to hit it; the other deck card is added later.
             GameModel::DiscardOneCardFromMyDeck(table.MyHero());
             table.Mine(kn + 104);
             table.InDeck(SORCERER);
             table.Resources(2);
             // Last() picks the ally placed just before. The first buccaneer already stands among
             // the allies, so index 0 would not do.
             table.Play(GameModel::Allies(ME).Last(), {discarded});
             // An empty graveyard shows that neither of the discarded cards stayed there.
             return std::vector<int>{IsInPlay(milled), IsInPlay(discarded), GameModel::Graveyard(ME).Count()};
         },
         {1, 1, 0}},
        {"Cryptspawn Tormentor returns to the hand unless it falls in combat",
         [] {
             std::vector<int> figures;
             // The same death twice, first by plain damage and then in a fight. Only the first
             // brings the tormentor back to the hand; the second leaves him in the graveyard.
             for (bool inCombat : {false, true}) {
                 CardTable table;
                 for (int i = 0; i < 2; ++i) table.InGraveyard(FROSTMARE);
                 Card tormentor = table.Mine(kn + 43);
                 if (inCombat)
                     table.Fight(tormentor, table.Theirs(TACTICIAN));
                 else
                     tormentor->Damage(99);
                 figures.insert(figures.end(), {IsHome(tormentor, ME), IsDead(tormentor)});
             }
             return figures;
         },
         {1, 0, 0, 1}},
        {"Infernus feeds Flameborn Defiler's fire, and neither burns",
         [] {
             CardTable table;
             Card infernus = table.Mine(kn + 59), defiler = table.Mine(kn + 53), enemy = table.Theirs(SORCERER);
             // The same 2 fire damage goes to all three, own allies included. The enemy loses 3 of
             // its 6 health and catches fire.
             for (Card card : {infernus, defiler, enemy})
                 card->Damage(2, table.MyHero(), false, false, AttackTypeEnum::Fire);
             return std::vector<int>{infernus->CurHealth, defiler->CurHealth, enemy->CurHealth, enemy->IsOnFire};
         },
         {6, 5, 3, 1}},
        {"Grimjaw Hydra takes away the passive abilities of whom it fights",
         [] {
             CardTable table;
             Card wisp = table.Theirs(kn + 32);
             table.Fight(table.Mine(kn + 52), wisp);
             // Kept apart from the final state, since the wisp must survive the fight with 1
             // health. The blow of 1 that follows kills it only because its protection is gone.
             const int after = wisp->CurHealth;
             wisp->Damage(1);
             return std::vector<int>{after, IsDead(wisp)};
         },
         {1, 1}},
        {"Dakrath pays for his wounds with his deck",
         [] {
             CardTable table;
             Card dakrath = table.Mine(kn + 60);
             for (int i = 0; i < 2; ++i) table.InDeck(SORCERER);
             // Three blows meet a deck of two cards, so the deck is sure to run out while Dakrath
             // is still alive with 1 health.
             for (int damage : {2, 5, 1}) dakrath->Damage(damage);
             return std::vector<int>{dakrath->CurHealth, GameModel::Deck(ME).Count()};
         },
         {1, 0}},
        {"two Bladedancers don't raise each other without end",
         [] {
             CardTable table;
             Card first = table.Mine(kn + 67), second = table.Mine(kn + 67);
             table.Play(first, {second});
             table.Play(second, {first});
             // The status is worked out again several times, because a bonus that feeds on the
             // other's bonus would grow with each call. The values must stay at 6 and 4.
             for (int i = 0; i < 5; ++i) GameModel::RefreshStatus();
             return std::vector<int>{first->Attack, second->Attack};
         },
         {6, 4}},
        {"Phoenix Urigon comes back burning, once",
         [] {
             CardTable table;
             Card phoenix = table.Mine(kn + 80);
             phoenix->Damage(99);
             // All four figures belong to the first return: in play with 3 attack and 5 health,
             // and on fire. The second death below is final.
             std::vector<int> figures{IsInPlay(phoenix), phoenix->Attack, phoenix->CurHealth, phoenix->IsOnFire};
             phoenix->Damage(99);
             figures.push_back(IsDead(phoenix));
             return figures;
         },
         {1, 3, 5, 1, 1}},
        {"Soothjaw shuffles back who falls in combat, and draws",
         [] {
             CardTable table;
             table.Mine(kn + 118);
             Card fighter = table.Mine(kn + 112), other = table.Mine(kn + 112);
             // The deck is empty until the fallen fighter is shuffled into it, so the draw can
             // only bring this very card. That makes the result certain despite the shuffle.
             table.Fight(fighter, table.Theirs(SORCERER));
             // Dies outside combat and must therefore stay in the graveyard.
             other->Damage(99);
             return std::vector<int>{IsHome(fighter, ME), IsDead(other)};
         },
         {1, 1}},
        {"Riphide strikes the weakest enemy as soon as it is summoned",
         [] {
             CardTable table;
             table.Theirs(SORCERER);
             Card weak = table.Theirs(FROSTMARE);
             // Cast is used instead of Mine, since the strike belongs to the summoning. The target
             // is found by its health, 1 against 6, and no target is passed.
             table.Cast(kn + 120);
             return std::vector<int>{IsDead(weak), GameModel::Allies(THEY).Count()};
         },
         {1, 1}},
    });
}

TEST_CASE("abilities and artifacts of Skeinfall") {
    CheckCases({
        {"Lythian Shackles hold for one turn of their ally",
         [] {
             CardTable table;
             // Four cards for each side, enough for the draws of the three turn changes.
             for (int i = 0; i < 4; ++i) table.InDeck(SORCERER), table.InDeck(SORCERER, THEY);
             Card ally = table.Theirs(SORCERER), shackles = table.Cast(kn + 61, {ally});
             table.EndTurn();
             std::vector<int> figures{ally->CanAttack(), table.MyHero()->IsFullyExhausted};
             table.EndTurn();
             // The second of these two calls starts the ally's next turn, in which it can attack
             // again and the shackles are gone.
             table.EndTurn();
             figures.insert(figures.end(), {ally->CanAttack(), IsDead(shackles)});
             return figures;
         },
         {0, 0, 1, 1}},
        {"Stoneskin breaks the opponent's spell and itself",
         [] {
             CardTable table;
             Card ally = table.Theirs(SORCERER), skin = table.Attached(kn + 72, ally, THEY);
             Card spell = table.Cast(kn + 106, {ally});
             // Full health of 6 and no poison show that the spell did nothing, although it was
             // cast and went to the graveyard.
             return std::vector<int>{ally->CurHealth, ally->IsPoisoned, IsDead(spell), IsDead(skin)};
         },
         {6, 0, 1, 1}},
        {"Ricochet Trap turns an attack on the attacker",
         [] {
             CardTable table;
             Card trap = table.Theirs(kn + 83), attacker = table.Mine(SORCERER);
             table.Fight(attacker, table.TheirHero());
             // The attacker takes its own 2 damage, 6 - 2 = 4, and ends up disabled; the hero it
             // aimed at keeps all 30 health.
             return std::vector<int>{attacker->CurHealth, attacker->IsDisabled(), table.TheirHero()->CurHealth,
                                     IsDead(trap)};
         },
         {4, 1, 30, 1}},
        {"Decoy Trap prevents one damage whole, even if it can't be reduced",
         [] {
             CardTable table;
             Card trap = table.Theirs(kn + 87), ally = table.Theirs(SORCERER);
             // The last argument marks damage that can't be reduced. The trap prevents it all the
             // same, and is used up, so the 1 that follows does count: 6 becomes 5.
             ally->Damage(5, table.MyHero(), false, true);
             ally->Damage(1);
             return std::vector<int>{ally->CurHealth, IsDead(trap)};
         },
         {5, 1}},
        {"Anmor's Call makes resources of fallen allies that cost 4 or less",
         [] {
             CardTable table;
             table.Cast(kn + 88);
             for (int ally : {SORCERER, kn + 20}) table.Mine(ally)->Damage(99);
             // One ally on either side of the cost limit: one turns into a resource, the other
             // goes to the graveyard as usual.
             return std::vector<int>{GameModel::Resources(ME).Count(), GameModel::Graveyard(ME).Count()};
         },
         {1, 1}},
        {"Embers of the Just come home when their own side puts them out, and strike",
         [] {
             CardTable table;
             Card host = table.Theirs(SORCERER), embers = table.Cast(kn + 94, {host});
             // The embers were cast by this side, and the same side now removes them. That is what
             // brings them back to the hand, while the host drops from 6 to 2.
             table.Cast(kn + 145, {embers, host});
             return std::vector<int>{host->CurHealth, IsHome(embers, ME), GameModel::Items(ME).Count()};
         },
         {2, 1, 0}},
        {"Zail's Hymn takes a living ally along",
         [] {
             CardTable table;
             // With another card in the deck, the check for the first place below has a meaning.
             table.InDeck(FROSTMARE, THEY);
             Card ally = table.Theirs(SORCERER), hymn = table.Cast(kn + 99, {ally});
             // Has to be read while the hymn is attached, because destroying it takes the ally out
             // of play.
             const bool canAttack = ally->CanAttack();
             hymn->Damage(99);
             // First() is the bottom of the deck, so the ally lies under the card that was there
             // before.
             return std::vector<int>{canAttack, GameModel::Deck(THEY).First() == ally, GameModel::Allies(THEY).Count()};
         },
         {0, 1, 0}},
        {"Coercion gives the ally back at the end of the turn",
         [] {
             CardTable table;
             table.InDeck(SORCERER, THEY);
             Card ally = table.Theirs(SORCERER);
             table.Cast(kn + 108, {ally});
             // Read before the turn ends, as the ally changes sides again then.
             const bool isMine = GameModel::Allies(ME).Contains(ally);
             table.EndTurn();
             return std::vector<int>{isMine, GameModel::Allies(THEY).Contains(ally)};
         },
         {1, 1}},
        {"Vorrak Rally: one on the deck, one into the hand",
         [] {
             CardTable table;
             Card first = table.InGraveyard(TACTICIAN), second = table.InGraveyard(TACTICIAN);
             // The order of the targets decides where they go: the first onto the deck, the second
             // into the hand.
             Card rally = table.Cast(kn + 114, {first, second});
             return std::vector<int>{GameModel::Deck(ME).Contains(first), IsHome(second, ME), IsDead(rally)};
         },
         {1, 1, 1}},
        {"Dreadclaw Totem wakes when a Vorrak falls",
         [] {
             CardTable table;
             Card totem = table.Cast(kn + 115);
             // The fallen ally is a Vorrak, which is what the totem waits for. It then counts as
             // an ally with 3 attack, 3 health and ambush.
             table.Mine(TACTICIAN)->Damage(99);
             return std::vector<int>{GameModel::Allies(ME).Contains(totem), totem->Attack, totem->CurHealth,
                                     GameModel::CheckHasAmbush(totem)};
         },
         {1, 3, 3, 1}},
        {"Mimic casts the opponent's spell for nothing and exiles it",
         [] {
             CardTable table;
             Card spell = table.InGraveyard(134, THEY), enemy = table.Theirs(SORCERER);
             // The first target is the spell in the opponent's graveyard, the second is the target
             // of that spell. The enemy loses 3 of 6 health, and both spells end up removed from
             // the game.
             Card mimic = table.Cast(kn + 127, {spell, enemy});
             return std::vector<int>{enemy->CurHealth, GameModel::RemovedContains(spell),
                                     GameModel::RemovedContains(mimic)};
         },
         {3, 1, 1}},
        {"Exaltation shields the attachments of its ally, not the ally",
         [] {
             CardTable table;
             Card ally = table.Theirs(SORCERER), jewels = table.Attached(kn + 97, ally, THEY);
             // A second ally with the same attachment but without Exaltation. It shows that the
             // jewels can be targeted by themselves, so the 0 for the first pair comes from the
             // protection.
             Card other = table.Attached(kn + 97, table.Theirs(SORCERER), THEY);
             table.Attached(kn + 129, ally, THEY);
             Card hero = table.MyHero();
             return std::vector<int>{ally->CanBeTargetedBy(hero, false), jewels->CanBeTargetedBy(hero, false),
                                     other->CanBeTargetedBy(hero, false)};
         },
         {1, 0, 1}},
        {"Twilight Eidolon gives itself for the first of the tribe that falls",
         [] {
             CardTable table;
             Card eidolon = table.Cast(kn + 133), first = table.Mine(kn + 14), second = table.Mine(kn + 14);
             // The order matters: the eidolon saves whichever falls first and is then in the
             // graveyard, so nothing is left to save the second.
             first->Damage(99);
             second->Damage(99);
             return std::vector<int>{IsInPlay(first), IsDead(eidolon), IsDead(second)};
         },
         {1, 1, 1}},
        {"Glimmer of Hope: three drawn, two discarded, by choice or when time is up",
         [] {
             std::vector<int> figures;
             for (bool isTimeout : {false, true}) {
                 CardTable table;
                 CardList drawn;
                 for (int i = 0; i < 3; ++i) drawn.Add(table.InDeck(SORCERER));
                 Card spell = table.InHand(kn + 140);
                 if (isTimeout) {
                     // Leaves the choice open: the spell is cast through the controller, no cards
                     // to discard are named, and the clean-up has to finish the job as if time had
                     // run out.
                     GameController controller;
                     controller.Cast(spell);
                     controller.Cast(spell);
                     spell->CleanUpWhenNoSecondsLeft();
                 } else {
                     // Names two of the drawn cards directly. Both ways must give the same counts:
                     // 3 - 2 = 1 card in the hand, and the two discarded ones plus the spell in
                     // the graveyard.
                     table.Play(spell, {drawn[0], drawn[2]});
                 }
                 figures.insert(figures.end(), {GameModel::Hand(ME).Count(), GameModel::Graveyard(ME).Count()});
             }
             return figures;
         },
         {1, 3, 1, 3}},
        {"Transmogrification Curse leaves an artifact without abilities",
         [] {
             CardTable table;
             Card ally = table.Theirs(kn + 48), mine = table.Mine(SORCERER);
             table.Cast(kn + 79, {ally});
             // The attack of 2 is what the own ally has by itself, so the changed card no longer
             // has any influence on it.
             return std::vector<int>{GameModel::Items(THEY).Contains(ally), GameModel::Allies(THEY).Count(),
                                     mine->Attack};
         },
         {1, 0, 2}},
        {"Vision of Endia breaks every protection",
         [] {
             CardTable table;
             Card wisp = table.Theirs(kn + 32);
             table.Cast(kn + 154, {wisp});
             // The same ally as in the Hydra case, whose protection would matter against so small
             // a blow; after the spell the damage gets through.
             wisp->Damage(1);
             return std::vector<int>{wisp->CurHealth};
         },
         {2}},
        {"Curse of the Aldmor: an ally without energy to pay dies, and its hero can't be healed",
         [] {
             CardTable table;
             Card ally = table.Theirs(SORCERER);
             table.Cast(kn + 153, {ally});
             // Starting at 0, the opponent has just enough energy during the turn to pay, ends at
             // 0 again, and the ally lives.
             table.TheirHero()->ShadowEnergy = 0;
             table.TheirHero()->Damage(3);
             // Must have no effect, so the hero stays at 30 - 3 = 27. The opponent has no deck,
             // and the two turns begun below fit the other 2 points down to 25.
             table.TheirHero()->Heal(3, table.TheirHero());
             table.EndTurn();
             table.EndTurn();
             const int paid = table.TheirHero()->ShadowEnergy;
             const bool isAlive = IsInPlay(ally);
             // One less than before, so the same turn no longer yields enough to pay, and the ally
             // dies.
             table.TheirHero()->ShadowEnergy = -1;
             table.EndTurn();
             table.EndTurn();
             return std::vector<int>{table.TheirHero()->CurHealth, paid, isAlive, IsDead(ally)};
         },
         {25, 0, 1, 1}},
        {"Widespread Decay wears out what has durability, destroys the rest and spares supports",
         [] {
             CardTable table;
             Card sword = table.Mine(kn + 185), worn = table.Theirs(kn + 162), crown = table.Mine(kn + 62);
             Card support = table.Theirs(kn + 123);
             table.Cast(kn + 158);
             // One figure for each kind of card: the sword lives on with durability 2, a worn
             // piece breaks, the crown is destroyed and the support stays. Both sides own some of
             // them, so the spell has to reach across the table.
             return std::vector<int>{sword->Durability, IsDead(worn), IsDead(crown), IsInPlay(support)};
         },
         {2, 1, 1, 1}},
    });
}

TEST_CASE("armor and weapons of Skeinfall") {
    CheckCases({
        {"Startleshell Vest stiffens for the rest of the turn in which its hero is hurt",
         [] {
             CardTable table;
             table.InDeck(SORCERER, THEY);
             Card vest = table.Mine(kn + 161);
             table.MyHero()->Damage(1);
             table.MyHero()->Damage(1);
             // The defense is 3 after two wounds in one turn and back at 1 once the turn has
             // passed.
             std::vector<int> figures{vest->Defense};
             table.EndTurn();
             figures.push_back(vest->Defense);
             return figures;
         },
         {3, 1}},
        {"Soulbound Armor steps out of itself",
         [] {
             CardTable table;
             Card armor = table.Mine(kn + 178);
             // The ability needs an ally from the hand, which is put there in the same line. The
             // armor then stands among the allies as a 4/4.
             table.Play(armor, {table.InHand(SORCERER)});
             return std::vector<int>{GameModel::Allies(ME).Contains(armor), armor->Attack, armor->CurHealth};
         },
         {1, 4, 4}},
        {"Charred Cowl of the Damned brings each Undead back once, burning",
         [] {
             CardTable table;
             table.Mine(kn + 180);
             Card ally = table.Mine(FROSTMARE);
             ally->Damage(99);
             std::vector<int> figures{IsInPlay(ally), ally->IsOnFire};
             // The ally has used up its one return, so this time it must stay in the graveyard.
             ally->Damage(99);
             figures.push_back(IsDead(ally));
             return figures;
         },
         {1, 1, 1}},
        {"Boooomerang flies under its owner's deck after the blow",
         [] {
             CardTable table;
             // A card already in the deck, so that lying under it differs from lying on top.
             table.InDeck(SORCERER);
             Card boomerang = table.Mine(kn + 182);
             table.Fight(table.MyHero(), table.TheirHero());
             // First() is the bottom of the deck. The blow itself still counts, 30 - 2 = 28,
             // before the weapon leaves play.
             return std::vector<int>{GameModel::Deck(ME).First() == boomerang, GameModel::Items(ME).Count(),
                                     table.TheirHero()->CurHealth, boomerang->Durability};
         },
         {1, 0, 28, 1}},
        {"Bone Sabre calls one Undead to one attack",
         [] {
             CardTable table;
             table.Mine(kn + 192);
             table.Mine(FROSTMARE);
             Card enemy = table.Theirs(SORCERER);
             table.Fight(table.MyHero(), enemy);
             // The enemy loses 2 of 6 health, and the Undead is no longer among the allies after
             // its single attack.
             return std::vector<int>{enemy->CurHealth, GameModel::Allies(ME).Count()};
         },
         {4, 0}},
        {"Thoughtripper's Cutlass keeps what it makes them discard while it is sharp",
         [] {
             CardTable table;
             Card cutlass = table.Mine(kn + 195);
             // Raises the weapon's attack, because the discarded card is kept only while the
             // cutlass is sharp.
             cutlass->GainBaseAttack(2);
             Card drawn = table.InDeck(SORCERER, THEY);
             table.Fight(table.MyHero(), table.Theirs(FROSTMARE));
             // The card came from the opponent's deck and must lie in this side's hand, with none
             // left in theirs.
             return std::vector<int>{IsHome(drawn, ME), GameModel::Hand(THEY).Count()};
         },
         {1, 0}},
        {"Lythian Sledgehammer can't be destroyed or replaced, and exiles its prey",
         [] {
             CardTable table;
             Card hammer = table.Mine(kn + 199), prey = table.Theirs(FROSTMARE);
             // Damage of 99 would break an ordinary weapon; the hammer has to be in play
             // afterwards and still fit for the fight below.
             hammer->Damage(99);
             const bool canReplace = table.InHand(kn + 181)->CanCast();
             table.Fight(table.MyHero(), prey);
             // The enemy hero loses 1 health although the blow was aimed at the ally, and the ally
             // is removed from the game instead of going to the graveyard.
             return std::vector<int>{IsInPlay(hammer), canReplace, GameModel::RemovedContains(prey),
                                     table.TheirHero()->CurHealth};
         },
         {1, 0, 1, 29}},
    });
}
