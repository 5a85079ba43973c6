#pragma once

#include <memory>
#include <vector>

#include "engine/render/render_pass.h"
#include "engine/render/texture_cache.h"

/// Draws the scene pass by pass. There is at most one, and the graphics context must outlive it.
class Renderer {
public:
    Renderer();
    ~Renderer();

    /// The window's renderer. Without a window, one that draws off the screen is set up; throws if that fails.
    static Renderer& Current();

    /// Draws onto the framebuffer that is bound, which has the screen's size.
    void Draw();

    const TextureCache& Textures() const { return textures; }

private:
    TextureCache textures;
    /// From back to front. What a camera sees of a world belongs before the canvases.
    std::vector<std::unique_ptr<RenderPass>> passes;
};
