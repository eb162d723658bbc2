#include "session/Names.h"

#include <fmt/ranges.h>

#include <algorithm>

#include "cardmodel/CardIds.h"
#include "core/CachedResources.h"
#include "core/base/BuildConfig.h"
#include "core/base/Loc.h"
#include "engine/base/Regex.h"
#include "engine/base/Strings.h"
#include "engine/text/Markup.h"
#include "session/Match.h"
#include "session/Player.h"
#include "session/Requests.h"

using namespace engine;

namespace {

constexpr std::string_view EpicColor = "#0080FF", ModeratorColor = "#B048F8", DeveloperColor = "#FFAE00";

std::string Colored(std::string_view color, const std::string& text) {
    return fmt::format("<color={}>{}</color>", color, text);
}

}  // namespace

GameManager::SplitName GameManager::SplitPlayerName(std::string_view fullName) {
    SplitName split;
    split.name = StripNamePrefix(fullName, &split.status);
    const size_t open = fullName.find('['), close = fullName.find("] ");
    if (open <= 1 && close != fullName.npos && open < close)
        split.tag = std::string(fullName.substr(open + 1, close - open - 1));
    return split;
}

std::string GameManager::StripNamePrefix(std::string_view name, int* status) {
    const int mark = name.starts_with('+') ? 99 : name.starts_with('*') ? 1 : 0;
    if (status) *status = mark;
    if (mark) name.remove_prefix(1);
    if (const size_t tag = name.find("] "); name.starts_with('[') && tag != name.npos) name.remove_prefix(tag + 2);
    return std::string(name);
}

bool GameManager::NamesAreEqual(std::string_view a, std::string_view b) { return match.NamesAreEqual(a, b); }

std::string GameManager::NameWithTag(std::string_view name, std::string_view tag) {
    return tag.empty() ? std::string(name) : fmt::format("[{}] {}", tag, name);
}

std::string GameManager::PlainPlayerName(std::string_view name, int status, std::string_view tag) {
    return (status == 99 ? "+" : status == 1 ? "*" : "") + NameWithTag(name, tag);
}

bool GameManager::IsEpicStatus(int status) { return status == 1 || status == 99; }

bool GameManager::IsDeveloperName(std::string_view name) {
    while (name.ends_with(':')) name.remove_suffix(1);
    return std::ranges::any_of(BuildConfig::staffNames,
                               [&](const std::string& staff) { return NamesAreEqual(name, staff); });
}

std::string GameManager::FormatPlayerName(std::string_view rawName, int status, std::string_view rawTag,
                                          std::string_view color) {
    const std::string name = EscapeMarkup(rawName), tag = EscapeMarkup(rawTag);
    if (IsDeveloperName(rawName)) return Colored(DeveloperColor, PlainPlayerName(name, status, tag));
    if (status == 1) return Colored(EpicColor, PlainPlayerName(name, status, tag));
    if (status == 99) return Colored(ModeratorColor, PlainPlayerName(name, status, tag));
    const std::string text = tag.empty() ? name : fmt::format("<b>[{}]</b> {}", tag, name);
    return color.empty() ? text : Colored(color, text);
}

std::string GameManager::FormatMPPlayerName(int side) {
    const std::string& name = side == 1 ? match.mpName1 : match.mpName2;
    if (match.mid != 0)
        return side == 1 ? FormatPlayerName(name, match.mpStatus1, match.mpTag1)
                         : FormatPlayerName(name, match.mpStatus2, match.mpTag2);
    if (name == player.playerName) return FormatPlayerName(name, player.playerStatus, player.guildTag);
    return name;
}

// The server names heroes by their number, too.
static bool IsNumberAlready(int heroCard) { return heroCard < 1000; }

int GameManager::GetHeroNum1to42(int heroCard) {
    return IsNumberAlready(heroCard) ? heroCard : CardIds::HeroNumber(heroCard);
}

SpritePtr GameManager::GetHeroImage(int heroCard) {
    const auto image = CachedResources::Load<const Sprite>(
        fmt::format("GUI/hero{}", IsNumberAlready(heroCard) ? heroCard : CardIds::PortraitNumber(heroCard)));
    return image ? image : CachedResources::Load<const Sprite>("GUI/hero_horde");
}

std::string GameManager::LocalizeServerError(const std::string& text) {
    return text.starts_with(ServerErrorResponse) ? Loc::T("SERVER_ERROR_RETRY") : text;
}

std::string GameManager::LocalizeFigures(const std::string& lines) {
    static const std::pair<Regex, const char*> FIGURES[] = {
        {Regex("^Level: (\\d+) \\((\\d+) of (\\d+) experience\\)$"), "STATUS_LEVEL_EXPERIENCE"},
        {Regex("^Hero Level: (.+)$"), "PROFILE_HERO_LEVEL"},
        {Regex("^Level: (.+)$"), "STATUS_LEVEL"},
        {Regex("^Rating: (.+)$"), "STATUS_RATING"},
        {Regex("^Gold: (.+)$"), "STATUS_GOLD"},
        {Regex("^Shadow Vessarite: (.+)$"), "STATUS_VESSARITE"},
        {Regex("^Cards: (.+)$"), "STATUS_CARDS"},
        {Regex("^Guild: (.+)$"), "GUILD_CHAT_TAB"}};
    std::vector<std::string> texts = Split(lines, "\n");
    for (std::string& text : texts)
        for (const auto& [pattern, term] : FIGURES)
            if (const auto found = pattern.Find(text)) {
                text = Loc::T(term);
                for (size_t i = 1; i < found->groups.size(); ++i)
                    text = Replace(text, fmt::format("{{{}}}", i - 1), (*found)[i]);
                break;
            }
    return fmt::format("{}", fmt::join(texts, "\n"));
}
