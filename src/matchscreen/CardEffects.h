#pragma once
#include <string_view>

#include "match/MatchScreen.h"

class CardObject;

// What flies, burns and glows over cards.
namespace CardEffects {

// A lasting status on the card, such as "Ice". Once each.
void Start(CardObject& card, std::string_view name);
void Stop(CardObject& card, std::string_view name);
// They fade while the card is held up, and return.
void Reveal(CardObject& card);
void ShowFloatingNumber(CardObject& card, int number, MatchScreen::Float kind);
bool HasFloatingNumber(const CardObject& card);
// Its cast or ability begins.
void ShowActivated(CardObject& card);
// A beaten hero.
inline constexpr float SECONDS_OF_A_FALL = 1.6f;
void ShowFall(CardObject& hero);
// A single effect on a card, or over the board when there is none. Holds the input while it lasts.
void Do(Effects::EffectTypeEnum effect, CardObject* target);
// The attack as seen. False when it can't be shown; then the rules carry it out at once.
bool ShowAttack(const MatchScreen::AttackShow& show);

}  // namespace CardEffects
