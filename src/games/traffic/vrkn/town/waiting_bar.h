#pragma once

#include <optional>
#include <vector>

#include "engine/core/component.h"
#include "engine/math/vec.h"

class Label;
class Picture;
struct Patience;

/// What a waiting car or person shows: a face, a bar that fills, and the last seconds as a number. Its object is
/// shown for as long as the wait lasts.
class WaitingBar : public Component {
public:
    /// In the town's units.
    static constexpr Vec2 SIZE{0.74f, 0.86f};

    Ref<Picture> rim;
    Ref<Object> tail;
    Ref<Picture> face;
    Ref<Picture> fill;
    Ref<Label> countDownText;
    /// What the car or person covers, and the places around it that the bar may take, the best first.
    Vec2 ownerSize;
    std::vector<Vec2> spots;
    /// The one of these that it has; none while it is hidden.
    std::optional<Vec2> spot;

    void StandBeside(Vec2 carSize, Vec2 heading);
    void StandAbove(Vec2 figureSize);
    /// With its tail towards its owner.
    void MoveTo(Vec2 place);
    /// The number appears with `countFrom` seconds left.
    void Show(const Patience& patience, float countFrom);
    /// Takes a second. It runs on its owner, since it must outlast the wait.
    Routine Blink();
};

/// Hidden.
Ref<WaitingBar> AddWaitingBar(Ref<Object> parent);
