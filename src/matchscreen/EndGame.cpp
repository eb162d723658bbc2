#include "matchscreen/EndGame.h"

#include <fmt/format.h>

#include "cardmodel/CardIds.h"
#include "core/AudioManager.h"
#include "core/CachedResources.h"
#include "core/base/Loc.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/text/Markup.h"
#include "match/GameModel.h"
#include "match/MatchStats.h"
#include "matchscreen/NetworkMatch.h"
#include "matchscreen/Practice.h"
#include "matchscreen/StatsAnimator.h"
#include "presentation/cards/CardText.h"
#include "session/Decks.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Lobby.h"
#include "session/Match.h"
#include "session/RealTimeLink.h"
#include "session/Session.h"
#include "session/TestGame.h"
#include "shell/SceneButton.h"

using namespace engine;

namespace {

constexpr int HERO_COUNT = 20;
constexpr float SECONDS_IN_A_TOURNAMENT = 4;  // its next round doesn't wait

// A test game brings nothing, and ends where it began.
bool IsPractice() { return !TestGame::IsActive() && GameManager::match.mid == 0 && GameManager::match.qid == 0; }

void ReportResult(std::string_view endType) {
    if (endType == "victory") return GameManager::EndGameVictory();
    if (endType == "draw") return GameManager::EndGameDraw();
    GameManager::EndGameLoss();
    GameManager::LinkLeaveGameRoom();
}

void LeaveMatch() {
    if (GameManager::match.mid != 0) return GameManager::ReturnFromMatch();
    GameManager::LoadScene(IsPractice() ? "MainMenu" : SceneButton::HomeScene());
}

std::string HeroName(int hero) {
    const auto entry = cards::CardText::TryGet(fmt::format("va{:03}", hero));
    return entry ? entry->name : "";
}

Card Winner(std::string_view endType) {
    if (endType == "draw") return Card();
    const GameManager::Match& match = GameManager::match;
    const bool isPlayers =
        match.mpIsObserving ? match.NamesAreEqual(match.mpVictor, match.mpName1) : endType == "victory";
    return GameModel::GetHero(isPlayers ? OwnerSideEnum::Player : OwnerSideEnum::Enemy);
}

}  // namespace

void EndGame::Show(std::string_view endType) {
    // Whoever wins, it is a victory to those who watched.
    const bool isWatched = GameManager::match.mpIsObserving && endType != "draw";
    const bool isVictory = endType == "victory" || isWatched;
    title->text = isWatched ? Loc::T("GAME_WINNER", EscapeMarkup(GameManager::match.mpVictor))
                            : Loc::T(isVictory             ? "GAME_VICTORY"
                                     : endType == "defeat" ? "GAME_DEFEAT"
                                                           : "GAME_TIE");
    title->color = isVictory ? Color{0.95f, 0.74f, 0.38f, 1} : Color{0.78f, 0.9f, 0.98f, 1};
    ShowWinner(Winner(endType), isVictory);
    background->texture = CachedResources::Load<Texture>(isVictory ? "backgrounds/victory" : "backgrounds/defeat");
    ShowStatistics();
    OfferHeroes();
    nextMatch->SetActive(IsPractice());
    const bool isTest = TestGame::IsActive();
    noRewards->SetActive(isTest);
    okLabel->SetTerm(isTest ? "DB_REMATCH" : IsPractice() ? "GAME_PLAY_AGAIN" : "OK");
    if (isTest || IsPractice()) quitLabel->SetTerm(isTest ? "DB_DECK_BUILDER" : "MENU_HOME");
    leavesAfter = GameManager::match.mid != 0 && GameManager::match.tid != 0 ? SECONDS_IN_A_TOURNAMENT : 0;
    Owner().SetActive(true);
    if (!isTest) ReportResult(endType);

    AudioManager& music = AudioManager::Instance();
    music.ClearPlayList();
    music.Stop(false);
    music.AddSongToPlayList(isVictory ? "Victory" : "Failure", false);
    music.Play(false);
}

// In the light of a victory, or in the glow of what he has left behind.
void EndGame::ShowWinner(Card hero, bool isVictory) {
    if (hero)
        winnersPicture->sprite = CachedResources::Load<const Sprite>(
            fmt::format("HeroArt/hero_{}", CardIds::HeroNumber(CardNumberInfo(*hero).CardNumberAndSet)));
    winner->SetActive(hero && winnersPicture->sprite);
    winnersName->Owner().SetActive(bool(hero));
    if (hero) winnersName->text = hero->GetCardName();
    rays->color = isVictory ? Color{1, 0.86f, 0.5f, 0.8f} : Color{0.1f, 0.02f, 0.05f, 0.7f};
}

void EndGame::ShowStatistics() {
    MatchStats::Instance().End();
    const bool isPaid = !TestGame::IsActive() && !GameManager::match.mpIsObserving && !GameManager::session.isOffline;
    Get<StatsAnimator>()->Show(isPaid);
    if (GameManager::match.mid == 0) return;
    for (const auto& [column, side] : {std::pair("Value", OwnerSideEnum::Player), {"Other", OwnerSideEnum::Enemy}}) {
        Text& name = *sidesText->Child(column)->Get<Text>();
        name.SetTerm({});
        name.text = NetworkMatch::NameOf(side);
    }
}

void EndGame::OfferHeroes() {
    std::vector<std::string> names{Loc::T("GAME_ANY_HERO")};
    for (int hero = 1; hero <= HERO_COUNT; ++hero) names.push_back(HeroName(hero));
    opponentsHero->SetItems(names);
    opponentsHero->Select(0, false);
    names[0] = Loc::T("DRAFT_YOUR_DECK");
    playersHero->SetItems(names);
    playersHero->Select(Practice::LentHero(), false);
    ShowHeroes();
}

void EndGame::ShowHeroes() {
    const auto portrait = [](int hero) {
        return CachedResources::Load<const Sprite>(hero ? fmt::format("GUI/hero{}r", hero) : "GUI/hero_horder");
    };
    const int lent = playersHero->Selected();
    playersPortrait->sprite = portrait(lent ? lent : CardIds::GetNormalizedHero(GameManager::decks.playerDeck, false));
    opponentsPortrait->sprite = portrait(opponentsHero->Selected());
}

void EndGame::OnButtonOK() {
    GameManager::PressedGUIButton("click");
    AudioManager::Instance().Stop(false);
    if (TestGame::IsActive()) return TestGame::Rematch();
    leavesAfter = 0;
    if (!IsPractice()) return LeaveMatch();
    Practice::Choose(playersHero->Selected(), opponentsHero->Selected());
    GameManager::LoadScene("Gameplay");
}

void EndGame::OnButtonQuit() {
    GameManager::PressedGUIButton("click");
    if (IsPractice()) return LeaveMatch();
    if (!TestGame::IsActive()) return HeaderMenu::Instance().Exit();
    AudioManager::Instance().Stop(false);
    TestGame::Finish();
}

void EndGame::OnFrame(float seconds) {
    if (leavesAfter > 0 && (leavesAfter -= seconds) <= 0) LeaveMatch();
}

void EndGame::Describe(Type<EndGame>& type) {
    FIELD(background).Required();
    FIELD(winner).Required();
    FIELD(winnersPicture).Required();
    FIELD(winnersName).Required();
    FIELD(rays).Required();
    FIELD(playersPortrait).Required();
    FIELD(opponentsPortrait).Required();
    FIELD(title).Required();
    FIELD(sidesText).Required();
    FIELD(playersHero).Required();
    FIELD(opponentsHero).Required();
    FIELD(nextMatch).Required();
    FIELD(noRewards).Required();
    FIELD(okLabel).Required();
    FIELD(quitLabel).Required();
    CALL(ShowHeroes);
    CALL(OnButtonOK);
    CALL(OnButtonQuit);
}
