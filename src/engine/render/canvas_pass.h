#pragma once

#include "engine/render/batch.h"
#include "engine/render/render_pass.h"

class TextureCache;

/// Draws the shown canvases from back to front, each in the order of its tree.
class CanvasPass : public RenderPass {
public:
    explicit CanvasPass(TextureCache& cache) : textures(cache) {}

    bool Collect() override;
    void Draw() override { batch.Draw(); }

private:
    TextureCache& textures;
    Batch batch;
};
