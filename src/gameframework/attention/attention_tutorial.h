#pragma once

#include <string>

#include "gameframework/tutorial/game_template_tutorial.h"

/// The base of the tutorials of games that attention steers: their greeting and farewell, and a bar that rises with
/// attention. The pictures stand at the left, and the mascot beside them.
class AttentionTutorial : public Game_Template_Tutorial {
public:
    static constexpr Vec2 SIDE_POST{310, -200};
    static constexpr float BUBBLE_WIDTH = 430;
    static constexpr Vec2 PICTURE_SIZE{600, 620};
    /// Heights of the bar: its threshold, and one well above.
    static constexpr int THRESHOLD = 130;
    static constexpr float FOCUSED = 200;

    /// Set by `AddAttentionBar`.
    Ref<Object> attention_lvl;

    /// A rounded window of `PICTURE_SIZE` in a group of props.
    static Ref<Object> AddWindow(Ref<OpacityGroup> props, Color sky);
    /// In a window's upper left corner.
    void AddAttentionBar(Ref<Object> window);

protected:
    /// Ends with the mascot beside `first`, which has faded in. `aimKey` says what the game is about.
    Routine Greet(std::string aimKey, Ref<OpacityGroup> first);
    Routine TakeLeave(Ref<OpacityGroup> last);

    // Each begins something, and gives the time to wait for it.
    RealSeconds MoveBar(float height);
    /// To a height between `least` and the threshold.
    RealSeconds Waver(int least);
    RealSeconds Shift(Ref<Object> thing, Vec2 by, float seconds);
};
