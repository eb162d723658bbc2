#pragma once
#include <functional>
#include <string>

#include "session/Requests.h"

// What the player has earned or must hand in: the end of a match, the progress of his quests, a tournament's deck. It
// is sent until the server has answered, also after another login or the next start of the game. Each has a number, by
// which the server counts it once however often it comes.
namespace GameManager {

// `answered` hears of the answer as long as this run of the game lasts, and whether it came `late`: after the player
// was told that he need not wait for it.
using LateAnswer = std::function<void(const Reply& reply, bool late)>;
// What two clients of one player may both send has a `number` that both know.
void SendUntilAnswered(const std::string& script, const FormText& form, LateAnswer answered, std::string number = "");

void SendUnsent();  // the session's loop: sends what is due

}  // namespace GameManager
