/*
 * Plays short scripted games and compares the numbers they leave behind with the expected ones.
 * Each row handed to CheckCases holds a title, a function that builds a CardTable of its own and
 * returns its readings, and the list expected from it. Readings are appended in the order of that
 * list, with a yes or no stored as 1 or 0. GameModel is asked through static functions, so those
 * questions have to come while the row's table is still alive.
 */
#include "CardTable.h"

constexpr auto ME = CardTable::ME, THEY = CardTable::THEY;

TEST_CASE("vorrak cards") {
    CheckCases({
        {"Captured Prey holds for as long as it is attached",
         [] {
             CardTable table;
             Card prey = table.Theirs(31), snare = table.Cast(111, {prey});
             table.EndTurn();
             // Braces make a vector holding this one reading; parentheses would take the number as
             // a size. The readings follow 1, 5 and 7 ended turns, so the same side is to move
             // each time and the change from 0 to 1 is not a matter of whose turn it is.
             std::vector<int> figures{prey->CanAttack()};
             for (int i = 0; i < 4; ++i) table.EndTurn();
             figures.push_back(prey->CanAttack());
             snare->Damage(99);
             table.EndTurn();
             table.EndTurn();
             figures.push_back(prey->CanAttack());
             return figures;
         },
         {0, 0, 1}},
        {"Pack Wolf counts cheap wolves of its own side",
         [] {
             CardTable table;
             Card wolf = table.Mine(112);
             table.Mine(112);
             Card third = table.Mine(112);
             table.Mine(49);
             table.Theirs(112);
             std::vector<int> figures{wolf->Attack};
             // One wolf lost costs exactly one point of attack, from 4 to 3, so the bonus is
             // counted anew when an ally falls.
             third->Damage(99);
             figures.push_back(wolf->Attack);
             return figures;
         },
         {4, 3}},
        {"Now You're Mine takes allies up to cost 3",
         [] {
             CardTable table;
             table.Theirs(31);
             // With 31 as the only enemy ally there is no target cheap enough, so the card cannot
             // be cast at all.
             std::vector<int> figures{table.InHand(113)->CanCast()};
             Card cheap = table.Theirs(49);
             table.Cast(113, {cheap});
             figures.push_back(GameModel::Allies(THEY).Contains(cheap));
             return figures;
         },
         {0, 0}},
        {"Regeneration has nothing to do for a healthy hero",
         [] {
             CardTable table;
             std::vector<int> figures{table.InHand(116)->CanCast()};
             table.Attached(152, table.MyHero(), THEY);
             // The hero starts at 30, so 6 damage leaves 24 and the expected 28 means 4 points
             // healed. The final 0 shows that the attached 152 is gone as well.
             table.MyHero()->Damage(6);
             table.Cast(116);
             figures.insert(figures.end(), {table.MyHero()->CurHealth, table.MyHero()->AttachedCardsCount()});
             return figures;
         },
         {0, 28, 0}},
        {"Full Moon: +2 for the pack, 2 less for the hero, until its owner's next turn",
         [] {
             CardTable table;
             Card wolf = table.Mine(49);
             table.Cast(117);
             table.EndTurn();
             // The source of the damage is passed along here. Of the 3 points 2 are held off,
             // which takes the hero from 30 to 29.
             table.MyHero()->Damage(3, table.TheirHero());
             std::vector<int> figures{wolf->Attack, table.MyHero()->CurHealth};
             table.EndTurn();
             figures.push_back(wolf->Attack);
             return figures;
         },
         {5, 29, 3}},
        {"Rabid Bite: the ally hits its own hero, sits out a turn and recovers",
         [] {
             CardTable table;
             for (int i = 0; i < 9; ++i) table.InDeck(22), table.InDeck(22, THEY);
             Card bitten = table.Theirs(31);
             table.Cast(118, {bitten});
             // The bite is over at once: the hero drops from 30 to 27 and nothing stays attached
             // to the ally.
             std::vector<int> figures{table.TheirHero()->CurHealth, bitten->HasAttachments()};
             table.EndTurn();
             figures.push_back(bitten->CanAttack());
             table.EndTurn();
             table.EndTurn();
             figures.push_back(bitten->CanAttack());
             return figures;
         },
         {27, 0, 0, 1}},
        {"Rabid Bite only disables who can't attack",
         [] {
             CardTable table;
             Card bitten = table.Theirs(31);
             // Disabled beforehand, the ally cannot strike, so its hero keeps all 30 health.
             bitten->Freeze(1);
             table.Cast(118, {bitten});
             return std::vector<int>{table.TheirHero()->CurHealth, bitten->HasAttachments(), bitten->DisabledCountdown,
                                     GameModel::Graveyard(ME).Count()};
         },
         {30, 0, 1, 1}},
        {"Lone Wolf heals the lonely",
         [] {
             CardTable table;
             // Both decks are stocked so that none of the four turns has to draw from an empty one
             // while health is being measured.
             for (int i = 0; i < 9; ++i) table.InDeck(22), table.InDeck(22, THEY);
             table.Cast(119);
             table.MyHero()->Damage(5);
             table.EndTurn();
             table.EndTurn();
             std::vector<int> figures{table.MyHero()->CurHealth};
             table.Mine(22);
             table.EndTurn();
             table.EndTurn();
             figures.push_back(table.MyHero()->CurHealth);
             return figures;
         },
         {27, 27}},
        {"when the Pack Alpha falls, each living friend gains 1 health",
         [] {
             CardTable table;
             // Here alpha is the ally that carries card 120; in the next case the same name stands
             // for card 120 itself.
             Card alpha = table.Mine(49), friendly = table.Mine(22), enemy = table.Theirs(22);
             table.Cast(120, {alpha});
             std::vector<int> figures{alpha->Attack, alpha->CurHealth};
             alpha->Damage(99);
             figures.insert(figures.end(), {friendly->CurHealth, enemy->CurHealth});
             return figures;
         },
         {5, 7, 4, 3}},
        {"without the Pack Alpha its wounded bearer falls",
         [] {
             CardTable table;
             Card bearer = table.Mine(49);
             Card alpha = table.Cast(120, {bearer});
             // The bearer had 7 health with the card attached, so 4 damage leaves it 3 and it
             // stands until the card is destroyed.
             bearer->Damage(4);
             alpha->Damage(99);
             return std::vector<int>{GameModel::Allies(ME).Count()};
         },
         {0}},
    });
}
