#include "shop/OpenPackManager.h"

#include <algorithm>
#include <utility>

#include "cardmodel/OrvantaCard.h"
#include "core/AudioManager.h"
#include "core/base/Loc.h"
#include "engine/base/Random.h"
#include "engine/scenefile/SceneValue.h"
#include "matchscreen/CardInfoPanel.h"
#include "server/GameManager.h"
#include "server/HeaderMenu.h"
#include "shop/Merchant.h"
#include "shop/Rarity.h"
#include "tween/sTween.h"

using namespace engine;

namespace {

constexpr int ONE_PACK = 15;  // cards; several packs stay sorted
constexpr float FLIP_TIME = 0.5f, RHYTHM = 0.1f;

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

void OpenPackManager::SetCards(std::vector<int> newCards, bool isHidden) {
    std::erase(newCards, 0);
    if (isHidden && newCards.size() <= ONE_PACK)
        for (size_t left = newCards.size(); left > 1; --left)
            std::swap(newCards[left - 1], newCards[size_t(Random::Range(0, int(left)))]);
    openPackCards.clear();
    for (int card : newCards) openPackCards.push_back({card, !isHidden});
}

MerchantEventHandler::Grid OpenPackManager::Layout() const {
    return openPackCards.size() <= 5 ? Grid{std::max(1, int(openPackCards.size())), 1} : Grid{};
}

void OpenPackManager::OnPlay(bool) {
    revealing = -1;
    light->Fade();
}

void OpenPackManager::ShowCard(BasicCard& card, int index) {
    const Entry& entry = openPackCards[size_t(index)];
    card.SetCard(entry.card);
    if (entry.isViewed)
        Mark(card, false);
    else
        card.Owner().transform.SetLocalEuler({0, 0, 180});
}

bool OpenPackManager::IsAllViewed() const { return std::ranges::all_of(openPackCards, &Entry::isViewed); }

// --- one by one ---

void OpenPackManager::OnHold(BasicCard& card, int index) {
    const std::string_view rarity = Rarity::GetRarityName(card.cardNumberAndSet);
    Entry& entry = openPackCards[size_t(index)];
    TellRarity(rarity);
    if (!std::exchange(entry.isViewed, true)) {
        Mark(card, false);
        AudioManager::PlaySound(rarity.empty() ? "reveal_common" : "reveal");
    }
    light->Shine(Rarity::ColorOf(rarity), !rarity.empty());
    CardInfoPanel::ShowKeywordsForCard(TemporaryCard(card.cardNumberAndSet), false);
}

void OpenPackManager::OnPutBack(BasicCard&) { light->Fade(); }

// --- all at once ---

// Pressed again while cards still turn, it turns the rest at once.
void OpenPackManager::OnButtonDoneOrReveal() {
    GameManager::PressedGUIButton();
    if (revealing >= 0) {
        while (revealing >= 0) RevealNext();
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
    buttonText->text = Loc::T(revealing < 0 && IsAllViewed() ? "DONE" : "REVEAL");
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
    type.Field("buttonText", &OpenPackManager::buttonText).Required();
    type.Field("light", &OpenPackManager::light).Required();
    type.Call("OnButtonDoneOrReveal", &OpenPackManager::OnButtonDoneOrReveal);
}
