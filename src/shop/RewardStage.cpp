/*
 * Plays a chest that trembles, opens and lets its content rise, one reward at a time. OnChest
 * leads to OpenLid, which raises opened; a listener answers with ShowCard or ShowAmount, and the
 * OK button raises confirmed to ask for what comes next. The steps are chained through After,
 * which keeps a single pending action for OnFrame to run.
 */
#include "shop/RewardStage.h"

#include <cmath>
#include <utility>

#include "cardmodel/OrvantaCard.h"
#include "core/AudioManager.h"
#include "core/CachedResources.h"
#include "core/base/Loc.h"
#include "core/base/Utility.h"
#include "engine/scenefile/SceneValue.h"
#include "matchscreen/CardInfoPanel.h"
#include "presentation/effects/FoilEffect.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "shell/SceneButton.h"
#include "shop/CardLibrary.h"
#include "shop/Rarity.h"
#include "tween/sTween.h"

using namespace engine;

namespace {

constexpr float TREMBLE = 0.55f, LID = 0.35f, RISE = 0.55f, TURN = 0.3f, COUNT = 0.8f;  // seconds
constexpr float SHINE_DELAY = 0.5f;  // a foil shines when it has been seen
constexpr glm::vec3 IN_CHEST{0, -44, 100}, LIFTED{0, 6, 70}, SHOWN{0, 4.5f, 62};
constexpr glm::vec3 FACE_DOWN{90, 180, 180};
constexpr Color GOLD = Hex(0xFFC24A), VESSARITE = Hex(0x4FB0FF);

}  // namespace

void LoadHomeScene() { GameManager::LoadScene(SceneButton::HomeScene()); }

// Escape goes on, as a press would: no reward is left behind unseen.
void RewardStage::OnStart() {
    HeaderMenu::Instance().closeTopmost = [this] {
        // Until OK is visible this counts as a press on the chest, which opens it or hastens what
        // is moving.
        okButton->ActiveSelf() ? OnOK() : OnChest();
        return true;
    };
}

// There is one slot: a new call replaces an action that is still waiting.
void RewardStage::After(float seconds, Then then) {
    remaining = seconds;
    next = std::move(then);
}

void RewardStage::OnFrame(float seconds) {
    if (card->Owner().ActiveSelf()) CardLibrary::PrepareFace(*card);
    // The action is taken out of next before it runs, because it may call After itself, as the one
    // in ShowCard does. Clearing next afterwards would drop that follow-up.
    if (next && (remaining -= seconds) <= 0) std::exchange(next, nullptr)();
}

// Brings the movements to their end, but leaves the pending action to OnFrame, so that the order
// of steps stays the same.
void RewardStage::Finish() {
    // 10 is well above the 0.85 seconds that the card's rise and turn take together.
    sTween::Simulate(&card->Owner(), 10);
    for (auto* tween : {&chestMoves, &counting})
        if (*tween) (*tween)->Finish();
    // OnFrame finds the time used up on its next call and runs the waiting step then.
    remaining = 0;
}

// --- the chest ---

void RewardStage::OnChest() {
    // The flag is never set back, so later presses go to Finish and the opening cannot start
    // twice.
    if (std::exchange(isOpened, true)) return Finish();
    AudioManager::PlaySound("ominous");
    title->SetActive(false);
    light->Gather(GOLD, 0.9f);
    ValueTween::Start(painting->Owner(), 0.5f, 0.2f, 2 * TREMBLE, EasingType::easeInOutQuad, [this](float tone) {
        painting->OwnMaterial().color = {tone, tone, 1.1f * tone, 1};
    });
    chestMoves = ValueTween::Start(chest->Owner(), 0, 1, TREMBLE, EasingType::easeInQuad, [this](float part) {
        // The swing grows from nothing to 4 degrees, and the sine passes through about seven full
        // turns on the way (45 / 2π).
        chest->Owner().transform.SetLocalEuler({0, 0, 4 * part * std::sin(45 * part)});
        chest->Owner().transform.SetLocalScale(glm::vec3(1 + 0.08f * part));
    });
    After(TREMBLE, [this] { OpenLid(); });
}

// It makes room for what rises from it.
void RewardStage::OpenLid() {
    chest->sprite = CachedResources::Load<const Sprite>("GUI/rewards/open_chest");
    // The trembling stops in mid-swing, at about 3.4 degrees, so the chest has to be set straight.
    chest->Owner().transform.SetLocalEuler(glm::vec3(0));
    light->Shine(GOLD, 1.1f);
    AudioManager::PlaySound("reveal_common");
    const glm::vec2 from = chest->Owner().rect->AnchoredPosition(), to{0, -470};
    // The chest shrinks to a scale of 0.65 while it moves. This takes twice LID, so it is still
    // under way when opened is raised after 0.35 seconds.
    chestMoves = ValueTween::Start(chest->Owner(), 0, 1, 2 * LID, EasingType::easeInOutCubic, [=, this](float part) {
        chest->Owner().rect->SetAnchoredPosition(glm::mix(from, to, part));
        chest->Owner().transform.SetLocalScale(glm::vec3(1.2f - 0.55f * part));
    });
    After(LID, [this] { opened(); });
}

// --- what was in it ---

void RewardStage::Clear() {
    CardInfoPanel::Reset();
    // Movements left from the card before would otherwise go on pulling at the next one.
    sTween::stop(&card->Owner());
    card->Owner().SetActive(false);
    amountPanel->Owner().SetActive(false);
    okButton->SetActive(false);
}

void RewardStage::SetShine(bool isOn) {
    for (FoilEffect* foil : card->Owner().GetInChildren<FoilEffect>(true)) foil->SetEnabled(isOn);
}

// The rarity is kept as a view until the card has turned, so it must point to text that lives on,
// such as the literals from GetRarityName.
void RewardStage::ShowCard(int number, std::string_view rarity, Then then) {
    Clear();
    SceneObject& object = card->Owner();
    object.SetActive(true);
    card->SetCard(number);
    SetShine(false);
    object.transform.SetLocalPosition(IN_CHEST);
    object.transform.SetLocalEuler(FACE_DOWN);
    sTween::moveTo(&object, RISE, 0, LIFTED, EasingType::easeOutCubic);
    // Waits for the rise to end before it turns the face to the player; the step below is timed
    // for the sum of both.
    sTween::rotateTo(&object, TURN, RISE, CardLibrary::FacingPlayer(number));
    // The glimmer already varies with rarity: power 0.2 gives 0.4, power 1.4 gives 1.
    light->Gather(Rarity::ColorOf(rarity), 0.3f + 0.5f * Rarity::PowerOf(rarity));  // a first hint
    After(RISE + TURN, [this, rarity, then = std::move(then)] {
        sTween::moveTo(&card->Owner(), TURN, 0, SHOWN);
        light->Shine(rarity);
        AudioManager::PlaySound(rarity.empty() ? "reveal_common" : "reveal");
        CardInfoPanel::ShowKeywordsForCard(TemporaryCard(card->cardNumberAndSet), false);
        ShowOK();
        then();
        // If the player confirms within this half second, the next reward's After takes the slot,
        // so the shine is not switched on for a card that is still rising.
        After(SHINE_DELAY, [this] { SetShine(true); });
    });
}

void RewardStage::ShowAmount(int amount, bool isPremium) {
    Clear();
    const char* folder = "vfx/sprites/";
    amountPicture->sprite =
        CachedResources::Load<const Sprite>(isPremium ? "GUI/rewards/vessarite" : "GUI/rewards/gold");
    amountPanel->MoveIn();
    light->Shine(isPremium ? VESSARITE : GOLD, 0.75f);
    coins->OwnMaterial().texture = CachedResources::Load<Texture>(std::string(folder) + (isPremium ? "shard" : "coin"));
    coins->startColor = isPremium ? VESSARITE : GOLD;
    coins->Play();
    AudioManager::PlaySound(isPremium ? "vessarite" : "gold");
    counting = ValueTween::Start(
        amountText->Owner(), 0, float(amount), COUNT, EasingType::easeOutQuad, [=, this](float value) {
            // Rounds to the nearest whole number, so that 99.6 already reads as 100.
            amountText->text =
                Loc::T(isPremium ? "REWARD_VESSARITE" : "REWARD_GOLD", Utility::PrettyNum(int(value + 0.5f)));
        });
    // As long as the counting: a press that finishes the count also brings the OK button on the
    // next frame.
    After(COUNT, [this] { ShowOK(); });
}

void RewardStage::ShowOK() { okButton->SetActive(true); }

void RewardStage::OnOK() {
    GameManager::PressedGUIButton();
    confirmed();
}

void RewardStage::Describe(Type<RewardStage>& type) {
    FIELD(chest).Required();
    FIELD(title).Required();
    FIELD(okButton).Required();
    FIELD(card).Required();
    FIELD(light).Required();
    FIELD(coins).Required();
    FIELD(painting).Required();
    FIELD(amountPanel).Required();
    FIELD(amountPicture).Required();
    FIELD(amountText).Required();
    CALL(Finish);
    CALL(OnChest);
    CALL(OnOK);
}
