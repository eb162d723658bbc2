/*
 * Fetches, marks, deletes and sends letters through posts to message.php. The public functions
 * start coroutines, which wait for the reply and then correct the unread count, show a message or
 * call back. A letter to several players is kept as one draft but posted once for each name; each
 * success takes its name out of the draft, so what stays there is still to be sent. A post that
 * gets no answer leaves its number in `unanswered` for the next try.
 */
#include "session/Mail.h"

#include <fmt/ranges.h>

#include <map>

#include "core/base/CoroutineManager.h"
#include "core/base/Loc.h"
#include "engine/base/Strings.h"
#include "engine/net/Crypto.h"
#include "session/HeaderMenu.h"
#include "session/Kept.h"
#include "session/Player.h"
#include "session/Requests.h"

namespace GameManager {
namespace {

// "Ann, ,Bob " gives "Ann" and "Bob": empty names are dropped, but repeated ones stay.
std::vector<std::string> Recipients(const std::string& names) {
    std::vector<std::string> recipients;
    for (const std::string& name : engine::Split(names, ","))
        if (!engine::Trim(name).empty()) recipients.emplace_back(engine::Trim(name));
    return recipients;
}

void OneLessUnread() {
    // Stops at zero, as the count may be older than the letters it is lowered for.
    if (player.unreadMessages > 0) --player.unreadMessages;
}

// Records between "###", fields between ";;;".
std::vector<MailLetter> ReadLetters(const std::string& reply) {
    std::vector<MailLetter> letters;
    for (const std::string& record : engine::Split(reply, "###")) {
        auto fields = engine::Split(record, ";;;");
        // Shorter records are skipped, so an empty reply or an error text gives no letters.
        if (fields.size() < 6) continue;
        // Any last field but "0" counts as read.
        letters.push_back({fields[0], fields[1], fields[2], fields[3], fields[4], engine::Trim(fields[5]) != "0"});
    }
    return letters;
}

Routine _GetLetters(std::function<void(const std::vector<MailLetter>&)> callback) {
    const auto result = std::make_shared<NetworkingResult>();
    co_yield DoPost("message.php", FormText("action=GetMessages"), true, result);
    const Reply reply(*result);
    if (reply.IsLost()) ShowRefusal(reply);
    // Called even when the reply was lost, then with what little its text holds, so whoever waits
    // for the list gets an end. The callback must not be empty.
    callback(ReadLetters(reply.Text()));
}

Routine _ReadLetter(std::string id, bool wasRead) {
    const auto result = std::make_shared<NetworkingResult>();
    co_yield DoPost("message.php", FormText().Add("id", id).Add("action", "Read"), false, result);
    // `wasRead` is the state from before this post: a letter opened again must not lower the count
    // twice.
    if (!wasRead && !Reply(*result).IsError()) OneLessUnread();
}

Routine _DeleteLetter(std::string id, bool wasRead, std::function<void(bool)> callback) {
    const auto result = std::make_shared<NetworkingResult>();
    co_yield DoPost("message.php", FormText().Add("id", id).Add("action", "Delete"), true, result);
    // Only the start counts, in any case of letters: "Ok, deleted" is a success.
    const bool isDeleted = engine::ToUpper(Reply(*result).Text()).starts_with("OK");
    if (isDeleted && !wasRead) OneLessUnread();
    if (callback) callback(isDeleted);
}

// A letter is kept for those that have yet to get it. The player may be writing the next one by then.
void KeepWithout(const std::string& name, const std::string& subject, const std::string& text) {
    const auto kept = Kept::Get(Kept::letter);
    // Does nothing unless the draft is still this very letter; otherwise a late answer would spoil
    // the one being written.
    if (kept.size() != 3 || kept[1] != subject || kept[2] != text) return;
    std::vector<std::string> others = Recipients(kept[0]);
    std::erase(others, name);
    // From "Ann, Bob", Ann's success leaves "Bob"; Bob's then discards the draft.
    others.empty() ? Kept::Discard(Kept::letter)
                   : Kept::Set(Kept::letter, {fmt::format("{}", fmt::join(others, ", ")), subject, text});
}

// The numbers of letters that nobody has answered for. They may have arrived: who sends one again, sends it under the
// same number, and it is delivered once.
std::map<std::string, std::string> unanswered;

Routine _SendLetter(std::string name, std::string subject, std::string text,
                    std::function<void(const std::string&)> refused) {
    // Only the post gets the substitute. The draft keeps the empty subject, and KeepWithout has to
    // find the same one there.
    const std::string shown = subject.empty() ? Loc::T("MAIL_NO_SUBJECT") : subject;
    const std::string letter = fmt::format("{}\n{}\n{}", name, subject, text);
    // try_emplace keeps a number that is already there, and the fresh one is then dropped. A name
    // entered twice thus shares one number while the first post is unanswered.
    const std::string number = unanswered.try_emplace(letter, engine::Hex(engine::RandomBytes(16))).first->second;
    const auto result = std::make_shared<NetworkingResult>();
    co_yield DoPost("message.php",
                    FormText()
                        .Add("sender", player.playerName)
                        .Add("owner", name)
                        .Add("subject", shown)
                        .AddEscaped("content", text)
                        .Add("action", "SendMessage")
                        .Add("number", number),
                    true, result);
    const Reply reply(*result);
    // Any answer, even a no, settles the number; the same text sent later is a new letter with a
    // new number.
    if (!reply.IsLost()) unanswered.erase(letter);
    if (reply.IsRefused()) co_return;
    if (reply.IsOK()) {
        KeepWithout(name, subject, text);
        HeaderMenu::Instance().ShowMessageOK(Loc::T("MAIL_SENT", name));
        co_return;
    }
    HeaderMenu::Instance().ShowMessageOK(reply.Message(), [refused, name] {
        if (refused) refused(name);
    });
}

}  // namespace

void GetLetters(std::function<void(const std::vector<MailLetter>&)> callback) {
    CoroutineManager::Start(_GetLetters(std::move(callback)));
}

void ReadLetter(const MailLetter& letter) { CoroutineManager::Start(_ReadLetter(letter.id, letter.isRead)); }

void DeleteLetter(const MailLetter& letter, std::function<void(bool)> callback) {
    CoroutineManager::Start(_DeleteLetter(letter.id, letter.isRead, std::move(callback)));
}

void SendLetter(const std::string& names, const std::string& subject, const std::string& text,
                std::function<void(const std::string&)> refused) {
    // Before the posts start, since each success compares its letter with this draft. It replaces
    // the draft before it.
    Kept::Set(Kept::letter, {names, subject, text});
    for (const std::string& name : Recipients(names))
        CoroutineManager::Start(_SendLetter(name, subject, text, refused));
}

}  // namespace GameManager
