/*
 * Plays a scripted lesson in a small window: riding, jumping a log, and catching a butterfly
 * rather than a bee. The bicycle keeps its x while Ride slides the ground's trees and log to the
 * left. Motions that are started without being awaited run beside the mascot's words, so the
 * pauses have to leave them time to end. The buttons just set flags; the steps that need a tap
 * clear the flag and then wait for it.
 */
#include "games/attention/wheelix/tutorial/game_wheelix_tutorial.h"

#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/attention/wheelix/bicycle/rider_figure.h"
#include "games/attention/wheelix/ride_buttons.h"
#include "games/attention/wheelix/track/game_wheelix_object.h"
#include "games/attention/wheelix/track/ride_landscape.h"
#include "shell/kit/kit.h"

namespace {

constexpr float SHOWN_GROUND = -170;
constexpr Vec2 RIDER_POST{-90, SHOWN_GROUND + RiderFigure::WHEEL_RADIUS};
/// Where the log lies on the ground, so that it is in sight after the first ride and just ahead after the second.
constexpr float SHOWN_LOG = 830;
/// Out of sight at the right. Each flyer comes in as it is named.
constexpr Vec2 FLYER_POST{370, 210};
// Relative to the post: a flyer stops at x = 370 - 144 = 226, inside the strip of ground that ends
// at 300.
constexpr Vec2 FLY_IN{-144, 0};
constexpr Vec2 HOP_UP{-40, 150};
constexpr Vec2 HOP_DOWN{-40, -150};
constexpr int SHOWN_POINTS = 50;

Ref<Object> AddShownGround(Ref<Object> window) {
    const RideLandscape::Look look = RideLandscape::LOOKS[0];
    auto hills = AddShape(window, "Hills", Lerp(look.grass, Color::White, 0.62f), 0,
                          {.size = {1920, 330}, .anchors = Anchors::Bottom});
    hills->image = "./art/hills.svg";

    // Trees and log hang on this object and move with it. Soil and turf belong to the window and
    // stay, as an even strip shows no movement.
    auto ground = window->AddChild("Ground");
    for (int kind = 0; float x : {170.0f, 440.0f, 1020.0f, 1300.0f}) {
        AddShape(ground, "Tree", Color::White, 0, {.at = {x, SHOWN_GROUND + 120}, .size = {190, 260}})->image =
            fmt::format("./art/tree_{}.svg", kind++);
    }
    AddShape(ground, "Log", Color::White, 0, {.at = {SHOWN_LOG, SHOWN_GROUND + 27}, .size = {120, 120}})->image =
        "./art/log.svg";
    AddShape(window, "Soil", look.soil, 0, {.at = {0, SHOWN_GROUND}, .size = {600, 160}, .pivot = Vec2(0.5f, 1)});
    AddShape(window, "Turf", look.grass, 0, {.at = {0, SHOWN_GROUND}, .size = {600, 36}, .pivot = Vec2(0.5f, 1)});
    return ground;
}

Ref<OpacityGroup> AddShownGap(Ref<Object> window) {
    // In the colour of the hills and laid over soil and turf, it looks like a break in the ground.
    // The hills must exist before this is called.
    auto gap = AddShape(window, "Gap", window->Find("Hills")->Get<Picture>()->color, 0,
                        {.at = {72, SHOWN_GROUND + 1}, .size = {126, 432}, .pivot = Vec2(0.5f, 1)});
    AddPicture(gap->object, "Water", "./art/ravine.svg", Filling());
    return gap->object->Add<OpacityGroup>();
}

}  // namespace

// Puts back whatever the lesson moves, fades or hides, so that it can start again from any point.
// The tap flags are left alone, because the waiting steps clear them.
void Game_Wheelix_Tutorial::ReInit() {
    ResetMascot();
    sceneObj->object->Hide();
    attention_lvl->size.y = 0;
    jumpButton->alpha = 1;
    gapObj->alpha = 0;
    groundObj->at = {};
    bicycle_Obj->object->at = RIDER_POST;
    butterflyObj->at = beeObj->at = FLYER_POST;
    butterflyObj->Show();
    beeObj->Show();
}

Routine Game_Wheelix_Tutorial::Tutorial() {
    Run lesson = StartInTurn(Greet("Wheelix_Aim", sceneObj), ShowRiding(), TryJumping(), ShowFlyers(), TryCatching(),
                             TakeLeave(sceneObj));
    co_await lesson;
}

Routine Game_Wheelix_Tutorial::ShowRiding() {
    co_await Say("Wheelix_Focus", 3);
    Hush();
    for (int i = 0; i < 3; ++i) co_await Waver(20);
    co_await MoveBar(FOCUSED);
    // Not awaited: the bicycle is still rolling when the mascot begins to speak of relaxing.
    StartRoutine(Ride(600, 7.2f));
    co_await PauseFor(1);
    co_await Say("Wheelix_Relax", 3);
    Hush();
    for (int i = 0; i < 3; ++i) co_await Waver(0);
    co_await PauseFor(3);
}

Routine Game_Wheelix_Tutorial::TryJumping() {
    co_await Say("Wheelix_JumpObstacle", 1);
    StartRoutine(BlinkObject(jumpButton, 3, 0.4f));
    co_await PauseFor(5);
    FadeIn(gapObj);
    co_await Say("Wheelix_JumpPlatform", 3);
    // The gap covers x from 9 to 135, where the next ride brings the log, so it has to be gone
    // first.
    co_await FadeOut(gapObj);
    Hush();
    MoveBar(FOCUSED);
    // The log started at 830 and stands at 230 after the first ride; this one brings it to 80,
    // with the bicycle at -90.
    StartRoutine(Ride(150, 5));
    co_await PauseFor(4);

    co_await Say("Wheelix_TryJump", 4);
    // Drops taps made while the mascot was still speaking.
    b_jump = false;
    StartRoutine(BlinkObject(jumpButton, 3, 0.4f));
    co_await Until([&] { return b_jump; });
    Hush();
    PlaySound("./sounds/jump.wav");
    co_await PauseFor(0.4f);
    // The log passes below the bicycle after 170 of the 400, at a share of 0.425. The leap is then
    // about 127 high, close to its peak of 130.
    StartRoutine(Ride(400, 4, 130));
    co_await PauseFor(4);
    co_await Say("Tutorial_GoodJob", 2);
}

Routine Game_Wheelix_Tutorial::ShowFlyers() {
    Say("Wheelix_Butterfly", 0);
    co_await Shift(butterflyObj, FLY_IN, 2);
    // Down, up, down: the butterfly ends low, at (106, 60), while the bee comes in high.
    for (int hop = 0; hop < 3; ++hop) co_await Shift(butterflyObj, hop % 2 == 0 ? HOP_DOWN : HOP_UP, 2);
    Shift(beeObj, FLY_IN, 1);
    co_await Say("Wheelix_Bee", 6);
    Hush();
    for (int hop = 0; hop < 5; ++hop) {
        // Not awaited, so both hop at once. The butterfly starts upwards and the bee downwards,
        // which keeps them at opposite heights.
        Shift(butterflyObj, hop % 2 == 0 ? HOP_UP : HOP_DOWN, 1);
        co_await Shift(beeObj, hop % 2 == 0 ? HOP_DOWN : HOP_UP, 1);
    }
}

Routine Game_Wheelix_Tutorial::TryCatching() {
    co_await Say("Wheelix_TryCatch", 4);
    b_butterfly = b_bee = false;
    co_await Until([&] { return b_butterfly || b_bee; });
    // A butterfly tap wins if both flags are set. After a bee tap the lesson can't go on until the
    // butterfly is tapped too, and a tap during the hint already counts.
    if (!b_butterfly) {
        PlaySound("./sounds/bee.wav");
        scoreTxt->Show(-SHOWN_POINTS, beeObj->WorldPosition());
        beeObj->Hide();
        co_await Say("Wheelix_OtherOne", 3);
        co_await Until([&] { return b_butterfly; });
    }
    PlaySound("./sounds/butterfly.wav");
    scoreTxt->Show(SHOWN_POINTS, butterflyObj->WorldPosition());
    butterflyObj->Hide();
    co_await Say("Tutorial_GoodJob", 2);
}

Routine Game_Wheelix_Tutorial::Ride(float distance, float seconds, float leap) {
    const float from = groundObj->at.x;
    for (float share = 0; share < 1;) {
        // The seconds must be above zero. A frame of 0.1 seconds in a ride of 5 adds 0.02, and the
        // clamp makes the ride end exactly at its distance.
        share = Clamp01(share + Clock::RealFrameTime() / seconds);
        const float ridden = groundObj->at.x - (from - distance * share);
        groundObj->at.x -= ridden;
        // An arc divided by the radius is the angle in radians, so the wheels turn without
        // slipping.
        bicycle_Obj->Roll(Degrees(ridden / RiderFigure::WHEEL_RADIUS));
        // A parabola that is zero at both ends and reaches the full leap at a share of one half.
        bicycle_Obj->object->at.y = RIDER_POST.y + leap * 4 * share * (1 - share);
        co_await NextFrame();
    }
}

void AddWheelixTutorial(const TutorialStage& stage) {
    using Script = Game_Wheelix_Tutorial;
    auto script = stage.AddTutorial<Script>(Script::SIDE_POST, Script::BUBBLE_WIDTH);
    script->sceneObj = stage.AddProps("Demonstration");
    auto window = Script::AddWindow(script->sceneObj, Palette::Sky);
    script->groundObj = AddShownGround(window);
    // Has to follow AddShownGround, whose "Hills" it looks up for their colour.
    script->gapObj = AddShownGap(window);
    script->bicycle_Obj = AddRiderFigure(window, {});
    script->AddAttentionBar(window);

    auto jump = AddJumpButton(window, "TriedJump", {.at = {-20, 16}, .anchors = Anchors::BottomRight, .scale = 0.7f});
    jump->clicked += {script, &Script::JumpButton};
    script->jumpButton = jump->object->Add<OpacityGroup>();
    script->butterflyObj = AddFlyerFigure(window, "TriedButterfly", true, 128);
    script->butterflyObj->Add<Button>()->clicked += {script, &Script::ButterFlyButton};
    script->beeObj = AddFlyerFigure(window, "TriedBee", false, 128);
    script->beeObj->Add<Button>()->clicked += {script, &Script::BeeButton};
    script->scoreTxt = AddFloatingPoints(window);
    script->scoreTxt->b_unscaleTime = true;
}
