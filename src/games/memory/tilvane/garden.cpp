/*
 * Builds the moving scenery behind the tiles and gives back the animators that the game sets off
 * when a pair is found. Water, petal and lanterns each loop by themselves once added. A lantern
 * has two animators, one on its hook and one on its picture, so a swing adds to the sway instead
 * of replacing it.
 */
#include "games/memory/tilvane/garden.h"

#include "engine/animation/animator.h"
#include "engine/canvas/picture.h"
#include "gameframework/game_scene.h"
#include "shell/kit/kit.h"

namespace {

/// It sways in the wind. Its hook, which is given, can "Swing" as well.
Ref<Animator> AddLantern(Ref<Object> garden, Vec2 top, float scale, float secondsPerSway) {
    auto hook = garden->AddChild("Hook", {.at = top})->Add<Animator>();
    hook->AddState("Still");
    // Falls back to "Still" when done, which lets the game tell that it may play again.
    hook->AddState("Swing", {.next = "Still",
                             .tracks = {Track::Rotation({{0, 0}, {0.3f, 14}, {0.8f, -10}, {1.25f, 5}, {1.6f, 0}})}});
    // The pivot is the middle of the top edge, so the lantern turns about the point it hangs from.
    auto lantern = AddPicture(hook->object, "Lantern", "./art/lantern.svg",
                              {.size = Vec2(140, 300) * scale, .pivot = Vec2(0.5f, 1)});
    // A sway of 5 seconds goes from -3 to 3 degrees in 2.5 and back in 2.5. It ends where it
    // began, so the loop shows no jump.
    const float half = secondsPerSway / 2;
    lantern->object->Add<Animator>()->AddState(
        "Sway", {.loop = true, .tracks = {Track::Rotation({{0, -3}, {half, 3}, {2 * half, -3}})}});
    return hook;
}

void AddWater(Ref<Object> garden) {
    AddPicture(garden, "Ripples", "./art/ripples.svg", {.at = {-30, -266}, .size = {720, 48}})
        ->object->Add<Animator>()
        ->AddState("Drift", {.loop = true, .tracks = {Track::Offset({{0, {0, 0}}, {5, {60, 0}}, {10, {0, 0}}})}});
}

// It appears during the first 4 seconds, falls until 10 and is gone by then. The last alpha key
// keeps it unseen until 14, which hides its return to the top.
void AddPetal(Ref<Object> garden) {
    AddPicture(garden, "Petal", "./art/petal.svg", {.at = {345, 215}, .size = {32, 24}})
        ->object->Add<Animator>()
        ->AddState("Fall", {.loop = true,
                            .tracks = {Track::Offset({{0, {0, 0}},
                                                      {4, {0, 0}},
                                                      {5.5f, {-70, -120}},
                                                      {7, {10, -240}},
                                                      {8.5f, {-60, -360}},
                                                      {10, {0, -460}}}),
                                       Track::Rotation({{0, 0}, {4, 0}, {10, 240}}),
                                       Track::Alpha({{0, 0}, {4, 1}, {9, 1}, {10, 0}, {14, 0}})}});
}

}  // namespace

std::vector<Ref<Animator>> AddGarden(const GameScene& kit) {
    auto garden = AddScenery(kit)->object;
    AddWater(garden);
    AddPetal(garden);
    // The periods differ, so the lanterns don't sway in step.
    return {AddLantern(garden, {-610, 480}, 1, 5), AddLantern(garden, {610, 480}, 1, 5.6f),
            AddLantern(garden, {-460, 480}, 0.62f, 4), AddLantern(garden, {460, 480}, 0.62f, 4.4f)};
}
