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

void DeckRowView::Bind(const DeckRow& row, bool canAdd) {
    if (card != row.Info->Normalized) EndFlash();
    card = row.Info->Normalized;
    Cost->text = std::to_string(row.Info->Cost);
    Name->text = row.Info->Name;
    Quantity->text = fmt::format("x{}", row.Quantity);
    Quantity->color = row.HasFoil ? UITheme::Current().Amber : UITheme::Current().Text;
    Plus->interactable = canAdd;
    Art->Show(card);
}

void DeckRowView::Flash(int change) {
    const UITheme& theme = UITheme::Current();
    flashed = 0;
    Change->text = fmt::format("{:+}", change);
    Change->color = change > 0 ? theme.AccentBright : theme.CrimsonBright;
    Change->Owner().SetActive(true);
    Glow->Owner().SetActive(true);
    OnFrame(0);
}

void DeckRowView::OnFrame(float) {
    constexpr float SECONDS = 0.8f, RISE = 30, GLOW = 0.25f;
    if (flashed < 0) return;
    const float part = (flashed += Clock::UnscaledDeltaTime()) / SECONDS;
    if (part >= 1) return EndFlash();
    Change->color.a = 1 - part * part;
    Change->shift.y = -RISE * part;
    Glow->color.a = GLOW * (1 - part * part);
}

void DeckRowView::EndFlash() {
    flashed = -1;
    Change->Owner().SetActive(false);
    Glow->Owner().SetActive(false);
}

void DeckRowView::Describe(Type<DeckRowView>& type) {
    type.Field("glow", &DeckRowView::Glow).Required();
    type.Field("cost", &DeckRowView::Cost).Required();
    type.Field("cardName", &DeckRowView::Name).Required();
    type.Field("quantity", &DeckRowView::Quantity).Required();
    type.Field("change", &DeckRowView::Change).Required();
    type.Field("art", &DeckRowView::Art).Required();
    type.Field("minus", &DeckRowView::Minus).Required();
    type.Field("plus", &DeckRowView::Plus).Required();
    type.Field("row", &DeckRowView::Row).Required();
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
    const int count = model.Count();
    Count->text = std::to_string(count);
    Count->color = CountFill->color = ReadinessColor(model.Hero() ? count : 0);
    CountFill->Area().SetAnchorMax({std::min(1.f, float(count) / Model::MultiplayerMinimum), 1});

    const auto showMinimum = [&](Image& dot, Text& text, const std::string& mode, int minimum) {
        const bool isMet = model.Hero() && count >= minimum;
        dot.color = isMet ? theme.AccentBright : theme.TextMuted;
        dot.color.a = isMet ? 1 : 0.5f;
        text.color = isMet ? theme.Text : theme.TextMuted;
        text.text = count >= minimum ? mode : Loc::T("DB_N_MORE", mode, minimum - count);
    };
    showMinimum(*CampaignDot, *CampaignText, Loc::T("DB_CAMPAIGN"), Model::CampaignMinimum);
    showMinimum(*MultiplayerDot, *MultiplayerText, Loc::T("DB_MULTIPLAYER"), Model::MultiplayerMinimum);
}

void DeckPanelView::ShowCurve(const Model& model) {
    constexpr float HIGHEST = 0.62f;  // of the room, so that the numbers fit above
    const auto curve = model.CostCurve();
    const float most = float(std::max(1, *std::ranges::max_element(curve)));
    for (size_t cost = 0; cost < std::min(curve.size(), CurveBars.size()); ++cost) {
        RectTransform& bar = *CurveBars[cost];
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
    const auto list = model.Rows();
    Empty->Owner().SetActive(list.empty());
    Empty->text = Loc::T(model.Hero() ? "DB_EMPTY_HINT" : "DB_EMPTY_NO_HERO");

    size_t place = 0, row = 0, group = 0;
    std::string groupName;
    for (const DeckRow& card : list) {
        if (const std::string name = GroupName(card.Info->Type); name != groupName) {
            groupName = name;
            int copies = 0;
            for (const DeckRow& other : list)
                if (GroupName(other.Info->Type) == name) copies += other.Quantity;
            Text& title = GroupAt(group++);
            title.text = fmt::format("{} ({})", name, copies);
            title.Owner().SetSiblingIndex(place++);
        }
        DeckRowView& view = RowAt(row++);
        view.Owner().SetSiblingIndex(place++);
        const int free = model.BestVariantToAdd(card.Info->Normalized);
        view.Bind(card, free && model.CanAdd(free) == DeckAddResult::Ok);
    }
    for (; row < rows.size(); ++row) rows[row]->Owner().SetActive(false);
    for (; group < groups.size(); ++group) groups[group]->Owner().SetActive(false);
}

DeckRowView& DeckPanelView::RowAt(size_t index) {
    if (index == rows.size()) {
        DeckRowView* row = Instantiate(*RowTemplate, &List->content->Owner());
        row->Plus->clicked.Add([this, row] { PlusTapped(row->Card()); });
        row->Minus->clicked.Add([this, row] { MinusTapped(row->Card()); });
        row->Row->clicked.Add([this, row] { RowTapped(row->Card()); });
        row->Get<CardDragHandler>()->Card = [row] { return row->Card(); };
        rows.emplace_back(row);
    }
    rows[index]->Owner().SetActive(true);
    return *rows[index];
}

Text& DeckPanelView::GroupAt(size_t index) {
    if (index == groups.size()) groups.emplace_back(Instantiate(*GroupTemplate, &List->content->Owner()));
    groups[index]->Owner().SetActive(true);
    return *groups[index];
}

void DeckPanelView::Flash(int card, int change) {
    const int plain = DeckCardInfo::Normalize(card);
    const auto row = std::ranges::find_if(
        rows, [&](const Ref<DeckRowView>& view) { return view->Owner().ActiveSelf() && view->Card() == plain; });
    if (row == rows.end()) return;
    Layout::Rebuild(&List->Area());
    List->Show(*(*row)->Owner().rect);
    (*row)->Flash(change);
}

void DeckPanelView::Describe(Type<DeckPanelView>& type) {
    type.Field("count", &DeckPanelView::Count).Required();
    type.Field("countFill", &DeckPanelView::CountFill).Required();
    type.Field("campaignDot", &DeckPanelView::CampaignDot).Required();
    type.Field("campaignText", &DeckPanelView::CampaignText).Required();
    type.Field("multiplayerDot", &DeckPanelView::MultiplayerDot).Required();
    type.Field("multiplayerText", &DeckPanelView::MultiplayerText).Required();
    type.Field("curveBars", &DeckPanelView::CurveBars).Required();
    type.Field("list", &DeckPanelView::List).Required();
    type.Field("rowTemplate", &DeckPanelView::RowTemplate).Required();
    type.Field("groupTemplate", &DeckPanelView::GroupTemplate).Required();
    type.Field("empty", &DeckPanelView::Empty).Required();
}

void DeckSlotView::Bind(const SavedDeck& deck) {
    const int count = deck.Count();
    Name->text = deck.Name.empty() ? Loc::T("DB_DECK_N", deck.Slot) : deck.Name;
    Count->text = std::to_string(count);
    Count->color = DeckPanelView::ReadinessColor(count);
    Ready->text = count >= Model::MultiplayerMinimum ? Loc::T("DB_CAMPAIGN") + " · " + Loc::T("DB_MULTIPLAYER")
                  : count >= Model::CampaignMinimum  ? Loc::T("DB_CAMPAIGN")
                                                     : Loc::T("DB_NOT_READY");
    Active->SetActive(deck.IsActive);
}

void DeckSlotView::BindEmpty(int slot, const std::string& action) {
    Name->text = Loc::T("DB_SLOT_N", slot);
    Name->color = UITheme::Current().TextMuted;
    Count->text.clear();
    Ready->text = action;
    Ready->color = UITheme::Current().AccentBright;
    Active->SetActive(false);
}

void DeckSlotView::Describe(Type<DeckSlotView>& type) {
    type.Field("button", &DeckSlotView::Button).Required();
    type.Field("deckName", &DeckSlotView::Name).Required();
    type.Field("count", &DeckSlotView::Count).Required();
    type.Field("ready", &DeckSlotView::Ready).Required();
    type.Field("active", &DeckSlotView::Active).Required();
}
