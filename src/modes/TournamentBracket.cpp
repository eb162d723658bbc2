#include "modes/TournamentBracket.h"

#include <algorithm>

#include "core/base/Loc.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"
#include "session/GameManager.h"
#include "session/Lobby.h"

using namespace engine;

namespace {

// Small brackets are drawn larger. The step from column to column is in widths of a match.
constexpr float LARGEST = 1.5f, STEP = 1.35f;

}  // namespace

void TournamentBracketMatch::Show(const Bracket::Match& match) {
    for (size_t side = 0; side < 2; ++side) {
        const std::string& name = match.players[side].name;
        playerName[side]->text = name.empty() ? Loc::T("TOURNAMENT_WAITING") : name;
        playerWins[side]->text = match.wins[side];
        playerWinBg[side]->color = match.winner == int(side) ? winBgColor : loseBgColor;
        playerName[side]->color.a = name.empty() || match.winner == 1 - int(side) ? 0.5f : 1;
    }
    watch->Owner().SetActive(match.watchedAs != 0);
    watch->clicked.Add([id = match.watchedAs] {
        GameManager::PressedGUIButton();
        GameManager::LobbyJoinGameByLobbyID(id, GameManager::tournaments.tournamentInfo.matchPass);
    });
}

void TournamentBracketMatch::Describe(Type<TournamentBracketMatch>& type) {
    FIELD(playerName).Required();
    FIELD(playerWins).Required();
    FIELD(playerWinBg).Required();
    FIELD(winBgColor).Required();
    FIELD(loseBgColor).Required();
    FIELD(watch).Required();
}

void TournamentBracket::Show(const Bracket& bracket) {
    shown = bracket;
    Lay();
}

void TournamentBracket::OnRectChanged() {
    if (!shown.columns.empty()) Lay();
}

void TournamentBracket::Lay() {
    for (const auto& piece : pieces)
        if (piece) World::Get().Destroy(piece.Get());
    pieces.clear();
    const glm::vec2 room = Owner().rect->Size(), original = matchTemplate->Owner().rect->Size();
    const float steps = float(shown.columns.size());  // the champion stands behind the last
    const float scale = std::clamp(room.x / original.x / (steps * STEP + 1), 1.f, LARGEST);
    const glm::vec2 size = original * scale;
    const float step = std::min((room.x - size.x) / steps, size.x * STEP);
    const float left = (room.x - size.x - step * steps) / 2;
    // From the top left, y down.
    const auto middle = [&](size_t column, size_t match) {
        const float count = column < shown.columns.size() ? float(shown.columns[column].size()) : 1;
        return glm::vec2(left + step * float(column) + size.x / 2, (float(match) + 0.5f) * room.y / count);
    };
    for (size_t column = 0; column < shown.columns.size(); ++column)
        for (size_t i = 0; i < shown.columns[column].size(); ++i) {
            const bool isFinal = column + 1 == shown.columns.size();
            const float row = isFinal ? 0 : (i % 2 == 0 ? -size.y : size.y) / 4;  // its winner's line there
            Line(middle(column, i) + glm::vec2(size.x / 2, 0), middle(column + 1, i / 2) + glm::vec2(-size.x / 2, row),
                 shown.columns[column][i].winner >= 0);
        }
    const auto put = [scale](SceneObject& object, glm::vec2 center) {
        object.transform.SetLocalScale(glm::vec3(scale));
        const glm::vec2 extent = object.rect->Size();
        object.rect->Put(Axis::Horizontal, center.x - extent.x / 2, extent.x);
        object.rect->Put(Axis::Vertical, center.y - extent.y / 2, extent.y);
    };
    for (size_t column = 0; column < shown.columns.size(); ++column)
        for (size_t i = 0; i < shown.columns[column].size(); ++i) {
            auto* match = Instantiate(*matchTemplate, &Owner());
            match->Show(shown.columns[column][i]);
            put(match->Owner(), middle(column, i));
            pieces.emplace_back(&match->Owner());
        }
    championName->text = shown.champion.name.empty() ? Loc::T("TOURNAMENT_CHAMPION") : shown.champion.name;
    championName->color.a = shown.champion.name.empty() ? 0.5f : 1;
    put(*champion, middle(shown.columns.size(), 0));
}

void TournamentBracket::Line(glm::vec2 from, glm::vec2 to, bool isDecided) {
    const float turn = (from.x + to.x) / 2;
    Stroke(from, {turn, from.y}, isDecided);
    Stroke({turn, from.y}, {turn, to.y}, isDecided);
    Stroke({turn, to.y}, to, isDecided);
}

void TournamentBracket::Stroke(glm::vec2 from, glm::vec2 to, bool isDecided) {
    const float width = isDecided ? 5 : 2;
    Image* line = Instantiate(*lineTemplate, &Owner());
    line->color = isDecided ? decided : open;
    const glm::vec2 start = glm::min(from, to) - width / 2, size = glm::abs(to - from) + width;
    line->Owner().rect->Put(Axis::Horizontal, start.x, size.x);
    line->Owner().rect->Put(Axis::Vertical, start.y, size.y);
    pieces.emplace_back(&line->Owner());
}

void TournamentBracket::Describe(Type<TournamentBracket>& type) {
    FIELD(matchTemplate).Required();
    FIELD(lineTemplate).Required();
    FIELD(champion).Required();
    FIELD(championName).Required();
    FIELD(decided).Required();
    FIELD(open).Required();
}
