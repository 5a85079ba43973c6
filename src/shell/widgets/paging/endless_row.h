#pragma once

#include "engine/core/component.h"

class ScrollView;

/// What the carousels share: buttons on the content of a scroll view, on which it sits, that wrap around without end.
/// Distances from the centre are in world units, moves in canvas units.
class EndlessRow : public Component {
public:
    /// From one button to the next.
    static constexpr float i_MAX_DISTANCE = 300;

    Ref<Object> center;
    /// The button nearest to the centre.
    int i_CurrentIndex = 0;

    /// For every move of the content: wraps the row, and finds the nearest button.
    void OnUpdate();

    void EveryFrame() override;
    void WhenHidden() override;

protected:
    virtual Ref<ScrollView> View() const = 0;
    virtual int Count() const = 0;
    virtual Ref<Object> ButtonAt(int index) const = 0;
    /// A button farther from the centre moves to the row's other end.
    virtual float WrapDistance() const = 0;

    float DistanceToCenter(int index) const;
    /// The content's x at which that button is centred.
    float CentringX(int index) const;
    void CentreOn(int index);
    void LayOutAround(int index);
    /// Buttons grow towards that scale as they near the centre.
    void ScaleButtons(float centredScale);
    void NoteDragStart();
    /// Whether the drag that has just ended was a short one to the left, and stayed on one side of `origin`.
    bool IsShortSwipe(float origin) const;
    /// The nearest button or, if that is still the one from before the drag, the one `step` further on.
    int TargetAfterDrag(int step) const;

    bool b_isDragging = false;
    /// The content's x when the last drag began, and one frame later.
    float f_StorageDist = 0;
    float f_EndPos = 0;

private:
    Routine NoteFirstMove();

    int i_StartIndex = 0;
    /// The content's x in the last frame.
    float f_PositionChecking = 0;
};
