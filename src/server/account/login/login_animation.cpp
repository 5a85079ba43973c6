/*
 * Keeps the logo and the sun centred or, beside the log-in form, in the space left of it.
 */
#include "server/account/login/login_animation.h"

#include "engine/core/clock.h"
#include "engine/math/maths.h"

namespace {

constexpr float SECONDS = 0.3f;

}  // namespace

void LoginAnimation::EveryFrame() {
    Pose(MoveTowards(progress, form->IsShown() ? 1 : 0, Clock::RealFrameTime() / SECONDS));
}

void LoginAnimation::WhenHidden() { Pose(0); }

void LoginAnimation::Pose(float newProgress) {
    progress = newProgress;
    const float formLeft = form->LocalPosition().x + form->Bounds().min.x;
    // Halfway between left edge and form: edges at -960 and 200 give -380.
    logo->at.x = sun->at.x = SmoothStep(progress) * (object->Bounds().min.x + formLeft) / 2;
}
