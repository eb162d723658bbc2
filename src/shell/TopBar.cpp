#include "shell/TopBar.h"

#include <algorithm>

#include "core/base/Loc.h"
#include "engine/scenefile/SceneValue.h"
#include "server/Decks.h"
#include "server/Names.h"
#include "server/Player.h"

using namespace engine;

void TopBar::Refresh() {
    const GameManager::Player& player = GameManager::player;
    const auto deck = GameManager::GetPlayerDeck();
    portrait->sprite = GameManager::GetHeroImage(deck.empty() ? 1 : deck[0]);
    epicBorder->SetActive(GameManager::IsEpicStatus(player.playerStatus));
    playerName->text = player.playerName;
    const int needed = GameManager::ExpForNextLevel(player.playerLevel);
    level->text = std::to_string(player.playerLevel);
    experience->fillAmount = needed > 0 ? std::min(1.f, float(player.playerExp) / float(needed)) : 0;
    experienceText->text = fmt::format("{}/{}", player.playerExp, needed);
    rating->text = std::to_string(player.playerRating);
    OnFrame(0);
}

void TopBar::OnFrame(float) {
    gold->text = std::to_string(GameManager::player.playerMoney);
    premium->text = std::to_string(GameManager::player.playerShadowVessarite);
}

void TopBar::Describe(Type<TopBar>& type) {
    type.Field("portrait", &TopBar::portrait).Required();
    type.Field("epicBorder", &TopBar::epicBorder).Required();
    type.Field("playerName", &TopBar::playerName).Required();
    type.Field("level", &TopBar::level).Required();
    type.Field("experience", &TopBar::experience).Required();
    type.Field("experienceText", &TopBar::experienceText).Required();
    type.Field("gold", &TopBar::gold).Required();
    type.Field("premium", &TopBar::premium).Required();
    type.Field("rating", &TopBar::rating).Required();
}

void Badge::OnFrame(float) {
    const int count =
        counts == Counts::Mail ? GameManager::player.unreadMessages : GameManager::player.guildPendingCount;
    mark->SetActive(count > 0);
    if (count > 0) mark->GetInChildren<Text>(true)[0]->text = std::to_string(std::min(count, 99));
}

void Badge::Describe(Type<Badge>& type) {
    type.Field("counts", &Badge::counts);
    type.Field("mark", &Badge::mark).Required();
}
