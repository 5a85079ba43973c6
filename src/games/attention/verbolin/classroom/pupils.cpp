/*
 * Sets a row of pupils along the lower edge who sway until `Cheer` makes them hop with raised
 * arms. Each pupil's number chooses the place, the pictures and the timing, so that the row
 * doesn't move in unison. The cheer leads back to the idle sway by itself, and callers need only
 * start it.
 */
#include "games/attention/verbolin/classroom/pupils.h"

#include <fmt/core.h>

#include <array>

#include "engine/animation/animator.h"
#include "engine/canvas/picture.h"

namespace {

constexpr float LOWER_EDGE = -540;
/// The last three are out of sight on a narrow screen.
constexpr std::array PLACES = {-690.0f, -510.0f, 855.0f, -870.0f, 990.0f};

Ref<Animator> AddPupil(Ref<Object> row, int number) {
    // The pivot at the bottom makes the pupil sway about the lower edge of the screen.
    auto pupil =
        row->AddChild("Pupil", {.at = {PLACES.at(number), LOWER_EDGE}, .size = {180, 252}, .pivot = Vec2(0.5f, 0)});
    AddPicture(pupil, "Arms", fmt::format("./art/pupils/arms{}.svg", number), {.at = {0, -200}, .size = {216, 216}});
    AddPicture(pupil, "Back", fmt::format("./art/pupils/pupil{}.svg", number), Filling());

    // Pupil 2 starts after 0.24 seconds and makes three hops of 0.4, so `end` is 1.44. The arms
    // are up from 0.44 until then and down again at 1.74.
    const float start = 0.12f * static_cast<float>(number);
    const float swaySeconds = 4 + 0.7f * static_cast<float>(number);
    Track::Keys<Vec2> hops = {{0, {}}, {start, {}}};
    for (int hop = 0; hop < 3; ++hop) {
        hops.push_back({hops.back().seconds + 0.2f, {0, 44}, Ease::Out});
        hops.push_back({hops.back().seconds + 0.2f, {}, Ease::In});
    }
    const float end = hops.back().seconds;
    const Track arms =
        Track::Offset({{0, {}}, {start, {}}, {start + 0.2f, {0, 250}}, {end, {0, 250}}, {end + 0.3f, {}}});

    auto animator = pupil->Add<Animator>();
    animator->AddState(
        "Idle",
        {.loop = true, .tracks = {Track::Rotation({{0, -1.5f}, {swaySeconds / 2, 1.5f}, {swaySeconds, -1.5f}})}});
    // The arms are found by their child's name, which must stay the same as above.
    animator->AddState("Cheer", {.next = "Idle", .tracks = {Track::Offset(hops), arms.On("Arms")}});
    return animator;
}

}  // namespace

void Pupils::Cheer() {
    for (const Ref<Animator>& pupil : row) pupil->Play("Cheer");
}

Ref<Pupils> AddPupils(Ref<Object> parent) {
    auto pupils = parent->AddChild("Pupils")->Add<Pupils>();
    for (int i = 0; i < static_cast<int>(PLACES.size()); ++i) pupils->row.push_back(AddPupil(pupils->object, i));
    return pupils;
}
