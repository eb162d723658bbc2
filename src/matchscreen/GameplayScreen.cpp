/*
 * Carries out what the rules ask the screen to show, without deciding anything about the match
 * itself. Most calls look up the card's object with ObjectOf and do nothing if there is none, so
 * the rules may speak of cards that aren't on the screen. The object then acts itself or is handed
 * to CardEffects; other requests go on to the HUD, the browsers, the camera or the header menu.
 * Some calls also tell report what happened, for the account of the opponent's turn. StartAttack
 * differs in that it writes to the game data, and there the order of steps matters.
 */
#include <algorithm>

#include "cardmodel/SpecificCard.h"
#include "core/AudioManager.h"
#include "engine/scene/World.h"
#include "matchscreen/CameraControl.h"
#include "matchscreen/CardBrowsers.h"
#include "matchscreen/CardEffects.h"
#include "matchscreen/CardInfoPanel.h"
#include "matchscreen/CardObject.h"
#include "matchscreen/Gameplay.h"
#include "matchscreen/MatchHud.h"
#include "matchscreen/Playmat.h"
#include "session/HeaderMenu.h"
#include "session/Match.h"
#include "tween/sTween.h"

using namespace engine;
using Side = OwnerSideEnum;

// Figures are read from the card each frame.
void Gameplay::Show(Card card, Part part) {
    CardObject* object = ObjectOf(card);
    if (!object) return;
    // Only these two parts need a push.
    if (part == Part::Face) object->UpdateFace();
    if (part == Part::Exhausted) object->UpdateExhausted();
}

void Gameplay::ShowFloatingNumber(Card card, int number, Float kind) {
    if (CardObject* object = ObjectOf(card)) CardEffects::ShowFloatingNumber(*object, number, kind);
}

void Gameplay::StartEffect(Card card, std::string_view name) {
    if (CardObject* object = ObjectOf(card)) CardEffects::Start(*object, name);
}

void Gameplay::StopEffect(Card card, std::string_view name) {
    if (CardObject* object = ObjectOf(card)) CardEffects::Stop(*object, name);
}

void Gameplay::Highlight(Card card, bool isOn) {
    if (CardObject* object = ObjectOf(card)) object->HighlightCard(isOn);
}

// They glow behind a tip, too, which may speak of them.
void Gameplay::DrawHighlightedCards() {
    // Nothing is lost by returning during a block: EndInputBlock calls this again once the block
    // is over.
    if (GameManager::match.mpIsObserving || blockedInput || blockedInputCountdown > 0) return;
    // On the enemy's turn a highlighted card in the hand stays dark, while the others glow. The
    // loop runs over a copy, so a change to the list doesn't disturb it.
    for (const Card card : CardList(GameModel::Data().HighlightedCards))
        if (GameModel::CurSide() == Side::Player || !GameModel::HandContains(card)) card->HighlightCard(true);
}

void Gameplay::DoEffect(Effects::EffectTypeEnum effect, Card target, float) {
    CardEffects::Do(effect, target ? ObjectOf(target) : nullptr);
}

void Gameplay::PlaySound(std::string_view name, float volume, float pitch, float delay) {
    AudioManager::PlaySound(std::string(name), volume, pitch, delay);
}

// A card without an object matters only as a new resource, which gets one face down at the place
// after the last counted resource. In the other cases the next layout creates it through Place.
void Gameplay::MoveCard(Card card, Move move) {
    CardObject* object = ObjectOf(card);
    if (!object) {
        if (move == Move::ResourceMade)
            CreateObject(card,
                         Playmat::ResourcesLocation(card->OwnerSide, GameModel::Resources(card->OwnerSide).Count()),
                         false);
        return;
    }
    SceneObject* body = &object->Owner();
    switch (move) {
        case Move::ToCastPosition:
            object->Place({{-6.5f, 16.6f, 8.64f}, {0, 0, 0}, 0.1f});
            break;
        case Move::Attached:
            if (CardObject* host = ObjectOf(card->AttachedTo)) object->SwayWith(*host, true);
            // Lays out the host's whole stack again, so the new card takes its place among those
            // already there.
            StackAttachments(card->AttachedTo);
            break;
        case Move::Detached:
        case Move::ToGraveyard:
            // The host is found through the scene, not through AttachedTo, so this doesn't depend
            // on what the model still remembers. It has to happen before SetParent(nullptr) below.
            // A parent that is no card, such as the camera, gives null.
            if (auto* host = body->Parent() ? body->Parent()->Get<CardObject>() : nullptr)
                object->SwayWith(*host, false);
            sTween::stop(body);
            body->SetParent(nullptr);
            // Under a host the card had a local scale of 1, relative to it; standing alone it
            // needs the 0.1 of a free card.
            body->transform.SetLocalScale(glm::vec3(0.1f));
            break;
        case Move::FaceUp:
            // Being turned up in this phase is what counts as a sacrifice for the report.
            if (GameModel::CurGameState() == GameState::sacrifice) report.Sacrifices();
            // A card under a parent is turned relative to it, so its angles are left to the code
            // that put it there.
            if (!body->Parent()) sTween::rotateTo(body, 0.2f, 0.f, glm::vec3(0));
            break;
        case Move::DrawnFromOtherDeck:
        case Move::TrapSprung:
        case Move::JoinedCrew:
        case Move::FaceDown:
        case Move::DrawnFromBottom:
        case Move::ResourceMade:
            break;  // the next layout brings it there
        case Move::ResourceDestroyed:
            World::Get().Destroy(body);
            break;
    }
}

void Gameplay::HideCardInfoPanel(Card) { CardInfoPanel::Reset(); }

void Gameplay::DeselectCard() {
    // The test keeps clickedLastCard intact if this is called twice in a row.
    if (clickedCard) clickedLastCard = clickedCard;
    clickedCard = Card();
}

void Gameplay::Activated(Card card) {
    if (CardObject* object = ObjectOf(card)) CardEffects::ShowActivated(*object);
}

void Gameplay::LastingEffectBegins() {
    // Health is noted for heroes and allies of both sides, to be compared in LastingEffectEnds.
    // Clearing first drops what an earlier effect left behind.
    healthBefore.clear();
    for (const Side side : {Side::Player, Side::Enemy}) {
        if (const Card hero = GameModel::GetHero(side)) healthBefore.emplace_back(hero, hero->CurHealth);
        for (const Card ally : GameModel::Allies(side)) healthBefore.emplace_back(ally, ally->CurHealth);
    }
}

void Gameplay::LastingEffectEnds(Card source) {
    // One loss is enough: 5 to 3 shows and reports the source, while 5 to 5 or 5 to 7 alone stays
    // silent. Cards that joined after the effect began aren't in the list and don't count.
    const bool hasHurt = std::ranges::any_of(
        healthBefore, [](const auto& before) { return int(before.first->CurHealth) < before.second; });
    if (!hasHurt) return;
    Activated(source);
    report.TakesToll(source);
}

void Gameplay::AddTarget(Card attacker, Card target) {
    if (CardObject* object = ObjectOf(attacker)) object->_targetList.Add(target);
}

void Gameplay::RemoveTargetingLines(Card attacker) {
    // No card is allowed here and does nothing.
    CardObject* object = attacker ? ObjectOf(attacker) : nullptr;
    if (!object) return;
    object->RemoveTargetingLines();
    object->UnhighlightTargetedCards();
}

void Gameplay::StartTargetingLine(Card from, Card to) {
    if (CardObject* object = ObjectOf(from)) object->PointAt(to);
    // Reported even if the card has no object to draw a line from. IsAttacking, which StartAttack
    // sets, decides whether it is told as an attack or as mere aiming.
    GameModel::Data().IsAttacking ? report.Attacks(from, to) : report.AimsAt(to);
}

void Gameplay::SetHighlightColor(Card card, std::string_view color) {
    if (CardObject* object = ObjectOf(card)) object->SetHighlightColor(color);
}

void Gameplay::ShowWholeBoard() { CameraControl::MoveCamera(CameraControl::CameraPosition::All); }

void Gameplay::ShowDeck(Side side, Card abilityCard) { DeckListDisplay::ShowDeck(side, abilityCard); }
void Gameplay::CloseDeck() { DeckListDisplay::CloseDeck(); }
void Gameplay::CloseGraveyard() { GraveyardListDisplay::CloseGraveyard(); }

void Gameplay::ShowHelp(std::string_view topic) {
    if (hud && !GameModel::IsSimulating()) hud->ShowHelp(topic);
}
void Gameplay::OnMissionWon() { GameManager::EndGameVictory(); }
void Gameplay::ShowMessageOK(const std::string& text) { HeaderMenu::Instance().ShowMessageOK(text); }
bool Gameplay::IsShowingMessage() { return HeaderMenu::Instance().IsShowingMessage(); }
// Without a HUD nothing can be in the way, so the answer is yes.
bool Gameplay::CanDrawOtherGUI() { return !hud || hud->CanDrawOtherGUI(); }
void Gameplay::SetBottomText(const std::string& text) { hud->SetBottomText(text); }
void Gameplay::ShowPauseButton(const std::string& label) { hud->ShowPauseButton(label); }
bool Gameplay::TakePauseButtonPress() { return hud->TakePauseButtonPress(); }

bool Gameplay::ShowAttack(const AttackShow& show) {
    report.Attacks(show.attacker, show.target);
    return CardEffects::ShowAttack(show);
}

void Gameplay::StartAttack(Card card) {
    // The target count must be set before the phase changes, since EndInputBlock returns to
    // targeting only if at least one target is needed.
    GameData& data = GameModel::Data();
    data.Attacker = card;
    // Unlike DeselectCard, this doesn't remember the card in clickedLastCard.
    clickedCard = Card();
    CardInfoPanel::Reset();
    data.TargetsNeeded = 1;
    data.TargetsPicked = 0;
    data.IsAttacking = true;
    data.IsAbility = data.IsMultipleTargets = false;
    // Comes before the change to the target phase: once in it, UpdateHand skips the attacker,
    // which would then stay wherever it was being looked at.
    UpdateHand(GameModel::CurSide(), 0, false);
    GameModel::GameStateActivate(GameState::target);
    // The returned targets aren't used here; the call is made for what it does to the game.
    GameModel::GetAttackTargets(card, true);
    card->HighlightCard(true);
    SetHighlightColor(card, "red");
}

// Index 0 is the player's side; the opponent's controller is left alone.
void Gameplay::CancelTargeting() { controllers[0]->CancelTargeting(); }
