#include <algorithm>
#include <unordered_map>

#include "cardmodel/OrvantaCard.h"
#include "deckbuilder/DeckBuilderModel.h"

using Group = DeckBuilderFilters::CardGroup;

static void Sort(std::vector<DeckLibraryEntry>& list, DeckBuilderSort order) {
    const auto sortBy = [&](auto key) {
        std::ranges::sort(list, {}, [&](const DeckLibraryEntry& entry) {
            return std::tuple_cat(key(*entry.Info),
                                  std::tuple(std::string_view(entry.Info->Name), entry.Info->Normalized));
        });
    };
    if (order == DeckBuilderSort::Cost)
        sortBy([](const DeckCardInfo& card) { return std::tuple(card.Type == CardTypeEnum::Location, card.Cost); });
    else if (order == DeckBuilderSort::Name)
        sortBy([](const DeckCardInfo&) { return std::tuple(); });
    else
        sortBy([](const DeckCardInfo& card) {
            return std::tuple(std::ranges::find(DeckBuilderFilters::SetsInOrder, card.Set), card.Number);
        });
}

// Cards for both factions and no class are neutral; others need something in common with the hero.
std::optional<Group> DeckBuilderModel::GroupOf(const DeckCardInfo& card) const {
    if (card.UsableBy == UsableBy::Neutral) return Group::Neutral;
    const UsableBy shared = card.UsableBy & HeroUsableBy();
    if (Bits(shared) > Bits(UsableBy::Neutral)) return Group::Class;
    if (Bits(shared)) return Group::Faction;
    return {};
}

std::vector<DeckLibraryEntry> DeckBuilderModel::Library(const DeckBuilderFilters& filters, GroupCounts* counts) const {
    std::vector<DeckLibraryEntry> found;
    std::unordered_map<const DeckCardInfo*, int> places;  // in `found`, or -1 for what doesn't match
    for (const auto& [card, copies] : owned) {
        if (DeckCardInfo::IsCosmetic(card) || DeckCardInfo::IsHero(card)) continue;
        if (filters.FoilsOnly && OrvantaCard::GetCardInfo(card).CardFlag != CardFlag::Foil) continue;
        const DeckCardInfo& info = DeckCardInfo::Get(card);
        const auto [place, isNew] = places.try_emplace(&info, -1);
        if (isNew && filters.Matches(info)) {
            place->second = int(found.size());
            found.push_back({.Info = &info, .InDeck = NormalizedCount(card)});
        }
        if (place->second < 0) continue;
        DeckLibraryEntry& entry = found[size_t(place->second)];
        entry.Owned += copies;
        entry.Available += Available(card);
        entry.OwnedVariants.push_back(card);
    }

    if (counts) *counts = {};
    std::erase_if(found, [&](const DeckLibraryEntry& entry) {
        const auto group = GroupOf(*entry.Info);
        if (!group && !HasAllTab()) return true;
        if (counts && HasAllTab()) ++(*counts)[Group::All];
        if (counts && group) ++(*counts)[*group];
        return filters.Group == Group::All ? !HasAllTab() : group != filters.Group;
    });
    for (DeckLibraryEntry& entry : found) {
        std::ranges::sort(entry.OwnedVariants, {}, [&](int card) {
            return std::ranges::find(DeckCardInfo::AddOrder, card - entry.Info->Normalized);
        });
        const int free = BestVariantToAdd(entry.Info->Normalized);
        entry.CanAdd = CanAdd(free ? free : entry.OwnedVariants[0]);
    }
    Sort(found, filters.Sort);
    return found;
}

int DeckBuilderModel::TotalCount(const GroupCounts& counts) const {
    return HasAllTab() ? counts[Group::All] : counts[Group::Class] + counts[Group::Faction] + counts[Group::Neutral];
}
