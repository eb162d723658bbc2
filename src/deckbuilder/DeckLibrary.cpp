#include <algorithm>
#include <unordered_map>

#include "cardmodel/OrvantaCard.h"
#include "deckbuilder/DeckBuilderModel.h"

using Group = DeckBuilderFilters::CardGroup;

static void Sort(std::vector<DeckLibraryEntry>& list, DeckBuilderSort order) {
    const auto sortBy = [&](auto key) {
        std::ranges::sort(list, {}, [&](const DeckLibraryEntry& entry) {
            return std::tuple_cat(key(*entry.info),
                                  std::tuple(std::string_view(entry.info->name), entry.info->normalized));
        });
    };
    if (order == DeckBuilderSort::Cost)
        sortBy([](const DeckCardInfo& card) { return std::tuple(card.type == CardTypeEnum::Location, card.cost); });
    else if (order == DeckBuilderSort::Name)
        sortBy([](const DeckCardInfo&) { return std::tuple(); });
    else
        sortBy([](const DeckCardInfo& card) {
            return std::tuple(std::ranges::find(DeckBuilderFilters::SetsInOrder, card.set), card.number);
        });
}

// Cards for both factions and no class are neutral; others need something in common with the hero.
std::optional<Group> DeckBuilderModel::GroupOf(const DeckCardInfo& card) const {
    if (card.usableBy == UsableBy::Neutral) return Group::Neutral;
    const UsableBy shared = card.usableBy & HeroUsableBy();
    if (Bits(shared) > Bits(UsableBy::Neutral)) return Group::Class;
    if (Bits(shared)) return Group::Faction;
    return {};
}

std::vector<DeckLibraryEntry> DeckBuilderModel::Library(const DeckBuilderFilters& filters, GroupCounts* counts) const {
    std::vector<DeckLibraryEntry> found;
    std::unordered_map<const DeckCardInfo*, int> places;  // in `found`, or -1 for what doesn't match
    for (const auto& [card, copies] : owned) {
        if (DeckCardInfo::IsCosmetic(card) || DeckCardInfo::IsHero(card)) continue;
        if (filters.foilsOnly && OrvantaCard::GetCardInfo(card).CardFlag != CardFlag::Foil) continue;
        const DeckCardInfo& info = DeckCardInfo::Get(card);
        const auto [place, isNew] = places.try_emplace(&info, -1);
        if (isNew && filters.Matches(info)) {
            place->second = int(found.size());
            found.push_back({.info = &info, .inDeck = NormalizedCount(card)});
        }
        if (place->second < 0) continue;
        DeckLibraryEntry& entry = found[size_t(place->second)];
        entry.owned += copies;
        entry.available += Available(card);
        entry.ownedVariants.push_back(card);
    }

    if (counts) *counts = {};
    std::erase_if(found, [&](const DeckLibraryEntry& entry) {
        const auto group = GroupOf(*entry.info);
        if (!group && !HasAllTab()) return true;
        if (counts && HasAllTab()) ++(*counts)[Group::All];
        if (counts && group) ++(*counts)[*group];
        return filters.group == Group::All ? !HasAllTab() : group != filters.group;
    });
    for (DeckLibraryEntry& entry : found) {
        std::ranges::sort(entry.ownedVariants, {}, [&](int card) {
            return std::ranges::find(DeckCardInfo::AddOrder, card - entry.info->normalized);
        });
        const int free = BestVariantToAdd(entry.info->normalized);
        entry.canAdd = CanAdd(free ? free : entry.ownedVariants[0]);
    }
    Sort(found, filters.sort);
    return found;
}

int DeckBuilderModel::TotalCount(const GroupCounts& counts) const {
    return HasAllTab() ? counts[Group::All] : counts[Group::Class] + counts[Group::Faction] + counts[Group::Neutral];
}
