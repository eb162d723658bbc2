#pragma once
#include "engine/text/TextPicture.h"
#include "engine/ui/Graphic.h"

namespace engine {

// Its colour is `color`; style.color is not used.
class Text : public Graphic {
public:
    Text() { catchesPointer = false; }
    std::string text;
    TextStyle style;
    bool clips = false;  // hides what leaves the rectangle
    glm::vec2 shift{0};  // moves the content, right and down

    // Shows a term of the localization table, in whatever language is current.
    void SetTerm(std::string name);
    const std::string& Term() const { return term; }

    // As it stands now in its rectangle.
    const TextLayout& Laid();
    float FontSize() { return Laid().ChosenSize(); }    // after fitting
    glm::vec2 SizeOnOneLine() const;                    // without wrapping or fitting
    float BestFit(float minSize, float maxSize) const;  // the largest size at which it fits its rectangle

    void Draw(DrawList& list) override;
    Lengths LayoutLengths(Axis axis) override;
    size_t LayoutState() override;
    void OnEnabled() override;
    static void Describe(Type<Text>& type);

private:
    void ShowTerm();
    std::string term, termLanguage;
    std::shared_ptr<const TextLayout> laid;
    std::shared_ptr<const TextPicture> picture;  // of what follows
    std::string shownText;
    TextStyle shownStyle;
    glm::vec2 shownBox{0};
    Color shownInk;
};

}  // namespace engine
