/*
 * Leads a new player through two panels, first the hero and then the name, and sends both to the
 * server. Submitting takes up to two steps: EditAccount sets the name, and when OnEditAccount gets
 * a good reply it goes on to CreateHero, whose result ends in OnCreateHero. Without a name the
 * first step is skipped. contactingServer stays set through both steps and blocks another submit
 * as well as the way back.
 */
#include "shell/ChooseHero.h"

#include "cardmodel/OrvantaCard.h"
#include "core/CachedResources.h"
#include "core/base/Loc.h"
#include "core/ui/ChoiceButtons.h"
#include "engine/base/Strings.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Names.h"
#include "session/Player.h"
#include "session/Session.h"

using namespace engine;

void ChooseHero::OnStart() {
    GameManager::screenManagerObject = &Owner();
    portraits->SetSelected(0);
    // Show is called directly because showing starts at 0, and OnChoose(0) would take the first
    // hero for already shown.
    Show(0);
    HeaderMenu::Instance().HideHeader();
    HeaderMenu::Instance().closeTopmost = [this] {
        // Read before the cancel, which sends the panel away. The answer tells the header whether
        // there was something to close.
        const bool isNaming = namePanel->Owner().ActiveSelf();
        if (isNaming) OnButtonCancel();
        return isNaming;
    };
}

// The index runs from 0 to 9, while pictures and cards count from 1 and two neighbours share a
// hint: index 3 shows hero_4, card 4 and the hunter's hint.
void ChooseHero::Show(int index) {
    constexpr const char* HINTS[] = {"CHOOSE_WARRIOR", "CHOOSE_HUNTER", "CHOOSE_MAGE", "CHOOSE_PRIEST", "CHOOSE_ROGUE"};
    showing = index;
    picture->sprite = CachedResources::Load<const Sprite>(fmt::format("HeroArt/hero_{}", index + 1));
    picture->Get<PanelAnimation>()->MoveIn();
    heroName->text = OrvantaCard::GetCardName(index + 1);
    hint->text = Loc::T(HINTS[index / 2]);
}

void ChooseHero::OnChoose(int index) {
    if (index != showing) Show(index);
}

void ChooseHero::OnButtonNext() {
    GameManager::PressedGUIButton();
    error->text = "";
    // An empty list clears the suggestions made for a hero chosen earlier, before new ones are
    // asked for.
    OnSuggestPlayerNames("");
    choosePanel->MoveOut();
    namePanel->MoveIn();
    name->Activate();
    GameManager::SuggestPlayerNames(showing % 2 == 0);
}

void ChooseHero::OnButtonCancel() {
    // OnEditAccount creates the hero that is showing when the reply comes, so he must not go back
    // and pick another one meanwhile.
    if (contactingServer) return;
    GameManager::PressedGUIButton();
    namePanel->MoveOut();
    choosePanel->MoveIn();
}

void ChooseHero::OnButtonRefreshSuggestions() {
    GameManager::PressedGUIButton();
    GameManager::SuggestPlayerNames(showing % 2 == 0);
}

// Takes one name per line and skips blank ones. The template row stands in the same list and must
// survive the clearing, since the new rows are copied from it.
void ChooseHero::OnSuggestPlayerNames(const std::string& names) {
    SceneObject& list = *suggestion->Owner().Parent();
    for (SceneObject* old : list.Children())
        if (old != &suggestion->Owner()) World::Get().Destroy(old);
    for (const std::string& suggested : Split(names, "\n")) {
        if (Trim(suggested).empty()) continue;
        Button* row = Instantiate(*suggestion, &list);
        row->Owner().Child("Label")->Get<Text>()->text = Trim(suggested);
        row->clicked.Add([this, suggested] {
            GameManager::PressedGUIButton();
            name->Set(std::string(Trim(suggested)));
        });
    }
}

// The account begins as "Player" and a number, and keeps that until the player chooses: the first change is free.
void ChooseHero::OnButtonSubmit() {
    // The exchange sets the flag and returns its old value, so a second press during a request
    // ends here.
    if (std::exchange(contactingServer, true)) return;
    GameManager::PressedGUIButton();
    error->text = "";
    wantedName = Trim(name->Value());
    if (wantedName.empty()) return GameManager::CreateHero(showing + 1);
    GameManager::EditAccount(wantedName, GameManager::session.login, "", false, &Owner());
}

void ChooseHero::OnEditAccount(const std::string& reply) {
    // A refused name ends the attempt like a refused hero: OnCreateHero lifts the block and shows
    // the error.
    if (!reply.starts_with("OK")) return OnCreateHero(reply);  // taken, perhaps: he may choose another one
    GameManager::player.playerName = wantedName;
    GameManager::CreateHero(showing + 1);
}

void ChooseHero::OnCreateHero(const std::string& result) {
    contactingServer = false;
    if (result != "OK") error->text = GameManager::LocalizeServerError(result);
}

void ChooseHero::Describe(Type<ChooseHero>& type) {
    FIELD(picture).Required();
    FIELD(heroName).Required();
    FIELD(hint).Required();
    FIELD(portraits).Required();
    FIELD(choosePanel).Required();
    FIELD(namePanel).Required();
    FIELD(name).Required();
    FIELD(error).Required();
    FIELD(suggestion).Required();
    CALL(OnChoose);
    CALL(OnButtonNext);
    CALL(OnButtonCancel);
    CALL(OnButtonSubmit);
    CALL(OnButtonRefreshSuggestions);
    CALL(OnSuggestPlayerNames);
    CALL(OnEditAccount);
    CALL(OnCreateHero);
}
