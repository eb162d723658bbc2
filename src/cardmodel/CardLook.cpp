/*
 * Keeps what the player sees of a card in step with its state: the extra lines of its info panel
 * and the effects shown on it. The lines are stored in the model under the card's Guid, while the
 * effects go straight to the match screen and are skipped when there is none.
 */
#include <algorithm>

#include "cardmodel/SpecificCard.h"

std::vector<std::string> OrvantaCard::ForceInfoPanels() const {
    std::vector<std::string> lines;
    for (auto& [guid, line] : GameModel::Model().cards.infoPanels)
        if (guid == Guid) lines.push_back(line);
    return lines;
}

void OrvantaCard::SetForceInfoPanels(std::vector<std::string> lines) {
    // The list is shared by all cards, so just the entries with this Guid go.
    std::erase_if(GameModel::Model().cards.infoPanels, [this](auto& entry) { return entry.first == Guid; });
    for (std::string& line : lines) AddForceInfoPanel(std::move(line));
}

void OrvantaCard::AddForceInfoPanel(std::string line) {
    if (!GameModel::IsSimulating()) GameModel::Model().cards.infoPanels.emplace_back(Guid, std::move(line));
}

void OrvantaCard::StartEffect(std::string_view effectName) {
    if (MatchScreen* screen = GameModel::Game()) screen->StartEffect(Self(), effectName);
}

void OrvantaCard::StopEffect(std::string_view effectName) {
    if (MatchScreen* screen = GameModel::Game()) screen->StopEffect(Self(), effectName);
}

void OrvantaCard::UpdateEffects() {
    // Without a screen there is nothing to show, so the checks below are spared.
    if (!GameModel::Game()) return;
    auto show = [this](std::string_view effect, bool isOn) { isOn ? StartEffect(effect) : StopEffect(effect); };
    show("Stealth", GameModel::CheckHasStealth(Self()));
    show("Altitude", HasKeywordAbility(KeywordAbilities::Altitude));
    show("Shroud", GameModel::CheckHasShroud(Self()));
    show("Disabled", IsDisabled());
    show("Ice", IsFrozen());
    show("Poison", IsPoisoned);
    show("Webs", WebbedCountdown > 0);
    show("CantAttack", DistractedCountdown > 0);
    show("CantDefend", CantDefendCountdown > 0);
    // Nothing here stops the flames; RemoveNegativeEffects does that, unless told to leave them.
    if (IsOnFire) StartEffect("Flames");  // which may outlast the fire
    UpdateExhausted();
}

void OrvantaCard::UpdateExhausted() {
    if (MatchScreen* screen = GameModel::Game()) screen->Show(Self(), MatchScreen::Part::Exhausted);
}
