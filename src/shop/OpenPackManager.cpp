#include "shop/OpenPackManager.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "cardmodel/OrvantaCard.h"
#include "core/AudioManager.h"
#include "core/base/Loc.h"
#include "engine/base/Random.h"
#include "engine/render/Camera.h"
#include "engine/scenefile/SceneValue.h"
#include "matchscreen/CardInfoPanel.h"
#include "presentation/BasicCardObjectFactory.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "shop/CardLibrary.h"
#include "shop/Merchant.h"
#include "shop/Rarity.h"
#include "tween/sTween.h"

using namespace engine;

namespace {

constexpr int ONE_PACK = 15;  // cards; several packs stay sorted
constexpr float FLIP_TIME = 0.5f, RHYTHM = 0.1f;
constexpr float SHAKE_TIME = 0.9f, DEAL_TIME = 0.45f, DEAL_RHYTHM = 0.035f;
constexpr Color GOLD = Hex(0xFFC24A);

void TellRarity(std::string_view rarity) {
    if (!rarity.empty())
        HeaderMenu::Instance().ShowNotification(Rarity::GetRarityWithColor(rarity), HeaderMenu::NotificationType::cards,
                                                2, true);
}

void Mark(BasicCard& card, bool withSparks) {
    const std::string_view rarity = Rarity::GetRarityName(card.cardNumberAndSet);
    if (Rarity::HasOutline(rarity)) RevealLight::ShowOutline(card.Owner(), Rarity::ColorOf(rarity), withSparks);
}

}  // namespace

void OpenPackManager::SetCards(std::vector<int> newCards, int newPack) {
    packNumber = newPack;
    ToFirstPage();
    std::erase(newCards, 0);
    if (packNumber && newCards.size() <= ONE_PACK)
        for (size_t left = newCards.size(); left > 1; --left)
            std::swap(newCards[left - 1], newCards[size_t(Random::Range(0, int(left)))]);
    openPackCards.clear();
    for (int card : newCards) openPackCards.push_back({card, packNumber == 0});
}

MerchantTab::Grid OpenPackManager::Layout() const {
    return openPackCards.size() <= 5 ? Grid{std::max(1, int(openPackCards.size())), 1} : Grid{};
}

void OpenPackManager::OnPlay(bool isPlay) {
    revealing = -1;
    lastPageSeen = 0;
    if (pack) BasicCardObjectFactory::DeleteObject(&pack->Owner());
    light->Fade();
    if (isPlay && packNumber) SealPack();
}

int OpenPackManager::Collect() {
    if (revealing >= 0) EndReveal();  // the player turned the page meanwhile
    return int(openPackCards.size());
}

void OpenPackManager::ShowCard(BasicCard& card, int index) {
    const Entry& entry = openPackCards[size_t(index)];
    card.SetCard(entry.card);
    if (entry.isViewed) return Mark(card, false);
    card.Owner().transform.SetLocalEuler({0, 0, 180});
    if (pack) card.Owner().transform.SetLocalPosition({0, 1, 0});
}

bool OpenPackManager::IsAllViewed() const { return std::ranges::all_of(openPackCards, &Entry::isViewed); }

// --- the pack ---

void OpenPackManager::SealPack() {
    SceneObject* object = BasicCardObjectFactory::GetObject(false);
    pack = object->Get<BasicCard>();
    pack->SetCard(std::exchange(packNumber, 0));
    object->SetParent(&Camera::Main()->Owner());
    object->transform.SetLocalPosition({0, 0, 56});
    object->transform.SetLocalEuler({90, 180, 0});
    shaken = 0;
}

// Something wants out.
void OpenPackManager::ShakePack(float seconds) {
    if (HeaderMenu::Instance().IsShowingMessage()) return;
    if (shaken == 0) light->Gather(GOLD, 0.9f);
    shaken += seconds;
    const float part = shaken / SHAKE_TIME;
    pack->GetTransform().SetLocalEuler({90, 180 + 6 * part * std::sin(50 * part), 0});
    pack->GetTransform().SetLocalScale(glm::vec3(0.85f + 0.1f * part * part));
    if (part >= 1) TearPack();
}

void OpenPackManager::TearPack() {
    BasicCardObjectFactory::DeleteObject(&pack->Owner());
    pack = nullptr;
    light->Shine(GOLD, 1.3f);
    light->Fade();
    AudioManager::PlaySound("reveal_common");
    for (int slot = 0; slot < SlotsShown(); ++slot) {
        const float delay = DEAL_RHYTHM * float(slot);
        sTween::moveTo(&CardOn(slot)->Owner(), DEAL_TIME, delay, PlaceOf(slot), EasingType::easeOutCubic);
        AudioManager::PlaySound("card land", 0.4f, 1 + 0.03f * float(slot), delay + DEAL_TIME / 2);
    }
}

void OpenPackManager::PutBack() { pack ? TearPack() : MerchantTab::PutBack(); }

// --- one by one ---

void OpenPackManager::OnHold(BasicCard& card, int index) {
    const std::string_view rarity = Rarity::GetRarityName(card.cardNumberAndSet);
    isNew = !std::exchange(openPackCards[size_t(index)].isViewed, true);
    isTurning = true;
    if (isNew) light->Gather(Rarity::ColorOf(rarity), 0.5f * Rarity::PowerOf(rarity));  // a first hint
}

// It has come near, and shows its face.
void OpenPackManager::Present() {
    const int card = Held()->cardNumberAndSet;
    const std::string_view rarity = Rarity::GetRarityName(card);
    isTurning = false;
    TellRarity(rarity);
    if (isNew) {
        Mark(*Held(), false);
        AudioManager::PlaySound(rarity.empty() ? "reveal_common" : "reveal");
    }
    light->Shine(rarity);
    CardInfoPanel::ShowKeywordsForCard(TemporaryCard(card), false);
}

void OpenPackManager::OnPutBack(BasicCard&) {
    isTurning = false;
    light->Fade();
}

// --- all at once ---

// Pressed again while cards still turn, it turns the rest at once. It leads past all pages before it leaves.
void OpenPackManager::OnButtonDoneOrReveal() {
    GameManager::PressedGUIButton();
    if (pack) {
        TearPack();
    } else if (revealing >= 0) {
        while (revealing >= 0) RevealNext();
    } else if (IsAllViewed() && lastPageSeen < MaxPage()) {
        TurnPage(lastPageSeen + 1 - CurrentPage());
    } else if (IsAllViewed()) {
        Merchant::Instance()->SwitchScene(MERCHANT_STATE::BOOST);
    } else {
        PutBack();
        revealing = 0;
        revealDelay = 0;
        bestRarity.clear();
        AudioManager::PlaySound("reveal_all");
    }
}

void OpenPackManager::OnUpdate(float seconds) {
    lastPageSeen = std::max(lastPageSeen, CurrentPage());
    for (int slot = 0; slot < SlotsShown(); ++slot)
        if (!openPackCards[size_t(FirstOfPage() + slot)].isViewed) CardLibrary::PrepareFace(*CardOn(slot));
    if (pack) ShakePack(seconds);
    if (isTurning && Held() && !sTween::IsMoving(&Held()->Owner())) Present();
    buttonText->text = Loc::T(revealing >= 0 || !IsAllViewed() ? "REVEAL" : lastPageSeen < MaxPage() ? "NEXT" : "DONE");
    revealDelay -= seconds;
    if (revealing >= 0 && revealDelay <= 0) RevealNext();
}

void OpenPackManager::RevealNext() {
    for (; revealing < SlotsShown(); ++revealing) {
        Entry& entry = openPackCards[size_t(FirstOfPage() + revealing)];
        BasicCard* card = CardOn(revealing);
        if (std::exchange(entry.isViewed, true) || !card) continue;
        sTween::rotateTo(&card->Owner(), FLIP_TIME, 0, glm::vec3(0));
        const std::string_view rarity = Rarity::GetRarityName(entry.card);
        if (Rarity::IsBetterRarity(bestRarity, rarity)) bestRarity = rarity;
        Mark(*card, true);
        revealDelay = RHYTHM;
        ++revealing;
        return;
    }
    EndReveal();
}

void OpenPackManager::EndReveal() {
    revealing = -1;
    for (Entry& entry : openPackCards) entry.isViewed = true;  // other pages show theirs when they are turned to
    TellRarity(bestRarity);
}

void OpenPackManager::Describe(Type<OpenPackManager>& type) {
    FIELD(buttonText).Required();
    FIELD(light).Required();
    CALL(OnButtonDoneOrReveal);
}
