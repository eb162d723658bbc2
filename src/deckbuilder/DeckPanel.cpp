#include "deckbuilder/DeckPanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "core/base/Loc.h"
#include "core/ui/UITheme.h"
#include "deckbuilder/CardDragging.h"
#include "engine/base/Clock.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"

using namespace engine;
using Model = DeckBuilderModel;

void DeckRowView::Bind(const DeckRow& shown, bool canAdd) {
    if (card != shown.info->normalized) EndFlash();
    card = shown.info->normalized;
    cost->text = std::to_string(shown.info->cost);
    cardName->text = shown.info->name;
    quantity->text = fmt::format("x{}", shown.quantity);
    quantity->color = shown.hasFoil ? UITheme::Current().Amber : UITheme::Current().Text;
    plus->interactable = canAdd;
    art->Show(card);
}

void DeckRowView::Flash(int copies) {
    const UITheme& theme = UITheme::Current();
    flashed = 0;
    change->text = fmt::format("{:+}", copies);
    change->color = copies > 0 ? theme.AccentBright : theme.CrimsonBright;
    change->Owner().SetActive(true);
    glow->Owner().SetActive(true);
    OnFrame(0);
}

void DeckRowView::OnFrame(float) {
    constexpr float SECONDS = 0.8f, RISE = 30, GLOW = 0.25f;
    if (flashed < 0) return;
    const float part = (flashed += Clock::UnscaledDeltaTime()) / SECONDS;
    if (part >= 1) return EndFlash();
    change->color.a = 1 - part * part;
    change->shift.y = -RISE * part;
    glow->color.a = GLOW * (1 - part * part);
}

void DeckRowView::EndFlash() {
    flashed = -1;
    change->Owner().SetActive(false);
    glow->Owner().SetActive(false);
}

void DeckRowView::Describe(Type<DeckRowView>& type) {
    FIELD(glow).Required();
    FIELD(cost).Required();
    FIELD(cardName).Required();
    FIELD(quantity).Required();
    FIELD(change).Required();
    FIELD(art).Required();
    FIELD(minus).Required();
    FIELD(plus).Required();
    FIELD(row).Required();
}

void DeckPanelView::Show(const Model& model) {
    ShowCount(model);
    ShowCurve(model);
    ShowList(model);
}

const Color& DeckPanelView::ReadinessColor(int cards) {
    const UITheme& theme = UITheme::Current();
    if (cards >= Model::MultiplayerMinimum) return theme.AccentBright;
    return cards >= Model::CampaignMinimum ? theme.Amber : theme.CrimsonBright;
}

void DeckPanelView::ShowCount(const Model& model) {
    const UITheme& theme = UITheme::Current();
    const int cards = model.Count();
    count->text = std::to_string(cards);
    count->color = countFill->color = ReadinessColor(model.Hero() ? cards : 0);
    countFill->Area().SetAnchorMax({std::min(1.f, float(cards) / Model::MultiplayerMinimum), 1});

    const auto showMinimum = [&](Image& dot, Text& text, const std::string& mode, int minimum) {
        const bool isMet = model.Hero() && cards >= minimum;
        dot.color = isMet ? theme.AccentBright : theme.TextMuted;
        dot.color.a = isMet ? 1 : 0.5f;
        text.color = isMet ? theme.Text : theme.TextMuted;
        text.text = cards >= minimum ? mode : Loc::T("DB_N_MORE", mode, minimum - cards);
    };
    showMinimum(*campaignDot, *campaignText, Loc::T("DB_CAMPAIGN"), Model::CampaignMinimum);
    showMinimum(*multiplayerDot, *multiplayerText, Loc::T("DB_MULTIPLAYER"), Model::MultiplayerMinimum);
}

void DeckPanelView::ShowCurve(const Model& model) {
    constexpr float HIGHEST = 0.62f;  // of the room, so that the numbers fit above
    const auto curve = model.CostCurve();
    const float most = float(std::max(1, *std::ranges::max_element(curve)));
    for (size_t cost = 0; cost < std::min(curve.size(), curveBars.size()); ++cost) {
        RectTransform& bar = *curveBars[cost];
        bar.SetAnchorMax({bar.AnchorMax().x, bar.AnchorMin().y + HIGHEST * float(curve[cost]) / most});
        bar.Owner().Child("Value")->Get<Text>()->text = curve[cost] ? std::to_string(curve[cost]) : "";
    }
}

static std::string GroupName(CardTypeEnum type) {
    switch (type) {
        case CardTypeEnum::Ally:
            return Loc::T("DB_GROUP_ALLIES");
        case CardTypeEnum::Ability:
            return Loc::T("DB_GROUP_ABILITIES");
        case CardTypeEnum::Item:
            return Loc::T("DB_GROUP_ITEMS");
        case CardTypeEnum::Location:
            return Loc::T("DB_GROUP_LOCATIONS");
        default:
            return Loc::T("DB_GROUP_OTHER");
    }
}

void DeckPanelView::ShowList(const Model& model) {
    const auto cards = model.Rows();
    empty->Owner().SetActive(cards.empty());
    empty->text = Loc::T(model.Hero() ? "DB_EMPTY_HINT" : "DB_EMPTY_NO_HERO");

    size_t place = 0, row = 0, group = 0;
    std::string groupName;
    for (const DeckRow& card : cards) {
        if (const std::string name = GroupName(card.info->type); name != groupName) {
            groupName = name;
            int copies = 0;
            for (const DeckRow& other : cards)
                if (GroupName(other.info->type) == name) copies += other.quantity;
            Text& title = GroupAt(group++);
            title.text = fmt::format("{} ({})", name, copies);
            title.Owner().SetSiblingIndex(place++);
        }
        DeckRowView& view = RowAt(row++);
        view.Owner().SetSiblingIndex(place++);
        const int free = model.BestVariantToAdd(card.info->normalized);
        view.Bind(card, free && model.CanAdd(free) == DeckAddResult::Ok);
    }
    for (; row < rows.size(); ++row) rows[row]->Owner().SetActive(false);
    for (; group < groups.size(); ++group) groups[group]->Owner().SetActive(false);
}

DeckRowView& DeckPanelView::RowAt(size_t index) {
    if (index == rows.size()) {
        DeckRowView* row = Instantiate(*rowTemplate, &list->content->Owner());
        row->plus->clicked.Add([this, row] { plusTapped(row->Card()); });
        row->minus->clicked.Add([this, row] { minusTapped(row->Card()); });
        row->row->clicked.Add([this, row] { rowTapped(row->Card()); });
        row->Get<CardDragHandler>()->card = [row] { return row->Card(); };
        rows.emplace_back(row);
    }
    rows[index]->Owner().SetActive(true);
    return *rows[index];
}

Text& DeckPanelView::GroupAt(size_t index) {
    if (index == groups.size()) groups.emplace_back(Instantiate(*groupTemplate, &list->content->Owner()));
    groups[index]->Owner().SetActive(true);
    return *groups[index];
}

void DeckPanelView::Flash(int card, int change) {
    const int plain = DeckCardInfo::Normalize(card);
    const auto row = std::ranges::find_if(
        rows, [&](const Ref<DeckRowView>& view) { return view->Owner().ActiveSelf() && view->Card() == plain; });
    if (row == rows.end()) return;
    Layout::Rebuild(&list->Area());
    list->Show(*(*row)->Owner().rect);
    (*row)->Flash(change);
}

void DeckPanelView::Describe(Type<DeckPanelView>& type) {
    FIELD(count).Required();
    FIELD(countFill).Required();
    FIELD(campaignDot).Required();
    FIELD(campaignText).Required();
    FIELD(multiplayerDot).Required();
    FIELD(multiplayerText).Required();
    FIELD(curveBars).Required();
    FIELD(list).Required();
    FIELD(rowTemplate).Required();
    FIELD(groupTemplate).Required();
    FIELD(empty).Required();
}

void DeckSlotView::Bind(const SavedDeck& deck) {
    const int cards = deck.Count();
    deckName->text = deck.name.empty() ? Loc::T("DB_DECK_N", deck.slot) : deck.name;
    count->text = std::to_string(cards);
    count->color = DeckPanelView::ReadinessColor(cards);
    ready->text = cards >= Model::MultiplayerMinimum ? Loc::T("DB_CAMPAIGN") + " · " + Loc::T("DB_MULTIPLAYER")
                  : cards >= Model::CampaignMinimum  ? Loc::T("DB_CAMPAIGN")
                                                     : Loc::T("DB_NOT_READY");
    active->SetActive(deck.isActive);
}

void DeckSlotView::BindEmpty(int slot, const std::string& action) {
    deckName->text = Loc::T("DB_SLOT_N", slot);
    deckName->color = UITheme::Current().TextMuted;
    count->text.clear();
    ready->text = action;
    ready->color = UITheme::Current().AccentBright;
    active->SetActive(false);
}

void DeckSlotView::Describe(Type<DeckSlotView>& type) {
    FIELD(button).Required();
    FIELD(deckName).Required();
    FIELD(count).Required();
    FIELD(ready).Required();
    FIELD(active).Required();
}
