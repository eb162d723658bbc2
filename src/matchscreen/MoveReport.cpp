#include "matchscreen/MoveReport.h"

#include "cardmodel/OrvantaCard.h"
#include "core/base/Loc.h"
#include "match/GameModel.h"

namespace {

bool IsSecret(Card card) { return card->IsPlayedFaceDown && card->OwnerSide == OwnerSideEnum::Enemy; }

std::string NameOf(Card card) { return IsSecret(card) ? Loc::T("GAME_MOVE_HIDDEN_CARD") : std::string(card->CardName); }

}  // namespace

void MoveReport::Start(const char* term, const char* termWithTarget, Card card) {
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
    withTarget = nullptr;
    text = Loc::T("GAME_MOVE_ATTACK", NameOf(attacker), NameOf(target));
}

void MoveReport::Reveals(Card card) { Start("GAME_MOVE_REVEAL", nullptr, card); }

void MoveReport::Sacrifices() {
    withTarget = nullptr;
    text = Loc::T("GAME_MOVE_SACRIFICE");
}
