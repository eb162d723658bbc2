/*
 * Shows spoken lines one at a time from a queue whose front is the line on screen. Say adds to the
 * back, OnNext drops the front and OnSkip empties the queue, and both tell the listeners. Show
 * brings the window in line with the queue and hides it when the queue is empty, so it must follow
 * each change of the front.
 */
#include "matchscreen/AvatarMessage.h"

#include "core/CachedResources.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/scenefile/SceneValue.h"
#include "server/GameManager.h"

using namespace engine;

void AvatarMessage::Say(const std::string& text, std::function<void()> heard) {
    const bool isSpeaking = !lines.empty();
    const size_t before = lines.size();
    for (const std::string& part : Split(text, "\n")) {
        const std::string line(Trim(part));
        if (line.empty()) continue;
        // Only the first colon splits: "Guard: Halt: who goes?" is said by Guard with the words
        // "Halt: who goes?".
        const size_t colon = line.find(':');
        if (colon == line.npos)
            lines.push_back({"", line, {}});
        else
            lines.push_back({line.substr(0, colon), std::string(Trim(line.substr(colon + 1))), {}});
    }
    // Text with nothing to say counts as heard at once, even while earlier lines wait.
    if (lines.size() == before) {
        if (heard) heard();
        return;
    }
    // Sits on the last line of the text, so it is called once the whole text has been passed.
    lines.back().heard = std::move(heard);
    // The line on screen stays as it is; there is now a second one, so skipping makes sense.
    if (isSpeaking)
        skipButton->Owner().SetActive(true);
    else
        Show();
}

void AvatarMessage::Show() {
    Owner().SetActive(!lines.empty());
    if (lines.empty()) return;
    const Line& line = lines.front();
    std::string file = line.speaker;
    // "Old Guard" looks for the picture OldGuard.
    std::erase(file, ' ');
    auto picture = CachedResources::Load<const Sprite>("campaigns/avatars/" + file);
    if (!picture) {
        Log::Error("Missing avatar file: {}", file);
        picture = CachedResources::Load<const Sprite>("campaigns/avatars/missing");
    }
    portrait->sprite = picture;
    speaker->text = line.speaker;
    words->text = line.words;
    skipButton->Owner().SetActive(lines.size() > 1);
}

void AvatarMessage::OnNext() {
    GameManager::PressedGUIButton("click");
    if (lines.empty()) return;
    // Taken out before the line is destroyed, and called last, so that it can safely call Say
    // again.
    const auto heard = std::move(lines.front().heard);
    lines.pop_front();
    Show();
    if (heard) heard();
}

void AvatarMessage::OnSkip() {
    GameManager::PressedGUIButton("click");
    // The queue is emptied first, so lines that a listener adds are kept and shown.
    const auto skipped = std::exchange(lines, {});
    Show();
    for (const Line& line : skipped)
        if (line.heard) line.heard();
}

void AvatarMessage::Close() {
    // Listeners of the dropped lines aren't called.
    lines.clear();
    Show();
}

void AvatarMessage::Describe(Type<AvatarMessage>& type) {
    type.Field("portrait", &AvatarMessage::portrait).Required();
    type.Field("speaker", &AvatarMessage::speaker).Required();
    type.Field("words", &AvatarMessage::words).Required();
    type.Field("skipButton", &AvatarMessage::skipButton).Required();
    type.Call("OnNext", &AvatarMessage::OnNext);
    type.Call("OnSkip", &AvatarMessage::OnSkip);
}
