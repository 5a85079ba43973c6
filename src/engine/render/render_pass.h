#pragma once

/// One layer of the picture, drawn over the layers before it. It leaves blending and the tests switched off.
class RenderPass {
public:
    virtual ~RenderPass() = default;
    virtual void Draw() = 0;
};
