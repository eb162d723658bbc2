#include "shop/RewardStage.h"

#include <utility>

#include "core/AudioManager.h"
#include "core/CachedResources.h"
#include "core/base/Loc.h"
#include "core/base/Utility.h"
#include "engine/scenefile/SceneValue.h"
#include "presentation/effects/FoilEffect.h"
#include "server/GameManager.h"
#include "shell/SceneButton.h"
#include "shop/Rarity.h"
#include "tween/sTween.h"

using namespace engine;

namespace {

constexpr float LID_TIME = 0.6f, STEP = 0.5f;  // seconds
constexpr glm::vec3 IN_CHEST{0, -9, 90}, LIFTED{0, 4, 64}, SHOWN{0, 1.5f, 58};
constexpr glm::vec3 FACE_UP{90, 180, 0}, FACE_DOWN{90, 180, 180};

}  // namespace

void LoadHomeScene() { GameManager::LoadScene(SceneButton::HomeScene()); }

void RewardStage::After(float seconds, Then then) {
    remaining = seconds;
    next = std::move(then);
}

void RewardStage::OnFrame(float seconds) {
    if (!next || (remaining -= seconds) > 0) return;
    std::exchange(next, nullptr)();
}

void RewardStage::Finish() {
    sTween::Simulate(&card->Owner(), 10);
    if (counting) counting->Finish();
    remaining = 0;
}

bool RewardStage::OpenChest(Then then) {
    if (std::exchange(isOpened, true)) {
        Finish();
        return false;
    }
    title->SetActive(false);
    chest->sprite = CachedResources::Load<const Sprite>("GUI/rewards/open_chest");
    light->Shine(Hex(0xFFC860), true);
    ValueTween::Start(chest->Owner(), 1.25f, 1, LID_TIME, EasingType::easeOutBack,
                      [this](float size) { chest->Owner().transform.SetLocalScale(glm::vec3(size)); });
    After(LID_TIME, [this, then = std::move(then)] {
        ValueTween::Start(
            chest->Owner(), 1, 0, 0.3f, EasingType::linear, [this](float alpha) { chest->color.a = alpha; },
            [this] { chest->Owner().SetActive(false); });
        then();
    });
    return true;
}

void RewardStage::Clear() {
    sTween::stop(&card->Owner());
    card->Owner().SetActive(false);
    amountPanel->Owner().SetActive(false);
    okButton->SetActive(false);
}

// The shine would tell too early what lies there.
void RewardStage::SetShine(bool isOn) {
    for (FoilEffect* foil : card->Owner().GetInChildren<FoilEffect>(true)) foil->SetEnabled(isOn);
}

void RewardStage::ShowCard(int number, std::string_view rarity, Then then) {
    Clear();
    SceneObject& object = card->Owner();
    object.SetActive(true);
    card->SetCard(number);
    SetShine(false);
    object.transform.SetLocalPosition(IN_CHEST);
    object.transform.SetLocalEuler(FACE_DOWN);
    sTween::moveTo(&object, STEP, 0, LIFTED);
    sTween::rotateTo(&object, STEP, STEP, FACE_UP);
    light->Fade();
    After(2 * STEP, [this, rarity, then = std::move(then)] {
        sTween::moveTo(&card->Owner(), STEP, 0, SHOWN);
        light->Shine(Rarity::ColorOf(rarity), !rarity.empty());
        AudioManager::PlaySound(rarity.empty() ? "reveal_common" : "reveal");
        SetShine(true);
        ShowOK();
        then();
    });
}

void RewardStage::ShowAmount(int amount, bool isPremium) {
    Clear();
    amountPicture->sprite =
        CachedResources::Load<const Sprite>(isPremium ? "GUI/rewards/vessarite" : "GUI/rewards/gold");
    amountPanel->MoveIn();
    light->Shine(isPremium ? Hex(0x5FB8FF) : Hex(0xFFC840), true);
    AudioManager::PlaySound(isPremium ? "vessarite" : "gold");
    counting =
        ValueTween::Start(amountText->Owner(), 0, float(amount), 0.8f, EasingType::easeOutQuad, [=, this](float value) {
            amountText->text =
                Loc::T(isPremium ? "REWARD_VESSARITE" : "REWARD_GOLD", Utility::PrettyNum(int(value + 0.5f)));
        });
    After(0.8f, [this] { ShowOK(); });
}

void RewardStage::ShowOK() { okButton->SetActive(true); }

void RewardStage::Describe(Type<RewardStage>& type) {
    type.Field("chest", &RewardStage::chest).Required();
    type.Field("title", &RewardStage::title).Required();
    type.Field("okButton", &RewardStage::okButton).Required();
    type.Field("card", &RewardStage::card).Required();
    type.Field("light", &RewardStage::light).Required();
    type.Field("amountPanel", &RewardStage::amountPanel).Required();
    type.Field("amountPicture", &RewardStage::amountPicture).Required();
    type.Field("amountText", &RewardStage::amountText).Required();
    type.Call("Finish", &RewardStage::Finish);
}
