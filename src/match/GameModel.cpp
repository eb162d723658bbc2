#include "match/GameModel.h"

#include <algorithm>
#include <cassert>

#include "engine/base/Log.h"
#include "match/DelayedEffects.h"

namespace {

constexpr int MAX_STACKED_COPIES = 100;

GameModel* liveModel = nullptr;
std::vector<GameModel*> oldModels;               // under the current copy; the last one comes back next
std::vector<std::unique_ptr<GameModel>> copies;  // by depth; they are kept, because copying into an old copy is cheap
std::int64_t copiesMade = 0;

void MakeCurrent(GameModel& model) {
    theMatch.model = &model;
    model.cards.MakeCurrent();
}

}  // namespace

GameModel::GameModel() {
    availableMana.Rekey(theMatch.statKey ^ cards.Key());  // its 0 was stored under the current match's key
    if (!theMatch.model) {
        liveModel = this;
        MakeCurrent(*this);
    }
}

GameModel::~GameModel() {
    DelayedEffects::EndOf(*this);
    if (liveModel == this) liveModel = nullptr;
    if (theMatch.model == this) {
        theMatch.model = nullptr;
        theMatch.cards = nullptr;
        theMatch.places = 1;
    }
}

GameModel::GameModel(const GameModel& parent) { *this = parent; }

GameModel& GameModel::operator=(const GameModel& parent) {
    if (this == &parent) return *this;
    DelayedEffects::EndOf(*this);
    cards = parent.cards;
    players = parent.players;
    locations = parent.locations;
    gameData = parent.gameData;
    static_cast<ActionData&>(gameData) = ActionData();
    gameState = parent.gameState;
    curSide = parent.curSide;
    turnCounter = parent.turnCounter;
    lastTurnCounterWhenStandardDrawHappened = parent.lastTurnCounterWhenStandardDrawHappened;
    isSimulating = true;
    availableMana = parent.availableMana;
    dyingSeconds = parent.dyingSeconds;
    game = nullptr;
    record = parent.record;
    playOrder = parent.playOrder;
    return *this;
}

GameModel& GameModel::FirstModel() {
    static std::unique_ptr<GameModel> first;
    first = std::make_unique<GameModel>();
    return *first;
}

GameModel& GameModel::LiveModel() { return liveModel ? *liveModel : Model(); }

void GameModel::SetModel(GameModel& model) {
    assert(CommandDepth() == 0 && PlayWalk::OpenWalks() == 0);
    MakeCurrent(model);
    if (oldModels.empty()) liveModel = &model;
}

GameModel::Scope::Scope(GameModel& model) : previous(theMatch.model) { MakeCurrent(model); }

GameModel::Scope::~Scope() {
    if (previous) MakeCurrent(*previous);
}

MatchRecord& GameModel::Record() {
    static MatchRecord none;
    return Model().record ? *Model().record : none;
}

void GameModel::SetCurSide(OwnerSideEnum side) {
    Model().curSide = side;
    PlayChanged();
}

std::int64_t GameModel::CopiesMade() { return copiesMade; }

int GameModel::StackedCopies() { return static_cast<int>(oldModels.size()); }

void GameModel::CreateCopy() {
    ++copiesMade;
    GameModel& parent = Model();
    std::size_t depth = oldModels.size();
    if (depth == copies.size()) copies.push_back(std::make_unique<GameModel>());
    *copies[depth] = parent;
    oldModels.push_back(&parent);
    SetModel(*copies[depth]);
    UpdateAvailableMana();
    if (oldModels.size() > MAX_STACKED_COPIES)
        engine::Log::Error("****** Too many GameModel copies detected. Aborting...");
}

void GameModel::CleanupTesting() {
    GameModel& dropped = Model();
    GameModel& back = *oldModels.back();
    oldModels.pop_back();
    DelayedEffects::EndOf(dropped);
    assert(CommandDepth() == 0 && PlayWalk::OpenWalks() == 0);
    MakeCurrent(back);
    if (!back.isSimulating) HighlightCards();
}

Card GameModel::GetCardFromGuid(int guid) {
    if (guid >= 1 && guid <= Model().cards.Count()) return Card(guid);
    engine::Log::Error("Can't find card guid {}", guid);
    return Card();
}

int GameModel::RandomRange(int minInclusive, int maxExclusive) {
    if (maxExclusive <= minInclusive) return minInclusive;
    unsigned& seed = Data().RandomSeed;
    if (seed == 0) {
        const MatchRecord& match = Record();
        seed = static_cast<unsigned>((match.mid ? match.mid : match.qid) + Deck().Count() + 613);
    }
    seed = (seed * 1103515245u + 12345u) & 0x7FFFFFFFu;
    return minInclusive + static_cast<int>(seed % static_cast<unsigned>(maxExclusive - minInclusive));
}
