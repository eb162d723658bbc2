/*
 * Plays neutral cards on a simulated table and checks what they leave behind. Each case hands
 * CheckCases a description, a lambda and a list of numbers: the lambda builds its own CardTable,
 * places cards, makes the moves and collects figures in a vector. The numbers below the lambda are
 * the expected figures, matched by position, so a figure that is added or moved needs the same
 * change there. The table carries out casts and turns, while the resulting hands, decks and heroes
 * are read through static calls to GameModel.
 */
#include "CardTable.h"

constexpr auto ME = CardTable::ME, THEY = CardTable::THEY;

TEST_CASE("neutral cards") {
    CheckCases({
        {"Rain Delay keeps the allies of both sides at home until its owner's next turn ends",
         [] {
             CardTable table;
             // The comma operator keeps both calls inside the loop, so each side gets nine cards
             // to draw from during the turns below.
             for (int i = 0; i < 9; ++i) table.InDeck(22), table.InDeck(22, THEY);
             Card mine = table.Mine(31), theirs = table.Theirs(31);
             table.Cast(151);
             std::vector<int> figures{mine->CanAttack(), theirs->CanAttack(), table.InHand(151, ME)->CanCast()};
             table.EndTurn();
             figures.insert(figures.end(), {theirs->CanAttack(), table.InHand(151, THEY)->CanCast()});
             table.EndTurn();
             // Still 0 in the owner's second turn; only the next EndTurn lifts the effect, which
             // turns the last figure to 1.
             figures.push_back(mine->CanAttack());
             table.EndTurn();
             figures.push_back(theirs->CanAttack());
             return figures;
         },
         {0, 0, 0, 0, 0, 0, 1}},
        {"Drain Power lames the enemy hero for one turn",
         [] {
             CardTable table(1, 7);
             table.Cast(152);
             std::vector<int> figures{table.TheirHero()->ShadowEnergy, table.InHand(152)->CanCast()};
             table.EndTurn();
             // The block covers just the opponent's own turn: 0 after the first EndTurn, 1 after
             // the second.
             figures.push_back(GameModel::CheckCanUseAbilities(table.TheirHero()));
             table.EndTurn();
             figures.push_back(GameModel::CheckCanUseAbilities(table.TheirHero()));
             return figures;
         },
         {9, 0, 0, 1}},
        {"Urgent Business stops both heroes until its owner's next turn ends",
         [] {
             CardTable table;
             for (int i = 0; i < 9; ++i) table.InDeck(22), table.InDeck(22, THEY);
             // Each hero holds a weapon, so a 0 below comes from the spell and not from empty
             // hands.
             table.Mine(183);
             table.Theirs(183);
             table.Cast(153);
             std::vector<int> figures;
             for (int i = 0; i < 3; ++i) {
                 figures.push_back(GameModel::GetHero()->CanAttack());
                 table.EndTurn();
             }
             figures.push_back(GameModel::GetHero()->CanAttack());
             return figures;
         },
         {0, 0, 0, 1}},
        {"Extra Sharp favors blades",
         [] {
             CardTable table;
             Card blade = table.Mine(22), claws = table.Mine(112);
             table.Cast(154, {blade});
             table.Cast(154, {claws});
             // Both allies have attack 2 without the spell, as the last two figures show, so the
             // blade gains 3 and the claws 2.
             std::vector<int> figures{blade->Attack, claws->Attack};
             table.EndTurn();
             table.EndTurn();
             figures.insert(figures.end(), {blade->Attack, claws->Attack});
             return figures;
         },
         {5, 4, 2, 2}},
        {"Bazaar: three extra cards for each side",
         [] {
             CardTable table;
             for (int i = 0; i < 15; ++i) table.InDeck(22), table.InDeck(22, THEY);
             table.Cast(155);
             // Eight turn ends give each side four turns: 15 cards less 4 normal draws less 3
             // extra ones leaves 8.
             for (int i = 0; i < 8; ++i) {
                 table.EndTurn();
                 for (OwnerSideEnum side : {ME, THEY})  // no hand fills up
                     for (Card card : CardList(GameModel::Hand(side))) GameModel::AddGraveyard(card);
             }
             return std::vector<int>{GameModel::Deck(ME).Count(), GameModel::Deck(THEY).Count(),
                                     GameModel::Items(ME).Count()};
         },
         {8, 8, 0}},
        {"Sever Ties destroys one attachment and goes to the graveyard",
         [] {
             CardTable table;
             Card ally = table.Mine(31);
             table.Attached(92, ally, ME);
             Card curse = table.Attached(67, ally, THEY);
             table.Cast(156, {curse});
             // Attack 5 is the ally's own 3 plus 2 from the friendly attachment, which must
             // survive.
             return std::vector<int>{ally->Attack, GameModel::Graveyard(ME).Count(),
                                     GameModel::Graveyard(THEY).Count()};
         },
         {5, 1, 1}},
        {"Melt Down pays 3 cards for an item that cost 5",
         [] {
             CardTable table;
             for (int i = 0; i < 9; ++i) table.InDeck(22);
             table.Cast(159, {table.Mine(192)});
             std::vector<int> figures{GameModel::Hand(ME).Count()};
             table.Cast(159, {table.Mine(183)});
             // The hand is not emptied in between: 2 cards for the first item, then 3 more make 5.
             figures.push_back(GameModel::Hand(ME).Count());
             return figures;
         },
         {2, 5}},
        {"Master Smith finds gear in the graveyard, nothing else",
         [] {
             CardTable table;
             table.InGraveyard(62);
             std::vector<int> figures{table.InHand(158)->CanCast()};
             Card armor = table.InGraveyard(174);
             table.Cast(158, {armor});
             figures.push_back(GameModel::Hand(ME).Contains(armor));
             return figures;
         },
         {0, 1}},
        {"Ley Line Nexus takes an item that costs 5, and draws",
         [] {
             CardTable table;
             table.InDeck(22);
             table.Theirs(192);
             std::vector<int> figures{table.InHand(160)->CanCast()};
             Card blade = table.Theirs(183);
             table.Cast(160, {blade});
             // The hand holds 2 cards: the drawn one and the 160 that InHand put there for the
             // CanCast check.
             figures.insert(figures.end(), {GameModel::Items(THEY).Count(), GameModel::Hand(ME).Count()});
             return figures;
         },
         {0, 0, 2}},
    });
}
