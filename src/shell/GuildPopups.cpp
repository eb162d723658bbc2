/*
 * Drives two panels over the guild screen: a menu of what may be done with a member, and a form
 * for giving gold. Both take the player's role or limits from hall->Info(), so they may open only
 * once a guild is loaded. They close before anything is asked or sent, and the outcome goes back
 * to hall, which redraws from the new state.
 */
#include "shell/GuildPopups.h"

#include <cmath>

#include "core/base/Loc.h"
#include "engine/scenefile/SceneValue.h"
#include "session/HeaderMenu.h"
#include "session/Player.h"
#include "shell/GuildManager.h"
#include "shell/GuildWidgets.h"

using namespace engine;

// --- a member ---

bool GuildMemberMenu::HasActions(std::string_view role, std::string_view target) {
    // The same four rules decide which buttons OpenFor shows, so the two must change together.
    // Viewing the profile is not counted.
    return Guilds::CanKick(role, target) || Guilds::CanPromote(role, target) || Guilds::CanDemote(role, target) ||
           Guilds::CanTransfer(role, target);
}

void GuildMemberMenu::OpenFor(const GuildMember& chosen) {
    // The menu keeps its own copy, so it doesn't depend on the list the member came from, which a
    // reload replaces.
    member = chosen;
    title->text = member.name;
    const std::string& role = hall->Info()->role;
    promoteButton->SetActive(Guilds::CanPromote(role, member.role));
    transferButton->SetActive(Guilds::CanTransfer(role, member.role));
    demoteButton->SetActive(Guilds::CanDemote(role, member.role));
    kickButton->SetActive(Guilds::CanKick(role, member.role));
    Open();
}

void GuildMemberMenu::OnButtonView() {
    if (!IsNewPress()) return;
    Close();
    HeaderMenu::Instance().ShowPlayerProfile(member.name);
}

void GuildMemberMenu::Ask(const char* question, Request request, const std::string& notice) {
    if (!IsNewPress()) return;
    Close();
    // The id and the callback are captured by value, so the answer still concerns this member even
    // if the menu is opened for another one in the meantime.
    HeaderMenu::Instance().ShowMessageOKCancel(
        Loc::T(question, member.name), [request, id = member.userId, then = hall->Then(notice)] { request(id, then); });
}

void GuildMemberMenu::OnButtonPromote() { Ask("GUILD_PROMOTE_CONFIRM", GameManager::PromoteGuildMember); }
void GuildMemberMenu::OnButtonTransfer() {
    // Success brings a notice only here; the other requests pass none, and for them Then just
    // reloads.
    Ask("GUILD_TRANSFER_CONFIRM", GameManager::TransferGuildLeadership, Loc::T("GUILD_TRANSFER_DONE", member.name));
}
void GuildMemberMenu::OnButtonDemote() { Ask("GUILD_DEMOTE_CONFIRM", GameManager::DemoteGuildMember); }
void GuildMemberMenu::OnButtonKick() { Ask("GUILD_KICK_CONFIRM", GameManager::KickFromGuild); }

void GuildMemberMenu::Describe(Type<GuildMemberMenu>& type) {
    DescribePanel(type);
    FIELD(hall).Required();
    FIELD(title).Required();
    FIELD(promoteButton).Required();
    FIELD(transferButton).Required();
    FIELD(demoteButton).Required();
    FIELD(kickButton).Required();
    CALL(OnButtonView);
    CALL(OnButtonPromote);
    CALL(OnButtonTransfer);
    CALL(OnButtonDemote);
    CALL(OnButtonKick);
}

// --- a donation ---

int GuildDonatePanel::MaxDonation() const {
    return Guilds::MaxDonation(GameManager::player.playerMoney, hall->Info()->donateRemaining);
}

void GuildDonatePanel::Open() {
    const int most = MaxDonation();
    // The range is at least 1 wide even if nothing can be given: with most at 0 the slider runs
    // from its minimum to 1 but is locked at 0.
    slider->max = float(std::max(most, 1));
    slider->interactable = most > 0;
    slider->Set(0, false);
    UpdateForm();
    HeaderPanel::Open();
}

void GuildDonatePanel::UpdateForm() {
    const GuildInfo& guild = *hall->Info();
    // Rounded exactly as in OnButtonConfirm, so the amount shown is the amount sent: 41.6 becomes
    // 42 in both.
    const int amount = int(std::lround(slider->Value()));
    amountText->text = Loc::T("GUILD_DONATE_AMOUNT", amount);
    // The daily limit is tested first, so a player with neither allowance nor gold is told about
    // the limit.
    const char* whyNot = guild.donateRemaining <= 0             ? "GUILD_DONATE_LIMIT_REACHED"
                         : GameManager::player.playerMoney <= 0 ? "GUILD_DONATE_NO_GOLD"
                                                                : nullptr;
    limitText->text = whyNot ? fmt::format("<color={}>{}</color>", HINDRANCE_COLOR, Loc::T(whyNot))
                             : Loc::T("GUILD_DONATE_LIMIT_LEFT", guild.donateRemaining, guild.donateLimit);
    confirmButton->interactable = amount > 0;
}

void GuildDonatePanel::OnButtonConfirm() {
    const int amount = int(std::lround(slider->Value()));
    // The maximum is worked out again here, because the money or the remaining allowance may have
    // changed since the panel set its range.
    if (amount <= 0 || amount > MaxDonation() || !IsNewPress()) return;
    Close();
    // Captures hall and not the panel, since only hall is needed to handle the answer.
    GameManager::DonateToGuild(amount, [hall = hall, amount](const auto& donation, const GuildResult& result) {
        if (!hall) return;
        // An answer with donation data is shown directly, without a reload. A result that is ok
        // but has no data counts as failed and gets a general message; otherwise the server's
        // error is shown. Both of these reload.
        if (donation) {
            HeaderMenu::Instance().ShowNotification(Loc::T("GUILD_DONATE_DONE", amount),
                                                    HeaderMenu::NotificationType::friends);
            return hall->ShowDonation(*donation);
        }
        if (result.ok)
            HeaderMenu::Instance().ShowMessageOK(Loc::T("GUILD_DONATE_FAILED"));
        else
            hall->ShowError(result);
        hall->Reload();
    });
}

void GuildDonatePanel::Describe(Type<GuildDonatePanel>& type) {
    DescribePanel(type);
    FIELD(hall).Required();
    FIELD(slider).Required();
    FIELD(amountText).Required();
    FIELD(limitText).Required();
    FIELD(confirmButton).Required();
    CALL(UpdateForm);
    CALL(OnButtonConfirm);
}
