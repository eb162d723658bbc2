#pragma once

#include "Picture.h"

#include <map>

// Where a shape lies on the canvas: its centre and size as parts of the canvas' height, x counted from the
// middle and y from the top, then a turn in degrees and whether left and right are swapped.
struct Place {
    Point centre{0, 0.5f};
    float size = 0.8f;
    float turn = 0;
    bool mirrored = false;
};

// The silhouettes from which most pictures are built, by name.
class IconBook {
public:
    explicit IconBook(const std::filesystem::path& icons);
    bool has(const std::string& name) const { return bodies.count(name) > 0; }
    std::vector<std::string> names() const;
    // How much of each pixel the silhouette covers.
    Field drawn(const std::string& name, int width, int height, const Place& place) const;

private:
    std::map<std::string, std::string> bodies;
};

// A box with round corners and a disc, in pixels.
Field box(int width, int height, float left, float top, float right, float bottom, float radius);
Field disc(int width, int height, Point centre, float radius);
// Figures and words for counters, centred.
Field lettering(const std::string& text, int width, int height, Point centre, float size,
                const std::string& font = "League Spartan");
Field inverse(const Field& mask);
Field common(const Field& a, const Field& b);
Field without(const Field& a, const Field& b);

// A smooth closed curve through points that are given like Place::centre.
struct Curve {
    std::vector<Point> points;
    bool sharp = false;  // straight lines instead of a smooth curve

    // The same curve with its mirror image added, so that half a symmetric outline is enough.
    Curve mirrored() const;
};
Field drawn(const Curve& curve, int width, int height);
// An open stroke that is thickest in its middle, like a brush mark.
Field stroke(const std::vector<Point>& points, float thickness, int width, int height, bool tapered = true);
