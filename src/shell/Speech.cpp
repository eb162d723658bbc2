/*
 * Plays spoken texts as a queue of lines, the front one being on screen or about to come. Say
 * splits a text and hangs its callback on the last line; OnNext removes the front line, and
 * ShowFirst brings the panels into step with what is left. When the speaker changes, ShowFirst
 * only sends the old panel away and starts a pause, after which OnFrame calls it again for the new
 * one.
 */
#include "shell/Speech.h"

#include <algorithm>

#include "core/CachedResources.h"
#include "core/base/Loc.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"
#include "session/GameManager.h"

using namespace engine;

namespace {

constexpr float CHANGE_SECONDS = 0.5f;  // between one speaker and the next

// Texts name their speakers by the short name.
constexpr std::pair<std::string_view, const char*> FULL_NAMES[] = {
    {"Boris", "Boris Skullcrusher"},
    {"Amber", "Amber Rain"},
    {"Victor", "Victor Heartstriker"},
    {"Gwen", "Gwenneth Truesight"},
    {"Eladwen", "Eladwen Frostmire"},
    {"Jericho", "Jericho Spellbane"},
    {"Zhanna", "Zhanna Mist"},
    {"Lance", "Lance Shadowstalker"},
    {"Serena", "Serena Thoughtripper"},
    {"Logan", "Logan Stonebreaker"},
    {"Tala", "Tala Pureheart"},
    {"Ythan", "Ythan Redhorn"},
    {"Threbin", "Threbin the Righteous"},
    {"Garth", "Garth Ravensoul"},
    {"Vess", "Vess Swifthands"},
    {"Raikka", "Raikka Spellseeker"},
};

std::string FullName(const std::string& name) {
    // The advisor's name is translated, the listed ones are lengthened, and others, the empty one
    // too, stay as written.
    if (name == "Advisor") return Loc::T("ADVISOR");
    for (const auto& [shortName, fullName] : FULL_NAMES)
        if (name == shortName) return fullName;
    return name;
}

SpritePtr PortraitOf(std::string speaker) {
    // Picture files have no spaces in their names. The short name is looked up here, not the full
    // one.
    std::erase(speaker, ' ');
    if (auto picture = CachedResources::Load<const Sprite>("campaigns/avatars/" + speaker)) return picture;
    Log::Error("Missing avatar file: {}", speaker);
    return CachedResources::Load<const Sprite>("campaigns/avatars/missing");
}

}  // namespace

Speech::Line Speech::ReadLine(std::string_view line) {
    const size_t colon = line.find(':');
    // Only the first colon divides: "Boris: Two things: run." gives "Boris" and "Two things: run."
    // Without a colon the speaker is empty, and Fill hides the portrait.
    if (colon == line.npos) return {"", std::string(line)};
    return {std::string(Trim(line.substr(0, colon))), std::string(Trim(line.substr(colon + 1)))};
}

void Speech::Say(const std::string& text, std::function<void()> heard, bool isFromRight) {
    const bool wasOpen = IsOpen();
    const size_t before = lines.size();
    for (const std::string& line : Split(text, "\n"))
        if (!Trim(line).empty()) lines.push_back(ReadLine(Trim(line)));
    // A text of blank lines leaves nothing to confirm, so its callback must run here or it would
    // never run.
    if (lines.size() == before) {
        if (heard) heard();
        return;
    }
    lines.back().isLast = true;
    lines.back().heard = std::move(heard);
    // The open text keeps its side and panels; the new lines just wait behind it.
    if (wasOpen) return;
    side = isFromRight;
    isPrologue = Scenes::ActiveName() == "campaign_dialogue";
    ShowFirst();
}

void Speech::ShowFirst() {
    shield->SetActive(IsOpen());
    if (!IsOpen()) {
        Motion().MoveOut();
        isShown = false;
        return;
    }
    const Line& line = lines.front();
    // If Boris stands on the left and Amber follows, the left panel leaves and side goes from 0 to
    // 1. The next call finds isShown false, passes this branch and moves the right panel in.
    if (isShown && line.speaker != shownSpeaker) {
        Motion().MoveOut();
        isShown = false;
        side = 1 - side;
        pause = CHANGE_SECONDS;
        return;
    }
    Fill(Panel(), line);
    if (!isShown) Motion().MoveIn();
    isShown = true;
    shownSpeaker = line.speaker;
}

void Speech::Fill(SpeechPanel& panel, const Line& line) {
    panel.portrait->Owner().SetActive(!line.speaker.empty());
    if (!line.speaker.empty()) panel.portrait->sprite = PortraitOf(line.speaker);
    panel.speaker->text = FullName(line.speaker);
    panel.words->text = line.words;
    panel.skipButton->Owner().SetActive(!line.isLast);
}

void Speech::OnFrame(float) {
    if (pause > 0 && (pause -= Clock::UnscaledDeltaTime()) <= 0) ShowFirst();
}

void Speech::OnNext() {
    if (!IsOpen() || pause > 0) return;  // the next speaker has not spoken yet
    GameManager::PressedGUIButton();
    // Taken out before pop_front destroys the line, and called last, because it may call Say and
    // must find the queue up to date.
    const auto heard = std::move(lines.front().heard);
    lines.pop_front();
    ShowFirst();
    if (heard) heard();
}

void Speech::OnSkip() {
    if (!IsOpen()) return;
    // OnNext ignores presses during a pause, so the pause has to end first.
    pause = 0;
    // Callbacks sit only on last lines, so none is lost. With A, B, C in this text and D in the
    // next, A and B go, and OnNext confirms C.
    lines.erase(lines.begin(), std::ranges::find(lines, true, &Line::isLast));
    OnNext();
}

void Speech::End() {
    lines.clear();
    pause = 0;
    ShowFirst();
}

void Speech::Describe(Type<Speech>& type) {
    FIELD(panels).Required();
    FIELD(prologuePanels).Required();
    FIELD(shield).Required();
}

void SpeechPanel::OnNext() { Owner().GetInParents<Speech>()->OnNext(); }
void SpeechPanel::OnSkip() { Owner().GetInParents<Speech>()->OnSkip(); }

void SpeechPanel::Describe(Type<SpeechPanel>& type) {
    CALL(OnNext);
    CALL(OnSkip);
    FIELD(portrait).Required();
    FIELD(speaker).Required();
    FIELD(words).Required();
    FIELD(skipButton).Required();
}
