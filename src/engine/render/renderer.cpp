#include "engine/render/renderer.h"

#include <epoxy/gl.h>

#include <utility>

#include "engine/canvas/camera.h"
#include "engine/canvas/screen.h"
#include "engine/core/scenes.h"
#include "engine/render/canvas_pass.h"
#include "engine/render/graphics_context.h"

namespace {

Renderer* current = nullptr;

/// Makes the screen's part of the framebuffer the viewport, in that colour, and the rest black.
void Clear(Color background, int bottom) {
    if (bottom > 0) {
        glClearColor(0, 0, 0, 1);
        glClear(GL_COLOR_BUFFER_BIT);
        glScissor(0, bottom, Screen::Width(), Screen::Height());
        glEnable(GL_SCISSOR_TEST);
    }
    glViewport(0, bottom, Screen::Width(), Screen::Height());
    glClearColor(background.r, background.g, background.b, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glDisable(GL_SCISSOR_TEST);
}

struct Offscreen {
    GraphicsContext context{GraphicsContext::OffScreen()};
    Renderer renderer;
};

}  // namespace

Renderer::Renderer() {
    passes.push_back(std::make_unique<CanvasPass>(textures));
    current = this;
}

Renderer::~Renderer() { current = nullptr; }

Renderer& Renderer::Current() {
    if (current) return *current;
    // Never destroyed: at the process's end the graphics driver may be gone before it.
    static auto* offscreen = new Offscreen;
    return offscreen->renderer;
}

void Renderer::Draw() {
    ForgetPicture();
    DrawIfChanged();
    // It may have gone elsewhere than to the window.
    ForgetPicture();
}

bool Renderer::DrawIfChanged(int bottom) {
    Color background = Scenes::Current() ? Camera::Main()->background : Color::White;
    bool changed = std::exchange(shownBackground, background) != background;
    for (const auto& pass : passes) changed |= pass->Collect();
    if (changed) {
        Clear(background, bottom);
        for (const auto& pass : passes) pass->Draw();
    }
    textures.Evict();
    return changed;
}
