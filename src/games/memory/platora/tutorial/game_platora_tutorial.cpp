/*
 * Plays the Platora lesson on a sample belt: Demonstrate serves the first plate, then Tutorial has
 * the player name the second. The routines share the plates deque, which RunTo moves, Serve
 * shortens from the front and EveryFrame hands to the conveyor while closing the front lid. The
 * two buttons only set flags, and Tutorial waits on these. ReInit has to fill the deque first, as
 * the other methods read its front plate.
 */
#include "games/memory/platora/tutorial/game_platora_tutorial.h"

#include <algorithm>

#include "engine/animation/named_path.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "engine/core/clock.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/tutorial/blinking_ring.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/memory/platora/belt/conveyor.h"
#include "games/memory/platora/belt/game_platora_obj.h"

namespace {

constexpr float SAMPLE_SPEED = 1.0f / 3;
// Tied to the buttons: the player is asked for the second plate, of kind 1, and only the button of
// kind 1 counts as right.
constexpr int SAMPLE_KINDS[PlateBelt::MOST_PLATES] = {0, 1, 0, 0, 1};

}  // namespace

void Game_Platora_Tutorial::ReInit() {
    ResetMascot();
    sceneObj->object->Hide();
    mark->object->Hide();
    b_clickCorrect = b_clickWrong = false;
    plates.clear();
    // The size is read before each push, so the plates stand at 0, -SPACING, -2 * SPACING and so
    // on, the first in front.
    for (int kind : SAMPLE_KINDS)
        plates.push_back({.platoraID = kind, .pathPosition = -PlateBelt::SPACING * static_cast<float>(plates.size())});
}

void Game_Platora_Tutorial::EveryFrame() {
    Plate& front = plates.front();
    if (front.c_state != Plate::State::Shown)
        front.lid = std::min(front.lid + Clock::RealFrameTime() / PlateBelt::LID_SECONDS, 1.0f);
    conveyor->Show(plates);
}

Routine Game_Platora_Tutorial::Tutorial() {
    co_await PauseFor(2);
    co_await Enter(2);
    co_await Welcome(4);
    co_await Say("Platora_Train", 6);
    co_await Say("Tutorial_Teach", 6);
    Run demonstration = StartRoutine(Demonstrate());
    co_await demonstration;

    // A wrong tap during the demonstration is forgiven.
    b_clickWrong = false;
    ring->Around(answers, 4);
    co_await Say("Tutorial_NowYou", 4);
    Hush();
    while (true) {
        // A right tap wins if both flags are set. One made during the retry line ends the next
        // wait at once, while wrong taps made then are dropped.
        co_await Until([&] { return b_clickCorrect || b_clickWrong; });
        if (b_clickCorrect) break;
        mark->Flash(false);
        co_await Say("Platora_TryAgain", 4);
        Hush();
        b_clickWrong = false;
    }
    Run serving = StartRoutine(Serve());
    co_await serving;
    co_await PauseFor(2);

    UseMainBubble();
    FadeOut(sceneObj);
    MascotLookOppositeDir();
    co_await ReturnToPost(2);
    co_await Say("Tutorial_GoodAndReady", 6);
    co_await Say("Tutorial_TapDone", 3);
    ChangeExitText(true);
}

Routine Game_Platora_Tutorial::Demonstrate() {
    UseSubBubble();
    co_await FadeIn(sceneObj);
    co_await StepAside(SIDE_POST, 0.5f);
    MascotLookOppositeDir();
    co_await Say("Platora_WillMove", 6);
    co_await Say("Platora_Memorise", 6);
    Hush();

    Run coming = StartRoutine(RunTo(0.8f));
    co_await coming;
    plates.front().c_state = Plate::State::Hidden;
    co_await PauseFor(0.4f);
    StartRoutine(RunTo(1));
    co_await PauseFor(1);
    co_await Say("Platora_AtTheEnd", 6);
    co_await Say("Platora_ClickOn", 7);
    co_await Say("Platora_LikeThis", 2);

    Hush();
    MascotLookOppositeDir();
    Express(MascotAction::R_DOWN, 0);
    co_await Walk({-421, -260}, 2, 2);
    co_await Express(MascotAction::R_UP, 0.5f);
    Express(MascotAction::R_DOWN, 0);
    Run serving = StartRoutine(Serve());
    co_await serving;
    co_await Walk(SIDE_POST, 1, 1);
    MascotLookOppositeDir();
}

// With the old front plate at 1, the next stands one SPACING behind, and RunTo(1) brings it to the
// same spot. The closing pause is a fixed second, not a wait for the belt.
Routine Game_Platora_Tutorial::Serve() {
    PlaySound("./sounds/click.wav");
    mark->Flash(true);
    plates.pop_front();
    co_await PauseFor(0.5f);
    plates.front().c_state = Plate::State::Hidden;
    co_await PauseFor(0.5f);
    StartRoutine(RunTo(1));
    co_await PauseFor(1);
}

// The last step is cut to the distance left: with 0.01 to go and a full step of 0.03, the plates
// move 0.01, so the front one doesn't overshoot. The same step for all plates keeps their spacing.
Routine Game_Platora_Tutorial::RunTo(float position) {
    for (float left = position - plates.front().pathPosition; left > 0;) {
        const float step = std::min(SAMPLE_SPEED * PlateBelt::c_timerRate * Clock::RealFrameTime(), left);
        for (Plate& plate : plates) plate.pathPosition += step;
        conveyor->Advance(step);
        left -= step;
        co_await NextFrame();
    }
    // The exact comparison holds because callers pass a literal 1. A stop at 0.8 leaves the state
    // alone.
    if (position == 1) plates.front().c_state = Plate::State::Asked;
}

void AddPlatoraTutorial(const TutorialStage& stage) {
    using Script = Game_Platora_Tutorial;
    auto script = stage.AddTutorial<Script>(Script::SIDE_POST, 480);
    script->sceneObj = stage.AddProps("Sample");
    auto props = script->sceneObj->object->AddChild("Props", {.at = {-250, 0}, .scale = 0.55f});
    script->conveyor = AddConveyor(props, {260, 390}, -180, {150, -130});
    // Must come before the loop, which takes the buttons' images from these dishes.
    script->conveyor->dishes = PlatoraDishes();
    script->answers = props->AddChild("Answers", {.at = {155, -420}, .size = {600, 176}});
    for (int kind : {0, 1}) {
        auto button = AddPlateButton(script->answers, "Sample" + std::to_string(kind), {310 * kind - 155, 0});
        button->plate->dish->image = script->conveyor->dishes[kind];
        button->Get<Button>()->clicked +=
            {script, kind == 0 ? &Script::ClickFirstPlatora : &Script::ClickSecondPlatora};
    }
    script->mark = AddAnswerMark(props, {.at = {340, -20}, .size = {128, 128}});
    script->mark->unscaled = true;
    script->ring = AddBlinkingRing(stage.object);
}
