#pragma once
#include <string>
#include <vector>

#include "core/base/Routine.h"
#include "engine/ui/Graphic.h"

// The picture of a card without its frame, cut to the rectangle of the RawImage on the same object. Shows nothing until
// it is there, however late that is, and read aside, so that lists don't stall.
class CardArt : public engine::Component {
public:
    void Show(int card);  // 0: none

    void OnRectChanged() override { Fit(); }
    static void Describe(engine::Type<CardArt>&) {}

private:
    Routine Load(int wanted, std::vector<std::string> names);
    void Fit();
    int card = 0;
    float focus = 0;  // of the picture's height, from the top: what stays when it is cut
};

// The painting of a hero, on a RawImage.
void ShowHeroPainting(engine::RawImage& image, int heroCard);
