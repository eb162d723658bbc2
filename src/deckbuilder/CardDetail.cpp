/*
 * Fills the page of one card and leafs through the list it was opened from. Show stores the model
 * and the list, ShowCard writes what depends on the card and picks a print, and Refresh redraws
 * what depends on that print and on the deck. The model is kept as a bare pointer, so it has to
 * outlive the use of this page.
 */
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
    add->clicked.Add([this] { addTapped(variant); });
    remove->clicked.Add([this] { removeTapped(cards[index]); });
    previous->clicked.Add([this] { Step(-1); });
    next->clicked.Add([this] { Step(1); });
    swipe->Swiped.Add([this](int direction) { Step(direction); });
    // The number of the button is an index into Prints, whose offset is added to the plain id.
    // Only Refresh follows, since ShowCard would replace the chosen print with its own pick.
    variants->Changed.Add([this](int print) {
        variant = DeckCardInfo::Normalize(cards[index]) + DeckCardInfo::Prints[size_t(print)];
        Refresh();
    });
}

void CardDetailView::Show(const DeckBuilderModel& shown, std::vector<int> list, int first) {
    if (list.empty()) return;
    model = &shown;
    cards = std::move(list);
    // Cleared on each opening, so ShowReadOnly can set it only after calling Show.
    readOnly = false;
    index = size_t(std::clamp(first, 0, int(cards.size()) - 1));
    // Has to come before ShowCard, because Refresh returns early while the sheet is closed.
    Open();
    ShowCard();
}

// Lets Show do the whole setup, then overrides the print that ShowCard picked and draws again.
// With a list of one card the arrows stay hidden and Step does nothing.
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
    // Without a print to add, the first owned one in the order of Prints is shown; a card that
    // isn't owned at all falls back to its plain print.
    for (const int print : DeckCardInfo::Prints)
        if (!variant && model->Owned(plain + print)) variant = plain + print;
    if (!variant) variant = plain;

    const DeckCardInfo& card = DeckCardInfo::Get(plain);
    cardName->text = card.name;
    typeLine->text = CardLabels::TypeLine(card);
    setLine->text = CardLabels::SetName(card.set) + " · " + CardLabels::RarityName(card.rarity);
    for (const auto& [label, text] : {std::pair(rules, CardLabels::Rules(plain)),
                                      {flavor, CardLabels::Flavor(plain)},
                                      {keywords, CardLabels::Keywords(plain)}}) {
        label->text = text;
        label->Owner().SetActive(!text.empty());
    }
    // Stopped first, so that a scroll still running from the last card doesn't move the new text
    // away from its top.
    texts->StopMovement();
    texts->SetOffset({0, 0});
    Refresh();
}

void CardDetailView::Step(int by) {
    if (cards.size() < 2) return;
    // The size is added first so that a step back wraps around: with 5 cards at index 0, 0 + 5 - 1
    // gives 4. A negative step turns into a huge size_t, but the sum overflows back to the right
    // value.
    index = (index + cards.size() + size_t(by)) % cards.size();
    GameManager::PressedGUIButton();
    ShowCard();
}

// May be called whenever the deck changes: it keeps the chosen print and the scroll position, and
// does nothing while the page is closed.
void CardDetailView::Refresh() {
    if (!IsOpen() || cards.empty()) return;
    face->Show(variant);
    for (Button* button : {previous.Get(), next.Get()}) button->Owner().SetActive(cards.size() > 1);
    for (Button* button : {add.Get(), remove.Get()}) button->Owner().SetActive(!readOnly);
    ShowCopies();
}

void CardDetailView::ShowCopies() {
    const int plain = DeckCardInfo::Normalize(cards[index]);
    const int owned = model->OwnedOfAll(plain), ownedFoils = model->OwnedFoils(plain);
    const int inDeck = model->NormalizedCount(plain), foils = model->FoilCount(plain);
    std::string copies = std::to_string(owned);
    if (ownedFoils) copies += " " + Loc::T(ownedFoils == 1 ? "DB_OWNED_FOIL" : "DB_OWNED_FOILS", ownedFoils);
    counts->text = readOnly ? Loc::T("DB_OWNED", copies)
                            : Loc::T("DB_COUNTS", copies, inDeck, DeckBuilderModel::MaxCopies) +
                                  (foils ? "   ·   " + Loc::T("DB_FOILS", foils) : "");

    // Only owned prints get a button, and the row appears from two owned prints on, as there is
    // nothing to choose before that.
    int prints = 0, chosen = 0;
    for (size_t i = 0; i < DeckCardInfo::Prints.size(); ++i) {
        const int print = plain + DeckCardInfo::Prints[i];
        const bool isOwned = model->Owned(print) > 0;
        prints += isOwned;
        if (print == variant) chosen = int(i);
        variants->Buttons[i]->Owner().SetActive(isOwned);
    }
    variants->Owner().SetActive(prints > 1 && !readOnly);
    variants->SetSelected(chosen);

    // Adding is judged for the exact print, removing for the card in any print, so the two buttons
    // can differ in what they allow.
    const DeckAddResult result = model->CanAdd(variant);
    add->interactable = result == DeckAddResult::Ok;
    remove->interactable = inDeck > 0;
    reason->text = readOnly ? "" : CardLabels::Explain(*model, result, variant);
}

void CardDetailView::OnFrame(float) {
    if (!HeaderMenu::Instance().CanDrawOtherGUI()) return;
    const Input& input = Input::Get();
    // Returns after a step, so that both keys pressed in one frame don't leaf twice.
    if (input.WasPressed(Key::Left)) return Step(-1);
    if (input.WasPressed(Key::Right)) Step(1);
}

void CardDetailView::Describe(Type<CardDetailView>& type) {
    FIELD(face).Required();
    FIELD(cardName).Required();
    FIELD(typeLine).Required();
    FIELD(rules).Required();
    FIELD(flavor).Required();
    FIELD(keywords).Required();
    FIELD(setLine).Required();
    FIELD(counts).Required();
    FIELD(reason).Required();
    FIELD(texts).Required();
    FIELD(variants).Required();
    FIELD(add).Required();
    FIELD(remove).Required();
    FIELD(previous).Required();
    FIELD(next).Required();
    FIELD(swipe).Required();
    DescribeSheet(type);
}
