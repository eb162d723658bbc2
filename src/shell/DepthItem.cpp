/*
 * Fills a row of the order book, writing its numbers with the separators usual in the player's
 * language.
 */
#include "shell/DepthItem.h"

#include <fmt/format.h>

#include <array>

#include "engine/base/Localization.h"
#include "engine/scenefile/SceneValue.h"

using namespace engine;

namespace {

struct Separators {
    const char *thousands, *decimals;
};

Separators SeparatorsOf(const std::string& language) {
    for (const char* known : {"de", "es", "id", "it", "nl", "pt", "vi"})
        if (language.starts_with(known)) return {".", ","};
    for (const char* known : {"cs", "fr", "no", "pl", "ru", "sv"})
        if (language.starts_with(known)) return {"\u00a0", ","};
    return {",", "."};
}

// With eight decimals, as coins are counted.
std::string Written(double number) {
    const Separators separators = SeparatorsOf(Localization::Language());
    std::string text = fmt::format("{:.8f}", number);
    const size_t point = text.find('.');
    text.replace(point, 1, separators.decimals);
    // The decimal sign is replaced first, while its position still holds. Groups are then split
    // off from right to left, and a minus sign needs one more place: -1234567.5 has its point at
    // 8, so separators go in at 5 and 2, giving -1,234,567.50000000 in English, while -123 stays
    // whole.
    for (size_t place = point; place > 3 + size_t(number < 0); text.insert(place, separators.thousands)) place -= 3;
    return text;
}

}  // namespace

void DepthItem::SetData(int i, double amount, double price, double sum) {
    amountText->text = Written(amount);
    priceText->text = Written(price);
    // The sum is optional, unlike the other two texts.
    if (sumText) sumText->text = Written(sum);
    bgImage->color = i % 2 ? bgColor2 : bgColor1;
}

void DepthItem::Describe(Type<DepthItem>& type) {
    FIELD(bgImage).Required();
    FIELD(bgColor1);
    FIELD(bgColor2);
    FIELD(amountText).Required();
    FIELD(priceText).Required();
    FIELD(sumText);
}
