#include "Mannequin.h"

using glm::vec3;

Mannequin::Mannequin(Sculpture& s, const Person& person, const IconBook& book)
    : sculpture(s), who(person), icons(book), dice(person.name), mien(::mien(person.mien)), pose(::pose(person.pose)) {
    const struct {
        const char* word;
        float shoulders, limbs;
    } builds[] = {{"", 1, 1},
                  {"slim", 0.93f, 0.86f},
                  {"strong", 1.12f, 1.22f},
                  {"stout", 1.06f, 1.3f},
                  {"gaunt", 0.9f, 0.72f},
                  {"huge", 1.28f, 1.5f}};
    for (const auto& [word, shoulders, limbs] : builds)
        if (who.build == word)
            broad = (who.woman ? 1.3f : 1.56f) * shoulders, thick = (who.woman ? 0.78f : 1.f) * limbs;
    if (who.gaze == "up") mien.gaze = {0, 0.6f};
    if (who.gaze == "down") mien.gaze = {0, -0.6f};
    if (who.gaze == "away") mien.gaze = {0.6f, 0};
    stand();
}

// Two bones from the shoulder to the wrist; the elbow hangs outwards and down.
Arm Mannequin::reach(float side, vec3 wrist, vec3 blade, bool grips) const {
    const float upper = 2.4f, lower = 2.1f;
    Arm arm;
    arm.side = side;
    arm.shoulder = chest.out({side * broad, -0.62f, -0.08f});
    vec3 to = chest.out(wrist) - arm.shoulder;
    const float far = glm::clamp(glm::length(to), 0.8f, (upper + lower) * 0.985f);
    to = glm::normalize(to);
    arm.wrist = arm.shoulder + to * far;
    const float along = (upper * upper - lower * lower + far * far) / (2 * far);
    const vec3 hint = chest.axes * vec3(side * 0.75f, -0.8f, -0.35f),
               out = glm::normalize(hint - to * glm::dot(hint, to));
    arm.elbow = arm.shoulder + to * along + out * std::sqrt(std::max(upper * upper - along * along, 0.f));
    const vec3 fore = glm::normalize(arm.wrist - arm.elbow);
    if (blade == vec3(0)) {
        // An idle hand follows the arm, half closed.
        const vec3 inward = chest.axes * vec3(-side, 0.9f, 0.3f);
        arm.fingers = fore, arm.thumb = glm::normalize(inward - fore * glm::dot(inward, fore)), arm.closed = 0.42f;
        return arm;
    }
    const vec3 axis = glm::normalize(chest.axes * blade);
    if (grips) {
        // The fist stands across the weapon, as far as the wrist allows.
        arm.thumb = axis;
        const vec3 across = fore - axis * glm::dot(fore, axis);
        arm.fingers = glm::dot(across, across) > 0.06f
                          ? glm::normalize(across)
                          : glm::normalize(glm::cross(axis, chest.axes * vec3(0, 0, 1)) * -side);
        arm.closed = 1;
    } else {
        arm.fingers = glm::normalize(axis + fore * 0.35f);
        // A raised palm faces the viewer, an offering one the sky, praying ones each other.
        const bool isLow = glm::dot(arm.fingers, chest.axes[2]) > 0.65f;
        const vec3 inward = chest.axes * (pose.empty ? vec3(0, 0.2f, -1)
                                          : isLow    ? vec3(side, 0.2f, 0)
                                                     : vec3(-side, 0.25f, 0.1f));
        arm.thumb = glm::normalize(inward - arm.fingers * glm::dot(inward, arm.fingers));
        arm.closed = 0.22f;
    }
    return arm;
}

// Eyes meet ours as far as they can turn, unless the expression has something else to look at.
void Mannequin::lookAtUs() {
    if (mien.gaze != Point(0, 0)) return;
    const vec3 us = vec3(0, 0, 1) * headFrame.axes;
    if (us.z > 0.6f) mien.gaze = glm::clamp(Point(us) * Point(2.2f, 1.6f), -0.85f, 0.85f);
}

// A hand that holds nothing and does nothing hangs at the side; what a close view shows is held up to the face.
void Mannequin::settleHands() {
    const vec3 atSide(-1.85f, -4.5f, 0.35f);
    const bool lifts = who.pose == "hold" || who.pose == "read" || who.pose == "offer" || who.pose == "pray" ||
                       who.pose == "carry" || who.pose == "show";
    if (who.weapon.empty() && !pose.empty && !pose.both && who.pose != "roar" && who.pose != "carry")
        pose.hand = atSide;
    if (who.other.empty() && !pose.open && !pose.both && pose.legs == vec3(0) && pose.other.y < -3) {
        if (who.pose != "hips") pose.other = atSide * vec3(-1, 1, 1);
    }
    if (who.view == "close" && lifts)
        pose.hand.y += who.pose == "pray" ? 0.25f : 0.6f, pose.other.y += who.pose == "pray" ? 0.25f : 0.6f;
    if (who.view == "close" && who.pose == "cast") pose.other.x *= 0.8f;
    if (who.view == "close" && who.pose == "offer") pose.other = {1.75f, -1.0f, 1.2f};
}

void Mannequin::stand() {
    settleHands();
    // A person who looks to the left holds the weapon on the other side.
    const float side = who.turn > 0 ? 1.f : -1.f;
    // No two people take quite the same stand.
    const auto some = [&](float most) { return dice.between(-most, most); };
    pose.turn += vec3(some(9), some(4), some(5)), pose.head += vec3(some(8), some(5), some(7));
    pose.hand += vec3(some(0.2f), some(0.25f), some(0.15f)) * (pose.empty ? 0.f : 1.f);
    const auto mirrored = [&](vec3 v) { return vec3(v.x * side, v.y, v.z); };
    if (who.view == "below") pose.head.y -= 20;  // he looks down on us
    if (who.view == "above" && who.pose != "crouch") pose.head.y += 14;
    if (who.view == "behind") pose.turn.x -= 125, pose.head.x += 62;  // he looks back over his shoulder
    chest = Frame{}.turned(pose.turn.x * side, pose.turn.y, pose.turn.z * side);
    const float bow = glm::radians(pose.hips);
    hips = Frame{chest.out({0, -4.15f, -0.15f}), Frame{}.turned(pose.turn.x * side * 0.6f, 0, 0).axes};
    hips.at += hips.axes * vec3(0, -0.2f * std::sin(bow), -1.2f * std::sin(bow));
    if (!who.face.empty()) pose.head.y -= 12;  // a muzzle is best seen from above
    const Frame neck = chest.turned((pose.head.x + 55 * std::abs(who.turn)) * side, pose.head.y, pose.head.z * side);
    headFrame = {chest.out({0, 0.2f, 0.02f}) + neck.axes * vec3(0, 0.98f, 0.2f), neck.axes};
    mien.gaze.x *= side;
    lookAtUs();
    right = reach(-side, mirrored(pose.hand), who.weapon.empty() ? vec3(0) : mirrored(pose.blade), true);
    if (pose.both) {
        // The second fist closes round the same shaft: it reaches there first, and then mends what it missed.
        const vec3 place = right.grip() - right.thumb * 0.95f;
        left = reach(side, chest.in(place), mirrored(pose.blade), true);
        left = reach(side, chest.in(place * 2.f - left.grip()), mirrored(pose.blade), true);
    } else {
        const bool isIdle = who.other.empty() && !pose.open && who.pose != "draw";
        left = reach(side, mirrored(pose.other), isIdle ? vec3(0) : mirrored(pose.otherBlade), !pose.open);
    }
    if (pose.empty && pose.open) right = reach(-side, mirrored(pose.hand), mirrored(pose.blade), false);
}

void Mannequin::build() {
    wings();
    neck();
    if (who.face.empty()) {
        Skin skin;
        skin.made = material(who.skin);
        const Colour base = skin.made.colour;
        skin.lips = who.woman ? glm::mix(base, hex(0xa4283a), 0.62f) : glm::mix(base, hex(0x8c3c38), 0.55f);
        skin.brows = glm::mix(material(who.hairColour).colour * 0.55f, Colour(0.1f, 0.07f, 0.06f), 0.35f);
        skin.glowing = who.eyes.starts_with("glow ");
        skin.iris = hex(uint32_t(std::stoul(skin.glowing ? who.eyes.substr(5) : who.eyes, nullptr, 16)));
        skin.stubble = !who.woman && who.age > 0.25f && who.skin.ends_with("skin");
        skin.bearded = who.beard == "short", skin.beard = hairMaterial().colour * 0.8f;
        if (!who.skin.ends_with("skin")) skin.hide = who.skin;
        skin.masked = who.head == "mask";
        skin.mask = material(who.headMaterial.empty() ? who.cloth : who.headMaterial);
        skin.paint = who.paint, skin.paintColour = material(who.cloth).colour;
        addHead(sculpture, headFrame, who.features, mien, skin);
        hair();
        beard();
        if (who.head == "horned") horns(1);
    } else {
        beastHead();
    }
    headgear();
    torso();
    cape();
    arms();
    if (who.view == "full" || who.view == "above" || who.view == "half") legs();
    if (who.view == "close" && who.pose != "hold" && who.pose != "read") {
        // A weapon would hide the face; it hangs on the back.
        Arm back = right;
        back.wrist = chest.out({right.side * 0.9f, -0.1f, -1.3f});
        const bool isHiltUp =
            who.weapon.find("sword") != std::string::npos || who.weapon.find("dagger") != std::string::npos;
        holds(back, who.weapon, who.weaponMaterial,
              glm::normalize(chest.axes * vec3(right.side * 0.5f, 1, 0)) * (isHiltUp ? -1.f : 1.f));
    } else if (!pose.empty) {
        holds(right, who.weapon, who.weaponMaterial, right.thumb);
    }
    if (!who.other.empty() && !pose.both) holds(left, who.other, who.otherMaterial, left.thumb);
}
