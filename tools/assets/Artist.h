#pragma once

#include "Figures.h"

#include <vector>

using Points = std::vector<Point>;

void unite(Field& all, const Field& one);

// Draws one person, from what lies behind to what hangs in front.
class Artist {
public:
    Artist(Relief& relief, const Person& person, const IconBook& icons, Point head, float size, int width, int height,
           Dice& dice);
    void draw();

private:
    void weapon();
    void wings();
    void hairBehind();
    void snakes();
    void body();
    void folds(const Field& cloth, float broad);

    void face();
    void eye(float side, Colour dark);
    void horns();
    void hairInFront();
    void beard();
    void headgear();

    void otherFace();
    void wolf();
    void bull();

    // From the head's own units (1 from its middle to its crown) to the canvas.
    Point at(Point p) const;
    // Points on the face's front move when it turns, the far side closes up.
    Point onFace(Point p) const;
    // The body stands still when the head tilts.
    Point onBody(Point p) const;

    Field shape(const Points& points, Point (Artist::*place)(Point) const, bool mirror = false,
                bool sharp = false) const;
    Field line(Points points, float thick, Point (Artist::*place)(Point) const) const;
    Field dot(Point p, float radius) const;
    // An outline whose edge breaks into locks or tufts.
    Points ragged(const Points& outline, float depth, int pieces);

    void soften(const Field& mask, float radius, Colour colour, float strength);
    void strands(const Field& inside, Point from, float spread, float length, int count, float thick);
    Material tone(const std::string& name, float brightness = 1) const;

    Relief& relief;
    const Person& who;
    const IconBook& icons;
    Point head;
    float size;  // half the height of the head
    int w, h;
    Dice& dice;
    float tilt;
};
