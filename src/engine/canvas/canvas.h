#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"

/// The top of a tree of things that are drawn and touched; nothing without a canvas above it is. Its object always
/// fills the main camera's view, 1080 units high and as wide as the screen's shape. Canvases are not nested.
class Canvas : public Component {
public:
    static constexpr float HEIGHT = 1080;
    static constexpr float USUAL_UNITS_PER_WORLD_UNIT = 90;

    /// A higher one lies in front; equal ones lie in scene order, the kept ones behind.
    int sortingOrder = 0;

    /// The size of every canvas in its own units.
    static Vec2 Size();
    static float PixelsPerUnit();

    /// The canvases that are shown and enabled, from back to front.
    static std::vector<Ref<Canvas>> Shown();
    /// Fits every canvas to the screen and the camera. The frame calls it before layout and before a new scene is
    /// shown.
    static void FitAll();
    void Fit();
};

/// Adds "Main Camera" and "Canvas" to a scene and gives the latter, which has its size already.
Ref<Object> AddCanvas(Ref<Object> scene, float unitsPerWorldUnit = Canvas::USUAL_UNITS_PER_WORLD_UNIT);
/// Adds a further canvas, such as that of a kept object.
Ref<Object> AddOverlayCanvas(Ref<Object> parent, std::string name, int sortingOrder);
