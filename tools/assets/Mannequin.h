#pragma once

#include "People.h"

struct Arm {
    glm::vec3 shoulder, elbow, wrist;
    float side = 1;  // -1 on the viewer's left when the person faces the viewer
    // The hand: where its fingers point, the way from its little finger to its thumb, and how far it is closed.
    glm::vec3 fingers, thumb;
    float closed = 0.3f;
    glm::vec3 palm() const { return glm::cross(thumb, fingers) * -side; }
    glm::vec3 grip() const { return wrist + fingers * 0.42f + palm() * 0.2f; }
};

// What the body does. Places are in the chest's frame, whose origin is the pit of the neck, for a person who holds the
// weapon on the viewer's left. The head is 2 high.
struct Pose {
    glm::vec3 turn{0};                                           // of the chest: yaw, lift, lean in degrees
    glm::vec3 head{0};                                           // of the head, against the chest
    glm::vec3 hand{-2.3f, -2.5f, 1.0f}, blade{-0.06f, 1, 0.1f};  // the weapon hand's wrist, and where the weapon points
    glm::vec3 other{1.9f, -3.6f, 0.5f}, otherBlade{0, 1, 0.1f};
    bool both = false;   // the other hand holds the weapon, too
    bool open = false;   // the other hand is open, its fingers point along otherBlade
    float hips = 0;      // how far the body bends at the waist, in degrees
    glm::vec3 legs{0};   // apart, one before the other, bent knees
    bool empty = false;  // the weapon is not in the hand
};
const Pose& pose(const std::string& name);
const Mien& mien(const std::string& name);

// Builds one person out of lumps, with what he wears and holds.
class Mannequin {
public:
    Mannequin(Sculpture& sculpture, const Person& who, const IconBook& icons);
    void build();

    Frame headFrame, chest, hips;
    Arm right, left;  // right: the one with the weapon
    glm::vec3 palmOf(const Arm& arm) const {
        return arm.wrist + arm.fingers * 0.7f + arm.palm() * 0.6f + glm::vec3(0, 0.25f, 0);
    }

private:
    void stand();
    void lookAtUs();
    void settleHands();
    Arm reach(float side, glm::vec3 wrist, glm::vec3 blade, bool grips) const;

    void neck();
    void torso();
    void arms();
    void hand(const Arm& arm);
    void cape();
    void legs();
    void wings();
    void plate();
    void robe();
    void leather();
    void fur();
    void shoulders(float over);
    void trunk(float over);
    void belt(const Material& buckle);

    void hair();
    Material hairMaterial() const;
    void otherHair();
    bool isCovered() const;  // the crown of the head
    void lock(float degrees, float end, float thick, float wave, float over);
    void beard();
    void headgear();
    void horns(float size);
    void beastHead();
    void mane(float from, float to, float length, float over);
    void wolf();
    void bull();
    void cat();
    void skull();
    void golem();
    void visor();
    void beastEyes(glm::vec3 at, float size, bool slit);
    void eyesThatGlow(float gap, float y, float z, float size);

    void holds(const Arm& arm, const std::string& thing, const std::string& made, glm::vec3 blade);

    Sculpture& sculpture;
    const Person& who;
    const IconBook& icons;
    Dice dice;  // the person's own: he wears the same things wherever he appears
    Mien mien;
    Pose pose;
    float broad = 1, thick = 1;  // shoulders and limbs
};
