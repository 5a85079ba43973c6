/*
 * Lays a ring around a prop and derives its opacity from a countdown in real seconds. `Around`
 * sets the place, the size and the countdown, and `EveryFrame` fades the ring until none is left.
 */
#include "gameframework/tutorial/blinking_ring.h"

#include <algorithm>

#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "shell/kit/kit.h"

RealSeconds BlinkingRing::Around(Ref<Object> prop, int times) {
    // The prop may have another parent than the ring, so its corners go through world space.
    const auto corner = [&](Vec2 own) { return Vec2(object->Parent()->FromWorld(prop->ToWorld(Vec3(own, 0)))); };
    const Vec2 low = corner(prop->Bounds().min);
    const Vec2 high = corner(prop->Bounds().max);
    object->at = (low + high) / 2.0f;
    object->size = high - low + Measure::GAP;
    secondsLeft = static_cast<float>(times);
    return RealSeconds(secondsLeft);
}

void BlinkingRing::EveryFrame() {
    secondsLeft = std::max(secondsLeft - Clock::RealFrameTime(), 0.0f);
    // The ping-pong runs from 0 to 0.5 and back once a second. Times 4 and clamped, it keeps the
    // ring fully visible for the middle half second, with a quarter second of fading on either
    // side.
    Get<OpacityGroup>()->alpha = Clamp01(4 * PingPong(secondsLeft, 0.5f));
}

void BlinkingRing::WhenHidden() { Get<OpacityGroup>()->alpha = secondsLeft = 0; }

Ref<BlinkingRing> AddBlinkingRing(Ref<Object> parent) {
    auto ring = parent->AddChild("BlinkingRing");
    ring->Add<OpacityGroup>()->alpha = 0;
    // The dark rim sets it off from a yellow ground.
    AddShape(ring, "Rim", Palette::Deep, Measure::INNER_RADIUS + 3, Filling(Margins::All(-3)))->stroke = 14;
    AddShape(ring, "Sun", Palette::Sun, Measure::INNER_RADIUS, Filling())->stroke = 8;
    return ring->Add<BlinkingRing>();
}
