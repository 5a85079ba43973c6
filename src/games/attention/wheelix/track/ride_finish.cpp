/*
 * Builds and moves the finish. Its parts are split between two objects, one behind the rider and
 * one before, which StandAt keeps at the same place. The flag's mesh is made anew each frame from
 * the clock, first as a white cloth and then with dark checks on it, while the fans move through
 * looping animations. BreakRibbon swings the two halves of the ribbon away from each other.
 */
#include "games/attention/wheelix/track/ride_finish.h"

#include <fmt/format.h>

#include <cmath>

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/canvas/flat_mesh.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "shell/kit/kit.h"

namespace {

// The feet of pole and post are measured from the finish's own place.
constexpr Vec2 POLE{5.6f, 0};
constexpr float POLE_HEIGHT = 12;
constexpr Vec2 POST{0.6f, -1.2f};
constexpr float POST_HEIGHT = 4.6f;
// The ribbon runs from (0.6, 3) at the post up to (5.6, 4.4) at the pole.
constexpr Vec2 RIBBON_ENDS[] = {POST + Vec2(0, 4.2f), POLE + Vec2(0, 4.4f)};

constexpr int CHECKS_ACROSS = 4;
constexpr int CHECKS_DOWN = 3;
constexpr float CHECK = 1.45f;
/// Strips to each check, which let the cloth bend.
constexpr int STRIPS = 3;

/// From the pole's foot.
constexpr float FANS[] = {-13, -9.5f, 8.5f, 12, 15.5f};
// The index of the fan who is drawn smaller.
constexpr int CHILD = 2;

/// A point of the cloth, which hangs from its left edge.
Vec2 Waving(Vec2 point) {
    // The swing grows with the distance from the pole: none at x = 0, where the cloth is fastened,
    // and up to 0.14 * 5.8 = 0.81 at its free edge.
    const float swing = 0.14f * point.x * std::sin(1.3f * point.x - 5 * Clock::Now());
    return point + Vec2(0, swing);
}

// Adds one upper and one lower point for each strip's border, and from the second border on two
// triangles that join it to the pair before. The white cloth has 4 * 3 = 12 strips, so 13 pairs
// and 24 triangles.
void AddPatch(Ref<FlatMesh> cloth, float left, float top, Vec2 checks, Color color) {
    const int strips = static_cast<int>(checks.x) * STRIPS;
    for (int i = 0; i <= strips; ++i) {
        const float x = left + static_cast<float>(i) * CHECK / STRIPS;
        // Taken before the two points are added, so it is the index of the upper one. The cloth
        // may already hold other patches.
        const auto next = static_cast<int>(cloth->vertices.size());
        cloth->vertices.emplace_back(Waving({x, top}), 0);
        cloth->vertices.emplace_back(Waving({x, top - checks.y * CHECK}), 0);
        cloth->colors.insert(cloth->colors.end(), 2, color);
        if (i > 0)
            cloth->triangles.insert(cloth->triangles.end(), {next - 2, next - 1, next, next, next - 1, next + 1});
    }
}

void AddFan(Ref<Object> finish, int number) {
    const float size = number == CHILD ? 4.2f : 5.4f;
    auto fan = AddPicture(finish, "Fan", fmt::format("./art/fan_{}.svg", number),
                          {.at = POLE + Vec2(FANS[number], -0.2f), .size = Vec2(size), .pivot = Vec2(0.5f, 0)});
    // From 0.45 to 0.61 s, so that the fans don't cheer in step.
    const float beat = 0.45f + 0.04f * static_cast<float>(number);
    fan->object->Add<Animator>()->AddState("Cheer",
                                           {.loop = true,
                                            .tracks = {Track::Rotation({{0, -5}, {beat, 5}, {2 * beat, -5}}),
                                                       Track::Offset({{0, {}}, {beat / 2, {0, 0.3f}}, {beat, {}}})}});
}

}  // namespace

// The front is a sibling and not a child, so it has to be moved along or the ribbon's halves would
// part.
void RideFinish::StandAt(Vec2 place) { object->at = front->at = place; }

void RideFinish::BreakRibbon() {
    constexpr float SECONDS = 0.6f;
    // Each half turns around its fastened end, which is its pivot.
    Tween::Rotate(ribbon[0], -100, SECONDS, {.ease = Ease::In});
    Tween::Rotate(ribbon[1], 80, SECONDS, {.ease = Ease::In});
}

void RideFinish::EveryFrame() {
    // All three lists are emptied together, as the triangles point into the vertices and each
    // vertex has its colour.
    cloth->vertices.clear();
    cloth->colors.clear();
    cloth->triangles.clear();
    // The dark checks lie on this cloth. Their strips have the same borders as its own, so they
    // bend exactly with it.
    AddPatch(cloth, 0, 0, {CHECKS_ACROSS, CHECKS_DOWN}, Color::White);
    for (int check = 0; check < CHECKS_ACROSS * CHECKS_DOWN; ++check) {
        const int column = check % CHECKS_ACROSS;
        const int row = check / CHECKS_ACROSS;
        // Picks every other check, beginning at the pole's upper corner: 6 of the 12.
        if ((column + row) % 2 == 0)
            AddPatch(cloth, static_cast<float>(column) * CHECK, static_cast<float>(-row) * CHECK, {1, 1}, Palette::Ink);
    }
}

Ref<RideFinish> AddRideFinish(Ref<Object> track) {
    auto finish = track->AddChild("Finish")->Add<RideFinish>();
    finish->front = track->AddChild("FinishFront");
    for (int number = 0; number < std::ssize(FANS); ++number) AddFan(finish->object, number);

    const auto addPole = [](Ref<Object> parent, Vec2 foot, float height) {
        // Keeps the picture's ratio of 40 to 300, so the pole of height 12 is 1.6 wide.
        AddPicture(parent, "Pole", "./art/pole.svg",
                   {.at = foot, .size = {height * 40 / 300, height}, .pivot = Vec2(0.5f, 0)});
    };
    // Here (5, 1.4), with a length of about 5.2. Each half is 2.6 long and tilted by 15.6 degrees,
    // so they meet in the middle.
    const Vec2 across = RIBBON_ENDS[1] - RIBBON_ENDS[0];
    const auto addRibbon = [&](Ref<Object> parent, int end) {
        return AddPicture(parent, "Ribbon", "./art/ribbon.svg",
                          {.at = RIBBON_ENDS[end],
                           .size = {glm::length(across) / 2, 0.8f},
                           .pivot = Vec2(static_cast<float>(end), 0.5f),
                           .rotation = Degrees(std::atan2(across.y, across.x))})
            ->object;
    };
    finish->cloth = finish->object->AddChild("Cloth", {.at = POLE + Vec2(0.2f, POLE_HEIGHT - 1)})->Add<FlatMesh>();
    addPole(finish->object, POLE, POLE_HEIGHT);
    // The index is also the pivot's x: 0 fastens the left half at the post, 1 the right half at
    // the pole. Only the left one belongs to the front, so the rider passes between the two.
    finish->ribbon = {addRibbon(finish->front, 0), addRibbon(finish->object, 1)};
    addPole(finish->front, POST, POST_HEIGHT);
    return finish;
}
