/*
 * Builds the lists of the guild window: guilds to find, another guild's members, the own members,
 * requests and invitations. The Show methods share one pattern: set up the bottom bar, refill
 * rows, and call ShowRows, which hands them to the one list on the screen. A row holds either a
 * heading or a function that fills a cell. These functions run later, when the list asks for a
 * cell, so they carry copies of the guild or player they show. Presses lead to GameManager or to
 * the actions for joining.
 */
#include <algorithm>

#include "core/base/Loc.h"
#include "engine/base/Strings.h"
#include "engine/text/Markup.h"
#include "session/HeaderMenu.h"
#include "session/Names.h"
#include "session/Player.h"
#include "session/RealTimeLink.h"
#include "shell/GuildManager.h"
#include "shell/GuildPopups.h"
#include "shell/GuildWidgets.h"

using namespace engine;

namespace {

constexpr std::string_view SEPARATOR = "  -  ";
constexpr float ROW_HEIGHT = 92, HEADING_HEIGHT = 52;

// Tag and name are written by players, so both are escaped and just the bold tags around the
// guild's tag work as markup.
std::string ColoredName(std::string_view tag, std::string_view name) {
    return fmt::format("<b>[{}]</b> {}", EscapeMarkup(tag), EscapeMarkup(name));
}

std::string MembersAndMode(int memberCount, std::string_view joinMode) {
    const bool isOpen = joinMode == Guilds::ModeOpen;
    return fmt::format("{}{}<color={}>{}</color>", Loc::T("GUILD_MEMBERS_LINE", memberCount, Guilds::MaxMembers),
                       SEPARATOR, isOpen ? "#66ff66" : "#bbbbbb",
                       Loc::T(isOpen ? "GUILD_MODE_OPEN" : "GUILD_MODE_INVITE"));
}

// Serves both as the sort key in ShowMembers and as the index into RoleLabel's terms. A role that
// is neither leader nor officer counts as member.
int RoleOrder(std::string_view role) { return role == Guilds::RoleLeader ? 0 : role == Guilds::RoleOfficer ? 1 : 2; }

std::string RoleLabel(std::string_view role) {
    constexpr const char* TERMS[] = {"GUILD_ROLE_LEADER", "GUILD_ROLE_OFFICER", "GUILD_ROLE_MEMBER"};
    const int order = RoleOrder(role);
    const std::string label = Loc::T(TERMS[order]);
    return order < 2 ? "<color=yellow>" + label + "</color>" : label;
}

// Brings its own separator, so that the caller can append it as it is and nothing dangles when the
// age is unknown.
std::string LastOnlineLabel(const GuildMember& member, bool isOnline) {
    const std::string age = Guilds::FormatLastOnline(member.lastOnline);
    if (isOnline) return fmt::format("{}<color=#66ff66>{}</color>", SEPARATOR, Loc::T("GUILD_ONLINE"));
    return age.empty() ? "" : std::string(SEPARATOR) + Loc::T("GUILD_LAST_ONLINE", age);
}

bool IsPlayer(const GuildMember& member) { return member.userId == GameManager::player.playerId; }

void ShowProfile(const std::string& name) { HeaderMenu::Instance().ShowPlayerProfile(name); }

}  // namespace

// Shows whatever stands in rows, or the given term when there is nothing. The three callbacks read
// rows at the time they are called, so a change of rows needs another call of this method.
void GuildManager::ShowRows(const char* whyEmpty) {
    emptyPanel->SetActive(rows.empty());
    if (rows.empty()) emptyText->SetTerm(whyEmpty);
    list->count = [this] { return int(rows.size()); };
    // A row without a fill function is a heading: one heading and two guilds take 52 + 92 + 92 =
    // 236.
    list->cellSize = [this](int i) { return rows[size_t(i)].fill ? ROW_HEIGHT : HEADING_HEIGHT; };
    list->cell = [this](int i) {
        const Row& row = rows[size_t(i)];
        // Headings and items come from different templates, and the next line relies on getting
        // the matching kind: an item has a GuildListItem, a heading its Text.
        SceneObject* cell = list->Reuse(row.fill ? rowTemplate->Owner() : headingTemplate->Owner());
        row.fill ? row.fill(*cell->Get<GuildListItem>()) : void(cell->Get<Text>()->text = row.heading);
        return cell;
    };
    Layout::Update();  // the rows cut their texts to the width they have
    // Tab and guild together tell which list this is. Reload gets true when the same one is drawn
    // again, as after a declined invitation, and false when going from one guild's members to
    // another's.
    const std::pair listing(currentTab, viewing ? viewing->guild.id : std::string());
    list->Reload(std::exchange(listed, listing) == listing);
}

// --- guilds ---

void GuildManager::ShowFind() {
    ShowBottomBar("GUILD_SEARCH_PLACEHOLDER", "Search");
    rows.clear();
    // The invitations come first and end with a heading for the guilds that follow.
    if (!info->myInvitations.empty()) ShowInvitations();
    for (const GuildSummary& guild : guildList) {
        std::string sub = MembersAndMode(guild.memberCount, guild.joinMode);
        // Guilds at level 0 show no level; the others have it in front of members and mode.
        if (guild.level > 0) sub = Loc::T("GUILD_LEVEL", guild.level) + std::string(SEPARATOR) + sub;
        rows.push_back({"", [this, guild, sub](GuildListItem& row) {
                            row.Setup(ColoredName(guild.tag, guild.name), sub);
                            row.SetRowClick([this, id = guild.id] { OpenGuildView(id); });
                            // Asked when the cell is filled, so it goes by what info says then. A
                            // player who is in a guild gets no button.
                            if (const auto option = JoinOption(guild))
                                row.SetButton1(option->caption, option->action, option->isEnabled);
                            if (!guild.description.empty())
                                row.SetSubTextCut(sub + std::string(SEPARATOR), guild.description);
                        }});
    }
    // Fifty guilds or more are taken for a list that was cut off, and a last heading tells so.
    if (guildList.size() >= 50) rows.push_back({Loc::T("GUILD_LIST_CAPPED", guildList.size()), {}});
    ShowRows(search.empty() ? "GUILD_LIST_EMPTY" : "GUILD_SEARCH_EMPTY");
    if (!info->myRequests.empty())
        counterText->text = Loc::T("GUILD_REQUEST_COUNTER", info->myRequests.size(), Guilds::MaxRequests);
}

// Adds to rows without clearing them, so the caller does that first. Two invitations make four
// rows: the title, the two, and the heading for the guilds below.
void GuildManager::ShowInvitations() {
    rows.push_back({Loc::T("GUILD_INVITATIONS_TITLE"), {}});
    for (const GuildSummary& guild : info->myInvitations) {
        rows.push_back({"", [this, guild](GuildListItem& row) {
                            row.Setup(ColoredName(guild.tag, guild.name),
                                      Loc::T("GUILD_INVITED_BY", EscapeMarkup(guild.inviter)));
                            row.SetRowClick([this, id = guild.id] { OpenGuildView(id); });
                            row.SetButton1(Loc::T("GUILD_ACCEPT"), [this, guild] { ConfirmJoin(guild); });
                            row.SetButton2(Loc::T("GUILD_DECLINE"),
                                           [this, id = guild.id] { GameManager::DeclineGuildInvitation(id, Then()); });
                        }});
    }
    rows.push_back({Loc::T("GUILDS_TITLE"), {}});
}

void GuildManager::OpenGuildView(const std::string& guildId) {
    // Each opening takes a new number, and a reply counts only while its number is the latest. If
    // guild A is opened with 1 and then B with 2, A's late reply is dropped and can't replace B.
    GameManager::ViewGuild(guildId, [self = Ref(this), view = ++views](const auto& guild, const GuildResult& result) {
        if (!self || view != self->views) return;  // he has gone elsewhere
        if (guild) {
            self->viewing = guild;
            return self->ShowGuildView();
        }
        self->ShowError(result);
        self->Reload();
    });
}

// Needs viewing to be set, as OpenGuildView does just before the call.
void GuildManager::ShowGuildView() {
    const GuildSummary& guild = viewing->guild;
    ShowBottomBar();
    guildHeader->Setup(ColoredName(guild.tag, guild.name), guild.description,
                       MembersAndMode(guild.memberCount, guild.joinMode), "");
    guildHeader->SetLevel(guild.level, guild.xp, guild.xpNeeded);
    rows.clear();
    // The names that are online are fetched for the player's own guild in ShowMembers; here the
    // time of the last visit has to do, except for the player himself.
    for (const GuildMember& member : viewing->members)
        AddMemberRow(member, IsPlayer(member) || Guilds::IsRecentlyOnline(member.lastOnline),
                     [name = member.name] { ShowProfile(name); });
    ShowRows("GUILD_SEARCH_EMPTY");
    viewBackButton->Owner().SetActive(true);
    // Without an option, as for a player who is in a guild already, the join button isn't switched
    // on.
    if (const auto option = JoinOption(guild)) {
        viewJoinButton->Owner().SetActive(true);
        viewJoinButton->interactable = option->isEnabled;
        viewJoinButton->Owner().GetInChildren<Text>(true)[0]->text = option->caption;
    }
}

void GuildManager::OnButtonViewBack() {
    if (IsNewPress()) ShowTab(Tab::Find);
}

void GuildManager::OnButtonViewJoin() {
    // The option is worked out again at the press, since info may have changed after drawing. A
    // full guild's option has an empty action, and calling that would throw.
    const auto option = viewing ? JoinOption(viewing->guild) : std::nullopt;
    if (option && option->action && IsNewPress()) option->action();
}

// --- the player's guild ---

void GuildManager::ShowMembers() {
    guildHeader->Setup(ColoredName(info->tag, info->name), info->description,
                       MembersAndMode(info->memberCount, info->joinMode) + std::string(SEPARATOR) +
                           Loc::T(info->role == Guilds::RoleLeader    ? "GUILD_YOU_ARE_LEADER"
                                  : info->role == Guilds::RoleOfficer ? "GUILD_YOU_ARE_OFFICER"
                                                                      : "GUILD_YOU_ARE_MEMBER"),
                       info->motd);
    guildHeader->SetLevel(info->level, info->xp, info->xpNeeded);
    // A negative remainder hides the donate button; at 0 it still shows.
    guildHeader->donateButton->SetActive(info->donateRemaining >= 0);
    ShowBottomBar();
    leaveButton->Owner().SetActive(Guilds::CanLeave(info->role));
    // The bar would be empty without the leave button, so both go by the same condition.
    bottomBar->SetActive(Guilds::CanLeave(info->role));

    onlineNames = GameManager::GetGuildOnlineNames();
    // Any of three signs is enough: being the player himself, standing among the online names,
    // which are looked up in lower case, or a recent visit.
    const auto isOnline = [this](const GuildMember& member) {
        return IsPlayer(member) || onlineNames.contains(ToLower(member.name)) ||
               Guilds::IsRecentlyOnline(member.lastOnline);
    };
    // A copy is sorted, so info keeps the order it came in.
    std::vector<GuildMember> members = info->members;
    std::ranges::sort(members, {}, [&](const GuildMember& member) {
        // Compared from left to right, and false sorts before true: an offline leader stands above
        // an online officer, and among plain members an online "bob" above an offline "Ann".
        return std::tuple(RoleOrder(member.role), !isOnline(member), ToLower(member.name));
    });
    rows.clear();
    for (const GuildMember& member : members) {
        // Pressing opens the menu where the player's role has some power over that member. His own
        // row and the others lead to the profile.
        const bool isManaged = !IsPlayer(member) && GuildMemberMenu::HasActions(info->role, member.role);
        AddMemberRow(member, isOnline(member),
                     [this, member, isManaged] { isManaged ? memberMenu->OpenFor(member) : ShowProfile(member.name); });
    }
    ShowRows("GUILD_SEARCH_EMPTY");
}

// Shared by the own guild and a viewed one; the caller decides what a press does. isOnline is
// fixed when the row is made and stays so until the list is built again.
void GuildManager::AddMemberRow(const GuildMember& member, bool isOnline, std::function<void()> press) {
    rows.push_back({"", [member, isOnline, press = std::move(press)](GuildListItem& row) {
                        const std::string you = IsPlayer(member) ? " " + Loc::T("GUILD_YOU") : "";
                        row.Setup(GameManager::FormatPlayerName(member.name, member.status, "") + you,
                                  RoleLabel(member.role) + std::string(SEPARATOR) +
                                      Loc::T("GUILD_JOINED_DATE", EscapeMarkup(member.joined)) + ", " +
                                      Loc::T("GUILD_RATING", member.rating) + LastOnlineLabel(member, isOnline));
                        row.SetHero(member.hero, member.status);
                        row.SetOnline(isOnline);
                        row.SetRowClick(press);
                    }});
}

void GuildManager::ShowRequests() {
    ShowBottomBar();
    // A full guild can't approve anyone, so that button is disabled, while rejecting still works.
    const bool isFull = info->memberCount >= Guilds::MaxMembers;
    rows.clear();
    for (const GuildPendingPlayer& player : info->requests) {
        rows.push_back({"", [this, player, isFull](GuildListItem& row) {
                            row.Setup(EscapeMarkup(player.name),
                                      Loc::T("GUILD_REQUESTED_DATE", EscapeMarkup(player.date)));
                            row.SetButton1(
                                Loc::T("GUILD_APPROVE"),
                                [this, id = player.userId] { GameManager::ApproveGuildRequest(id, Then()); }, !isFull);
                            row.SetButton2(Loc::T("GUILD_REJECT"),
                                           [this, id = player.userId] { GameManager::RejectGuildRequest(id, Then()); });
                        }});
    }
    ShowRows("GUILD_REQUESTS_EMPTY");
    if (isFull && !info->requests.empty()) counterText->text = Loc::T("GUILD_REQUESTS_FULL");
    // The bar has nothing but the counter to show here, so it appears just when a full guild has
    // requests waiting.
    bottomBar->SetActive(!counterText->text.empty());
}

void GuildManager::ShowInvites() {
    const size_t open = info->invites.size();
    // At the limit the field for inviting is disabled and the counter gets a note. Cancelling one
    // invitation brings the number below the limit, and the next drawing enables the field again.
    const bool isAtLimit = open >= size_t(Guilds::MaxInvites);
    ShowBottomBar("GUILD_INVITE_PLACEHOLDER", "GUILD_INVITE", !isAtLimit);
    rows.clear();
    for (const GuildPendingPlayer& player : info->invites) {
        rows.push_back({"", [this, player](GuildListItem& row) {
                            row.Setup(EscapeMarkup(player.name), Loc::T("GUILD_INVITED_DATE", EscapeMarkup(player.date),
                                                                        EscapeMarkup(player.inviter)));
                            row.SetButton1(Loc::T("Cancel"), [this, id = player.userId] {
                                GameManager::CancelGuildInvitation(id, Then());
                            });
                        }});
    }
    ShowRows("GUILD_INVITES_EMPTY");
    counterText->text = Loc::T("GUILD_INVITE_COUNTER", open, Guilds::MaxInvites) +
                        (isAtLimit ? "  " + Loc::T("GUILD_INVITE_LIMIT_NOTE") : "");
}
