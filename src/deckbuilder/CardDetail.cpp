#include "deckbuilder/CardDetail.h"

#include <algorithm>
#include <utility>

#include "core/base/Loc.h"
#include "deckbuilder/CardLabels.h"
#include "engine/Input.h"
#include "engine/scenefile/SceneValue.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"

using namespace engine;

void CardDetailView::OnCreated() {
    Add->clicked.Add([this] { AddTapped(variant); });
    Remove->clicked.Add([this] { RemoveTapped(cards[index]); });
    Previous->clicked.Add([this] { Step(-1); });
    Next->clicked.Add([this] { Step(1); });
    Swipe->Swiped.Add([this](int direction) { Step(direction); });
    Variants->Changed.Add([this](int print) {
        variant = DeckCardInfo::Normalize(cards[index]) + DeckCardInfo::Prints[size_t(print)];
        Refresh();
    });
}

void CardDetailView::Show(const DeckBuilderModel& shown, std::vector<int> list, int first) {
    if (list.empty()) return;
    model = &shown;
    cards = std::move(list);
    readOnly = false;
    index = size_t(std::clamp(first, 0, int(cards.size()) - 1));
    Open();
    ShowCard();
}

void CardDetailView::ShowReadOnly(const DeckBuilderModel& shown, int card) {
    if (!card) return;
    Show(shown, {card}, 0);
    readOnly = true;
    variant = card;
    Refresh();
}

void CardDetailView::ShowCard() {
    const int plain = DeckCardInfo::Normalize(cards[index]);
    variant = model->BestVariantToAdd(plain);
    for (const int print : DeckCardInfo::Prints)
        if (!variant && model->Owned(plain + print)) variant = plain + print;
    if (!variant) variant = plain;

    const DeckCardInfo& card = DeckCardInfo::Get(plain);
    Name->text = card.Name;
    TypeLine->text = CardLabels::TypeLine(card);
    SetLine->text = CardLabels::SetName(card.Set) + " · " + CardLabels::RarityName(card.Rarity);
    for (const auto& [label, text] : {std::pair(Rules, CardLabels::Rules(plain)),
                                      {Flavor, CardLabels::Flavor(plain)},
                                      {Keywords, CardLabels::Keywords(plain)}}) {
        label->text = text;
        label->Owner().SetActive(!text.empty());
    }
    Texts->StopMovement();
    Texts->SetOffset({0, 0});
    Refresh();
}

void CardDetailView::Step(int by) {
    if (cards.size() < 2) return;
    index = (index + cards.size() + size_t(by)) % cards.size();
    GameManager::PressedGUIButton();
    ShowCard();
}

void CardDetailView::Refresh() {
    if (!IsOpen() || cards.empty()) return;
    Face->Show(variant);
    for (Button* button : {Previous.Get(), Next.Get()}) button->Owner().SetActive(cards.size() > 1);
    for (Button* button : {Add.Get(), Remove.Get()}) button->Owner().SetActive(!readOnly);
    ShowCopies();
}

void CardDetailView::ShowCopies() {
    const int plain = DeckCardInfo::Normalize(cards[index]);
    const int owned = model->OwnedOfAll(plain), ownedFoils = model->OwnedFoils(plain);
    const int inDeck = model->NormalizedCount(plain), foils = model->FoilCount(plain);
    std::string copies = std::to_string(owned);
    if (ownedFoils) copies += " " + Loc::T(ownedFoils == 1 ? "DB_OWNED_FOIL" : "DB_OWNED_FOILS", ownedFoils);
    Counts->text = readOnly ? Loc::T("DB_OWNED", copies)
                            : Loc::T("DB_COUNTS", copies, inDeck, DeckBuilderModel::MaxCopies) +
                                  (foils ? "   ·   " + Loc::T("DB_FOILS", foils) : "");

    int prints = 0, chosen = 0;
    for (size_t i = 0; i < DeckCardInfo::Prints.size(); ++i) {
        const int print = plain + DeckCardInfo::Prints[i];
        const bool isOwned = model->Owned(print) > 0;
        prints += isOwned;
        if (print == variant) chosen = int(i);
        Variants->Buttons[i]->Owner().SetActive(isOwned);
    }
    Variants->Owner().SetActive(prints > 1 && !readOnly);
    Variants->SetSelected(chosen);

    const DeckAddResult result = model->CanAdd(variant);
    Add->interactable = result == DeckAddResult::Ok;
    Remove->interactable = inDeck > 0;
    Reason->text = readOnly ? "" : CardLabels::Explain(*model, result, variant);
}

void CardDetailView::OnFrame(float) {
    if (!HeaderMenu::Instance().CanDrawOtherGUI()) return;
    const Input& input = Input::Get();
    if (input.WasPressed(Key::Left)) return Step(-1);
    if (input.WasPressed(Key::Right)) Step(1);
}

void CardDetailView::Describe(Type<CardDetailView>& type) {
    type.Field("face", &CardDetailView::Face).Required();
    type.Field("cardName", &CardDetailView::Name).Required();
    type.Field("typeLine", &CardDetailView::TypeLine).Required();
    type.Field("rules", &CardDetailView::Rules).Required();
    type.Field("flavor", &CardDetailView::Flavor).Required();
    type.Field("keywords", &CardDetailView::Keywords).Required();
    type.Field("setLine", &CardDetailView::SetLine).Required();
    type.Field("counts", &CardDetailView::Counts).Required();
    type.Field("reason", &CardDetailView::Reason).Required();
    type.Field("texts", &CardDetailView::Texts).Required();
    type.Field("variants", &CardDetailView::Variants).Required();
    type.Field("add", &CardDetailView::Add).Required();
    type.Field("remove", &CardDetailView::Remove).Required();
    type.Field("previous", &CardDetailView::Previous).Required();
    type.Field("next", &CardDetailView::Next).Required();
    type.Field("swipe", &CardDetailView::Swipe).Required();
    DescribeSheet(type);
}
