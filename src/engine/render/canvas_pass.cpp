/*
 * Walks the tree of each shown canvas and has its graphics paint into a batch. Places are handed
 * down as matrices, fading and clipping in the painter. Collect must run before Draw, and its
 * result tells whether the batch differs from the one before.
 */
#include "engine/render/canvas_pass.h"

#include <glm/ext/matrix_transform.hpp>

#include "engine/canvas/camera.h"
#include "engine/canvas/canvas.h"
#include "engine/canvas/clip.h"
#include "engine/canvas/graphic.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/screen.h"
#include "engine/render/painter.h"

namespace {

/// Calls `use` with each enabled component of that kind.
template <class T, class Use>
void ForEnabled(const Ref<Object>& object, Use use) {
    for (int i = 0; i < object->ComponentCount(); ++i) {
        if (Ref<T> component = object->ComponentAt(i).As<T>(); component && component->IsEnabled()) use(component);
    }
}

// The painter comes by value, so what an object sets on its copy reaches its children but not its
// siblings.
void PaintTree(const Ref<Object>& object, const Rect& bounds, const glm::mat4& toPixels, Painter painter) {
    ForEnabled<OpacityGroup>(object, [&](auto group) { painter.Fade(group->alpha); });
    // This ends the whole branch, children included.
    if (painter.IsBlind()) return;

    // Column 3 is where the object's origin lands; columns 0 and 1 are its unit steps along x and
    // y.
    painter.MoveTo({Vec2(toPixels[3]), Vec2(toPixels[0]), Vec2(toPixels[1])});
    ForEnabled<Graphic>(object, [&](auto graphic) {
        if (graphic->color.a > 0) graphic->Paint(painter, bounds);
    });
    // Clipping after the object's own graphics leaves those uncut and limits the children.
    ForEnabled<Clip>(object, [&](auto clip) { painter.ClipTo(bounds, clip->radius); });

    for (int i = 0; i < object->ChildCount(); ++i) {
        Ref<Object> child = object->Child(i);
        if (child->IsActive())
            PaintTree(child, child->BoundsIn(bounds), toPixels * child->LocalMatrix(bounds), painter);
    }
}

// Shifts first, then scales: with a view from -8 to 8 on 1600 pixels, x = 0 becomes (0 + 8) * 100
// = 800.
glm::mat4 WorldToPixels() {
    Rect view = Camera::Main()->View();
    return glm::translate(glm::scale(glm::mat4(1), Vec3(Screen::Size() / view.Size(), 1)), Vec3(-view.min, 0));
}

}  // namespace

bool CanvasPass::Collect() {
    batch.Begin(Screen::Size());
    for (const Ref<Canvas>& canvas : Canvas::Shown()) {
        Ref<Object> top = canvas->object;
        PaintTree(top, top->Bounds(), WorldToPixels() * top->WorldMatrix(), Painter(batch, textures, Screen::Size()));
    }
    return !batch.IsAsBefore();
}
