/*
 * Places and times the bubble for one point. A touch stores the point, fills and shows the bubble
 * and restarts its fade; after each frame the position is worked out anew from the point, so that
 * it follows scrolling.
 */
#include "analytics/chart/basic_hover_text.h"

#include <glm/common.hpp>

#include "analytics/chart/basic_line_connector.h"
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/layout/layout.h"

namespace {

constexpr float WAIT_TO_FADE = 1;
/// From a dot's middle to the bubble, which keeps further off the large newest one.
constexpr float CLEARANCE = 38;
constexpr float NEWEST_CLEARANCE = CLEARANCE + 14;

}  // namespace

void BasicHoverText::OnPointerEnter(Ref<BasicLineConnector> point) {
    if (!point->HasValue()) return;
    // Set before the bubble is shown, because AfterFrame reads it without a check.
    lineConnector = point;
    text->text = point->Description();
    object->Show();
    // AfterFrame places the bubble by its size, which must fit the new text.
    Layout::Settle(object);
    StopAllRoutines();
    StartRoutine(FadeOffPanel());
}

Routine BasicHoverText::FadeOffPanel() {
    auto group = Get<OpacityGroup>();
    group->alpha = 1;
    co_await Seconds(WAIT_TO_FADE);
    while ((group->alpha -= Clock::FrameTime()) > 0) co_await NextFrame();
    object->Hide();
}

void BasicHoverText::AfterFrame() {
    const Ref<Object> point = lineConnector->object;
    const Vec2 dot(object->Parent()->FromWorld(point->ToWorld({0, point->Bounds().min.y + lineConnector->Top(), 0})));
    const Rect room = object->Parent()->Bounds();
    const Vec2 half = object->size / 2.0f;
    // A bubble 60 high has its middle 68 from an ordinary dot and 82 from the newest.
    const Vec2 reach(0, half.y + (lineConnector->b_lastDot ? NEWEST_CLEARANCE : CLEARANCE));
    const Vec2 place = dot.y + reach.y + half.y <= room.max.y ? dot + reach : dot - reach;
    object->SetLocalPosition(Vec3(glm::clamp(place, room.min + half, room.max - half), 0));
}
