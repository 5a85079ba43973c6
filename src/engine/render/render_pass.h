#pragma once

/// One layer of the picture, drawn over the layers before it. It leaves blending and the tests switched off.
class RenderPass {
public:
    virtual ~RenderPass() = default;
    /// Takes note of what there is to draw. False if that is just what it was the time before.
    virtual bool Collect() = 0;
    virtual void Draw() = 0;
};
