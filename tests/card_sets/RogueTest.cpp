/*
 * Checks rogue cards, with an eye on how long an effect lasts and where the spent card goes. Each
 * lambda builds a table, plays the card and takes figures, often again after EndTurn, and the list
 * behind it gives the expected values in order. Cards laid into the decks feed the draws.
 */
#include "CardTable.h"

constexpr auto ME = CardTable::ME, THEY = CardTable::THEY;

TEST_CASE("rogue cards") {
    CheckCases({
        {"Assassination exhausts the one who does it",
         [] {
             CardTable table;
             Card killer = table.Mine(22), victim = table.Theirs(31);
             table.Cast(101, {killer, victim});
             // The last 0 has two grounds: no enemy ally is left, and the only own ally is
             // exhausted.
             return std::vector<int>{killer->CanAttack(), GameModel::Allies(THEY).Count(),
                                     table.InHand(101)->CanCast()};
         },
         {0, 0, 0}},
        {"Reconnaissance ends with the turn",
         [] {
             CardTable table;
             table.InDeck(22);
             // Gives the opponent a card to draw when the turn passes.
             table.InDeck(22, THEY);
             Card ally = table.Mine(22), scouts = table.Cast(102);
             std::vector<int> figures{ally->Attack, GameModel::CanViewEnemyHand(), GameModel::Hand(ME).Count()};
             table.EndTurn();
             figures.insert(figures.end(), {ally->Attack, GameModel::Graveyard(ME).Contains(scouts)});
             return figures;
         },
         {3, 1, 1, 2, 1}},
        {"Sorcerous Poison works in attack and in defense",
         [] {
             CardTable table;
             Card knife = table.Mine(183), first = table.Theirs(31), second = table.Theirs(31);
             table.Cast(104, {knife});
             table.Fight(table.MyHero(), first);
             // Here the enemy is the attacker and gets poisoned by the hero's defense, while the
             // first one was poisoned by the hero's attack.
             table.Fight(second, table.MyHero());
             return std::vector<int>{first->IsPoisoned, second->IsPoisoned, table.InHand(104)->CanCast()};
         },
         {1, 1, 0}},
        {"Stop, Thief! pays itself back as a resource",
         [] {
             CardTable table;
             table.Resources(4);
             Card item = table.Theirs(192);
             Card thief = table.Cast(105, {item});
             // The spell itself lies among the resources, which is why the graveyard stays empty.
             return std::vector<int>{GameModel::Items(THEY).Count(), GameModel::Resources(ME).Contains(thief),
                                     GameModel::AvailableMana(), GameModel::Graveyard(ME).Count()};
         },
         {0, 1, 1, 0}},
        {"Assassin's Cloak works for the turn in which it is used",
         [] {
             CardTable table;
             Card cloak = table.Mine(106), ally = table.Mine(31);
             std::vector<int> figures{GameModel::CheckHasAmbush(ally)};
             table.Play(cloak);
             figures.push_back(GameModel::CheckHasAmbush(ally));
             table.EndTurn();
             figures.push_back(GameModel::CheckHasAmbush(ally));
             return figures;
         },
         {0, 1, 0}},
        {"Ill-Gotten Gains: one card for each enemy ally or item, none for abilities and friends",
         [] {
             CardTable table;
             for (int i = 0; i < 9; ++i) table.InDeck(22);
             table.Mine(107);
             table.Mine(22)->Damage(99);
             // An enemy ability and an own ally are destroyed first, and neither may draw a card.
             table.Theirs(61)->Damage(99);
             std::vector<int> figures{GameModel::Hand(ME).Count()};
             table.Theirs(22)->Damage(99);
             table.Theirs(192)->Damage(99);
             figures.push_back(GameModel::Hand(ME).Count());
             Card doomed = table.Theirs(22);
             // This ally is exiled instead of reaching the graveyard, yet it still earns a card:
             // the hand grows from 2 to 3.
             doomed->ExileWhenMovedToGraveyard = true;
             doomed->Damage(99);
             figures.push_back(GameModel::Hand(ME).Count());
             return figures;
         },
         {0, 2, 3}},
        {"Lay Low lasts through the opponent's turn",
         [] {
             CardTable table;
             Card ally = table.Mine(31);
             table.Cast(108);
             std::vector<int> figures;
             for (int i = 0; i < 3; ++i) {
                 // Adds a pair for each turn: 4 and 1 in the own turn and the opponent's, then 3
                 // and 0 when the own turn comes round again.
                 figures.insert(figures.end(), {ally->Attack, GameModel::CheckHasStealth(ally)});
                 table.EndTurn();
             }
             return figures;
         },
         {4, 1, 4, 1, 3, 0}},
    });
}
