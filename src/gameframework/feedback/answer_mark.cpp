/*
 * Shows whether an answer was right, by a sign on a white rim that pops up. `Show` leaves it
 * standing, while `Flash` adds a routine that waits, fades it and hides it.
 */
#include "gameframework/feedback/answer_mark.h"

#include "engine/animation/tween.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "shell/kit/kit.h"

namespace {

constexpr float POP_SECONDS = 0.2f;
constexpr float MARK_RIM = 6;

}  // namespace

void AnswerMark::Show(bool right) {
    // Otherwise the routine of an earlier flash would go on and hide the new mark too soon.
    StopAllRoutines();
    sign->image = right ? "shell/art/signs/right.svg" : "shell/art/signs/wrong.svg";
    // A wrong answer gets a square with rounded corners: a width of 96 gives a radius of 24.
    rim->radius = right ? Picture::ROUND : object->size.x / 4;
    object->Show();
    Tween::Fade(object, 1, 0);
    object->SetScale(0.5f);
    Tween::Scale(object, 1, POP_SECONDS, {.ease = Ease::Out, .unscaled = unscaled});
}

void AnswerMark::Flash(bool right, float seconds) {
    Show(right);
    // The fade is part of the time: of 1 second, 0.8 are waited and 0.2 faded. Under 0.2 seconds
    // the fade starts at once.
    StartRoutine(FadeAfter(seconds - POP_SECONDS));
}

Routine AnswerMark::FadeAfter(float seconds) {
    // At a time scale of 0 the game's frame time adds nothing, and only the real one lets this
    // loop end.
    for (float time = 0; time < seconds; time += unscaled ? Clock::RealFrameTime() : Clock::FrameTime())
        co_await NextFrame();
    Tween fade = Tween::Fade(object, 0, POP_SECONDS, {.unscaled = unscaled});
    co_await fade;
    object->Hide();
}

Ref<AnswerMark> AddAnswerMark(Ref<Object> parent, Placement placement) {
    placement.active = false;
    // The pop should grow from the middle, whatever pivot was asked for.
    placement.pivot = Vec2(0.5f);
    auto rim = AddShape(parent, "AnswerMark", Palette::White, Picture::ROUND, WithUsualSize(placement, {96, 96}));
    rim->object->Add<OpacityGroup>();
    auto mark = rim->object->Add<AnswerMark>();
    mark->rim = rim;
    mark->sign = AddSign(rim->object, "Sign", Sign::Right, Filling(Margins::All(MARK_RIM)));
    return mark;
}
