/*
 * Checks single cards, each case on a table of its own. A case sets up the cards by number, casts
 * or damages something and returns a list of figures, which CheckCases compares with the list
 * after the lambda. Yes-or-no answers appear there as 1 and 0. Heroes start with 30 health, and
 * the expected totals count from that.
 */
#include "CardTable.h"

constexpr auto ME = CardTable::ME, THEY = CardTable::THEY;

TEST_CASE("elemental cards") {
    CheckCases({
        {"Energy Discharge costs an ally and 5 health even when there is no enemy",
         [] {
             CardTable table;
             table.Cast(121, {table.Mine(22)});
             return std::vector<int>{GameModel::Allies(ME).Count(), table.MyHero()->CurHealth};
         },
         {0, 25}},
        {"Conversion heals no more than is missing",
         [] {
             CardTable table;
             // Only 3 health is missing, so the hero ends at 30 however much the ally would be
             // worth.
             table.MyHero()->Damage(3);
             table.Cast(122, {table.Mine(31)});
             return std::vector<int>{GameModel::Allies(ME).Count(), table.MyHero()->CurHealth};
         },
         {0, 30}},
        {"Soul Reaper takes 5 of 7 souls and itself out of the match",
         [] {
             CardTable table;
             // The hero goes down to 10 first, so that the healing has room: 5 souls bring 10
             // health, which makes 20. Of the 7 souls 2 stay in the graveyard, and the 5 taken
             // plus the reaper make 6 removed cards.
             table.MyHero()->Damage(20);
             for (int i = 0; i < 7; ++i) table.InGraveyard(22);
             Card reaper = table.Cast(123);
             return std::vector<int>{GameModel::Graveyard(ME).Count(), GameModel::Removed(ME).Count(),
                                     GameModel::Removed(ME).Contains(reaper), table.MyHero()->CurHealth};
         },
         {2, 6, 1, 20}},
        {"Sparks feed each other, the fallen feed nobody",
         [] {
             CardTable table;
             Card spark = table.Mine(124);
             table.Mine(124);
             Card third = table.Mine(124);
             table.Theirs(124);
             table.InGraveyard(124);
             // Three sparks on my side make each 3/3. The enemy's spark and the one in the
             // graveyard must add nothing, or the figures would be higher.
             std::vector<int> figures{spark->Attack, spark->CurHealth};
             // Damage of 99 is more than an ally here can survive, so this kills the spark and
             // leaves the others at 2/2.
             third->Damage(99);
             figures.insert(figures.end(), {spark->Attack, spark->CurHealth});
             return figures;
         },
         {3, 3, 2, 2}},
        {"Transference: an empty deck costs 1 health, a full hand takes nothing",
         [] {
             CardTable table;
             // Their deck is still empty here, so their hero pays: 30 - 1 = 29.
             table.Cast(125);
             std::vector<int> figures{table.TheirHero()->CurHealth};
             Card card = table.InDeck(22, THEY);
             table.Cast(125);
             figures.insert(figures.end(), {GameModel::Hand(ME).Contains(card), card->OwnerSide == ME});
             table.InDeck(22, THEY);
             for (int i = 0; i < 6; ++i) table.InHand(22);
             GameModel::AddGraveyard(GameModel::Hand(ME)[0]);  // makes room for the cast
             table.Cast(125);
             figures.insert(figures.end(), {GameModel::Hand(ME).Count(), GameModel::Deck(THEY).Count()});
             return figures;
         },
         {29, 1, 1, 7, 0}},
        {"Mind Control: the ally hits its own hero and dies",
         [] {
             CardTable table;
             Card ally = table.Theirs(31);
             table.Cast(126, {ally});
             // The ally strikes for its own 3 attack, 30 - 3 = 27, and goes to its owner's
             // graveyard. The single card in mine is the spell.
             return std::vector<int>{table.TheirHero()->CurHealth, GameModel::Graveyard(THEY).Contains(ally),
                                     GameModel::Graveyard(ME).Count()};
         },
         {27, 1, 1}},
        {"Mind Control: who can't attack just dies",
         [] {
             CardTable table;
             Card ally = table.Theirs(31);
             // Being frozen takes the attack away but not the death, so the hero stays at 30.
             ally->Freeze(1);
             table.Cast(126, {ally});
             return std::vector<int>{table.TheirHero()->CurHealth, GameModel::Graveyard(THEY).Contains(ally),
                                     GameModel::Graveyard(ME).Count()};
         },
         {30, 1, 1}},
        {"Shard of Power: strong and brittle friends",
         [] {
             CardTable table;
             table.Mine(128);
             Card hit = table.Mine(31), cursed = table.Mine(31), enemy = table.Theirs(31);
             // Read before the damage, while the ally is surely in play: 3 printed attack and 2
             // from the shard.
             const int attack = hit->Attack;
             // These allies have 6 health. One point of damage kills a friend outright, while
             // losing a point through GainHealth isn't damage and leaves 5; the enemy also just
             // drops to 5.
             hit->Damage(1);
             cursed->GainHealth(-1);
             enemy->Damage(1);
             return std::vector<int>{attack, GameModel::Allies(ME).Count(), cursed->CurHealth, enemy->CurHealth};
         },
         {5, 1, 5, 5}},
        {"Eternal Renewal empties the graveyard and leaves the match",
         [] {
             CardTable table;
             table.InGraveyard(22);
             table.InGraveyard(192);
             Card renewal = table.Cast(130);
             return std::vector<int>{GameModel::Deck(ME).Count(), GameModel::Graveyard(ME).Count(),
                                     GameModel::Removed(ME).Contains(renewal)};
         },
         {2, 0, 1}},
    });
}
