#pragma once

#include "engine/core/object.h"

class AnswerMark;
class Button;
class Game_WRBX_Timer;
class Label;

/// One of the words to choose from.
struct OptionTile {
    Ref<Button> button;
    Ref<Label> text;
    Ref<AnswerMark> mark;
};

/// Gives the slate inside the frame.
Ref<Object> AddBlackboard(Ref<Object> parent, const Placement& placement, float frameAbove = 18);
Ref<Game_WRBX_Timer> AddAnswerTimer(Ref<Object> parent, Vec2 at, float width);
OptionTile AddOptionTile(Ref<Object> parent, std::string name, Vec2 at, float width);
/// Shows so many of them in rows of two below their parent's middle, an odd last one in the middle of its row. Fewer
/// rows are larger.
void ArrangeOptions(const std::vector<OptionTile>& options, int count);
