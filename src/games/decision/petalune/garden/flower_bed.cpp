/*
 * Draws one round's bed and animates what happens on it. `AddFlowerBed` builds the frame, a fixed
 * stock of plots, the can and the butterfly once; `Show` then fits that stock to a plan, and has
 * to run before `Pour` or `LureButterfly` can find the plots in their places. Plots, can and
 * butterfly all hang under `soilObj`, so they share its scale and one set of coordinates, and a
 * plot's position can go straight to the can. `Pour` starts the coroutine `Pouring`, whose last
 * step hides the can and so ends `IsPouring`.
 */
#include "games/decision/petalune/garden/flower_bed.h"

#include <algorithm>

#include "engine/animation/animator.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "games/decision/petalune/garden/game_petalune_soil.h"
#include "games/decision/petalune/rules/garden_plan.h"
#include "shell/kit/kit.h"

namespace {

constexpr float PLOT_PITCH = 450;
/// By the longer side.
constexpr std::array<float, GardenPlan::LONGEST_SIDE + 1> BED_SCALES = {0, 0, 0.666f, 0.666f, 0.5f, 0.4f, 0.333f};
constexpr float BED_FRAME = 26;
constexpr float POUR_SECONDS = 2;

}  // namespace

void FlowerBed::Show(const GardenPlan& plan) {
    const int columns = plan.order.i_boardx;
    const Vec2 sides(columns, plan.order.i_boardy);
    // From three plots up, the scale keeps the longer side near 900 units: 3 × 450 × 0.666 is
    // about 899, and 5 × 450 × 0.4 is 900. A side above `LONGEST_SIDE` makes `at` throw.
    soilObj->SetScale(BED_SCALES.at(std::max(columns, plan.order.i_boardy)));
    object->size = sides * PLOT_PITCH * soilObj->scale.x + 2 * BED_FRAME;
    wateringObj->Hide();
    butterfly->Hide();
    for (int index = 0; index < std::ssize(soilList); ++index) {
        Ref<Game_Petalune_Soil> plot = soilList[index];
        plot->object->SetActive(index < plan.order.Plots());
        if (!plot->object->IsActive()) continue;
        // Centres the grid, with rows going down as y falls: in a bed of 3 by 2, index 4 is column
        // 1 of row 1, which gives (1 − 1, 1 − 0.5) and so the place (0, −225).
        plot->object->at =
            (Vec2(index % columns, index / columns) - (sides - 1.0f) / 2.0f) * Vec2(PLOT_PITCH, -PLOT_PITCH);
        plot->Reset(plan.plots[index].mySoil, plan.plots[index].b_water);
    }
}

void FlowerBed::Pour(int plot) {
    soilList[plot]->Soak();
    wateringObj->at = soilList[plot]->object->at;
    wateringObj->Show();
    // Ends a pour that is still under way; its routine would otherwise go on moving the can and
    // hide it before the new pour is over.
    StopAllRoutines();
    StartRoutine(Pouring());
}

Routine FlowerBed::Pouring() {
    Ref<Picture> drips = wateringObj->Find("Drips")->Get<Picture>();
    for (float time = 0; time < POUR_SECONDS; time += unscaled ? Clock::RealFrameTime() : Clock::FrameTime()) {
        // The can tips within 0.25 s, and from 1.45 s it tips back to be upright at 1.7 s, just
        // when the fade below starts to take alpha from 1 to 0.
        const float tilt = SmoothStep(std::min(time, POUR_SECONDS - 0.3f - time) / 0.25f);
        wateringObj->Find("Can")->rotation = 35 * tilt;
        drips->color.a = tilt;
        drips->textureOffset.y = Repeat(1.5f * time, 1);
        wateringObj->Get<OpacityGroup>()->alpha = Clamp01((POUR_SECONDS - time) / 0.3f);
        co_await NextFrame();
    }
    wateringObj->Hide();
}

void FlowerBed::LureButterfly(int plot, float seconds) {
    const Vec2 flower = soilList[plot]->object->at + Vec2(70, 130);
    butterfly->at = flower + Vec2(700, 500);
    butterfly->Show();
    Tween::Move(butterfly, flower, seconds);
}

Ref<FlowerBed> AddFlowerBed(Ref<Object> parent, const std::string& plotName, int plots, const Placement& placement,
                            bool unscaled) {
    auto bed = parent->AddChild("Bed", placement)->Add<FlowerBed>();
    bed->unscaled = unscaled;
    AddShape(bed->object, "Side", Color::Hex(0xA9733F), 40, Filling({.top = 16, .bottom = -16}));
    AddShape(bed->object, "Frame", Color::Hex(0xD9A66B), 40, Filling());
    AddShape(bed->object, "Inside", Color::Hex(0xB98650), 26, Filling(Margins::All(BED_FRAME - 6)));
    bed->soilObj = bed->object->AddChild("Plots");
    for (int index = 0; index < plots; ++index)
        bed->soilList.emplace_back(AddPlot(bed->soilObj, plotName + std::to_string(index)))->motion.unscaled = unscaled;

    bed->wateringObj = bed->soilObj->AddChild("Pouring", {.active = false});
    bed->wateringObj->Add<OpacityGroup>();
    AddShape(bed->wateringObj, "Drips", Palette::White, 0, {.at = {0, 60}, .size = {160, 200}})->image =
        "./art/drips.svg";
    AddShape(bed->wateringObj, "Can", Palette::White, 0, {.at = {170, 240}, .size = {360, 288}})->image =
        "./art/can.svg";

    bed->butterfly =
        AddShape(bed->soilObj, "Butterfly", Palette::White, 0, {.size = {210, 180}, .rotation = -18, .active = false})
            ->object;
    bed->butterfly->Get<Picture>()->image = "./art/butterfly.svg";
    bed->butterfly->Add<Animator>()->AddState(
        "Flap", {.loop = true, .tracks = {Track::Stretch({{0, {1, 1}}, {0.2f, {0.45f, 1}}, {0.4f, {1, 1}}})}});
    return bed;
}
