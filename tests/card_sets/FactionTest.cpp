/*
 * Checks faction cards, each case on a fresh table. A case returns its figures in the order in
 * which it took them, often before and after a turn ends, and CheckCases compares them with the
 * expected list. Cards placed with Mine or Theirs are in play at once, while Cast plays a card, so
 * the order of these calls decides what an effect finds on the table.
 */
#include "CardTable.h"

constexpr auto ME = CardTable::ME, THEY = CardTable::THEY;

TEST_CASE("faction cards") {
    CheckCases({
        {"Cover of Night lasts through two turns of the opponent",
         [] {
             CardTable table;
             for (int i = 0; i < 9; ++i) table.InDeck(22), table.InDeck(22, THEY);
             Card ally = table.Mine(31);
             table.Cast(131);
             std::vector<int> figures;
             // The figure is taken before the turn ends. Passes 0 to 3 are my turn, theirs, mine
             // and theirs again, all hidden; pass 4 is my third turn, and the ally can be seen.
             for (int i = 0; i < 5; ++i, table.EndTurn()) figures.push_back(GameModel::CheckHasStealth(ally));
             return figures;
         },
         {1, 1, 1, 1, 0}},
        {"Retreat! sends a stolen ally to its owner, and counts the place that it leaves itself",
         [] {
             CardTable table;
             Card ally = table.Theirs(31);
             // The ally now fights for me but still belongs to the other side, so it has to go to
             // their hand and not to mine.
             GameModel::SwitchSidesAlly(ally);
             // These 6 cards and Retreat! make 7, a full hand. Playing Retreat! frees one place,
             // so my own ally is a legal target all the same.
             for (int i = 0; i < 6; ++i) table.InHand(22);
             Card own = table.Mine(22), retreat = table.InHand(132);
             std::vector<int> figures{retreat->GetTargets().Contains(own)};
             table.Play(retreat, {ally});
             figures.push_back(GameModel::Hand(THEY).Contains(ally));
             return figures;
         },
         {1, 1}},
        {"the two Ascendants destroy each other only",
         [] {
             CardTable table;
             Card good = table.Mine(136);
             table.Theirs(136);
             // An enemy card of the same kind is in play and must not count as a target. It is
             // also the one item that is left at the end.
             std::vector<int> figures{good->CanUseAbility()};
             Card evil = table.Theirs(145);
             table.Play(good, {evil});
             figures.push_back(GameModel::Items(THEY).Count());
             return figures;
         },
         {0, 1}},
        {"Good Ascendant heals in its owner's turn, Evil Ascendant hurts until nobody is left",
         [] {
             CardTable table;
             Card mine = table.Mine(31), theirs = table.Theirs(22);
             table.Mine(136);
             table.Theirs(145);
             // The ally has 2 of its 6 health left. Their turn hurts everybody by 1, giving 1 for
             // mine and 2 for theirs; my turn then heals mine by 2, up to 3.
             mine->Damage(4);
             table.EndTurn();
             std::vector<int> figures{mine->CurHealth, theirs->CurHealth};
             table.EndTurn();
             figures.push_back(mine->CurHealth);
             // With both allies dead, Evil Ascendant finds nobody in its next turn and goes away.
             mine->Damage(99);
             theirs->Damage(99);
             table.EndTurn();
             figures.push_back(GameModel::Items(THEY).Count());
             return figures;
         },
         {1, 2, 3, 0}},
        {"Shrine of Negatia returns an item in its printed state, if it costs up to 4",
         [] {
             CardTable table;
             table.Theirs(183);
             std::vector<int> figures{table.InHand(138)->CanCast()};
             Card blade = table.Theirs(192);
             // Worn on purpose, so that the 2 durability in the hand shows that the item was
             // restored.
             blade->DecreaseDurability(false, false);
             table.Cast(138, {blade});
             figures.insert(figures.end(), {GameModel::Hand(THEY).Contains(blade), blade->Durability});
             return figures;
         },
         {0, 1, 2}},
        {"Poor Quality weakens armor while attached, and wears it out faster",
         [] {
             CardTable table;
             Card armor = table.Theirs(174), flaw = table.Cast(139, {armor});
             // The armor has 2 defense, and 0 while the flaw is on it. A second copy can't be
             // cast, since the only armor already carries one.
             std::vector<int> figures{armor->Defense, table.InHand(139)->CanCast()};
             flaw->Damage(99);
             figures.push_back(armor->Defense);
             table.Cast(139, {armor});
             // The blow of 3 lands in full, 30 - 3 = 27, and this single fight uses up the armor.
             table.Fight(table.Mine(31), table.TheirHero());
             figures.insert(figures.end(), {table.TheirHero()->CurHealth, GameModel::Items(THEY).Count()});
             return figures;
         },
         {0, 0, 2, 27, 0}},
        {"Bloodlust also drives who comes later, and ends with the turn",
         [] {
             CardTable table;
             table.Cast(141);
             // Cast after Bloodlust, so the 4 attack (2 printed) shows that the effect isn't
             // limited to allies already in play.
             Card ally = table.Cast(22);
             std::vector<int> figures{ally->Attack};
             table.EndTurn();
             figures.insert(figures.end(), {ally->Attack, GameModel::Items(ME).Count()});
             return figures;
         },
         {4, 2, 0}},
        {"Here Be Monsters spares the resources of a poorer opponent",
         [] {
             CardTable table;
             table.InDeck(22);
             table.InDeck(22);
             table.Resources(2);
             table.Resources(2, THEY);
             table.Cast(142);
             table.Cast(142);
             return std::vector<int>{GameModel::Hand(ME).Count(), GameModel::Resources(THEY).Count()};
         },
         {2, 1}},
        {"Bloodstone Altar strengthens the damaged, until they are healed",
         [] {
             CardTable table;
             table.Cast(146);
             Card ally = table.Mine(31);
             std::vector<int> figures{ally->Attack};
             // Any damage counts: attack goes from 3 to 4, and full healing takes it back to 3.
             ally->Damage(2);
             figures.push_back(ally->Attack);
             ally->Heal(2, ally);
             figures.push_back(ally->Attack);
             return figures;
         },
         {3, 4, 3}},
        {"Selfishness: no protection for others, no help from its controller",
         [] {
             CardTable table;
             Card shield = table.Theirs(27), behind = table.Theirs(22);
             // The shield guards its neighbour until Selfishness is attached; then both can be
             // targeted.
             std::vector<int> figures{behind->CanBeTargetedBy(table.MyHero(), false)};
             table.Cast(147, {shield});
             figures.insert(figures.end(), {behind->CanBeTargetedBy(table.MyHero(), false),
                                            shield->CanBeTargetedBy(table.MyHero(), false)});
             // The last question is about the shield's own hero, so it is asked in that hero's
             // turn.
             table.EndTurn();
             figures.push_back(shield->CanBeTargetedBy(table.TheirHero(), false));
             return figures;
         },
         {0, 1, 1, 0}},
        {"Acid Jet dissolves what has 3 durability left",
         [] {
             CardTable table;
             Card sturdy = table.Theirs(183), frail = table.Theirs(170);
             table.Cast(148, {sturdy});
             table.Cast(148, {frail});
             // One item is left, the sturdy one with 1 durability; the frail one is gone.
             return std::vector<int>{sturdy->Durability, GameModel::Items(THEY).Count()};
         },
         {1, 1}},
        {"Sacrificial Lamb: a card for each point of cost, up to 3",
         [] {
             CardTable table;
             for (int i = 0; i < 9; ++i) table.InDeck(22);
             table.Cast(150, {table.Mine(31)});
             std::vector<int> figures{GameModel::Hand(ME).Count()};
             // The first ally reaches the limit of 3 cards, while the second is worth one: 3 + 1 =
             // 4.
             table.Cast(150, {table.Mine(25)});
             figures.push_back(GameModel::Hand(ME).Count());
             return figures;
         },
         {3, 4}},
    });
}
