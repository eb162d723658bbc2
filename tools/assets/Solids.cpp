/*
 * Builds bodies out of distance functions and casts rays at them to fill a Relief. The small
 * makers return closures that wrap one another, and a Solid keeps such bodies as parts, each with
 * its finish. Once the parts are in, measure() finds surface points and lays out the cells, which
 * distance() needs and fills on demand. cast() then goes over the canvas in tiles: freeWay() tells
 * how far a whole tile's rays run free, look() marches each pixel on from there and adds the
 * planes, and shade() finds light and openness. Eye reckons in the viewer's space and turns places
 * back into the body's.
 */
#include "Solids.h"

#include <algorithm>
#include <memory>

constexpr int GRID = 288;
constexpr float EYE = 3.1f;  // how far away the viewer stands

// Takes the depth outside the mask minus the depth inside it, so the sign changes at the edge.
// Dividing by the width turns pixels into parts of the picture, and the blur smooths the steps
// that pixels leave in the distances.
Field signedDistance(const Field& mask) {
    const Field inside = depthInside(mask);
    Field far = depthInside(inverse(mask));
    for (size_t i = 0; i < far.pixels.size(); i++)
        far.pixels[i] = (far.pixels[i] - inside.pixels[i]) / float(far.width);
    return blurred(far, 1.7f);
}

Outline::Outline(const Field& mask) : far(signedDistance(mask)) {}
Outline::Outline(const Curve& curve) : Outline(drawn(curve, GRID, GRID)) {}

// The origin is the picture's middle and pixel centres lie at whole numbers, hence the half: with
// 288 pixels, p = 0 falls on 143.5. Beyond the picture the value at its nearest border is taken
// and the way back to that border added.
float Outline::distance(Point p) const {
    const Point at = p * float(far.width) + float(far.width) * 0.5f - 0.5f,
                inside = glm::clamp(at, Point(0), Point(far.width - 1.001f));
    return far.sample(inside.x, inside.y) + glm::length(at - inside) / float(far.width);
}

// Rolls first, then pitches, then yaws. It is a pure rotation, so its transpose is its inverse, on
// which moved(), fitted() and Eye rely.
glm::mat3 turned(glm::vec3 degrees) {
    const glm::vec3 a = glm::radians(degrees), c = glm::cos(a), s = glm::sin(a);
    const glm::mat3 yaw(c.x, 0, -s.x, 0, 1, 0, s.x, 0, c.x), pitch(1, 0, 0, 0, c.y, s.y, 0, -s.y, c.y),
        roll(c.z, s.z, 0, -s.z, c.z, 0, 0, 0, 1);
    return yaw * pitch * roll;
}

Body ball(Vector centre, float radius) {
    return [=](const Vector& p) { return glm::length(p - centre) - radius; };
}
// t is the nearest place on the axis, from 0 at a to 1 at b, and the radius is mixed by it. The
// ends must differ, since the squared length divides.
Body rod(Vector a, Vector b, float ra, float rb) {
    const Vector along = b - a;
    const float length2 = glm::dot(along, along);
    return [=](const Vector& p) {
        const float t = glm::clamp(glm::dot(p - a, along) / length2, 0.f, 1.f);
        return glm::length(p - a - along * t) - glm::mix(ra, rb, t);
    };
}
Body block(Vector centre, Vector half, float rounding) {
    return [=](const Vector& p) {
        const Vector out = glm::abs(p - centre) - half + rounding;
        return glm::length(glm::max(out, 0.f)) + std::min(std::max(out.x, std::max(out.y, out.z)), 0.f) - rounding;
    };
}
// Splits the way from the centre into height along the axis and distance from it, so the ring
// becomes a circle in that plane. The axis must have length 1.
Body ring(Vector centre, float radius, float thick, Vector axis) {
    return [=](const Vector& p) {
        const float along = glm::dot(p - centre, axis), out = glm::length(p - centre - axis * along);
        return glm::length(Point(out - radius, along)) - thick;
    };
}
// The distance from the y axis serves as the outline's x, so only its right half is read. Its y is
// negated because pictures count downwards. The outline is shared, so copies of the body do not
// copy its field.
Body lathed(Outline outline) {
    return [outline = std::make_shared<Outline>(std::move(outline))](const Vector& p) {
        return outline->distance({glm::length(Point(p.x, p.z)), -p.y});
    };
}
// `deep` goes from 0 at the rim to 1 at `taper` inside it, and sets the half thickness there. With
// thick 0.1 and deep 0.5, Sharp gives 0.053 and Round about 0.09, while Flat stays at 0.1. The
// factors 0.9 and 0.75 shorten the estimate, because sloping faces lie nearer than a straight
// measure along z tells.
Body cutOut(Outline outline, float thick, Edge edge, float taper) {
    return [=, outline = std::make_shared<Outline>(std::move(outline))](const Vector& p) {
        const float out = outline->distance({p.x, -p.y}), deep = glm::clamp(-out / taper, 0.f, 1.f);
        const float half = edge == Edge::Flat    ? thick
                           : edge == Edge::Sharp ? thick * (0.06f + 0.94f * deep)
                                                 : thick * (0.25f + 0.75f * std::sqrt(deep * (2 - deep)));
        const float over = std::abs(p.z) - half;
        return out > 0 && over > 0 ? glm::length(Point(out, over)) * 0.9f : std::max(out, over * 0.75f);
    };
}
// Takes the place back into the body's own space instead of moving the body. Distances there are
// smaller by `scale` and must be multiplied again: a ball of radius 0.5 at scale 2, asked 3 away,
// gives (1.5 - 0.5) * 2 = 2.
Body moved(Body body, Vector by, glm::vec3 turn, float scale) {
    return [=, back = glm::transpose(turned(turn)), body = std::move(body)](const Vector& p) {
        return body(back * (p - by) / scale) * scale;
    };
}
Body without(Body body, Body removed) {
    return [=, body = std::move(body), removed = std::move(removed)](const Vector& p) {
        return std::max(body(p), -removed(p));
    };
}
// Where both distances are equal the joint is filled by a quarter of `softness`; where they differ
// by `softness` or more it is the plain minimum. Softness 0.1 and twice 0.05 give 0.025. Softness
// must be above 0, as it divides.
Body joined(Body a, Body b, float softness) {
    return [=, a = std::move(a), b = std::move(b)](const Vector& p) {
        const float x = a(p), y = b(p), h = std::max(softness - std::abs(x - y), 0.f) / softness;
        return std::min(x, y) - h * h * softness * 0.25f;
    };
}
// A positive amount sends the ends back by amount * x * x. The shear stretches distances, so they
// are shortened, by half at most: amount 0.4 multiplies them by 0.8.
Body bent(Body body, float amount) {
    return [=, body = std::move(body)](const Vector& p) {
        return body({p.x, p.y, p.z + amount * p.x * p.x}) * (1 - 0.5f * std::min(std::abs(amount), 1.f));
    };
}

void Solid::add(Body body, const Material& made) {
    add(std::move(body), [made](const Vector&) { return made; });
}

// The finish is asked in the part's own space, so its pattern travels with the body. Surface
// points must be copied here, because measure() passes over parts whose reach is known. `other`
// must not be this solid, since `parts` grows during the walk.
void Solid::add(const Solid& other, Vector by, glm::vec3 turn, float scale) {
    const glm::mat3 there = turned(turn), back = glm::transpose(there);
    for (const Part& part : other.parts)
        parts.push_back({moved(part.body, by, turn, scale),
                         [=, finish = part.finish](const Vector& p) { return finish(back * (p - by) / scale); },
                         by + there * part.middle * scale, part.reach * scale});
    for (const Vector& p : other.surface) surface.push_back(by + there * p * scale);
}

// Points of the surface within a cube, found by halving it where it may hold some.
static void search(const Body& body, Vector middle, float half, std::vector<Vector>& found) {
    const float d = body(middle);
    // From its middle to a corner a cube measures 1.733 times `half`, so a surface farther away
    // than this cannot touch it. This holds only while bodies never overstate their distance.
    if (std::abs(d) > half * 1.75f) return;
    if (half > 0.03f) {
        for (int corner = 0; corner < 8; corner++)
            search(body, middle + half * (Vector(corner & 1, (corner >> 1) & 1, corner >> 2) - 0.5f), half * 0.5f,
                   found);
        return;
    }
    // In the smallest cubes, 0.025 to each side, the slope is taken from three short steps and the
    // middle is moved onto the surface along it. Dividing by steep / 0.004 corrects bodies whose
    // distance grows too slowly: d = 0.015 at slope 0.75 moves 0.02. Where the slope is nearly
    // flat the direction means little and the point is dropped.
    const Vector slope(body(middle + Vector(0.004f, 0, 0)) - d, body(middle + Vector(0, 0.004f, 0)) - d,
                       body(middle + Vector(0, 0, 0.004f)) - d);
    const float steep = glm::length(slope);
    if (steep > 0.0015f) found.push_back(middle - slope / steep * (d / (steep / 0.004f)));
}

// Must run again after further parts are added, since the cells hold part numbers and are emptied
// here. Parts are searched for in the cube from -0.8 to 0.8. The 0.03 added to each reach allows
// for surface between the points found, and the cells extend 0.25 beyond the whole ball.
void Solid::measure() {
    for (Part& part : parts) {
        if (part.reach >= 0) continue;  // known already
        std::vector<Vector> points;
        search(part.body, Vector(0), 0.8f, points);
        Vector low(9), high(-9);
        for (const Vector& p : points) low = glm::min(low, p), high = glm::max(high, p);
        part.middle = points.empty() ? Vector(0) : (low + high) * 0.5f;
        part.reach = 0;
        for (const Vector& p : points) part.reach = std::max(part.reach, glm::length(p - part.middle) + 0.03f);
        surface.insert(surface.end(), points.begin(), points.end());
    }
    reach = 0;
    for (const Vector& p : surface) reach = std::max(reach, glm::length(p) + 0.03f);
    span = 2 * (reach + 0.25f);
    cells.assign(CELLS * CELLS * CELLS, {});
}

// An empty list marks a cell not yet looked into. From the cell's middle to any place in it a
// distance changes by at most `half`, so a part can be nearest somewhere in the cell only if it is
// within two halves of the nearest at the middle. The ball around a part rules it out before its
// costlier body is asked.
const Solid::Cell& Solid::cellAt(glm::ivec3 at) const {
    Cell& cell = cells[size_t((at.z * CELLS + at.y) * CELLS + at.x)];
    if (!cell.parts.empty()) return cell;
    const float half = span / CELLS * 0.8661f;  // from a cell's middle to its corner
    const Vector middle = (Vector(at) + 0.5f) * (span / CELLS) - span * 0.5f;
    float nearest = 1e9f;
    std::vector<std::pair<float, uint16_t>> near;
    for (size_t i = 0; i < parts.size(); i++) {
        if (glm::length(middle - parts[i].middle) - parts[i].reach > nearest + 2 * half) continue;
        near.push_back({parts[i].body(middle), uint16_t(i)});
        nearest = std::min(nearest, near.back().first);
    }
    cell.least = nearest - half;
    for (const auto& [far, i] : near)
        if (far <= nearest + 2 * half) cell.parts.push_back(i);
    return cell;
}

float Solid::distance(const Vector& p, size_t* nearestPart) const {
    const Vector at = (p / span + 0.5f) * float(CELLS);
    const glm::ivec3 i(at);
    // The conversion to whole numbers cuts towards zero, so -0.5 would land in cell 0; hence the
    // test of `at` itself for the lower side.
    const bool inside = at.x >= 0 && at.y >= 0 && at.z >= 0 && i.x < CELLS && i.y < CELLS && i.z < CELLS;
    if (!inside) return std::max(glm::length(p) - reach, 0.02f);
    const Cell& cell = cellAt(i);
    // Far from the surface the cell's lower bound is enough for marching. Neither this nor the
    // return above sets nearestPart, so callers give it a value beforehand.
    if (cell.least > 0.2f) return cell.least;
    float nearest = 1e9f;
    for (const uint16_t k : cell.parts)
        if (glm::length(p - parts[k].middle) - parts[k].reach >= nearest)
            continue;
        else if (const float d = parts[k].body(p); d < nearest) {
            nearest = d;
            if (nearestPart) *nearestPart = k;
        }
    return nearest;
}

// Uses the points found by measure(), so without any it returns -1. The direction should have
// length 1.
float Solid::extent(Vector direction) const {
    float most = -1;
    for (const Vector& p : surface) most = std::max(most, glm::dot(p, direction));
    return most;
}

// The longer of width and height fills the size, and the 0.3 keeps tiny bodies from being blown
// up. With right 0.4, left 0.2, up 0.5, down 0.1 and size 0.9, the scale is 1.5 and the centre
// moves 0.15 left and 0.3 down, which brings the middle of the extent to the wanted spot.
Aspect fitted(const Solid& solid, const glm::mat3& turn, Point centre, float size) {
    const glm::mat3 back = glm::transpose(turn);
    const auto reach = [&](Vector towards) { return solid.extent(back * towards); };
    const float right = reach({1, 0, 0}), left = reach({-1, 0, 0}), up = reach({0, 1, 0}), down = reach({0, -1, 0});
    Aspect aspect{centre, size / std::max(std::max(right + left, up + down), 0.3f), turn, {}, {}};
    aspect.centre += Point(left - right, up - down) * 0.5f * aspect.size;
    return aspect;
}

namespace {

struct Eye {
    const Solid& solid;
    const Aspect& aspect;
    glm::mat3 back = glm::transpose(aspect.turn);

    float distance(const Vector& p, size_t* part = nullptr) const { return solid.distance(back * p, part); }

    // From where to where a ray runs through the ball around the body.
    std::optional<Point> within(const Vector& from, const Vector& along) const {
        // `middle` is where the ray passes nearest to the origin, provided `along` has length 1.
        // From 3.1 straight at a ball of reach 0.8 the span is 2.3 to 3.9.
        const float middle = -glm::dot(from, along), miss2 = glm::dot(from, from) - middle * middle,
                    reach2 = solid.reach * solid.reach;
        if (miss2 >= reach2) return {};
        const float half = std::sqrt(reach2 - miss2);
        if (middle + half <= 0) return {};
        return Point(std::max(middle - half, 0.f), middle + half);
    }
    // Marches towards the light and keeps the narrowest passage relative to the way gone, which
    // gives shadows soft edges: passing 0.05 from the body after 0.9 leaves 0.5. The start is
    // lifted off the surface so that it does not shade itself.
    float lightAt(const Vector& p, const Vector& normal) const {
        if (!aspect.light) return 1;
        const Vector from = p + normal * 0.014f;
        const auto span = within(from, *aspect.light);
        if (!span) return 1;
        float light = 1;
        float t = std::max(span->x, 0.01f);
        for (int i = 0; i < 16 && t < span->y && light > 0.02f; i++) {
            const float d = distance(from + *aspect.light * t);
            light = std::min(light, 9 * d / t);
            t += glm::clamp(d, 0.02f, 0.2f);
        }
        light = glm::clamp(light, 0.f, 1.f);
        return light * light * (3 - 2 * light);
    }
    // Asks at three heights above the surface how much nearer the body is than that height. Free
    // ground gives 1, and corners and hollows go down to 0.12. Only the body is asked, not the
    // planes.
    float openAt(const Vector& p, const Vector& normal) const {
        if (glm::length(p) > solid.reach + 0.3f) return 1;
        float closed = 0, weight = 1;
        for (float far : {0.03f, 0.09f, 0.2f}) {
            closed += weight * std::max(far - distance(p + normal * far), 0.f) / far;
            weight *= 0.7f;
        }
        return glm::clamp(1 - 0.42f * closed, 0.12f, 1.f);
    }
    // Four corners of a tetrahedron give the slope with fewer samples than a pair on each axis.
    // The tiny z keeps a zero sum from being normalized and makes it face the viewer.
    Vector normalAt(const Vector& p) const {
        constexpr float E = 0.005f;
        Vector sum(0);
        for (const Vector corner : {Vector(1, -1, -1), Vector(-1, -1, 1), Vector(-1, 1, -1), Vector(1, 1, 1)})
            sum += corner * distance(p + corner * E);
        return glm::normalize(sum + Vector(0, 0, 1e-9f));
    }

    // The normal comes from height differences to the right and to the near side, so `rough` must
    // not be 0. With rough 0.06 a rise of 0.1 over one step tilts it by 45 degrees. Hollows are
    // darkened to 0.45 and peaks brightened to 1.2.
    static Relief::Glimpse lie(const Plane& plane, Point spot) {
        constexpr float STEP = 0.006f;
        spot *= plane.detail;
        const auto height = [&](Point p) { return plane.ground.height(p, plane.seed); };
        const float here = height(spot), toRight = height(spot + Point(STEP, 0)), near = height(spot + Point(0, STEP));
        Relief::Glimpse seen;
        seen.normal = plane.turn * glm::normalize(Vector(here - toRight, STEP / plane.ground.rough, here - near));
        seen.made = plane.ground.made;
        seen.made.colour *= 0.45f + 0.75f * here;
        return seen;
    }

    // How far all rays run free that pass within `wide` of a point; nothing when all of them miss the body.
    std::optional<float> freeWay(Point at, float wide) const {
        const Vector eye(0, 0, EYE), along = glm::normalize(Vector(at, 0) - eye);
        // Rays spread with distance, so the width is taken where the ball ends behind the canvas
        // plane. Each step below is at least half of it, so the march ends.
        wide *= (EYE + solid.reach) / EYE;
        const float middle = -glm::dot(eye, along), miss = std::sqrt(glm::dot(eye, eye) - middle * middle);
        if (miss > solid.reach + wide) return {};
        float t = middle - solid.reach - wide;
        while (t < middle + solid.reach + wide) {
            const float d = distance(eye + along * t) - wide;
            if (d < wide * 0.5f) return t;
            t += d;
        }
        return {};
    }

    // An empty `start` means that the body is missed and only planes can be seen. Cover is full up
    // to half a pixel from the surface and fades to a half at one pixel, which softens the
    // outline.
    Relief::Glimpse look(Point at, float pixel, std::optional<float> start) const {
        const Vector eye(0, 0, EYE), along = glm::normalize(Vector(at, 0) - eye);
        Relief::Glimpse seen;
        Vector place;
        if (const auto span = start ? within(eye, along) : std::nullopt) {
            float t = std::max(span->x, *start), d = 1;
            for (int i = 0; i < 70 && t < span->y; i++) {
                d = distance(eye + along * t);
                if (d < pixel * 0.5f) break;
                t += d;
            }
            if (d < pixel) {
                place = eye + along * t;
            }
            // What is sunk into the ground is hidden by it.
            const bool sunk = std::any_of(aspect.planes.begin(), aspect.planes.end(), [&](const Plane& plane) {
                return glm::dot(place, plane.turn[1]) < -plane.away - 0.003f;
            });
            if (d < pixel && !sunk) {
                size_t part = 0;
                distance(place, &part);
                seen.cover = glm::clamp(1.5f - d / pixel, 0.f, 1.f);
                seen.normal = normalAt(place);
                seen.made = solid.parts[part].finish(back * place);
                seen.flat = seen.normal;
            }
        }
        if (seen.cover < 1)
            for (const Plane& plane : aspect.planes) {
                const Vector& up = plane.turn[1];
                const float slope = glm::dot(along, up);
                // Rays that run along the plane or away from its upper side never meet it in front
                // of the eye.
                if (slope > -0.004f) continue;
                const Vector p = eye - along * ((plane.away + glm::dot(eye, up)) / slope);
                const Point spot(glm::dot(p, plane.turn[0]), glm::dot(p, plane.turn[2]));
                const float deep = plane.far + spot.y;
                const float cover =
                    plane.edge ? glm::clamp(deep / pixel * 0.4f, 0.f, 1.f) : smooth(0, plane.far * 0.7f, deep);
                // The glimpse with more cover replaces the other whole; nothing is blended here.
                if (cover <= seen.cover) continue;
                place = p;
                seen = lie(plane, spot);
                seen.cover = cover;
                seen.flat = up;
            }
        seen.tall = place.z;
        return seen;
    }

    // How much of the sky and of the light reaches what was seen.
    void shade(Relief::Glimpse& seen, Point at) const {
        // Finds the place again from its height on the ray, so `tall` must still be in the body's
        // units.
        const Vector eye(0, 0, EYE), place = eye + (Vector(at, 0) - eye) * (EYE - seen.tall) / EYE;
        seen.open = openAt(place, seen.flat);
        seen.sun = lightAt(place, seen.flat);
    }
};

}  // namespace

void cast(Relief& relief, const Solid& solid, const Aspect& aspect, int width, int height) {
    const Eye eye{solid, aspect};
    const float unit = aspect.size * float(height);
    const Point middle(float(width) * 0.5f + aspect.centre.x * float(height), aspect.centre.y * float(height));
    // Seen from the eye, the ball looks somewhat larger than its reach, hence the 1.2. With planes
    // the whole canvas is gone over.
    const float around = aspect.planes.empty() ? solid.reach * 1.2f * unit : 1e6f;
    const int left = int(std::max(middle.x - around, 0.f)), right = int(std::min(middle.x + around + 1, float(width))),
              top = int(std::max(middle.y - around, 0.f)), bottom = int(std::min(middle.y + around + 1, float(height)));
    constexpr int TILE = 8;
    const float pixel = 1 / unit;
    const auto onPlane = [&](float x, float y) { return Point(x - middle.x, middle.y - y) * pixel; };
    for (int tileY = top; tileY < bottom; tileY += TILE)
        for (int tileX = left; tileX < right; tileX += TILE) {
            // 0.7072 of the tile's side is half its diagonal, so the circle around its middle
            // holds all its pixels.
            const auto start = eye.freeWay(onPlane(tileX + TILE * 0.5f, tileY + TILE * 0.5f), TILE * 0.7072f * pixel);
            if (!start && aspect.planes.empty()) continue;
            for (int row = tileY; row < std::min(tileY + TILE, bottom); row += 2)
                for (int column = tileX; column < std::min(tileX + TILE, right); column += 2) {
                    // Neighbours on one surface share their shade, which is soft anyway.
                    Relief::Glimpse first;
                    for (int y = row; y < std::min(row + 2, bottom); y++)
                        for (int x = column; x < std::min(column + 2, right); x++) {
                            const Point at = onPlane(x + 0.5f, y + 0.5f);
                            Relief::Glimpse seen = eye.look(at, pixel, start);
                            if (seen.cover <= 0) continue;
                            // Shade is shared only between pixels of similar height and direction,
                            // within about 26 degrees, so that it does not leak across an outline.
                            if (first.cover > 0 && std::abs(first.tall - seen.tall) < 5 * pixel &&
                                glm::dot(first.flat, seen.flat) > 0.9f)
                                seen.open = first.open, seen.sun = first.sun;
                            else
                                eye.shade(seen, at), first = seen;
                            // Into pixels only now, since shade() and the comparison with `first`
                            // need the body's units.
                            seen.tall *= unit;
                            relief.add(x, y, seen);
                        }
                }
        }
}
