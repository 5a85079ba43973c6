/*
 * Shows one of three places behind the people, with clouds drifting over it. AddBackdrop creates
 * the clouds of all places once, and Change then picks a picture and switches on the clouds that
 * belong to it.
 */
#include "games/memory/namora/stage/backdrop.h"

#include <array>

#include "engine/animation/animator.h"
#include "engine/canvas/picture.h"
#include "engine/core/chance.h"
#include "gameframework/game_scene.h"
#include "shell/kit/kit.h"

namespace {

constexpr std::array PLACES = {"./art/cafe.svg", "./art/park.svg", "./art/office.svg"};

/// Where a cloud drifts to and fro: `reach` to either side of `middle`.
struct Drift {
    const char* place;
    Vec2 middle;
    float scale;
    float reach;
};
// The first place has two clouds, the second three and the last one.
constexpr Drift CLOUDS[] = {
    {PLACES[0], {-932, 238}, 0.8f, 40}, {PLACES[0], {-655, 128}, 0.6f, 60}, {PLACES[1], {-440, 372}, 1.2f, 90},
    {PLACES[1], {130, 298}, 0.8f, 70},  {PLACES[1], {1030, 400}, 1, 90},    {PLACES[2], {535, 318}, 0.6f, 90},
};

}  // namespace

void Backdrop::Change() {
    const std::string place = Chance::OneOf(PLACES);
    Get<Picture>()->image = place;
    // Game_NMRA::InitGame reads this sign afterwards to turn the figures the same way.
    object->scale.x = Chance::Hits(0.5f) ? -1 : 1;
    for (const Cloud& cloud : clouds) cloud.object->SetActive(cloud.place == place);
}

Ref<Backdrop> AddBackdrop(const GameScene& kit) {
    auto backdrop = AddScenery(kit, PLACES[0])->object->Add<Backdrop>();
    for (const Drift& drift : CLOUDS) {
        auto cloud = AddPicture(backdrop->object, "Cloud", "./art/cloud.svg",
                                {.at = drift.middle, .size = Vec2(180, 84) * drift.scale})
                         ->object;
        const Vec2 reach{drift.reach, 0};
        // Ends where it starts, so the loop does not jump. With a reach of 40 the cloud at −932
        // moves between −972 and −892 and back in 24 seconds.
        cloud->Add<Animator>()->AddState(
            "Drift", {.loop = true, .tracks = {Track::Offset({{0, -reach}, {12, reach}, {24, -reach}})}});
        backdrop->clouds.push_back({cloud, drift.place});
    }
    return backdrop;
}
