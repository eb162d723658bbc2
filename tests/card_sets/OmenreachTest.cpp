/*
 * Checks the cards of set om in three groups: allies, class cards, and items with attachments. A
 * card number is written as an offset from om, while plain numbers and offsets from kn bring in
 * cards of other sets as targets or partners. Each lambda sets up its own table, places cards
 * directly with Mine, Theirs, Attached, InHand, InDeck or InGraveyard, then acts through Cast,
 * Play, Fight or a direct Damage call. It returns figures that must equal the list after it,
 * position by position, with bools counted as 0 or 1.
 */
#include "CardTable.h"

constexpr auto ME = CardTable::ME, THEY = CardTable::THEY;

TEST_CASE("allies of set om") {
    CheckCases({
        {"Artful Squire is spent on a cheap item, and enters play without one",
         [] {
             CardTable table;
             Card banner = table.Theirs(63);
             // With a target the squire destroys the item and does not stay, hence no item and no
             // ally; the second cast has no target and leaves him in play.
             table.Cast(om + 4, {banner});
             std::vector<int> figures{GameModel::Items(THEY).Count(), GameModel::Allies(ME).Count()};
             table.Cast(om + 4);
             figures.push_back(GameModel::Allies(ME).Count());
             return figures;
         },
         {0, 0, 1}},
        {"Layarian Diplomat silences an ally until the next turn",
         [] {
             CardTable table;
             Card sandworm = table.Theirs(36);
             table.Cast(om + 6, {sandworm});
             // The same blow of 2 falls once while the ally is silenced and once after two EndTurn
             // calls, when its own abilities count again. Only the health left after both is
             // checked.
             sandworm->Damage(2, table.MyHero());
             table.EndTurn();
             table.EndTurn();
             sandworm->Damage(2, table.MyHero());
             return std::vector<int>{sandworm->CurHealth};
         },
         {3}},
        {"Radiant Wisp gives its attachments back when it falls",
         [] {
             CardTable table;
             Card wisp = table.Mine(om + 10);
             table.Attached(133, wisp, ME);
             table.Attached(67, wisp, THEY);
             std::vector<int> figures{wisp->MaxHealth};
             wisp->Damage(99);
             // Just the attachment of the wisp's own side returns to a hand. The enemy's one lands
             // in the graveyard of the side that attached it, so both counts are 1.
             figures.insert(figures.end(), {GameModel::Hand(ME).Count(), GameModel::Graveyard(THEY).Count()});
             return figures;
         },
         {6, 1, 1}},
        {"two Twisted Familiars don't strike back for ever",
         [] {
             CardTable table;
             Card mine = table.Mine(om + 17), theirs = table.Theirs(om + 17);
             // The damage names the other familiar as its source, so each strike back could call
             // forth another. That this call returns at all is part of the check.
             mine->Damage(1, theirs);
             return std::vector<int>{mine->CurHealth, theirs->CurHealth};
         },
         {1, 2}},
        {"Rust Weevil takes the weapon that kills it along",
         [] {
             CardTable table;
             table.Mine(183);
             Card weevil = table.Theirs(om + 22);
             // Weakens the weevil first, so that the single blow of the hero's weapon is enough to
             // kill it.
             weevil->Damage(4);
             table.Fight(table.MyHero(), weevil);
             // The weapon must end up among the removed cards; looking only at the items could not
             // tell exile from an ordinary destruction.
             return std::vector<int>{GameModel::Items(ME).Count(), GameModel::Removed(ME).Count()};
         },
         {0, 1}},
        {"Io Void Leviathan doesn't feed on the energy that brings it back",
         [] {
             CardTable table(16);
             Card leviathan = table.InGraveyard(om + 29);
             table.Play(table.MyHero(), {leviathan});
             std::vector<int> figures{leviathan->Attack};
             // Reports spent energy directly, without playing an ability. The rise from 2 to 3
             // proves that the gain works, so the 2 before it means that the leviathan's own
             // return did not count.
             GameModel::OnUsedShadowEnergy(table.TheirHero());
             figures.push_back(leviathan->Attack);
             return figures;
         },
         {2, 3}},
        {"Kairos Doombringer answers an attack on his hero once, unhurt and harder",
         [] {
             CardTable table;
             Card kairos = table.Theirs(om + 30), raven = table.Mine(31);
             table.Fight(raven, table.TheirHero());
             // The count of 0 means that the raven died of its own attack, although it was aimed
             // at the hero and not at Kairos.
             return std::vector<int>{GameModel::Allies(ME).Count(), kairos->CurHealth, kairos->Attack};
         },
         {0, 7, 4}},
    });
}

TEST_CASE("class cards of set om") {
    CheckCases({
        {"Lythite Coating saves the armor, and takes its durability back",
         [] {
             CardTable table;
             Card armor = table.Mine(173);
             // The figures are differences from this value, so they hold whatever durability the
             // armor has: 1 more while coated, even after 99 damage, and 0 once the coating is
             // gone.
             const int before = armor->Durability;
             Card coating = table.Cast(om + 34, {armor});
             armor->Damage(99);
             std::vector<int> figures{armor->Durability - before};
             coating->Damage(99);
             figures.insert(figures.end(), {armor->Durability - before, GameModel::Items(ME).Count()});
             return figures;
         },
         {1, 0, 1}},
        {"Consuming Fear kills a weak host before its ability works",
         [] {
             CardTable table;
             Card medusil = table.Mine(50), enemy = table.Theirs(31);
             table.Attached(om + 45, medusil, THEY);
             table.Resources(3);
             // Wounds the host before its ability is used, since the attachment kills only a weak
             // one. The ability has an enemy as target, whose CantDefendCountdown staying at 0
             // shows that nothing took effect.
             medusil->Damage(2);
             table.Play(medusil, {enemy});
             return std::vector<int>{GameModel::Allies(ME).Count(), enemy->CantDefendCountdown};
         },
         {0, 0}},
        {"A Legend Falls and Zail's Hymn: the ally leaves before it could lose health",
         [] {
             CardTable table;
             table.Resources(3);
             Card legend = table.Theirs(31);
             // Remembered before the spell, because the ally is in the deck afterwards and any
             // loss can only be seen as a difference, expected to be 0.
             const int health = legend->CurHealth;
             table.Attached(kn + 99, legend, ME);
             Card spell = table.Cast(om + 120);
             return std::vector<int>{GameModel::Deck(THEY).Contains(legend), legend->CurHealth - health,
                                     GameModel::GraveyardContains(spell)};
         },
         {1, 0, 1}},
        {"Bounty Hunter turns the poisoned dead into resources",
         [] {
             CardTable table;
             table.Cast(om + 53);
             Card poisoned = table.Theirs(31), healthy = table.Theirs(31);
             // Poison is the only difference between the two allies. The poisoned one becomes a
             // resource and changes its OwnerSide to ME, the healthy one goes to its own side's
             // graveyard.
             poisoned->Poison(table.MyHero());
             poisoned->Damage(99);
             healthy->Damage(99);
             return std::vector<int>{GameModel::Resources(ME).Count(), poisoned->OwnerSide == ME,
                                     GameModel::Graveyard(THEY).Count()};
         },
         {1, 1, 1}},
        {"Enchanted Oak sends one spell back",
         [] {
             CardTable table;
             table.Theirs(om + 56);
             table.Cast(71, {table.TheirHero()});
             // The first spell is back in the hand and the hero still has 30 health. The second
             // one gets through for 4, which leaves 26.
             std::vector<int> figures{table.TheirHero()->CurHealth, GameModel::Hand(ME).Count()};
             table.Cast(71, {table.TheirHero()});
             figures.push_back(table.TheirHero()->CurHealth);
             return figures;
         },
         {30, 1, 26}},
        {"Forgiveness gives a sacrificed card back, and takes its place",
         [] {
             CardTable table;
             Card sacrificed = table.InHand(31);
             // Puts the card among the resources by hand, so Forgiveness has exactly one to give
             // back. Afterwards the spell itself is the one resource, and the count stays at 1.
             GameModel::AddResource(sacrificed);
             table.Cast(om + 62);
             return std::vector<int>{sacrificed->CardNumber, GameModel::Hand(ME).Count(),
                                     GameModel::Resources(ME).Count()};
         },
         {31, 1, 1}},
        {"Divine Connection shuffles the attachments of a dead ally into the deck",
         [] {
             CardTable table;
             table.Cast(om + 67);
             Card ally = table.Mine(31);
             table.Attached(133, ally, ME);
             ally->Damage(99);
             // One card in each place: the attachment in the deck, the ally in the graveyard.
             return std::vector<int>{GameModel::Deck(ME).Count(), GameModel::Graveyard(ME).Count()};
         },
         {1, 1}},
        {"Lingering Essence rewards a destroyed attachment that was targeted",
         [] {
             CardTable table;
             table.Cast(om + 68);
             table.MyHero()->Damage(5);
             Card ally = table.Theirs(31);
             // Plain damage destroys this attachment without targeting it, so the hero stays at 30
             // - 5 = 25. The second one is destroyed by a spell aimed at it, and the hero gains 3.
             table.Attached(133, ally, THEY)->Damage(99);
             std::vector<int> figures{table.MyHero()->CurHealth};
             table.Cast(156, {table.Attached(133, ally, THEY)});
             figures.push_back(table.MyHero()->CurHealth);
             return figures;
         },
         {25, 28}},
        {"Antimatter draws two cards and discards one of them",
         [] {
             CardTable table;
             Card kept = table.InHand(31), top = table.InDeck(22);
             table.InDeck(23);
             table.Resources(3);
             // The card to discard is chosen while it still lies in the deck. The hand goes from 1
             // to 3 with the two draws and back to 2 with the discard.
             table.Play(table.Mine(om + 94), {top});
             return std::vector<int>{GameModel::Hand(ME).Count(), GameModel::Hand(ME).Contains(kept),
                                     GameModel::Graveyard(ME).Contains(top)};
         },
         {2, 1, 1}},
        {"Call of the Pack summons a wolf from the hand for nothing",
         [] {
             CardTable table;
             Card wolf = table.InHand(49);
             // No resources are set up in this case, so the wolf has to come into play without
             // being paid for.
             table.Play(table.Mine(om + 88), {wolf});
             return std::vector<int>{GameModel::Allies(ME).Contains(wolf), GameModel::Hand(ME).Count()};
         },
         {1, 0}},
    });
}

TEST_CASE("items and attachments of set om") {
    CheckCases({
        {"Thoughtful Investment: draw, invest, stay",
         [] {
             CardTable table;
             table.InDeck(31);
             Card invested = table.InHand(22);
             table.Cast(om + 129, {invested});
             // The drawn card replaces the invested one in the hand, and the spell stays in play
             // as the one item.
             return std::vector<int>{GameModel::Hand(ME).Count(), GameModel::Resources(ME).Count(),
                                     GameModel::Items(ME).Count()};
         },
         {1, 1, 1}},
        {"Blackened Heart: who aims at it with an ability pays 2 shadow energy",
         [] {
             CardTable table;
             Card bearer = table.Theirs(31);
             table.Attached(om + 119, bearer, THEY);
             table.Cast(71, {bearer});
             // The payment does not stop the spell: the bearer still drops from 6 to 2 health, as
             // 71 deals 4.
             return std::vector<int>{table.MyHero()->ShadowEnergy, bearer->CurHealth};
         },
         {8, 2}},
        {"Morphic Armor moves an enemy attachment to one of their allies",
         [] {
             CardTable table;
             table.Mine(om + 136);
             Card mine = table.Mine(31), theirs = table.Theirs(31);
             Card blow = table.Attached(67, mine, THEY);
             // The targets go in this order: first the attachment to move, then its new bearer.
             // The armor is the only item on this side, so index 0 finds it.
             table.Play(GameModel::Items(ME)[0], {blow, theirs});
             return std::vector<int>{mine->Attack, theirs->Attack, blow->OwnerSide == ME};
         },
         {3, 0, 1}},
        {"Wand of Izikus brings an artifact to life without its rules",
         [] {
             CardTable table;
             Card banner = table.Mine(63), wand = table.Mine(om + 143);
             table.Play(wand, {banner});
             // The banner counts as an ally with 2 attack and 4 health and no longer as an item,
             // so the one item left is the wand.
             return std::vector<int>{banner->IsAlly(), banner->Attack, banner->CurHealth, GameModel::Items(ME).Count()};
         },
         {1, 2, 4, 1}},
        {"Dragon's Tooth fells a costly ally before it strikes back",
         [] {
             CardTable table;
             Card tooth = table.Mine(om + 146), raven = table.Theirs(31);
             table.Fight(table.MyHero(), raven);
             // Health still at 30 shows that the raven never struck back.
             return std::vector<int>{GameModel::Allies(THEY).Count(), table.MyHero()->CurHealth, tooth->Durability};
         },
         {0, 30, 2}},
        {"Fan of Blades: four attacks a turn, each on somebody else, until it breaks",
         [] {
             CardTable table;
             table.Mine(om + 150);
             std::vector<int> figures;
             for (int i = 0; i < 4; ++i) {
                 // Each round needs a fresh enemy, since one that has been attacked can't be
                 // chosen again in the same turn.
                 Card enemy = table.Theirs(31);
                 table.Fight(table.MyHero(), enemy);
                 // Packs two answers into one number: the tens say whether this enemy could be
                 // attacked again, the ones whether the hero can attack. Three times it is 1,
                 // another attack but not on the same enemy. After the fourth it is 10: no attack
                 // is left, and the limit on targets has gone with the weapon.
                 figures.push_back(10 * enemy->CanBeAttackedBy(table.MyHero()) + table.MyHero()->CanAttack());
             }
             return figures;
         },
         {1, 1, 1, 10}},
    });
}
