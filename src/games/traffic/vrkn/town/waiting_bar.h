#pragma once

#include "engine/core/component.h"

class Label;
class Picture;
struct Patience;

/// What a waiting car or person shows: a face, a bar that fills, and the last seconds as a number. Its object is
/// shown for as long as the wait lasts.
class WaitingBar : public Component {
public:
    Ref<Picture> face;
    Ref<Picture> fill;
    Ref<Label> countDownText;

    /// The number appears with `countFrom` seconds left.
    void Show(const Patience& patience, float countFrom);
    /// Takes a second. It runs on its owner, since it must outlast the wait.
    Routine Blink();
};

/// Hidden, and about one unit of the town square.
Ref<WaitingBar> AddWaitingBar(Ref<Object> parent, Vec2 at = {});
