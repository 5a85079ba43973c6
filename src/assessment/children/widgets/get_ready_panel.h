#pragma once

#include "engine/core/component.h"

namespace ChildrenAssessment {

/// Asks after an example whether to begin, or to see the example again.
class GetReadyPanel : public Component {
public:
    void OnTap() { tapped = true; }
    void RepeatTutorial() { repeat = true; }

    bool HasDecided() const { return tapped || repeat; }
    /// Of two fingers at once, the one that begins wins.
    bool Repeat() const { return repeat && !tapped; }

    void WhenShown() override { tapped = repeat = false; }

private:
    bool tapped = false;
    bool repeat = false;
};

}  // namespace ChildrenAssessment
