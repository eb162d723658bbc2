#include "core/base/CoroutineManager.h"
#include "engine/base/Strings.h"
#include "session/Chat.h"
#include "session/GameManager.h"
#include "session/Guilds.h"
#include "session/HeaderMenu.h"
#include "session/Player.h"
#include "session/RealTimeLink.h"
#include "session/Requests.h"
#include "session/Session.h"

namespace GameManager {
namespace {

enum class Membership {
    Same,
    Changes,
    ChangesWhenJoined  // an open guild takes whoever asks at once
};

// The server puts the player into his new guild's chat when he connects anew.
Routine _RefreshAfterGuildChange() {
    co_yield _LoginRefresh(0);
    if (session.isOffline || link.gameRoom) co_return;
    LinkDisconnect();
    ChatManager::Instance().OnDisconnected();
    LinkConnectToServer();
    for (float waited = 0; waited < 10; waited += 0.25f) {
        if (link.state == LinkStateEnum::joining || link.state == LinkStateEnum::connected) break;
        co_yield 0.25f;
    }
}

Routine _GuildAction(FormText form, bool isBusy, Membership membership, GuildCallback callback) {
    const auto response = std::make_shared<NetworkingResult>();
    co_yield DoPost("guild.php", form, isBusy, response);
    const GuildResult result(Reply(*response).Message());
    const bool isChanged = membership == Membership::Changes ||
                           (membership == Membership::ChangesWhenJoined && result.Line(1) == "joined");
    if (result.ok && isChanged) {
        const ServerMessage busy(isBusy);
        co_yield _RefreshAfterGuildChange();
    }
    if (callback) callback(result);
}

void Ask(FormText form, GuildCallback callback) {
    CoroutineManager::Start(_GuildAction(std::move(form), false, Membership::Same, std::move(callback)));
}

void Act(FormText form, GuildCallback callback, Membership membership = Membership::Same) {
    CoroutineManager::Start(_GuildAction(std::move(form), true, membership, std::move(callback)));
}

FormText OnGuild(std::string_view action, const std::string& guildId) {
    return FormText(action).Add("guild_id", guildId);
}
FormText OnPlayer(std::string_view action, const std::string& userId) {
    return FormText(action).Add("user_id", userId);
}

}  // namespace

void GetGuildInfo(GuildInfoCallback callback) {
    Ask(FormText("a=info"), [callback = std::move(callback)](const GuildResult& result) {
        const auto info = Guilds::ParseInfo(result);
        if (info) {
            player.guildId = info->id;
            player.guildTag = info->tag;
            player.guildName = info->name;
            player.guildRole = info->role;
        }
        if (callback) callback(info, result);
    });
}

void GetGuildList(const std::string& search, GuildListCallback callback) {
    Ask(FormText("a=list").AddEscaped("search", search), [callback = std::move(callback)](const GuildResult& result) {
        if (callback) callback(Guilds::ParseList(result), result);
    });
}

void ViewGuild(const std::string& guildId, GuildViewCallback callback) {
    Act(OnGuild("a=view", guildId), [callback = std::move(callback)](const GuildResult& result) {
        if (callback) callback(Guilds::ParseView(result), result);
    });
}

void DonateToGuild(int amount, GuildDonationCallback callback) {
    Act(FormText("a=donate").Add("amount", amount), [callback = std::move(callback)](const GuildResult& result) {
        const auto donation = Guilds::ParseDonation(result);
        if (donation) player.playerMoney = donation->gold;
        if (callback) callback(donation, result);
    });
}

void CreateGuild(const std::string& name, const std::string& tag, const std::string& joinMode, GuildCallback callback) {
    Act(FormText("a=create").AddEscaped("name", name).Add("tag", Guilds::NormalizeTag(tag)).Add("join_mode", joinMode),
        std::move(callback), Membership::Changes);
}

void JoinGuild(const std::string& guildId, GuildCallback callback) {
    Act(OnGuild("a=join", guildId), std::move(callback), Membership::Changes);
}
void RequestToJoinGuild(const std::string& guildId, GuildCallback callback) {
    Act(OnGuild("a=request", guildId), std::move(callback), Membership::ChangesWhenJoined);
}
void CancelGuildRequest(const std::string& guildId, GuildCallback callback) {
    Act(OnGuild("a=cancel_request", guildId), std::move(callback));
}
void AcceptGuildInvitation(const std::string& guildId, GuildCallback callback) {
    Act(OnGuild("a=accept", guildId), std::move(callback), Membership::Changes);
}
void DeclineGuildInvitation(const std::string& guildId, GuildCallback callback) {
    Act(OnGuild("a=decline", guildId), std::move(callback));
}

void InviteToGuild(const std::string& playerName, GuildCallback callback) {
    Act(FormText("a=invite").AddEscaped("player_name", engine::Trim(playerName)), std::move(callback));
}
void CancelGuildInvitation(const std::string& userId, GuildCallback callback) {
    Act(OnPlayer("a=cancel_invite", userId), std::move(callback));
}
void ApproveGuildRequest(const std::string& userId, GuildCallback callback) {
    Act(OnPlayer("a=approve", userId), std::move(callback));
}
void RejectGuildRequest(const std::string& userId, GuildCallback callback) {
    Act(OnPlayer("a=reject", userId), std::move(callback));
}
void KickFromGuild(const std::string& userId, GuildCallback callback) {
    Act(OnPlayer("a=kick", userId), std::move(callback));
}
void PromoteGuildMember(const std::string& userId, GuildCallback callback) {
    Act(OnPlayer("a=promote", userId), std::move(callback));
}
void DemoteGuildMember(const std::string& userId, GuildCallback callback) {
    Act(OnPlayer("a=demote", userId), std::move(callback));
}
void TransferGuildLeadership(const std::string& userId, GuildCallback callback) {
    Act(OnPlayer("a=transfer", userId), std::move(callback));
}

void SetGuildJoinMode(const std::string& joinMode, GuildCallback callback) {
    Act(FormText("a=settings").Add("join_mode", joinMode), std::move(callback));
}
void SetGuildProfile(const std::string& description, const std::string& motd, GuildCallback callback) {
    Act(FormText("a=profile")
            .AddEscaped("description", engine::Trim(description))
            .AddEscaped("motd", engine::Trim(motd)),
        std::move(callback));
}

void LeaveGuild(GuildCallback callback) { Act(FormText("a=leave"), std::move(callback), Membership::Changes); }
void DisbandGuild(GuildCallback callback) { Act(FormText("a=disband"), std::move(callback), Membership::Changes); }

}  // namespace GameManager
