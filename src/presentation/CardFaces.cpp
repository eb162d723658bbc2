#include "presentation/CardFaces.h"

#include <algorithm>
#include <bit>
#include <utility>

#include "cardmodel/OrvantaCard.h"
#include "core/ui/UITheme.h"
#include "engine/Collider.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"
#include "presentation/cards/CardText.h"

using namespace engine;

struct CardFaceSlot::Face {
    Ref<SceneObject> object;
    int shown = 0;
    Color tint;
};

namespace {

constexpr glm::vec3 AWAY{0, 0, -100000};

// Cards lie face up; this stands them up before the viewer.
const glm::quat& FaceCamera() {
    static const glm::quat rotation = LookRotation({0, -1, 0}, {0, 0, -1});
    return rotation;
}

Rect PixelsOf(const RectTransform& area, const Rect& local) {
    const glm::vec2 a = area.ToScreen({local.x, local.y}), b = area.ToScreen({local.x + local.w, local.y + local.h});
    const glm::vec2 low = glm::min(a, b), high = glm::max(a, b);
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

Rect WindowOf(const RectMask& mask) {
    Rect inner = mask.Area().LocalRect();
    inner.x += mask.left;
    inner.y += mask.bottom;
    inner.w -= mask.left + mask.right;
    inner.h -= mask.top + mask.bottom;
    return PixelsOf(mask.Area(), inner);
}

bool Overlap(const Rect& a, const Rect& b) {
    return a.x < b.x + b.w && b.x < a.x + a.w && a.y < b.y + b.h && b.y < a.y + a.h;
}

}  // namespace

void CardFaceSlot::Show(int newCard) {
    if (newCard == card) return;
    card = newCard;
    canDraw = card != 0 && CardComposite::CanCompose(TemporaryCard(card));
}

void CardFaceSlot::OnEnabled() { CardFaces::Slots.push_back(this); }

void CardFaceSlot::OnDisabled() {
    std::erase(CardFaces::Slots, this);
    if (CardFaces::instance) CardFaces::instance->Release(*this);
}

void CardFaceSlot::FindParents() {
    if (foundParents) return;
    foundParents = true;
    clip = Owner().GetInParents<RectMask>(true);
    groups.clear();
    for (const SceneObject* object = &Owner(); object; object = object->Parent())
        if (auto* group = object->Get<CanvasGroup>()) groups.emplace_back(group);
}

RectMask* CardFaceSlot::Clip() {
    FindParents();
    return clip.Get();
}

float CardFaceSlot::Alpha() {
    FindParents();
    float alpha = 1;
    for (auto& group : groups)
        if (group) alpha *= group->alpha;
    return alpha;
}

Rect CardFaceSlot::Pixels() const { return PixelsOf(*Owner().rect, Owner().rect->LocalRect()); }

void CardFaceSlot::Describe(Type<CardFaceSlot>& type) {
    type.Field("camera", &CardFaceSlot::Camera);
    type.Field("card", &CardFaceSlot::Show);
    type.Field("tint", &CardFaceSlot::Tint);
}

void CardFaces::OnCreated() {
    instance = this;
    holder = SceneObject::Create("Card Faces");
    if (BaseCamera) BaseCamera->background = UITheme::Current().Background;
}

void CardFaces::Release(CardFaceSlot& slot) {
    const auto face = std::move(slot.face);
    slot.face = nullptr;
    if (!face || !face->object) return;
    face->object->SetActive(false);
    idle.push_back(face);
}

std::shared_ptr<CardFaces::Face> CardFaces::TakeIdle(int card) {
    std::erase_if(idle, [](const auto& face) { return !face->object; });
    const auto found = std::ranges::find_if(idle, [card](const auto& face) { return !card || face->shown == card; });
    if (found == idle.end()) return nullptr;
    auto face = *found;
    idle.erase(found);
    return face;
}

std::shared_ptr<CardFaces::Face> CardFaces::Create() {
    auto face = std::make_shared<Face>();
    face->object = Instantiate("BasicCard", holder.Get());
    face->object->name = "Card Face";
    if (auto* popup = face->object->Child("Keyword Popup")) popup->SetActive(false);
    if (auto* collider = face->object->Get<Collider>()) collider->SetEnabled(false);
    if (auto* body = face->object->Get<RigidBody>()) body->kinematic = true;
    return face;
}

// Cards shown in another language are made anew.
void CardFaces::FollowLanguage() {
    const std::string now = cards::CardText::Language();
    if (std::exchange(language, now) == now) return;
    constexpr int OUTDATED = -1;
    for (const auto& face : idle) face->shown = OUTDATED;
    for (CardFaceSlot* slot : Slots)
        if (slot->face) slot->face->shown = OUTDATED;
}

void CardFaces::OnLateFrame(float) {
    FollowLanguage();
    std::vector<CardFaceSlot*> waiting;
    for (CardFaceSlot* slot : Slots) {
        const int wanted = slot->Wanted();
        if (slot->face && slot->face->object && slot->face->shown == wanted) continue;
        Release(*slot);
        if (wanted) waiting.push_back(slot);
    }
    std::ranges::stable_partition(
        waiting, [](CardFaceSlot* slot) { return !slot->Clip() || Overlap(slot->Pixels(), WindowOf(*slot->Clip())); });
    int budget = BuildsPerFrame;
    for (CardFaceSlot* slot : waiting) {
        const int wanted = slot->Wanted();
        auto face = TakeIdle(wanted);
        if (!face) {
            if (budget-- <= 0) continue;
            face = TakeIdle(0);
            if (!face) face = Create();
            auto* card = face->object->Get<BasicCard>();
            card->ResetForPool();
            card->SetCard(wanted);
            face->shown = wanted;
            face->tint = {};
        }
        face->object->SetActive(true);
        slot->face = face;
    }
    while (idle.size() > size_t(std::max(0, KeepIdle))) {
        World::Get().Destroy(idle.front()->object.Get());
        idle.pop_front();
    }
}

void CardFaces::SyncCameras() const {
    auto cameras = CardCameras;
    cameras.push_back(UICamera);
    for (auto& camera : cameras) {
        if (!camera || camera == BaseCamera) continue;
        camera->GetTransform().SetPosition(BaseCamera->GetTransform().Position());
        camera->GetTransform().SetRotation(BaseCamera->GetTransform().Rotation());
        camera->orthographic = BaseCamera->orthographic;
        camera->orthographicSize = BaseCamera->orthographicSize;
        camera->fieldOfView = BaseCamera->fieldOfView;
        camera->nearPlane = BaseCamera->nearPlane;
        camera->farPlane = BaseCamera->farPlane;
    }
}

void CardFaces::OnInterface() {
    if (!BaseCamera) return;
    SyncCameras();
    const bool isCovered = std::ranges::any_of(HideCardsOverUI, [](auto& o) { return o && o->ActiveInHierarchy(); });
    std::vector<bool> clipped(CardCameras.size(), false);
    for (CardFaceSlot* slot : Slots) {
        if (!slot->face || !slot->face->object) continue;
        const size_t camera = size_t(std::ranges::find(CardCameras, slot->Camera) - CardCameras.begin());
        if (camera == CardCameras.size() || slot->Alpha() < 0.5f || (camera > 0 && isCovered)) {
            slot->face->object->transform.SetPosition(AWAY);
            continue;
        }
        PlaceFace(*slot, std::countr_zero(CardCameras[camera]->layers | 1u << 31));
        // The cards of a camera stand in one scroll view.
        if (clipped[camera]) continue;
        clipped[camera] = true;
        CardCameras[camera]->clip = slot->Clip() ? std::optional(WindowOf(*slot->Clip())) : std::nullopt;
    }
}

void CardFaces::PlaceFace(CardFaceSlot& slot, int layer) const {
    SceneObject& object = *slot.face->object;
    if (object.Layer() != layer) object.SetLayer(layer);
    if (slot.face->tint != slot.Tint) {
        slot.face->tint = slot.Tint;
        CardComposite::SetTint(object, slot.Tint);
    }
    const auto corners = slot.Owner().rect->WorldCorners();
    const float scale = std::min(glm::distance(corners[3], corners[0]) / CardComposite::WIDTH,
                                 glm::distance(corners[1], corners[0]) / CardComposite::HEIGHT);
    object.transform.SetPosition((corners[0] + corners[2]) / 2.f);
    object.transform.SetRotation(slot.GetTransform().Rotation() * FaceCamera());
    object.transform.SetLocalScale(glm::vec3(scale));
}

void CardFaces::OnDestroyed() {
    if (instance == this) instance = nullptr;
    for (CardFaceSlot* slot : Slots) slot->face = nullptr;
    World::Get().Destroy(holder.Get());
}

void CardFaces::Describe(Type<CardFaces>& type) {
    type.Field("baseCamera", &CardFaces::BaseCamera).Required();
    type.Field("uiCamera", &CardFaces::UICamera);
    type.Field("cardCameras", &CardFaces::CardCameras).Required();
    type.Field("hideCardsOverUI", &CardFaces::HideCardsOverUI);
    type.Field("buildsPerFrame", &CardFaces::BuildsPerFrame);
    type.Field("keepIdle", &CardFaces::KeepIdle);
}
