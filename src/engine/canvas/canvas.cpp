/*
 * Keeps canvases the size of the camera's view. Their height in units is fixed and the width
 * follows the screen's shape; Fit then scales them to the view's height in world units. A change
 * of the screen or the view needs a new fit.
 */
#include "engine/canvas/canvas.h"

#include <algorithm>

#include "engine/canvas/camera.h"
#include "engine/canvas/screen.h"
#include "engine/core/scenes.h"

namespace {

void CollectCanvases(const Ref<Object>& object, std::vector<Ref<Canvas>>& canvases) {
    if (Ref<Canvas> canvas = object->Get<Canvas>()) {
        canvases.push_back(canvas);
        // A canvas inside another is not collected, so it is neither listed nor fitted by itself.
        return;
    }
    for (int i = 0; i < object->ChildCount(); ++i) CollectCanvases(object->Child(i), canvases);
}

std::vector<Ref<Canvas>> AllCanvases() {
    std::vector<Ref<Canvas>> canvases;
    CollectCanvases(Scenes::World(), canvases);
    return canvases;
}

}  // namespace

Vec2 Canvas::Size() { return {Screen::Size().x * HEIGHT / Screen::Size().y, HEIGHT}; }

float Canvas::PixelsPerUnit() { return Screen::Size().y / HEIGHT; }

std::vector<Ref<Canvas>> Canvas::Shown() {
    std::vector<Ref<Canvas>> canvases = AllCanvases();
    std::erase_if(canvases, [](const auto& canvas) { return !canvas->IsEnabled() || !canvas->object->IsShown(); });
    // Canvases of equal order stay in the order of the object tree.
    std::ranges::stable_sort(canvases, {}, [](const auto& canvas) { return canvas->sortingOrder; });
    return canvases;
}

void Canvas::FitAll() {
    // Includes hidden canvases, so that they fit when they are shown.
    for (const Ref<Canvas>& canvas : AllCanvases()) canvas->Fit();
}

void Canvas::Fit() {
    Rect view = Camera::Main()->View();
    object->Place({.size = Size(), .scale = view.Size().y / HEIGHT});
    object->SetWorldPosition({view.Centre(), 0});
}

Ref<Object> AddCanvas(Ref<Object> scene, float unitsPerWorldUnit) {
    // Set before the canvas is added, because Fit reads the view. With 100 units to a world unit,
    // the canvas gets a scale of 0.01.
    Camera::Main()->orthographicSize = Canvas::HEIGHT / 2 / unitsPerWorldUnit;
    return AddOverlayCanvas(scene, "Canvas", 0);
}

Ref<Object> AddOverlayCanvas(Ref<Object> parent, std::string name, int sortingOrder) {
    Ref<Canvas> canvas = parent->AddChild(std::move(name))->Add<Canvas>();
    canvas->sortingOrder = sortingOrder;
    canvas->Fit();
    return canvas->object;
}
