#pragma once
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

struct GuildResult {
    std::vector<std::string> lines;
    bool ok = false;
    std::string error;
    explicit GuildResult(std::string_view reply = "");
    std::string Line(int index) const;
};

struct GuildSummary {
    std::string id, tag, name;
    int memberCount = 0;
    std::string joinMode;
    std::string pending;  // "invite": the guild wants the player; "request": he asked
    std::string inviter, description;
    int level = 0, xp = 0, xpNeeded = 0;
};

struct GuildMember {
    std::string userId, name, role, joined;
    int hero = 0, rating = 0, status = 0;
    int lastOnline = -1;  // seconds ago; -1: unknown
};

struct GuildPendingPlayer {
    std::string userId, name, date, inviter;
};

struct GuildInfo {
    bool inGuild = false;
    std::string id, tag, name, joinMode, role;
    int memberCount = 0;
    std::string description, motd;
    int level = 0, xp = 0, xpNeeded = 0;
    int donateRemaining = -1, donateLimit = -1;
    std::vector<GuildMember> members;
    std::vector<GuildPendingPlayer> requests, invites;
    std::vector<GuildSummary> myInvitations, myRequests;
};

struct GuildView {
    GuildSummary guild;
    std::vector<GuildMember> members;
};

struct GuildDonation {
    int gold = 0, level = 0, xp = 0, xpNeeded = 0, remaining = 0;
};

// The rules of guilds, and the readers of the server's answers.
struct Guilds {
    static constexpr int MaxMembers = 50, CreateCost = 200, MaxRequests = 5, MaxInvites = 20, MaxMotdLength = 120,
                         MaxDescriptionLength = 120, OnlineSeconds = 360;
    static constexpr std::string_view RoleLeader = "Leader", RoleOfficer = "Officer", RoleMember = "Member",
                                      ModeOpen = "open", ModeInvite = "invite";
    enum class NameProblem { None, Length, Characters };

    static bool CanManagePending(std::string_view role);
    static bool CanManageGuild(std::string_view role);
    static bool CanSetProfile(std::string_view role);
    static bool CanLeave(std::string_view role);
    static bool CanKick(std::string_view role, std::string_view target);
    static bool CanPromote(std::string_view role, std::string_view target);
    static bool CanDemote(std::string_view role, std::string_view target);
    static bool CanTransfer(std::string_view role, std::string_view target);

    static bool IsRecentlyOnline(int seconds);
    static std::string FormatLastOnline(int seconds);
    static NameProblem CheckName(std::string_view name);
    static NameProblem CheckTag(std::string_view tag);
    static std::string ValidateName(std::string_view name);  // empty: it can be used
    static std::string ValidateTag(std::string_view tag);
    static std::string NormalizeTag(std::string_view tag);
    static int MaxDonation(int gold, int remaining);

    using Row = std::vector<std::string>;
    static std::vector<Row> ReadSection(const std::vector<std::string>& lines, size_t& index, std::string_view label);
    static std::string Field(const Row& row, size_t index);
    static GuildMember ParseMember(const Row& row);
    static std::optional<GuildInfo> ParseInfo(const GuildResult& result);
    static std::optional<GuildView> ParseView(const GuildResult& result);
    static std::vector<GuildSummary> ParseList(const GuildResult& result);
    static std::optional<GuildDonation> ParseDonation(const GuildResult& result);
};

namespace GameManager {

using GuildCallback = std::function<void(const GuildResult&)>;
using GuildInfoCallback = std::function<void(const std::optional<GuildInfo>&, const GuildResult&)>;
using GuildListCallback = std::function<void(const std::vector<GuildSummary>&, const GuildResult&)>;
using GuildViewCallback = std::function<void(const std::optional<GuildView>&, const GuildResult&)>;
using GuildDonationCallback = std::function<void(const std::optional<GuildDonation>&, const GuildResult&)>;

void GetGuildInfo(GuildInfoCallback callback);
void GetGuildList(const std::string& search, GuildListCallback callback);
void ViewGuild(const std::string& guildId, GuildViewCallback callback);
void CreateGuild(const std::string& name, const std::string& tag, const std::string& joinMode, GuildCallback callback);
void JoinGuild(const std::string& guildId, GuildCallback callback);
void RequestToJoinGuild(const std::string& guildId, GuildCallback callback);
void CancelGuildRequest(const std::string& guildId, GuildCallback callback);
void AcceptGuildInvitation(const std::string& guildId, GuildCallback callback);
void DeclineGuildInvitation(const std::string& guildId, GuildCallback callback);
void InviteToGuild(const std::string& playerName, GuildCallback callback);
void CancelGuildInvitation(const std::string& userId, GuildCallback callback);
void ApproveGuildRequest(const std::string& userId, GuildCallback callback);
void RejectGuildRequest(const std::string& userId, GuildCallback callback);
void KickFromGuild(const std::string& userId, GuildCallback callback);
void PromoteGuildMember(const std::string& userId, GuildCallback callback);
void DemoteGuildMember(const std::string& userId, GuildCallback callback);
void TransferGuildLeadership(const std::string& userId, GuildCallback callback);
void SetGuildJoinMode(const std::string& joinMode, GuildCallback callback);
void SetGuildProfile(const std::string& description, const std::string& motd, GuildCallback callback);
void LeaveGuild(GuildCallback callback);
void DonateToGuild(int amount, GuildDonationCallback callback);
void DisbandGuild(GuildCallback callback);

}  // namespace GameManager
