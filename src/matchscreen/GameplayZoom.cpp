/*
 * Brings a card up to the camera to be read and puts it back, driven by clicks and the mouse.
 * LookAt puts the previous card away with HideCard, then sets clickedCard and hangs the new card
 * on the camera; ShowCard goes the same way, but first sets a reading time and adds to the report.
 * CardClick filters a click and passes it to ClickAttachment, HideCard, the graveyard's display or
 * LookAt. The methods share clickedCard and clickedCardAttachment, and HideCard clears both.
 */
#include "cardmodel/SpecificCard.h"
#include "core/base/GamePrefs.h"
#include "matchscreen/CameraControl.h"
#include "matchscreen/CardBrowsers.h"
#include "matchscreen/CardInfoPanel.h"
#include "matchscreen/CardObject.h"
#include "matchscreen/Gameplay.h"
#include "matchscreen/Playmat.h"
#include "matchscreen/Popup.h"
#include "session/GameManager.h"
#include "session/Match.h"
#include "tween/sTween.h"

using namespace engine;
using Side = OwnerSideEnum;

namespace {

constexpr float SECONDS_TO_READ = 1.6f;  // what the opponent plays, at the second-slowest speed

bool IsInHiddenHand(Card card) { return GameModel::HandContains(card) && Playmat::IsHandHidden(card->OwnerSide); }

bool IsInAPile(Card card) {
    // A browser may show cards that the model still counts to a pile; those can be clicked and
    // read like others.
    if (CardBrowser::IsShown(card)) return false;
    return GameModel::DeckContains(card) || GameModel::Resources(Side::Player).Contains(card) ||
           GameModel::Resources(Side::Enemy).Contains(card);
}

}  // namespace

void Gameplay::ShowCard(Card card, bool isPartTwo) {
    if (GameModel::IsSimulating()) return;
    // Scales with the game speed: 1.6 s while oneSecond is 1, 0.8 s while it is 0.5.
    secondsToRead = SECONDS_TO_READ * GameManager::oneSecond;
    // Where the card lies decides the wording, so this must run before the card changes its place.
    // The second part of a showing adds no "reveals" line.
    if (GameModel::HandContains(card))
        report.Plays(card);
    else if (card == GameModel::GetHero() || GameModel::AlliesContains(card) || GameModel::ItemsContains(card) ||
             GameModel::Locations().Contains(card))
        report.UsesAbility(card);
    else if (!isPartTwo)
        report.Reveals(card);
    LookAt(card, isPartTwo);
}

void Gameplay::LookAt(Card card, bool isPartTwo) {
    GameManager::PressedGUIButton("");
    // Must come before clickedCard is set: it sends the previous card back and clears the very
    // fields that are filled next.
    HideCard();
    clickedCard = card;
    clickedCardAttachment = Card();
    CardObject* object = ObjectOf(card);
    Camera* camera = Camera::Main();
    if (!object || !camera) return;
    const glm::vec3 angles = CameraControl::GetShowCardRot(card);
    SceneObject* body = &object->Owner();
    object->Release();
    sTween::stop(body);
    // The card hangs on the camera while it is looked at; HideCard takes it off again.
    body->SetParent(&camera->Owner());
    if (!isPartTwo) {
        sTween::moveTo(body, 0.5f, 0, CameraControl::GetShowCardPos());
        sTween::rotateTo(body, 0.5f, 0.f, angles);
    }
    sTween::scaleTo(body, 0.5f, 0.f, glm::vec3(0.1f));
    if (IsPlayersTurn()) {
        const CardList attached = card->AttachedCards();
        for (int i = 0; i < attached.Count(); ++i) FanAttachment(attached[i], i, 0.5f, 0.5f);
    }
    Popup::Hide();
    if (isPartTwo) return;
    // A card that is shown turned about z gets no keywords.
    if (angles.z == 0) CardInfoPanel::ShowKeywordsForCard(card, false);
    if (!IsPlayersTurn()) return ShowHelp("enemyCard");
    ShowHelp("cardView");
    const bool isAlly = GameModel::Allies().Contains(card);
    if (isAlly && card->CanAttack()) ShowHelp("allyAttack");
    // An ally's ability is paid with mana, the hero's further down with ShadowEnergy. At a cost of
    // 3 and 2 available, no tip appears.
    if (isAlly && card->CanUseAbility() && GameModel::AvailableMana() >= card->AbilityCost()) ShowHelp("allyAbility");
    if (card != GameModel::GetHero()) return;
    ShowHelp("heroView");
    if (card->CanUseAbility() && card->ShadowEnergy >= card->AbilityCost()) ShowHelp("heroAbility");
}

void Gameplay::HideCard() {
    if (GameModel::IsSimulating()) return;
    const Card hidden = clickedCard;
    if (CardObject* object = hidden ? ObjectOf(hidden) : nullptr) {
        object->Owner().SetParent(nullptr);
        sTween::scaleTo(&object->Owner(), 0.5f, 0.f, glm::vec3(Playmat::ScaleOf(hidden)));
        StackAttachments(hidden);
        Popup::Hide();
        CardInfoPanel::Reset();
        // OnMouseOver shows no popup while this runs, so the card on its way back does not raise
        // one under the mouse.
        blockedPopupCountdown = 0.5f;
    }
    clickedLastCard = hidden;
    // Cleared even if the card has no object, so that no field keeps pointing to a card that is no
    // longer looked at.
    clickedCard = clickedCardAttachment = GameModel::Data().CastedCard = Card();
    UpdateHand(false);
    // An attacker that is still choosing targets goes back to its cast position.
    if (hidden && GameModel::CurGameState() == GameState::target && hidden == GameModel::Data().Attacker)
        hidden->Script().MoveToCastPosition();
}

void Gameplay::FanAttachment(Card card, int place, float seconds, float delay) {
    const CardObject* object = ObjectOf(card);
    if (!object) return;
    // Each further attachment lies a little lower and further along z: place 0 at (-28, 5.4),
    // place 2 at (-29, -3.5) in y and z.
    sTween::moveTo(&object->Owner(), seconds, delay, -46, -28 - 0.5f * float(place), 5.4f - 4.45f * float(place));
}

// True when the card lies on another one.
bool Gameplay::ClickAttachment(Card card) {
    const Card host = card->listedIn;
    CardObject* object = ObjectOf(card);
    if (!host || !object) return false;
    if (host != clickedCard) return false;  // then it is shown like any card
    const CardList attached = host->AttachedCards();
    // A second click on the attachment in front returns it to its place in the fan.
    if (clickedCardAttachment == card) {
        FanAttachment(card, attached.IndexOf(card), 0.5f, 0);
        clickedCardAttachment = Card();
        return true;
    }
    if (clickedCardAttachment) FanAttachment(clickedCardAttachment, attached.IndexOf(clickedCardAttachment), 0.5f, 0);
    // LookAt's fanning out may still be waiting or running, and would pull the attachment away
    // again.
    sTween::stop(&object->Owner());
    sTween::moveTo(&object->Owner(), 0.5f, 0, 0, 6, 0);
    clickedCardAttachment = card;
    return true;
}

void Gameplay::CardClick(Card card) {
    if (exiting || GameManager::buttonPressCountdown > 0 || IsMoving(clickedCard) || IsMoving(card)) return;
    // This click only ends the wait; it selects nothing, and the countdown holds off the next one
    // for half a second.
    if (waitForInput) {
        waitForInput = false;
        GameManager::buttonPressCountdown = 0.5f;
        return;
    }
    if (IsInputBlocked() || (!card && !clickedCard) || !CanDrawOtherGUI()) return;
    if (card && !CardBrowser::CanClick(card)) return;
    // Goes before the general handling, which would put the host away and show the attachment
    // alone.
    if (card && ClickAttachment(card)) return;
    if (!card || card == clickedCard) return HideCard();
    // Checked after the hiding above, so a card from a pile that ShowCard brought up can still be
    // put away.
    if (IsInAPile(card) || IsInHiddenHand(card)) return;
    if (GameModel::GraveyardContains(card) && !CardBrowser::Open())
        return GraveyardListDisplay::OnGraveyardClick(card->OriginalOwner);
    LookAt(card, false);
}

void Gameplay::ShowNeighbour(int step) {
    const CardList hand = GameModel::HandInDisplayOrder(Side::Player);
    const int place = hand.IndexOf(clickedCard);
    if (!IsPlayersTurn() || IsInputBlocked() || place < 0 || hand.Count() < 2) return;
    // Adding the count keeps the index from going negative: from place 0 of 5, step -1 gives 4 % 5
    // = 4, the last card.
    LookAt(hand[(place + step + hand.Count()) % hand.Count()], false);
}

void Gameplay::OnMouseOver(CardObject& object) {
    const Card card = object.cardScript;
    if (!card || blockedPopupCountdown > 0 || exiting || object.HasTargetingLine() || clickedCard || IsMoving(card) ||
        GameManager::match.isCardDragging || GameModel::Data().InCombat)
        return;
    if (IsInAPile(card) || IsInHiddenHand(card) || CardBrowser::Open()) return;
    // Of a closed graveyard only the last card answers to the mouse.
    if (GameModel::GraveyardContains(card) && card != GameModel::Graveyard(card->OriginalOwner).Last()) return;
    const bool isShownToViewers = GamePrefs::GetBool("streamingmode") && GameModel::HandContains(card);
    const bool isSecret = GameModel::ItemsContains(card) && Playmat::IsSecret(card);
    if (!isSecret && !isShownToViewers) Popup::SetPopup(card);
}

void Gameplay::OnMouseOut(CardObject&) { Popup::Hide(); }
