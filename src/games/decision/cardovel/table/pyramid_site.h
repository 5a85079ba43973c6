#pragma once

#include "engine/core/component.h"

/// The land behind the cards. Once the pyramid is bare, the camel walks up to it and a flag rises on its top.
class PyramidSite : public Component {
public:
    // Set by `AddPyramidSite`
    Ref<Object> camel;
    Ref<Object> flag;

    void Celebrate();
    /// For the next cards.
    void Leave();

private:
    Routine Walk(Vec2 place, float scale);
};

Ref<PyramidSite> AddPyramidSite(Ref<Object> playArea);
