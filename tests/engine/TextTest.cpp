#include <doctest/doctest.h>

#include "engine/base/Strings.h"
#include "engine/text/Fonts.h"
#include "engine/text/TextMesh.h"
#include "engine/text/TextSetting.h"

using namespace engine;

namespace {

TextStyle Style() {
    TextStyle style;
    style.font = "Noto Sans";
    style.size = 20;
    style.language = "en";
    return style;
}

std::string Shown(const TextLayout& layout) {
    std::u32string text;
    for (auto& character : layout.Characters()) text += character.code;
    return ToUtf8(text);
}

}  // namespace

TEST_CASE("Tags shape the text, and what is no tag of ours stays as written") {
    struct {
        const char *written, *shown;
    } const cases[] = {
        {"a <b>bold</b> <color=#f80>word</color>", "a bold word"},
        {"<B>loud</B> <size=\"50%\">small</size>", "loud small"},
        {"5 < 6 and 7 > 2 & <", "5 < 6 and 7 > 2 & <"},
        {"<foo>x</foo></b><color=nope><size=-2><b=1><indent>", "<foo>x</foo></b><color=nope><size=-2><b=1><indent>"},
        {"<b>never closed", "never closed"},
        {"<<b>>x</b>", "<>x"},
        {"。<space=-0.5em>「x", "。「x"},
        {"one\r\ntwo\n", "one\ntwo\n"},
        {"bad \xff byte", "bad \uFFFD byte"},
        {"", ""}};
    for (auto& [written, shown] : cases) {
        CAPTURE(written);
        CHECK(Shown(*TextLayout::Make(written, Style())) == shown);
    }
    for (const char* name : {"<b>me</b>", "<size=9999%>X", "ends with <", "<\u2060b>"})
        CHECK(Shown(*TextLayout::Make("<b>" + EscapeMarkup(name) + "b>", Style())) == std::string(name) + "b>");
    CHECK(TextLayout::Make("<size=9999%>X", Style())->Size().y < 200);
    TextStyle plain = Style();
    plain.tags = false;
    CHECK(Shown(*TextLayout::Make("<b>me</b>", plain)) == "<b>me</b>");
    CHECK(TextLayout::Make("<b>wide</b>", Style())->Size().x > TextLayout::Make("wide", Style())->Size().x * 1.03f);
}

TEST_CASE("A text stays readable when others in further languages are laid out") {
    const auto text = TextLayout::Make("One line\nand another", Style());
    for (const char* language : {"de", "th", "ja"}) {
        TextStyle other = Style();
        other.language = language;
        TextLayout::Make("x", other);
    }
    CHECK(Shown(*text) == "One line\nand another");
}

TEST_CASE("Lines and characters lie where their tags put them") {
    const auto text = TextLayout::Make(
        "Head\n<indent=30px>An ability that is long enough to wrap</indent>\nAlly<line-height=0>\n<align=right>Unique",
        Style(), {200, 0});
    const auto& lines = text->Lines();
    const auto& characters = text->Characters();
    REQUIRE(lines.size() >= 6);
    CHECK(characters[size_t(lines[0].last)].code == '\n');
    CHECK(lines[1].first == lines[0].last + 1);
    CHECK(characters[size_t(lines[1].last)].code != '\n');  // wrapped
    for (size_t i = 1; i + 2 < lines.size(); ++i) {
        CHECK(characters[size_t(lines[i].first)].left == doctest::Approx(30));
        CHECK(lines[i].left + lines[i].width <= 200.01f);
        CHECK(lines[i].baseline > lines[i - 1].baseline + 20);
    }
    const auto &ally = lines[lines.size() - 2], &unique = lines.back();
    CHECK(unique.baseline == ally.baseline);
    CHECK(characters[size_t(unique.last)].right == doctest::Approx(200).epsilon(0.01));
    CHECK(characters[size_t(unique.first)].left > ally.left + ally.width);
    // "H" reaches from the baseline to the cap line.
    CHECK(characters[0].top == doctest::Approx(characters[0].capLine).epsilon(0.03));
    CHECK(characters[0].bottom == doctest::Approx(lines[0].baseline).epsilon(0.03));

    TextStyle shifted = Style();
    shifted.laterParagraphs = 12;
    const auto moved = TextLayout::Make("one\ntwo", shifted);
    CHECK(moved->Lines()[0].left == 0);
    CHECK(moved->Lines()[1].left == 12);
}

TEST_CASE("A text shrinks until it fits its box, and says when it cannot") {
    TextStyle style = Style();
    style.minSize = 8;
    const char* title = "Extraordinarily unpronounceable names";
    CHECK(TextLayout::Make(title, style, {600, 40})->ChosenSize() == 20);
    const auto shrunk = TextLayout::Make(title, style, {130, 40});
    CHECK(shrunk->Fits());
    CHECK(shrunk->ChosenSize() < 20);
    CHECK(shrunk->ChosenSize() >= 8);
    CHECK(shrunk->Size().x <= 130.1f);
    CHECK(shrunk->Size().y <= 40.1f);
    const auto tight = TextLayout::Make(title, style, {40, 12});
    CHECK_FALSE(tight->Fits());
    CHECK(tight->ChosenSize() == 8);
}

TEST_CASE("Japanese and Korean lines end between phrases, where these fit") {
    const struct {
        const char* language;
        float width;
        const char* lines;
    } cases[] = {
        {"ja", 250, "サーバーに|ログインしてください。"},
        {"ja", 230, "もう|一度お試しください。"},
        {"ja", 150, "これは|引き分けです"},
        {"ja", 70, "メルト|ダウン"},
        {"ja", 200, "1ターン|行動不能になる。"},
        {"ko", 130, "서버에 |로그인하세요"},
        {"zh", 70, "正在连|接服务|器"},
    };
    for (const auto& [language, width, lines] : cases) {
        TextStyle style = Style();
        style.language = language;
        const auto layout = TextLayout::Make(Replace(lines, "|", ""), style, {width, 0});
        std::string shown;
        for (const auto& line : layout->Lines()) {
            if (line.first) shown += '|';
            for (int i = line.first; i <= line.last; ++i)
                shown += ToUtf8(std::u32string(1, layout->Characters()[size_t(i)].code));
        }
        CHECK(shown == lines);
    }
}

TEST_CASE("A text from right to left starts at the right") {
    const auto text = TextLayout::Make("שלום עולם", Style(), {300, 0});
    CHECK(text->Lines()[0].left + text->Lines()[0].width == doctest::Approx(300));
    CHECK(text->Characters().front().left > text->Characters().back().left);
}

TEST_CASE("Every role of fonts has the letters of every language") {
    const std::pair<const char*, const char*> samples[] = {
        {"en", "Quick"},   {"de", "Größe"},    {"fr", "Œuvre ça"}, {"es", "¿Año?"},  {"it", "Città"},
        {"pt-br", "Ação"}, {"pl", "Źdźbło"},   {"cs", "Příšerně"}, {"hu", "Őrült"},  {"ro", "Țară și"},
        {"tr", "Işık ğ"},  {"ru", "Ёжик"},     {"uk", "Їжак ґ"},   {"el", "Ψυχή"},   {"vi", "Người đêm"},
        {"th", "ผู้พิทักษ์"},   {"ja", "霜の刃ー"}, {"ko", "불꽃의"},   {"zh", "守护者"}, {"zh-tw", "守護者"},
        {"he", "שלום"},    {"ar", "مرحبا"}};
    for (const char* role : {"title", "body", "digits"}) {
        for (auto& [language, sample] : samples) {
            CAPTURE(role);
            CAPTURE(language);
            const LayoutPtr layout = MakeLayout(Fonts::Families(role, language), 20, false, language);
            pango_layout_set_text(layout.get(), sample, -1);
            CHECK(pango_layout_get_unknown_glyphs_count(layout.get()) == 0);
        }
    }
}

TEST_CASE("A text that did not change is neither laid out nor drawn again") {
    const auto show = [](const char* text, float scale) { return TextPicture::Make(text, Style(), {100, 0}, scale); };
    const auto first = show("Same", 1);
    const auto before = TextPicture::Total();
    CHECK(show("Same", 1) == first);
    CHECK(TextPicture::Total().laidOut == before.laidOut);
    CHECK(TextPicture::Total().drawn == before.drawn);
    show("Same", 2);
    CHECK(TextPicture::Total().laidOut == before.laidOut);
    CHECK(TextPicture::Total().drawn == before.drawn + 1);
    for (int i = 0; i < 5000; ++i) TextLayout::Make(std::to_string(i), Style());  // the bound forgets the oldest
    const long made = TextLayout::Made();
    show("Same", 1);
    CHECK(TextLayout::Made() == made + 1);
}

TEST_CASE("A text in the world hangs from its pivot, inside its margins") {
    TextMesh mesh;
    mesh.text = "I";
    mesh.style = Style();
    mesh.style.size = 10;
    mesh.style.vertical = VerticalAlign::Bottom;
    mesh.box = {6, 4};
    mesh.pivot = {0, 1};
    mesh.margins = {1, 0.5f, 1, 0.5f};
    const auto& line = mesh.Layout().Lines()[0];
    CHECK(mesh.LocalPoint({line.left, 0}).x == doctest::Approx(1));
    CHECK(mesh.LocalPoint({0, 0}).y == doctest::Approx(-0.5f));
    CHECK(mesh.LocalPoint({0, line.bottom}).y == doctest::Approx(-3.5f));
    CHECK(line.bottom - line.top == doctest::Approx(10 * Fonts::Metrics("Noto Sans").LineHeight()).epsilon(0.01));
}
