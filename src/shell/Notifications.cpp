#include "shell/Notifications.h"

#include "engine/base/Clock.h"
#include "engine/scenefile/SceneValue.h"

using namespace engine;

void Notifications::Clear() {
    waiting.clear();
    remaining = 0;
    panel->MoveOut();
}

void Notifications::OnFrame(float) {
    if (remaining > 0 && (remaining -= Clock::UnscaledDeltaTime()) <= 0) panel->MoveOut();
    if (waiting.empty() || panel->Owner().ActiveSelf()) return;
    const Notice notice = std::move(waiting.front());
    waiting.pop_front();
    message->text = notice.text;
    message->style.tags = notice.isRich;
    icon->sprite = icons.at(notice.icon);
    remaining = notice.seconds;
    panel->Get<Image>()->color.a = notice.isQuiet ? 0.71f : 1;
    panel->MoveIn();
}

void Notifications::Describe(Type<Notifications>& type) {
    FIELD(panel).Required();
    FIELD(icon).Required();
    FIELD(message).Required();
    FIELD(icons).Required();
}
