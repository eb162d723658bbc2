#pragma once
#include <string_view>

#include "engine/render/Renderer.h"

// The coloured edge of a card on the board, and the sparks that rise from it, while the player may choose cards. On the
// object "outline" it is the edge, on "energyFragments" the sparks.
class CardOutline : public engine::Component {
public:
    // "purple", "green" and "red" stay until the next action phase; anything else is green and follows the rules.
    void SetColor(std::string_view color);
    void OnFrame(float) override;
    static void Describe(engine::Type<CardOutline>&) {}

private:
    void Show(std::string_view color);
    bool IsSelected(const engine::SceneObject& underPointer) const;
    bool manuallySet = false;
};
