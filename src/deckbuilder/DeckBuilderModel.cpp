#include "deckbuilder/DeckBuilderModel.h"

#include <algorithm>
#include <numeric>

#include "cardmodel/OrvantaCard.h"
#include "engine/base/Strings.h"
#include "session/SavedDecks.h"

namespace {

int CountOf(const std::map<int, int>& copies, int card) {
    const auto found = copies.find(card);
    return found == copies.end() ? 0 : found->second;
}

template <class Orders>
int Sum(const std::map<int, int>& copies, int card, const Orders& prints) {
    const int plain = DeckCardInfo::Normalize(card);
    if (DeckCardInfo::IsCosmetic(plain)) return CountOf(copies, plain);
    return std::accumulate(prints.begin(), prints.end(), 0,
                           [&](int sum, int print) { return sum + CountOf(copies, plain + print); });
}

constexpr std::array FOIL_PRINTS{1000};

bool IsFoil(int card) { return HasAny(OrvantaCard::GetCardInfo(card).CardFlag, CardFlag::Foil); }

// Heroes of the first sets were printed again later, under ids of their own.
int OtherHeroPrint(int hero) {
    struct Reprint {
        int first, count, again;
    };
    for (const auto& [first, count, again] : {Reprint{1, 20, 10201}, {20001, 10, 30301}}) {
        if (hero >= first && hero < first + count) return hero - first + again;
        if (hero >= again && hero < again + count) return hero - again + first;
    }
    return 0;
}

}  // namespace

int DeckLoadResult::MissingCount() const {
    return std::accumulate(missing.begin(), missing.end(), 0, [](int sum, auto& card) { return sum + card.second; });
}

DeckBuilderModel::DeckBuilderModel(const std::vector<int>& library) { SetLibrary(library); }

void DeckBuilderModel::SetLibrary(const std::vector<int>& library) {
    owned.clear();
    for (const int card : library)
        if (DeckCardInfo::Exists(card)) ++owned[card];
    changed();
}

void DeckBuilderModel::Change() {
    isDirty = true;
    changed();
}

int DeckBuilderModel::Owned(int card) const { return CountOf(owned, card); }
int DeckBuilderModel::Quantity(int card) const { return CountOf(cards, card); }
int DeckBuilderModel::OwnedOfAll(int card) const { return Sum(owned, card, DeckCardInfo::Prints); }
int DeckBuilderModel::NormalizedCount(int card) const { return Sum(cards, card, DeckCardInfo::Prints); }
int DeckBuilderModel::OwnedFoils(int card) const { return Sum(owned, card, FOIL_PRINTS); }
int DeckBuilderModel::FoilCount(int card) const { return Sum(cards, card, FOIL_PRINTS); }

int DeckBuilderModel::Available(int card) const {
    if (DeckCardInfo::IsCosmetic(card)) return Owned(card);
    return std::max(0, Owned(card) - (card == hero) - Quantity(card));
}

std::vector<int> DeckBuilderModel::OwnedHeroes() const {
    std::vector<int> heroes;
    for (const auto& [card, copies] : owned)
        if (DeckCardInfo::IsHero(card)) heroes.push_back(card);
    std::ranges::stable_sort(heroes, {}, CardIds::HeroNumber);
    return heroes;
}

std::vector<int> DeckBuilderModel::OwnedCosmetics(CosmeticKind kind) const {
    std::vector<int> found;
    for (const auto& [card, copies] : owned)
        if (DeckCardInfo::GetCosmeticKind(card) == kind) found.push_back(card);
    return found;
}

int DeckBuilderModel::BestVariantToAdd(int card) const {
    const int plain = DeckCardInfo::Normalize(card);
    if (DeckCardInfo::IsCosmetic(plain)) return Owned(plain) ? plain : 0;
    for (const int print : DeckCardInfo::AddOrder)
        if (Available(plain + print)) return plain + print;
    return 0;
}

int DeckBuilderModel::SubstituteHero(int wanted) const {
    if (!DeckCardInfo::IsHero(wanted)) return 0;
    const int plain = DeckCardInfo::Normalize(wanted);
    for (const int number : {plain, OtherHeroPrint(plain)})
        for (const int print : {4000, 1000, 0})
            if (number && Owned(number + print)) return number + print;
    return 0;
}

int DeckBuilderModel::Count() const {
    return std::accumulate(cards.begin(), cards.end(), hero ? 1 : 0,
                           [](int sum, auto& card) { return sum + card.second; });
}

UsableBy DeckBuilderModel::HeroUsableBy() const { return hero ? DeckCardInfo::Get(hero).usableBy : UsableBy::Nobody; }

int DeckBuilderModel::Cosmetic(CosmeticKind kind) const {
    const auto chosen = cosmetics.find(kind);
    return chosen == cosmetics.end() ? 0 : chosen->second;
}

bool DeckBuilderModel::AltHeroArtMatches(int art) const {
    return hero && CardIds::HeroNumber(hero) == CardIds::HeroNumber(art);
}

DeckAddResult DeckBuilderModel::CanAdd(int card) const {
    using enum DeckAddResult;
    if (const CosmeticKind kind = DeckCardInfo::GetCosmeticKind(card); kind != CosmeticKind::None) {
        if (!Owned(card)) return NotOwned;
        return kind == CosmeticKind::AltHeroArt && !AltHeroArtMatches(card) ? AltHeroArtMismatch : Ok;
    }
    if (DeckCardInfo::IsHero(card)) return IsHero;
    if (!hero) return NoHero;
    if (!everythingUsable && !HasAny(DeckCardInfo::Get(card).usableBy, HeroUsableBy())) return WrongClass;
    if (NormalizedCount(card) >= MaxCopies) return TooManyCopies;
    return Available(card) ? Ok : NotOwned;
}

DeckAddResult DeckBuilderModel::Add(int card) {
    const DeckAddResult result = CanAdd(card);
    if (result != DeckAddResult::Ok) return result;
    if (const CosmeticKind kind = DeckCardInfo::GetCosmeticKind(card); kind != CosmeticKind::None)
        cosmetics[kind] = card;
    else
        ++cards[card];
    Change();
    return result;
}

DeckAddResult DeckBuilderModel::AddCopy(int card) {
    if (const int print = BestVariantToAdd(card)) return Add(print);
    return hero || DeckCardInfo::IsHero(card) ? DeckAddResult::NotOwned : DeckAddResult::NoHero;
}

bool DeckBuilderModel::Remove(int card) {
    if (const CosmeticKind kind = DeckCardInfo::GetCosmeticKind(card); kind != CosmeticKind::None)
        return Cosmetic(kind) == card && RemoveCosmetic(kind);
    const auto copies = cards.find(card);
    if (copies == cards.end()) return false;
    if (--copies->second == 0) cards.erase(copies);
    Change();
    return true;
}

bool DeckBuilderModel::RemoveCopy(int card) {
    const int plain = DeckCardInfo::Normalize(card);
    if (DeckCardInfo::IsCosmetic(plain)) return Remove(plain);
    return std::ranges::any_of(DeckCardInfo::RemoveOrder, [&](int print) { return Remove(plain + print); });
}

bool DeckBuilderModel::RemoveCosmetic(CosmeticKind kind) {
    if (!cosmetics.erase(kind)) return false;
    Change();
    return true;
}

bool DeckBuilderModel::StartNewDeck(int newHero) {
    if (!DeckCardInfo::IsHero(newHero) || !Owned(newHero)) return false;
    cards.clear();
    hero = newHero;
    deckName.clear();
    if (const int art = Cosmetic(CosmeticKind::AltHeroArt); art && !AltHeroArtMatches(art))
        cosmetics.erase(CosmeticKind::AltHeroArt);
    Change();
    return true;
}

void DeckBuilderModel::ClearCards() {
    cards.clear();
    Change();
}

void DeckBuilderModel::FillFromLibrary() {
    for (const auto& [card, copies] : owned)
        if (!DeckCardInfo::IsCosmetic(card) && !DeckCardInfo::IsHero(card))
            if (const int free = Available(card)) cards[card] += free;
    Change();
}

DeckLoadResult DeckBuilderModel::Load(const std::vector<int>& deck, const std::string& name) {
    DeckLoadResult result;
    cards.clear();
    cosmetics.clear();
    deckName = name;
    hero = deck.empty() ? 0 : SubstituteHero(deck[0]);
    result.heroMissing = !hero;
    if (hero) {
        for (const int card : std::vector(deck.begin() + 1, deck.end())) {
            if (const CosmeticKind kind = DeckCardInfo::GetCosmeticKind(card); kind != CosmeticKind::None) {
                if (Owned(card)) cosmetics[kind] = card;
            } else if (const int print = BestVariantToAdd(card)) {
                ++cards[print];
            } else {
                const auto known = std::ranges::find(result.missing, card, &std::pair<int, int>::first);
                if (known == result.missing.end())
                    result.missing.emplace_back(card, 1);
                else
                    ++known->second;
            }
        }
        isDirty = false;
    }
    changed();
    return result;
}

void DeckBuilderModel::Rename(const std::string& name) {
    std::u32string letters = engine::ToCodePoints(engine::Trim(name));
    letters.resize(std::min(letters.size(), size_t(MaxNameLength)));
    const std::string shortened(engine::Trim(engine::ToUtf8(letters)));
    if (shortened == deckName) return;
    deckName = shortened;
    Change();
}

void DeckBuilderModel::MarkUnsaved() { Change(); }
void DeckBuilderModel::MarkSaved() {
    isDirty = false;
    changed();
}

int DeckBuilderModel::TypeOrder(CardTypeEnum type) {
    constexpr std::array ORDER{CardTypeEnum::Ally, CardTypeEnum::Ability, CardTypeEnum::Item, CardTypeEnum::Location};
    return int(std::ranges::find(ORDER, type) - ORDER.begin());
}

std::array<int, DeckBuilderModel::CostCurveTop + 1> DeckBuilderModel::CostCurve() const {
    std::array<int, CostCurveTop + 1> curve{};
    for (const auto& [card, copies] : cards)
        curve[size_t(std::clamp(DeckCardInfo::Get(card).cost, 0, CostCurveTop))] += copies;
    return curve;
}

std::vector<DeckRow> DeckBuilderModel::Rows() const {
    std::vector<DeckRow> rows;
    for (const auto& [card, copies] : cards) {
        const DeckCardInfo& info = DeckCardInfo::Get(card);
        auto row = std::ranges::find(rows, &info, &DeckRow::info);
        if (row == rows.end()) row = rows.insert(row, {&info});
        row->quantity += copies;
        row->hasFoil |= IsFoil(card);
    }
    std::ranges::stable_sort(rows, {}, [](const DeckRow& row) {
        return std::tuple(TypeOrder(row.info->type), row.info->cost, std::string_view(row.info->name));
    });
    return rows;
}

std::vector<int> DeckBuilderModel::ToDeckList() const {
    std::vector<int> deck;
    for (const auto& [card, copies] : cards) deck.insert(deck.end(), size_t(copies), card);
    std::ranges::stable_sort(deck, {}, [](int card) {
        const DeckCardInfo& info = DeckCardInfo::Get(card);
        return std::tuple(TypeOrder(info.type), info.cost, card);
    });
    if (hero) deck.insert(deck.begin(), hero);
    for (const auto& [kind, cosmetic] : cosmetics) deck.push_back(cosmetic);
    return deck;
}
