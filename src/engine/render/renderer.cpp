#include "engine/render/renderer.h"

#include <epoxy/gl.h>

#include "engine/canvas/camera.h"
#include "engine/canvas/screen.h"
#include "engine/core/scenes.h"
#include "engine/render/canvas_pass.h"
#include "engine/render/graphics_context.h"

namespace {

Renderer* current = nullptr;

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
    Color background = Scenes::Current() ? Camera::Main()->background : Color::White;
    glViewport(0, 0, Screen::Width(), Screen::Height());
    glClearColor(background.r, background.g, background.b, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    for (const auto& pass : passes) pass->Draw();
    textures.Evict();
}
