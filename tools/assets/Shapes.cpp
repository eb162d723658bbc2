#include "Shapes.h"

#include <cairo.h>
#include <librsvg/rsvg.h>
#include <fstream>
#include <memory>
#include <nlohmann/json.hpp>
#include <stdexcept>

namespace {

struct Surface {
    cairo_surface_t* surface;
    cairo_t* pen;

    Surface(int w, int h, cairo_format_t format)
        : surface(cairo_image_surface_create(format, w, h)), pen(cairo_create(surface)) {}
    Surface(const Surface&) = delete;
    ~Surface() {
        cairo_destroy(pen);
        cairo_surface_destroy(surface);
    }
    // Units of the canvas' height, x from the middle.
    void useUnits(int w, int h) {
        cairo_translate(pen, w * 0.5, 0);
        cairo_scale(pen, h, h);
    }
    Field coverage(int w, int h, int bytesPerPixel, int alphaByte) {
        cairo_surface_flush(surface);
        const unsigned char* bytes = cairo_image_surface_get_data(surface);
        const int stride = cairo_image_surface_get_stride(surface);
        Field field(w, h);
        field.each([&](float& f, int x, int y) { f = bytes[y * stride + x * bytesPerPixel + alphaByte] / 255.f; });
        return field;
    }
};

}  // namespace

IconBook::IconBook(const std::filesystem::path& icons) {
    std::ifstream file(icons);
    if (!file) throw std::runtime_error("no silhouettes at " + icons.string() + "; run fetch-icons");
    const nlohmann::json book = nlohmann::json::parse(file);
    for (const auto& [name, icon] : book.at("icons").items()) bodies[name] = icon.at("body").get<std::string>();
}

std::vector<std::string> IconBook::names() const {
    std::vector<std::string> all;
    for (const auto& [name, body] : bodies) all.push_back(name);
    return all;
}

Field IconBook::drawn(const std::string& name, int width, int height, const Place& place) const {
    const auto body = bodies.find(name);
    if (body == bodies.end()) throw std::runtime_error("unknown silhouette " + name);
    const std::string svg =
        "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 512 512\" color=\"#fff\">" + body->second + "</svg>";
    GError* error = nullptr;
    const std::unique_ptr<RsvgHandle, void (*)(gpointer)> handle(
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(svg.data()), svg.size(), &error), g_object_unref);
    if (!handle) throw std::runtime_error("cannot read silhouette " + name + ": " + error->message);
    Surface canvas(width, height, CAIRO_FORMAT_ARGB32);
    canvas.useUnits(width, height);
    cairo_translate(canvas.pen, place.centre.x, place.centre.y);
    cairo_rotate(canvas.pen, glm::radians(place.turn));
    cairo_scale(canvas.pen, place.mirrored ? -place.size : place.size, place.size);
    const RsvgRectangle unit{-0.5, -0.5, 1, 1};
    if (!rsvg_handle_render_document(handle.get(), canvas.pen, &unit, &error))
        throw std::runtime_error("cannot draw silhouette " + name + ": " + error->message);
    return canvas.coverage(width, height, 4, 3);
}

Field box(int width, int height, float left, float top, float right, float bottom, float radius) {
    const Point middle((left + right) * 0.5f, (top + bottom) * 0.5f),
        half((right - left) * 0.5f, (bottom - top) * 0.5f);
    Field field(width, height);
    field.each([&](float& f, int x, int y) {
        const Point out = glm::abs(Point(x + 0.5f, y + 0.5f) - middle) - half + radius;
        const float far = glm::length(glm::max(out, 0.f)) + std::min(std::max(out.x, out.y), 0.f) - radius;
        f = glm::clamp(0.5f - far, 0.f, 1.f);
    });
    return field;
}
Field disc(int width, int height, Point centre, float radius) {
    return box(width, height, centre.x - radius, centre.y - radius, centre.x + radius, centre.y + radius, radius);
}

Field lettering(const std::string& text, int width, int height, Point centre, float size, const std::string& font) {
    Surface canvas(width, height, CAIRO_FORMAT_A8);
    cairo_select_font_face(canvas.pen, font.c_str(), CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_BOLD);
    cairo_set_font_size(canvas.pen, size);
    cairo_text_extents_t extents;
    cairo_text_extents(canvas.pen, text.c_str(), &extents);
    cairo_move_to(canvas.pen, centre.x - extents.width * 0.5 - extents.x_bearing,
                  centre.y - extents.height * 0.5 - extents.y_bearing);
    cairo_show_text(canvas.pen, text.c_str());
    return canvas.coverage(width, height, 1, 0);
}

template <class Mix>
static Field combined(const Field& a, const Field& b, Mix mix) {
    Field result = a;
    for (size_t i = 0; i < result.pixels.size(); i++) result.pixels[i] = mix(a.pixels[i], b.pixels[i]);
    return result;
}
Field inverse(const Field& mask) {
    return combined(mask, mask, [](float a, float) { return 1 - a; });
}
Field common(const Field& a, const Field& b) {
    return combined(a, b, [](float x, float y) { return x * y; });
}
Field without(const Field& a, const Field& b) {
    return combined(a, b, [](float x, float y) { return x * (1 - y); });
}

Curve Curve::mirrored() const {
    Curve whole = *this;
    for (auto p = points.rbegin(); p != points.rend(); ++p)
        if (std::abs(p->x) > 1e-4f) whole.points.push_back({-p->x, p->y});
    return whole;
}

// A Catmull-Rom curve through the points, as Bézier pieces.
static void trace(cairo_t* pen, const std::vector<Point>& p, bool closed, bool sharp) {
    const int n = int(p.size());
    const auto at = [&](int i) { return closed ? p[size_t((i + n) % n)] : p[size_t(glm::clamp(i, 0, n - 1))]; };
    cairo_move_to(pen, p[0].x, p[0].y);
    for (int i = 0; i < (closed ? n : n - 1); i++) {
        const Point a = at(i), b = at(i + 1), in = (b - at(i - 1)) / 6.f, out = (at(i + 2) - a) / 6.f;
        if (sharp)
            cairo_line_to(pen, b.x, b.y);
        else
            cairo_curve_to(pen, a.x + in.x, a.y + in.y, b.x - out.x, b.y - out.y, b.x, b.y);
    }
    if (closed) cairo_close_path(pen);
}

Field drawn(const Curve& curve, int width, int height) {
    Surface canvas(width, height, CAIRO_FORMAT_A8);
    canvas.useUnits(width, height);
    trace(canvas.pen, curve.points, true, curve.sharp);
    cairo_fill(canvas.pen);
    return canvas.coverage(width, height, 1, 0);
}

Field stroke(const std::vector<Point>& points, float thickness, int width, int height, bool tapered) {
    Surface canvas(width, height, CAIRO_FORMAT_A8);
    canvas.useUnits(width, height);
    if (!tapered || points.size() < 3) {
        cairo_set_line_width(canvas.pen, thickness);
        cairo_set_line_cap(canvas.pen, CAIRO_LINE_CAP_ROUND);
        trace(canvas.pen, points, false, false);
        cairo_stroke(canvas.pen);
        return canvas.coverage(width, height, 1, 0);
    }
    std::vector<Point> outline, back;
    for (size_t i = 0; i < points.size(); i++) {
        const Point before = points[i ? i - 1 : 0], after = points[std::min(i + 1, points.size() - 1)];
        const Point along = glm::normalize(after - before), side(-along.y, along.x);
        const float t = float(i) / float(points.size() - 1);
        const float half = thickness * 0.5f * std::sqrt(std::max(4 * t * (1 - t), 0.02f));
        outline.push_back(points[i] + side * half);
        back.push_back(points[i] - side * half);
    }
    outline.insert(outline.end(), back.rbegin(), back.rend());
    trace(canvas.pen, outline, true, false);
    cairo_fill(canvas.pen);
    return canvas.coverage(width, height, 1, 0);
}
