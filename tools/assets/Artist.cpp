#include "Artist.h"

void unite(Field& all, const Field& one) {
    for (size_t i = 0; i < all.pixels.size(); i++) all.pixels[i] = std::max(all.pixels[i], one.pixels[i]);
}

Artist::Artist(Relief& r, const Person& person, const IconBook& book, Point middle, float height, int width, int tall,
               Dice& chance)
    : relief(r),
      who(person),
      icons(book),
      head(middle),
      size(height * 0.5f),
      w(width),
      h(tall),
      dice(chance),
      tilt(dice.between(-0.085f, 0.085f)) {}

void Artist::draw() {
    wings();
    weapon();
    hairBehind();
    body();
    if (who.face.empty()) {
        face();
        beard();
        hairInFront();
    } else {
        otherFace();
    }
    headgear();
}

Point Artist::at(Point p) const {
    const Point q = Point(p.x * std::cos(tilt) - p.y * std::sin(tilt), p.x * std::sin(tilt) + p.y * std::cos(tilt));
    return head + q * size;
}

Point Artist::onFace(Point p) const {
    const float round = 1 - p.x * p.x;
    return at({p.x * (1 - 0.16f * std::abs(who.turn)) + who.turn * 0.2f * round, p.y});
}

Point Artist::onBody(Point p) const { return head + Point(p.x, p.y - 0.14f) * size; }

Field Artist::shape(const Points& points, Point (Artist::*place)(Point) const, bool mirror, bool sharp) const {
    Curve curve{points, sharp};
    if (mirror) curve = curve.mirrored();
    for (Point& p : curve.points) p = (this->*place)(p);
    return drawn(curve, w, h);
}

Field Artist::line(Points points, float thick, Point (Artist::*place)(Point) const) const {
    for (Point& p : points) p = (this->*place)(p);
    return stroke(points, thick * size, w, h);
}

Field Artist::dot(Point p, float radius) const {
    const Point c = onFace(p);
    return disc(w, h, {w * 0.5f + c.x * h, c.y * h}, radius * size * h);
}

void Artist::soften(const Field& mask, float radius, Colour colour, float strength) {
    relief.tint(blurred(mask, radius * size * h), colour, strength);
}

Points Artist::ragged(const Points& outline, float depth, int pieces) {
    Points result;
    for (size_t i = 0; i < outline.size(); i++) {
        const Point a = outline[i], b = outline[(i + 1) % outline.size()];
        const Point along = b - a, out = glm::normalize(Point(along.y, -along.x) + Point(1e-5f));
        for (int k = 0; k < pieces; k++) {
            const float t = (float(k) + dice.between(0.2f, 0.5f)) / float(pieces);
            result.push_back(a + along * (float(k) / float(pieces)));
            result.push_back(a + along * t + out * depth * dice.between(0.4f, 1.2f) + Point(0, depth * 0.5f));
        }
    }
    return result;
}

void Artist::strands(const Field& inside, Point from, float spread, float length, int count, float thick) {
    Field lines(w, h);
    for (int i = 0; i < count; i++) {
        const float u = (float(i) + dice.unit()) / float(count) * 2 - 1, wave = dice.between(-0.12f, 0.12f);
        const Points path = {from + Point(u * spread * 0.25f, 0), from + Point(u * spread * 0.8f, length * 0.22f),
                             from + Point(u * spread * 1.05f + wave, length * 0.6f),
                             from + Point(u * spread * 0.95f - wave, length)};
        const Field one = line(path, thick * dice.between(0.5f, 1.3f), &Artist::at);
        unite(lines, one);
    }
    relief.carve(common(lines, inside), 0.0035f, 0.4f);
}

Material Artist::tone(const std::string& name, float brightness) const {
    Material made = material(name);
    made.colour *= brightness;
    return made;
}
