/*
 * Follows choices through the match: taking them back, choices that have become impossible, and
 * effects that must hold after cards have moved or left. The first and third tests drive
 * GameController and MoveSteps by hand, because CardTable's Play would run through all the choices
 * without stopping in between. The other rows use CardTable, and CheckCases compares their
 * figures. Many of them depend on the order of steps, with one card leaving or changing sides
 * before another effect is due.
 */
#include "CardTable.h"
#include "match/MoveSteps.h"

constexpr auto ME = CardTable::ME, THEY = CardTable::THEY;

TEST_CASE("who takes a choice back has the match that he had before") {
    constexpr int OUTCAST = cp + 1, GROMM = ki + 120;  // both answer when they or their friends are targeted
    const struct {
        const char* act;
        int spell;
    } CASES[] = {{"Death from Above, after its hunter", kn + 113}, {"Assassination, after its killer", 101}};
    for (const auto& one : CASES) {
        CAPTURE(one.act);
        CardTable table;
        table.Resources(5);
        table.InDeck(22);
        Card outcast = table.Mine(OUTCAST);
        table.Mine(GROMM);
        table.Theirs(22);
        Card spell = table.InHand(one.spell);
        table.InHand(22);
        // Taken when everything is laid out and before the cast, so it covers the spell in the
        // hand as well as the cards in play.
        const std::uint64_t before = GameModel::Hash();

        GameController::Cast(spell);
        MoveSteps::SetTarget(outcast);
        // One target is chosen and another is still to come: the choice can be taken back but not
        // yet finished.
        CHECK(MoveSteps::MayCancel());
        CHECK_FALSE(MoveSteps::MayBeDone());
        MoveSteps::CancelTargeting();
        // Equal hashes mean that the cast, the first target and whatever the targeted allies
        // answered have all been undone.
        CHECK(GameModel::Hash() == before);
    }
}

TEST_CASE("an ally that is doomed dies with the turn, whatever became of the card that says so") {
    CheckCases({
        {"Necromancer's Shroud is used up",
         [] {
             CardTable table;
             Card undead = table.InGraveyard(kn + 38), shroud = table.Mine(kn + 168);
             // A single use takes both points, so the shroud has left the items before the turn
             // ends. The undead must still die then, without the shroud to tell it to.
             shroud->Durability = 2;
             table.Play(shroud, {undead});
             std::vector<int> figures{GameModel::Allies(ME).Contains(undead), GameModel::ItemsContains(shroud)};
             table.EndTurn();
             figures.push_back(GameModel::GraveyardContains(undead));
             return figures;
         },
         {1, 0, 1}},
        {"Twilight Shepherdess has fallen",
         [] {
             CardTable table;
             table.Resources(1);
             Card ally = table.Mine(22), shepherdess = table.Play(table.Mine(tz + 7), {ally});
             shepherdess->Damage(99);
             // Read after the shepherdess has died: the ally still carries one note about its
             // fate, so the mark doesn't depend on her.
             std::vector<int> figures{int(GameModel::GetPopupContentForCard(ally).size())};
             table.EndTurn();
             figures.push_back(GameModel::GraveyardContains(ally));
             return figures;
         },
         {1, 1}},
    });
}

TEST_CASE("nothing waits for a choice that can't be made") {
    CardTable table;
    table.Mine(tz + 137);  // Crypt Golem kills the last ally when the item leaves the graveyard
    Card cannoneer = table.Mine(tz + 155), item = table.InGraveyard(146), last = table.Theirs(22);
    // Leaves the last enemy 1 health, so that the golem's effect is sure to kill it as soon as the
    // item is chosen.
    last->Damage(last->CurHealth - 1);
    GameController::Cast(cannoneer);
    MoveSteps::SetTarget(item);
    // The queued part comes up when its last possible target is already dead. It has to end in the
    // action state; staying in the target state would leave the match waiting for a choice nobody
    // can make.
    GameController::Cast(GameModel::Data().queuedClickedCard);
    CHECK(GameModel::GraveyardContains(last));
    CHECK(GameModel::CurGameState() == GameState::action);
    CHECK(cannoneer->Durability == 2);
}

TEST_CASE("cards that others move about") {
    CheckCases({
        {"Seabound Immortal, brought back by Kiruth Devotee, is an ally",
         [] {
             CardTable table;
             Card devotee = table.Mine(tz + 23), immortal = table.Theirs(ki + 26);
             table.Resources(3);
             table.Play(devotee, {immortal});
             // This death is what brings the immortal over: it was put down on their side and ends
             // among my allies.
             immortal->Damage(99);
             return std::vector<int>{GameModel::Allies(ME).Contains(immortal), immortal->IsAlly()};
         },
         {1, 1}},
        {"whom Rolling Boulders sends home doesn't fight in the Colosseum",
         [] {
             CardTable table;
             table.Resources(4);
             Card gladiator = table.InHand(tz + 6), colosseum = table.InHand(cp + 50), enemy = table.Theirs(22);
             GameModel::AddLocation(colosseum);
             table.Theirs(om + 51);
             gladiator->CastCost = 5;
             const int health = enemy->CurHealth;
             table.Play(colosseum, {gladiator});
             // The second figure is the enemy's loss of health. At 0 it shows that no fight took
             // place, although the gladiator had been chosen.
             return std::vector<int>{GameModel::Hand(ME).Contains(gladiator), health - enemy->CurHealth};
         },
         {1, 0}},
        {"Morphic Armor moves Power Surge and A Legend Rises from friend to friend",
         [] {
             CardTable table;
             std::vector<int> figures;
             for (int attachment : {tz + 119, om + 110}) {
                 table.Theirs(tz + 35);
                 Card first = table.Mine(tz + 35), second = table.Mine(tz + 35), armor = table.Mine(om + 136);
                 // Power Surge asks for an enemy ally as a second target and the other card
                 // doesn't. Play fails when a target is left over, so the two need separate calls.
                 Card card = attachment == tz + 119 ? table.Cast(attachment, {first, GameModel::Allies(THEY).First()})
                                                    : table.Cast(attachment, {first});
                 table.Play(armor, {card, second});
                 figures.push_back(card->IsAttachedIn(second));
                 // Both passes share one table, so the energy is filled up again for the second.
                 table.MyHero()->ShadowEnergy = 10;
             }
             return figures;
         },
         {1, 1}},
        {"Kidnap! doesn't take a victim back that has already gone home",
         [] {
             CardTable table;
             Card victim = table.Theirs(22), kidnap = table.Cast(ki + 105, {victim});
             // The victim goes home before Kidnap! is destroyed. If its end simply switched sides
             // again, the victim would come back to me.
             GameModel::SwitchSidesAlly(victim);
             kidnap->Damage(99);
             return std::vector<int>{GameModel::Allies(THEY).Contains(victim), GameModel::GraveyardContains(kidnap)};
         },
         {1, 1}},
        {"a stolen ally that Earthen Protector has saved dies as its owner's",
         [] {
             CardTable table;
             Card stolen = table.Theirs(22);
             GameModel::SwitchSidesAlly(stolen);
             table.Mine(39);
             // The protector dies in its place, and it stays on my side. The second blow finds no
             // protector left, so the ally goes to the graveyard of its real owner and belongs to
             // that side again.
             stolen->Damage(99);
             std::vector<int> figures{GameModel::Allies(ME).Contains(stolen)};
             stolen->Damage(99);
             figures.insert(figures.end(), {GameModel::Graveyard(THEY).Contains(stolen), stolen->OwnerSide == THEY});
             return figures;
         },
         {1, 1, 1}},
        {"Darkwood Panther shows itself even when it attacks silenced",
         [] {
             CardTable table;
             Card panther = table.Mine(cp + 16), enemy = table.Theirs(tz + 35);
             Card shackles = table.Attached(kn + 61, panther, THEY);
             GameModel::Attack(panther, enemy, true);
             // The silence is lifted before the figures are read, since it would hide the
             // panther's abilities. What remains shows that the attack did end the stealth and
             // leave it a protector.
             panther->RemoveAttachedCard(shackles, false);
             return std::vector<int>{GameModel::CheckHasStealth(panther), GameModel::CheckIsProtector(panther)};
         },
         {0, 1}},
        {"Divine Justice lays the last card of the hand lowest",
         [] {
             CardTable table;
             table.Resources(6);
             Card justice = table.InHand(ki + 91);
             for (int i = 0; i < 6; ++i) table.InHand(146);
             // Kept from before the play, because the cards move to the deck. Index 0 is Divine
             // Justice itself and 1 to 6 are the others, so the deck must begin with hand[1] and
             // end with hand[6].
             const CardList hand = GameModel::Hand(ME);
             table.Theirs(22);
             table.Play(justice, {GameModel::Allies(THEY).First()});
             return std::vector<int>{GameModel::Deck(ME).First() == hand[1], GameModel::Deck(ME).Last() == hand[6]};
         },
         {1, 1}},
    });
}
