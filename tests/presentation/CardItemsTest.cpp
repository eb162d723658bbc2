#include <algorithm>

#include "Cards.h"
#include "engine/base/Strings.h"
#include "engine/scenes/Scenes.h"
#include "engine/ui/Canvas.h"
#include "presentation/BasicCardObjectFactory.h"
#include "presentation/CardFaces.h"

using namespace engine;

namespace {

// The digits that a flat card shows: "attack 1, health 4".
std::string Figures(const SceneObject& card) {
    std::string shown;
    for (const SceneObject* digit : card.Child("Card Items")->Children()) {
        if (!digit->ActiveSelf()) continue;
        const std::string& picture = digit->Get<Renderer>()->SharedMaterial()->texture->Name();
        shown += (shown.empty() ? "" : ", ") + digit->name + " " + picture.substr(picture.rfind('/') + 1);
    }
    return shown;
}

struct Shelf : Cards {
    CardFaces* faces;
    Camera* camera;
    SceneObject* canvas;

    Shelf() {
        const auto addCamera = [](const char* name, int depth) {
            auto* made = SceneObject::Create(name)->Add<Camera>();
            made->depth = depth;
            made->clears = depth == 0;
            return made;
        };
        Camera* base = addCamera("Base", 0);
        camera = addCamera("Cards", 1);
        base->layers = 1;
        camera->layers = 1 << 5;
        SceneObject* owner = SceneObject::Create("Faces");
        owner->SetActive(false);
        faces = owner->Add<CardFaces>();
        faces->BaseCamera = base;
        faces->CardCameras = {camera};
        owner->SetActive(true);
        canvas = SceneObject::Create("Canvas");
        auto* sheet = canvas->Add<Canvas>();
        sheet->mode = Canvas::Mode::Camera;
        sheet->camera = base;
        canvas->Add<CanvasGroup>();
    }

    CardFaceSlot& AddSlot(int card, glm::vec2 at = {0, 0}) {
        SceneObject* object = SceneObject::Create("Slot", canvas);
        auto* area = object->Add<RectTransform>();
        area->SetSizeDelta({100, 200});
        area->SetAnchoredPosition(at);
        auto* slot = object->Add<CardFaceSlot>();
        slot->Camera = camera;
        slot->Show(card);
        return *slot;
    }

    // Faces that show something, and where.
    std::vector<SceneObject*> Shown() {
        std::vector<SceneObject*> found;
        for (SceneObject* face : World::Get().Find("Card Faces")->Children())
            if (face->ActiveSelf() && face->transform.Position().z > -1000) found.push_back(face);
        return found;
    }
};

}  // namespace

TEST_CASE("A flat card shows its figures over the plates") {
    Cards driver;
    SceneObject& object = *Instantiate("BasicCard");
    auto& card = *object.Get<BasicCard>();
    const std::pair<int, const char*> rows[] = {{41, "attack 2, health 2"},  {1, "health 30"},
                                                {115, "attack 1"},           {190, "attack 1, health 4"},
                                                {170, "attack 3, health 1"}, {75, ""}};
    for (auto& [id, figures] : rows) {
        card.SetCard(id);
        CHECK(object.Get<CardComposite>()->IsShowing());
        CHECK(Figures(object) == figures);
    }
    for (auto& [health, figures] :
         {std::pair{120, "health001 0, health010 2, health100 1"}, {58, "health10 5, health01 8"}}) {
        const TemporaryCard hero(1);
        hero->CurHealth = health;
        card.SetInfo(hero);
        std::vector<std::string> shown = Split(Figures(object), ", "), expected = Split(figures, ", ");
        std::ranges::sort(shown);
        std::ranges::sort(expected);
        CHECK(shown == expected);
    }
    // What has no composed face shows its picture.
    card.SetCard(502);
    CHECK_FALSE(object.Get<CardComposite>()->IsShowing());
    CHECK(card.cardFront->Get<Renderer>()->SharedMaterial()->texture->Name() == "cards/vapack2");
    CHECK(Figures(object) == "");
}

TEST_CASE("Flat cards are prepared, handed out, taken back, and gone with their scene") {
    Cards driver;
    SceneObject::Create("Factory")->Add<BasicCardObjectFactory>();
    driver.Wait(11);
    SceneObject* factory = World::Get().Find("Factory");
    const size_t prepared = factory->Children().size();
    CHECK(prepared > 10);
    Ref card = BasicCardObjectFactory::GetObject(false);
    Ref kept = BasicCardObjectFactory::GetObject(false);
    CHECK(card->ActiveInHierarchy());
    CHECK(factory->Children().size() == prepared - 2);
    card->transform.SetLocalScale({3, 3, 3});
    BasicCardObjectFactory::RecycleObject(card.Get());
    CHECK(factory->Children().size() == prepared - 1);
    CHECK_FALSE(card->ActiveSelf());
    CHECK(card->transform.LocalScale() == glm::vec3(1));
    World::Get().Keep(*kept);
    REQUIRE(Scenes::Load("Kit"));
    driver.Frame(2);
    CHECK_FALSE(kept);
    CHECK(World::Get().Find("Factory"));
}

TEST_CASE("Cards stand in their slots, a few new ones a frame") {
    Shelf shelf;
    for (int i = 0; i < 8; ++i) shelf.AddSlot(21 + i, {100 * i - 350, 0});
    for (size_t expected : {3, 6, 8, 8}) {
        shelf.Frame();
        CHECK(shelf.Shown().size() == expected);
    }
    const SceneObject& face = *shelf.Shown().at(0);
    CHECK(face.Layer() == 5);
    // 100 by 200 units: the width decides.
    const float unit = shelf.canvas->transform.LossyScale().x;
    CHECK(face.transform.LossyScale().x / unit == doctest::Approx(100 / 34.4f).epsilon(0.01));

    shelf.canvas->Get<CanvasGroup>()->alpha = 0.4f;
    shelf.Frame();
    CHECK(shelf.Shown().empty());
}

TEST_CASE("A card that comes back to its slot needs no new face") {
    Shelf shelf;
    CardFaceSlot& slot = shelf.AddSlot(41);
    shelf.Frame(2);
    SceneObject* face = shelf.Shown().at(0);
    slot.Owner().SetActive(false);
    shelf.Frame(2);
    CHECK(shelf.Shown().empty());
    shelf.faces->BuildsPerFrame = 0;
    slot.Owner().SetActive(true);
    shelf.Frame();
    CHECK(shelf.Shown() == std::vector{face});
    slot.Hide();
    shelf.Frame();
    CHECK(shelf.Shown().empty());
}

TEST_CASE("Cards on the screen follow the language of card texts") {
    Shelf shelf;
    shelf.AddSlot(41);
    shelf.Frame(2);
    const auto picture = [&] { return shelf.Shown().at(0)->Get<CardComposite>()->face->picture; };
    const auto before = picture();
    cards::CardText::LanguageOverride = "ja";
    shelf.Frame();
    CHECK(picture() != before);
    cards::CardText::LanguageOverride.clear();
    shelf.Frame();
    CHECK(picture() == before);
}

TEST_CASE("Cards in a scroll view are cut at its edge") {
    Shelf shelf;
    CardFaceSlot& slot = shelf.AddSlot(41);
    SceneObject* view = SceneObject::Create("View", shelf.canvas);
    view->Add<RectTransform>()->SetSizeDelta({300, 100});
    view->Add<RectMask>();
    slot.Owner().SetParent(view);
    shelf.Frame(2);
    REQUIRE(shelf.camera->clip);
    CHECK(shelf.camera->clip->w == doctest::Approx(300).epsilon(0.01));
    CHECK(shelf.camera->clip->h == doctest::Approx(100).epsilon(0.01));
}

TEST_CASE("A label takes the place of a row of digits") {
    Cards driver;
    const auto row = [](glm::vec3 step) {
        std::vector<SceneObject*> digits;
        for (int i = 0; i < 2; ++i) {
            digits.push_back(SceneObject::Create("Digit"));
            digits.back()->transform.SetPosition(step * float(i));
            digits.back()->Add<PlaneRenderer>()->size = {1, 1};
        }
        return digits;
    };
    auto digits = row({-0.8f, 0, 0});
    CountText& label = *CountText::Create(digits, true, false);
    CHECK_FALSE(digits[0]->Get<Renderer>()->visible);
    const TextMesh& text = *label.Get<TextMesh>();
    label.SetNumber(7);
    CHECK(text.text == "7");
    label.SetFraction(0, 30);
    CHECK(text.text == "0/30");
    label.SetText("x");
    label.SetNumber(7);
    CHECK(text.text == "7");
    label.SetNumber(-3);
    CHECK(text.text == "");
    CHECK(text.box.x * label.GetTransform().LossyScale().x == doctest::Approx(1.6f));

    CountText& column = *CountText::Create(row({0, 0, 0.8f}), false, false);
    column.SetNumber(12);
    CHECK(column.Get<TextMesh>()->text == "1\n2");
    CHECK(CountText::Create({}, true, true) == nullptr);

    SceneObject* quad = SceneObject::Create("Quad");
    auto* plane = quad->Add<PlaneRenderer>();
    CountText& damage = *CountText::Float(*quad, 0);
    CHECK(damage.Get<TextMesh>()->text == "0");
    plane->OwnMaterial().color.a = 0.25f;
    driver.Frame();
    CHECK(damage.Get<TextMesh>()->color.a == 0.25f);
}
