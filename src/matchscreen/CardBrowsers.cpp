#include "matchscreen/CardBrowsers.h"

#include <fmt/format.h>

#include "core/base/Loc.h"
#include "engine/render/Renderer.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/ui/Motion.h"
#include "matchscreen/Gameplay.h"
#include "matchscreen/Popup.h"

using namespace engine;
using Side = OwnerSideEnum;

CardBrowser GraveyardListDisplay::browser{false, GraveyardListDisplay::isShowingGraveYard,
                                          GraveyardListDisplay::displayCard};
CardBrowser DeckListDisplay::browser{true, DeckListDisplay::isShowingDeck, DeckListDisplay::displayCard};

CardBrowser* CardBrowser::Open() {
    for (CardBrowser* browser : {&DeckListDisplay::browser, &GraveyardListDisplay::browser})
        if (browser->isOpen) return browser;
    return nullptr;
}

CardList& CardBrowser::Pile() const { return isDeck ? GameModel::Deck(side) : GameModel::Graveyard(side); }

std::string CardBrowser::Title() const {
    const char* term = side == Side::Player ? (isDeck ? "GAME_DECK" : "GAME_GRAVEYARD")
                                            : (isDeck ? "GAME_OPPONENTS_DECK" : "GAME_OPPONENTS_GRAVEYARD");
    return fmt::format("{} ({})", Loc::T(term), cards.Count());
}

void CardBrowser::Show(Side whose) {
    Gameplay* game = Gameplay::Instance();
    if (!game || GameModel::IsSimulating() || game->IsInputBlocked() || isOpen || !game->IsPlayersTurn()) return;
    game->HideCard();
    Popup::Hide();
    side = whose;
    cards = Pile();
    choices.Clear();
    if (isDeck && GameModel::CurGameState() == GameState::target) choices = GameModel::Data().HighlightedCards;
    if (cards.IsEmpty()) return;
    isOpen = true;
    page.Clear();
    if (Camera* camera = Camera::Main()) {  // darkens the board behind the page
        backdrop = SceneObject::Create("Backdrop", &camera->Owner());
        backdrop->transform.SetLocalPosition({0, 0, 11.2f});
        backdrop->transform.SetLocalEuler({90, 180, 0});
        auto* plane = backdrop->Add<PlaneRenderer>();
        plane->size = {60, 30};
        ValueTween::Start(*backdrop, 0, 0.82f, 0.25f, EasingType::linear, [plane](float alpha) {
            plane->OwnMaterial().color = {0.02f, 0.03f, 0.05f, alpha};
        });
    }
    ShowPage(cards.Count() - 1);
}

// -1: none; all cards go back to where they were. A card that an effect has moved elsewhere meanwhile stays there.
void CardBrowser::ShowPage(int newest) {
    const CardList highlighted = GameModel::Data().HighlightedCards;
    CardList& pile = Pile();
    page.Clear();
    for (int i = newest; i >= 0 && i > newest - PAGE; --i)
        if (CardList(pile).Contains(cards[i]) || GameModel::IsCardOrphaned(cards[i])) page.Add(cards[i]);
    for (const Card card : cards) pile.Remove(card);
    for (const Card card : cards)
        if (!page.Contains(card) && GameModel::IsCardOrphaned(card)) pile.Add(card);
    if (newest >= 0) first = newest;
    Gameplay* game = Gameplay::Instance();
    if (!game) return;
    game->UpdateHand(true);
    if (GameModel::CurGameState() != GameState::target) return;
    GameModel::Data().HighlightedCards = highlighted;
    game->DrawHighlightedCards();
}

void CardBrowser::ShowOlder() {
    if (HasOlder()) ShowPage(first - PAGE);
}

void CardBrowser::ShowNewer() {
    if (HasNewer()) ShowPage(std::min(first + PAGE, cards.Count() - 1));
}

void CardBrowser::Close() {
    if (!isOpen) return;
    isOpen = false;
    if (backdrop) World::Get().Destroy(backdrop.Get());
    ShowPage(-1);
    cards.Clear();
}

bool CardBrowser::CanClose() const {
    return !isDeck || (abilityCard && !abilityCard->CanBeCanceled() && !IsChoosing());
}

void CardBrowser::ShowChoices() const {
    GameModel::Data().HighlightedCards = choices;
    if (Gameplay* game = Gameplay::Instance()) game->DrawHighlightedCards();
}

void CardBrowser::CloseByPlayer() {
    if (!isDeck) return Close();
    GameModel::Record().RecordMove(MatchRecord::MoveTypeEnum::cast);
    DeckListDisplay::CloseDeck();
    GameModel::FinishCast();
}

void DeckListDisplay::ShowDeck(Side side, Card abilityCard) {
    browser.abilityCard = abilityCard;
    browser.Show(side);
}

void DeckListDisplay::CloseDeck() {
    if (!isShowingDeck) return;
    browser.Close();
    GameModel::Record().IncrementMultiplayerTurnTimer(15);
    GameModel::UnhighlightCards();
}

void GraveyardArea::OnPointerClick(PointerEvent&) { GraveyardListDisplay::OnGraveyardClick(OwnerSideEnum(side)); }
void GraveyardArea::Describe(Type<GraveyardArea>& type) { FIELD(side); }
