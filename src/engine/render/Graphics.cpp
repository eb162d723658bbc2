/*
 * Gathers textured quads on the processor and sends them to OpenGL ES in as few draw calls as
 * their order allows. A quad passes through Use, which settles the texture and its wrapping, and
 * Add, which stores corners already in clip space; Flush then draws what has gathered. Whatever
 * changes the target, the clip or the program has to flush first, or waiting quads would be drawn
 * under the new setting. Begin and End bracket a target or the window and keep the enclosing
 * targets on a stack. Open has to succeed before anything is drawn, since the drawing methods use
 * the state without a check.
 */
#include "engine/render/Graphics.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <glm/gtc/matrix_transform.hpp>
#include <stdexcept>
#include <string_view>
#include <utility>

#include "engine/render/GraphicsState.h"

namespace engine {
namespace {

// The bias keeps small card text sharp on the table; it costs nothing.
constexpr const char* VERTEX = R"(#version 300 es
layout(location=0) in vec4 position; layout(location=1) in vec2 uvIn; layout(location=2) in vec4 colorIn;
out highp vec2 uv; out vec4 color;
void main() { gl_Position = position; uv = uvIn; color = colorIn; })";
// Texture and tint both hold colours multiplied by their alpha, so their plain product does too,
// as the blend function expects. The coordinates are highp because mediump may be too coarse to
// tell the texels of a large texture apart.
constexpr const char* FRAGMENT = R"(#version 300 es
precision mediump float; uniform sampler2D image; in highp vec2 uv; in vec4 color; out vec4 pixel;
void main() { pixel = texture(image, uv, -0.6) * color; })";
// Writes alpha 0, so that blending only adds. The map turns the mask's coordinates into the
// gradient's, zw as scale and xy as offset, which spares the vertices a second pair of
// coordinates.
constexpr const char* FOIL_FRAGMENT = R"(#version 300 es
precision mediump float; uniform sampler2D image; uniform sampler2D gradient; uniform highp vec4 map;
in highp vec2 uv; in vec4 color; out vec4 pixel;
void main() {
    pixel = vec4(texture(image, uv, -0.6).rgb * texture(gradient, uv * map.zw + map.xy).rgb * color.rgb, 0.0);
})";

GLuint Compile(GLenum kind, const char* source) {
    const GLuint shader = glCreateShader(kind);
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    GLint compiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
    if (compiled) return shader;
    char reason[1000] = "";
    glGetShaderInfoLog(shader, sizeof reason, nullptr, reason);
    throw std::runtime_error(std::string("The graphics driver refuses a shader: ") + reason);
}

// Both programs use the same vertex shader with fixed attribute locations, so one vertex array
// serves them both. Deleting an attached shader only marks it: the driver keeps it for as long as
// the program needs it.
GLuint Link(const char* fragment) {
    const GLuint program = glCreateProgram();
    for (GLuint shader : {Compile(GL_VERTEX_SHADER, VERTEX), Compile(GL_FRAGMENT_SHADER, fragment)}) {
        glAttachShader(program, shader);
        glDeleteShader(shader);
    }
    glLinkProgram(program);
    return program;
}

uint8_t Byte(float value) { return uint8_t(std::clamp(value, 0.f, 1.f) * 255 + 0.5f); }

// A tint of (1, 0.5, 0, 0.5) becomes (128, 64, 0, 128), or (128, 64, 0, 0) when it adds. With
// alpha 0 the blend function keeps all of what lies behind, so the choice travels with the vertex
// and needs no change of GL state.
void Premultiply(const Color& tint, Blend blend, uint8_t (&color)[4]) {
    color[0] = Byte(tint.r * tint.a);
    color[1] = Byte(tint.g * tint.a);
    color[2] = Byte(tint.b * tint.a);
    color[3] = blend == Blend::Add ? 0 : Byte(tint.a);
}

// A mirrored rectangle has a negative width or height, hence the minimum and maximum of both ends:
// x 1 with width -1 covers 0 to 1 and does not repeat, while x 0.5 with width 1 reaches 1.5 and
// does. The slack keeps rounding errors at an edge from switching the wrapping, which would end
// the batch.
bool Repeats(const Rect& uv) {
    constexpr float slack = 1e-4f;
    return std::min(uv.x, uv.x + uv.w) < -slack || std::max(uv.x, uv.x + uv.w) > 1 + slack ||
           std::min(uv.y, uv.y + uv.h) < -slack || std::max(uv.y, uv.y + uv.h) > 1 + slack;
}

// In a circle from the bottom left. The index buffer cuts a quad along the diagonal from corner 0
// to corner 2, so another order would fold it.
constexpr glm::vec2 CORNERS[4] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};

}  // namespace

Graphics::State::State(int width, int height, const std::string& title, bool headless)
    : headless(headless), width(width), height(height) {
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                              SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (window) context = SDL_GL_CreateContext(window);
    if (!context) {
        // Copied before the window is destroyed, since that call may replace SDL's error text. The
        // window is destroyed by hand because a constructor that throws does not run its
        // destructor.
        const std::string reason = SDL_GetError();
        if (window) SDL_DestroyWindow(window);
        throw std::runtime_error("The game's window cannot be opened; it needs OpenGL ES 3: " + reason);
    }
    ++opening;
    SDL_GL_SetSwapInterval(headless ? 0 : 1);

    program = Link(FRAGMENT);
    foil = Link(FOIL_FRAGMENT);
    foilMap = glGetUniformLocation(foil, "map");
    // A uniform is set on the program in use, so foil is made current for a moment. Its gradient
    // reads texture unit 1; image keeps the default, unit 0.
    glUseProgram(foil);
    glUniform1i(glGetUniformLocation(foil, "gradient"), 1);
    glUseProgram(program);

    glGenVertexArrays(1, &array);
    glBindVertexArray(array);
    glGenBuffers(1, &vertices);
    glBindBuffer(GL_ARRAY_BUFFER, vertices);
    // An attribute pointer remembers the array buffer bound at this moment, so the vertices have
    // to be bound before. The vertex array stays bound from here on and also keeps the index
    // buffer.
    glVertexAttribPointer(0, 4, GL_FLOAT, GL_FALSE, sizeof(Point), reinterpret_cast<void*>(offsetof(Point, position)));
    glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(Point), reinterpret_cast<void*>(offsetof(Point, uv)));
    // GL_TRUE maps the bytes 0 to 255 onto 0 to 1 for the shader.
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Point),
                          reinterpret_cast<void*>(offsetof(Point, color)));
    for (GLuint i = 0; i < 3; ++i) glEnableVertexAttribArray(i);
    std::vector<uint16_t> corners;
    // The same pattern serves every batch, so the indices are uploaded once and a batch uses as
    // many from the front as it needs. Quad 1 gives 4, 5, 6, 4, 6, 7; the last one ends at 4095 *
    // 4 + 3 = 16383.
    for (size_t quad = 0; quad < MAX_QUADS; ++quad)
        for (int corner : {0, 1, 2, 0, 2, 3}) corners.push_back(uint16_t(quad * 4 + size_t(corner)));
    glGenBuffers(1, &indices);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indices);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(corners.size() * sizeof corners[0]), corners.data(),
                 GL_STATIC_DRAW);

    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    batch.reserve(MAX_QUADS * 4);
}

Graphics::State::~State() {
    SDL_GL_DeleteContext(context);
    SDL_DestroyWindow(window);
}

glm::ivec2 Graphics::State::TargetSize() const {
    return open.target ? glm::ivec2(open.target->width, open.target->height) : glm::ivec2(width, height);
}

// Draws the batch with the current program, target and clip, and does nothing when it is empty.
// The texture is bound anew each time, so other code may leave another one bound on unit 0. New
// storage for each upload lets the driver go on reading the previous one. Four points make six
// indices: 40 points are drawn with 60.
void Graphics::State::Flush() {
    if (batch.empty()) return;
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(batch.size() * sizeof(Point)), batch.data(), GL_STREAM_DRAW);
    glBindTexture(GL_TEXTURE_2D, texture);
    glDrawElements(GL_TRIANGLES, GLsizei(batch.size() / 4 * 6), GL_UNSIGNED_SHORT, nullptr);
    ++counts.batches;
    counts.quads += int(batch.size() / 4);
    batch.clear();
}

// Call once before the four Adds of a quad; that keeps a batch within MAX_QUADS. Wrapping belongs
// to the texture object, not to the quad, so waiting quads are drawn before it changes, even if
// the texture stays the same. The mode last set is remembered in the texture, which saves the GL
// calls while it does not change.
void Graphics::State::Use(const Texture& drawn, bool repeats) {
    const bool alive = drawn.id && drawn.IsCurrent();
    const Texture& shown = alive ? drawn : *Texture::Missing();
    if (shown.id != texture || batch.size() >= MAX_QUADS * 4 || repeats != shown.repeats) Flush();
    texture = shown.id;
    if (repeats == shown.repeats) return;
    shown.repeats = repeats;
    glBindTexture(GL_TEXTURE_2D, texture);
    for (GLenum axis : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
        glTexParameteri(GL_TEXTURE_2D, axis, repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE);
}

// Pictures have their top row first, so v runs down here.
void Graphics::State::Add(const glm::vec4& position, glm::vec2 uv, const uint8_t (&color)[4]) {
    batch.push_back({position, {uv.x, 1 - uv.y}, {color[0], color[1], color[2], color[3]}});
}

// The clip is applied again because its place in GL coordinates depends on the height of the
// target. With a visible window, screen is 0, the framebuffer of the window itself.
void Graphics::State::ApplyTarget() {
    const auto size = TargetSize();
    glBindFramebuffer(GL_FRAMEBUFFER, open.target ? open.target->framebuffer : screen);
    glViewport(0, 0, size.x, size.y);
    ApplyClip();
}

void Graphics::State::ApplyClip() {
    if (!open.clip) {
        glDisable(GL_SCISSOR_TEST);
        return;
    }
    const auto size = TargetSize();
    // Rounds the edges and not the width, so that neighbouring clips meet without a gap or
    // overlap: x 10.4 with width 10.4 gives 10 to 21, and a clip that starts at 20.8 begins at 21.
    const auto left = int(std::lround(open.clip->x)), right = int(std::lround(open.clip->x + open.clip->w));
    const auto top = int(std::lround(open.clip->y)), bottom = int(std::lround(open.clip->y + open.clip->h));
    glEnable(GL_SCISSOR_TEST);
    // GL counts from the bottom: in a window 600 high, y 100 with height 50 starts at 600 - 150 =
    // 450. Targets are drawn upside down, so there the top edge already fits. glScissor refuses
    // negative sizes and would keep the old rectangle, hence the lower limit of 0.
    glScissor(left, open.target ? top : size.y - bottom, std::max(0, right - left), std::max(0, bottom - top));
}

Graphics& Graphics::Get() {
    static Graphics graphics;
    return graphics;
}

void Graphics::Open(int width, int height, const std::string& title, bool headless) {
    Close();
    const char* asked = std::getenv("SDL_VIDEODRIVER");
    headless = headless || (asked && std::string_view(asked) == "offscreen");
    // The hints have to stand before SDL_InitSubSystem, which picks the driver. The reset removes
    // what an earlier headless Open has set.
    if (headless)
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    else
        SDL_ResetHint(SDL_HINT_VIDEODRIVER);
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // Input does that itself
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");  // the desktop's own list of choices
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
    const bool failed = SDL_InitSubSystem(SDL_INIT_VIDEO) != 0;
    const std::string driver = failed ? "" : SDL_GetCurrentVideoDriver();
    // SDL falls back to drawing into memory by itself, and a player would see nothing.
    if (failed || (!headless && (driver == "offscreen" || driver == "dummy"))) {
        const std::string reason = failed ? std::string(" (") + SDL_GetError() + ")" : "";
        if (!failed) SDL_QuitSubSystem(SDL_INIT_VIDEO);
        throw std::runtime_error("No display was found" + reason +
                                 ". Start the game from a desktop session, or set SDL_VIDEODRIVER=offscreen to run it "
                                 "without a window.");
    }
    try {
        state = new State(width, height, title, headless);
    } catch (...) {
        // The state is still null here, so Close would do nothing; the video system is shut down
        // at once.
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        throw;
    }
    // On a dense display the window has more pixels than the size that was asked for. A headless
    // one keeps the size asked for.
    if (!headless) SDL_GL_GetDrawableSize(state->window, &width, &height);
    Resize(width, height);
}

void Graphics::Close() {
    if (!state) return;
    delete std::exchange(state, nullptr);
    ++State::opening;
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

bool Graphics::IsHeadless() const { return state && state->headless; }
int Graphics::Width() const { return state ? state->width : 0; }
int Graphics::Height() const { return state ? state->height : 0; }

// Waiting quads were placed for the old size and are drawn first. Headless, the renderbuffer gets
// new storage, so the picture so far is lost. ApplyTarget at the end binds the open target again,
// which the setup of the screen may have unbound.
void Graphics::Resize(int width, int height) {
    state->Flush();
    state->width = width;
    state->height = height;
    if (state->headless) {
        if (!state->screen) {
            glGenFramebuffers(1, &state->screen);
            glGenRenderbuffers(1, &state->screenColors);
        }
        glBindRenderbuffer(GL_RENDERBUFFER, state->screenColors);
        glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8, width, height);
        glBindFramebuffer(GL_FRAMEBUFFER, state->screen);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, state->screenColors);
    }
    state->ApplyTarget();
}

void Graphics::Begin(Texture* target, const Color& clear) {
    state->Flush();
    if (target) {
        state->outer.push_back(state->open);
        ++state->counts.targetsDrawn;
    } else {
        state->outer.clear();  // whatever a failed frame left open
    }
    // Starts without a clip, since glClear respects the scissor and would otherwise fill only a
    // part. SetPixels sets the view below.
    state->open = {target, {}, true, {}};
    state->ApplyTarget();
    glClearColor(clear.r * clear.a, clear.g * clear.a, clear.b * clear.a, clear.a);
    glClear(GL_COLOR_BUFFER_BIT);
    SetPixels();
}

// Flushes first, so that the mipmaps or the shown window include the last quads. Closing a target
// brings back the enclosing view and clip along with the framebuffer. The counts pass on only at
// the window's end, so a frame includes the targets drawn for it.
void Graphics::End() {
    state->Flush();
    if (Texture* target = state->open.target) {
        glBindTexture(GL_TEXTURE_2D, target->id);
        glGenerateMipmap(GL_TEXTURE_2D);
        state->open = state->outer.back();
        state->outer.pop_back();
        state->ApplyTarget();
        return;
    }
    if (state->headless)
        glFinish();
    else
        SDL_GL_SwapWindow(state->window);
    state->last = std::exchange(state->counts, {});
}

// Targets are drawn upside down, so that they are sampled like pictures that were loaded.
void Graphics::SetView(const glm::mat4& viewProjection) {
    // Needs no flush: the points in the batch are already in clip space, so a new view touches
    // only later quads.
    state->open.view = viewProjection;
    if (state->open.target)
        for (int column = 0; column < 4; ++column) state->open.view[column][1] *= -1;
    state->open.pixels = false;
}

void Graphics::SetPixels() {
    const glm::vec2 size = state->TargetSize();
    SetView(glm::ortho(0.f, size.x, size.y, 0.f));
    // Set after SetView, which clears it.
    state->open.pixels = true;
}

void Graphics::Quad(const Texture& texture, const glm::mat4& model, const Rect& uv, const Color& tint, Blend blend) {
    const bool repeats = Repeats(uv);
    state->Use(texture, repeats);
    uint8_t color[4];
    Premultiply(tint, blend, color);
    // The unit quad lies at z 0, so the third column drops out and each corner is a sum of columns
    // instead of a full matrix product.
    const glm::mat4 view = state->open.view * model;
    // Whole repeats are dropped, as large coordinates lose precision: 1000.25 samples the same
    // place as 0.25.
    const glm::vec2 from =
        repeats ? glm::vec2(uv.x - std::floor(uv.x), uv.y - std::floor(uv.y)) : glm::vec2(uv.x, uv.y);
    for (glm::vec2 c : CORNERS)
        state->Add(view[0] * (c.x - 0.5f) + view[1] * (c.y - 0.5f) + view[3],
                   from + glm::vec2(uv.w * c.x, uv.h * (state->open.pixels ? 1 - c.y : c.y)), color);
}

// The unit quad is centred, so the model moves it to the middle of the area: x 10 with width 100
// is centred at 60 and spans 10 to 110.
void Graphics::Box(const Texture& texture, const Rect& area, const Rect& uv, const Color& tint, Blend blend) {
    glm::mat4 model(1);
    model[0][0] = area.w;
    model[1][1] = area.h;
    model[3] = {area.x + area.w / 2, area.y + area.h / 2, 0, 1};
    Quad(texture, model, uv, tint, blend);
}

void Graphics::Quad(const Texture& texture, const Vertex (&corners)[4], Blend blend) {
    // Each corner is tested as a rectangle without size. The corners are sent as given, without
    // dropping whole repeats.
    const bool repeats = std::ranges::any_of(corners, [](const Vertex& c) { return Repeats({c.uv.x, c.uv.y, 0, 0}); });
    state->Use(texture, repeats);
    uint8_t color[4];
    for (const Vertex& corner : corners) {
        Premultiply(corner.tint, blend, color);
        state->Add(state->open.view * glm::vec4(corner.position, 1), corner.uv, color);
    }
}

void Graphics::Foil(const Texture& mask, const Texture& gradient, const glm::mat4& model, const Rect& maskUv,
                    const Rect& gradientUv, const Color& tint) {
    // Waiting quads belong to the plain program and are drawn before the switch. Use sets the
    // gradient to repeat and leaves its id, or that of the substitute, in texture. Unit 0 has to
    // be active again afterwards, since the other methods bind there.
    state->Flush();
    state->Use(gradient, true);
    glActiveTexture(GL_TEXTURE1);
    glBindTexture(GL_TEXTURE_2D, state->texture);
    glActiveTexture(GL_TEXTURE0);
    glUseProgram(state->foil);
    // The gradient's place as a function of the mask's, in which v runs down.
    const glm::vec2 scale(gradientUv.w / maskUv.w, gradientUv.h / maskUv.h);
    // With the whole mask and a gradient rectangle of x 0.25, y 0.5, width 0.5 and height 0.25,
    // the scale is (0.5, 0.25) and the start (0.25, 0.25). The mask's lower edge, v 1, then lands
    // on 0.5, the lower edge of the gradient's rectangle. The mask's rectangle needs a width and
    // height other than 0.
    const glm::vec2 start(gradientUv.x - maskUv.x * scale.x,
                          1 - gradientUv.y - gradientUv.h - (1 - maskUv.y - maskUv.h) * scale.y);
    glUniform4f(state->foilMap, start.x - std::floor(start.x), start.y - std::floor(start.y), scale.x, scale.y);
    Quad(mask, model, maskUv, tint, Blend::Add);
    state->Flush();
    glUseProgram(state->program);
}

void Graphics::SetClip(const std::optional<Rect>& pixels) {
    // An equal clip returns early and so does not break the batch.
    if (pixels == state->open.clip) return;
    state->Flush();
    state->open.clip = pixels;
    state->ApplyClip();
}

Bitmap Graphics::Screenshot() {
    state->Flush();
    const int width = state->width, height = state->height;
    const size_t row = size_t(width) * 4;
    Bitmap bitmap{width, height, std::vector<uint8_t>(row * size_t(height))};
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, bitmap.pixels.data());
    // The window shows no transparency, so the picture is made opaque. GL delivers the bottom row
    // first; the rows are then swapped from both ends, and a middle one stays.
    for (size_t i = 3; i < bitmap.pixels.size(); i += 4) bitmap.pixels[i] = 255;
    for (size_t top = 0, bottom = size_t(height) - 1; top < bottom; ++top, --bottom)
        std::swap_ranges(&bitmap.pixels[top * row], &bitmap.pixels[top * row] + row, &bitmap.pixels[bottom * row]);
    return bitmap;
}

Graphics::Counts Graphics::FrameCounts() const { return state ? state->last : Counts{}; }

}  // namespace engine
