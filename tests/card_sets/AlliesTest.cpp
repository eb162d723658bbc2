/*
 * Plays single allies in small matches and compares the numbers they leave behind. Each row builds
 * its own CardTable, puts cards down by number, lets them act, and returns integers which
 * CheckCases joins into text and compares with the expected list, so a truth value shows as 0 or
 * 1. The table starts in the middle of my turn with 10 shadow energy for each hero, and rows that
 * depend on other amounts set them first. A figure that a later step would change is stored before
 * that step.
 */
#include "CardTable.h"

constexpr auto ME = CardTable::ME, THEY = CardTable::THEY;

TEST_CASE("human allies") {
    CheckCases({
        {"Sandra destroys a resource of an opponent who has as many",
         [] {
             CardTable table;
             table.Resources(2);
             table.Resources(2, THEY);
             table.Cast(23);
             // The first cast meets 2 resources against 2 and leaves them 1. The second meets 1
             // against my 2, so the condition fails and the count stays at 1.
             const int afterFirst = GameModel::Resources(THEY).Count();
             table.Cast(23);
             return std::vector<int>{afterFirst, GameModel::Resources(THEY).Count()};
         },
         {1, 1}},
        {"Puwen is stronger only while outnumbered",
         [] {
             CardTable table;
             Card puwen = table.Mine(26);
             table.Theirs(22);
             // Read at one ally against one, where he has 2. The second enemy makes it one against
             // two and raises him to 3 without any action of his own.
             const int even = puwen->Attack;
             table.Theirs(22);
             return std::vector<int>{even, puwen->Attack};
         },
         {2, 3}},
        {"Kurt shields his fellows from abilities, not himself and not from blows",
         [] {
             CardTable table;
             Card kurt = table.Mine(28), fellow = table.Mine(31);
             // Damage without a source or flags counts as an ability's here. Kurt takes the full 2
             // and goes from 6 to 4, while his fellow loses 1 and goes from 6 to 5.
             kurt->Damage(2);
             fellow->Damage(2);
             const int afterAbility = fellow->CurHealth;
             // With a hero as the source and these flags the damage is a blow, which Kurt doesn't
             // soften: the full 2 come off, 5 to 3.
             fellow->Damage(2, table.TheirHero(), true, false);
             return std::vector<int>{kurt->CurHealth, afterAbility, fellow->CurHealth};
         },
         {4, 5, 3}},
        {"Blake sharpens the weapon for one turn",
         [] {
             CardTable table;
             Card weapon = table.Mine(192);
             table.Cast(30);
             // Must be read before the turn ends, because the bonus goes with it: 3 now, 2
             // afterwards.
             const int now = weapon->Attack;
             table.EndTurn();
             return std::vector<int>{now, weapon->Attack};
         },
         {3, 2}},
        {"Raven disarms those she fights, also when she is attacked",
         [] {
             CardTable table;
             Card raven = table.Theirs(31), attacker = table.Mine(28);
             // Raven is the one attacked, so her effect has to work in defence: the attacker ends
             // with 0 attack, and still takes her 3 damage, 6 to 3.
             table.Fight(attacker, raven);
             return std::vector<int>{attacker->Attack, attacker->CurHealth};
         },
         {0, 3}},
        {"the Sentinel needs his hero's shadow energy, whatever the resources",
         [] {
             CardTable table;
             table.Resources(5);
             Card sentinel = table.Mine(37), enemy = table.Theirs(31);
             // The table gives the hero 10, which would hide the condition. At 0 the ability is
             // refused although five resources are available.
             table.MyHero()->ShadowEnergy = 0;
             const bool usable = sentinel->CanUseAbility();
             table.MyHero()->ShadowEnergy = 1;
             // One point of energy is enough and is spent, while the available mana stays at 5,
             // which shows that the resources weren't touched.
             table.Play(sentinel, {enemy});
             return std::vector<int>{usable, enemy->Attack, table.MyHero()->ShadowEnergy, GameModel::AvailableMana()};
         },
         {0, 0, 0, 5}},
        {"the Oracle's death draws 2 cards for her own side",
         [] {
             CardTable table;
             // Two cards, so that both draws find one.
             table.InDeck(22, THEY);
             table.InDeck(22, THEY);
             table.Theirs(38)->Damage(99);
             return std::vector<int>{GameModel::Hand(THEY).Count(), GameModel::Hand(ME).Count()};
         },
         {2, 0}},
        {"the Earthen Protector dies for the first ally that falls, and for no other",
         [] {
             CardTable table;
             Card protector = table.Mine(39), first = table.Mine(26), second = table.Mine(22);
             first->Damage(99);
             // Taken while the second ally still stands: the protector has gone and the first ally
             // lives on with 5 health. When the second falls nobody is left to replace it, so of
             // three allies one remains.
             const std::vector<int> figures{GameModel::Allies(ME).Contains(protector), first->Attack, first->CurHealth};
             second->Damage(99);
             return std::vector<int>{figures[0], figures[1], figures[2], GameModel::Allies(ME).Count()};
         },
         {0, 4, 5, 1}},
    });
}

TEST_CASE("shadow allies") {
    CheckCases({
        {"Deathbone hits its killer for 2, on its own turn for 1",
         [] {
             CardTable table;
             Card theirs = table.Theirs(41), mine = table.Mine(41);
             // Both deaths happen in my turn. For their Deathbone that is the opponent's turn, so
             // my hero loses 2, 30 to 28; for mine it is its own turn, so their hero loses 1, 30
             // to 29.
             theirs->Damage(5, table.MyHero());
             mine->Damage(5, table.TheirHero());
             return std::vector<int>{table.MyHero()->CurHealth, table.TheirHero()->CurHealth};
         },
         {28, 29}},
        {"Brutalis is stronger while an enemy ally is hurt",
         [] {
             CardTable table;
             Card brutalis = table.Mine(44), enemy = table.Theirs(31);
             // My own hurt ally must not count, so the first figure stays at 1. The bonus comes
             // when the enemy is hurt, and goes again when that enemy dies, since it is worked out
             // from who is in play.
             table.Mine(31)->Damage(1);
             std::vector<int> figures{brutalis->Attack};
             enemy->Damage(1);
             figures.push_back(brutalis->Attack);
             enemy->Damage(99);
             figures.push_back(brutalis->Attack);
             return figures;
         },
         {1, 2, 1}},
        {"Chimera gets its health back, up to its maximum",
         [] {
             CardTable table;
             table.Resources(1);
             Card chimera = table.Play(table.Mine(46));
             std::vector<int> figures{chimera->Attack, chimera->CurHealth, chimera->CanUseAbility()};
             // A negative gain takes one health off, so that there is something to get back.
             chimera->GainHealth(-1);
             // Two ends of turn bring the match round to my own turn again.
             table.EndTurn();
             table.EndTurn();
             figures.insert(figures.end(), {chimera->Attack, chimera->CurHealth});
             return figures;
         },
         {5, 3, 0, 2, 5}},
        {"Thaddeus strikes when he is summoned, and again by his ability",
         [] {
             CardTable table;
             Card thaddeus = table.Cast(53, {table.TheirHero()});
             const int afterSummoning = table.TheirHero()->CurHealth;
             // Cast doesn't ready an ally the way Mine does, so he is readied by hand before his
             // ability is used. Their hero goes from 30 to 29 at the summoning and to 27 by the
             // ability, and Thaddeus stays in play.
             thaddeus->MakeReadied();
             table.Play(thaddeus, {table.TheirHero()});
             return std::vector<int>{afterSummoning, table.TheirHero()->CurHealth, GameModel::Allies(ME).Count()};
         },
         {29, 27, 1}},
        {"Carniboar grows by the allies that it kills, attacking and defending",
         [] {
             CardTable table;
             Card boar = table.Mine(54);
             table.Fight(boar, table.Theirs(25));
             const int attack = boar->Attack;
             // A fresh victim attacks this time, so the step from 3 to 4 comes from a kill made in
             // defence.
             table.Fight(table.Theirs(25), boar);
             return std::vector<int>{attack, boar->Attack, boar->CurHealth};
         },
         {3, 4, 3}},
        {"the Cobra Demon poisons allies in a fight, but no hero",
         [] {
             CardTable table;
             Card cobra = table.Mine(56), enemy = table.Theirs(28);
             table.Fight(cobra, enemy);
             cobra->MakeReadied();
             // Their hero's fall from 30 to 29 proves that the attack landed, so the missing
             // poison isn't due to a fight that never happened.
             table.Fight(cobra, table.TheirHero());
             return std::vector<int>{enemy->IsPoisoned, table.TheirHero()->IsPoisoned, table.TheirHero()->CurHealth};
         },
         {1, 0, 29}},
        {"the Molten Destroyer burns whoever fights it",
         [] {
             CardTable table;
             Card destroyer = table.Theirs(57), attacker = table.Mine(28);
             table.Fight(attacker, destroyer);
             return std::vector<int>{attacker->IsOnFire, attacker->CurHealth, destroyer->CurHealth};
         },
         {1, 1, 3}},
        {"Ogloth eats a cheaper friend and grows by it",
         [] {
             CardTable table;
             table.Resources(3);
             Card ogloth = table.Mine(60), friendly = table.Mine(52);
             table.Theirs(28);
             // Counts the targets before one is eaten: neither Ogloth himself nor the enemy ally
             // is among them, which leaves the one friend.
             const int choices = ogloth->GetAbilityTargets().Count();
             table.Play(ogloth, {friendly});
             return std::vector<int>{choices, ogloth->Attack, ogloth->CurHealth, GameModel::Allies(ME).Count()};
         },
         {1, 5, 7, 1}},
        {"the Corrupted Angel keeps both heroes from gaining shadow energy",
         [] {
             CardTable table;
             Card angel = table.Theirs(201);
             // Emptied so that any gain would show. The two ends of turn that follow give each
             // side a turn to begin, and both stay at 0.
             table.MyHero()->ShadowEnergy = table.TheirHero()->ShadowEnergy = 0;
             table.EndTurn();
             table.EndTurn();
             std::vector<int> figures{table.MyHero()->ShadowEnergy, table.TheirHero()->ShadowEnergy};
             // With the angel gone, the next end of turn starts their turn and their hero gains 1,
             // so it was the angel that held the energy back.
             angel->Damage(99);
             table.EndTurn();
             figures.push_back(table.TheirHero()->ShadowEnergy);
             return figures;
         },
         {0, 0, 1}},
    });
}
