/*
 * Checks how one row formats an amount and a price in English and in German, with the separators
 * of each language and eight decimals.
 */
#include <doctest/doctest.h>

#include "Screen.h"
#include "engine/base/Localization.h"
#include "engine/scenes/Scenes.h"
#include "shell/DepthItem.h"

TEST_CASE("a row of the order book writes its numbers as its reader does") {
    Screen screen;
    DepthItem row;
    row.bgImage = engine::Instantiate("panel")->Get<engine::Image>();
    row.amountText = engine::Instantiate("text")->Get<engine::Text>();
    row.priceText = engine::Instantiate("text")->Get<engine::Text>();
    row.bgColor2 = {1, 0, 0, 1};
    for (const auto& [language, amount, price] :
         {std::tuple("en", "1,234,567.50000000", "-0.00000001"), {"de", "1.234.567,50000000", "-0,00000001"}}) {
        engine::Localization::SetLanguage(language);
        // The tiny price would become 0 with fewer decimals, or an exponent in default formatting.
        row.SetData(1, 1234567.5, -0.00000001, 0);
        CHECK(row.amountText->text == amount);
        CHECK(row.priceText->text == price);
    }
    CHECK(row.bgImage->color == row.bgColor2);
    // The language is shared by the whole program, so later tests need it set back.
    engine::Localization::SetLanguage("en");
}
