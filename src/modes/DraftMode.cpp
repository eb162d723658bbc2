/*
 * Shows a tournament's draft, first the packs to pick from and then the building of a deck from
 * the picks. _Load asks the server for the tournament and makes a TournamentDraftMode from the
 * reply; that object holds the picks, the deck and the clock, while this screen passes clicks on
 * to it and displays what it reports. OnFrame advances it and calls Refresh when the turn has
 * changed, which rebuilds the filters and both lists of cards; the clock and the hints are
 * rewritten each frame. If the draft falls out of step, it is loaded again from the server.
 */
#include "modes/DraftMode.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>

#include "cardmodel/OrvantaCard.h"
#include "core/AudioManager.h"
#include "core/SceneUtility.h"
#include "core/base/CoroutineManager.h"
#include "core/base/Loc.h"
#include "core/ui/UITheme.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"
#include "match/MatchSetup.h"
#include "modes/OnlineOnly.h"
#include "session/Decks.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Match.h"
#include "session/Requests.h"

using namespace engine;
using StateEnum = TournamentDraftMode::StateEnum;

namespace {

constexpr float PING_SECONDS = 15, SECONDS_TO_ASK_AGAIN = 2;
constexpr int HURRY = 9;  // seconds from which the clock is red
constexpr float TALLEST_CARD = 440;
constexpr float CAPTION = 36;  // below cards of which there are several
constexpr int BUILDING_COLUMNS = 5;
// The first three are the room a list leaves above itself, the last two the room it leaves below,
// as Refresh applies them.
constexpr float TITLE_END = 112, FILTERS_END = 184, CHOSEN_TOP = 88, LEAVE_TOP = 100, DECK_BUTTONS_TOP = 196;
// The order must match DraftFilter::Type, because OnTypeFilter casts the chosen index to it.
constexpr const char* TYPE_TERMS[] = {"DB_ALL_TYPES", "DRAFT_ALLIES", "DRAFT_ABILITIES", "DRAFT_ARMOR",
                                      "DRAFT_WEAPONS"};

}  // namespace

// --- a card ---

void DraftCard::Show(const TournamentDraftMode::Entry& entry, bool isUsable) {
    card = entry.card;
    count->text = entry.copies > 1 ? fmt::format("x{}", entry.copies) : "";
    // The face, the name and the cost are optional, so one component serves both the cards on the
    // table and the lines of the chosen list.
    if (face) {
        face->SetTint(isUsable ? Color{} : UITheme::Current().Dimmed);
        face->Show(card);
    }
    if (cardName) cardName->text = OrvantaCard::GetCardName(card);
    if (cost) {
        const bool isHero = MatchSetup::IsHero(card);
        cost->text = isHero ? "" : std::to_string(TemporaryCard(card)->CastCost);
        // A hero has no cost to show, so the whole badge around the number is hidden.
        cost->Owner().Parent()->SetActive(!isHero);
    }
}

void DraftCard::Describe(Type<DraftCard>& type) {
    FIELD(face);
    FIELD(count).Required();
    FIELD(cardName);
    FIELD(cost);
}

// --- the draft ---

void DraftMode::OnStart() {
    AudioManager::Instance().PlayMenuSongs(false);
    HeaderMenu::Instance().HideHeader();
    // Steps back from an open card first and only then offers to leave. It returns true even
    // before the draft is loaded, when it does nothing.
    HeaderMenu::Instance().closeTopmost = [this] {
        if (draft) openCard ? OnClose() : OnLeave();
        return true;
    };
    GameManager::screenManagerObject = &Owner();
    // Without a server neither routine is started.
    if (LeaveWithoutServer()) return;
    CoroutineManager::Start(_Load(), Ref(this));
    CoroutineManager::Start(_Ping(), Ref(this));
}

// Asks for the kind of tournament first and for its details second. A meltdown goes to the deck
// builder instead, a refusal ends the routine, and a lost connection starts it afresh after two
// seconds. isLoading keeps OnFrame away from the draft until a new one has been made.
Routine DraftMode::_Load() {
    isLoading = true;
    const int id = GameManager::match.tid;
    // Shared, because the requests fill them in while this routine is suspended.
    const auto mode = std::make_shared<NetworkingResult>(), info = std::make_shared<NetworkingResult>();
    co_yield GameManager::DoPost("tournament.php", FormText("a=game_mode").Add("tour_id", id), true, mode);
    const Reply kind(*mode);
    if (kind.Text().find("meltdown") != std::string::npos) {
        GameManager::OpenDeckBuilder(GameManager::DeckBuilderTypeEnum::meltdown);
        co_return;
    }
    if (!kind.IsError())
        co_yield GameManager::DoPost("tournament.php", FormText("a=get_tour_info").Add("tour_id", id), true, info);
    // If the first request failed, its own result is judged here, so one set of checks serves both
    // requests.
    const Reply reply(kind.IsError() ? *mode : *info);
    if (reply.IsRefused()) co_return;
    if (reply.IsLost()) {  // the others go on: he can't wait for a button
        co_yield SECONDS_TO_ASK_AGAIN;
        CoroutineManager::Start(_Load(), Ref(this));
        co_return;
    }
    if (kind.Text().find("draft") == std::string::npos || !reply.Has(1)) {
        HeaderMenu::Instance().ShowMessageOK(reply.Text(), [] { GameManager::LoadScene("Lobby"); });
        co_return;
    }
    // Assigning alone would build the new draft while the old one still exists, so the old one is
    // destroyed beforehand.
    draft.reset();  // one at a time is the session's
    draft = std::make_unique<TournamentDraftMode>(reply.Text());
    isLoading = false;
    Refresh();
}

// Who is silent for long loses his seat.
Routine DraftMode::_Ping() {
    while (true) {
        // Waits before the first ping, too. The pings do not depend on the draft having been
        // loaded.
        co_yield PING_SECONDS;
        GameManager::TournamentUpdate(true);
    }
}

void DraftMode::OnFrame(float seconds) {
    if (!draft || isLoading) return;
    draft->Update(seconds);
    if (draft->IsOutOfStep()) {
        CoroutineManager::Start(_Load(), Ref(this));
        return;
    }
    // The values that decide which cards and buttons are shown. Rebuilding the lists is left to a
    // change in one of them; the seconds are not among them, as ShowWords handles those.
    const std::array turn{int(draft->State()), draft->CurrentPack(), draft->CurrentCard(), draft->CardSelected(),
                          int(draft->CanPick())};
    if (turn != shownTurn) {
        shownTurn = turn;
        Refresh();
    }
    ShowWords();
    // A resized window needs new card sizes but no new cards.
    if (table->viewport->Size() != shownRoom) FitCards();
}

void DraftMode::Refresh() {
    const bool isPicking = draft->State() == StateEnum::chooseLibrary;
    // The filter is dropped when the draft enters another state. The comparison has to come before
    // shownState is overwritten.
    if (shownState != draft->State()) filter = {};
    shownState = draft->State();
    // The card brought close may no longer be on offer after a change, so it is put away.
    OnClose();
    filters->SetActive(draft->State() == StateEnum::building);
    deckButtons->SetActive(draft->State() == StateEnum::building && !draft->Deck().empty());
    // What isn't there leaves its room to the cards.
    const auto reach = [](ScrollRect& list, float top, float bottom) {
        RectTransform& rect = *list.Owner().rect;
        rect.SetOffsetMax({rect.OffsetMax().x, -top});
        rect.SetOffsetMin({rect.OffsetMin().x, bottom});
    };
    // Both calls read whether the filters and the deck's buttons are active, so these must have
    // been switched beforehand.
    reach(*table, filters->ActiveSelf() ? FILTERS_END : TITLE_END, 0);
    reach(*chosen, CHOSEN_TOP, deckButtons->ActiveSelf() ? DECK_BUTTONS_TOP : LEAVE_TOP);
    chosenTitle->SetTerm(isPicking ? "DRAFT_YOUR_CARDS" : "DRAFT_YOUR_DECK");
    ListFilters();
    ShowCards();
    ShowWords();
}

void DraftMode::ShowCards() {
    const auto fill = [this](const std::vector<TournamentDraftMode::Entry>& entries, ScrollRect& list,
                             const DraftCard& original, bool isChosen) {
        Utility::DestroyAllChildren(list.content->Owner());
        for (const auto& entry : entries) {
            DraftCard* card = Instantiate(original, &list.content->Owner());
            // Chosen cards are never dimmed; those on the table are when the draft would not take
            // them.
            card->Show(entry, isChosen || draft->CheckCard(entry.card));
            // Leaves a strip below the picture for the number of copies. Lines in the chosen list
            // need none.
            if (!isChosen) card->face->Owner().rect->SetOffsetMin({0, caption});
            // The card's number is copied into the handler, because the entries are gone by the
            // time of a click.
            card->Get<Button>()->clicked.Add([this, id = entry.card, isChosen] { Open(id, isChosen); });
        }
    };
    auto library = draft->Library();
    if (draft->State() == StateEnum::building)
        std::erase_if(library, [this](const auto& entry) {
            const bool isHidden = filter.hideUnusable && !draft->CheckCard(entry.card);
            // Until the deck has its first card, the hero, the filters for type and user are not
            // shown and so not applied; only hiding the unusable cards works then.
            return isHidden || (!draft->Deck().empty() && !filter.Matches(entry.card));
        });
    tableCards = int(library.size());
    const bool hasCopies = std::ranges::any_of(library, [](const auto& entry) { return entry.copies > 1; });
    // Must be settled before the cards are made, as the filling reads it, and so does FitCards.
    caption = hasCopies ? CAPTION : 0;
    fill(library, *table, *cardTemplate, false);
    fill(draft->Chosen(), *chosen, *lineTemplate, true);
    empty->Owner().SetActive(library.empty());
    empty->SetTerm(draft->State() == StateEnum::building && draft->Deck().empty() ? "DRAFT_NO_HERO_FITS"
                                                                                  : "DB_NO_CARDS_FOUND");
    FitCards();
}

// A pack lies on the table as a whole, as large as there is room; the cards for a deck scroll.
void DraftMode::FitCards() {
    shownRoom = table->viewport->Size();
    const float aspect = UITheme::Current().CardAspect;
    const glm::vec2 gap = grid->spacing;
    // The width of one card once the gaps are taken off: five columns in 1000 with gaps of 10 get
    // (1000 - 40) / 5 = 192.
    const auto widthIn = [&](int columns) { return (shownRoom.x - gap.x * float(columns - 1)) / float(columns); };
    float height = widthIn(BUILDING_COLUMNS) / aspect;
    int best = BUILDING_COLUMNS;
    if (draft->State() == StateEnum::chooseLibrary) {
        height = 0;
        // Tries each number of columns and keeps the one with the tallest cards, the fewer columns
        // on a tie. For 15 cards in 1000 by 600, with gaps of 10, an aspect of 0.7 and no
        // captions, 4 columns need 4 rows of 142.5, while 5 need 3 rows of 193.3; 8 columns make
        // do with 2 rows, but their width allows only 166. So 5 wins.
        for (int columns = 1; columns <= std::max(tableCards, 1); ++columns) {
            // Rounds up, so a last row that is partly filled counts as a whole one. At least one
            // card is assumed, which keeps an empty table from dividing by zero rows.
            const int rows = (std::max(tableCards, 1) + columns - 1) / columns;
            const float fits = (shownRoom.y - gap.y * float(rows - 1)) / float(rows) - caption;
            const float possible = std::min({widthIn(columns) / aspect, fits, TALLEST_CARD});
            if (possible > height) height = possible, best = columns;
        }
    }
    grid->columns = best;
    // Rounded down, so that the cells together do not outgrow the room just measured.
    grid->cell = {std::floor(height * aspect), std::floor(height + caption)};
    Layout::Mark(table->content.Get());
}

void DraftMode::ShowWords() {
    const int seconds = draft->Seconds(), chosenCount = draft->ChosenCount();
    clock->Owner().Parent()->SetActive(seconds > 0);
    // 75 seconds read "1:15"; at 0 the clock is hidden.
    clock->text = fmt::format("{}:{:02}", seconds / 60, seconds % 60);
    clock->color = seconds <= HURRY ? UITheme::Current().CrimsonBright : UITheme::Current().TextOnButton;
    // While picking there is no fixed goal to show, so the number stands alone.
    count->text = draft->State() == StateEnum::chooseLibrary
                      ? std::to_string(chosenCount)
                      : fmt::format("{}/{}", chosenCount, TournamentDraftMode::DECK_SIZE);
    switch (draft->State()) {
        case StateEnum::chooseLibrary:
            title->text = Loc::T("DRAFT_PACK", draft->CurrentPack() + 1, TournamentDraftMode::PACKS);
            hint->text = draft->CardSelected()
                             ? Loc::T("DRAFT_CARD_SELECTED", OrvantaCard::GetCardName(draft->CardSelected()))
                             : Loc::T(draft->CanPick() ? "DRAFT_CHOOSE_CARD" : "DRAFT_TIME_IS_UP");
            break;
        case StateEnum::building:
            title->text = Loc::T("DRAFT_BUILD");
            // The hints follow the deck's growth: with nothing in it a hero is asked for, with the
            // hero alone the number of cards he can use is given, and after that the rest of the
            // deck.
            hint->text = draft->Deck().empty()       ? Loc::T("DRAFT_CHOOSE_HERO")
                         : draft->Deck().size() == 1 ? Loc::T("DRAFT_AVAILABLE", draft->CountUsable(draft->Deck()[0]))
                                                     : Loc::T("DRAFT_CHOOSE_DECK");
            break;
        case StateEnum::sent:
            title->text = Loc::T("DRAFT_BUILD");
            hint->text = Loc::T("DRAFT_SENT");
    }
    // Whether the card can be taken may change while it lies open, so the button is kept up to
    // date here as well as in Open.
    if (openCard) choose->interactable = isOpenChosen || draft->CheckCard(openCard);
}

// --- the card that was brought close ---

void DraftMode::Open(int card, bool isChosen) {
    GameManager::PressedGUIButton();
    // These two fields are what OnChoose later acts on: which card, and whether it came from the
    // chosen list.
    openCard = card;
    isOpenChosen = isChosen;
    close->SetActive(true);
    closeFace->Show(card);
    const bool isLocation = TemporaryCard(card)->CardType == CardTypeEnum::Location;  // printed across
    closeFace->GetTransform().SetLocalEuler({0, 0, isLocation ? -90 : 0});
    // What was picked stays picked.
    const bool isBuilding = draft->State() == StateEnum::building;
    // While building the button adds or removes. While picking it appears only for a card of the
    // pack, and only as long as a pick is allowed.
    choose->Owner().SetActive(isBuilding || (!isChosen && draft->CanPick()));
    choose->interactable = isChosen || draft->CheckCard(card);
    // A hero without enough cards to go with him gets a label that says so in place of the usual
    // one.
    const bool isTooFew = isBuilding && draft->Deck().empty() && MatchSetup::IsHero(card) && !draft->HasEnough(card);
    choose->Owner().Child("Label")->Get<Text>()->SetTerm(isChosen   ? "DRAFT_REMOVE"
                                                         : isTooFew ? "DRAFT_HERO_HAS_TOO_FEW"
                                                                    : "DRAFT_CHOOSE");
}

void DraftMode::OnClose() {
    // 0 means that no card is open; the header's callback and ShowWords go by it.
    openCard = 0;
    closeFace->Hide();
    close->SetActive(false);
}

void DraftMode::OnChoose() {
    GameManager::PressedGUIButton();
    // Kept aside because OnClose sets openCard to 0.
    const int card = openCard;
    OnClose();
    if (!card) return;
    if (draft->State() == StateEnum::chooseLibrary) {
        // The time may have run out since the card was opened, so this is asked again.
        if (draft->CanPick()) draft->ChooseLibraryCard(card, true);
    } else if (isOpenChosen) {
        draft->RemoveCardFromDeck(card);
    } else {
        draft->AddCardToDeck(card);
    }
    Refresh();
}

// --- the deck ---

void DraftMode::OnClear() {
    GameManager::PressedGUIButton();
    draft->ClearDeck();
    // Shows the whole library again for a new start, the unusable cards included.
    filter = {.hideUnusable = false};
    Refresh();
}

void DraftMode::OnOK() {
    GameManager::PressedGUIButton();
    // A deck that is too small never reaches the server. Nothing is refreshed here: OnFrame does
    // that once the draft's state has changed.
    if (int(draft->Deck().size()) < TournamentDraftMode::DECK_SIZE)
        HeaderMenu::Instance().ShowMessageOK(Loc::T("DRAFT_TOO_FEW_CARDS"));
    else
        draft->SendDeck();
}

void DraftMode::OnLeave() {
    GameManager::PressedGUIButton();
    HeaderMenu::Instance().ShowMessageOKCancel(Loc::T("TOURNAMENT_LEAVE_CONFIRM"),
                                               [] { GameManager::TournamentLeaveAfterStartTour(); });
}

// Brings the controls in line with the filter. The values are set with false as the last argument;
// if setting them ran their handlers, Refresh would lead back here without end.
void DraftMode::ListFilters() {
    std::vector<std::string> types, users;
    for (const char* term : TYPE_TERMS) types.push_back(Loc::T(term));
    // The choices of users depend on the type, and their list may be empty, in which case the
    // control is hidden and nothing is selected.
    for (const auto& group : DraftFilter::Users(filter.type)) users.push_back(Loc::T(group.term));
    typeFilter->SetItems(types);
    typeFilter->Select(filter.type, false);
    typeFilter->Owner().SetActive(!draft->Deck().empty());
    userFilter->Owner().SetActive(!draft->Deck().empty() && !users.empty());
    userFilter->SetItems(users);
    if (!users.empty()) userFilter->Select(filter.users, false);
    hideUnusable->Set(filter.hideUnusable, false);
}

void DraftMode::OnTypeFilter(int type) {
    filter.type = DraftFilter::Type(type);
    // The index belongs to the former type's list of users, so it starts over at 0.
    filter.users = 0;
    Refresh();
}

void DraftMode::OnUserFilter(int users) {
    filter.users = users;
    Refresh();
}

void DraftMode::OnHideUnusable(bool isOn) {
    // Replaces the whole filter, so the type and the users go back to their defaults.
    filter = {.hideUnusable = isOn};
    Refresh();
}

// Everything here is required, which is why the methods above use these fields without testing
// them.
void DraftMode::Describe(Type<DraftMode>& type) {
    FIELD(title).Required();
    FIELD(hint).Required();
    FIELD(clock).Required();
    FIELD(chosenTitle).Required();
    FIELD(count).Required();
    FIELD(empty).Required();
    FIELD(table).Required();
    FIELD(chosen).Required();
    FIELD(grid).Required();
    FIELD(cardTemplate).Required();
    FIELD(lineTemplate).Required();
    FIELD(filters).Required();
    FIELD(deckButtons).Required();
    FIELD(close).Required();
    FIELD(typeFilter).Required();
    FIELD(userFilter).Required();
    FIELD(hideUnusable).Required();
    FIELD(closeFace).Required();
    FIELD(choose).Required();
    CALL(OnChoose);
    CALL(OnClose);
    CALL(OnClear);
    CALL(OnOK);
    CALL(OnLeave);
    CALL(OnTypeFilter);
    CALL(OnUserFilter);
    CALL(OnHideUnusable);
}
