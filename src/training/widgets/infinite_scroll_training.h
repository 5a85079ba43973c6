#pragma once

#include <vector>

#include "engine/core/component.h"

class Picture;
class ScrollView;
class TrainingCapsule;

/// An upright carousel, on the content of a scroll view: the capsule nearest to the middle is the selected one, and
/// glides there when the finger lets go.
class InfiniteScrollTraining : public Component {
public:
    Ref<ScrollView> scrollRect;
    /// Runs from the first capsule to the last.
    Ref<Object> thread;
    /// Optional: the template of the beads that tell how many capsules there are, and which is selected.
    Ref<Object> placeMark;
    /// From one capsule to the next.
    float spacing = 300;
    /// The selected one has so much more room above and below it.
    float selectedRoom = 0;
    /// The selection does not follow the finger, and the content returns to it.
    bool lockToCurrentButton = false;

    std::vector<Ref<TrainingCapsule>> buttons;
    /// The index of the selected one.
    int minButtonNum = 0;

    /// Lines up the capsules among its children, and centres the first.
    void AwakeInit();
    /// An index beyond the buttons means the nearest one.
    void MoveToCenter(int choice, bool instant = false);
    void TakeTouches(bool takes);

    // The view's events
    void OnUpdate();
    void StartDrag() { motion.Stop(); }
    void EndDrag();

    void WhenShown() override { TakeTouches(true); }
    void AfterFrame() override;

private:
    /// How far the button lies above the middle, the selected one's room left out.
    float OffsetOf(int index) const;
    void Select(int index);
    Routine Settle();
    Routine Glide();

    std::vector<Ref<Picture>> placeMarks;
    /// The settling after a drag, or a glide.
    Run motion;
    bool gliding = false;
};
