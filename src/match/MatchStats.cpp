#include "match/MatchStats.h"

#include <cmath>
#include <utility>

#include "cardmodel/OrvantaCard.h"
#include "engine/base/Clock.h"

namespace {

int WholeSeconds() { return static_cast<int>(std::nearbyint(engine::Clock::RealTime())); }

}  // namespace

std::string MatchData::ToJsonString() const {
    const std::pair<const char*, int> counters[] = {
        {"abilities", abilities},
        {"allies", allies},
        {"items", items},
        {"dmg", dmg},
        {"maxDmg", maxDmg},
        {"cardsDrawn", cardsDrawn},
        {"cardsPlayed", cardsPlayed},
        {"alliesKilled", alliesKilled},
        {"sacrificed", sacrificed},
        {"turns", turns},
        {"heroAbilities", heroAbilities},
        {"weapons", weapons},
        {"armor", armor},
        {"lowCost", lowCost},
        {"highCost", highCost},
    };
    std::string json = "{\n";
    for (auto [name, count] : counters) json += "\"" + std::string(name) + "\": " + std::to_string(count) + ",\n";
    return json + "\"winClass\": \"" + winClass + "\"\n}\n";
}

MatchStats& MatchStats::Instance() {
    static MatchStats stats;
    return stats;
}

void MatchStats::Reset() {
    turns = 1;
    startTimeSeconds = WholeSeconds();
    startGold = endXp = -1;
    data = {};
}

void MatchStats::CardPlayed(Card card) {
    MatchData& side = data.at(static_cast<std::size_t>(card->OwnerSide));
    ++side.cardsPlayed;
    side.allies += card->IsAlly();
    side.abilities += card->IsAbility();
    if (card->IsItem()) {
        ++side.items;
        side.armor += card->IsArmor();
        side.weapons += card->IsWeapon();
    }
    side.lowCost += card->CastCost < 4;
    side.highCost += card->CastCost >= 5;
}

void MatchStats::DamageDealt(OwnerSideEnum side, int amount) {
    MatchData& dealer = data.at(static_cast<std::size_t>(side));
    dealer.dmg += amount;
    dealer.maxDmg = std::max(dealer.maxDmg, amount);
}

void MatchStats::CardDrawn(OwnerSideEnum side) { ++data.at(static_cast<std::size_t>(side)).cardsDrawn; }

void MatchStats::AllyKilled(OwnerSideEnum side) { ++data.at(static_cast<std::size_t>(side)).alliesKilled; }

void MatchStats::Sacrificed(OwnerSideEnum side) { ++data.at(static_cast<std::size_t>(side)).sacrificed; }

void MatchStats::Turn(OwnerSideEnum side) { ++data.at(static_cast<std::size_t>(side)).turns; }

void MatchStats::HeroAbility(OwnerSideEnum side) { ++data.at(static_cast<std::size_t>(side)).heroAbilities; }

void MatchStats::Win(OwnerSideEnum side, std::string classWord) {
    data.at(static_cast<std::size_t>(side)).winClass = std::move(classWord);
}

void MatchStats::SwitchTurn() { ++turns; }

void MatchStats::End() { endTimeSeconds = WholeSeconds(); }

std::string MatchStats::ToJsonString() { return Instance().data[0].ToJsonString(); }
