/*
 * Checks priest cards, mostly by comparing the health, attack and places of cards before and after
 * a spell. Each lambda fills a new table and returns figures that CheckCases holds against the
 * list behind it, in the same order. Several cases first ask CanCast with no fitting target, then
 * add one and cast.
 */
#include "CardTable.h"

constexpr auto ME = CardTable::ME, THEY = CardTable::THEY;

TEST_CASE("priest cards") {
    CheckCases({
        {"Healing Touch frees an ally from what enemies attached, and leaves what friends did",
         [] {
             CardTable table;
             Card ally = table.Mine(31);
             // The ally is unhurt and has no attachments yet, so there is nothing to heal or
             // remove and the spell can't be cast.
             std::vector<int> figures{table.InHand(91)->CanCast()};
             table.Attached(92, ally, ME);
             table.Attached(67, ally, THEY);
             ally->Damage(5);
             ally->Freeze(2);
             table.Cast(91, {ally});
             // Attack 5 is 3 plus 2 from the friendly attachment, the one that still counts; the
             // enemy's attachment and the frost are gone.
             figures.insert(figures.end(),
                            {ally->CurHealth, ally->Attack, ally->FrozenCountdown, ally->AttachedCardsCount()});
             return figures;
         },
         {0, 6, 5, 0, 1}},
        {"Tidal Wave destroys all allies and no hero",
         [] {
             CardTable table;
             table.Mine(31);
             table.Theirs(31);
             table.Theirs(40);
             table.Cast(93);
             return std::vector<int>{GameModel::Allies(ME).Count(), GameModel::Allies(THEY).Count(),
                                     table.MyHero()->CurHealth, table.TheirHero()->CurHealth};
         },
         {0, 0, 30, 30}},
        {"Ice Storm needs an enemy ally",
         [] {
             CardTable table;
             table.Mine(22);
             std::vector<int> figures{table.InHand(94)->CanCast()};
             Card first = table.Theirs(31), second = table.Theirs(22);
             table.Cast(94);
             // Enemies lose 2 each, 6 to 4 and 3 to 1, while the own ally keeps its 3.
             figures.insert(figures.end(), {first->CurHealth, second->CurHealth, GameModel::Allies(ME)[0]->CurHealth});
             return figures;
         },
         {0, 4, 1, 3}},
        {"Resurrection puts the allies on the deck, the first fallen on top",
         [] {
             CardTable table;
             table.InDeck(62);
             Card first = table.InGraveyard(22);
             table.InGraveyard(192);
             Card second = table.InGraveyard(31);
             table.Cast(96);
             const CardList& deck = GameModel::Deck(ME);
             // The top of the deck is its end: of 3 cards the first fallen has index 2. The item
             // stays in the graveyard, where the spell joins it.
             return std::vector<int>{deck.Count(), deck.IndexOf(first), deck.IndexOf(second),
                                     GameModel::Graveyard(ME).Count()};
         },
         {3, 2, 1, 2}},
        {"Holy Shield takes one damage, however small, but none that can't be reduced",
         [] {
             CardTable table;
             Card ally = table.Mine(31);
             table.Cast(97, {ally});
             // The last argument marks damage that can't be reduced, so it passes the shield
             // without using it up: 6 becomes 5.
             ally->Damage(1, table.TheirHero(), false, true);
             std::vector<int> figures{ally->CurHealth};
             // Even a blow of 0 spends the shield, so the next 4 count in full and leave 1.
             ally->Damage(0);
             ally->Damage(4);
             figures.push_back(ally->CurHealth);
             return figures;
         },
         {5, 1}},
        {"Plague leaves the opponent at least 2 resources, and takes 1 of its owner's",
         [] {
             std::vector<int> figures;
             for (int theirs : {1, 2, 3, 4, 5, 7}) {
                 CardTable table;
                 table.Resources(3);
                 table.Resources(theirs, THEY);
                 table.Cast(98);
                 // A figure is added only if the owner went from 3 resources to 2; otherwise the
                 // list comes out short and the case fails. The opponent loses up to 2 but is not
                 // pushed below 2: 3 becomes 2, 5 becomes 3, and 1 stays 1.
                 if (GameModel::Resources(ME).Count() == 2) figures.push_back(GameModel::Resources(THEY).Count());
             }
             return figures;
         },
         {1, 2, 2, 2, 3, 5}},
        {"Book of Curses weakens enemy allies while it lies open",
         [] {
             CardTable table;
             // The book is cast before the allies arrive, so its effect must reach cards that come
             // later.
             Card book = table.Cast(100), mine = table.Mine(22), theirs = table.Theirs(22);
             std::vector<int> figures{mine->Attack, theirs->Attack};
             book->Damage(99);
             figures.push_back(theirs->Attack);
             return figures;
         },
         {2, 1, 2}},
    });
}
