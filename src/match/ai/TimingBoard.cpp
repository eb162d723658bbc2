/*
 * Gives each side the same cards, then ends a turn, so that the measured decision comes after a
 * change of turn.
 */
#include "match/ai/TimingBoard.h"

#include "cardmodel/SpecificCard.h"

void TimingBoard::SetUp() {
    constexpr int HERO = 1, ALLY = 21, HAND_CARD = 71;
    for (OwnerSideEnum side : {OwnerSideEnum::Player, OwnerSideEnum::Enemy}) {
        GameModel::SetHero(OrvantaCard::Create(HERO, side));
        for (int i = 0; i < 4; ++i) GameModel::AddAlly(OrvantaCard::Create(ALLY, side), true);
        for (int i = 0; i < 2; ++i) GameModel::AddHand(OrvantaCard::Create(HAND_CARD, side));
    }
    GameModel::EndTurn();
}
