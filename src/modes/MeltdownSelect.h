#pragma once
#include <vector>

#include "engine/ui/Controls.h"

class MeltdownPackManager;

// A booster on the table of the meltdown, which the player drags onto the pile.
class MeltdownPack : public engine::Component {
public:
    enum class PackTypeEnum { VES, OM, KN, TZ, CP, KI };
    PackTypeEnum packType = PackTypeEnum::VES;
    engine::Ref<MeltdownPackManager> manager;

    void OnStart() override;
    void OnPointerDown(engine::PointerEvent&) override;
    void OnPointerUp(engine::PointerEvent&) override;
    static void Describe(engine::Type<MeltdownPack>& type);

private:
    void ReturnToInitialPosition();
    glm::vec3 initialPos{0}, initialRot{0};
};

inline std::vector<std::string_view> NamesOf(MeltdownPack::PackTypeEnum) {
    return {"ves", "om", "kn", "tz", "cp", "ki"};
}

// Four packs make a deck for a meltdown game: the player piles them up, then builds the deck.
class MeltdownPackManager : public engine::Component {
public:
    static constexpr size_t PACKS = 4;
    engine::Ref<engine::Button> nextButton;
    std::vector<engine::Ref<MeltdownPack>> addedPacks;  // the pile, from the bottom

    void OnStart() override;
    void OnFrame(float) override;
    void OnButtonNext();
    void OnButtonBack();
    static void Describe(engine::Type<MeltdownPackManager>& type);

private:
    bool isLeaving = false;
};
