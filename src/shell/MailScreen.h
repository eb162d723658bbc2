#pragma once
#include <deque>

#include "engine/ui/InputField.h"
#include "session/Mail.h"

class InboxItem;

// The player's letters: the inbox, and beside it the open letter or the one he writes.
class MailScreen : public engine::Component {
public:
    engine::Ref<InboxItem> row;  // the one that the others are copied from
    engine::Ref<engine::SceneObject> noMessagesText, readItems, composeItems, nothingOpen;
    engine::Ref<engine::Toggle> toggleAll;
    engine::Ref<engine::Button> deleteButton;
    engine::Ref<engine::Text> readFrom, readSubject, readDate, readMessage;
    engine::Ref<engine::InputField> composeTo, composeSubject, composeMessage;

    void OnStart() override;
    void OnFrame(float) override;
    void OnReadMessage(InboxItem& item);  // opens it; an open one closes
    void OnToggleAll(bool isOn);
    void OnButtonCompose();
    void OnButtonReply();
    void OnButtonDelete();  // the selected letters, else the open one
    void OnComposeSend();
    void OnComposeCancel();
    void OnButtonClose();
    static void Describe(engine::Type<MailScreen>& type);

private:
    enum class State { Compose, ViewInbox, ReadContent };
    void ChangeState(State state);
    void FillForm(const std::string& to, const std::string& subject, const std::string& text);
    void EmptyForm();
    void KeepLetter();
    void Compose(const std::string& to, const std::string& subject);  // with the text that stands there
    void GetMessages();
    void ShowMessages(const std::vector<MailLetter>& letters);
    void DeleteNext(std::deque<MailLetter> letters);
    void GiveBack(const std::string& recipient, const std::string& subject, const std::string& text);
    std::vector<InboxItem*> Rows() const;

    engine::Ref<InboxItem> open;
};

// A letter in the inbox.
class InboxItem : public engine::Component {
public:
    engine::Ref<engine::Text> fromText, subjectText, dateText;
    engine::Ref<engine::Toggle> toggle;
    engine::Ref<engine::SceneObject> highlight;  // while it is open
    engine::Color normalColor, newMessageColor;
    MailLetter letter;

    void SetData(const MailLetter& shown);
    void OnButtonReadMessage();
    static void Describe(engine::Type<InboxItem>& type);
};
