#pragma once
#include <functional>
#include <string_view>

#include "engine/base/Signal.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Motion.h"
#include "presentation/BasicCard.h"
#include "shop/RevealLight.h"

// A chest that opens, and the light in which its content rises. What that is, a component beside this one knows.
class RewardStage : public engine::Component {
public:
    engine::Ref<engine::Image> chest;
    engine::Ref<engine::SceneObject> title, okButton;
    engine::Ref<BasicCard> card;
    engine::Ref<RevealLight> light;
    engine::Ref<engine::ParticleSystem> coins;
    engine::Ref<engine::Renderer> painting;
    engine::Ref<engine::PanelAnimation> amountPanel;
    engine::Ref<engine::Image> amountPicture;
    engine::Ref<engine::Text> amountText;

    engine::Signal<> opened;     // the lid is up; comes once, however often the chest is pressed
    engine::Signal<> confirmed;  // the player has seen what is shown

    using Then = std::function<void()>;
    // A card or a product, face down until it has come near; the OK button and `then` follow.
    void ShowCard(int number, std::string_view rarity, Then then);
    void ShowAmount(int amount, bool isPremium);
    void ShowOK();
    void Finish();  // a press ends what moves, and skips nothing

    void OnStart() override;
    void OnFrame(float seconds) override;
    static void Describe(engine::Type<RewardStage>& type);

private:
    void OnChest();
    void OnOK();
    void OpenLid();
    void Clear();
    void After(float seconds, Then then);
    void SetShine(bool isOn);

    bool isOpened = false;
    float remaining = 0;  // seconds of the present movement
    Then next;
    engine::Ref<engine::ValueTween> chestMoves, counting;
};

// The map that rewards lead back to.
void LoadHomeScene();
