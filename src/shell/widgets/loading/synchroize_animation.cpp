#include "shell/widgets/loading/synchroize_animation.h"

#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"

void SynchroizeAnimation::WhenCreated() {
    instance = this;
    if (b_start) StartRoutine(LoadingAnimation());
}

Routine SynchroizeAnimation::LoadingAnimation() {
    const int thisRun = ++runsStarted;
    c_grp->alpha = 1;
    for (co_await NextFrame(); !b_stop; co_await NextFrame()) {
        // Two runs would turn it twice as fast.
        if (thisRun != runsStarted) co_return;
        if (!loadingSprite) continue;
        loadingSprite->fillAmount += Clock::FrameTime();
        if (loadingSprite->fillAmount >= 1) loadingSprite->fillAmount = 0;
    }
    c_grp->alpha = 0;
}
