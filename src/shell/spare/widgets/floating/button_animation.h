#pragma once

#include <optional>

#include "shell/spare/widgets/floating/fade_progress.h"
#include "shell/spare/widgets/floating/floating_jitter.h"

/// A floating button that a press takes to a target's place and size, while its caption goes and a panel comes. The
/// next press takes it back.
class ButtonAnimation : public FloatingJitter {
public:
    /// Which of its contents the panel shows.
    int buttonIndex = 0;
    Ref<Object> target;
    float moveTime = 1;
    /// Optional: objects with a `FadePanel` and a `FadeIconText`.
    Ref<Object> backPanel;
    Ref<Object> iconText;

    /// Whether the next move goes to the target.
    void MoveTo(bool state) { moveTo = state; }
    void DoMove();
    /// A button at its target follows that to its new place.
    void UpdateLayout();

    void WhenStarted() override;
    void EveryFrame() override;

private:
    void SetDepth(float z);

    Vec2 targetPosition;
    Vec2 defaultSizeDelta;
    Vec2 targetSizeDelta;
    bool moveTo = true;
    /// None while it rests.
    std::optional<FadeProgress> move;
};
