#pragma once

#include "engine/core/component.h"

class Picture;

/// The tick in a circle and the cross in a square with which every game judges an answer. It is hidden at first.
class AnswerMark : public Component {
public:
    Ref<Picture> rim;
    Ref<Picture> sign;
    /// It moves while the time scale is 0: in a tutorial.
    bool unscaled = false;

    /// Pops up and stays, until its object is hidden.
    void Show(bool right);
    /// Pops up, and has faded so many seconds later.
    void Flash(bool right, float seconds = 1);

private:
    Routine FadeAfter(float seconds);
};

/// 96 square unless sized. It takes no touches.
Ref<AnswerMark> AddAnswerMark(Ref<Object> parent, Placement placement = {});
