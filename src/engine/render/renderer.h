#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/math/color.h"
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
    /// The same for a window, unless it shows that very picture already. Tells whether it has drawn.
    /// The picture begins `bottom` pixels above the window's lower edge.
    bool DrawIfChanged(int bottom = 0);
    /// The window has lost its picture.
    void ForgetPicture() { shownBackground.reset(); }

    const TextureCache& Textures() const { return textures; }

private:
    TextureCache textures;
    /// From back to front. What a camera sees of a world belongs before the canvases.
    std::vector<std::unique_ptr<RenderPass>> passes;
    /// None unless the window shows what the passes collected last.
    std::optional<Color> shownBackground;
};
