#include "presentation/CountText.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Strings.h"
#include "engine/text/Fonts.h"

using namespace engine;

namespace {

constexpr const char* FONT = "digits";
constexpr float DigitHeight = 0.62f;  // of capitals, as a fraction of a digit's place
constexpr float Widen = 1.15f;

}  // namespace

CountText* CountText::Create(const std::vector<SceneObject*>& digits, bool alignRight, bool attach) {
    if (digits.empty() || !digits[0]) return nullptr;
    SceneObject& place = alignRight && digits.back() ? *digits.back() : *digits[0];
    const Transform& at = place.transform;
    const auto* plane = place.Get<PlaneRenderer>();
    const glm::vec2 flat = plane ? plane->size : glm::vec2(10);
    const glm::vec3 scale = at.LossyScale();
    const float width = flat.x * scale.x, height = flat.y * scale.z;
    const glm::vec3 right = at.Right(), forward = at.Forward();
    const glm::vec3 step = digits.size() > 1 && digits[1]
                               ? digits[1]->transform.Position() - digits[0]->transform.Position()
                               : -right * (width * 0.7f);
    const float advance = glm::length(step), whole = advance * float(digits.size());
    const bool stacked = std::abs(glm::dot(forward, step)) > std::abs(glm::dot(right, step));

    SceneObject* object = SceneObject::Create("Count", attach ? &place : place.Parent());
    object->SetLayer(place.Layer());
    object->transform.SetRotation(LookRotation(-at.Up(), -forward));
    object->transform.SetPosition(at.Position() + (stacked ? -forward : alignRight ? -right : right) * (advance / 2));
    if (attach) {
        object->transform.SetLocalScale({Widen / scale.x, 1 / scale.z, 1 / std::max(scale.y, 0.0001f)});
    } else {
        const float above = place.Parent() ? place.Parent()->transform.LossyScale().x : 1;
        object->transform.SetLocalScale({Widen / above, 1 / above, 1 / above});
    }

    auto* text = object->Add<TextMesh>();
    const FontMetrics metrics = Fonts::Metrics(FONT, true);
    const float em = height * DigitHeight / metrics.capHeight;
    text->style.font = FONT;
    text->style.bold = true;
    text->style.wrap = false;
    text->style.tags = false;
    text->style.size = TextMesh::UNITS * em;
    if (stacked) {
        text->style.align = TextAlign::Center;
        text->style.lineSpacing = advance / (em * metrics.LineHeight());
        text->pivot = {0.5f, 1};
        text->box = {width / Widen, whole};
    } else {
        text->style.align = alignRight ? TextAlign::Right : TextAlign::Left;
        text->style.vertical = VerticalAlign::Middle;
        text->pivot = {alignRight ? 1.f : 0.f, 0.5f};
        text->box = {whole / Widen, height};
    }
    if (const auto* renderer = place.Get<Renderer>()) text->sortingOrder = renderer->sortingOrder;
    for (SceneObject* digit : digits)
        if (auto* renderer = digit ? digit->Get<Renderer>() : nullptr) renderer->visible = false;

    auto* count = object->Add<CountText>();
    count->text = text;
    count->stacked = stacked;
    return count;
}

CountText* CountText::Float(SceneObject& quad, int number) {
    CountText* count = Create({&quad}, true, true);
    if (!count) return nullptr;
    count->colorSource = quad.Get<Renderer>();
    count->SetText(std::to_string(number));
    count->OnLateFrame(0);
    return count;
}

void CountText::SetText(const std::string& value) {
    if (shown == value) return;
    shownNumber = shownTotal = NONE;
    Write(value);
}

void CountText::SetNumbers(int number, int total) {
    if (shown && number == shownNumber && total == shownTotal) return;
    shownNumber = number;
    shownTotal = total;
    if (total != NONE)
        Write(std::to_string(number) + "/" + std::to_string(total));
    else
        Write(number > 0 ? std::to_string(number) : "");
}

void CountText::Write(const std::string& value) {
    shown = value;
    if (!stacked) {
        text->text = value;
        return;
    }
    text->text.clear();
    for (char32_t character : ToCodePoints(value)) {
        if (!text->text.empty()) text->text += '\n';
        text->text += ToUtf8(character);
    }
}

void CountText::OnLateFrame(float) {
    if (colorSource && text) text->color = colorSource->SharedMaterial()->color;
}
