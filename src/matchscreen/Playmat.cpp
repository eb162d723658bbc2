#include "matchscreen/Playmat.h"

#include <algorithm>
#include <vector>

#include "engine/scenefile/SceneValue.h"
#include "match/GameModel.h"
#include "matchscreen/Gameplay.h"
#include "matchscreen/TestMode.h"
#include "presentation/CountText.h"

using namespace engine;
using Side = OwnerSideEnum;

namespace {

constexpr float ROW_START = 3.4f, ROW_STEP = -3.4f, ROW_WIDTH = -16.7f;
constexpr float PILE_LIFT = 0.05f, FACE_DOWN = 180;

// A hand's fan by its size, from the player's left to his right: places across and in depth, angles, and the order in
// which a hidden hand fills the places.
struct Fan {
    std::vector<float> x, z, angles;
    std::vector<int> hiddenOrder;
};
const Fan FANS[] = {
    {{0}, {0}, {0}, {0}},
    {{1.5f, -1.5f}, {0, 0}, {-5, 5}, {0, 1}},
    {{3, 0, -3}, {0.4f, 0, 0.4f}, {-15, 0, 15}, {2, 0, 1}},
    {{4.5f, 1.5f, -1.5f, -4.5f}, {0.5f, 0, 0, 0.5f}, {-15, -5, 5, 15}, {3, 2, 0, 1}},
    {{6, 3, 0, -3, -6}, {1.6f, 0.4f, 0, 0.4f, 1.6f}, {-30, -15, 0, 15, 30}, {3, 4, 2, 1, 0}},
    {{6, 3.6f, 1.2f, -1.2f, -3.6f, -6},
     {1.6f, 0.7f, 0.2f, 0.2f, 0.7f, 1.6f},
     {-25, -15, -5, 5, 15, 25},
     {3, 4, 2, 1, 0, 5}},
    {{6, 4, 2, 0, -2, -4, -6},
     {1.6f, 0.7f, 0.2f, 0, 0.2f, 0.7f, 1.6f},
     {-30, -20, -10, 0, 10, 20, 30},
     {3, 6, 4, 2, 1, 0, 5}},
};

const Fan& FanOf(Side side, int count) {
    if (count < 0) count = GameModel::Hand(side).Count();
    return FANS[count >= 2 && count <= int(std::size(FANS)) ? count - 1 : 0];
}

bool IsOthers(Side side) {
    const MatchRecord& match = GameModel::Record();
    return side == Side::Enemy || (match.mpIsObserving && !match.NamesAreEqual(match.mpName1, match.playerName) &&
                                   !match.NamesAreEqual(match.mpName2, match.playerName));
}

size_t PlaceIn(const Fan& fan, Side side, int i) {
    const size_t place = std::min(size_t(std::max(i, 0)), fan.x.size() - 1);
    return IsOthers(side) && !TestMode::IsOn() ? size_t(fan.hiddenOrder[place]) : place;
}

// Everything moves with the board's root.
glm::vec3 OnBoard(float x, float y, float z) {
    const Gameplay* game = Gameplay::Instance();
    const glm::vec3 root = game && game->masterParent ? game->masterParent->transform.LocalPosition() : glm::vec3(0);
    return root + glm::vec3(x, y, z);
}

float Depth(Side side, float player, float enemy) { return side == Side::Player ? player : enemy; }

float RowStep(int count) { return count < 6 ? ROW_STEP : ROW_WIDTH / float(count); }
float InRow(int i, int count) { return ROW_START + float(i) * RowStep(count); }

bool IsTopVisible(Side side) {
    return !GameModel::Record().mpIsObserving &&
           (side == Side::Player ? GameModel::CanViewTopCard() : GameModel::CanViewEnemyTopCard());
}

// The newest two of a pile that is laid face up.
glm::vec3 PileRotation(int i, int count) { return {0, 0, count - i < 3 ? 0 : FACE_DOWN}; }

}  // namespace

float Playmat::ScaleOf(Card card) {
    constexpr float COMMON = 0.1f, HERO = 0.17f;
    const Side side = card->OwnerSide;
    if (card == GameModel::GetHero(side)) return HERO;
    for (const CardList* row : {&GameModel::Allies(side), &GameModel::Items(side)})
        if (row->Contains(card)) return COMMON * RowStep(row->Count()) / ROW_STEP;
    return COMMON;
}

glm::vec3 Playmat::HeroLocation(Card hero) {
    constexpr int HERO_OF_NOBODY = 300;  // stands for a side without a hero; the interface shows it
    const float z = hero->CardNumber == HERO_OF_NOBODY ? -90 : Depth(hero->OwnerSide, -6.9f, -23.5f);
    return OnBoard(9.3f, 0, z);
}

glm::vec3 Playmat::HandLocation(Side side, int i, int count) {
    const Fan& fan = FanOf(side, count);
    const size_t place = PlaceIn(fan, side, i);
    return OnBoard(fan.x[place] - 3.1f, PILE_LIFT * float(place),
                   side == Side::Player ? fan.z[place] + 2.6f : -33 - fan.z[place]);
}

glm::vec3 Playmat::HandRotation(Side side, int i, int count) {
    const Fan& fan = FanOf(side, count);
    const float angle = fan.angles[PlaceIn(fan, side, i)];
    if (side == Side::Player) return IsHandHidden(side) ? glm::vec3(180, angle + 180, 0) : glm::vec3(0, angle, 0);
    return IsHandHidden(side) ? glm::vec3(180, 180 - angle, 0) : glm::vec3(0, -angle, 0);
}

bool Playmat::IsHandHidden(Side side) {
    if (!IsOthers(side) || TestMode::IsOn()) return false;
    if (side == Side::Player) return true;
    return !(GameModel::CurSide() == Side::Player ? GameModel::CanViewEnemyHand() : GameModel::CanEnemyViewEnemyHand());
}

bool Playmat::IsSecret(Card card) { return card->IsPlayedFaceDown && IsOthers(card->OwnerSide); }

glm::vec3 Playmat::ItemsLocation(Side side, int i) {
    return OnBoard(InRow(i, GameModel::Items(side).Count()), PILE_LIFT * float(i), Depth(side, -3.6f, -26.7f));
}

glm::vec3 Playmat::ItemsRotation(Side side, int i) {
    return {0, 0, GameModel::Items(side)[i]->IsPlayedFaceDown ? FACE_DOWN : 0};
}

glm::vec3 Playmat::AlliesLocation(Side side, int i) {
    const CardList& allies = GameModel::Allies(side);
    const Card hero = GameModel::GetHero(side);
    bool hasProtector = hero && GameModel::CheckIsProtector(hero);
    for (Card ally : allies) hasProtector = hasProtector || GameModel::CheckIsProtector(ally);
    const bool isForward = hasProtector && GameModel::CheckIsProtector(allies[i]);
    const float z = !hasProtector ? Depth(side, -9.8f, -20.4f)
                    : isForward   ? Depth(side, -10.3f, -19.9f)
                                  : Depth(side, -9.3f, -20.9f);
    constexpr float FLYING = 0.8f;
    const float y = PILE_LIFT * float(i) + (allies[i]->HasKeywordAbility(KeywordAbilities::Altitude) ? FLYING : 0);
    return OnBoard(InRow(i, allies.Count()), y, z);
}

glm::vec3 Playmat::AlliesLocation(Card ally) {
    const int i = GameModel::Allies(ally->OwnerSide).IndexOf(ally);
    return i < 0 ? glm::vec3(0) : AlliesLocation(ally->OwnerSide, i);
}

glm::vec3 Playmat::ResourcesLocation(Side side, int i) {
    return OnBoard(-16.8f, PILE_LIFT * float(i), Depth(side, 2.7f, -33));
}

glm::vec3 Playmat::DeckLocation(Side side, int i) {
    float y = 0.02f * float(i);
    if (i == GameModel::Deck(side).Count() - 1) {
        if (IsTopVisible(side)) y += PILE_LIFT;
        if (GameModel::CanAllViewTopCard(side)) y += PILE_LIFT;
    }
    return OnBoard(9, y, Depth(side, 2.6f, -33));
}

glm::vec3 Playmat::DeckRotation(Side side, int i) {
    const bool isFaceUp = i == GameModel::Deck(side).Count() - 1 && IsTopVisible(side);
    return {0, 0, isFaceUp ? 0 : FACE_DOWN};
}

glm::vec3 Playmat::GraveyardLocation(Side side, int i) {
    return OnBoard(-16.8f, PILE_LIFT * float(i), Depth(side, -6.6f, -23.6f));
}

glm::vec3 Playmat::GraveyardRotation(Side side, int i) { return PileRotation(i, GameModel::Graveyard(side).Count()); }

glm::vec3 Playmat::LocationsLocation(int i) { return OnBoard(-3.5f, PILE_LIFT * float(i), -15); }

glm::vec3 Playmat::LocationsRotation(int i) {
    const CardList& locations = GameModel::Locations();
    const float turn = locations[i]->OwnerSide == Side::Player ? 90 : 270;
    return {0, turn, PileRotation(i, locations.Count()).z};
}

glm::vec3 Playmat::CastedCardLocation() { return OnBoard(-10.3f, 16.6f, -6.96f); }

void Playmat::OnStart() {
    const auto make = [](const Ref<SceneObject>& place) {
        CountText* count = place ? CountText::Create({place.Get()}, false, false) : nullptr;
        if (count) {  // in the pile's middle, however many digits there are
            auto& text = *count->Get<TextMesh>();
            text.style.align = TextAlign::Center;
            text.style.outline = 1.5f;
            text.pivot.x = 0.5f;
            text.box.x *= 6;
            count->GetTransform().SetPosition(place->transform.Position());
        }
        return Ref(count);
    };
    deckText = make(deck);
    graveyardText = make(graveyard);
    resourcesText = make(resources);
    locationText = make(location);
}

void Playmat::OnFrame(float) {
    const Gameplay* game = Gameplay::Instance();
    if (!game || !game->gameModel || GameModel::IsSimulating()) return;
    const Side side = Side(playerSide);
    const auto show = [](const Ref<CountText>& text, int number) {
        if (text) text->SetNumber(number);
    };
    show(deckText, GameModel::Deck(side).Count() + int(game->drawQueue[size_t(playerSide)].size()));
    show(graveyardText, GameModel::Graveyard(side).Count());
    show(locationText, GameModel::Locations().Count());
    const int total = GameModel::Resources(side).Count();
    if (resourcesText && total > 0 && GameModel::CurSide() == side)
        resourcesText->SetFraction(GameModel::AvailableMana(), total);
    else
        show(resourcesText, total);
}

void Playmat::Describe(Type<Playmat>& type) {
    type.Field("side", &Playmat::playerSide);
    FIELD(deck);
    FIELD(graveyard);
    FIELD(resources);
    FIELD(location);
}
