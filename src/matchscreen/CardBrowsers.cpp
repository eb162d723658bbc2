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

bool CardBrowser::IsShown(Card card) {
    const CardBrowser* open = Open();
    return open && open->page.Contains(card) && open->Pile().Contains(card);  // no effect has moved it elsewhere
}

const CardList& CardBrowser::Pile() const { return isDeck ? GameModel::Deck(side) : GameModel::Graveyard(side); }

std::string CardBrowser::Title() const {
    if (isDeck) return Loc::T(IsChoosing() ? "GAME_HINT_TARGET" : "GAME_NOTHING_FITS");
    const char* term = side == Side::Player ? "GAME_GRAVEYARD" : "GAME_OPPONENTS_GRAVEYARD";
    return fmt::format("{} ({})", Loc::T(term), Pile().Count());
}

void CardBrowser::Show(Side whose) {
    Gameplay* game = Gameplay::Instance();
    if (!game || GameModel::IsSimulating() || !game->IsPlayersTurn()) return;
    game->HideCard();
    Popup::Hide();
    side = whose;
    if (Pile().IsEmpty()) return;
    isOpen = true;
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
    ShowPage(Pile().Count() - 1);
}

void CardBrowser::ShowPage(int newest) {
    first = newest;
    page.Clear();
    for (int i = newest; i >= 0 && i > newest - PAGE; --i) page.Add(Pile()[i]);
    Gameplay::Instance()->UpdateHand(true);
}

void CardBrowser::ShowOlder() {
    if (HasOlder()) ShowPage(first - PAGE);
}

void CardBrowser::ShowNewer() {
    if (HasNewer()) ShowPage(std::min(first + PAGE, Pile().Count() - 1));
}

void CardBrowser::Close() {
    if (!isOpen) return;
    isOpen = false;
    page.Clear();
    if (backdrop) World::Get().Destroy(backdrop.Get());
    if (Gameplay* game = Gameplay::Instance()) game->UpdateHand(true);
}

bool CardBrowser::IsChoosing() const { return isDeck && !abilityCard->GetAbilityTargets().IsEmpty(); }

bool CardBrowser::CanClose() const { return !isDeck || (!abilityCard->CanBeCanceled() && !IsChoosing()); }

void CardBrowser::CloseByPlayer() {
    if (!isDeck) return Close();
    GameModel::Record().RecordMove(MatchRecord::MoveTypeEnum::cast);
    DeckListDisplay::CloseDeck();
    GameModel::FinishCast();
}

void GraveyardListDisplay::OnGraveyardClick(Side side) {
    Gameplay* game = Gameplay::Instance();
    if (game && !game->IsInputBlocked() && game->CanDrawOtherGUI() && !CardBrowser::Open()) browser.Show(side);
}

void DeckListDisplay::ShowDeck(Side side, Card abilityCard) {
    GraveyardListDisplay::CloseGraveyard();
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
