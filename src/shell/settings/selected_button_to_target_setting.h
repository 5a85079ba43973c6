#pragma once

#include <optional>

#include "engine/core/component.h"
#include "engine/core/event.h"

/// Takes its setting button to the middle and doubles it there, while the button that stood there shrinks and goes
/// home.
class SelectedButtonToTarget_Setting : public Component {
public:
    /// The middle: a sibling with the same anchors.
    Ref<Object> TargetPos;
    /// Belongs to the language button in the middle, and goes when any button moves.
    Ref<Object> languageButton;
    /// Takes all touches during a move.
    Ref<Object> blocker;
    /// Scale a frame.
    float f_sizeIncrement = 0.3f;
    float f_sizeDecrement = 0.3f;
    float f_minSizeLimit = 1;
    float f_maxSizeLimit = 2;
    /// Units a second.
    float f_animSpeed = 1500;
    /// A tap has brought it to the middle, and it has grown.
    Event<> arrived;

    void OnClickedButton();
    /// Closes the open panel and sends its button home.
    void OnClickedResetButton();
    /// Puts that button in the middle at once.
    void OnClickedInstant(Ref<Object> button);
    /// Ends both moves, and puts this button and the one in the middle at their places.
    void OnClickedReset();

    void WhenHidden() override;

private:
    Routine Swap(bool comeToMiddle);
    Routine Arrive();
    Routine GoHome(Ref<Object> button, Vec2 home);
    Routine Glide(Ref<Object> button, Vec2 to);
    /// One frame's step; gives whether the size has been reached.
    bool ScalingToSize(Ref<Object> button, float size) const;

    /// Its own place, while it is away from it.
    std::optional<Vec2> BeforePos;
    /// How far its glide to the middle has come, while that runs.
    std::optional<float> progress;
};
