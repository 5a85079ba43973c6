/*
 * Shows an icon on a disc in one of two ways. `Invite` gives it in full colour on a pulsing disc,
 * and `Announce` gives it pale while a ring closes round it. `Announce` leaves the sign up when
 * its time is over, so the caller decides what follows.
 */
#include "games/memory/pondivar/pond/tap_sign.h"

#include "engine/animation/animator.h"
#include "engine/core/clock.h"
#include "shell/kit/kit.h"

void TapSign::Invite(const std::string& iconName) {
    icon->image = IconImage(iconName);
    icon->color = Palette::BaseDark;
    ring->object->Hide();
    object->Show();
    Get<Animator>()->Play("Beckon");
}

// The name is taken by value, since a routine can outlive a string that its caller passed by
// reference.
Routine TapSign::Announce(std::string iconName, float seconds) {
    icon->image = IconImage(iconName);
    icon->color = Palette::BaseDark.WithAlpha(0.35f);
    ring->object->Show();
    object->Show();
    // Of 3 seconds, 1.5 close half the ring. With 0 seconds the loop is skipped, so nothing is
    // divided by 0.
    for (float time = 0; time < seconds; time += Clock::FrameTime()) {
        ring->fillAmount = time / seconds;
        co_await NextFrame();
    }
}

Ref<TapSign> AddTapSign(Ref<Object> line) {
    auto disc = AddShape(line, "TapSign", Palette::White, Picture::ROUND,
                         {.at = {0, -68},
                          .size = {104, 104},
                          .anchors = Anchors::Bottom,
                          .pivot = Vec2(0.5f, 0.5f),
                          .active = false})
                    ->object;
    auto animator = disc->Add<Animator>();
    animator->AddState("Rest");
    animator->AddState("Beckon", {.loop = true, .tracks = {Track::Scale({{0, 1}, {0.6f, 1.1f}, {1.2f, 1}})}});
    auto sign = disc->Add<TapSign>();
    sign->icon = AddIcon(disc, "Icon", "hand", Palette::BaseDark, {.size = {64, 64}});
    sign->ring = AddShape(disc, "Ring", Palette::Sun, Picture::ROUND, Filling());
    sign->ring->stroke = 12;
    sign->ring->fill = Picture::Fill::Clockwise;
    return sign;
}
