#include "matchscreen/CardBrowsers.h"

#include "engine/ui/SceneValue.h"
#include "matchscreen/Gameplay.h"

void GraveyardListDisplay::OnGraveyardClick(OwnerSideEnum) {}
void GraveyardListDisplay::CloseGraveyard() {}
bool GraveyardListDisplay::CanClick(Card) { return true; }
void DeckListDisplay::ShowDeck(OwnerSideEnum, Card) {}
void DeckListDisplay::CloseDeck() {}
bool DeckListDisplay::CanClick(Card) { return true; }
void GraveyardArea::OnPointerClick(engine::PointerEvent&) { GraveyardListDisplay::OnGraveyardClick(OwnerSideEnum(side)); }
void GraveyardArea::Describe(engine::Type<GraveyardArea>& type) { type.Field("side", &GraveyardArea::side); }
