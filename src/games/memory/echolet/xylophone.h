#pragma once

#include <array>
#include <vector>

#include "engine/core/component.h"
#include "engine/math/color.h"

class Animator;
class AnswerMark;
class Picture;

/// What is seen of Echo Tones: four bars, the mallet, the band that plays along, and a thread with a bead for each tone
/// of the tune.
class Xylophone : public Component {
public:
    static constexpr int BARS = 4;
    static constexpr Vec2 MALLET_REST{620, -200};

    // Set in the scene
    std::array<Ref<Picture>, BARS> buttonImage;
    std::array<Color, BARS> defaultColor;
    Ref<Object> mallet;
    /// A note above each bar, which can "Rise".
    std::array<Ref<Animator>, BARS> notes;
    /// They can "Jump", the first at the low tones and the second at the high ones, and "Cheer".
    std::array<Ref<Animator>, 2> band;
    Ref<AnswerMark> mark;
    Ref<Object> thread;
    std::vector<Ref<Picture>> beads;

    /// The bar is white, and sunk, for so many seconds.
    Routine LightButton(int bar, float seconds);
    /// The mallet comes down on the bar at once, and lifts off it; a note rises, and the band joins in.
    void Strike(int bar);
    void RestMallet();
    void ShowBeads(int count, int filled);
    /// A tick or a cross on that bar.
    void Judge(bool right, int bar);
    /// A large tick beside the bars and notes from all of them, while the band cheers.
    void Celebrate();

private:
    void ShowMark(bool right, Vec2 place, float size);
};
