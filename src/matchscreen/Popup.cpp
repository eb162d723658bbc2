#include "matchscreen/Popup.h"

void Popup::SetPopup(Card) {}
void Popup::Hide() {}
bool Popup::IsShown() { return false; }
