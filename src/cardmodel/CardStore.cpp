#include "cardmodel/CardStore.h"

#include "cardmodel/ScriptClass.h"
#include "engine/base/Random.h"

namespace {

constexpr int FIRST_TEMPORARY = 1'000'000'000;

template <class Change>
void ForEachStat(OrvantaCard& card, Change change) {
    for (Stat* stat : {&card.CardNumber, &card.CastCost, &card.MaxHealth, &card.CurHealth, &card.Durability,
                       &card.Defense, &card.Attack, &card.BaseAttack, &card.BaseHealth, &card.ShadowEnergy})
        change(*stat);
}

void SetUp(OrvantaCard& card, int guid) {
    card = OrvantaCard();
    card.Guid = guid;
    ForEachStat(card, [](Stat& stat) { stat = 0; });
}

}  // namespace

CardStore::CardStore() : statKey(static_cast<std::uint32_t>(engine::Random::Range(1, 0x7fffffff)) * 2654435761u) {
    Reserve();
    cards.emplace_back();
    scripts.emplace_back();
}

CardStore::~CardStore() = default;

void CardStore::Reserve() {
    cards.reserve(CAPACITY + 1);
    scripts.reserve(CAPACITY + 1);
}

CardStore::CardStore(const CardStore& other) {
    Reserve();
    *this = other;
}

CardStore& CardStore::operator=(const CardStore& other) {
    if (this == &other) return *this;
    statKey = other.statKey;
    cards = other.cards;
    infoPanels.clear();
    oldScripts.clear();
    temporaries.clear();

    scripts.resize(other.scripts.size());
    for (std::size_t i = 1; i < scripts.size(); ++i) {
        const SpecificCard& from = *other.scripts[i];
        SpecificCard* to = scripts[i].get();
        if (!to || to->scriptClass != from.scriptClass)
            scripts[i] = from.scriptClass->clone(from);
        else if (from.scriptClass->hasFields)
            from.scriptClass->assign(*to, from);
        else
            to->CopyBase(from);
    }
    return *this;
}

Card CardStore::Add() {
    if (Count() == CAPACITY) throw RuleError("a match holds at most " + std::to_string(CAPACITY) + " cards");
    int guid = Count() + 1;
    SetUp(cards.emplace_back(), guid);
    scripts.emplace_back();  // SetCard makes it
    MakeCurrent();
    return Card(guid);
}

SpecificCard* CardStore::ScriptOf(int guid) const {
    if (guid >= FIRST_TEMPORARY) return temporaries.at(static_cast<std::size_t>(guid - FIRST_TEMPORARY))->script.get();
    return scripts.at(static_cast<std::size_t>(guid)).get();
}

void CardStore::SetScript(int guid, std::unique_ptr<SpecificCard> script) {
    script->parent = Card(guid);
    std::unique_ptr<SpecificCard>& place =
        guid >= FIRST_TEMPORARY ? temporaries.at(static_cast<std::size_t>(guid - FIRST_TEMPORARY))->script
                                : scripts.at(static_cast<std::size_t>(guid));
    if (place) oldScripts.push_back(std::move(place));
    place = std::move(script);
}

void CardStore::ReleaseOldScripts() { oldScripts.clear(); }

void CardStore::Rekey(std::uint32_t newKey) {
    std::uint32_t change = statKey ^ newKey;
    auto rekey = [change](Stat& stat) { stat.Rekey(change); };
    for (OrvantaCard& card : cards) ForEachStat(card, rekey);
    for (auto& place : temporaries) ForEachStat(place->card, rekey);
    statKey = newKey;
    if (theMatch.cards == cards.data()) theMatch.statKey = newKey;
}

void CardStore::MakeCurrent() {
    theMatch.cards = cards.data();
    theMatch.scripts = scripts.data();
    theMatch.places = static_cast<std::uint32_t>(cards.size());
    theMatch.statKey = statKey;
}

Card CardStore::AddTemporary() {
    std::size_t i = 0;
    while (i < temporaries.size() && temporaries[i]->used) ++i;
    if (i == temporaries.size()) temporaries.push_back(std::make_unique<TemporaryPlace>());
    TemporaryPlace& place = *temporaries[i];
    place.used = true;
    int guid = FIRST_TEMPORARY + static_cast<int>(i);
    SetUp(place.card, guid);
    return Card(guid);
}

void CardStore::RemoveTemporary(Card card) {
    TemporaryPlace& place = *temporaries.at(static_cast<std::size_t>(card.Guid() - FIRST_TEMPORARY));
    place.used = false;
}

OrvantaCard& CardStore::Temporary(int guid) {
    std::size_t i = static_cast<std::size_t>(guid - FIRST_TEMPORARY);
    if (guid < FIRST_TEMPORARY || i >= temporaries.size() || !temporaries[i]->used)
        throw RuleError(guid ? "no card has the guid " + std::to_string(guid) : "no card is there");
    return temporaries[i]->card;
}

OrvantaCard& FindTemporary(int guid) { return GameModel::Model().cards.Temporary(guid); }

TemporaryCard::TemporaryCard(int cardNumberAndSet, OwnerSideEnum side) : card(GameModel::Model().cards.AddTemporary()) {
    card->SetCard(cardNumberAndSet, side);
}

TemporaryCard::TemporaryCard(int cardNumber, CardSet set, OwnerSideEnum side)
    : TemporaryCard(OrvantaCard::GetCardNumberAndSet(cardNumber, set), side) {}

TemporaryCard::~TemporaryCard() { GameModel::Model().cards.RemoveTemporary(card); }
