/*
 * Plays the tutorial in four windows, each with its own land and helicopter figure.
 * AddRotorwynTutorial builds them and sets the script's references, ReInit puts back what a run
 * has moved or hidden, and Tutorial runs the parts in turn. The parts depend on their order:
 * steering and landing share the second window, so the first of them leaves it open for the other.
 * Movements are given as distances and not as places, so they come out right only from the posts
 * that ReInit sets.
 */
#include "games/attention/rotorwyn/tutorial/game_rotorwyns_tutorial.h"

#include "engine/canvas/opacity_group.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/attention/rotorwyn/helicopter/helicopter_figure.h"
#include "shell/kit/kit.h"

namespace {

constexpr float SHOWN_TURF = -160;
constexpr float SHOWN_PAD_TOP = SHOWN_TURF + 14;
// A figure's position lies SKID_DEPTH above its skids, so at this height the skids rest on the
// pad.
constexpr float LANDED = SHOWN_PAD_TOP + HelicopterFigure::SKID_DEPTH;
constexpr float CLIMB = 260;
// One for each window: standing on the base, hovering above the passenger's land, waiting at the
// right to fly left, and hovering above the base.
constexpr Vec2 HELICOPTER_POSTS[] = {{50, LANDED}, {0, LANDED + CLIMB}, {400, 190}, {0, LANDED + CLIMB - 20}};
/// How far to the right the passenger waits.
constexpr float WAY_TO_THE_PAD = 520;

// The name of the art serves as the object's name and as its file name, so "pad" loads
// ./art/pad.svg. The pivot is at the foot, so a picture stands on the given point.
Ref<Object> AddShownArt(Ref<Object> parent, const std::string& art, Vec2 foot, Vec2 size) {
    auto picture = AddShape(parent, art, Color::White, 0, {.at = foot, .size = size, .pivot = Vec2(0.5f, 0)});
    picture->image = "./art/" + art + ".svg";
    return picture->object;
}

// The deck is drawn 84 above the foot of the picture, so the foot goes that much below the pad's
// height.
void AddShownBase(Ref<Object> window, float x) { AddShownArt(window, "base", {x, SHOWN_PAD_TOP - 84}, {392, 280}); }

Ref<Object> AddShownLand(Ref<OpacityGroup> props) {
    auto window = AttentionTutorial::AddWindow(props, Color::Hex(0xC6E6F8));
    AddShownArt(window, "cloud_0", {170, 170}, {180, 90});
    AddShownArt(window, "cloud_2", {-90, 90}, {130, 65});
    // Its foot lies 10 below the top of the turf, which is added later and covers the seam.
    AddShownArt(window, "skyline_1", {0, SHOWN_TURF - 10}, {1152, 240});
    AddShape(window, "Turf", Color::Hex(0x7FAE35), 0,
             {.at = {0, SHOWN_TURF}, .size = {600, 160}, .pivot = Vec2(0.5f, 1)});
    return window;
}

void AddSteeringPicture(Ref<Object> window, Ref<Game_Rotorwyns_Tutorial> script) {
    using Script = Game_Rotorwyns_Tutorial;
    // Whatever has to slide past the helicopter hangs from this object. The helicopter and the
    // buttons are added to the window instead, and so keep their places.
    script->baseObj = window->AddChild("Land");
    AddShownArt(script->baseObj, "tile_0", {0, SHOWN_TURF}, {448, 140});
    script->passengerObj =
        AddShownArt(script->baseObj, "passenger_0_up", {WAY_TO_THE_PAD + 104, SHOWN_PAD_TOP}, {84, 112});
    // The picture is 42 high and starts 42 lower, which puts its top exactly at SHOWN_PAD_TOP,
    // where the passenger stands.
    AddShownArt(script->baseObj, "pad", {WAY_TO_THE_PAD, SHOWN_PAD_TOP - 42}, {280, 42});

    // One group around both buttons lets TrySteering blink them together.
    script->buttons = window->AddChild("Buttons", {.at = {0, -248}})->Add<OpacityGroup>();
    AddBead(script->buttons->object, "TriedLeft", "back", {.at = {-220, 0}, .size = {104, 104}})->clicked +=
        {script, &Script::ClickLeftButton};
    AddBead(script->buttons->object, "TriedRight", "next", {.at = {-100, 0}, .size = {104, 104}})->clicked +=
        {script, &Script::ClickRightButton};
}

Ref<OpacityGroup> AddShownCount(Ref<Object> window) {
    auto pill = AddShape(window, "ShownCount", Palette::White, Picture::ROUND,
                         {.at = {24, -24}, .size = {200, 72}, .anchors = Anchors::TopLeft})
                    ->object;
    AddShownArt(pill, "passenger_0_up", {-56, -30}, {45, 60});
    AddValue(pill, "Text", "3 / 3", TypeStyle::Strong, Filling({.left = 60}));
    return pill->Add<OpacityGroup>();
}

}  // namespace

void Game_Rotorwyns_Tutorial::ReInit() {
    ResetMascot();
    // The windows, the helicopters and HELICOPTER_POSTS are matched by index, so they must keep
    // the same length.
    for (size_t i = 0; i < scenes.size(); ++i) {
        scenes[i]->object->Hide();
        helicopters[i]->object->at = HELICOPTER_POSTS[i];
        // The first helicopter starts on the ground, and the other three are already in the air.
        helicopters[i]->b_move = i > 0;
    }
    attention_lvl->size.y = 0;
    // Blinking works on these alphas, so a run that was broken off could have left them faint.
    buttons->alpha = rescueTxt->alpha = 1;
    baseObj->at = {};
    passengerObj->Show();
}

Routine Game_Rotorwyns_Tutorial::Tutorial() {
    // Greet is given the first window and TakeLeave the last, which is why ShowLifting begins
    // without a FadeIn and ShowReturn ends without a FadeOut.
    Run lesson = StartInTurn(Greet("Rotorwyn_Aim", scenes[0]), ShowLifting(), TrySteering(), ShowLanding(),
                             ShowObstacles(), ShowReturn(), TakeLeave(scenes[3]));
    co_await lesson;
}

Routine Game_Rotorwyns_Tutorial::ShowLifting() {
    const Ref<HelicopterFigure> helicopter = helicopters[0];
    co_await Say("Rotorwyn_Focus", 3);
    Hush();
    for (int i = 0; i < 3; ++i) co_await Waver(20);
    co_await MoveBar(FOCUSED);
    helicopter->b_move = true;
    co_await Shift(helicopter->object, {0, CLIMB}, 3);
    co_await PauseFor(1);

    co_await Say("Rotorwyn_Relax", 3);
    Hush();
    // Not awaited, so the helicopter sinks while the bar wavers at the bottom. The next steps wait
    // for the wavering and not for this movement.
    Shift(helicopter->object, {0, -CLIMB}, 3);
    for (int i = 0; i < 3; ++i) co_await Waver(0);
    helicopter->b_move = false;
    co_await PauseFor(1);
    co_await FadeOut(scenes[0]);
}

Routine Game_Rotorwyns_Tutorial::TrySteering() {
    co_await FadeIn(scenes[1]);
    co_await Say("Rotorwyn_Steer", 3);
    StartRoutine(BlinkObject(buttons, 3, 0.4f));
    co_await PauseFor(3);
    co_await Say("Rotorwyn_TryRight", 4);
    // Clearing the flag here discards taps made during the explanation. A right tap while the
    // correction is being spoken is kept, and ends the loop at its next check. If both buttons
    // were tapped, the right one counts.
    for (b_tapRight = false; !b_tapRight;) {
        b_tapLeft = false;
        co_await Until([&] { return b_tapLeft || b_tapRight; });
        if (b_tapRight) break;
        co_await Say("Rotorwyn_WrongButton", 4);
        // Not awaited, so the request is up again while the loop goes back to waiting for a tap.
        Say("Rotorwyn_TryRight", 0);
    }
    co_await Say("Tutorial_GoodJob", 3);
    Hush();
}

Routine Game_Rotorwyns_Tutorial::ShowLanding() {
    const Ref<HelicopterFigure> helicopter = helicopters[1];
    Say("Rotorwyn_Hold", 0);
    // The land moves and the helicopter stays, which looks like flying to the right. The pad goes
    // from 520 to 0, right under the helicopter, and the passenger ends 104 beside it.
    co_await Shift(baseObj, {-WAY_TO_THE_PAD, 0}, 6);
    co_await Say("Rotorwyn_Land", 5);
    co_await Shift(helicopter->object, {0, -CLIMB}, 6);
    passengerObj->Hide();
    PlaySound("./sounds/rescue.wav");
    scoreObj->Show(50, helicopter->object->ToWorld({0, 100, 0}));
    helicopter->b_move = false;
    co_await Say("Rotorwyn_LandProperly", 6);
    Hush();
    co_await FadeOut(scenes[1]);
}

Routine Game_Rotorwyns_Tutorial::ShowObstacles() {
    co_await FadeIn(scenes[2]);
    co_await Say("Rotorwyn_Obstacles", 6);
    Hush();
    // Flies from 400 to -420 at a height of 190. The taller building reaches up to -160 + 242 =
    // 82, so the way leads clear above both.
    co_await Shift(helicopters[2]->object, {-820, 0}, 6);
    co_await PauseFor(1);
    co_await FadeOut(scenes[2]);
}

Routine Game_Rotorwyns_Tutorial::ShowReturn() {
    const Ref<HelicopterFigure> helicopter = helicopters[3];
    co_await FadeIn(scenes[3]);
    co_await Say("Rotorwyn_Return", 3);
    StartRoutine(BlinkObject(rescueTxt, 3, 0.4f));
    co_await PauseFor(3);
    Hush();
    // Taken from the present height, so it ends on the pad wherever the helicopter hovers. From
    // its post this is a descent of 260 - 20 = 240.
    co_await Shift(helicopter->object, {0, LANDED - helicopter->object->at.y}, 4);
    helicopter->b_move = false;
}

void AddRotorwynTutorial(const TutorialStage& stage) {
    using Script = Game_Rotorwyns_Tutorial;
    auto script = stage.AddTutorial<Script>(Script::SIDE_POST, Script::BUBBLE_WIDTH);
    std::array<Ref<Object>, 4> windows;
    for (size_t i = 0; i < windows.size(); ++i) {
        script->scenes[i] = stage.AddProps("Picture");
        windows[i] = AddShownLand(script->scenes[i]);
    }
    AddShownBase(windows[0], HELICOPTER_POSTS[0].x);
    script->AddAttentionBar(windows[0]);
    AddSteeringPicture(windows[1], script);
    AddShownArt(windows[2], "building_1_3", {-130, SHOWN_TURF}, {220, 242});
    AddShownArt(windows[2], "building_2_2", {140, SHOWN_TURF}, {220, 169});
    AddShownBase(windows[3], HELICOPTER_POSTS[3].x);
    script->rescueTxt = AddShownCount(windows[3]);

    // Added after the art, so that the figures are in front of it. Their place is left empty
    // because ReInit sets it before a run.
    for (size_t i = 0; i < windows.size(); ++i) {
        script->helicopters[i] = AddHelicopterFigure(windows[i], {});
        script->helicopters[i]->unscaled = true;
    }
    // Mirrored, because this one flies to the left.
    script->helicopters[2]->object->scale.x = -1;
    script->scoreObj = AddFloatingPoints(windows[1]);
    script->scoreObj->b_unscaleTime = true;
}
