#pragma once
#include <array>
#include <memory>
#include <vector>

#include "core/base/Routine.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Lists.h"
#include "modes/TournamentDraftMode.h"
#include "presentation/CardFaces.h"

class DraftMode;

// A card on the table of a draft, or a line of what was taken. A tap brings it close.
class DraftCard : public engine::Component {
public:
    engine::Ref<CardFaceSlot> face;  // a line has none, but a name and a cost
    engine::Ref<engine::Text> count, cardName, cost;

    void Show(const TournamentDraftMode::Entry& entry, bool isUsable);
    int Card() const { return card; }
    static void Describe(engine::Type<DraftCard>& type);

private:
    int card = 0;
};

// The screen of a tournament's draft: first the pack that lies before the player, then what he took, for his deck.
class DraftMode : public engine::Component {
public:
    engine::Ref<engine::Text> title, hint, clock, chosenTitle, count, empty;
    engine::Ref<engine::ScrollRect> table, chosen;
    engine::Ref<engine::GridLayout> grid;
    engine::Ref<DraftCard> cardTemplate, lineTemplate;
    engine::Ref<engine::SceneObject> filters, deckButtons, close;
    engine::Ref<engine::Dropdown> typeFilter, userFilter;
    engine::Ref<engine::Toggle> hideUnusable;
    engine::Ref<CardFaceSlot> closeFace;
    engine::Ref<engine::Button> choose;

    void OnStart() override;
    void OnFrame(float seconds) override;
    static void Describe(engine::Type<DraftMode>& type);

private:
    Routine _Load();
    Routine _Ping();
    void Refresh();
    void ShowCards();
    void ShowWords();
    void FitCards();
    void ListFilters();
    void Open(int card, bool isChosen);

    void OnChoose();
    void OnClose();
    void OnClear();
    void OnOK();
    void OnLeave();
    void OnTypeFilter(int type);
    void OnUserFilter(int users);
    void OnHideUnusable(bool isOn);

    std::unique_ptr<TournamentDraftMode> draft;
    DraftFilter filter;
    TournamentDraftMode::StateEnum shownState = TournamentDraftMode::StateEnum::chooseLibrary;
    std::array<int, 5> shownTurn{};
    glm::vec2 shownRoom{0};
    float caption = 0;
    int openCard = 0, tableCards = 0;
    bool isOpenChosen = false, isLoading = false;
};
