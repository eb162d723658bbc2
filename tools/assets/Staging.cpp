#include "People.h"

#include "Mannequin.h"
#include "Scenery.h"

#include <map>
#include <stdexcept>

using glm::vec3;

namespace {

struct View {
    float tall;      // how much of a person the canvas shows, in halves of a head
    float from = 0;  // degrees from which the camera looks: above or below
    float distance = 2.3f;
};

const View& viewOf(const std::string& name) {
    static const std::map<std::string, View> all = {
        {"close", {3.9f}},          {"bust", {5.4f, 3}},          {"half", {7.6f, 2}},
        {"full", {13.6f, 4, 2.6f}}, {"below", {6.3f, -24, 1.7f}}, {"above", {7.6f, 27, 1.8f}},
        {"behind", {6.4f, 6}},
    };
    const auto found = all.find(name);
    if (found == all.end()) throw std::runtime_error("unknown view " + name);
    return found->second;
}

Point shownAt(const Camera& camera, vec3 p) {
    const vec3 q = camera.frame.in(p);
    return Point(q.x, -q.y) * (camera.focus / -q.z) + camera.centre + Point(0, 0.5f);
}

}  // namespace

FacePlace paintPerson(Painting& canvas, const Person& person, const IconBook& icons, const Lighting& lighting,
                      Dice& dice, const Power& power, const std::optional<FacePlace>& face) {
    const int w = canvas.width, h = canvas.height;
    Sculpture sculpture;
    Mannequin sitter(sculpture, person, icons);
    sitter.build();
    const vec3 head = sitter.headFrame.at, flame = sitter.palmOf(sitter.left);
    if (power.size > 0) sculpture.lamps.push_back({flame, power.colour * 1.1f});

    const View& view = viewOf(person.view);
    Camera camera;
    const auto stand = [&](vec3 target, float tall) {
        camera.frame = Frame{target}.turned(0, view.from, 0);
        camera.focus = view.distance;
        camera.frame.at += camera.frame.axes * vec3(0, 0, tall * view.distance);
    };
    if (face) {
        stand(head, 2 / face->height);
        camera.centre = face->middle - Point(0, 0.5f);
    } else {
        // Head and hands have room; what is above the head (hats, horns, ears) too.
        const bool high = person.head == "hat" || person.head == "horns" || person.head == "horned" ||
                          person.head == "crown" || person.hair == "flames" || !person.face.empty();
        float left = head.x - 1.3f, right = head.x + 1.3f, top = head.y + (high ? 1.75f : 1.25f);
        if (person.view != "close")
            for (const Arm* arm : {&sitter.right, &sitter.left}) {
                left = std::min(left, arm->wrist.x - 0.5f), right = std::max(right, arm->wrist.x + 0.5f);
                top = std::max(top, arm->wrist.y + 1.4f);
            }
        const float tall = std::max(view.tall, std::min((right - left) * 1.12f, view.tall * 1.2f));
        const float bias = person.view == "close" ? 0.2f : 0.5f;
        stand({glm::mix(head.x, (left + right) * 0.5f, bias), top + 0.13f * tall - 0.5f * tall, 0}, tall);
    }

    const Sprite body = sculpture.seen(camera, lighting, w, h, dice.next());
    const Field dark = blurred(body.alpha, 0.03f * float(h));
    const int away = int((lighting.from.x < 0 ? 0.04f : -0.04f) * float(h)), down = int(0.02f * float(h));
    canvas.each([&](Colour& c, int x, int y) {
        c *= 1 - 0.45f * dark.clamped(x - away, y - down);
        c = glm::mix(c, body.colour.at(x, y), body.alpha.at(x, y));
    });
    if (power.size > 0) {
        const Point at = shownAt(camera, flame);
        addOrb(canvas, {at.x + 0.5f * float(w) / float(h), at.y},
               power.size * 5 / (glm::length(camera.frame.at - flame) / camera.focus), power.colour, dice.next());
    }
    return {shownAt(camera, head), 2 * camera.focus / glm::length(camera.frame.at - head)};
}
