#pragma once

#include <array>
#include <vector>

#include "engine/core/component.h"
#include "engine/math/color.h"

class AnswerMark;
class Picture;

/// What is seen of Echo Tones: four bars, the mallet, and a thread with a bead for each tone of the tune.
class Xylophone : public Component {
public:
    static constexpr int BARS = 4;
    static constexpr Vec2 MALLET_REST{620, -200};

    // Set in the scene
    std::array<Ref<Picture>, BARS> buttonImage;
    std::array<Color, BARS> defaultColor;
    Ref<Object> mallet;
    Ref<AnswerMark> mark;
    Ref<Object> thread;
    std::vector<Ref<Picture>> beads;

    /// The bar is white, and sunk, for so many seconds.
    Routine LightButton(int bar, float seconds);
    /// Comes down on the bar at once, and lifts off it.
    void Strike(int bar);
    void RestMallet();
    void ShowBeads(int count, int filled);
    /// A tick or a cross on that bar.
    void Judge(bool right, int bar);
};
