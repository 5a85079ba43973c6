#include "analytics/chart/chart_pager.h"

#include <algorithm>
#include <cmath>

#include "engine/controls/scroll_view.h"
#include "engine/core/clock.h"
#include "engine/layout/layout.h"
#include "engine/math/maths.h"

namespace {

/// Units a second below which a swipe has ended.
constexpr float SETTLING_SPEED = 150;
/// How quickly the content glides to its goal, as a share of the way a second.
constexpr float PACE = 10;

}  // namespace

Ref<ScrollView> ChartPager::View() const { return Get<ScrollView>(); }

float ChartPager::RoomBesidesOnePoint() const { return object->MeasuredSize().x - scaleRoom - pointWidth - endRoom; }

void ChartPager::Turn(int pages) {
    // One of the periods that fit lies under the button that leads back.
    const float periods = std::max(std::floor(RoomBesidesOnePoint() / pitch), 1.0f);
    goal += static_cast<float>(pages) * periods * pitch;
    View()->StopMovement();
}

void ChartPager::AlignOldest(float firstInSight) {
    const Ref<Object> content = View()->content;
    const float unused = Repeat(content->Children().front()->MeasuredSize().x - pointWidth, pitch);
    content->Get<Layout>()->padding.left = firstInSight - unused;
}

void ChartPager::AfterFrame() {
    const Ref<ScrollView> view = View();
    const float width = object->MeasuredSize().x;
    const float firstInSight = scaleRoom + Repeat(RoomBesidesOnePoint(), pitch);
    AlignOldest(firstInSight);

    const float oldest = std::max(view->content->MeasuredSize().x - width, 0.0f);
    float& at = view->content->at.x;
    if (at != placedAt) goal = std::round(at / pitch) * pitch;
    goal = std::clamp(goal, 0.0f, oldest);
    if (!view->IsDragging() && std::abs(view->velocity.x) < SETTLING_SPEED && at != goal) {
        view->StopMovement();
        at = std::abs(goal - at) < 1 ? goal : Lerp(at, goal, PACE * Clock::RealFrameTime());
    }
    placedAt = at;

    earlier->size.x = firstInSight;
    earlierButton->SetActive(at < oldest - pitch / 2 && !emptyText->IsActive());
    later->SetActive(at > pitch / 2);
}
