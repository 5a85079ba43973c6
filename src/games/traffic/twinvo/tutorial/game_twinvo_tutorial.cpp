/*
 * Plays a guided lesson in which the mascot explains the two tasks, the points and the ways to
 * answer, then offers demonstrations to choose from. The steps are routines that await one
 * another, so speech, walks and fades stay in step. Two members control the choice: b_back is true
 * while a demonstration may be started, and c_miniGame holds the panel of the one on show. ReInit
 * has to restore whatever a lesson cut short may have left behind.
 */
#include "games/traffic/twinvo/tutorial/game_twinvo_tutorial.h"

#include "engine/canvas/opacity_group.h"
#include "gameframework/feedback/answer_mark.h"
#include "games/traffic/twinvo/tasks/task_props.h"
#include "shell/mascot/mascot.h"

using enum MascotAction;

namespace {

/// From the half-sized mascot's middle to its raised hand.
constexpr Vec2 MASCOT_HAND{104, 0};
constexpr float BUBBLES_BELOW = -440;
constexpr float SHELLS_RAISED = 130;

}  // namespace

// Clears b_back and c_miniGame as well, so neither starting nor stopping a demonstration has an
// effect until the lesson allows it.
void Game_Twinvo_Tutorial::ReInit() {
    ResetMascot();
    for (const auto& group : {sceneObj, sceneObj3, backObj}) group->object->Hide();
    for (const Demonstration& miniGame : miniGames) miniGame.panel->object->Hide();
    for (const SampleTask& task : {leftTask, rightTask}) {
        for (const auto& prop : {task.highlight->object, task.gain->object, task.loss->object, task.cross->object})
            prop->Hide();
    }
    pathCorrectAns->object->Hide();
    greyArea->alpha = 1;
    sceneObj->object->SetScale(1);
    rightTask.bar->SetScale(1);
    leftTask.answer->SetUsed(false);
    b_back = false;
    c_miniGame = nullptr;
}

Routine Game_Twinvo_Tutorial::Tutorial() {
    co_await PauseFor(2);
    co_await Enter(2);
    co_await Welcome(4);
    co_await Say("Twinvo_Trains", 6);
    co_await Say("Tutorial_GuideAlong", 4);
    // The three parts run one after the other, and the choice of demonstrations opens only after
    // the last.
    Run lesson = StartInTurn(ShowBothTasks(), ShowLosses(), ShowAnswering());
    co_await lesson;

    FadeIn(sceneObj3);
    co_await Say("Twinvo_LearnMore", 3);
    // Set only now, so that no demonstration can start in the middle of the lesson.
    b_back = true;
    ChangeExitText(true);
}

Routine Game_Twinvo_Tutorial::ShowBothTasks() {
    UseSubBubble();
    co_await FadeIn(sceneObj);
    co_await StepAside(LEFT_POST, 1);
    co_await Say("Twinvo_TwoTasks", 6);

    Hush();
    co_await FadeOut(greyArea);
    Express(R_UP, 0);
    // Not awaited, so the frame blinks while the mascot speaks; it is hidden explicitly after the
    // line.
    StartRoutine(BlinkObject(leftTask.highlight, 3, 0.4f));
    co_await Say("Twinvo_LeftTask", 4);
    co_await Express(R_DOWN, 1.5f);
    leftTask.highlight->object->Hide();

    UseSubBubble2();
    MascotLookOppositeDir();
    co_await Walk(RIGHT_POST, 0.5f, 1);
    Express(R_UP, 0);
    StartRoutine(BlinkObject(rightTask.highlight, 3, 0.4f));
    co_await Say("Twinvo_RightTask", 4);
    rightTask.highlight->object->Hide();

    UseSubBubble();
    MascotLookOppositeDir();
    Express(R_DOWN, 0);
    Walk(LEFT_POST, 0.5f, 0);
}

Routine Game_Twinvo_Tutorial::ShowLosses() {
    const Vec3 closeUp(1.04f);
    // The zoom runs on its own for 2 seconds and the pause below lasts as long. Change both
    // together.
    StartRoutine(MoveScale(sceneObj->object, Vec3(1), closeUp, 2));
    co_await PauseFor(2);
    for (const SampleTask& task : {leftTask, rightTask}) FadeIn(task.gain);
    co_await Say("Twinvo_Points", 6);
    Hush();
    StartRoutine(MoveScale(sceneObj->object, closeUp, Vec3(1), 2));
    co_await PauseFor(2);

    co_await Say("Twinvo_WrongCosts", 5);
    Run mistake = StartRoutine(LosePoints(leftTask));
    co_await mistake;

    co_await Say("Twinvo_InTime", 4);
    co_await Say("Twinvo_TimeCosts", 5);
    Hush();
    // Empties the bar as a real timeout would, along x only; it is filled again once the loss has
    // been shown.
    StartRoutine(MoveScale(rightTask.bar, Vec3(1), {0, 1, 1}, 2));
    co_await PauseFor(2);
    Run timeOut = StartRoutine(LosePoints(rightTask));
    co_await timeOut;
    rightTask.bar->SetScale(1);
}

// Takes the task by value, so the routine keeps its own copy across its pauses.
Routine Game_Twinvo_Tutorial::LosePoints(SampleTask task) {
    Hush();
    task.cross->Flash(false, 3);
    co_await PauseFor(1);
    FadeOut(task.gain);
    co_await FadeIn(task.loss, 2);
}

Routine Game_Twinvo_Tutorial::ShowAnswering() {
    for (const SampleTask& task : {leftTask, rightTask}) FadeOut(task.loss);
    co_await Say("Twinvo_TapAnswer", 5);
    Run tap = StartRoutine(TapOn(leftTask.answer->object));
    co_await tap;
    leftTask.answer->SetUsed(true);
    co_await FadeIn(leftTask.gain, 2);

    // Hides the segments before the panel fades in, so that the drag can reveal them one by one.
    ResetProps(PATH);
    FadeOut(sceneObj);
    Walk(LEFT_POST, 0.5f, 0);
    co_await FadeIn(miniGames[PATH].panel);
    co_await Say("Twinvo_OrDrag", 5);
    // Played without setting c_miniGame, so StopMiniGame does not break off this part of the
    // lesson.
    Run drag = StartInTurn(DragPath(), ConfirmAnswer());
    co_await drag;
    co_await FadeOut(miniGames[PATH].panel);
    miniGames[PATH].panel->object->Hide();
}

void Game_Twinvo_Tutorial::StartMiniGame(int kind) {
    // The exchange closes the choice at once, so a second tap cannot start another demonstration
    // on top. BackToSelection opens it again.
    if (std::exchange(b_back, false)) StartRoutine(Demonstrate(kind));
}

void Game_Twinvo_Tutorial::ResetProps(int kind) {
    for (const Ref<Object>& target : miniGames[kind].targets) {
        // Path segments start hidden and are shown by DragPath; other targets start visible, since
        // Solve may have hidden bubbles.
        target->SetActive(kind != PATH);
        // Shapes are left out because SetUsed would paint their pictures white. Solve leaves them
        // out for the same reason.
        if (auto key = target->Get<TaskKey>(); key && kind != SHAPE) key->SetUsed(false);
    }
    // Put back for each kind, as an earlier demonstration may have been stopped while they were
    // moving.
    shells->at.y = 0;
    bubbleObj->at.y = BUBBLES_BELOW;
}

Routine Game_Twinvo_Tutorial::Demonstrate(int kind) {
    Hush();
    ResetProps(kind);
    sceneObj3->object->Hide();
    // Set before the fade, so the demonstration can be stopped from here on.
    c_miniGame = miniGames[kind].panel;
    FadeIn(backObj);
    co_await FadeIn(c_miniGame, 3);

    // Explanation, solution and confirmation follow in turn; a path is dragged, while the other
    // kinds are tapped.
    Run solution = StartInTurn(Explain(kind), kind == PATH ? DragPath() : Solve(kind), ConfirmAnswer());
    co_await solution;
    co_await Say("Twinvo_TapBack", 4);
    Hush();
}

Routine Game_Twinvo_Tutorial::Explain(int kind) {
    struct Line {
        const char* key;
        float seconds;
    };
    // Indexed by kind, so the order must match that of the kinds.
    static constexpr Line LINES[KINDS] = {{"Twinvo_DemoShell", 4},  {"Twinvo_DemoBubbles", 6}, {"Twinvo_DemoAnswer", 3},
                                          {"Twinvo_DemoAnswer", 3}, {"Twinvo_DemoPath", 5},    {"Twinvo_DemoOdd", 6},
                                          {"Twinvo_DemoSort", 6}};
    if (kind == BUBBLE) {
        Glide(bubbleObj, {0, 0}, 3);
        co_await PauseFor(3);
    }
    if (kind == BALL) {
        // A glimpse of what lies beneath: up in half a second, held until 1.5 seconds have passed,
        // then down while the mascot begins to speak.
        Glide(shells, {0, SHELLS_RAISED}, 0.5f);
        co_await PauseFor(1.5f);
        Glide(shells, {0, 0}, 0.5f);
    }
    co_await Say(LINES[kind].key, LINES[kind].seconds);
    if (kind == SORTING) co_await Say("Twinvo_DemoSortTap", 2);
}

Routine Game_Twinvo_Tutorial::Solve(int kind) {
    // Taps the targets in their stored order, which for sorting has to be the right order.
    for (Ref<Object> target : miniGames[kind].targets) {
        Run tap = StartRoutine(TapOn(target));
        co_await tap;
        if (kind == BALL) {
            Glide(shells, {0, SHELLS_RAISED}, 1);
            co_await PauseFor(2);
        } else if (kind == BUBBLE) {
            target->Hide();
        } else if (kind != SHAPE) {
            target->Get<TaskKey>()->SetUsed(true);
        }
        // A breath between two taps, but none after the last.
        if (kind == SORTING && target != miniGames[kind].targets.back()) co_await PauseFor(1);
    }
}

Routine Game_Twinvo_Tutorial::TapOn(Ref<Object> target) {
    Hush();
    Express(R_DOWN, 0);
    co_await Reach(target, 0.5f, 1.5f);
    // The raised arm is the tap; the target changes only after this routine has ended.
    co_await Express(R_UP, 1);
    Express(R_DOWN, 0);
}

Routine Game_Twinvo_Tutorial::DragPath() {
    Hush();
    co_await Reach(miniGames[PATH].panel->object->FindBelow("Arrow"), 1, 2);
    co_await Express(R_UP, 1);
    for (Ref<Object> segment : miniGames[PATH].targets) {
        // The wait of 0.5 and the pause of 0.5 below add up to the 1 second given to the walk, so
        // the segments appear in step with the hand.
        co_await Reach(segment, 1, 0.5f);
        segment->Show();
        co_await PauseFor(0.5f);
    }
    Express(R_DOWN, 0);
}

Routine Game_Twinvo_Tutorial::ConfirmAnswer() {
    co_await Walk(LEFT_POST, 0.5f, 1);
    pathCorrectAns->Flash(true, 2);
    co_await PauseFor(2);
}

void Game_Twinvo_Tutorial::StopMiniGame() {
    if (!c_miniGame) return;
    // Has to come before the start of BackToSelection, which it would otherwise stop too.
    StopAllRoutines();
    StartRoutine(BackToSelection());
}

Routine Game_Twinvo_Tutorial::BackToSelection() {
    // Emptied at once, so a second tap on the way back finds nothing to stop. The local copy keeps
    // the panel at hand for the fade.
    const Ref<OpacityGroup> left = std::exchange(c_miniGame, nullptr);
    Hush();
    pathCorrectAns->object->Hide();
    Express(R_DOWN, 0);
    FadeOut(left);
    FadeOut(backObj);
    FadeIn(sceneObj3);
    co_await Walk(LEFT_POST, 0.5f, 1);

    left->object->Hide();
    backObj->object->Hide();
    // Comes last: a demonstration started earlier would have its back button, and perhaps its
    // panel, hidden by the lines above.
    b_back = true;
}

RealSeconds Game_Twinvo_Tutorial::Reach(Ref<Object> target, float seconds, float wait) {
    // Stands the mascot so that its hand, not its middle, meets the target: for a target at x =
    // 300 it goes to 196.
    return Walk(PlaceOnStage(target) - MASCOT_HAND, seconds, wait);
}

void Game_Twinvo_Tutorial::Glide(Ref<Object> prop, Vec2 target, float seconds) {
    // Starts from wherever the prop is now and does not wait, so callers pause for as long as they
    // need.
    StartRoutine(MovePosition(prop, prop->LocalPosition(), Vec3(target, 0), seconds));
}
