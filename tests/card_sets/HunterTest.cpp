#include "CardTable.h"

constexpr auto ME = CardTable::ME, THEY = CardTable::THEY;

TEST_CASE("hunter cards") {
    CheckCases({
        {"Aimed Shot fits a bow once, and gives its hero ambush",
         [] {
             CardTable table;
             table.Mine(192);
             std::vector<int> figures{table.InHand(81)->CanCast()};
             Card bow = table.Mine(187), enemy = table.Theirs(22);
             table.Cast(81, {bow});
             figures.insert(figures.end(), {bow->Attack, table.InHand(81)->CanCast()});
             table.Fight(table.MyHero(), enemy);
             figures.push_back(table.MyHero()->CurHealth);
             return figures;
         },
         {0, 3, 0, 30}},
        {"Flaming Arrow's damage can't be reduced",
         [] {
             CardTable table;
             Card victim = table.Theirs(31);
             table.Attached(133, victim, THEY);
             table.Cast(83, {victim});
             return std::vector<int>{victim->CurHealth, victim->IsOnFire};
         },
         {4, 1}},
        {"Rapid Fire: two attacks a turn, not three",
         [] {
             CardTable table;
             table.Mine(183);
             table.Cast(84);
             std::vector<int> figures;
             for (int i = 0; i < 2; ++i) {
                 table.Fight(table.MyHero(), table.TheirHero());
                 figures.push_back(table.MyHero()->CanAttack());
             }
             return figures;
         },
         {1, 0}},
        {"Death Trap answers one ally that the opponent summons",
         [] {
             CardTable table;
             table.Theirs(85);
             table.Theirs(85);
             table.Mine(22);  // returns to play
             std::vector<int> figures{GameModel::Allies(ME).Count()};
             table.Cast(22);
             figures.insert(figures.end(), {GameModel::Allies(ME).Count(), GameModel::Items(THEY).Count()});
             return figures;
         },
         {1, 1, 1}},
        {"traps sleep in their owner's turn",
         [] {
             CardTable table;
             table.Mine(85);
             table.Mine(89);
             Card ally = table.Cast(22);
             return std::vector<int>{ally->CurHealth, GameModel::Items(ME).Count()};
         },
         {3, 2}},
        {"Net Trap holds the newcomer",
         [] {
             CardTable table;
             table.Theirs(89);
             Card ally = table.Cast(22);
             return std::vector<int>{ally->DisabledCountdown, GameModel::Items(THEY).Count()};
         },
         {3, 0}},
        {"Into the Forest hides a lone ally until its owner's next turn",
         [] {
             CardTable table;
             Card ally = table.Mine(31);
             table.Cast(86, {ally});
             std::vector<int> figures{ally->Attack, GameModel::CheckHasStealth(ally)};
             table.Mine(22);
             figures.push_back(ally->Attack);
             table.EndTurn();
             figures.push_back(GameModel::CheckHasStealth(ally));
             table.EndTurn();
             figures.push_back(GameModel::CheckHasStealth(ally));
             return figures;
         },
         {4, 1, 3, 1, 0}},
        {"Battle Plans put the top card on the bottom and leave the others in order",
         [] {
             CardTable table;
             table.Resources(1);
             Card plans = table.Mine(87), a = table.InDeck(22);
             std::vector<int> figures{plans->CanUseAbility()};
             Card b = table.InDeck(22), c = table.InDeck(22);
             table.Play(plans);
             const CardList& deck = GameModel::Deck(ME);
             figures.insert(figures.end(), {deck.IndexOf(a), deck.IndexOf(b), deck.IndexOf(c)});
             return figures;
         },
         {0, 1, 2, 0}},
        {"Surprise Attack draws for blows given in attack and in defense",
         [] {
             CardTable table;
             for (int i = 0; i < 9; ++i) table.InDeck(22), table.InDeck(22, THEY);
             Card ally = table.Mine(31);
             table.Cast(88, {ally});
             table.Fight(ally, table.TheirHero());
             std::vector<int> figures{GameModel::Hand(ME).Count()};
             table.EndTurn();
             table.Fight(table.Theirs(44), ally);
             figures.push_back(GameModel::Hand(ME).Count());
             return figures;
         },
         {1, 2}},
        {"Tracking Gear makes own traps that cost 3 cheaper, no others",
         [] {
             CardTable table;
             table.Mine(90);
             return std::vector<int>{GameModel::GetSummoningCost(table.InHand(85)),
                                     GameModel::GetSummoningCost(table.InHand(89)),
                                     GameModel::GetSummoningCost(table.InHand(85, THEY)),
                                     GameModel::GetSummoningCost(table.InHand(83)), GameModel::CanViewEnemyHand()};
         },
         {2, 2, 3, 3, 1}},
    });
}
