/*
 * Builds the pond's scenery and answers presses on it with spreading rings. An invisible surface
 * passes its presses to `Ripple`, and other objects that lie over the water can pass theirs there
 * too. `Ripple` drops those outside the water, then places a ring, plays it and raises `touched`,
 * so listeners hear only of touches on the water.
 */
#include "games/memory/pondivar/pond/pond_water.h"

#include "engine/animation/animator.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/touch_area.h"
#include "gameframework/game_scene.h"
#include "shell/kit/kit.h"

namespace {

/// What lies within the shore, from the scenery's middle.
constexpr Rect WATER{{-760, -430}, {320, 430}};

// The last key repeats the first, so the 8-second loop runs on without a jump.
void AddDriftingLines(Ref<Object> scenery) {
    AddPicture(scenery, "Lines", "./art/ripples.svg", {.at = {-240, 0}, .size = {960, 760}})
        ->object->Add<Animator>()
        ->AddState("Drift", {.loop = true, .tracks = {Track::Offset({{0, {-20, 0}}, {4, {20, 0}}, {8, {-20, 0}}})}});
}

// The lids are clear until second 4, show for 0.15 seconds, and stay clear until second 5, where
// the loop starts again.
void AddFrogLids(Ref<Object> scenery) {
    auto lids = AddPicture(scenery, "FrogLids", "./art/frog_lids.svg", {.at = {-780, 30}, .size = {53, 23}});
    constexpr auto JUMP = Ease::Jump;
    lids->object->Add<Animator>()->AddState(
        "Blink", {.loop = true, .tracks = {Track::Alpha({{0, 0}, {4, 1, JUMP}, {4.15f, 0, JUMP}, {5, 0}})}});
}

Ref<Object> AddRing(Ref<Object> scenery) {
    auto ring = scenery->AddChild("Ring", {.size = {200, 200}});
    // Clear until its first "Spread", which also ends at alpha 0, so a resting ring is never seen.
    ring->Add<OpacityGroup>()->alpha = 0;
    for (float size : {1.0f, 0.55f}) {
        auto line = AddShape(ring, "Line", Color::White, Picture::ROUND, {.size = Vec2(200 * size)});
        line->object->scale.y = 0.6f;
        line->stroke = 6;
        // The rings are added over the surface, and a line that took touches would keep them from
        // it.
        line->takesTouches = false;
    }
    auto animator = ring->Add<Animator>();
    animator->AddState("Still");
    animator->AddState("Spread", {.next = "Still",
                                  .tracks = {Track::Scale({{0, 0.2f}, {0.9f, 1.1f, Ease::Out}}),
                                             Track::Alpha({{0, 0.9f}, {0.9f, 0}})}});
    return ring;
}

}  // namespace

void PondWater::Ripple(const Pointer& pointer) {
    const Vec2 place = pointer.PositionIn(object);
    if (!WATER.Contains(place)) return;
    // With four rings, the fifth touch takes the first ring again, even if that one is still
    // spreading.
    Ref<Object> ring = rings[touches++ % rings.size()];
    ring->at = place;
    ring->Get<Animator>()->Play("Spread");
    touched();
}

Ref<PondWater> AddPondWater(const GameScene& kit) {
    auto scenery = AddScenery(kit)->object;
    AddDriftingLines(scenery);
    AddFrogLids(scenery);
    auto water = scenery->Add<PondWater>();
    auto surface = AddBox(scenery, "Surface", Color::Clear, 0, {.at = WATER.Centre(), .size = WATER.Size()});
    surface->object->Add<TouchArea>()->pressed += {water, &PondWater::Ripple};
    for (Ref<Object>& ring : water->rings) ring = AddRing(scenery);
    return water;
}
