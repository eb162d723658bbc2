/*
 * Looks up facial expressions and body poses by name. Each table is built once, on the first call
 * for it, and is never changed afterwards, so the references handed out hold until the program
 * ends. Both lookups work alike: they search the table, throw on an unknown name and return the
 * stored entry itself. The poses come from a helper that names the fields it sets and leaves the
 * others at their defaults.
 */
#include "Mannequin.h"

#include <map>
#include <stdexcept>

// The numbers are not held between -1 and 1: fury has -1.3 for the inner brows, and closed has
// -2.6 for the lids, far below the -0.85 of pain. Code that uses them has to bear such values.
const Mien& mien(const std::string& name) {
    //                  browIn browOut lids corners open teeth sneer gaze
    static const std::map<std::string, Mien> all = {
        {"calm", {0, 0, 0, 0.05f, 0, 0, 0, {}}},
        {"proud", {-0.15f, 0.3f, -0.25f, 0.15f, 0, 0, 0, {0, -0.15f}}},
        {"stern", {-0.7f, 0.1f, -0.2f, -0.3f, 0, 0, 0, {}}},
        {"grim", {-0.9f, -0.3f, -0.4f, -0.6f, 0, 0, 0, {0, 0.1f}}},
        {"kind", {0.3f, 0.1f, -0.1f, 0.6f, 0, 0, 0, {}}},
        {"smile", {0.15f, 0.3f, 0, 0.9f, 0, 0.25f, 0, {}}},
        {"grin", {-0.3f, 0.5f, -0.15f, 1.1f, 0.1f, 0.75f, 0.2f, {}}},
        {"laugh", {0.3f, 0.5f, -0.6f, 1.2f, 0.75f, 0.7f, 0, {}}},
        {"sly", {-0.5f, 0.6f, -0.45f, 0.65f, 0, 0, 0.3f, {0.5f, 0}}},
        {"scorn", {-0.4f, 0.7f, -0.5f, -0.5f, 0, 0, 0.8f, {0.15f, -0.3f}}},
        {"fury", {-1.3f, 0.4f, 0.2f, -0.25f, 0.45f, 1.3f, 1, {}}},
        {"shout", {-0.9f, 0.3f, 0.2f, -0.1f, 1, 0.75f, 0.4f, {}}},
        {"grief", {1.1f, -0.7f, -0.45f, -0.9f, 0, 0, 0, {0, -0.5f}}},
        {"fear", {1.1f, 0.2f, 0.9f, -0.6f, 0.4f, 0.25f, 0, {0.25f, 0}}},
        {"awe", {0.7f, 0.7f, 0.7f, 0, 0.4f, 0, 0, {0, 0.45f}}},
        {"doubt", {0.1f, 0.8f, -0.1f, -0.35f, 0, 0, 0.2f, {0.45f, 0.1f}}},
        {"weary", {0.5f, -0.4f, -0.6f, -0.4f, 0, 0, 0, {0, -0.3f}}},
        {"pain", {0.4f, -0.5f, -0.85f, -0.6f, 0.25f, 0.9f, 0.5f, {}}},
        {"dream", {0.3f, 0.3f, -0.55f, 0.2f, 0, 0, 0, {0.2f, 0.4f}}},
        {"closed", {0.1f, 0, -2.6f, 0.1f, 0, 0, 0, {}}},
    };
    // The table is const, so a lookup cannot add an empty entry by accident, as indexing a map
    // would.
    const auto found = all.find(name);
    // A misspelt name stops the work here and is named in the message, instead of giving a blank
    // face.
    if (found == all.end()) throw std::runtime_error("unknown mien " + name);
    return found->second;
}

// Named fields must stand in the order in which Pose declares them, or the code does not compile.
// A name entered twice would silently keep the later pose. In every pose but roar the first number
// of head runs against the first of turn, as in guard with 24 and -20.
static std::map<std::string, Pose> poses() {
    std::map<std::string, Pose> all;
    // The plainest entry: both arms, the blades and the legs stay at their defaults.
    all["stand"] = {.turn = {18, 0, 0}, .head = {-12, 0, 0}};
    // Blade vectors give a direction and are not of length one; this one is about 1.16 long.
    all["guard"] = {.turn = {24, -4, 0},
                    .head = {-20, -2, 0},
                    .hand = {-1.0f, -2.3f, 1.7f},
                    .blade = {0.55f, 1, 0.2f},
                    .other = {1.3f, -2.2f, 1.6f},
                    .otherBlade = {-0.2f, 1, 0.1f},
                    .legs = {0.7f, 0.7f, 0.3f}};
    // The second number of hand is above zero only here, in smash and in raise; the other poses
    // that set it keep it negative.
    all["strike"] = {.turn = {-22, -6, 6},
                     .head = {16, -4, -4},
                     .hand = {-2.5f, 1.3f, 0},
                     .blade = {0.9f, 0.75f, 0.1f},
                     .other = {1.7f, -1.3f, 1.9f},
                     .otherBlade = {0.1f, 1, 0.1f},
                     .legs = {0.9f, 1.2f, 0.5f}};
    // With both set, as here and in lean, no place is given for the other hand, so a change to
    // hand needs no second one.
    all["smash"] = {.turn = {8, 4, 0},
                    .head = {-4, -8, 0},
                    .hand = {-1.5f, 2.3f, 0.2f},
                    .blade = {0.75f, 0.6f, -0.3f},
                    .both = true,
                    .legs = {1, 0.8f, 0.5f}};
    // Here and in stride the third number of other is negative, against the positive one of hand:
    // one arm goes forward and the other back.
    all["thrust"] = {.turn = {-34, -8, 4},
                     .head = {26, 2, -4},
                     .hand = {-1.3f, -1.1f, 2.6f},
                     .blade = {0.75f, 0.35f, 0.55f},
                     .other = {2.2f, -1.9f, -0.4f},
                     .otherBlade = {0.2f, 1, 0},
                     .legs = {0.4f, 1.6f, 0.7f}};
    all["shoulder"] = {.turn = {20, 2, -3},
                       .head = {-14, 2, 4},
                       .hand = {-1.5f, -1.5f, 1.15f},
                       .blade = {-0.5f, 0.9f, -0.7f},
                       .other = {1.55f, -3.5f, 0.8f}};
    all["lean"] = {.turn = {24, -4, -5},
                   .head = {-22, -2, 6},
                   .hand = {-2.0f, -1.8f, 1.5f},
                   .blade = {-0.1f, 1, 0.05f},
                   .both = true};
    // The head has by far the strongest turn of the table, -70 against a body turn of 16, so it
    // does not merely make up for the body.
    all["draw"] = {.turn = {16, 0, 0},
                   .head = {-70, 0, 3},
                   .hand = {-3.2f, -1.0f, 1.9f},
                   .blade = {-0.3f, 1, 0.1f},
                   .other = {-0.1f, -1.5f, 1.6f},
                   .otherBlade = {-0.9f, 0, 0.35f},
                   .legs = {0.9f, 0.2f, 0.1f}};
    // Leaves out blade but sets otherBlade, so only the second of the two directions departs from
    // its default.
    all["cast"] = {.turn = {14, 3, 3},
                   .head = {-6, 2, -4},
                   .hand = {-1.9f, -2.2f, 1.1f},
                   .other = {2.1f, 0.15f, 1.2f},
                   .otherBlade = {0.25f, 1, 0.1f},
                   .open = true,
                   .legs = {0.5f, 0.5f, 0.1f}};
    all["offer"] = {.turn = {-16, 0, 0},
                    .head = {10, -3, -4},
                    .hand = {-1.9f, -2.6f, 0.9f},
                    .other = {1.15f, -1.9f, 2.1f},
                    .otherBlade = {0.25f, 0.1f, 1},
                    .open = true};
    all["show"] = {.turn = {-8, 0, 0},
                   .head = {6, -4, -3},
                   .hand = {-1.9f, -2.6f, 1.2f},
                   .other = {1.9f, -2.25f, 1.7f},
                   .otherBlade = {0.4f, 1, 0}};
    all["hold"] = {.turn = {10, 0, 0},
                   .head = {-8, -5, 3},
                   .hand = {-1.15f, -1.75f, 2.0f},
                   .blade = {-0.1f, 1, 0},
                   .other = {1.7f, -3.2f, 1.0f}};
    all["bless"] = {.turn = {12, 4, 0},
                    .head = {-6, 4, 3},
                    .hand = {-1.8f, -2.4f, 1.2f},
                    .other = {1.35f, -0.3f, 1.8f},
                    .otherBlade = {-0.1f, 1, 0.15f},
                    .open = true};
    // The hands mirror each other at 0.16 to either side of the middle and share height, depth and
    // direction. Move one and the other has to follow, or they come apart.
    all["pray"] = {.turn = {20, -4, 0},
                   .head = {-12, -16, 4},
                   .hand = {-0.16f, -1.55f, 1.55f},
                   .blade = {0, 1, 0.2f},
                   .other = {0.16f, -1.55f, 1.55f},
                   .otherBlade = {0, 1, 0.2f},
                   .open = true,
                   .empty = true};
    all["read"] = {.turn = {-18, -4, 0},
                   .head = {12, -20, 0},
                   .hand = {-1.3f, -2.4f, 1.6f},
                   .blade = {0.2f, 1, 0.3f},
                   .other = {0.75f, -2.0f, 1.9f},
                   .otherBlade = {0.1f, 0.8f, -0.4f}};
    all["point"] = {.turn = {-20, 0, 3},
                    .head = {22, 2, -3},
                    .hand = {-2.0f, -2.5f, 0.8f},
                    .other = {2.5f, -0.4f, 1.8f},
                    .otherBlade = {0.8f, 0.15f, 0.5f},
                    .open = true};
    all["think"] = {.turn = {-20, -3, 2},
                    .head = {14, -6, 6},
                    .hand = {-1.0f, -2.6f, 1.4f},
                    .blade = {0.4f, 1, 0.2f},
                    .other = {0.5f, -1.1f, 1.3f},
                    .otherBlade = {-0.5f, 0.8f, -0.1f}};
    // The signs of the first numbers are swapped here: hand lies at 0.45 and other at -0.45, so
    // each arm reaches over to the far side. The small differences in height and depth, -2.0
    // against -2.15 and 1.15 against 1.25, keep the forearms from lying in one place.
    all["cross"] = {.turn = {14, 4, 0},
                    .head = {-10, 2, 0},
                    .hand = {0.45f, -2.0f, 1.15f},
                    .blade = {0.2f, 1, 0},
                    .other = {-0.45f, -2.15f, 1.25f},
                    .otherBlade = {0, 1, 0},
                    .empty = true};
    all["hips"] = {.turn = {-20, 3, -4},
                   .head = {16, 2, 5},
                   .hand = {-1.9f, -2.4f, 1.0f},
                   .other = {1.25f, -3.75f, 0.45f},
                   .otherBlade = {0, 0.3f, 1}};
    // The only pose that sets hips. The second number of head, 20, takes back most of the -26 in
    // turn, and the third cancels its -8 entirely.
    all["crouch"] = {.turn = {26, -26, -8},
                     .head = {-20, 20, 8},
                     .hand = {-1.7f, -1.7f, 1.9f},
                     .blade = {0.45f, 0.75f, 0.6f},
                     .other = {1.6f, -1.9f, 1.9f},
                     .otherBlade = {-0.35f, 0.8f, 0.5f},
                     .hips = 35,
                     .legs = {1, 0.8f, 1.1f}};
    // The strongest body turn of all, 48, is nearly undone by the head's -44.
    all["lurk"] = {.turn = {48, -10, -6},
                   .head = {-44, 4, 8},
                   .hand = {-1.3f, -1.7f, 1.5f},
                   .blade = {0.25f, 0.9f, 0.2f},
                   .other = {1.4f, -2.2f, 1.3f},
                   .legs = {0.4f, 0.6f, 0.6f}};
    // The one pose with no first turn for the body, so that the arms spread almost evenly, at 2.6
    // to either side.
    all["roar"] = {.turn = {0, 8, 0},
                   .head = {8, 4, 4},
                   .hand = {-2.6f, -0.9f, 1.3f},
                   .blade = {-0.25f, 1, 0.2f},
                   .other = {2.6f, -0.8f, 1.3f},
                   .otherBlade = {0.25f, 1, 0.3f},
                   .open = true,
                   .legs = {1.1f, 0.3f, 0.5f}};
    // The hands are level and mirrored at 0.75, so that a load can rest on both; otherBlade points
    // mainly along the third axis instead of the second.
    all["carry"] = {.turn = {12, -2, 0},
                    .head = {-8, -8, 0},
                    .hand = {-0.75f, -2.3f, 1.7f},
                    .blade = {0.2f, 1, 0.1f},
                    .other = {0.75f, -2.3f, 1.7f},
                    .otherBlade = {0, 0.2f, 1},
                    .open = true};
    all["salute"] = {.turn = {16, 3, 0},
                     .head = {-12, 4, 0},
                     .hand = {-1.35f, -1.6f, 1.5f},
                     .blade = {-0.1f, 1, 0.05f},
                     .other = {1.7f, -3.7f, 0.4f}};
    all["raise"] = {.turn = {-10, 6, 5},
                    .head = {4, 8, -4},
                    .hand = {-1.9f, 1.7f, 0.6f},
                    .blade = {0.15f, 1, 0},
                    .other = {1.6f, -2.8f, 1.0f},
                    .legs = {0.8f, 0.6f, 0.1f}};
    // The third number of legs is 2 here, while no other pose goes beyond 1.1.
    all["sit"] = {.turn = {16, 0, -4},
                  .head = {-12, -2, 5},
                  .hand = {-1.8f, -3.2f, 1.9f},
                  .other = {1.5f, -3.9f, 2.0f},
                  .otherBlade = {0, 0.2f, 1},
                  .open = true,
                  .legs = {0.8f, 0, 2}};
    all["stride"] = {.turn = {30, -5, 0},
                     .head = {-16, 3, 0},
                     .hand = {-2.0f, -2.6f, 1.3f},
                     .blade = {-0.2f, 1, 0.4f},
                     .other = {1.6f, -3.3f, -0.9f},
                     .legs = {0.2f, 1.7f, 0.3f}};
    return all;
}

const Pose& pose(const std::string& name) {
    // The helper runs only for this first initialisation, which the language guards when several
    // threads arrive together.
    static const std::map<std::string, Pose> all = poses();
    const auto found = all.find(name);
    if (found == all.end()) throw std::runtime_error("unknown pose " + name);
    return found->second;
}
