#pragma once

#include "Relief.h"
#include "Shapes.h"

#include <functional>
#include <optional>

// Bodies in space: x to the right, y up, z towards the viewer. A body is the distance from any place to its
// surface, negative inside; where that is only estimated, it must never be too long.
using Vector = glm::vec3;
using Body = std::function<float(const Vector&)>;
using Finish = std::function<Material(const Vector&)>;  // what the surface is made of there

// From every pixel to the mask's edge, negative inside; the picture is 1 wide.
Field signedDistance(const Field& mask);

// An outline of which bodies are made, 1 wide and high around the origin.
class Outline {
public:
    explicit Outline(const Field& mask);  // a square picture
    // Half the body on the right of the axis is enough for what is turned on a lathe or mirrored.
    explicit Outline(const Curve& curve);
    float distance(Point p) const;

private:
    Field far;
};

Body ball(Vector centre, float radius);
Body rod(Vector from, Vector to, float fromRadius, float toRadius);
Body block(Vector centre, Vector half, float rounding);
Body ring(Vector centre, float radius, float thick, Vector axis = {0, 0, 1});
Body lathed(Outline outline);  // around the y axis
enum class Edge { Round, Sharp, Flat };
Body cutOut(Outline outline, float thick, Edge edge, float taper = 0.06f);  // a plate in the plane of x and y
Body moved(Body body, Vector by, glm::vec3 turn = {}, float scale = 1);     // yaw, pitch and roll in degrees
Body without(Body body, Body removed);
Body joined(Body a, Body b, float softness);
Body bent(Body body, float amount);  // both ends in x go back or come forward

glm::mat3 turned(glm::vec3 yawPitchRoll);

struct Solid {
    struct Part {
        Body body;
        Finish finish;
        Vector middle{0};  // of a ball that holds the part, found by measure()
        float reach = -1;
    };
    std::vector<Part> parts;
    bool headDown = false;        // it stands on its head, or is stuck into things with it
    bool vast = false;            // a building or a ship: the ground is fine beside it
    std::vector<Vector> surface;  // some points of it, found by measure()
    float reach = 0.87f;          // the radius of the ball around the origin that holds it all

    void add(Body body, const Material& made);
    void add(Body body, Finish finish) { parts.push_back({std::move(body), std::move(finish)}); }
    // Adds another body that has been measured.
    void add(const Solid& other, Vector by, glm::vec3 turn = {}, float scale = 1);
    // To be called when all parts are there; then the distance is known fast.
    void measure();
    float distance(const Vector& p, size_t* part = nullptr) const;
    // How far it reaches in a direction.
    float extent(Vector direction) const;

private:
    // Space in cells: which parts can be the nearest there, and how far away all of them are at least. A cell is
    // looked into when it is first asked for.
    struct Cell {
        std::vector<uint16_t> parts;
        float least = 0;
    };
    static constexpr int CELLS = 30;
    const Cell& cellAt(glm::ivec3 at) const;
    mutable std::vector<Cell> cells;
    float span = 0;  // of all cells in a row
};

// The ground, a table or a wall: what it is made of and how high it rises at each place.
struct Ground {
    Material made;
    float (*height)(Point p, uint32_t seed);  // 0 to 1, p in the body's units
    float rough;                              // how high 1 is
};
struct Plane {
    const Ground& ground;
    glm::mat3 turn;     // from the ground's own space (y up) to the viewer's
    float away;         // from the body's middle
    float far = 1.6f;   // where it is lost in the haze
    bool edge = false;  // ends there sharply, as a table does
    uint32_t seed = 1;
    float detail = 1;  // how fine the ground is
};

// Where a body stands before the viewer's eye.
struct Aspect {
    Point centre;  // as in Place
    float size;    // of one unit, as a part of the canvas' height
    glm::mat3 turn{1};
    std::vector<Plane> planes;
    std::optional<Vector> light;  // when known, shadows fall
};
// Turns a body and makes it fill a square of that size, whatever its form.
Aspect fitted(const Solid& solid, const glm::mat3& turn, Point centre, float size);
void cast(Relief& relief, const Solid& solid, const Aspect& aspect, int width, int height);
