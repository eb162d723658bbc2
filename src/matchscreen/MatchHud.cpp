#include "matchscreen/MatchHud.h"

#include "matchscreen/Gameplay.h"

void MatchHud::UpdateGUI(Gameplay&) {}
void MatchHud::ShowButton(const engine::Ref<engine::Button>&, const std::string&) {}
void MatchHud::SetBottomText(const std::string&) {}
void MatchHud::ShowPauseButton(const std::string&) {}
bool MatchHud::TakePauseButtonPress() { return false; }
void MatchHud::ShowHelp(std::string_view) {}
void MatchHud::ShowMessage(const std::string&) {}
void MatchHud::ShowMessageOK(const std::string&) {}
bool MatchHud::IsShowingMessage() const { return false; }
bool MatchHud::IsMenuOpen() const { return false; }
bool MatchHud::CanDrawOtherGUI() const { return true; }
void MatchHud::OnButtonGameMenu() {}
void MatchHud::ShowEnd(std::string_view) {}
void MatchHud::Describe(engine::Type<MatchHud>&) {}
