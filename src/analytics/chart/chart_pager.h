#pragma once

#include "engine/core/component.h"

class ScrollView;

/// Turns the pages of the progress chart in the view on its object, and lets a swipe end with whole periods in sight.
class ChartPager : public Component {
public:
    /// Covers what lies to the left of the periods in sight, where the scale stands.
    Ref<Object> earlier;
    /// Shown while older periods lie hidden.
    Ref<Object> earlierButton;
    /// Covers the right end, with a button, while newer periods lie hidden.
    Ref<Object> later;
    /// Shown while no period has a play, and there is nothing to turn to.
    Ref<Object> emptyText;

    /// From one period to the next.
    float pitch = 0;
    float pointWidth = 0;
    /// The room to the left of the periods in sight, and to the right of the present one.
    float scaleRoom = 0;
    float endRoom = 0;

    void ShowEarlier() { Turn(1); }
    void ShowLater() { Turn(-1); }

    void AfterFrame() override;

private:
    void Turn(int pages);
    /// Makes the oldest period come to rest where the first one in sight always does.
    void AlignOldest(float firstInSight);

    Ref<ScrollView> View() const;
    float RoomBesidesOnePoint() const;

    /// Where the content is to rest, and where this has put it.
    float goal = 0;
    float placedAt = 0;
};
