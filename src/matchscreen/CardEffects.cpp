#include "matchscreen/CardEffects.h"

namespace CardEffects {
void Start(CardObject&, std::string_view) {}
void Stop(CardObject&, std::string_view) {}
void ShowFloatingNumber(CardObject&, int, MatchScreen::Float) {}
bool HasFloatingNumber(const CardObject&) { return false; }
void Do(Effects::EffectTypeEnum, CardObject*, float) {}
bool ShowAttack(const MatchScreen::AttackShow&) { return false; }
}  // namespace CardEffects
