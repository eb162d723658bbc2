#include "modes/MeltdownSelect.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/scenefile/SceneValue.h"
#include "modes/OnlineOnly.h"
#include "session/Decks.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Match.h"
#include "tween/sTween.h"

using namespace engine;

// --- a pack ---

void MeltdownPack::OnStart() {
    initialPos = GetTransform().LocalPosition();
    initialRot = GetTransform().LocalEuler();
}

// Lifts it to where packs are dragged. What lay on it comes down.
void MeltdownPack::OnPointerDown(PointerEvent&) {
    auto& pile = manager->addedPacks;
    const glm::vec3 place = GetTransform().LocalPosition();
    sTween::stop(&Owner());
    if (const auto found = std::ranges::find(pile, this, &Ref<MeltdownPack>::Get); found != pile.end()) {
        pile.erase(found);
        for (size_t i = 0; i < pile.size(); ++i) {
            const glm::vec3 other = pile[i]->GetTransform().LocalPosition();
            if (other.y > place.y) pile[i]->GetTransform().SetLocalPosition(other - glm::vec3(0, 1, 0));
        }
    }
    GetTransform().SetLocalPosition({place.x, 0, place.z});
}

void MeltdownPack::OnPointerUp(PointerEvent&) {
    constexpr float SECONDS = 0.5f, BOTTOM = -13;
    auto& pile = manager->addedPacks;
    const glm::vec3 place = GetTransform().LocalPosition();
    if (place.z >= 0 || pile.size() >= MeltdownPackManager::PACKS) return ReturnToInitialPosition();
    sTween::moveTo(&Owner(), SECONDS, 0, {place.x, float(pile.size()) + BOTTOM, place.z}, EasingType::bounce);
    sTween::rotateBy(&Owner(), SECONDS, 0, {}, Random::Range(-0.1f, 0.1f), {});
    pile.emplace_back(this);
}

void MeltdownPack::ReturnToInitialPosition() {
    sTween::moveTo(&Owner(), 0.5f, 0, initialPos);
    sTween::rotateTo(&Owner(), 0.5f, 0, initialRot);
}

void MeltdownPack::Describe(Type<MeltdownPack>& type) {
    FIELD(packType).Required();
    FIELD(manager).Required();
}

// --- the pile ---

void MeltdownPackManager::OnStart() {
    HeaderMenu::Instance().HideHeader();
    HeaderMenu::Instance().closeTopmost = [this] {
        if (!isLeaving) OnButtonBack();
        return true;
    };
    if (!LeaveWithoutServer()) HeaderMenu::Instance().ShowHelp(HeaderMenu::HelpID::meltdown);
}

void MeltdownPackManager::OnFrame(float) { nextButton->interactable = addedPacks.size() == PACKS && !isLeaving; }

void MeltdownPackManager::OnButtonNext() {
    GameManager::PressedGUIButton();
    isLeaving = true;
    GameManager::Match& match = GameManager::match;
    match.packs = {};
    for (const auto& pack : addedPacks) ++match.packs.at(match.packs.size() - 1 - size_t(pack->packType));
    match.mpw.clear();
    match.mid = 0;
    GameManager::OpenDeckBuilder(GameManager::DeckBuilderTypeEnum::meltdown);
}

void MeltdownPackManager::OnButtonBack() {
    isLeaving = true;
    GameManager::PressedGUIButton();
    GameManager::LoadScene("Lobby");
}

void MeltdownPackManager::Describe(Type<MeltdownPackManager>& type) {
    FIELD(nextButton).Required();
    CALL(OnButtonNext);
    CALL(OnButtonBack);
}
