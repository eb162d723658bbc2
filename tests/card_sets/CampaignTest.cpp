/*
 * Plays campaign cards, allies first and other cards after them, and compares the numbers they
 * leave behind. Cards are named by an offset from the first number of their set, such as cp + 6
 * for 330006. A row arranges both sides in a CardTable, plays or fights in the order that the
 * effect needs, and returns counts, health or flags for CheckCases to compare. CardTable's Play
 * insists that every target it is given is used, so a row also checks how many choices a card asks
 * for.
 */
#include "CardTable.h"

constexpr auto ME = CardTable::ME, THEY = CardTable::THEY;

TEST_CASE("campaign allies") {
    CheckCases({
        {"Crimsoneye the Deceiver turns a wounded enemy against its own side",
         [] {
             CardTable table;
             table.Resources(2);
             Card crimsoneye = table.Mine(cp + 6), raven = table.Theirs(31), other = table.Theirs(34);
             // The ability comes before the fight that wounds raven, because the fight is to set
             // it off. Raven falls from 6 to 4, its neighbour pays for it and is left with 1, and
             // Crimsoneye ends at 7.
             table.Play(crimsoneye);
             table.Fight(crimsoneye, raven);
             return std::vector<int>{raven->CurHealth, other->CurHealth, crimsoneye->CurHealth};
         },
         {4, 1, 7}},
        {"Eastroad Bandit keeps what he kills, not what he wounds",
         [] {
             CardTable table;
             Card bandit = table.Mine(cp + 21), weak = table.Theirs(om + 1), strong = table.Theirs(om + 2);
             // The strong one goes first and survives, so it stays among their allies. The weak
             // one dies and becomes my resource instead of going to their graveyard, hence 1, 0
             // and 1.
             table.Fight(bandit, strong);
             table.Fight(bandit, weak);
             return std::vector<int>{GameModel::Resources(ME).Count(), GameModel::Graveyard(THEY).Count(),
                                     GameModel::Allies(THEY).Count()};
         },
         {1, 0, 1}},
        {"Stampeding Rhino's damage is doubled only on an ally that it attacks",
         [] {
             CardTable table;
             Card rhino = table.Mine(cp + 29), attacked = table.Theirs(cp + 19), attacker = table.Theirs(cp + 19);
             // Both enemies are the same card with 5 health, so the results compare directly.
             // Attacked by the rhino, one loses twice 2 and has 1 left; attacking it, the other
             // loses 2 and keeps 3. The hero also loses the plain 2, 30 to 28.
             table.Fight(rhino, attacked);
             table.Fight(rhino, table.TheirHero());
             table.Fight(attacker, rhino);
             return std::vector<int>{attacked->CurHealth, table.TheirHero()->CurHealth, attacker->CurHealth};
         },
         {1, 28, 3}},
        {"Southroad Mercenary is paid twice a turn at most",
         [] {
             CardTable table;
             Card mercenary = table.Mine(cp + 31);
             // Three resources arrive while he is in play, one on my side and two on theirs, which
             // is one more than he may be paid for.
             table.Resources(1);
             table.Resources(2, THEY);
             return std::vector<int>{mercenary->Attack};
         },
         {2}},
        {"Northroad Thief shuffles himself away with two stolen cards",
         [] {
             CardTable table;
             table.Resources(2);
             table.InDeck(31, THEY);
             Card thief = table.Mine(cp + 33);
             // The thief is his own target, and ends in my deck. Their deck holds a single card,
             // so my hand gets one although he reaches for two.
             table.Play(thief, {thief});
             return std::vector<int>{GameModel::Deck(ME).Contains(thief), GameModel::Hand(ME).Count(),
                                     table.TheirHero()->CurHealth};
         },
         {1, 1, 29}},
        {"Delaval gets nothing for a card that paying him has discarded",
         [] {
             CardTable table;
             // With this card on their side, using an ability costs a card from the hand. The only
             // one there is the card chosen for the ability, so it is gone before the effect can
             // use it: no resource, one card in the graveyard, an empty hand.
             table.Theirs(om + 77);
             table.InDeck(31);
             Card delaval = table.Mine(cp + 35), chosen = table.InHand(31);
             table.Play(delaval, {chosen});
             return std::vector<int>{GameModel::Resources(ME).Count(), GameModel::Graveyard(ME).Count(),
                                     GameModel::Hand(ME).Count()};
         },
         {0, 1, 0}},
        {"a card that paying Mending Golem has discarded isn't discarded again",
         [] {
             CardTable table;
             table.Theirs(om + 77);
             // The wisp serves as the gauge: its attack answers to discards, so discarding the
             // chosen card a second time would show in it.
             Card golem = table.Mine(tz + 153), wisp = table.Mine(kn + 12), chosen = table.InHand(31);
             table.Play(golem, {chosen, table.MyHero()});
             return std::vector<int>{wisp->Attack};
         },
         {3}},
        {"Killer Bee stings the weakest and dies",
         [] {
             CardTable table;
             Card strong = table.Theirs(31), weak = table.Theirs(34);
             // No target is passed, so the bee has to find the weakest by itself. Raven keeps its
             // 6, the other is down to 2 and poisoned, and the bee lies in my graveyard.
             table.Cast(cp + 40);
             return std::vector<int>{strong->CurHealth, weak->CurHealth, weak->IsPoisoned,
                                     GameModel::Graveyard(ME).Count()};
         },
         {6, 2, 1, 1}},
        {"Mojorge discards the whole hand, then draws three",
         [] {
             CardTable table;
             for (int i = 0; i < 2; ++i) table.InHand(22);
             // One more than is drawn, so that the hand of 3 is the card's own limit and not the
             // end of the deck.
             for (int i = 0; i < 4; ++i) table.InDeck(31);
             table.Cast(cp + 59);
             return std::vector<int>{GameModel::Hand(ME).Count(), GameModel::Graveyard(ME).Count()};
         },
         {3, 2}},
    });
}

TEST_CASE("other campaign cards") {
    CheckCases({
        {"Call of the Wild: three cheaper Wild allies, and the opponent's count",
         [] {
             CardTable table;
             for (int i = 0; i < 2; ++i) table.InDeck(31);
             table.Cast(cp + 36);
             std::vector<int> figures;
             for (int i = 0; i < 4; ++i) {
                 // The probe is put in the hand just to ask its cost and is never cast. The cast
                 // after it uses up one of the three reductions, so the first three passes read 2
                 // and the fourth reads the full 4.
                 figures.push_back(GameModel::GetSummoningCost(table.InHand(cp + 19)));
                 table.Cast(cp + 11);
             }
             return figures;
         },
         {2, 2, 2, 4}},
        {"Outlaws' Hideout draws for its own shuffling while another Outlaw stays",
         [] {
             CardTable table;
             for (int i = 0; i < 3; ++i) table.InDeck(31);
             Card hideout = table.Mine(cp + 38), goes = table.Mine(cp + 20);
             // A second Outlaw that stays behind, which the draw depends on. The deck goes from 3
             // to 4 by the shuffling and back to 3 by the draw, which puts one card in the hand.
             table.Mine(cp + 20);
             table.Play(hideout, {goes});
             return std::vector<int>{GameModel::Hand(ME).Count(), GameModel::Deck(ME).Count()};
         },
         {1, 3}},
        {"Obsidian Pendant can break itself, and is exiled once",
         [] {
             CardTable table;
             Card pendant = table.Mine(cp + 37);
             // Sends the pendant out of the game when it breaks. As it is both the source and the
             // target here, it could be moved twice; one removed card and an empty graveyard show
             // a single move.
             pendant->ExileWhenMovedToGraveyard = true;
             table.Resources(4);
             table.Play(pendant, {pendant});
             return std::vector<int>{GameModel::Removed(ME).Count(), GameModel::Graveyard(ME).Count()};
         },
         {1, 0}},
        {"Poisoned Well passes on, and hurts whoever has it",
         [] {
             CardTable table;
             table.Resources(2);
             table.InDeck(31, THEY);
             // Using it hurts their hero at once, 30 to 29, and hands it over. In their own turn
             // it hurts them again, 29 to 28, and it is no longer among their items.
             table.Play(table.Mine(cp + 41));
             std::vector<int> figures{table.TheirHero()->CurHealth};
             table.EndTurn();
             figures.insert(figures.end(), {table.TheirHero()->CurHealth, GameModel::Items(THEY).Count()});
             return figures;
         },
         {29, 28, 0}},
        {"Cage Match: the second blow counts the attack after the first",
         [] {
             CardTable table;
             Card marauder = table.Mine(om + 19), raven = table.Theirs(31);  // 3 attack against 6 health
             table.Cast(cp + 46, {marauder, raven});
             return std::vector<int>{marauder->CurHealth, GameModel::Allies(THEY).Count()};
         },
         {1, 0}},
        {"Barbarian's Bludgeon wears a weapon out for 1 damage, and breaks what can't wear out",
         [] {
             CardTable table;
             Card weapon = table.Theirs(183), banner = table.Theirs(63);
             const int before = weapon->Durability;
             table.Cast(cp + 49, {weapon});
             // Stored before the second cast, so that the weapon's loss of 2 and the hero's single
             // point of damage belong to the first one alone.
             std::vector<int> figures{before - weapon->Durability, table.TheirHero()->CurHealth};
             // The banner has no durability to lose and is destroyed. The worn weapon is still
             // there, so one of the two items remains.
             table.Cast(cp + 49, {banner});
             figures.push_back(GameModel::Items(THEY).Count());
             return figures;
         },
         {2, 29, 1}},
        {"the Colosseum's gladiator fights, and dies at its owner's next turn",
         [] {
             CardTable table;
             table.Resources(4);
             // Created directly, since Mine would add whatever isn't an ally as an item, and a
             // location has to go through AddLocation.
             Card colosseum = OrvantaCard::Create(cp + 50, ME), raven = table.Theirs(31), gladiator = table.InHand(21);
             GameModel::AddLocation(colosseum);
             table.Play(colosseum, {gladiator});
             std::vector<int> figures{raven->CurHealth, gladiator->CurHealth};
             // Their turn begins and the gladiator is still there. It takes the second end of
             // turn, which starts its owner's next turn, to remove him.
             table.EndTurn();
             figures.push_back(GameModel::Allies(ME).Count());
             table.EndTurn();
             figures.push_back(GameModel::Allies(ME).Count());
             return figures;
         },
         {3, 1, 1, 0}},
    });
}
