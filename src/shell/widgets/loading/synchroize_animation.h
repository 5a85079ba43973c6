#pragma once

#include "engine/core/component.h"

class OpacityGroup;
class Picture;

/// The spinner that turns while the records are synchronised with the server.
class SynchroizeAnimation : public Component {
public:
    static inline Ref<SynchroizeAnimation> instance;
    /// Hides the spinner.
    static inline bool b_stop = false;
    /// A synchronisation began before there was a spinner.
    static inline bool b_start = false;

    Ref<OpacityGroup> c_grp;
    /// Optional: fills once a second.
    Ref<Picture> loadingSprite;

    /// Shows the spinner until `b_stop` is set.
    Routine LoadingAnimation();

    void WhenCreated() override;

private:
    int runsStarted = 0;
};
