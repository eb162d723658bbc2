#pragma once
#include <string>
#include <string_view>

#include "cardmodel/CardEnums.h"
#include "engine/ui/Lists.h"

// Labels of card filters in the player's language, from their English names.
namespace FilterText {

std::string All();
std::string Translate(std::string_view englishLabel);
// The English label where there is no such term.
std::string Term(std::string_view term, std::string_view englishLabel);
std::string SubTypeName(CardSubTypeEnum subType);
void Localize(engine::Dropdown& choices);

}  // namespace FilterText
