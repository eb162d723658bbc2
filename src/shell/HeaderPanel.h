#pragma once
#include <string>
#include <vector>

#include "engine/ui/Controls.h"
#include "engine/ui/Motion.h"

// A panel of the header that covers the screen: its object is the dimmed backdrop, `panel` what stands on it and moves
// in and out. While one is open the screens behind take no input; Escape closes the one opened last.
class HeaderPanel : public engine::Component {
public:
    engine::Ref<engine::PanelAnimation> panel;

    virtual void Open();
    virtual void Close();
    virtual void Cancel() { Close(); }  // as the player does who wants nothing of it
    bool IsOpen() const;
    static HeaderPanel* Top();  // null: none is open

    void OnButtonClose();
    void OnDisabled() override;

    template <class T>
    static void DescribePanel(engine::Type<T>& type);
    static void Describe(engine::Type<HeaderPanel>& type);

private:
    static std::vector<HeaderPanel*> open;
};

// Makes the button on its object open a panel of the header; the panel it stands on then closes.
class PanelButton : public engine::Component {
public:
    std::string panel;  // its object's name
    void OnCreated() override;
    static void Describe(engine::Type<PanelButton>& type);

private:
    engine::Subscription clicked;
};

template <class T>
void HeaderPanel::DescribePanel(engine::Type<T>& type) {
    FIELD(panel).Required();
    CALL(OnButtonClose);
}
