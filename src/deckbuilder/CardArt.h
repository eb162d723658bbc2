#pragma once
#include <string>

#include "engine/ui/Graphic.h"

// The picture of a card without its frame, cut to the rectangle of the RawImage on the same object. Shows nothing until
// it is there, and read aside, so that lists don't stall.
class CardArt : public engine::Component {
public:
    void Show(int card);  // 0: none

    void OnFrame(float) override;
    void OnRectChanged() override { Fit(); }
    static void Describe(engine::Type<CardArt>&) {}

private:
    void Fit();
    int card = 0;
    std::string wanted;  // the picture that is on its way
    float focus = 0;     // of the picture's height, from the top: what stays when it is cut
};

// The painting of a hero, on a RawImage.
void ShowHeroPainting(engine::RawImage& image, int heroCard);
// A cosmetic's picture, on an Image; false when there is none.
bool ShowCosmetic(engine::Image& image, int cosmetic);
