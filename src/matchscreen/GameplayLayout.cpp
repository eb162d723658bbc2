/*
 * Turns the zones of the game model into places for the card objects, and flies drawn cards from
 * the deck to the hand. UpdateHand can be called at any time: it reads the zones afresh and sends
 * each card to its place, making objects that are still lacking. Draws take another path: DrawCard
 * queues a card, Step has ProcessDrawCard start its flight, and OnDrawCardComplete makes room for
 * it in the hand. While cards of a side are queued or in flight, UpdateHand leaves that side
 * alone, so the two don't pull at the same card.
 */
#include "core/base/CoroutineManager.h"
#include "core/base/GamePrefs.h"
#include "engine/ui/Motion.h"
#include "matchscreen/CameraControl.h"
#include "matchscreen/CardBrowsers.h"
#include "matchscreen/CardObject.h"
#include "matchscreen/Gameplay.h"
#include "matchscreen/Playmat.h"
#include "tween/sTween.h"

using namespace engine;
using Side = OwnerSideEnum;

namespace {

// The half turn about z is what marks a card as face down: Place compares z with exactly 0.
// Removed cards go far off to the side instead of losing their objects.
constexpr glm::vec3 FACE_UP{0}, FACE_DOWN{0, 0, 180}, REMOVED{-600, 0, 0};

}  // namespace

// A card made during the match gets its object here, at its destination, so it appears in place
// instead of flying in.
void Gameplay::Place(Card card, const glm::vec3& place, const glm::vec3& angles, float delay) {
    CardObject* object = ObjectOf(card);
    if (!object) object = CreateObject(card, place, angles.z == 0);  // made during the match
    object->Place({place, angles, Playmat::ScaleOf(card)}, 0.5f, delay);
}

void Gameplay::UpdateHand(bool force) {
    for (const Side side : {Side::Player, Side::Enemy}) UpdateHand(side, 0, force);
}

// force lifts only the test of the input countdown; the other conditions hold in any case. Cards
// still queued or in flight already count in the model's hand, so a layout now would tear them
// from the deck or from their path.
void Gameplay::UpdateHand(Side side, float delay, bool force) {
    const GameState::GameStateType phase = GameModel::CurGameState();
    if ((blockedInputCountdown > 0 && !force) || phase == GameState::waiting || GameModel::IsSimulating() ||
        waitForInput || objects.empty() || drawCardInProcess[size_t(side)] > 0 || !drawQueue[size_t(side)].empty())
        return;
    const GameData& data = GameModel::Data();
    // Cards the layout must not touch: the queued clicked card and, while a target is chosen, the
    // attacker. Hand cards pass false, so there only the queued one is left out.
    const auto isLeft = [&](Card card, bool unlessActing = true) {
        return card == data.queuedClickedCard || (unlessActing && phase == GameState::target && card == data.Attacker);
    };
    if (const Card hero = GameModel::GetHero(side); hero && !isLeft(hero)) {
        Place(hero, Playmat::HeroLocation(hero), FACE_UP, delay);
        StackAttachments(hero);
    }
    // The side test lets one of the two calls place it, not both.
    if (data.CastedCard && data.CastedCard->OwnerSide == side && !isLeft(data.CastedCard))
        Place(data.CastedCard, Playmat::CastedCardLocation(), FACE_UP, delay);
    const CardList hand = GameModel::HandInDisplayOrder(side);
    for (int i = 0; i < hand.Count(); ++i)
        if (!isLeft(hand[i], false))
            Place(hand[i], Playmat::HandLocation(side, i), Playmat::HandRotation(side, i), delay);
    const CardList& items = GameModel::Items(side);
    for (int i = 0; i < items.Count(); ++i) {
        if (isLeft(items[i])) continue;
        Place(items[i], Playmat::ItemsLocation(side, i), Playmat::ItemsRotation(side, i), delay);
        StackAttachments(items[i]);
    }
    const CardList& resources = GameModel::Resources(side);
    for (int i = 0; i < resources.Count(); ++i)
        Place(resources[i], Playmat::ResourcesLocation(side, i), FACE_DOWN, delay);
    const CardList& allies = GameModel::Allies(side);
    for (int i = 0; i < allies.Count(); ++i) {
        if (isLeft(allies[i])) continue;
        Place(allies[i], Playmat::AlliesLocation(side, i), FACE_UP, delay);
        StackAttachments(allies[i]);
    }
    // Cards that a browser shows are skipped here and in the deck; PlacePage below puts them
    // before the camera instead.
    const CardList& graveyard = GameModel::Graveyard(side);
    for (int i = 0; i < graveyard.Count(); ++i)
        if (!CardBrowser::IsShown(graveyard[i]))
            Place(graveyard[i], Playmat::GraveyardLocation(side, i), Playmat::GraveyardRotation(side, i), delay);
    const CardList& deck = GameModel::Deck(side);
    for (int i = 0; i < deck.Count(); ++i)
        if (!CardBrowser::IsShown(deck[i]))
            Place(deck[i], Playmat::DeckLocation(side, i), Playmat::DeckRotation(side, i), delay);
    for (const Card card : GameModel::Removed(side)) Place(card, REMOVED, FACE_UP, delay);
    if (DeckListDisplay::isShowingDeck) PlacePage(DeckListDisplay::displayCard);
    if (GraveyardListDisplay::isShowingGraveYard) PlacePage(GraveyardListDisplay::displayCard);
    // Locations belong to no side, so a call for either side lays them out, with the same result.
    const CardList& locations = GameModel::Locations();
    for (int i = 0; i < locations.Count(); ++i) {
        if (isLeft(locations[i])) continue;
        Place(locations[i], Playmat::LocationsLocation(i), Playmat::LocationsRotation(i), delay);
        StackAttachments(locations[i]);
    }
}

// A browser's cards hang before the camera.
void Gameplay::PlacePage(const CardList& page) {
    Camera* camera = Camera::Main();
    // Four cards are centred: x is -5.7, -1.9, 1.9 and 5.7. As children of the camera they move
    // along with it. The clicked card is left out, or the row would pull it back while it is
    // looked at.
    for (int i = 0; camera && i < page.Count(); ++i)
        if (CardObject* object = ObjectOf(page[i]); object && page[i] != clickedCard && CardBrowser::IsShown(page[i]))
            object->PlaceUnder(camera->Owner(), {{3.8f * float(i) - 5.7f, 0, 11}, {90, 180, 0}, 0.1f}, 0.5f);
}

// The host needs an object of its own, since the cards become its children; UpdateHand therefore
// calls Place on the host first.
void Gameplay::StackAttachments(Card host) {
    CardObject* object = ObjectOf(host);
    int n = 0;
    for (const Card card : host->AttachedCards())
        if (CardObject* attached = ObjectOf(card)) {
            // Counts only attachments that have an object, so the stack has no gaps. The first
            // lies at (0, -1.5, -3.5), the second at (0, -3, -7), relative to the host.
            ++n;
            // So low that the host covers it before the camera, too, which looks at the board from the side.
            attached->PlaceUnder(object->Owner(), {{0, -1.5f * float(n), -3.5f * float(n)}, FACE_UP, 1}, 0.25f);
        }
}

// --- draws ---

void Gameplay::DrawCard(Card card, Side side) {
    auto& queue = drawQueue[size_t(side)];
    queue.push_back(card);
    // One second for each card waiting: the third blocks for 3, longer than the three rounds of
    // 0.7 that it takes to start them all. ProcessDrawCard then extends the block as needed.
    BlockInput(float(queue.size()));
}

bool Gameplay::IsTweening(Card card) const {
    const CardObject* object = ObjectOf(card);
    return object && object->Get<ValueTween>();
}

// From the deck, in a bow past the player's eyes, to the hand.
void Gameplay::ProcessDrawCard(Side side) {
    auto& queue = drawQueue[size_t(side)];
    // The queue must not be empty; Step checks that before the call.
    const Card card = queue.front();
    queue.pop_front();
    ++drawCardInProcess[size_t(side)];
    BlockInput(1.f);
    if (CardObject* object = ObjectOf(card)) {
        SceneObject* body = &object->Owner();
        // The card is freed from its old target, tween and parent before its position is read.
        // Otherwise an earlier movement would fight the flight.
        object->Release();
        sTween::stop(body);
        body->SetParent(nullptr);
        const bool isRead = side == Side::Player && !Playmat::IsHandHidden(side);
        if (isRead) sTween::rotateTo(body, 0.5f, 0.1f, 0.f, 0.f, 0.f, EasingType::easeInOutCubic);
        const glm::vec3 from = body->transform.Position();
        const glm::vec3 to = Playmat::HandLocation(side, GameModel::Hand(side).Count() - 1);
        const bool isNear = isRead && !GamePrefs::GetBool("streamingmode");  // viewers could read it there
        const glm::vec3 bow = (from + to) / 2.f + (isNear ? glm::vec3(0, 12, -6) : glm::vec3(0, 5, 2));
        // A quadratic Bézier curve with bow as its control point, so the card passes at half the
        // bow's height: for (0, 12, -6), at t = 0.5 it is (0, 6, -3) off the middle of the
        // straight line.
        ValueTween::Start(*body, 0, 1, 0.8f, EasingType::easeOutExpo, [=](float t) {
            body->transform.SetPosition((1 - t) * (1 - t) * from + 2 * t * (1 - t) * bow + t * t * to);
        });
    }
    // Started for a card without an object too, because it takes back the count raised above;
    // otherwise UpdateHand would stay shut for this side.
    CoroutineManager::Start(OnDrawCardComplete(card, side), Ref(this));
}

Routine Gameplay::OnDrawCardComplete(Card, Side side) {
    co_yield 1;
    if (loadingScene) co_return;
    --drawCardInProcess[size_t(side)];
    // The model's hand already holds cards that are still on their way. With 5 in hand, 1 in
    // flight and 2 queued, 2 have arrived, and the hand is spaced for 2. std::max guards against a
    // negative count if cards have left the hand meanwhile.
    const int arrived =
        GameModel::Hand(side).Count() - drawCardInProcess[size_t(side)] - int(drawQueue[size_t(side)].size());
    const CardList hand = GameModel::InDisplayOrder(GameModel::Hand(side), std::max(arrived, 0));
    // A card still in flight is skipped, or this would cut its curve short.
    for (int i = 0; i < hand.Count(); ++i)
        if (CardObject* object = ObjectOf(hand[i]); object && !IsTweening(hand[i]))
            object->Place({Playmat::HandLocation(side, i, arrived), Playmat::HandRotation(side, i, arrived), 0.1f},
                          0.2f);
    if (drawQueue[size_t(side)].empty()) GameModel::GameStateActivate(GameModel::CurGameState(), true);
    BlockInput(0.5f);
}
