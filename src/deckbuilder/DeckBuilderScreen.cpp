#include "deckbuilder/DeckBuilderScreen.h"

#include <algorithm>
#include <chrono>
#include <cmath>

#include "cardmodel/OrvantaCard.h"
#include "core/AudioManager.h"
#include "core/base/CoroutineManager.h"
#include "core/base/Loc.h"
#include "core/base/Presence.h"
#include "core/base/Utility.h"
#include "core/ui/UITheme.h"
#include "deckbuilder/CardLabels.h"
#include "deckbuilder/SampleCards.h"
#include "engine/scenefile/SceneValue.h"
#include "session/Decks.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Player.h"
#include "session/Requests.h"
#include "session/TestGame.h"

using namespace engine;
using Group = DeckBuilderFilters::CardGroup;

// The catalogue is made to fill over many frames behind a login. Here the player waits for it.
static Routine FillCatalogue() {
    Routine filling = OrvantaCard::CacheUsableByData();
    auto start = std::chrono::steady_clock::now();
    while (filling.Advance()) {
        if (std::chrono::steady_clock::now() - start < std::chrono::milliseconds(50)) continue;
        co_yield NextFrame;
        start = std::chrono::steady_clock::now();
    }
}

void DeckBuilderScreen::OnStart() {
    constexpr std::string_view MENUS[] = {"MainMenu", "Campaign", "WorldMap", "Lobby", "Merchant"};
    const std::string& last = GameManager::scenes.lastSceneName;
    returnScene = std::ranges::find(MENUS, last) == std::end(MENUS) ? "MainMenu" : last;
    Presence::SetStatus("Building a great deck", "Deck Builder");
    AudioManager::Instance().PlayMenuSongs(true);
    match = std::make_unique<GameModel>();
    GameModel::SetModel(*match);
    if (MeltdownDraft::IsActive()) meltdown = std::make_unique<MeltdownDraft>();
    Model.EverythingUsable = HeroPicker->HeroOnly = meltdown != nullptr;
    DeckButtons->SetActive(!meltdown);
    MeltdownButtons->SetActive(meltdown != nullptr);

    HeaderMenu& header = HeaderMenu::Instance();
    header.closeTopmost = [this] { return CloseTopmost(); };
    header.whenSafeToReplace = [this](HeaderMenu::CallbackFunction leave) { WhenSafeToReplace(std::move(leave)); };
    CoroutineManager::Start(_Start(), Ref(this));
}

Routine DeckBuilderScreen::_Start() {
    if (OrvantaCard::IsCatalogueEmpty()) co_yield FillCatalogue();
    if (meltdown) co_yield meltdown->LoadPool();
    Model.SetLibrary(meltdown                   ? meltdown->Pool
                     : SampleCards::AreWanted() ? SampleCards::Collection()
                                                : GameManager::GetPlayerLibrary());
    if (!meltdown) LoadDeck();
    ConnectCollection();
    ConnectDecks();
    Refresh(false);
    co_yield NextFrame;
    HeaderMenu::Instance().HideHeader();
    if (meltdown && Model.OwnedHeroes().empty())
        Dialog->Show(Loc::T("DB_NO_PACKS_TITLE"), Loc::T("DB_NO_PACKS"), {{Loc::T("OK"), MeltdownDraft::Cancel}});
    else if (!Model.Hero())
        ChooseHero();
}

void DeckBuilderScreen::ConnectCollection() {
    modelChanges = Model.Changed.Add([this] { refreshQueued = true; });
    const auto filter = [this] { refreshQueued = scrollToTop = true; };
    FilterBar->Bind(Filters);
    FilterBar->Changed.Add(filter);
    FilterSheet->Bind(Filters);
    FilterSheet->Changed.Add(filter);
    Grid->CardTapped.Add([this](int card) { OpenFromGrid(card); });
    CardDetail->AddTapped.Add([this](int card) { AddExact(card); });
    CardDetail->RemoveTapped.Add([this](int card) { ChangeCopies(card, -1); });
    DeckPanel->PlusTapped.Add([this](int card) { ChangeCopies(card, 1); });
    DeckPanel->MinusTapped.Add([this](int card) { ChangeCopies(card, -1); });
    DeckPanel->RowTapped.Add([this](int card) { OpenFromDeck(card); });
    Drag->WhyNot = [this](int card) { return WhyNotAdd(card); };
    Drag->DroppedOnDeck.Add([this](int card) { ChangeCopies(card, 1); });
    Drag->DroppedOnCollection.Add([this](int card) { ChangeCopies(card, -1); });
}

void DeckBuilderScreen::ConnectDecks() {
    HeroHeader->Renamed.Add([this](const std::string& name) { Model.Rename(name); });
    HeroPicker->ImportTapped.Add([this] { Import(); });
    HeroPicker->ExportTapped.Add([this] { Export(); });
    HeroPicker->AppearanceTapped.Add([this] { AppearancePicker->Show(Model); });
    HeroPicker->ViewHeroTapped.Add(
        [this](int hero) { CardDetail->ShowReadOnly(Model, Model.SubstituteHero(SavedDecks::HeroCard(hero))); });
    HeroPicker->DeckChosen.Add([this](int, const SavedDeck& deck) {
        WhenSafeToReplace([this, deck] { LoadSaved(deck.Cards, deck.Name, deck.Slot); });
    });
    HeroPicker->NewDeckChosen.Add(
        [this](int hero) { meltdown ? StartNewDeck(hero) : WhenSafeToReplace([this, hero] { StartNewDeck(hero); }); });
    HeroPicker->StarterDeckChosen.Add([this](int hero) {
        WhenSafeToReplace([this, hero] { LoadSaved(SavedDecks::Parse(GameManager::GetStarterDeck(hero)), "", 0); });
    });
    AppearancePicker->Chosen.Add(
        [this](CosmeticKind kind, int card) { card ? (void)Model.Add(card) : (void)Model.RemoveCosmetic(kind); });
    SaveSlots->SlotChosen.Add([this](int slot, const std::optional<SavedDeck>& deck, int cost) {
        SaveToSlot(slot, deck.has_value(), deck ? deck->Name : "", cost);
    });
}

// The tested deck after a test game, else the active one.
void DeckBuilderScreen::LoadDeck() {
    if (const auto tested = TestGame::TakeReturn()) {
        Model.Load(tested->Deck, tested->Name);
        CurrentSlot = tested->Slot;
        if (tested->IsUnsaved) Model.MarkUnsaved();
        return;
    }
    const std::vector<int> active = GameManager::GetPlayerDeck();
    if (active.empty()) {
        if (SampleCards::AreWanted()) SampleCards::BuildDeck(Model);
        return;
    }
    const auto decks = SavedDecks::ForHero(SavedDecks::HeroNumber(active[0]));
    const auto saved = std::ranges::find(decks, true, &SavedDeck::IsActive);
    const bool isSaved = saved != decks.end();
    Model.Load(active, isSaved ? saved->Name : "");
    CurrentSlot = isSaved ? saved->Slot : 0;
}

void DeckBuilderScreen::OnFrame(float seconds) {
    if (!meltdown) return;
    meltdown->Update(seconds);
    const auto left = meltdown->SecondsLeft;
    TimeLeft->Owner().Parent()->SetActive(left.has_value());
    if (!left) return;
    constexpr float HURRY = 30;
    const UITheme& theme = UITheme::Current();
    TimeLeft->text = Utility::SecondsToString(int(std::ceil(*left)));
    TimeLeft->color = *left <= HURRY ? theme.CrimsonBright : theme.Text;
    // The server completes what is too small.
    if (*left <= 0 && !meltdown->IsJoining()) CoroutineManager::Start(meltdown->Play(Model.ToDeckList()), Ref(this));
}

void DeckBuilderScreen::OnLateFrame(float) {
    if (!refreshQueued) return;
    Refresh(!scrollToTop);
    refreshQueued = scrollToTop = false;
}

void DeckBuilderScreen::Refresh(bool keepScroll) {
    if (Filters.Group != Group::Neutral) {
        if (!Model.Hero()) Filters.Group = Group::All;
        if (Filters.Group == Group::All && !Model.HasAllTab()) Filters.Group = Group::Class;
    }
    Grid->Show(Model.Library(Filters, &groupCounts), keepScroll);
    Grid->Empty->SetTerm(Model.OwnsNothing() ? "DB_NONE_OWNED" : "DB_NO_CARDS_FOUND");
    FilterBar->ShowGroups(Model, groupCounts);
    FilterBar->ShowFilters();
    FilterSheet->ShowCount(Model.TotalCount(groupCounts));
    HeroHeader->Show(Model);
    DeckPanel->Show(Model);
    CardDetail->Refresh();
    AppearancePicker->Refresh();
    if (flashCard) DeckPanel->Flash(std::exchange(flashCard, 0), flashChange);
}

void DeckBuilderScreen::ChangeCopies(int card, int change) {
    if (change > 0 ? Model.AddCopy(card) != DeckAddResult::Ok : !Model.RemoveCopy(card)) return;
    GameManager::PressedGUIButton();
    flashCard = card;
    flashChange = change;
}

void DeckBuilderScreen::AddExact(int card) {
    if (Model.Add(card) != DeckAddResult::Ok) return;
    GameManager::PressedGUIButton();
    flashCard = card;
    flashChange = 1;
}

std::string DeckBuilderScreen::WhyNotAdd(int card) const {
    const int free = Model.BestVariantToAdd(card);
    const DeckAddResult result = Model.CanAdd(free ? free : DeckCardInfo::Normalize(card));
    return CardLabels::Explain(Model, !free && result == DeckAddResult::Ok ? DeckAddResult::NotOwned : result, card);
}

template <class List>
static void OpenFrom(const List& list, int card, const DeckBuilderModel& model, CardDetailView& detail) {
    std::vector<int> cards;
    for (const auto& entry : list) cards.push_back(entry.Info->Normalized);
    detail.Show(model, cards, int(std::ranges::find(cards, DeckCardInfo::Normalize(card)) - cards.begin()));
}

void DeckBuilderScreen::OpenFromGrid(int card) { OpenFrom(Model.Library(Filters), card, Model, *CardDetail); }
void DeckBuilderScreen::OpenFromDeck(int card) { OpenFrom(Model.Rows(), card, Model, *CardDetail); }

void DeckBuilderScreen::Tell(const char* title, const std::string& text) {
    Dialog->Show(Loc::T(title), text, {{Loc::T("OK"), nullptr}});
}

void DeckBuilderScreen::WhenSafeToReplace(std::function<void()> replace) {
    if (buying) return;
    if (meltdown)
        return Dialog->Show(Loc::T("DB_LEAVE_MELTDOWN_TITLE"), Loc::T("DB_LEAVE_MELTDOWN"),
                            {{Loc::T("DB_LEAVE"), std::move(replace)}, {Loc::T("DB_STAY"), nullptr}});
    if (!Model.IsDirty() || !Model.Hero()) return replace();
    Dialog->Show(Loc::T("DB_UNSAVED_TITLE"),
                 Loc::T("DB_UNSAVED", Model.DeckName.empty() ? Loc::T("DB_THIS_DECK") : Model.DeckName),
                 {{Loc::T("DB_DISCARD"), std::move(replace)}, {Loc::T("Cancel"), nullptr}});
}

void DeckBuilderScreen::ChooseHero() { HeroPicker->Show(Model); }

void DeckBuilderScreen::StartNewDeck(int hero) {
    if (!Model.StartNewDeck(Model.SubstituteHero(SavedDecks::HeroCard(hero)))) return;
    if (meltdown) Model.FillFromLibrary();
    CurrentSlot = 0;
    ++loadedDecks;
    HeroPicker->Hide();
}

// A deck without a slot isn't saved anywhere.
void DeckBuilderScreen::LoadSaved(const std::vector<int>& cards, const std::string& name, int slot) {
    if (cards.empty() || !Model.SubstituteHero(cards[0]))
        return Tell("DB_CANT_LOAD_TITLE", Loc::T("DB_CANT_LOAD_HERO"));
    const DeckLoadResult result = Model.Load(cards, name);
    ++loadedDecks;
    CurrentSlot = slot;
    DeckPanel->List->SetOffset({0, 0});
    if (!slot) Model.MarkUnsaved();
    HeroPicker->Hide();
    if (!result.Missing.empty()) OfferMissingCards(result, cards);
}

bool DeckBuilderScreen::CloseTopmost() {
    if (buying) return true;
    if (Dialog->IsOpen()) {  // the last choice is the harmless one
        const auto last = std::ranges::find_if(Dialog->Buttons.rbegin(), Dialog->Buttons.rend(),
                                               [](auto& button) { return button->Owner().ActiveSelf(); });
        (*last)->Click();
        return true;
    }
    DeckSheet* sheet = DeckSheet::Top(*Sheets);
    if (sheet) sheet->Hide();
    return sheet;
}

void DeckBuilderScreen::Leave() {
    GameManager::PressedGUIButton();
    WhenSafeToReplace([this] { meltdown ? MeltdownDraft::Cancel() : GameManager::LoadScene(returnScene); });
}

void DeckBuilderScreen::PlayMeltdown() {
    GameManager::PressedGUIButton();
    if (meltdown->IsJoining() || GameManager::isServerProcessing) return;
    if (!Model.MeetsCampaignMinimum())
        return Tell("DB_CANT_PLAY_TITLE", Loc::T("DB_CANT_PLAY", DeckBuilderModel::CampaignMinimum, Model.Count()));
    CoroutineManager::Start(meltdown->Play(Model.ToDeckList()), Ref(this));
}

void DeckBuilderScreen::Describe(Type<DeckBuilderScreen>& type) {
    type.Field("grid", &DeckBuilderScreen::Grid).Required();
    type.Field("filterBar", &DeckBuilderScreen::FilterBar).Required();
    type.Field("filterSheet", &DeckBuilderScreen::FilterSheet).Required();
    type.Field("cardDetail", &DeckBuilderScreen::CardDetail).Required();
    type.Field("deckPanel", &DeckBuilderScreen::DeckPanel).Required();
    type.Field("heroHeader", &DeckBuilderScreen::HeroHeader).Required();
    type.Field("heroPicker", &DeckBuilderScreen::HeroPicker).Required();
    type.Field("saveSlots", &DeckBuilderScreen::SaveSlots).Required();
    type.Field("appearancePicker", &DeckBuilderScreen::AppearancePicker).Required();
    type.Field("drag", &DeckBuilderScreen::Drag).Required();
    type.Field("dialog", &DeckBuilderScreen::Dialog).Required();
    type.Field("saveButton", &DeckBuilderScreen::SaveButton).Required();
    type.Field("deckButtons", &DeckBuilderScreen::DeckButtons).Required();
    type.Field("meltdownButtons", &DeckBuilderScreen::MeltdownButtons).Required();
    type.Field("timeLeft", &DeckBuilderScreen::TimeLeft).Required();
    type.Field("sheets", &DeckBuilderScreen::Sheets).Required();
    type.Field("shield", &DeckBuilderScreen::Shield).Required();
    CALL(ChooseHero);
    CALL(Save);
    CALL(StartTestGame);
    CALL(PlayMeltdown);
    CALL(Leave);
}
