#pragma once
#include "session/HeaderMenu.h"

// Which tips the player has read. The settings remember it, on this device and for every account.
namespace Advisor {

// The tip's text; empty when it is not to be shown. It then counts as read.
std::string Take(HeaderMenu::HelpID topic);
void Forget();  // all are shown again

}  // namespace Advisor
