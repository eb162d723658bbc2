#pragma once
#include <string>

#include "deckbuilder/DeckBuilderModel.h"

// What the deck builder says of cards, in the player's language.
namespace CardLabels {

std::string FactionName(UsableBy users);  // empty for both factions
std::string ClassNames(UsableBy users);   // "Mage/Priest"
std::string ClassLine(UsableBy users);    // "Human Warrior"
std::string TypeName(CardTypeEnum type);
std::string TypeLine(const DeckCardInfo& card);
std::string SetName(CardSet set);
std::string RarityName(RarityEnum rarity);
std::string AttackName(AttackTypeEnum attack);

// Why it can't be added; empty when it can.
std::string Explain(const DeckBuilderModel& model, DeckAddResult result, int card);

// Rich texts of the card's page.
std::string Rules(int card);
std::string Flavor(int card);
std::string Keywords(int card);  // explanations of those that it has or mentions, a line each
// Costs of abilities stand out, and so do keywords in English texts.
std::string FormatRules(const std::string& ability, bool isTranslated);

}  // namespace CardLabels
