/*
 * Chooses a spot for each visible waiting bar by adding up what its card would hide there, and
 * slides the bar to it. AddBarPlacer collects the fixed obstacles once, while the people, cars and
 * other bars are measured anew after every frame.
 */
#include "games/traffic/vrkn/town/bar_placer.h"

#include <glm/common.hpp>

#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "games/traffic/vrkn/town/road_plan.h"
#include "games/traffic/vrkn/town/town_measures.h"
#include "games/traffic/vrkn/town/waiting_bar.h"

namespace {

constexpr float BAR_SLIDE_SPEED = 6;
/// A bar changes its spot only to uncover more than this area, or it would be restless.
constexpr float WORTH_A_MOVE = 0.02f;
/// To hide a face or someone who waits is so much worse than to hide a fixture.
constexpr float FACE_WEIGHT = 4;

Rect BoxAround(Vec2 centre, Vec2 size) { return {centre - size / 2.0f, centre + size / 2.0f}; }

float SharedArea(const Rect& one, const Rect& other) {
    // Without the clamp, boxes that are 1 apart in both directions would share -1 * -1 = 1.
    const Vec2 shared = glm::max(glm::min(one.max, other.max) - glm::max(one.min, other.min), 0.0f);
    return shared.x * shared.y;
}

}  // namespace

void BarPlacer::AfterFrame() {
    struct Waiter {
        Ref<WaitingBar> bar;
        Vec2 at;
    };
    std::vector<Waiter> waiters;
    for (const Ref<WaitingBar>& bar : object->All<WaitingBar>()) {
        if (bar->object->IsShown()) {
            waiters.push_back({bar, Vec2(object->FromWorld(bar->object->Parent()->WorldPosition()))});
        } else {
            // A bar that is shown again then counts as new and appears at its spot instead of
            // sliding there from the old one.
            bar->spot.reset();
        }
    }

    // The bars choose one after another, so a later one already sees the new spots of those before
    // it.
    for (const Waiter& waiter : waiters) {
        const Ref<WaitingBar> bar = waiter.bar;
        const auto covered = [&](Vec2 spot) {
            const Rect card = BoxAround(waiter.at + spot, WaitingBar::SIZE);
            float area = 0;
            for (const Rect& fixture : fixtures) area += SharedArea(card, fixture);
            for (const auto& [other, at] : waiters) {
                // This includes the bar's own owner, whose face it should not hide either.
                area += FACE_WEIGHT * SharedArea(card, BoxAround(at, other->ownerSize));
                if (other != bar && other->spot)
                    area += FACE_WEIGHT * SharedArea(card, BoxAround(at + *other->spot, WaitingBar::SIZE));
            }
            return area;
        };
        const bool isNew = !bar->spot;
        if (isNew) bar->spot = bar->spots.front();
        for (Vec2 spot : bar->spots) {
            // If the present spot covers 0.10, another must cover less than 0.08. Near ties keep
            // the present spot, which for a new bar is the first in the list.
            if (covered(spot) < covered(*bar->spot) - WORTH_A_MOVE) bar->spot = spot;
        }
        bar->MoveTo(isNew ? *bar->spot
                          : MoveTowards(bar->object->at, *bar->spot, BAR_SLIDE_SPEED * Clock::FrameTime()));
    }
}

void AddBarPlacer(Ref<Object> traffic, const LayoutPlan& plan, Ref<Object> lights) {
    std::vector<Rect>& fixtures = traffic->Add<BarPlacer>()->fixtures;
    for (const RoadPlan& road : plan.roads)
        fixtures.push_back(BoxAround(road.At(0), road.SizeOf(2 * TownMeasures::REACH[road.IsVertical()])));
    // Each band is 2 high and centred 1 beyond the edge of the view: with an edge at 5 it covers 5
    // to 7, which keeps the bars in view.
    for (float side : {-1.0f, 1.0f})
        fixtures.push_back(BoxAround({0, side * (plan.InView().y + 1)}, {2 * TownMeasures::REACH.x, 2}));
    for (const Ref<Object>& light : lights->Children())
        fixtures.push_back(BoxAround(light->at, light->size * TownMeasures::CANVAS_SCALE));
}
