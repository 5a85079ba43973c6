#pragma once

#include <string>

#include "engine/input/key.h"
#include "tests/support/engine_fixture.h"

/// A canvas to put controls on, and fingers and keys to work them. Places are canvas units from its middle, y up.
/// Each call runs the frames in which it is seen.
class TouchFixture : public EngineFixture {
protected:
    TouchFixture();

    static Vec2 PixelOf(Vec2 place);
    static void Press(Vec2 place, int finger = 0);
    static void Move(Vec2 place, int finger = 0);
    static void Release(Vec2 place, int finger = 0);
    /// Waits until it is no second tap of two.
    static void Tap(Vec2 place);
    static void Strike(Key key);
    static void Type(std::string text);

    Ref<Object> canvas;
};
