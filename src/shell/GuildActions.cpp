/*
 * Decides how the player can get into a guild and carries out joining, asking, inviting, leaving
 * and donating. JoinOption pairs a caption with an action, which the lists put on their buttons;
 * the action leads to ConfirmJoin, AskToJoin or a cancelled request. Results come back through the
 * callbacks that Then and ThenWelcome make. info has to be loaded before JoinOption or
 * ShowDonation is called.
 */
#include "core/base/Loc.h"
#include "engine/base/Strings.h"
#include "session/HeaderMenu.h"
#include "shell/GuildManager.h"
#include "shell/GuildPopups.h"
#include "shell/GuildWidgets.h"

using namespace engine;

// What the player can do about becoming a member there, if anything.
std::optional<GuildManager::Option> GuildManager::JoinOption(const GuildSummary& guild) {
    // The order matters: pending invitations and requests are looked at before the member count,
    // so a request to a guild that has filled up can still be cancelled. A full guild gets a
    // caption with no action.
    if (info->inGuild) return {};
    if (guild.pending == "invite") return Option{Loc::T("GUILD_ACCEPT"), [this, guild] { ConfirmJoin(guild); }};
    if (guild.pending == "request")
        return Option{Loc::T("GUILD_CANCEL_REQUEST"),
                      [this, id = guild.id] { GameManager::CancelGuildRequest(id, Then()); }};
    if (guild.memberCount >= Guilds::MaxMembers) return Option{Loc::T("GUILD_FULL"), {}, false};
    if (guild.joinMode != Guilds::ModeOpen)
        return Option{Loc::T("GUILD_REQUEST"), [this, guild] { AskToJoin(guild); },
                      info->myRequests.size() < size_t(Guilds::MaxRequests)};
    return Option{Loc::T("GUILD_JOIN"), [this, guild] { ConfirmJoin(guild); }};
}

void GuildManager::ConfirmJoin(const GuildSummary& guild) {
    const std::string name = PlainName(guild.tag, guild.name);
    HeaderMenu::Instance().ShowMessageOKCancel(Loc::T("GUILD_JOIN_CONFIRM", name),
                                               [guild, then = ThenWelcome(Loc::T("GUILD_WELCOME", name))] {
                                                   // The guild was copied when the question was asked,
                                                   // so the choice doesn't depend on a list that is
                                                   // redrawn meanwhile.
                                                   if (guild.pending == "invite")
                                                       GameManager::AcceptGuildInvitation(guild.id, then);
                                                   else
                                                       GameManager::JoinGuild(guild.id, then);
                                               });
}

void GuildManager::AskToJoin(const GuildSummary& guild) {
    const std::string welcome = Loc::T("GUILD_WELCOME", PlainName(guild.tag, guild.name));
    GameManager::RequestToJoinGuild(guild.id, [joined = ThenWelcome(welcome),
                                               asked = Then(Loc::T("GUILD_REQUEST_SENT"))](const GuildResult& result) {
        // The server may take him in at once instead of noting a request. A failure goes to asked
        // as well.
        result.ok&& result.Line(1) == "joined" ? joined(result) : asked(result);
    });
}

void GuildManager::Invite() {
    const std::string name(Trim(inputField->Value()));
    if (name.empty()) return;
    GameManager::InviteToGuild(name, [self = Ref(this)](const GuildResult& result) {
        if (!self) return;
        // After a failure the name stays in the field and can be corrected.
        if (result.ok) self->inputField->Set("", false);
        const bool hasJoined = result.ok && result.Line(1) == "joined";
        self->Then(hasJoined ? Loc::T("GUILD_INVITE_JOINED", result.Line(2)) : Loc::T("GUILD_INVITE_SENT"))(result);
    });
}

void GuildManager::OnButtonLeave() {
    if (!info || !info->inGuild || !IsNewPress()) return;
    // Written now, while info still describes the guild he is about to leave.
    const std::string farewell = Loc::T("GUILD_LEFT", PlainName(info->tag, info->name));
    HeaderMenu::Instance().ShowMessageOKCancel(Loc::T("GUILD_LEAVE_CONFIRM"),
                                               [then = ThenWelcome(farewell)] { GameManager::LeaveGuild(then); });
}

void GuildManager::OnButtonDonate() {
    if (info && info->inGuild && IsNewPress()) donatePanel->Open();
}

void GuildManager::ShowDonation(const GuildDonation& donation) {
    info->level = donation.level;
    info->xp = donation.xp;
    info->xpNeeded = donation.xpNeeded;
    info->donateRemaining = donation.remaining;
    // Redraws just when these figures are on display; otherwise ShowMembers reads them from info
    // the next time.
    if (currentTab == Tab::Members && !viewing) ShowTab(currentTab);
}
