#include "shell/Announcement.h"

#include "engine/base/Strings.h"
#include "engine/net/OpenUrl.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"
#include "session/Content.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "shell/SceneButton.h"

using namespace engine;

void Announcement::OnStart() {
    const AnnouncementDetails& news = GameManager::content.announcement;
    if (news.texture) image->texture = news.texture;
    title->text = news.title;
    contents->text = news.content;
    if (!news.buttonLabel.empty()) buttonLabel->text = news.buttonLabel;
    HeaderMenu::Instance().HideHeader();
    HeaderMenu::Instance().closeTopmost = [this] {
        OnClose();
        return true;
    };
}

void Announcement::OnButton() {
    const std::string link(Trim(GameManager::content.announcement.buttonUrl));
    if (link.empty()) return OnClose();
    GameManager::PressedGUIButton();
    OpenUrl(link);
}

void Announcement::OnClose() {
    GameManager::PressedGUIButton();
    const std::string home = SceneButton::HomeScene();
    GameManager::LoadScene(Scenes::Exists(home) ? home : "MainMenu");
}

void Announcement::Describe(Type<Announcement>& type) {
    FIELD(image).Required();
    FIELD(title).Required();
    FIELD(contents).Required();
    FIELD(buttonLabel).Required();
    CALL(OnButton);
    CALL(OnClose);
}

void Vote::OnStart() {
    const VoteDetails& vote = GameManager::content.vote;
    title->text = vote.title;
    contents->text = vote.content;
    closeDate->text = vote.closeDate;
    combobox->SetItems(vote.options);
    if (vote.voteIndex >= 0 && size_t(vote.voteIndex) < vote.options.size()) combobox->Select(vote.voteIndex, false);
    more->SetActive(!Trim(vote.buttonUrl).empty());
    HeaderMenu::Instance().HideHeader();
    HeaderMenu::Instance().closeTopmost = [this] {
        OnClose();
        return true;
    };
}

void Vote::OnFrame(float) {
    if (GameManager::content.vote.texture) image->texture = GameManager::content.vote.texture;
}

void Vote::OnButtonVote() {
    GameManager::PressedGUIButton();
    GameManager::content.vote.voteIndex = combobox->Selected();
    HeaderMenu::Instance().ShowVoteButton(true, false);
    GameManager::VoteSubmit(combobox->Selected());
}

void Vote::OnButton() {
    GameManager::PressedGUIButton();
    OpenUrl(std::string(Trim(GameManager::content.vote.buttonUrl)));
}

void Vote::OnClose() {
    GameManager::PressedGUIButton();
    SceneButton::GoToLastMenu();
}

void Vote::Describe(Type<Vote>& type) {
    FIELD(image).Required();
    FIELD(title).Required();
    FIELD(contents).Required();
    FIELD(closeDate).Required();
    FIELD(combobox).Required();
    FIELD(more).Required();
    CALL(OnButtonVote);
    CALL(OnButton);
    CALL(OnClose);
}
