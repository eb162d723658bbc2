#include "match/PlayOrder.h"

#include "cardmodel/ScriptClass.h"

namespace {

// A ship hands these on to its crew, whatever its own script overrides.
constexpr HookMask SHIP_HOOKS = {
    Hook::OnSummonedOrEnteredPlay, Hook::OnDestroyed,          Hook::OnCardReset,
    Hook::GetAttackValueChange,    Hook::GetHealthValueChange, Hook::GetSummoningCostIncrease,
    Hook::GetDamageReduction,      Hook::CheckHasHaste,        Hook::CheckHasAmbush,
    Hook::GetPopupContentForCard};

// All walks under way, one above the other.
std::vector<PlayOrder::Entry> walkStack;
int openWalks = 0;

bool IsStillThere(const PlayOrder::Entry& entry) {
    if (entry.host) return entry.card->IsAttachedIn(entry.host);
    if (entry.place & HEROES) return GameModel::GetHero(entry.side) == entry.card;
    if (entry.place & ALLIES) return GameModel::Allies(entry.side).Contains(entry.card);
    if (entry.place & ITEMS) return GameModel::Items(entry.side).Contains(entry.card);
    return GameModel::Locations().Contains(entry.card);
}

}  // namespace

void PlayOrder::Make() {
    if (madeFor == 0)  // a copy took over the marks of its parent
        for (int guid = 1; guid <= GameModel::Model().cards.Count(); ++guid) Card(guid)->isInPlayOrder = false;
    for (const Entry& entry : cards) entry.card->isInPlayOrder = false;
    cards.clear();
    hooks = HookMask();
    auto add = [this](Card card, Card host, int place, OwnerSideEnum side) {
        HookMask own = card->Script().scriptClass->hooks;
        if (card->IsShip()) own.Add(SHIP_HOOKS);
        card->isInPlayOrder = true;
        hooks.Add(own);
        cards.push_back({card, host, place, side, own});
    };
    auto addWithCards = [&](Card card, int place, OwnerSideEnum side) {
        add(card, Card(), place, side);
        for (Card attached = card->firstAttached; attached; attached = attached->nextAttached)
            add(attached, card, place << 1, side);
    };
    for (OwnerSideEnum side : {GameModel::CurSide(), GameModel::EnemySide()}) {
        int shift = side == GameModel::CurSide() ? 0 : 8;
        const PlayerModel& player = GameModel::Player(side);
        if (player.hero) addWithCards(player.hero, ACTIVE_HERO << shift, side);
        for (Card ally : player.allies) addWithCards(ally, ACTIVE_ALLIES << shift, side);
        for (Card item : player.items) addWithCards(item, ACTIVE_ITEMS << shift, side);
        if (Card location = GameModel::GetActiveLocation(); location && !shift) addWithCards(location, LOCATION, side);
    }
    madeFor = theMatch.playVersion;
}

void PlayWalk::Open(PlayOrder& order, Hook hook, int places, const CardList& always) {
    first = next = static_cast<std::uint32_t>(walkStack.size());
    for (const PlayOrder::Entry& entry : order.Cards())
        if (entry.place & places && (entry.hooks.Has(hook) || always.Contains(entry.card))) walkStack.push_back(entry);
    last = static_cast<std::uint32_t>(walkStack.size());
    if (first == last) return;
    startedFor = theMatch.playVersion;
    isEmpty = false;
    ++openWalks;
}

Card PlayWalk::Next() {
    while (next < last) {
        const PlayOrder::Entry& entry = walkStack[next++];
        if (startedFor == theMatch.playVersion || IsStillThere(entry)) return entry.card;
    }
    return Card();
}

void PlayWalk::Close() {
    walkStack.resize(first);
    --openWalks;
}

int PlayWalk::OpenWalks() { return openWalks; }
