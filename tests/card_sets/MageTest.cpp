#include "CardTable.h"

constexpr auto ME = CardTable::ME, THEY = CardTable::THEY;

TEST_CASE("mage cards") {
    CheckCases({
        {"Freezing Grip hurts only who is frozen already",
         [] {
             CardTable table;
             Card victim = table.Theirs(31);
             table.Cast(72, {victim});
             std::vector<int> figures{victim->FrozenCountdown, victim->CurHealth};
             table.Cast(72, {victim});
             figures.push_back(victim->CurHealth);
             return figures;
         },
         {3, 6, 1}},
        {"Poison Gas and Engulfing Flames need somebody who doesn't suffer yet",
         [] {
             CardTable table;
             table.Cast(73, {table.TheirHero()});
             table.Cast(75, {table.TheirHero()});
             std::vector<int> figures{table.InHand(73)->CanCast(), table.InHand(75)->CanCast()};
             table.InDeck(22, THEY);
             table.EndTurn();
             figures.push_back(table.TheirHero()->CurHealth);
             return figures;
         },
         {0, 0, 28}},
        {"Lightning Strike with one target chosen strikes that one, once",
         [] {
             CardTable table;
             Card victim = table.Theirs(31);
             table.Cast(74, {victim});
             return std::vector<int>{victim->CurHealth, table.TheirHero()->CurHealth, GameModel::Graveyard(ME).Count()};
         },
         {3, 30, 1}},
        {"Tome of Knowledge stays shut for a full hand",
         [] {
             CardTable table;
             table.Resources(4);
             table.InDeck(22);
             Card tome = table.Mine(76);
             for (int i = 0; i < 6; ++i) table.InHand(22);
             std::vector<int> figures{tome->CanUseAbility()};
             table.Play(tome);
             tome->MakeReadied();
             figures.insert(figures.end(),
                            {GameModel::Hand(ME).Count(), GameModel::AvailableMana(), tome->CanUseAbility()});
             return figures;
         },
         {1, 7, 2, 0}},
        {"Portal hurries summoned allies, not returned ones, and closes in its owner's third turn",
         [] {
             CardTable table;
             for (int i = 0; i < 9; ++i) table.InDeck(22), table.InDeck(22, THEY);
             Card portal = table.Cast(77), summoned = table.Cast(22), returned = table.InGraveyard(22);
             GameModel::RemoveGraveyard(returned, true);
             GameModel::AddAllyWithoutSummoning(returned);
             std::vector<int> figures{summoned->CanAttack(), returned->CanAttack()};
             for (int i = 0; i < 4; ++i) table.EndTurn();
             figures.push_back(portal->GetDuration());
             table.EndTurn();
             table.EndTurn();
             figures.insert(figures.end(), {GameModel::Items(ME).Count(), table.Cast(22)->CanAttack()});
             return figures;
         },
         {1, 0, 1, 0, 0}},
        {"Supernova spares nobody",
         [] {
             CardTable table;
             Card mine = table.Mine(31), theirs = table.Theirs(31);
             table.Mine(22);
             table.Theirs(22);
             table.Cast(78);
             return std::vector<int>{
                 table.MyHero()->CurHealth, table.TheirHero()->CurHealth,  mine->CurHealth,
                 theirs->CurHealth,         GameModel::Allies(ME).Count(), GameModel::Allies(THEY).Count()};
         },
         {25, 25, 1, 1, 1, 1}},
        {"Arcane Burst takes fewer than 4 targets",
         [] {
             CardTable table;
             Card first = table.Theirs(31), second = table.Theirs(31);
             table.Cast(79, {first, second, table.TheirHero()});
             return std::vector<int>{first->CurHealth, second->CurHealth, table.TheirHero()->CurHealth};
         },
         {4, 4, 28}},
        {"Clinging Webs hold through the victim's next turn",
         [] {
             CardTable table;
             Card victim = table.Theirs(22);
             table.Cast(80, {victim});
             table.EndTurn();
             const int next = victim->CanAttack();
             table.EndTurn();
             table.EndTurn();
             const int second = victim->CanAttack();
             table.EndTurn();
             table.EndTurn();
             return std::vector<int>{next, second, victim->CanAttack()};
         },
         {0, 0, 1}},
    });
}
