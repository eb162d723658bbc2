#include "session/Guilds.h"

#include <algorithm>

#include "engine/base/Strings.h"

namespace {

using engine::ParseInt;
using engine::Split;
using engine::Trim;

bool IsLetterOrDigit(char c) { return (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z') || (c >= '0' && c <= '9'); }

int Number(const Guilds::Row& row, size_t index, int otherwise = 0) {
    return ParseInt(Guilds::Field(row, index)).value_or(otherwise);
}

std::vector<GuildMember> ReadMembers(const std::vector<std::string>& lines, size_t& index) {
    std::vector<GuildMember> members;
    for (const auto& row : Guilds::ReadSection(lines, index, "members")) members.push_back(Guilds::ParseMember(row));
    return members;
}

std::vector<GuildSummary> ReadOwnPending(const std::vector<std::string>& lines, size_t& index, std::string_view label,
                                         const std::string& pending) {
    std::vector<GuildSummary> guilds;
    for (const auto& row : Guilds::ReadSection(lines, index, label)) {
        GuildSummary& guild = guilds.emplace_back();
        guild.id = Guilds::Field(row, 0);
        guild.tag = Guilds::Field(row, 1);
        guild.name = Guilds::Field(row, 2);
        guild.inviter = Guilds::Field(row, 3);
        guild.pending = pending;
    }
    return guilds;
}

std::vector<GuildPendingPlayer> ReadPending(const std::vector<std::string>& lines, size_t& index,
                                            std::string_view label) {
    std::vector<GuildPendingPlayer> players;
    for (const auto& row : Guilds::ReadSection(lines, index, label))
        players.push_back({Guilds::Field(row, 0), Guilds::Field(row, 1), Guilds::Field(row, 2), Guilds::Field(row, 3)});
    return players;
}

}  // namespace

GuildResult::GuildResult(std::string_view reply) : lines(Split(reply, "\n")) {
    ok = Line(0) == "OK";
    if (ok) return;
    error = Trim(reply);
    constexpr std::string_view prefix = "Error: ";
    if (error.starts_with(prefix)) error.erase(0, prefix.size());
}

std::string GuildResult::Line(int index) const {
    if (index < 0 || size_t(index) >= lines.size()) return "";
    return std::string(Trim(lines[size_t(index)]));
}

bool Guilds::CanManagePending(std::string_view role) { return role == RoleLeader || role == RoleOfficer; }
bool Guilds::CanManageGuild(std::string_view role) { return role == RoleLeader; }
bool Guilds::CanSetProfile(std::string_view role) { return role == RoleLeader || role == RoleOfficer; }
bool Guilds::CanLeave(std::string_view role) { return role == RoleOfficer || role == RoleMember; }

bool Guilds::CanKick(std::string_view role, std::string_view target) {
    if (role == RoleLeader) return target == RoleOfficer || target == RoleMember;
    return role == RoleOfficer && target == RoleMember;
}

bool Guilds::CanPromote(std::string_view role, std::string_view target) {
    return role == RoleLeader && target == RoleMember;
}
bool Guilds::CanDemote(std::string_view role, std::string_view target) {
    return role == RoleLeader && target == RoleOfficer;
}
bool Guilds::CanTransfer(std::string_view role, std::string_view target) { return CanDemote(role, target); }

bool Guilds::IsRecentlyOnline(int seconds) { return seconds >= 0 && seconds < OnlineSeconds; }

std::string Guilds::FormatLastOnline(int seconds) {
    constexpr int hour = 3600, day = 24 * hour, month = 30 * day, year = 365 * day;
    if (seconds < 0) return "";
    if (seconds < hour) return std::to_string(std::max(1, seconds / 60)) + "m";
    if (seconds < day) return std::to_string(seconds / hour) + "h";
    if (seconds < 2 * month) return std::to_string(seconds / day) + "d";
    if (seconds < year) return std::to_string(seconds / month) + "mo";
    return std::to_string(seconds / year) + "y";
}

Guilds::NameProblem Guilds::CheckName(std::string_view name) {
    const size_t length = engine::ToUtf16(name).size();
    if (length < 3 || length > 20) return NameProblem::Length;
    for (size_t i = 0; i < name.size(); ++i) {
        const bool isSingleSpace = name[i] == ' ' && i > 0 && i + 1 < name.size() && name[i - 1] != ' ';
        if (!IsLetterOrDigit(name[i]) && !isSingleSpace) return NameProblem::Characters;
    }
    return NameProblem::None;
}

Guilds::NameProblem Guilds::CheckTag(std::string_view tag) {
    const size_t length = engine::ToUtf16(tag).size();
    if (length < 2 || length > 4) return NameProblem::Length;
    return std::ranges::all_of(tag, IsLetterOrDigit) ? NameProblem::None : NameProblem::Characters;
}

std::string Guilds::ValidateName(std::string_view name) {
    switch (CheckName(name)) {
        case NameProblem::Length:
            return "Guild name must be 3 to 20 characters.";
        case NameProblem::Characters:
            return "Guild name can only use letters, numbers and spaces.";
        case NameProblem::None:
            break;
    }
    return "";
}

std::string Guilds::ValidateTag(std::string_view tag) {
    switch (CheckTag(tag)) {
        case NameProblem::Length:
            return "Guild tag must be 2 to 4 characters.";
        case NameProblem::Characters:
            return "Guild tag can only use letters and numbers.";
        case NameProblem::None:
            break;
    }
    return "";
}

std::string Guilds::NormalizeTag(std::string_view tag) { return engine::ToUpper(Trim(tag)); }
int Guilds::MaxDonation(int gold, int remaining) { return std::max(0, std::min(gold, remaining)); }

// "members=2", and as many rows. A section that isn't there reads as empty, and the next one is looked for at its line.
std::vector<Guilds::Row> Guilds::ReadSection(const std::vector<std::string>& lines, size_t& index,
                                             std::string_view label) {
    std::vector<Row> rows;
    const std::string header = std::string(label) + "=";
    if (index >= lines.size() || !lines[index].starts_with(header)) return rows;
    const int count = ParseInt(lines[index++].substr(header.size())).value_or(0);
    for (int i = 0; i < count && index < lines.size(); ++i) {
        std::string_view line = lines[index++];
        while (line.ends_with('\r')) line.remove_suffix(1);
        rows.push_back(Split(line, "\t"));
    }
    return rows;
}

std::string Guilds::Field(const Row& row, size_t index) { return index < row.size() ? row[index] : ""; }

GuildMember Guilds::ParseMember(const Row& row) {
    GuildMember member{Field(row, 0), Field(row, 1), Field(row, 2), Field(row, 3)};
    member.hero = Number(row, 4);
    member.rating = Number(row, 5);
    member.status = Number(row, 6);
    member.lastOnline = Number(row, 7, -1);
    return member;
}

std::optional<GuildInfo> Guilds::ParseInfo(const GuildResult& result) {
    if (!result.ok) return {};
    GuildInfo info;
    const std::string kind = result.Line(1);
    if (kind == "none") {
        size_t index = 2;
        info.myInvitations = ReadOwnPending(result.lines, index, "invites", "invite");
        info.myRequests = ReadOwnPending(result.lines, index, "requests", "request");
        return info;
    }
    if (kind != "guild") return {};

    const Row guild = Split(result.Line(2), "\t");
    info.inGuild = true;
    info.id = Field(guild, 0);
    info.tag = Field(guild, 1);
    info.name = Field(guild, 2);
    info.joinMode = Field(guild, 3);
    info.role = Field(guild, 4);
    info.memberCount = Number(guild, 5);
    info.motd = Field(guild, 6);
    info.description = Field(guild, 7);
    info.level = Number(guild, 8);
    info.xp = Number(guild, 9);
    info.xpNeeded = Number(guild, 10);
    const auto remaining = ParseInt(Field(guild, 11)), limit = ParseInt(Field(guild, 12));
    if (remaining && limit) {
        info.donateRemaining = *remaining;
        info.donateLimit = *limit;
    }
    size_t index = 3;
    info.members = ReadMembers(result.lines, index);
    info.requests = ReadPending(result.lines, index, "requests");
    info.invites = ReadPending(result.lines, index, "invites");
    return info;
}

std::optional<GuildView> Guilds::ParseView(const GuildResult& result) {
    if (!result.ok) return {};
    const Row row = Split(result.Line(1), "\t");
    if (Field(row, 0).empty() || Field(row, 1).empty()) return {};
    GuildView view;
    view.guild.id = Field(row, 0);
    view.guild.tag = Field(row, 1);
    view.guild.name = Field(row, 2);
    view.guild.joinMode = Field(row, 3);
    view.guild.memberCount = Number(row, 4);
    view.guild.description = Field(row, 5);
    view.guild.pending = Field(row, 6);
    view.guild.level = Number(row, 7);
    view.guild.xp = Number(row, 8);
    view.guild.xpNeeded = Number(row, 9);
    size_t index = 2;
    view.members = ReadMembers(result.lines, index);
    return view;
}

std::vector<GuildSummary> Guilds::ParseList(const GuildResult& result) {
    std::vector<GuildSummary> guilds;
    if (!result.ok) return guilds;
    size_t index = 1;
    for (const Row& row : ReadSection(result.lines, index, "guilds")) {
        GuildSummary& guild = guilds.emplace_back();
        guild.id = Field(row, 0);
        guild.tag = Field(row, 1);
        guild.name = Field(row, 2);
        guild.memberCount = Number(row, 3);
        guild.joinMode = Field(row, 4);
        guild.pending = Field(row, 5);
        guild.description = Field(row, 6);
        guild.level = Number(row, 7);
    }
    return guilds;
}

std::optional<GuildDonation> Guilds::ParseDonation(const GuildResult& result) {
    if (!result.ok) return {};
    GuildDonation donation;
    int line = 1;
    for (int* value : {&donation.gold, &donation.level, &donation.xp, &donation.xpNeeded, &donation.remaining}) {
        const auto number = ParseInt(result.Line(line++));
        if (!number) return {};
        *value = *number;
    }
    return donation;
}
