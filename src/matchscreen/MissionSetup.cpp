#include "matchscreen/MissionSetup.h"

#include "cardmodel/CardCatalogue.h"
#include "cardmodel/CardIds.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "match/GameModel.h"
#include "match/MatchSetup.h"

using namespace engine;

static std::vector<int> ReadCards(const std::string& text) {
    std::vector<int> ids;
    for (const std::string& entry : Split(text, ",")) {
        const std::string name(Trim(entry));
        if (name.empty()) continue;
        const int id = ParseInt(name).value_or(0) ? *ParseInt(name) : CardCatalogue::GetCardNumberByName(name);
        if (id) ids.push_back(id);
    }
    return ids;
}

MissionSetup MissionSetup::Read(const std::string& text) {
    std::vector<std::string> fields = Split(text, ";");
    fields.resize(3);
    return {ParseInt(Trim(fields[0])).value_or(0), ReadCards(fields[1]), ReadCards(fields[2])};
}

void MissionSetup::PrepareOpponent() const {
    if (health <= 0) return;
    Card hero = GameModel::GetHero(OwnerSideEnum::Enemy);
    if (const CardList& deck = GameModel::Deck(OwnerSideEnum::Enemy); !hero && deck.Count() > 0) {
        hero = deck[0];
        hero->CardType = CardTypeEnum::Hero;
        GameModel::RemoveDeck(hero);
        GameModel::SetHero(hero);
        Log::Info("Mission setup: promoted {} to Hero", hero->CardName);
    }
    if (hero) hero->TestSetHealth(health);
}

void MissionSetup::PutIntoPlay(const std::function<void(Card)>& onMade) const {
    const auto put = [&](int id, OwnerSideEnum side) {
        const Card card = OrvantaCard::Create(id, side);
        if (!card->IsAlly() && !card->IsItem()) return;
        onMade(card);
        if (card->IsItem()) return GameModel::AddItem(card);
        GameModel::AddAlly(card, side == OwnerSideEnum::Player);
        if (side == OwnerSideEnum::Player) card->SetFullyExhausted(false);
    };
    for (const int id : enemyCards) put(id, OwnerSideEnum::Enemy);
    for (const int id : playerCards) put(id, OwnerSideEnum::Player);
}

std::vector<int> WithEmbermarkFoils(std::vector<int> deck, int embermarkRank) {
    if (embermarkRank < 1 || embermarkRank > 99) return deck;
    for (int& id : deck)
        if (!MatchSetup::IsCosmetic(id)) id = CardIds::FoilCard(id);
    return deck;
}
