#include "matchscreen/MoveReport.h"

#include "cardmodel/OrvantaCard.h"
#include "core/base/Loc.h"
#include "matchscreen/Playmat.h"

namespace {

constexpr float SECONDS_OF_TOLL = 5;

std::string NameOf(Card card) {
    return Playmat::IsSecret(card) ? Loc::T("GAME_MOVE_HIDDEN_CARD") : std::string(card->CardName);
}

}  // namespace

void MoveReport::Start(const char* term, const char* termWithTarget, Card card) {
    secondsOfToll = 0;
    name = NameOf(card);
    targets.clear();
    withTarget = termWithTarget;
    text = Loc::T(term, name);
}

void MoveReport::Plays(Card card) { Start("GAME_MOVE_PLAY", "GAME_MOVE_PLAY_ON", card); }
void MoveReport::UsesAbility(Card card) { Start("GAME_MOVE_USE", "GAME_MOVE_USE_ON", card); }

void MoveReport::AimsAt(Card target) {
    if (!withTarget) return;
    targets += (targets.empty() ? "" : ", ") + NameOf(target);
    text = Loc::T(withTarget, name, targets);
}

void MoveReport::Attacks(Card attacker, Card target) {
    secondsOfToll = 0;
    withTarget = nullptr;
    text = Loc::T("GAME_MOVE_ATTACK", NameOf(attacker), NameOf(target));
}

void MoveReport::Reveals(Card card) { Start("GAME_MOVE_REVEAL", nullptr, card); }

void MoveReport::Sacrifices() {
    secondsOfToll = 0;
    withTarget = nullptr;
    text = Loc::T("GAME_MOVE_SACRIFICE");
}

void MoveReport::TakesToll(Card card) {
    const std::string others = IsOfToll() ? name + ", " : "";
    Start("GAME_MOVE_TOLL", nullptr, card);
    name = others + name;
    text = Loc::T("GAME_MOVE_TOLL", name);
    secondsOfToll = SECONDS_OF_TOLL;
}

void MoveReport::PassTime(float seconds, bool isPlayersTurn) {
    if (secondsOfToll > 0) secondsOfToll -= seconds;
    if (isPlayersTurn && !IsOfToll()) text.clear();
}
