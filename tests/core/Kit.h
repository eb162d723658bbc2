/*
 * Gives the tests of this layer a driver that has the layer's components registered and its
 * settings emptied, so one test finds nothing left by another. Tests load a scene or build boxes,
 * let frames run, then compare areas in window pixels, which hold across parents and canvas
 * scales. The density override is global, so it is cleared when the kit goes.
 */
#pragma once
#include <doctest/doctest.h>

#include <filesystem>

#include "core/RegisterCore.h"
#include "core/base/GamePrefs.h"
#include "core/ui/UIDensity.h"
#include "engine/base/Files.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Driver.h"

using namespace engine;

// The driver with this layer's components, and settings of its own.
struct Kit : Driver {
    explicit Kit(int width = 1920, int height = 1080) : Driver(width, height) {
        RegisterCore();
        Files::SetPersistentFolder(std::filesystem::temp_directory_path() / "orvanta-core-test");
        GamePrefs::DeleteAll();
    }
    ~Kit() { UIDensity::SetOverride({}); }

    // An object on a canvas whose units are pixels.
    SceneObject& Box(glm::vec2 size, SceneObject* parent = nullptr) {
        // Without a parent, each call makes a canvas of its own.
        if (!parent) {
            parent = SceneObject::Create("Canvas");
            parent->Add<Canvas>();
        }
        SceneObject& box = *SceneObject::Create("Box", parent);
        box.Add<RectTransform>()->SetSizeDelta(size);
        return box;
    }

    // In window pixels, y down.
    Rect Area(std::string_view name) { return Area(*Find(name).rect); }
    static Rect Area(const RectTransform& rect) {
        const Rect r = rect.LocalRect();
        // Sorting the two mapped corners keeps width and height positive when an axis turns over
        // on its way to the screen.
        const glm::vec2 a = rect.ToScreen({r.x, r.y}), b = rect.ToScreen({r.x + r.w, r.y + r.h});
        const glm::vec2 low = glm::min(a, b), high = glm::max(a, b);
        return {low.x, low.y, high.x - low.x, high.y - low.y};
    }
    static bool Holds(const Rect& outer, const Rect& inner) {
        // Half a pixel on each side absorbs rounding.
        constexpr float slack = 0.5f;
        return inner.x >= outer.x - slack && inner.y >= outer.y - slack &&
               inner.x + inner.w <= outer.x + outer.w + slack && inner.y + inner.h <= outer.y + outer.h + slack;
    }
};
