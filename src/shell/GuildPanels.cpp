/*
 * Holds two forms of the guild screen: one founds a guild, the other edits the guild the player is
 * in. Both send their requests through GameManager and pass the outcome to hall, which shows an
 * error or reloads and redraws. A failed creation or profile save leaves the typed text in its
 * fields for another try. The settings form reads hall->Info() without a check, so it may only be
 * used once a guild is loaded.
 */
#include "shell/GuildPanels.h"

#include "core/base/Loc.h"
#include "core/ui/ChoiceButtons.h"
#include "engine/base/Strings.h"
#include "engine/scenefile/SceneValue.h"
#include "session/HeaderMenu.h"
#include "session/Names.h"
#include "session/Player.h"
#include "shell/GuildManager.h"
#include "shell/GuildWidgets.h"

using namespace engine;
using GameManager::player;

// The choice's first button is "open".
static std::string ModeOf(const ChoiceButtons& choice) {
    // Any index but 0 means invite, even the negative one of a choice with nothing selected;
    // UpdateForm therefore selects 0 before it asks.
    return std::string(choice.SelectedIndex() == 0 ? Guilds::ModeOpen : Guilds::ModeInvite);
}
static std::string ModeDescription(const std::string& mode) {
    return Loc::T(mode == Guilds::ModeOpen ? "GUILD_MODE_OPEN_DESC" : "GUILD_MODE_INVITE_DESC");
}

// --- a new guild ---

std::string GuildCreatePanel::WhatIsWrong() const {
    using Problem = Guilds::NameProblem;
    // Returns the term of the first problem found, in the order name, tag, funds, or an empty
    // string. An empty field is no problem here, so an untouched form shows no complaint about it;
    // UpdateForm keeps the confirm button off instead.
    const std::string &name = nameField->Value(), &tag = tagField->Value();
    const Problem ofName = name.empty() ? Problem::None : Guilds::CheckName(name),
                  ofTag = tag.empty() ? Problem::None : Guilds::CheckTag(tag);
    if (ofName != Problem::None) return ofName == Problem::Length ? "GUILD_NAME_LENGTH" : "GUILD_NAME_CHARS";
    if (ofTag != Problem::None) return ofTag == Problem::Length ? "GUILD_TAG_LENGTH" : "GUILD_TAG_CHARS";
    // Having exactly the cost is enough.
    return player.playerShadowVessarite < Guilds::CreateCost ? "GUILD_INSUFFICIENT_FUNDS" : "";
}

void GuildCreatePanel::UpdateForm() {
    if (joinMode->SelectedIndex() < 0) joinMode->SetSelected(0);
    const std::string &name = nameField->Value(), &tag = tagField->Value();
    const std::string wrong = WhatIsWrong();
    modeText->text = ModeDescription(ModeOf(*joinMode));
    previewText->text =
        tag.empty()
            ? ""
            : Loc::T("GUILD_PREVIEW", GameManager::FormatPlayerName(player.playerName, player.playerStatus, tag));
    feeText->text = fmt::format("<color={}>{}</color>",
                                player.playerShadowVessarite < Guilds::CreateCost ? HINDRANCE_COLOR : "yellow",
                                Loc::T("GUILD_FEE_VALUE", Guilds::CreateCost));
    errorText->text = wrong.empty() ? "" : Loc::T(wrong);
    // The emptiness of both fields is tested separately because WhatIsWrong lets it pass.
    confirmButton->interactable = wrong.empty() && !name.empty() && !tag.empty();
}

void GuildCreatePanel::OnTagChanged(const std::string& text) {
    // For "abc" the first call writes "ABC" into the field and leaves the form alone; the change
    // calls this method again, and now that the texts are equal the form is updated. Updating only
    // then keeps the preview from showing small letters.
    const std::string upper = ToUpper(text);
    upper == text ? UpdateForm() : tagField->Set(upper);  // which comes here again
}

void GuildCreatePanel::OnButtonConfirm() {
    if (!confirmButton->interactable || !IsNewPress()) return;
    // Name, tag and mode are copied before the dialog opens, so what is sent is what the question
    // named, whatever happens to the fields meanwhile.
    const std::string name = nameField->Value(), tag = Guilds::NormalizeTag(tagField->Value()),
                      fullName = GuildManager::PlainName(tag, name);
    const auto created = [self = Ref(this), fullName](const GuildResult& result) {
        if (!self) return;
        if (!result.ok) return self->hall->ShowError(result);  // the form stays as it is
        self->nameField->Set("");
        self->tagField->Set("");
        // ThenWelcome only builds a callback; the second pair of brackets runs it at once with
        // this result, which shows the message and reloads.
        self->hall->ThenWelcome(Loc::T("GUILD_CREATED", fullName))(result);
    };
    HeaderMenu::Instance().ShowMessageOKCancel(
        Loc::T("GUILD_CREATE_CONFIRM", fullName, Guilds::CreateCost),
        [name, tag, mode = ModeOf(*joinMode), created] { GameManager::CreateGuild(name, tag, mode, created); });
}

void GuildCreatePanel::OnButtonCancel() {
    if (IsNewPress()) hall->Open(GuildManager::Tab::Find);
}

void GuildCreatePanel::Describe(Type<GuildCreatePanel>& type) {
    FIELD(hall).Required();
    FIELD(nameField).Required();
    FIELD(tagField).Required();
    FIELD(joinMode).Required();
    FIELD(previewText).Required();
    FIELD(modeText).Required();
    FIELD(feeText).Required();
    FIELD(errorText).Required();
    FIELD(confirmButton).Required();
    CALL(UpdateForm);
    CALL(OnTagChanged);
    CALL(OnButtonConfirm);
    CALL(OnButtonCancel);
}

// --- the player's guild ---

void GuildSettingsPanel::Show() {
    const GuildInfo& guild = *hall->Info();
    const bool isOther = guild.id != stored.guildId;
    // A field is overwritten only if the guild is another one or the field still holds what was
    // last put there. With "Hi" stored, a field with "Hi" takes the server's new "Hello", while
    // one with "Hi all" is being edited and stays.
    if (isOther || descriptionField->Value() == stored.description) descriptionField->Set(guild.description, false);
    if (isOther || motdField->Value() == stored.motd) motdField->Set(guild.motd, false);
    // Must follow both comparisons, which need the old values.
    stored = {guild.id, guild.description, guild.motd};
    UpdateTextCounts();

    const bool isOpen = guild.joinMode == Guilds::ModeOpen;
    leaderOnly->SetActive(Guilds::CanManageGuild(guild.role));
    joinMode->SetSelected(isOpen ? 0 : 1);
    modeText->text = ModeDescription(guild.joinMode);
    // Requests can be left over from the time when the guild was by invitation; the note appears
    // only while an open guild still has some.
    noteText->text = isOpen && !guild.requests.empty() ? Loc::T("GUILD_PENDING_NOTE") : "";
}

void GuildSettingsPanel::UpdateTextCounts() {
    const auto count = [](const InputField& field, int most) {
        // Counts code points, not bytes: "é" as a single code point takes two bytes in UTF-8 but
        // counts as 1.
        return fmt::format("{}/{}", ToCodePoints(field.Value()).size(), most);
    };
    descriptionCountText->text = count(*descriptionField, Guilds::MaxDescriptionLength);
    motdCountText->text = count(*motdField, Guilds::MaxMotdLength);
}

void GuildSettingsPanel::OnModeChanged(int index) {
    const bool isOpen = index == 0;
    // Selecting the mode the guild already has sends nothing, which also covers a selection made
    // by Show.
    if (isOpen == (hall->Info()->joinMode == Guilds::ModeOpen)) return;
    // ModeOf reads the choice and not index, so the choice must already hold the new selection
    // when this is called.
    GameManager::SetGuildJoinMode(ModeOf(*joinMode),
                                  hall->Then(Loc::T(isOpen ? "GUILD_NOW_OPEN" : "GUILD_NOW_INVITE")));
}

void GuildSettingsPanel::OnButtonSave() {
    if (!IsNewPress()) return;
    // A copy, because the player may go on typing before the answer arrives.
    const Profile sent{stored.guildId, descriptionField->Value(), motdField->Value()};
    GameManager::SetGuildProfile(sent.description, sent.motd, [self = Ref(this), sent](const GuildResult& result) {
        if (!self) return;
        if (!result.ok) return self->hall->ShowError(result);  // what was typed stays
        // Must precede the reload that Then starts. Show then finds fields equal to what was sent
        // and takes the server's text for them, while anything typed since differs and is kept.
        self->stored = sent;
        self->hall->Then(Loc::T("GUILD_PROFILE_SAVED"))(result);
    });
}

void GuildSettingsPanel::OnButtonDisband() {
    if (!IsNewPress()) return;
    const GuildInfo& guild = *hall->Info();
    // Composed now, while info still describes the guild; the message is shown only after it is
    // disbanded.
    const std::string farewell = Loc::T("GUILD_DISBANDED", GuildManager::PlainName(guild.tag, guild.name));
    HeaderMenu::Instance().ShowMessageOKCancel(
        Loc::T("GUILD_DISBAND_CONFIRM"), [then = hall->ThenWelcome(farewell)] { GameManager::DisbandGuild(then); });
}

void GuildSettingsPanel::Describe(Type<GuildSettingsPanel>& type) {
    FIELD(hall).Required();
    FIELD(descriptionField).Required();
    FIELD(descriptionCountText).Required();
    FIELD(motdField).Required();
    FIELD(motdCountText).Required();
    FIELD(leaderOnly).Required();
    FIELD(joinMode).Required();
    FIELD(modeText).Required();
    FIELD(noteText).Required();
    CALL(UpdateTextCounts);
    CALL(OnModeChanged);
    CALL(OnButtonSave);
    CALL(OnButtonDisband);
}
