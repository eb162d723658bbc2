#include "CardTable.h"
#include "match/MatchSetup.h"

constexpr auto ME = CardTable::ME, THEY = CardTable::THEY;

TEST_CASE("abilities of the human heroes") {
    CheckCases({
        {"Boris destroys allies that cost 4, not 5",
         [] {
             CardTable table(1);
             Card cheap = table.Theirs(28), dear = table.Theirs(29);
             const int choices = table.MyHero()->GetAbilityTargets().Count();
             table.Play(table.MyHero(), {cheap});
             return std::vector<int>{choices, GameModel::Allies(THEY).Contains(cheap),
                                     GameModel::Allies(THEY).Contains(dear), table.MyHero()->ShadowEnergy};
         },
         {1, 0, 1, 6}},
        {"Amber's weapon gains 2 attack and no other bonus",
         [] {
             CardTable table(2);
             Card weapon = table.Mine(192);
             table.Play(table.MyHero(), {weapon});
             weapon->GainBaseAttack(1);
             return std::vector<int>{weapon->Attack};
         },
         {4}},
        {"Victor leaves 1 health and takes back the latest Hunter card",
         [] {
             CardTable table(3);
             Card target = table.Theirs(31), arrow = table.InGraveyard(82);
             table.InGraveyard(83, THEY);
             table.InGraveyard(133);
             table.Play(table.MyHero(), {target});
             return std::vector<int>{target->CurHealth, target->MaxHealth, GameModel::HandContains(arrow)};
         },
         {1, 1, 1}},
        {"Gwenneth's attack bonus ends with her next turn, the durability stays",
         [] {
             CardTable table(4);
             Card weapon = table.Mine(185);
             table.Play(table.MyHero(), {weapon});
             std::vector<int> figures{weapon->Attack, weapon->Durability};
             table.EndTurn();
             figures.push_back(weapon->Attack);
             table.EndTurn();
             figures.insert(figures.end(), {weapon->Attack, weapon->Durability});
             return figures;
         },
         {4, 6, 4, 2, 6}},
        {"Nishaven strikes a second time, with 2 damage, when an ally falls",
         [] {
             CardTable table(5);
             Card weak = table.Theirs(26), tough = table.Theirs(31), mine = table.Mine(28);
             table.Play(table.MyHero());
             return std::vector<int>{GameModel::Allies(THEY).Contains(weak), tough->CurHealth, mine->CurHealth};
         },
         {0, 1, 6}},
        {"Jericho destroys one attachment, or cleans the whole ally",
         [] {
             CardTable table(7);
             Card ally = table.Mine(28);
             Card curse = table.Attached(67, ally, THEY);
             table.Attached(139, ally, THEY);
             Card blessing = table.Attached(92, ally, ME);
             ally->Poison(table.TheirHero());
             table.Play(table.MyHero(), {curse});
             std::vector<int> figures{ally->AttachedCards().Count(), ally->IsPoisoned};
             table.MyHero()->SetAbilityExhausted(false);
             table.Play(table.MyHero(), {ally});
             figures.insert(figures.end(), {ally->AttachedCards() == CardList{blessing}, ally->IsPoisoned});
             return figures;
         },
         {2, 1, 1, 0}},
        {"Serena makes the opponent discard once she has hit the hero",
         [] {
             CardTable table(10);
             table.Mine(192);
             table.InHand(22, THEY);
             table.InHand(23, THEY);
             table.Play(table.MyHero());
             table.Fight(table.MyHero(), table.TheirHero());
             return std::vector<int>{table.TheirHero()->CurHealth, GameModel::Hand(THEY).Count(),
                                     GameModel::Graveyard(THEY).Count()};
         },
         {26, 1, 1}},
    });
}

TEST_CASE("abilities of the shadow heroes") {
    CheckCases({
        {"Logan destroys the ally that survived his blow, before it strikes back",
         [] {
             CardTable table(12);
             Card weapon = table.Mine(192), enemy = table.Theirs(31);
             table.Play(table.MyHero(), {weapon});
             table.Fight(table.MyHero(), enemy);
             return std::vector<int>{weapon->Attack, GameModel::Allies(THEY).Contains(enemy),
                                     table.MyHero()->CurHealth};
         },
         {3, 0, 30}},
        {"Banebow's damage can't be reduced",
         [] {
             CardTable table(13);
             Card gargoyle = table.Theirs(43);
             table.Play(table.MyHero(), {gargoyle, table.TheirHero()});
             return std::vector<int>{gargoyle->CurHealth, table.TheirHero()->CurHealth};
         },
         {2, 28}},
        {"Baduruu plays the weapon without paying for it",
         [] {
             CardTable table(14);
             table.Resources(2);
             Card bow = table.InHand(185);
             table.Play(table.MyHero(), {bow});
             return std::vector<int>{GameModel::Items(ME).Contains(bow), bow->Attack, GameModel::AvailableMana()};
         },
         {1, 3, 2}},
        {"Gravebone's ally doesn't count as summoned",
         [] {
             CardTable table(16);
             table.InDeck(41);
             Card ally = table.InGraveyard(48);
             table.Play(table.MyHero(), {ally});
             return std::vector<int>{GameModel::Allies(ME).Contains(ally), GameModel::Hand(ME).Count()};
         },
         {1, 0}},
        {"Darkclaw strikes without being struck back",
         [] {
             CardTable table(17);
             table.Mine(192);
             Card enemy = table.Theirs(31);
             table.Play(table.MyHero());
             table.Fight(table.MyHero(), enemy);
             return std::vector<int>{enemy->CurHealth, table.MyHero()->CurHealth};
         },
         {2, 28}},
        {"the special hero can't be touched, and falls when its side has nothing left",
         [] {
             CardTable table(1, 300);
             table.Mine(22);
             const bool hasTargets = GameModel::HasAttackTargets(GameModel::Allies(ME)[0]);
             table.TheirHero()->Damage(5);
             const int health = table.TheirHero()->CurHealth;
             GameModel::EndTurn();
             return std::vector<int>{hasTargets, health, GameModel::CurGameState() == GameState::victory};
         },
         {0, 999, 1}},
    });
}

TEST_CASE("A hero appears in the clothes that his deck holds, and in no other hero's") {
    for (const auto& [portrait, number] : {std::pair{610001, 1}, {610002, 1}}) {
        LoadCardSets();
        GameModel model;
        GameModel::SetModel(model);
        MatchSetup::CreateCards({MatchSetup::Deck{1, 21, portrait}, MatchSetup::Deck{10}});
        const Card hero = GameModel::GetHero(CardTable::ME);
        REQUIRE(hero);
        CHECK(hero->CardNumber == number);
        CHECK((hero->CardSet == CardSet::AltHeroes) == (portrait == 610001));
        CHECK(hero->CurHealth == 30);
    }
}
