/*
 * Checks armor in the first test and weapons in the second, each case on its own table. Most cases
 * place the gear directly, let two cards fight and compare health, zones or durability with the
 * expected list. Heroes start at 30 health; ally 22 is a 2/3 and ally 31 a 3/6, and many of the
 * expected numbers follow from these.
 */
#include "CardTable.h"

constexpr auto ME = CardTable::ME, THEY = CardTable::THEY;

TEST_CASE("armor") {
    CheckCases({
        {"Snow Sapphire freezes the attacker even when it absorbs the whole blow",
         [] {
             CardTable table;
             table.Theirs(162);
             Card attacker = table.Mine(22);
             // The hero stays at 30 because the armor takes the whole blow, and the attacker is
             // frozen nevertheless.
             table.Fight(attacker, table.TheirHero());
             return std::vector<int>{attacker->FrozenCountdown, table.TheirHero()->CurHealth};
         },
         {1, 30}},
        {"Violet Thunderstorm kills a weak attacker before its blow lands",
         [] {
             CardTable table;
             table.Theirs(163);
             // The hero's full health shows the order: the attacker is dead before its damage is
             // dealt.
             table.Fight(table.Mine(30), table.TheirHero());
             return std::vector<int>{GameModel::Allies(ME).Count(), table.TheirHero()->CurHealth};
         },
         {0, 30}},
        {"in the Armor of Ages a weapon is of no use",
         [] {
             CardTable table;
             table.Mine(164);
             // The weapon is there so that only the armor can be the reason why the hero can't
             // attack. It doesn't strike back either: the attacker keeps all 3 health.
             table.Mine(183);
             Card attacker = table.Theirs(22);
             const bool canAttack = table.MyHero()->CanAttack();
             table.Fight(attacker, table.MyHero());
             return std::vector<int>{canAttack, attacker->CurHealth};
         },
         {0, 3}},
        {"The King's Pride inspires newcomers too, and leaves with its glory",
         [] {
             CardTable table;
             // The ally arrives after the armor and still becomes 4/4. Once the armor is destroyed
             // it falls back to 2/3.
             Card pride = table.Cast(165), ally = table.Mine(22);
             std::vector<int> figures{ally->Attack, ally->CurHealth};
             pride->Damage(99);
             figures.insert(figures.end(), {ally->Attack, ally->CurHealth});
             return figures;
         },
         {4, 4, 2, 3}},
        {"Night Prowler steals a card when its hero hits the other",
         [] {
             CardTable table;
             table.Mine(166);
             // The hero gets a weapon to strike with; the theft itself comes from the armor.
             table.Mine(192);
             Card card = table.InHand(22, THEY);
             table.Fight(table.MyHero(), table.TheirHero());
             return std::vector<int>{GameModel::Hand(ME).Contains(card), GameModel::Hand(THEY).Count()};
         },
         {1, 0}},
        {"Wrath of the Forest draws for each fallen friend, not for enemies",
         [] {
             CardTable table;
             table.Mine(167);
             // Three cards wait in the deck but only two friends fall, so a draw for the dead
             // enemy would show as a third card in the hand.
             for (int i = 0; i < 3; ++i) table.InDeck(22);
             table.Mine(22);
             table.Mine(25);
             table.Theirs(22);
             table.Cast(93);
             return std::vector<int>{GameModel::Hand(ME).Count()};
         },
         {2}},
        {"Cobraskin Wraps without resources only draw",
         [] {
             CardTable table;
             table.InDeck(22);
             // There are no resources on this table, so the one card in the deck is drawn and the
             // armor simply stays in play.
             table.Cast(170);
             return std::vector<int>{GameModel::Hand(ME).Count(), GameModel::Items(ME).Count()};
         },
         {1, 1}},
        {"Black Garb kills the ally that hit its hero",
         [] {
             CardTable table;
             table.Theirs(171);
             // The blow still counts: of 3 damage 2 reach the hero, 30 - 2 = 28, and then the
             // attacker dies.
             table.Fight(table.Mine(31), table.TheirHero());
             return std::vector<int>{GameModel::Allies(ME).Count(), table.TheirHero()->CurHealth};
         },
         {0, 28}},
        {"Dome of Energy weakens the ally that hit its hero",
         [] {
             CardTable table;
             table.Theirs(172);
             Card attacker = table.Mine(31);
             table.Fight(attacker, table.TheirHero());
             // The ally struck with 3 attack and keeps 2.
             return std::vector<int>{attacker->Attack};
         },
         {2}},
        {"Legion United reduces abilities by 2, blows by nothing",
         [] {
             CardTable table;
             table.Mine(176);
             Card ally = table.Mine(31);
             ally->Damage(3);
             // The last two arguments mark this damage as that of an ability. The plain 3 above
             // leave 3 of 6 health; these 3 are cut to 1, which leaves 2.
             ally->Damage(3, table.TheirHero(), true, false);
             return std::vector<int>{ally->CurHealth};
         },
         {2}},
        {"Crescendo wipes the enemy allies at the end of its fourth turn",
         [] {
             CardTable table;
             for (int i = 0; i < 9; ++i) table.InDeck(22), table.InDeck(22, THEY);
             Card crescendo = table.Cast(179);
             table.Theirs(31);
             // Eight turn ends lead to my fourth turn after the one in which the armor was cast.
             // It now has 5 defense, and the enemy ally still stands.
             for (int i = 0; i < 8; ++i) table.EndTurn();
             std::vector<int> figures{crescendo->Defense, GameModel::Allies(THEY).Count()};
             // Ending this turn sets it off: the ally is gone, and so is the armor.
             table.EndTurn();
             figures.insert(figures.end(), {GameModel::Allies(THEY).Count(), GameModel::Items(ME).Count()});
             return figures;
         },
         {5, 1, 0, 0}},
        {"Spelleater Bands stop abilities, not blows and not damage that nobody deals",
         [] {
             CardTable table;
             table.Mine(180);
             table.MyHero()->Damage(3, table.TheirHero());
             // Only this call is an ability's damage and is stopped. The blow before it and the
             // damage without a source after it go through: 30 - 3 - 3 = 24.
             table.MyHero()->Damage(3, table.TheirHero(), true, false);
             table.MyHero()->Damage(3);
             return std::vector<int>{table.MyHero()->CurHealth};
         },
         {24}},
    });
}

TEST_CASE("weapons") {
    CheckCases({
        {"Mournblade grows with every fallen ally, up to 5",
         [] {
             CardTable table;
             Card blade = table.Mine(181);
             // An enemy's death counts as well, so the blade has 1 attack before any friend has
             // fallen.
             table.Theirs(22)->Damage(99);
             const int one = blade->Attack;
             // Together that makes 7 dead allies, two more than the limit of 5 lets count.
             for (int i = 0; i < 6; ++i) table.Mine(22)->Damage(99);
             return std::vector<int>{one, blade->Attack};
         },
         {1, 5}},
        {"Dimension Ripper: an empty deck costs its hero 1 health, the other exchange goes on",
         [] {
             CardTable table;
             table.Mine(182);
             Card card = table.InDeck(22);
             table.Fight(table.MyHero(), table.TheirHero());
             return std::vector<int>{table.TheirHero()->CurHealth, GameModel::Hand(ME).Count(),
                                     GameModel::Hand(THEY).Contains(card)};
         },
         {27, 0, 1}},
        {"Jeweler's Dream readies 2 resources when its hero attacks",
         [] {
             CardTable table;
             table.Resources(3);
             // All three resources are spent first, so the 2 available at the end can only have
             // been readied by the attack.
             GameModel::SpendResources(3);
             table.Mine(184);
             table.Fight(table.MyHero(), table.TheirHero());
             return std::vector<int>{GameModel::AvailableMana()};
         },
         {2}},
        {"Beetle Demon Bow becomes a 3/5 ally without an ability",
         [] {
             CardTable table;
             // Playing an item that is already in play uses its ability. The same card then stands
             // among the allies and no longer among the items.
             Card bow = table.Play(table.Mine(187));
             return std::vector<int>{
                 GameModel::Allies(ME).Contains(bow), GameModel::Items(ME).Count(), bow->Attack, bow->CurHealth,
                 bow->Script().CanUseAbility(),       table.MyHero()->ShadowEnergy};
         },
         {1, 0, 3, 5, 0, 9}},
        {"Rusty Longsword costs 1 health and hits allies harder in its first turn only",
         [] {
             CardTable table;
             Card enemy = table.Theirs(31);
             table.Cast(188);
             // Read before the fights, so that it holds the cost of casting alone.
             const int health = table.MyHero()->CurHealth;
             // The enemy has 6 health. The first hit takes 3 and the one in my next turn takes 2,
             // so 3 and then 1 are left.
             table.Fight(table.MyHero(), enemy);
             const int first = enemy->CurHealth;
             table.EndTurn();
             table.EndTurn();
             table.Fight(table.MyHero(), enemy);
             return std::vector<int>{health, first, enemy->CurHealth};
         },
         {29, 3, 1}},
        {"Voice of Winter freezes the allies of both sides",
         [] {
             CardTable table;
             table.Theirs(190);
             // The first ally is cast and arrives frozen, although the weapon is the enemy's. The
             // second is put into play without being cast and stays free.
             Card ally = table.Cast(22), returned = table.Mine(22);
             return std::vector<int>{ally->FrozenCountdown, returned->FrozenCountdown};
         },
         {2, 0}},
        {"with the Wooden Staff a hero strikes first when attacked, and never attacks",
         [] {
             CardTable table;
             table.Mine(191);
             const bool canAttack = table.MyHero()->CanAttack();
             // The hero strikes first and kills the attacker, so no damage comes back and the hero
             // keeps 30 health.
             table.Fight(table.Theirs(30), table.MyHero());
             return std::vector<int>{canAttack, table.MyHero()->CurHealth, GameModel::Allies(THEY).Count()};
         },
         {0, 30, 0}},
        {"Golden Katar wears out by attacking only",
         [] {
             CardTable table;
             Card katar = table.Mine(194);
             // Being attacked leaves the durability at 2; the hero's own attack then takes one
             // point.
             table.Fight(table.Theirs(31), table.MyHero());
             const int defended = katar->Durability;
             table.Fight(table.MyHero(), table.TheirHero());
             return std::vector<int>{defended, katar->Durability};
         },
         {2, 1}},
        {"Ghostmaker brings back the latest fallen ally with 1 health",
         [] {
             CardTable table;
             table.Mine(195);
             table.InGraveyard(31);
             Card ghost = table.InGraveyard(28);
             // Comes last into the graveyard but isn't an ally, so the weapon has to pass over it
             // and take the ghost before it, not the older 31.
             table.InGraveyard(133);
             table.Fight(table.MyHero(), table.TheirHero());
             return std::vector<int>{GameModel::Allies(ME).Count(), GameModel::Allies(ME).Contains(ghost),
                                     ghost->CurHealth};
         },
         {1, 1, 1}},
        {"Ghostmaker brings a ghost back once, whatever its leaving the graveyard sets off",
         [] {
             CardTable table;
             table.Mine(195);
             table.Mine(tz + 137);
             // Only one ally is in the graveyard, so a count of 2 would mean that the same ghost
             // had entered play twice.
             table.InGraveyard(31);
             table.Fight(table.MyHero(), table.TheirHero());
             return std::vector<int>{GameModel::Allies(ME).Count()};
         },
         {1}},
        {"the Dagger of Unmaking sends home whom it doesn't kill",
         [] {
             CardTable table;
             table.Mine(200);
             Card tough = table.Theirs(31), frail = table.Theirs(30);
             table.Fight(table.MyHero(), tough);
             // An attack exhausts the hero, so it has to be readied for the second fight in the
             // same turn.
             table.MyHero()->MakeReadied();
             table.Fight(table.MyHero(), frail);
             // The survivor is back in its owner's hand, while the frail one died and went to the
             // graveyard instead. With 30 health left, the hero took no blow from either.
             return std::vector<int>{GameModel::Hand(THEY).Contains(tough), table.MyHero()->CurHealth,
                                     GameModel::Graveyard(THEY).Contains(frail)};
         },
         {1, 30, 1}},
    });
}
