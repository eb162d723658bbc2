#include "matchscreen/CardInfoPanel.h"

void CardInfoPanel::ShowKeywordsForCard(Card, bool) {}
void CardInfoPanel::Reset() {}
