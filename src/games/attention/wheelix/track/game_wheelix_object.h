#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"

class Game_Wheelix;
class WorldView;

/// A butterfly or a bee, which hops towards the rider.
class Game_Wheelix_Object : public Component {
public:
    /// It begins so far ahead of the view's middle, and ends as far behind it.
    static constexpr float REACH = 40;
    static constexpr float rangeTopY = 10;
    static constexpr float rangeBottomY = -10;
    /// Where a hill reaches into that range, it stays so far above the ground.
    static constexpr float CLEARANCE = 4;

    // Set in the scene
    Ref<Game_Wheelix> mainScript;
    Ref<WorldView> view;
    Ref<Object> wings;
    bool isButterfly = false;

    /// Tells its own object.
    Event<Ref<Object>> caught;

    void Reset();
    void Catch() { caught(object); }
    void Clear();

    void EveryFrame() override;

private:
    void GenerateTarget();
    Vec2 DrawPlaceAt(float x) const;

    // The present hop, which takes a second
    Vec2 startPos;
    Vec2 startTarget;
    float c_timer = 0;
};

/// A square of that side with the creature in it, which takes touches. Its child "Wings" can beat.
Ref<Object> AddFlyerFigure(Ref<Object> parent, std::string name, bool isButterfly, float side);
