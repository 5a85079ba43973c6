#pragma once

#include <array>

#include "engine/core/component.h"

/// The land behind the cards, where a camel grazes and a boat sails past. Once the pyramid is bare, it walks up to it
/// and a flag rises on its top.
class PyramidSite : public Component {
public:
    // Set by `AddPyramidSite`
    Ref<Object> camel;
    Ref<Object> flag;
    /// On the pyramids in the distance.
    std::array<Ref<Object>, 2> farFlags;

    /// The camel looks up at a good move.
    void CheerUp();
    void Celebrate();
    /// For the next cards. The flag goes on flying in the distance, one for each pyramid that was cleared.
    void Leave();

private:
    Routine Walk(Vec2 place, float scale);
};

Ref<PyramidSite> AddPyramidSite(Ref<Object> playArea);
