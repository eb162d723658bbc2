/*
 * Sculpts the body, clothing and wings of a posed figure from rounded shapes, steered by the
 * description in `who`, the pose frames and random draws. A call to sculpture.piece sets a frame,
 * a material and a paint callback, and the limb, ball, box and drape calls after it shape that
 * piece, so their order matters. torso picks one costume method from who.wears, and the costumes
 * share trunk, shoulders and belt, passing a thickness to lay one layer over another. arms
 * finishes each side with hand. The methods draw from the same `dice`, so an added or moved draw
 * changes the ones that follow.
 */
#include "Mannequin.h"

using glm::vec3;

namespace {

Material tone(const std::string& name, float brightness) {
    // Works on a copy, so the scaled colour stays with this one use of the material. Brightness
    // may be above 1, and nothing here clamps the result.
    Material made = material(name);
    made.colour *= brightness;
    return made;
}

// A band of another material with raised edges, where `distance` is the way from its middle line.
void trim(Spot& s, float distance, float half, const Material& made) {
    // The limits run from high to low, so `inside` is 1 around the middle line and falls to 0 at
    // `half`. With half = 0.1 it starts to fall at 0.08. The second term lowers the centre: the
    // bump is 0.013 up to 0.03 from the line and 0.025 between 0.05 and 0.08, which makes the
    // raised edges.
    const float inside = smooth(half, half * 0.8f, std::abs(distance));
    if (inside > 0.5f) s.made = made;
    s.bump += 0.025f * inside - 0.012f * smooth(half * 0.5f, half * 0.3f, std::abs(distance));
}

// Weave, wrinkles and wear.
void paintCloth(Spot& s) {
    // Mixing x and z lets the pattern change on the front and on the sides alike, and the small
    // factor on y stretches the folds downwards. The next line shifts the point by noise so that
    // the folds wander.
    const Point at = Point(s.p.x * 1.2f + s.p.z * 0.8f, s.p.y * 0.5f);
    const float fold = ridged(at + 0.35f * Point(noise(at * 1.3f, 3), noise(at * 1.1f, 4)), 3, 11);
    s.bump += 0.1f * fold;
    // Scales the colour already in the spot: a fold of 0 gives 0.84 and a fold of 1 gives 1.14, so
    // ridges are lighter than creases. Assigning s.made after this call throws the shading away.
    s.made.colour *= 0.84f + 0.3f * fold;
}

void paintPlate(Spot& s) {
    s.made.colour *= 0.9f + 0.22f * fbm(Point(s.p.x + s.p.z, s.p.y) * 2.2f, 3, 5);
    const float scratch = noise(Point(s.p.x * 2.2f + s.p.y * 9, s.p.y * 3 - s.p.x * 6 + s.p.z * 2), 21);
    // The comma keeps both changes under the one `if`. A scratch is cut in slightly and shows
    // brighter than the metal around it.
    if (scratch > 0.62f) s.bump -= 0.004f, s.made.colour *= 1.2f;
}

}  // namespace

void Mannequin::neck() {
    const bool human = who.face.empty();
    // Paint callbacks in these methods copy the locals they need and hold only `this` by pointer,
    // so the Mannequin must stay alive for as long as its pieces can be painted. The last argument
    // is 1 for bare human skin here and 0 for another kind of face; hand and arms also pass 0 for
    // covered parts.
    sculpture.piece(
        chest, material(who.skin), [this](Spot& s) { paintHide(s, who.skin); }, human ? 1.f : 0.f);
    // Takes a point fixed to the head out to world space and back into the chest frame that this
    // piece uses. The top of the neck therefore follows the head as it turns, while the lower end
    // stays with the chest.
    const vec3 head = chest.in(headFrame.out({0, -0.5f, -0.24f}));
    // Part of the width is fixed, so `thick` acts with less than its full force: a man with thick
    // = 0.8 gets 0.46 * 0.93, about 0.43. Other methods soften `thick` in the same way with other
    // shares.
    const float wide = (who.woman ? 0.34f : 0.46f) * (0.65f + 0.35f * thick);
    sculpture.limb(head, {0, -0.25f, -0.2f}, wide, wide * 1.1f);
    // Two thin cords run from behind the sides of the head to the pit of the throat at the front.
    // Their upper ends are fixed to the head, so they slant when it turns.
    for (float side : {-1.f, 1.f})
        sculpture.limb(chest.in(headFrame.out({side * 0.42f, -0.35f, -0.2f})), {side * 0.1f, -0.12f, 0.2f}, 0.1f, 0.09f,
                       {0.12f});
    // shoulders opens no piece of its own, so these shapes become part of the skin begun above and
    // fill what an open collar leaves in view.
    shoulders(0);
    sculpture.ball({0, -0.95f, -0.02f}, {broad * 0.8f, 0.85f, 0.5f * (0.55f + 0.45f * thick)}, {0.25f});
}

// The slope from the neck to the arms, and the collar bones.
void Mannequin::shoulders(float over) {
    // Coordinates are in the chest frame, so the caller must have opened a piece on `chest`. The
    // first limb is the thin collar bone in front, the second the thicker slope behind it. Both
    // stop just short of `broad`, where trunk places a ball to round off the shoulder.
    for (float side : {-1.f, 1.f}) {
        sculpture.limb({side * 0.12f, -0.16f, 0.14f}, {side * (broad - 0.1f), -0.3f, -0.02f}, 0.11f + over,
                       0.12f + over, {0.2f});
        sculpture.limb({side * 0.15f, 0.12f, -0.3f}, {side * (broad - 0.12f), -0.42f, -0.12f},
                       (0.24f + over) * (0.6f + 0.4f * thick), 0.26f + over, {0.3f});
    }
}

// Chest, waist and hips as one body; `over` is the thickness of what is worn.
void Mannequin::trunk(float over) {
    // belt repeats these belly values; change them together, or the belt no longer fits the waist.
    // With thick = 1, `full` is 1.
    const float belly = who.build == "stout" ? 0.42f : who.build == "huge" ? 0.28f : 0, full = 0.55f + 0.45f * thick;
    // Adds to the piece that is open, which must be on `chest`. Costumes call this again for each
    // layer with a larger `over`, so that the new layer encloses the last, as leather does with
    // 0.07, 0.13 and 0.16.
    sculpture.ball({0, -1.3f, -0.06f}, {broad * 0.84f + over, 1.25f + over, (who.woman ? 0.66f : 0.78f) * full + over});
    shoulders(over);
    for (float side : {-1.f, 1.f}) {
        if (who.woman)
            sculpture.ball({side * 0.44f, -1.72f, 0.46f}, vec3(0.45f + over * 0.6f), {0.25f});
        else
            sculpture.ball({side * 0.55f, -1.2f, 0.44f * full}, {0.6f + over, 0.45f, 0.3f + over + 0.08f * thick},
                           {0.25f});
        sculpture.ball({side * broad, -0.55f, -0.08f}, vec3(0.42f * thick + over), {0.3f});
    }
    // The belly counts in full at the waist and by 0.6 at the hip. A stout man with thick = 1 and
    // over = 0.1 gets a waist of 1.52 and a hip of 1.532.
    const float waist = (who.woman ? 0.86f : 1.0f) * full + over + belly,
                hip = (who.woman ? 1.22f : 1.18f) * full + over + belly * 0.6f;
    // The lower end is a point of the hips brought into the chest frame, so the waist bends when
    // the pose turns one against the other. It ends at 0.75 above the hips and the next drape
    // starts at 0.7, close enough for the blend to join them.
    sculpture.drape({0, -1.8f, -0.05f}, chest.in(hips.out({0, 0.75f, 0})), waist * 1.04f, waist, 0.74f + 0.3f * belly,
                    0, 0, {0.5f});
    sculpture.drape(chest.in(hips.out({0, 0.7f, 0})), chest.in(hips.out({0, -0.25f, 0})), waist, hip,
                    0.74f + 0.2f * belly, 0, 0, {0.4f});
}

// Bare hands go with "bare" and "robe"; plate gets metal, and the other costumes named below get
// leather gloves. The wrist, thumb and finger directions come from the arm, so the hand is built
// in its own frame and needs no knowledge of the pose.
void Mannequin::hand(const Arm& arm) {
    const Frame frame{arm.wrist, glm::mat3(arm.thumb, arm.fingers, -arm.palm())};
    // From here on x runs to the thumb, y to the finger tips, -z to the palm.
    const bool plated = who.wears == "plate",
               gloved = who.wears == "leather" || who.wears == "fur" || who.wears == "coat" || who.wears == "mail";
    const Material made = plated ? tone(who.metal, 0.95f) : gloved ? tone("leather", 0.9f) : material(who.skin);
    sculpture.piece(
        frame, made,
        [this, covered = plated || gloved](Spot& s) {
            if (!covered) paintHide(s, who.skin);
        },
        plated || gloved ? 0.f : 1.f);
    // `closed` runs from 0 for an open hand to 1 for a fist, and `bend` is the angle in degrees
    // that it adds at each finger joint.
    const float size = (who.woman ? 0.98f : 1.14f) * (0.75f + 0.25f * thick), bend = arm.closed * 82;
    sculpture.box(vec3(0, 0.36f, 0) * size, vec3(0.3f, 0.33f, 0.13f) * size, 0.1f, {0.08f});
    sculpture.limb({0, -0.05f, 0}, {0, 0.15f, 0}, 0.2f * size, 0.2f * size, {0.12f});
    for (int i = 0; i < 4; i++) {
        // Finger 0 lies next to the thumb and finger 3 is the little one: x runs 0.205, 0.068,
        // -0.069, -0.206 before scaling. Finger 1 is the longest and finger 3 the shortest.
        const float x = (0.205f - 0.137f * float(i)) * size, length = (i == 1 ? 1.f : i == 3 ? 0.78f : 0.93f) * size;
        vec3 at(x, 0.66f * size, 0.01f);
        // In a fist the three bones stand at 69.7, 151.7 and 233.7 degrees, which rolls the finger
        // into the palm. In an open hand the angles are 0, 4, 8 and 12 degrees from finger 0 to 3,
        // so the hand does not look stiff.
        float angle = glm::radians(bend * 0.85f + 4 * float(i) * (1 - arm.closed));
        // Fans the open fingers from 0.12 towards the thumb to -0.12 away from it, and goes to 0
        // as the fist closes.
        const float spread = (1 - arm.closed) * (0.12f - 0.08f * float(i));
        for (float bone : {0.34f, 0.25f, 0.19f}) {
            const vec3 next = at + vec3(spread * bone, std::cos(angle), -std::sin(angle)) * bone * length;
            sculpture.limb(at, next, 0.084f * size, 0.074f * size, {0.022f});
            // The angle grows only after the bone is placed, so each joint bends the bones beyond
            // it.
            at = next, angle += glm::radians(bend);
        }
    }
    const float in = arm.closed;
    // The base of the thumb stays put while the other two points slide between an open and a
    // closed position. When closed, the tip moves from x = 0.6 to 0.13 and further to the palm
    // side, so it lies across the curled fingers.
    const vec3 base = vec3(0.2f, 0.16f, -0.04f) * size,
               middle = glm::mix(vec3(0.46f, 0.38f, -0.14f), vec3(0.33f, 0.42f, -0.27f), in) * size,
               tip = glm::mix(vec3(0.6f, 0.64f, -0.2f), vec3(0.13f, 0.62f, -0.4f), in) * size;
    sculpture.limb(base, middle, 0.12f * size, 0.09f * size, {0.08f});
    sculpture.limb(middle, tip, 0.088f * size, 0.07f * size, {0.03f});
}

void Mannequin::arms() {
    const bool robe = who.wears == "robe", plated = who.wears == "plate";
    // Under fur, only a slim figure keeps cloth sleeves; the other builds show skin.
    const bool bare = who.wears == "bare" || (who.wears == "fur" && who.build != "slim");
    for (const Arm* arm : {&right, &left}) {
        // These are world positions, which is why the pieces below use an empty frame. Elbow and
        // wrist must differ, as the forearm direction is normalised.
        const vec3 s = arm->shoulder, e = arm->elbow, w = arm->wrist, fore = glm::normalize(w - e);
        sculpture.seed = dice.next();
        if (robe) {
            sculpture.piece({}, tone(who.cloth, 1), paintCloth);
            sculpture.limb(s, e, 0.5f, 0.44f);
            // The wide sleeve hangs from the forearm.
            const vec3 down(0, -1, 0), low = glm::normalize(fore * 0.75f + down * 0.65f);
            sculpture.drape(e - fore * 0.1f, w - fore * 0.1f, 0.42f, 0.6f, 0.85f, 5, 0.09f, {0.25f});
            sculpture.drape(glm::mix(e, w, 0.55f), glm::mix(e, w, 0.7f) + low * 0.9f, 0.35f, 0.4f, 0.6f, 4, 0.09f,
                            {0.35f});
            // Hollows the end of the sleeve. The darker inner sleeve is opened as a new piece
            // after this, so that the cut leaves it whole and it shows in the opening.
            sculpture.ball(w + fore * 0.25f, vec3(0.5f), {0.05f, CUT});
            sculpture.piece({}, tone(who.cloth, 0.5f));
            sculpture.limb(glm::mix(e, w, 0.6f), w, 0.3f, 0.25f);
        } else {
            const Material upper = plated ? tone(who.metal, 0.85f) : bare ? material(who.skin) : tone(who.cloth, 0.85f);
            const Sculpture::Paint skin = [this](Spot& p) { paintHide(p, who.skin); };
            sculpture.piece({}, upper, bare ? skin : plated ? paintPlate : paintCloth, bare ? 1.f : 0.f);
            const float t = thick * (bare || plated ? 1.f : 1.06f);
            sculpture.limb(s, e, 0.42f * t, 0.31f * t);
            // Swells the middle of the upper arm. The forearm then takes two limbs, because it is
            // thickest about a third of the way down and narrows to the wrist.
            sculpture.ball(glm::mix(s, e, 0.5f), vec3(0.42f * t), {0.25f});
            sculpture.limb(e, glm::mix(e, w, 0.35f), 0.31f * t, 0.36f * t, {0.15f});
            sculpture.limb(glm::mix(e, w, 0.35f), w, 0.35f * t, 0.23f * t, {0.15f});
            // Bracers, or the plates of a gauntlet.
            const Frame cuff = Frame::between(e, w, {0, 0, 1});
            const float length = glm::length(w - e);
            sculpture.piece(cuff, plated ? material(who.metal) : tone("leather", 0.85f),
                            [plated, metal = material(plated ? "gold" : who.metal)](Spot& p) {
                                if (plated) paintPlate(p);
                                // Marks two bands, around y = 0.79 and y = 1.71. These are fixed
                                // numbers, while the cuff spans 0.42 to 0.94 of the forearm: at a
                                // length of 1.88 that is 0.79 to 1.77, and the bands sit near its
                                // ends. Between them, leather gets four grooves per unit.
                                const float edge = std::abs(std::abs(p.p.y - 1.25f) - 0.46f);
                                if (edge < 0.05f)
                                    p.made = metal, p.bump = 0.03f;
                                else if (!plated)
                                    p.bump = 0.03f *
                                             smooth(0.02f, 0.05f, std::abs(std::fmod(p.p.y * 4, 1.f) - 0.5f) * 0.25f);
                            });
            sculpture.limb({0, length * 0.42f, 0}, {0, length * 0.94f, 0}, 0.4f * t, 0.3f * t);
            if (plated) {
                sculpture.piece({}, tone(who.metal, 1.05f), paintPlate);
                sculpture.ball(e, vec3(0.42f * thick), {0.1f});
                // The sum of the directions from shoulder to elbow and from wrist to elbow points
                // away from the inside of the bend, so this plate sits on the point of the elbow.
                sculpture.ball(e + glm::normalize(e * 2.f - s - w) * 0.16f, vec3(0.28f * thick), {0.1f});
            }
        }
        hand(*arm);
    }
}

void Mannequin::torso() {
    // Costumes without a branch of their own, such as mail, coat and fur, go to leather, which
    // tells them apart itself. Fur is then laid on top of what leather has built.
    if (who.wears == "plate")
        plate();
    else if (who.wears == "robe")
        robe();
    else if (who.wears == "bare") {
        sculpture.piece(
            chest, material(who.skin),
            [this](Spot& s) {
                paintHide(s, who.skin);
                // Folding x makes every mark below appear on both sides. Each exp term is a soft
                // groove about 0.05 wide around the line where its bracket is zero, and the
                // comparisons multiply it by 0 or 1 to limit its reach. The loop puts grooves at y
                // = -2.1, -2.52 and -2.94.
                const Point q(std::abs(s.p.x), s.p.y);
                s.bump -= 0.03f * std::exp(-std::pow(q.x / 0.05f, 2.f)) +
                          0.04f * std::exp(-std::pow((q.y + 1.62f - 0.1f * q.x) / 0.05f, 2.f)) * (q.x < 0.95f);
                for (int i = 0; i < 3; i++)
                    s.bump -= 0.03f * std::exp(-std::pow((q.y + 2.1f + 0.42f * float(i)) / 0.05f, 2.f)) * (q.x < 0.5f);
            },
            1);
        trunk(0);
        sculpture.piece(chest, tone("leather", 0.9f));
        trunk(0.03f);
        // The leather layer just added covers the whole trunk; KEEP leaves only what lies in this
        // thin tilted slab, which gives a strap that fits the body. belt and the straps in leather
        // are made the same way.
        sculpture.box({0, -1.5f, 0}, {3, 0.13f, 3}, 0.02f, {0.02f, KEEP}, Frame{}.turned(0, 0, 38));
    } else
        leather();
    if (who.wears == "fur") fur();
}

void Mannequin::plate() {
    // Gold armour gets silver trim, so that the trim still stands out.
    const Material metal = material(who.metal), gold = material(who.metal == "gold" ? "silver" : "gold"),
                   cloth = material(who.cloth);
    const bool woman = who.woman;
    // Nine values for six designs: 6, 7 and 8 leave the breast plain.
    const int device = dice.below(9);
    sculpture.piece(chest, metal, [=](Spot& s) {
        paintPlate(s);
        const Point q(std::abs(s.p.x), s.p.y);
        // Positive z is the front, so the back gets only the plain metal paint.
        if (s.p.z > 0) {
            s.bump += 0.05f * std::exp(-std::pow(q.x / 0.07f, 2.f)) * (q.y < -1.f);
            // The band follows y = -0.62 + 0.34 x², a neckline that hangs lowest in the middle and
            // has risen to -0.28 at x = 1. The designs below use the same trick: the distance
            // passed to trim is zero along the line to be drawn.
            trim(s, q.y + 0.62f - 0.34f * q.x * q.x, 0.085f, gold);
            if (device == 0) trim(s, glm::length(q - Point(0, -1.35f)) - 0.32f, 0.05f, gold);
            if (device == 1) trim(s, q.x * 0.9f + q.y + 1.9f, 0.07f, gold);
            if (device == 3) trim(s, q.x - 0.42f - 0.2f * (q.y + 1.4f), 0.05f, gold);
            if (device == 4 && q.y < -0.9f && (q.x < 0.16f || std::abs(q.y + 1.45f) < 0.14f)) s.made = cloth;
            if (device == 5 && q.y < -0.8f && std::fmod(q.x + 0.2f, 0.8f) < 0.4f) s.made.colour *= 0.55f;
            if (device == 2 && q.x * 1.6f + std::abs(q.y + 1.35f) < 0.42f) s.made = cloth, s.made.gloss = 1;
            for (int i = 0; i < 3; i++)
                s.bump -= 0.04f * std::exp(-std::pow((q.y + 2.35f + 0.42f * float(i) + 0.1f * q.x) / 0.035f, 2.f));
        }
    });
    trunk(0.1f);
    // The collar.
    sculpture.piece(chest, tone(who.metal, 0.95f), paintPlate);
    sculpture.ball({0, -0.2f, -0.1f}, {woman ? 0.72f : 0.86f, 0.42f, woman ? 0.7f : 0.8f});
    // Scoops out the ball before it, which leaves a standing ring open for the neck.
    sculpture.ball({0, 0.24f, -0.12f}, {woman ? 0.54f : 0.64f, 0.5f, woman ? 0.54f : 0.62f}, {0.04f, CUT});
    // Shoulders: plates that lap over one another.
    const int layers = 1 + dice.below(2);
    const float size = (0.74f + 0.08f * float(dice.below(3))) * (0.55f + 0.45f * thick);
    const bool spikes = dice.below(4) == 0;
    for (const Arm* arm : {&right, &left}) {
        const vec3 down = glm::normalize(arm->elbow - arm->shoulder), out = chest.axes * vec3(arm->side, 0.35f, 0);
        // The lowest plate comes first and the top one last. With layers = 2 the lowest sits 0.49
        // down the arm with 0.82 of the full radius.
        for (int i = layers; i >= 0; i--) {
            const vec3 at = arm->shoulder + down * (0.27f * float(i) - 0.05f) + out * 0.06f;
            const float r = size * (1 - 0.09f * float(i));
            const Frame frame = Frame::between(at, at - down, chest.axes * vec3(0, 0, 1));
            sculpture.piece(frame, metal, [=](Spot& s) {
                paintPlate(s);
                trim(s, s.p.y + 0.03f, 0.07f, gold);
            });
            sculpture.ball({0, -0.1f, 0}, {r, r * 0.95f, r}, {0.02f});
            // The frame's y axis points back up the arm, and this box reaches down from y = -0.1,
            // so only the cap above it stays. The trim, centred on -0.03 with half width 0.07,
            // ends right at that cut; move the two together.
            sculpture.box({0, -0.1f - r, 0}, {2, r, 2}, 0.01f, {0.02f, CUT});
            if (spikes && i == 0) sculpture.limb({0, r * 0.6f, 0}, {0, r + 0.45f, 0}, 0.14f, 0.01f, {0.05f});
        }
    }
    belt(gold);
}

void Mannequin::belt(const Material& buckle) {
    sculpture.piece(hips, tone("leather", 0.8f), [buckle](Spot& s) {
        if (std::abs(s.p.x) < 0.24f && s.p.z > 0) {
            // This measure is 1 on a rectangle of 0.2 by 0.16 around the middle of the belt, so
            // the range from 0.62 to 1.1 is a hollow frame. At 1.1 it reaches x = 0.22, inside the
            // 0.24 tested above.
            const float frame = std::max(std::abs(s.p.x) / 0.2f, std::abs(s.p.y - 0.62f) / 0.16f);
            if (frame > 0.62f && frame < 1.1f) s.made = buckle, s.bump = 0.04f;
        }
        s.bump += 0.02f * smooth(0.13f, 0.1f, std::abs(s.p.y - 0.62f));
    });
    const float belly = who.build == "stout" ? 0.42f : who.build == "huge" ? 0.28f : 0;
    // The extra 0.2 carries the belt outside the clothes below it. A man with thick = 1 and no
    // belly gets 1.3.
    const float x = (who.woman ? 0.9f : 1.1f) * (0.55f + 0.45f * thick) + 0.2f + belly;
    sculpture.ball({0, 0.62f, 0}, {x, 0.8f, x * (0.76f + 0.3f * belly)});
    sculpture.box({0, 0.62f, 0}, {3, 0.15f, 3}, 0.03f, {0.03f, KEEP});
}

void Mannequin::robe() {
    const Material gold = material(who.metal), cloth = tone(who.cloth, 1),
                   inner = tone(who.cloth == "white" ? "azure" : "white", 0.85f);
    const int cut = dice.below(3);
    sculpture.seed = dice.next();
    sculpture.piece(chest, cloth, [=](Spot& s) {
        paintCloth(s);
        // The front opening widens from 0.1 at y = -2 to 0.4 at the top.
        const float x = std::abs(s.p.x), open = 0.1f + 0.3f * smooth(-2, 0, s.p.y);
        if (s.p.z < 0) return;
        // Replacing the material drops the fold shading, so the cloth is painted again on the
        // inner colour.
        if (cut == 0 && x < open) s.made = inner, paintCloth(s);
        if (cut < 2) trim(s, x - open, 0.075f, gold);
        // Draws a curved yoke across the chest and a band down the middle, which is given a width
        // only below y = -0.75.
        if (cut == 2) trim(s, s.p.y + 0.75f + 0.3f * x * x, 0.1f, gold), trim(s, x, 0.16f * (s.p.y < -0.75f), gold);
    });
    trunk(0.1f);
    // The skirt belongs to the same piece as the trunk and shares its paint. It reaches 7.4 below
    // the hips, which is why legs builds nothing for a robe.
    sculpture.drape(chest.in(hips.out({0, 0.5f, 0})), chest.in(hips.out({0, -7.4f, 0.2f})), 1.2f, 2.2f, 0.8f, 9, 0.2f,
                    {0.4f});
    sculpture.ball({0, 0.3f, 0.15f}, {0.6f, 0.6f, 0.75f}, {0.06f, CUT});
    // A mantle over the shoulders.
    const int mantle = dice.below(3);
    // One ellipsoid serves twice: KEEP cuts the mantle to it, and the trim follows it at 0.93 of
    // its size. Multiplying by hemSize.y turns that ratio back into a length.
    const vec3 hem(0, 0.45f, 0), hemSize(broad + 0.8f, 1.75f, 2.4f);
    if (mantle < 2) {
        sculpture.piece(chest,
                        mantle              ? tone(who.cloth, 0.62f)
                        : gold.metal > 0.5f ? tone(who.cloth, 1.25f)
                                            : gold,
                        [=](Spot& s) {
                            paintCloth(s);
                            trim(s, (glm::length((s.p - hem) / hemSize) - 0.93f) * hemSize.y, 0.09f, gold);
                        });
        sculpture.ball({0, -0.72f, -0.08f}, {broad + 0.5f * thick, 0.66f, 0.95f}, {0.1f});
        sculpture.ball({0, -0.28f, -0.1f}, {0.85f, 0.5f, 0.75f}, {0.25f});
        sculpture.ball({0, 0.2f, 0.12f}, {0.56f, 0.6f, 0.62f}, {0.08f, CUT});
        sculpture.ball(hem, hemSize, {0.04f, KEEP});
    }
    // A jewel on a chain.
    if (dice.below(3) == 0) {
        sculpture.piece(chest, gold);
        for (float side : {-1.f, 1.f})
            sculpture.curve({{side * 0.6f, -0.2f, 0.4f}, {side * 0.42f, -0.8f, 0.8f}, {0, -1.2f, 0.92f}}, 0.04f, 0.04f);
        sculpture.ball({0, -1.3f, 0.9f}, {0.19f, 0.24f, 0.08f});
        sculpture.piece(chest, material(dice.below(2) ? "sapphire" : "ruby"));
        sculpture.ball({0, -1.3f, 0.95f}, {0.11f, 0.15f, 0.07f});
    }
    belt(gold);
}

void Mannequin::leather() {
    const bool mail = who.wears == "mail", coat = who.wears == "coat";
    const std::pair<const char*, float> hides[] = {
        {"darkleather", 1.5f}, {"leather", 0.95f}, {"leather", 1.4f}, {"darkleather", 0.9f}, {who.cloth.c_str(), 0.5f}};
    // The pick is made for a coat too, which then uses its own cloth instead, so the number of
    // draws here stays the same.
    const auto& [hide, bright] = dice.pick(hides);
    const Material strap = tone("leather", 0.8f), metal = material(who.metal),
                   vest = coat ? tone(who.cloth, 0.75f) : tone(hide, bright);
    sculpture.seed = dice.next();
    sculpture.piece(chest, mail ? tone(who.metal, 0.8f) : tone(who.cloth, 1), [mail](Spot& s) {
        if (!mail) return paintCloth(s);
        // Each row is shifted by 1.6 radians, about a quarter of a wave, so the rings do not line
        // up in columns. A row is 1/9 high, close to the half wave of 0.112 in y, so the shift
        // falls where the pattern is nearly flat.
        const float ring = std::sin(s.p.x * 34 + 1.6f * std::floor(s.p.y * 9)) * std::sin(s.p.y * 28);
        s.bump = 0.03f * ring, s.made.colour *= 0.75f + 0.4f * ring;
    });
    trunk(0.07f);
    sculpture.ball({0, 0.25f, 0.12f}, {0.62f, 0.62f, 0.75f}, {0.06f, CUT});
    sculpture.drape(chest.in(hips.out({0, 0.4f, 0})), chest.in(hips.out({0, -2.6f, 0.1f})), 1.15f, 1.5f, 0.8f, 7, 0.12f,
                    {0.3f});
    // A vest or a tabard, open at the throat.
    const int cut = dice.below(3);
    const Material tabard = mail ? tone(who.cloth, 1) : vest;
    // The die is rolled only for costumes other than fur, mail and coat, because the tests before
    // it cut the evaluation short. Those costumes get a vest four times in five.
    if (who.wears != "fur" && (mail || coat || dice.below(5) > 0)) {
        sculpture.piece(chest, tabard, [=](Spot& s) {
            s.made.colour *= 0.9f + 0.25f * fbm(Point(s.p) * 2.f, 3, 8);
            if (cut == 0) trim(s, s.p.y + 2.6f, 0.06f, metal), trim(s, std::abs(s.p.x) - 0.95f, 0.03f, metal);
            if (s.p.z > 0 && cut == 1) {
                // The 50 keeps the argument positive for the negative y of the body, since fmod
                // keeps the sign of its input.
                const float stitch = std::abs(std::fmod(s.p.y * 3.2f + 50, 1.f) - 0.5f);
                if (std::abs(s.p.x) < 0.2f) s.bump += 0.03f * smooth(0.2f, 0.1f, stitch);
            }
            if (cut == 2) s.bump += 0.03f * std::abs(std::sin(s.p.x * 5)) * std::abs(std::sin(s.p.y * 5));
        });
        trunk(0.13f);
        sculpture.ball({0, -0.15f, 0.55f}, {0.34f + 0.12f * float(cut), 1.25f, 0.7f}, {0.05f, CUT});
        for (float side : {-1.f, 1.f})
            sculpture.ball({side * (broad + 0.25f), -0.7f, 0}, {0.42f, 0.75f, 0.9f}, {0.05f, CUT});
    }
    // Scarf or collar.
    if (dice.below(2)) {
        sculpture.piece(chest, tone(who.cloth, 1.25f), paintCloth);
        // Three flat rings, each 0.15 lower and a little wider than the last, tilt to alternate
        // sides so they look wound.
        for (int i = 0; i < 3; i++)
            sculpture.ball({0.04f * float(i - 1), 0.04f - 0.15f * float(i), -0.02f + 0.05f * float(i)},
                           {0.62f + 0.08f * float(i), 0.17f, 0.58f + 0.06f * float(i)}, {0.05f},
                           Frame{}.turned(0, 14, i % 2 ? 7 : -7));
    } else {
        sculpture.piece(chest, tone("leather", 1), nullptr);
        sculpture.limb({0, -0.3f, -0.12f}, {0, 0.12f, -0.16f}, 0.72f, 0.66f);
        sculpture.ball({0, 0.15f, 0.02f}, {0.56f, 1.2f, 0.58f}, {0.04f, CUT});
        sculpture.ball({0, 0, 0.7f}, {0.3f, 0.7f, 0.6f}, {0.08f, CUT});
    }
    // Straps over the shoulders, with buckles; a broad one is a sash.
    const int straps = dice.below(4);
    const bool sash = straps == 1 && dice.below(2);
    const int first = dice.below(2);
    for (int i = 0; i < std::min(straps, 2); i++) {
        sculpture.piece(chest, sash ? tone(who.cloth, 1.3f) : strap, [=](Spot& s) {
            if (sash)
                paintCloth(s);
            else if (std::abs(s.p.y + 1.25f + 0.5f * float(i)) < 0.12f && s.p.z > 0)
                s.made = metal, s.bump = 0.03f;
        });
        // The second strap is 0.03 further out, so it passes over the first where they cross.
        trunk(0.16f + 0.03f * float(i));
        sculpture.box({0, -1.6f, 0}, {4, sash ? 0.3f : 0.12f, 4}, 0.02f, {0.02f, KEEP},
                      Frame{}.turned(0, 0, i == first ? 40.f : -40.f));
    }
    if (who.wears == "leather" || mail)
        for (const Arm* arm : {&right, &left}) {
            // Each arm rolls for itself, so a figure may wear a guard on one shoulder only.
            if (dice.below(3) == 0) continue;
            const vec3 down = glm::normalize(arm->elbow - arm->shoulder);
            const Frame frame = Frame::between(arm->shoulder, arm->shoulder - down, chest.axes * vec3(0, 0, 1));
            const float r = 0.34f + 0.32f * thick;
            sculpture.piece(frame, mail ? metal : tone("leather", 1.05f),
                            [metal](Spot& s) { trim(s, s.p.y + 0.1f, 0.05f, metal); });
            sculpture.ball({0, -0.1f, 0}, vec3(r));
            sculpture.box({0, -1.16f, 0}, {2, 1, 2}, 0.01f, {0.02f, CUT});
        }
    belt(metal);
    if (who.wears == "coat") {
        sculpture.piece(chest, tone(who.cloth, 0.8f), paintCloth);
        for (float side : {-1.f, 1.f}) {
            sculpture.drape({side * 0.55f, -2.4f, 0}, chest.in(hips.out({side * 1.1f, -5, 0})), 0.6f, 0.95f, 0.7f, 4,
                            0.12f);
            sculpture.string({{side * 0.3f, 0.35f, -0.45f},
                              {side * 0.62f, 0.22f, 0.02f},
                              {side * 0.62f, -0.6f, 0.6f},
                              {side * 0.3f, -1.8f, 0.92f}},
                             0.17f, 0.1f, {0.06f});
        }
    }
}

void Mannequin::fur() {
    // who.metal may name a fur; then it colours the pelt, otherwise plain "fur" is used.
    const std::string pelt = who.metal.ends_with("fur") ? who.metal : "fur";
    sculpture.piece(chest, tone(pelt, 1), [](Spot& s) {
        const float hair = noise(Point(s.around * 36, s.along * 2 + float(s.seed % 31)), s.seed);
        s.bump = 0.03f * hair, s.made.colour *= (0.8f + 0.4f * float(s.seed % 13) / 13) * (1 + 0.35f * hair);
    });
    sculpture.ball({0, -0.42f, -0.14f}, {broad + 0.42f, 0.5f, 0.86f}, {0.1f});
    for (int i = 0; i < 64; i++) {
        // Two rows of 32 tufts, 11.25 degrees apart. The jitter of 5 degrees is less than half
        // that step, so neighbours keep their order.
        const float a = glm::radians(float(i % 32) * 11.25f + dice.between(-5, 5)), row = float(i / 32);
        const vec3 root(std::sin(a) * (broad * 0.8f + 0.35f * row), 0.02f - 0.3f * row - 0.22f * std::cos(a),
                        -0.1f + std::cos(a) * (0.68f + 0.2f * row));
        const vec3 out = glm::normalize(vec3(root.x, -0.9f, root.z + 0.1f));
        // Every tuft gets its own seed, which the paint above reads to vary its shade and the
        // pattern of its hair.
        sculpture.seed = dice.next();
        sculpture.limb(root, root + out * dice.between(0.42f, 0.62f), 0.16f, 0.02f, {0.05f});
    }
}

// Hangs from the shoulders down the back, and shows on both sides.
void Mannequin::cape() {
    if (who.cape.empty()) return;
    sculpture.seed = dice.next();
    sculpture.piece(chest, tone(who.cape, 0.85f), [fur = who.cape.ends_with("fur")](Spot& s) {
        paintCloth(s);
        if (fur) s.bump = 0.06f * noise(Point(s.p.x * 9, s.p.y * 3), 4);
    });
    const float wind = who.turn > 0 ? -0.5f : 0.5f;
    sculpture.ball({0, -0.55f, -0.45f}, {broad + 0.42f, 0.55f, 0.45f}, {0.1f});
    sculpture.drape({0, -0.6f - broad, -0.85f}, {wind, -7.5f, -1.6f}, broad + 0.3f, broad + 1.5f, 0.24f, 9, 0.22f,
                    {0.3f});
    sculpture.piece(chest, material(who.metal));
    // It is held by a brooch on one shoulder, or by a cord between two.
    const int clasp = dice.below(5);
    if (clasp == 0) sculpture.ball({wind * 1.6f, -0.5f, 0.62f}, {0.2f, 0.2f, 0.07f});
    if (clasp == 1)
        sculpture.curve({{-0.9f, -0.45f, 0.55f}, {-0.4f, -0.75f, 0.85f}, {0.4f, -0.75f, 0.85f}, {0.9f, -0.45f, 0.55f}},
                        0.035f, 0.035f);
}

void Mannequin::legs() {
    const bool plated = who.wears == "plate", robe = who.wears == "robe";
    if (robe) return;
    const float apart = 0.5f + 0.45f * pose.legs.x, step = pose.legs.y, knee = pose.legs.z;
    for (float side : {-1.f, 1.f}) {
        // One foot goes forward by as much as the other goes back, and the side that leads depends
        // on the turn of the figure.
        const float fore = side * step * (who.turn > 0 ? 1.f : -1.f);
        const vec3 hip = hips.out({side * 0.52f, -0.35f, 0}),
                   foot =
                       hips.out({side * apart * 1.1f, -6.7f + 1.5f * knee, fore * 1.1f - 0.2f + 0.7f * (knee > 1.5f)});
        // The knee sits a little outside the middle of hip and foot, and 0.4 forward even with
        // knee = 0, so a standing leg keeps a slight bend. With apart = 0.5 it lies at x = 0.63.
        const vec3 bend =
            hips.out({side * (0.52f + apart) * 0.62f, -3.4f + 1.3f * knee, fore * 0.7f + 0.4f + 1.15f * knee});
        sculpture.piece({}, plated ? tone(who.metal, 0.85f) : tone(who.cloth, 0.6f), plated ? paintPlate : paintCloth);
        sculpture.limb(hip, bend, 0.7f * thick, 0.46f * thick);
        sculpture.limb(bend, foot, 0.46f * thick, 0.28f * thick, {0.15f});
        sculpture.piece({}, plated ? tone(who.metal, 1) : tone("leather", 0.8f), plated ? paintPlate : nullptr);
        sculpture.limb(glm::mix(bend, foot, 0.3f), foot, 0.5f * thick, 0.34f * thick);
        sculpture.limb(foot, foot + hips.axes * vec3(side * 0.25f, -0.16f, 0.95f), 0.32f, 0.25f, {0.12f});
        if (plated) sculpture.ball(bend, vec3(0.52f * thick), {0.1f});
    }
}

void Mannequin::wings() {
    if (who.wings.empty()) return;
    // The name also picks the material. These names get feathers; other names get skin stretched
    // over long fingers.
    const bool feathers = who.wings == "white" || who.wings == "black" || who.wings == "gold" || who.wings == "spirit";
    const Material made = material(who.wings);
    for (float side : {-1.f, 1.f}) {
        const vec3 root(side * 0.45f, -0.9f, -0.9f), wrist(side * 2.7f, 1.9f, -1.7f);
        sculpture.piece(chest, made, [feathers](Spot& s) {
            const float shaft = std::abs(s.around) * 6;
            s.made.colour *= 0.75f + 0.3f * s.along + 0.1f * float(s.seed % 3);
            s.bump = feathers ? 0.05f * std::exp(-shaft * 9) + 0.01f * std::sin(s.along * 50 + shaft * 5)
                              : 0.03f * noise(Point(s.p) * 3.f, 4);
        });
        sculpture.string({root, root + vec3(side * 0.7f, 1.4f, -0.3f), wrist}, 0.22f, 0.14f);
        const int count = feathers ? 13 : 5;
        for (int i = 0; i < count; i++) {
            // Spreads the feathers from wrist to root. The first points almost straight up from
            // the wrist and the last straight down near the root. Squaring t crowds their starting
            // points near the wrist.
            const float t = float(i) / float(count - 1), angle = glm::radians(glm::mix(-28.f, 178.f, t));
            const vec3 from = glm::mix(wrist, root, t * t * 0.9f),
                       out(side * std::cos(angle * 0.82f - 0.9f), -std::sin(angle * 0.82f - 0.9f), -0.1f);
            const float length = (feathers ? 3.4f : 3.6f) * (1 - 0.4f * t);
            // The index as seed gives both wings the same shades, in a cycle of three.
            sculpture.seed = uint32_t(i);
            if (feathers) {
                const vec3 middle = from + out * length * 0.5f;
                sculpture.ball(middle, {0.27f, length * 0.55f, 0.06f}, {0.01f},
                               Frame::between(vec3(0), out, {0, 0.1f, 1}));
            } else {
                sculpture.limb(from, from + out * length, 0.1f, 0.03f, {0.2f});
                const vec3 middle = from + out * length * 0.45f - vec3(0, 0.35f, 0);
                sculpture.ball(middle, {0.75f, length * 0.5f, 0.035f}, {0.2f},
                               Frame::between(vec3(0), out, {0, 0.1f, 1}));
            }
        }
    }
}
