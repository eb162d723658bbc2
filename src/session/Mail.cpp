#include "session/Mail.h"

#include "core/base/CoroutineManager.h"
#include "core/base/Loc.h"
#include "engine/base/Strings.h"
#include "session/HeaderMenu.h"
#include "session/Player.h"
#include "session/Requests.h"

namespace GameManager {
namespace {

void OneLessUnread() {
    if (player.unreadMessages > 0) --player.unreadMessages;
}

// Records between "###", fields between ";;;".
std::vector<MailLetter> ReadLetters(const std::string& reply) {
    std::vector<MailLetter> letters;
    for (const std::string& record : engine::Split(reply, "###")) {
        auto fields = engine::Split(record, ";;;");
        if (fields.size() < 6) continue;
        letters.push_back({fields[0], fields[1], fields[2], fields[3], fields[4], engine::Trim(fields[5]) != "0"});
    }
    return letters;
}

Routine _GetLetters(std::function<void(const std::vector<MailLetter>&)> callback) {
    const auto result = std::make_shared<NetworkingResult>();
    co_yield DoPost("message.php", FormText("action=GetMessages"), true, result);
    callback(ReadLetters(result->response));
}

Routine _ReadLetter(std::string id, bool wasRead) {
    const auto result = std::make_shared<NetworkingResult>();
    co_yield DoPost("message.php", FormText().Add("id", id).Add("action", "Read"), false, result);
    if (!wasRead) OneLessUnread();
}

Routine _DeleteLetter(std::string id, bool wasRead, std::function<void(bool)> callback) {
    const auto result = std::make_shared<NetworkingResult>();
    co_yield DoPost("message.php", FormText().Add("id", id).Add("action", "Delete"), true, result);
    const bool isDeleted = engine::ToUpper(result->response).starts_with("OK");
    if (isDeleted && !wasRead) OneLessUnread();
    if (callback) callback(isDeleted);
}

Routine _SendLetter(std::string name, std::string subject, std::string text,
                    std::function<void(const std::string&)> refused) {
    const auto result = std::make_shared<NetworkingResult>();
    co_yield DoPost("message.php",
                    FormText()
                        .Add("sender", player.playerName)
                        .Add("owner", name)
                        .Add("subject", subject)
                        .AddEscaped("content", text)
                        .Add("action", "SendMessage"),
                    true, result);
    const Reply reply(result->response);
    if (reply.IsRefused()) co_return;
    if (reply.IsOK()) {
        HeaderMenu::Instance().ShowMessageOK(Loc::T("MAIL_SENT", name));
        co_return;
    }
    HeaderMenu::Instance().ShowMessageOK(reply.Text(), [refused, name] {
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
    for (const std::string& name : engine::Split(names, ",")) {
        const std::string recipient(engine::Trim(name));
        if (!recipient.empty())
            CoroutineManager::Start(
                _SendLetter(recipient, subject.empty() ? Loc::T("MAIL_NO_SUBJECT") : subject, text, refused));
    }
}

}  // namespace GameManager
