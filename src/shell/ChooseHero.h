#pragma once
#include "engine/ui/InputField.h"
#include "engine/ui/Motion.h"

class ChoiceButtons;

// The first screen of a new player: he picks one of ten heroes, and a name. The heroes stand in pairs of a class, a man
// and a woman.
class ChooseHero : public engine::Component {
public:
    engine::Ref<engine::Image> picture;
    engine::Ref<engine::Text> heroName, hint;
    engine::Ref<ChoiceButtons> portraits;
    engine::Ref<engine::PanelAnimation> choosePanel, namePanel;
    engine::Ref<engine::InputField> name;
    engine::Ref<engine::Text> error;
    engine::Ref<engine::Button> suggestion;  // the row of one suggested name

    void OnStart() override;
    void OnChoose(int index);
    void OnButtonNext();
    void OnButtonCancel();  // back to the heroes
    void OnButtonSubmit();
    void OnButtonRefreshSuggestions();
    void OnSuggestPlayerNames(const std::string& names);
    void OnEditAccount(const std::string& reply);  // to the chosen name
    void OnCreateHero(const std::string& result);
    static void Describe(engine::Type<ChooseHero>& type);

private:
    void Show(int index);
    int showing = 0;
    std::string wantedName;
    bool contactingServer = false;
};
