#pragma once

#include <string>

#include "engine/core/component.h"

class OpacityGroup;

/// A text that pops up during play, such as the points for a move: it grows, rises and fades within a second.
/// Its object needs a `Label` and an `OpacityGroup`.
class ScoreAnimation : public Component {
public:
    /// It returns to its anchored position afterwards, not to its local one.
    bool Is2DAnchored = false;
    /// It goes on during a pause.
    bool b_unscaleTime = false;
    /// The last text has faded.
    bool b_Done = false;

    void UpdateText(const std::string& text);

    void WhenCreated() override;
    void EveryFrame() override;

private:
    void Finish();

    Ref<OpacityGroup> myCanvasGroup;
    Vec3 defaultPosition;
    Vec2 defaultAnchoredPosition;
    Vec3 defaultScale;
};
