#include "cardmodel/SpecificCard.h"
#include "engine/Input.h"
#include "match/GameModel.h"
#include "matchscreen/CardBrowsers.h"
#include "matchscreen/CardEffects.h"
#include "matchscreen/CardObject.h"
#include "matchscreen/Gameplay.h"
#include "matchscreen/Playmat.h"
#include "matchscreen/Popup.h"
#include "matchscreen/UIDragCard.h"
#include "session/GameManager.h"
#include "session/Match.h"
#include "tween/sTween.h"

using namespace engine;
using Moves = MatchRecord::MoveTypeEnum;

namespace {

constexpr float DRAG_START = 3, RESOURCE_REACH = 3;  // units of the board

GameController& Player() { return *Gameplay::Instance()->controllers[0]; }
void Record(Moves move, Card card) { GameModel::Record().RecordMove(move, card); }
bool IsHighlighted(Card card) { return GameModel::Data().HighlightedCards.Contains(card); }

// Its targets are found in a browser or with the buttons, not by a line.
bool IsOutOfReach(Card target) {
    return target->IsAttachment() || GameModel::GraveyardContains(target) || GameModel::DeckContains(target);
}

// The hand is dropped here to be cast.
bool IsInCastArea(const glm::vec3& place) { return place.x >= -9 && place.x <= 9 && place.z >= 0 && place.z <= 15; }

}  // namespace

UIDragCard& CardObject::Dragger() const { return *Get<UIDragCard>(); }

bool CardObject::MayPlay() const {
    const Gameplay* game = Gameplay::Instance();
    return game && game->IsPlayersTurn() && !game->exiting;
}

void CardObject::BlockDragCard(float seconds) {
    blockDragCountDown = seconds;
    Dragger().SetEnabled(false);
}

void CardObject::UnBlockDragCard() {
    blockDragCountDown = 0;
    Dragger().SetEnabled(true);
}

bool CardObject::DidCardMove() const { return glm::distance(GetTransform().Position(), firstClickPos) > 1; }

void CardObject::Zoom() {
    Gameplay::Instance()->CardClick(cardScript);
    BlockDragCard(0.5f);
}

void CardObject::GoBack() {
    sTween::stop(&Owner());
    sTween::moveTo(&Owner(), 0.1f, 0, firstClickPos);
    sTween::rotateTo(&Owner(), 0.f, 0.f, firstRotation);
    BlockDragCard(0.1f);
}

void CardObject::OnFrame(float seconds) {
    if (onPress && glm::distance(GetTransform().Position(), firstClickPos) > DRAG_START) {
        onPress = false;
        GameManager::match.isCardDragging = true;
        GameManager::match.draggedCard = &Owner();
        Popup::Hide();
        if (GameModel::CurGameState() == GameState::action) StartingDrag();
    }
    if (blockDragCountDown > 0) blockDragCountDown -= seconds;
    if (!cardScript) return;
    if (const bool isHeldUp = IsHeldUp(); std::exchange(wasHeldUp, isHeldUp) != isHeldUp) {
        UpdateExhausted();
        CardEffects::Reveal(*this);
    }
    Get<SortingGroup>()->sortingOrder = Dragger().IsEnabled() ? 1 : 0;  // above the piles' counters
    UpdateFigures();
}

void CardObject::OnPointerDown(PointerEvent& event) {
    Gameplay* game = Gameplay::Instance();
    if (!game || event.button != MouseButton::Left || GameManager::buttonPressCountdown > 0) return;
    onPress = false;
    Dragger().SetEnabled(false);
    firstClickPos = GetTransform().Position();
    if (!MayPlay()) return;
    const Card card = cardScript;
    const GameData& data = GameModel::Data();
    const bool isTargeting = GameModel::CurGameState() == GameState::target;
    if (data.Attacker == card && isTargeting && data.TargetsNeeded > 0 && !game->clickedCard)
        return StartTargetingLines();
    GameManager::match.isCardDragging = false;
    if (Owner().Parent()) {
        firstClickPos = GetTransform().LocalPosition();
        return;
    }
    const bool isTarget = isTargeting && data.Attacker && data.Attacker->GetTargets().Contains(card);
    if (!GameModel::HandContains(card) || game->clickedCard || CardBrowser::Open() || !IsHighlighted(card) ||
        isTarget || blockDragCountDown > 0 || !game->IsAnimationsDone())
        return;
    Dragger().SetEnabled(true);
    Release();
    firstRotation = Owner().transform.Euler();
    sTween::rotateTo(&Owner(), 0.2f, 0.1f, glm::vec3(0));
    sTween::moveBy(&Owner(), 0.2f, 0.1f, 0.f, 1.f, 0.f);
    onPress = true;
}

// A card in play stays where it is: dragging it aims.
void CardObject::OnDrag(PointerEvent& event) {
    Gameplay* game = Gameplay::Instance();
    if (!game || event.button != MouseButton::Left || !MayPlay() || game->clickedCard || CardBrowser::Open() ||
        blockDragCountDown > 0)
        return;
    const Card card = cardScript;
    const bool isHero = card == GameModel::GetHero(OwnerSideEnum::Player);
    if (!isHero && !GameModel::AlliesContains(card) && !GameModel::ItemsContains(card)) return;
    const GameData& data = GameModel::Data();
    if (!IsHighlighted(card) || data.IsAttacking || data.IsAbility || (!card->CanBeCanceled() && !card->CanAttack()))
        return;
    if (!game->IsAnimationsDone()) return BlockDragCard(0.2f);
    if (isHero) {
        const Card weapon = GameModel::GetWeapon(card);
        const bool canUse = card->CanUseAbility() && card->NumberOfAbilityTargets() > 0;
        if (!canUse && (!weapon || weapon->Attack < 1 || !card->CanAttack())) return;
    }
    if (HasTargetingLine()) return;
    if (!isHero && GameModel::ItemsContains(card) && !card->IsWeapon()) {
        const CardList targets = card->GetAbilityTargets();
        if (targets.IsEmpty() || IsOutOfReach(targets.First())) return;
    }
    GameManager::match.isCardDragging = true;
    GameManager::match.draggedCard = &Owner();
    Popup::Hide();
    if (GameModel::CurGameState() == GameState::action) StartingDrag();
}

void CardObject::StartingDrag() {
    const Card card = cardScript;
    GameData& data = GameModel::Data();
    const bool isMidway =
        GameModel::CurGameState() == GameState::target && data.IsMultipleTargets && data.TargetsPicked > 0;
    if (!IsHighlighted(card) || data.IsAttacking || isMidway) return;
    const Card hero = GameModel::GetHero();
    const bool inHand = GameModel::HandContains(card);
    const auto canHeroAttack = [&](Card weapon) {
        return weapon && weapon->Attack > 0 && hero->CanAttack() && GameModel::HasAttackTargets(hero);
    };
    bool isAttack = false, isAbility = !inHand && card->CanUseAbility();
    if (inHand) {
        if (card->DisableDragWhenCast()) return;
    } else if (GameModel::AlliesContains(card)) {
        isAttack = card->CanAttack() && GameModel::HasAttackTargets(card);
    } else if (card == hero) {
        isAttack = canHeroAttack(GameModel::GetWeapon(hero));
        isAbility = isAbility && card->NumberOfAbilityTargets() > 0;
        if (isAbility) isAttack = false;
    } else if (card->IsWeapon()) {
        isAttack = canHeroAttack(card);
    }
    // A card without targets is played by dropping it.
    if (!isAttack && (inHand ? card->NumberOfTargets() <= 0 : !isAbility)) return;
    Dragger().SetEnabled(false);  // from here on a line follows the pointer
    if (isAttack) {
        const Card attacker = card->IsWeapon() ? hero : card;
        Record(Moves::attack, attacker);
        Player().StartAttack(attacker);
        if (CardObject* object = Of(attacker)) object->StartTargetingLines();
        return;
    }
    Record(Moves::cast, card);
    data.IsAttacking = data.CastedFromButton = false;
    data.IsAbility = !inHand;
    Player().Cast(card);
    const CardList targets = inHand ? card->GetTargets() : card->GetAbilityTargets();
    if (GameModel::CurGameState() == GameState::target && !targets.IsEmpty() && !IsOutOfReach(targets.First()))
        StartTargetingLines();
}

void CardObject::OnPointerUp(PointerEvent& event) {
    Gameplay* game = Gameplay::Instance();
    if (!game || event.button != MouseButton::Left || GameManager::buttonPressCountdown > 0) return;
    const bool wasDragged = event.dragging;
    if (!MayPlay()) {
        if (!wasDragged) Zoom();
        return;
    }
    const bool wasLifted = onPress || Dragger().IsEnabled();
    onPress = false;
    if (GameManager::match.draggedCard.Get() == &Owner()) {
        GameManager::match.isCardDragging = false;
        GameManager::match.draggedCard = nullptr;
    }
    const bool hasMoved = Dragger().IsEnabled() && DidCardMove() && wasDragged;
    const GameData& data = GameModel::Data();
    const Card attacker = data.Attacker;
    if (attacker && attacker->IsHero() && GameModel::GetWeapon(attacker) == cardScript &&
        GameModel::CurGameState() == GameState::target) {
        const CardObject* hero = Of(attacker);
        if (hasMoved || (hero && hero->HasTargetingLine())) return ChooseTarget(true);
    }
    if (!hasMoved && !HasTargetingLine()) {
        if (wasLifted) {
            sTween::stop(&Owner());
            if (wasDragged) return GoBack();
        }
        if (!wasDragged) Zoom();
        return;
    }
    Dragger().SetEnabled(false);
    Drop();
}

void CardObject::Drop() {
    const Card card = cardScript;
    const glm::vec3 place = GetTransform().Position();
    const bool isPlayable = IsHighlighted(card) && GameModel::HandContains(card);
    switch (GameModel::CurGameState()) {
        case GameState::sacrifice:
            if (!isPlayable ||
                glm::distance(place, Playmat::ResourcesLocation(OwnerSideEnum::Player, 0)) >= RESOURCE_REACH)
                break;
            Record(Moves::sacrifice, card);
            Player().SacrificeCard(card);
            return;
        case GameState::action:
            if (!isPlayable || !IsInCastArea(place)) break;
            Record(Moves::cast, card);
            Player().Cast(card);
            return;
        case GameState::target:
            if (card == GameModel::Data().Attacker) ChooseTarget(false);
            return;
        default:
            break;
    }
    if (!Owner().Parent()) GoBack();
}

// One for each thing under the pointer, front to back; the same card may be there twice.
CardList CardObject::HighlightedUnderPointer(bool& isSelf) const {
    CardList found;
    const Camera* camera = Camera::Main();
    if (!camera) return found;
    const GameData& data = GameModel::Data();
    const bool isLaterTarget = data.IsMultipleTargets && data.TargetsPicked > 0;
    for (const Hit& hit : RaycastAll(camera->RayThrough(Input::Get().MousePosition()))) {
        const auto* object = hit.collider->Get<CardObject>();
        if (!object) continue;
        if (object == this) isSelf = true;
        const Card card = object->cardScript;
        if (object != this && IsHighlighted(card) && !card->IsAttachedIn(cardScript) &&
            !(isLaterTarget && _targetList.Contains(card)))
            found.Add(card);
    }
    return found;
}

// The line was let go.
void CardObject::ChooseTarget(bool isWeapon) {
    Gameplay* game = Gameplay::Instance();
    GameData& data = GameModel::Data();
    if (data.HighlightedCards.IsEmpty()) return RemoveCurrentTargetingLine();
    const Card attacker = data.Attacker;
    const bool isLaterTarget = data.IsMultipleTargets && data.TargetsPicked > 0;
    bool isSelf = false;
    const CardList found = HighlightedUnderPointer(isSelf);
    if (!isLaterTarget && isSelf) {
        RemoveCurrentTargetingLine();
        return game->ShowCard(cardScript, false);
    }
    if (found.Count() == 1) return GameModel::SetTarget(found.First(), true);
    if (found.Count() > 1) {
        if (isLaterTarget) return;
        const Card last = found.Last();
        if (GameModel::GraveyardContains(last)) return GraveyardListDisplay::OnGraveyardClick(OwnerSideEnum::Player);
        if (last->listedIn) game->ShowCard(last->listedIn, false);
        return;
    }
    if (isLaterTarget) {
        if (!game->clickedCard) RemoveCurrentTargetingLine();
        return;
    }
    const bool isBeingCast = (attacker->IsAlly() && !GameModel::AlliesContains(attacker)) ||
                             (attacker->IsItem() && !GameModel::ItemsContains(attacker));
    const CardList targets = data.IsAbility ? attacker->GetAbilityTargets() : attacker->GetTargets();
    const bool isCommitted = !data.IsAttacking && !attacker->CanBeCanceled();
    if (!isWeapon &&
        (isBeingCast || (isCommitted && !data.IsAbility) || targets.IsEmpty() || IsOutOfReach(targets.First()))) {
        RemoveCurrentTargetingLine();
        return attacker->Script().MoveToCastPosition();
    }
    if (isCommitted || (!isWeapon && data.CastedFromButton)) return RemoveCurrentTargetingLine();
    data.CastedFromButton = false;
    data.CastedCard = Card();
    Player().CancelTargeting();
    RemoveCurrentTargetingLine();
}

void CardObject::OnPointerEnter(PointerEvent&) {
    currentlyHovering = true;
    if (Gameplay* game = Gameplay::Instance()) game->OnMouseOver(*this);
}

void CardObject::OnPointerExit(PointerEvent&) {
    currentlyHovering = false;
    if (Gameplay* game = Gameplay::Instance()) game->OnMouseOut(*this);
}
