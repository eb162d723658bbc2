/*
 * Checks warrior cards by playing each through a small game of its own and listing what can be
 * read from the table afterwards. CheckCases pairs that list with the expected one, place by
 * place, so a new reading needs its number at the same position. Many rows read the same value
 * before and after a step, so that the difference shows the effect of the card alone.
 */
#include "CardTable.h"

constexpr auto ME = CardTable::ME, THEY = CardTable::THEY;

TEST_CASE("warrior cards") {
    CheckCases({
        {"Valiant Defender shields allies, not the hero, until its owner's second turn starts",
         [] {
             CardTable table;
             Card ally = table.Mine(22), enemy = table.Theirs(22), defender = table.Cast(61);
             std::vector<int> figures{ally->CanBeAttacked(), enemy->CanBeAttacked(), table.MyHero()->CanBeAttacked()};
             table.EndTurn();
             table.EndTurn();
             // After one full round the duration still reads 1, so the shield has one more start
             // of its owner's turn to last. The next round uses it up and the ally can be attacked
             // again.
             figures.push_back(defender->GetDuration());
             table.EndTurn();
             table.EndTurn();
             figures.push_back(ally->CanBeAttacked());
             return figures;
         },
         {0, 1, 1, 1, 1}},
        {"Reserve Weapon sharpens the weapon in hand, then brings back another one for good",
         [] {
             CardTable table;
             // Declarators are evaluated from left to right, so the reserve is already in play
             // when the first weapon arrives and is sharpened to 3.
             Card reserve = table.Cast(62), first = table.Cast(192), fallen = table.InGraveyard(192);
             std::vector<int> figures{first->Attack};
             table.Play(reserve, {fallen});
             // The single item left is the returned weapon, so the first weapon and the spent
             // reserve make up the 2 cards in the graveyard.
             figures.insert(figures.end(), {GameModel::Items(ME).Count(), GameModel::Items(ME).Contains(fallen),
                                            fallen->Attack, GameModel::Graveyard(ME).Count()});
             return figures;
         },
         {3, 1, 1, 3, 2}},
        {"War Banner draws only for who fights alone",
         [] {
             CardTable table;
             table.InDeck(22);
             // A second card stays in the deck after the first draw. The hand still being 1 at the
             // end therefore means that the second banner did not draw, not that it found nothing.
             table.InDeck(22);
             Card banner = table.Cast(63);
             const int alone = GameModel::Hand(ME).Count();
             Card ally = table.Mine(22);
             std::vector<int> figures{alone, ally->Attack};
             banner->Damage(99);
             figures.push_back(ally->Attack);
             table.Cast(63);
             figures.push_back(GameModel::Hand(ME).Count());
             return figures;
         },
         {1, 3, 2, 1}},
        {"Enrage gives 10 health, once on a hero",
         [] {
             CardTable table;
             table.Cast(65);
             return std::vector<int>{table.MyHero()->CurHealth, table.InHand(65)->CanCast()};
         },
         {40, 0}},
        {"Crippling Blow holds whatever else strengthens its victim",
         [] {
             CardTable table;
             Card victim = table.Theirs(22);
             table.Cast(67, {victim});
             // The gain comes after the blow: attack has to stay 0 instead of rising by 5, so a
             // single subtraction at casting time would not do.
             victim->GainBaseAttack(5);
             return std::vector<int>{victim->Attack, victim->CanAttack()};
         },
         {0, 0}},
        {"Rampage heals for enemy allies only, and ends after 12 points",
         [] {
             CardTable table;
             table.Cast(68);
             table.Theirs(22)->Damage(99);  // nothing to heal yet
             table.MyHero()->Damage(20);
             table.Mine(22)->Damage(99);
             std::vector<int> figures{table.MyHero()->CurHealth};
             // Five deaths at 2 points each lift the hero from 10 to 20. With 10 of 12 points used
             // the card is still attached, which also shows that the death at full health used up
             // none.
             for (int i = 0; i < 5; ++i) table.Theirs(22)->Damage(99);
             figures.insert(figures.end(), {table.MyHero()->CurHealth, table.MyHero()->AttachedCardsCount()});
             // The first of these two deaths heals the last 2 points, to 22, and ends the card;
             // the second heals nothing.
             for (int i = 0; i < 2; ++i) table.Theirs(22)->Damage(99);
             figures.insert(figures.end(), {table.MyHero()->CurHealth, table.MyHero()->AttachedCardsCount()});
             return figures;
         },
         {10, 20, 1, 22, 0}},
        {"Shield Bash hits harder in armor",
         [] {
             CardTable table;
             Card first = table.Theirs(31), second = table.Theirs(31);
             table.Cast(69, {first});
             // The armor arrives between two blows at equal targets, so the step from 3 to 1 is
             // its share: 2 more damage.
             table.Mine(174);
             table.Cast(69, {second});
             return std::vector<int>{first->CurHealth, second->CurHealth};
         },
         {3, 1}},
        {"Blood Frenzy costs its 1 health also when the deck is empty",
         [] {
             CardTable table;
             table.Cast(70);
             table.InDeck(22);
             // The other side needs a card too, because its turn comes in between.
             table.InDeck(22, THEY);
             table.EndTurn();
             table.EndTurn();  // Blood Frenzy takes the last card, the turn's own draw finds none
             return std::vector<int>{GameModel::Hand(ME).Count(), table.MyHero()->CurHealth};
         },
         {1, 28}},
    });
}
