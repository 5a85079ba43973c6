/*
 * Runs the rounds of the maze: a look at the map, the walk, then the grade. Time is kept as a
 * budget with a moving end, `EndTime`, which chests push back and looks at the map pull forward;
 * the task text, the map button and the grade are all worked out from it. `PlayRound` loops frame
 * by frame while `Running` holds, and `Land` clears that at the exit. The map, the task and
 * passing remarks share one instruction line, and `showsTask` tells whether the countdown may
 * write to it.
 */
#include "games/spatial/vaultrek/game_vaultrek.h"

#include <cmath>

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/button.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/score/floating_points.h"
#include "games/spatial/vaultrek/maze_grade.h"
#include "games/spatial/vaultrek/vaultrek_row.h"
#include "games/spatial/vaultrek/view/maze_map.h"
#include "games/spatial/vaultrek/view/maze_view.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

// Seconds
constexpr float MAP_TIME = 5;
constexpr float MAP_FADE = 0.5f;
constexpr float MARKER_BLINK = 0.2f;
/// With no more of the budget left, the map stays shut.
constexpr float LAST_MAP_BUDGET = 10;

}  // namespace

Routine Game_Vaultrek::PlayLevel() {
    for (; displayRound <= MAX_ROUND(); ++displayRound) {
        // `PrepareLevel` has already set up the map of the first round.
        if (displayRound > 1) InitMap();
        Run round = StartRoutine(PlayRound());
        co_await round;
        Run grading = StartRoutine(Grade());
        co_await grading;
    }
    // The verdict comes on the same banner.
    co_await Until([&] { return banner->done; });
}

void Game_Vaultrek::InitMap() {
    using enum VaultrekRow::Column;
    const TableRow row = RoundRow(displayRound);
    levelTimer = row[TARGET_SECONDS];
    maxscorePerLvl = row.Whole(POINTS);
    // The pass mark is taken from the first round's row and holds for the whole level.
    if (displayRound == 1) lvlUpScore = row.Whole(PASS_POINTS);
    topUI->UpdateRound(displayRound, MAX_ROUND());
    topUI->UpdateLevel(level, displayRound);
    Enter(Maze::Generate(row.Whole(ROOMS)));
}

void Game_Vaultrek::Enter(const Maze& maze) {
    // Must come before `ReturnToStart`, which reads the start from the view's maze.
    view->maze = maze;
    map->Show(maze);
    HasKey = false;
    KeyIndicator->Hide();
    ReturnToStart();
}

Routine Game_Vaultrek::PlayRound() {
    startRoundTime = Clock::Now();
    // Reset before the first look, which therefore counts as one.
    c_invoke = 0;
    QueueEvent(ROUNDNUM, displayRound);
    QueueEvent(ROUNDSTART);
    for (const std::vector<int16_t>& links : view->maze.attempts) {
        QueueEvent(NUMOFROOM, static_cast<int>(links.size()));
        QueueEvent(NUMOFCONNECTOR, links);
    }
    Run firstLook = StartRoutine(ShowMapSequence(0));
    co_await firstLook;

    // The budget starts after the first look, which is thus free. `startRoundTime` was taken
    // before it, so the tracked time includes that look.
    EndTime = Clock::Now() + MAX_TIME;
    ShowTask();
    // A spent budget does not end the round; the player walks on until the exit.
    for (Running = true; Running;) {
        ShowControls();
        if (showsTask) instruction->label->text = Task();
        // A door is heard a frame after the step that met it has ended or was refused.
        const bool doorSoundIsDue = DoorBlocking && !moving;
        // The door must be due both before and after this wait. A step taken in between clears the
        // flag or sets `moving`, and the sound is left out.
        co_await NextFrame();
        if (!doorSoundIsDue || !DoorBlocking || moving) continue;
        PlaySound(HasKey ? "./sounds/open_door.wav" : "./sounds/door_locked.wav");
        DoorBlocking = false;
    }
    ShowingMap = false;
    ShowControls();
}

Routine Game_Vaultrek::Grade() {
    // Read first, as the clock runs on during the grading. Chests can bring it below zero, which
    // is shown as 0: 12 seconds with three chests make -3.
    const float seconds = SecondsTaken();
    const MazeGrade grade = MazeGrade::Of(levelTimer - seconds, maxscorePerLvl);
    instruction->Say(Localized(grade.points < 0 ? "Vaultrek_TimeOver" : "Vaultrek_Time",
                               std::to_string(std::max(Truncate(seconds), 0)), std::to_string(Truncate(levelTimer))));
    const int before = sessionScore;
    AddPoints(grade.points);
    if (grade.points > 0) Burst(sparkles);
    levelScore = static_cast<float>(sessionScore);
    // Shows by how much the score really changed, which need not be the points of the grade.
    if (sessionScore != before) scoreAni->Show(sessionScore - before, view->object->ToWorld({0, -320, 0}));
    StartRoutine(banner->CustomBanner(Localized(grade.key), 0, 120));
    co_await Seconds(1);
    banner->FadeOut();
    instruction->Clear();
}

void Game_Vaultrek::ShowMap() {
    // A press while the map is open shuts it, at no cost.
    if (ShowingMap || !MayOpenMap()) return PointerDown();
    QueueEvent(VIEWMAP);
    EndTime -= MAP_PENALTY;
    // A look that was just shut may still have its last lines to run, which would close the new
    // one.
    StopRoutines<&Game_Vaultrek::ShowMapSequence>();
    StartRoutine(ShowMapSequence(MAP_FADE));
}

bool Game_Vaultrek::MayOpenMap() const { return EndTime - Clock::Now() > LAST_MAP_BUDGET; }

Routine Game_Vaultrek::ShowMapSequence(float fadeInSeconds) {
    ShowingMap = true;
    showsTask = false;
    ++c_invoke;
    instruction->Ask(HasKey ? "Vaultrek_RememberExit" : "Vaultrek_Remember");
    // The first look lasts 5.5 seconds and a later one 6, as it also fades in.
    const float end = fadeInSeconds + MAP_TIME + MAP_FADE;
    for (float time = 0; ShowingMap && time < end; time += Clock::FrameTime()) {
        // The smaller of the two ramps wins. With a fade-in of 0.5, the map is half visible at
        // 0.25 and again at 5.75 seconds; with none, it is full from the start.
        Map->alpha = Clamp01(std::min(time + MAP_FADE - fadeInSeconds, end - time) / MAP_FADE);
        mapTimeBar->scale.x = 1 - time / end;
        map->walker->SetActive(Truncate(time / MARKER_BLINK) % 2 == 0);
        co_await NextFrame();
    }
    ShowingMap = false;
    Map->alpha = 0;
    // After the first look the round is not yet running, and `PlayRound` shows the task itself.
    if (Running) ShowTask();
}

void Game_Vaultrek::ShowControls() {
    arrows->SetActive(Running && !ShowingMap && !Touching);
    MapButton->object->SetActive(Running);
    mapCost->text = Localized(MayOpenMap() ? "Vaultrek_MapCost" : "Vaultrek_MapTooLate");
    mapCost->object->Parent()->SetActive(!ShowingMap);
    // Stays usable while the map is open, even when it is too late for another look, so that it
    // can shut it.
    MapButton->interactable = ShowingMap || MayOpenMap();
}

// For example, 40 seconds after the first look, with two chests and one more look, the end lies at
// 120 + 10 - 5 = 125, so 40 + 120 - 125 = 35 are counted.
float Game_Vaultrek::SecondsTaken() const { return Clock::Now() + MAX_TIME - EndTime; }

std::string Game_Vaultrek::Task() const {
    // Rounded up, so the last part of a second still reads 1.
    const float left = std::ceil(levelTimer - SecondsTaken());
    if (left <= 0) return Localized(HasKey ? "Vaultrek_FindExit" : "Vaultrek_FindKey");
    return Localized(HasKey ? "Vaultrek_FindExitIn" : "Vaultrek_FindKeyIn", std::to_string(Truncate(left)));
}

void Game_Vaultrek::ShowTask() {
    instruction->Say(Task());
    showsTask = true;
}

void Game_Vaultrek::Tell(const char* key, float seconds) {
    showsTask = false;
    instruction->Ask(key);
    // The timer of an earlier remark would cut this one short.
    StopRoutines<&Game_Vaultrek::ShowTaskAfter>();
    StartRoutine(ShowTaskAfter(seconds));
}

Routine Game_Vaultrek::ShowTaskAfter(float seconds) {
    co_await Seconds(seconds);
    // By now the round may be over or the map open, and their text must stay.
    if (Running && !ShowingMap) ShowTask();
}

void Game_Vaultrek::EventEnd() {
    QueueEvent(NUMCORRECT, c_correct);
    QueueEvent(GAMEOVER);
}
