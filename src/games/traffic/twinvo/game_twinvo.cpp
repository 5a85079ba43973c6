/*
 * Runs a level on two panels. `PrepareLevel` reads its numbers, then `PlayLevel` fills both panels
 * and waits for the session timer. Meanwhile each outcome goes through `EndTask`, which scores and
 * records it, and on to `Refill`, which deals that panel a new task. A task's `Running` flag lets
 * it end just once, and `GameOver` stops further dealing.
 */
#include "games/traffic/twinvo/game_twinvo.h"

#include <array>

#include "engine/animation/tween.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/sounds/game_sounds.h"
#include "games/traffic/twinvo/flower_box.h"
#include "games/traffic/twinvo/tasks/game_twinvo_task.h"
#include "games/traffic/twinvo/twinvo_row.h"
#include "shell/audio/audio_manager.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

constexpr float SLIDE_SECONDS = 0.25f;

}  // namespace

void Game_Twinvo::PrepareLevel() {
    using enum TwinvoRow::Column;
    const TableRow row = LevelRow();
    difficulty = row.Whole(DIFFICULTY);
    startTaskTimer = row[TASK_SECONDS];
    increment = row.Whole(POINTS);
    decrement = row.Whole(PENALTY);
    lvlUpScore = row.Whole(PASS_PERCENT);

    constexpr std::array VIEWS = {"meadow", "harbour", "orchard", "mountains"};
    // No two levels have the same pair.
    panels[0].view = VIEWS[level % VIEWS.size()];
    // The offset is 1, 2 or 3, never a multiple of 4, so the panels differ. Level 5 has 5 % 4 = 1,
    // harbour, and (5 + 1 + 2) % 4 = 0, meadow.
    panels[1].view = VIEWS[(level + 1 + level % 3) % VIEWS.size()];

    startTime = Clock::Now();
    // Level 1 lasts 90 seconds; from level 4 on the limit of 180 holds.
    gameTimeLimit = static_cast<float>(std::min(60 + 30 * level, SESSION_TIME));
    topUI->UpdateTimer(gameTimeLimit);
}

Routine Game_Twinvo::PlayLevel() {
    QueueEvent(CURRENTLVL, level);
    QueueEvent(TASKCOMPLEXITY, difficulty);
    for (TaskPanel& panel : panels) {
        SpawnTask(panel);
        StartRoutine(SlideAway(panel.cardBack));
    }

    Run session = StartRoutine(RunSessionTimer());
    co_await session;

    // A `Refill` may still be in its wait, and must not deal another task after this.
    GameOver = true;
    for (const TaskPanel& panel : panels) {
        // A task cut short does not pass through `EndTask`, so it brings no points or penalty. An
        // answer that comes later finds `Running` false and is dropped.
        if (std::exchange(panel.task->Running, false)) panel.task->ReduceTaskCount();
    }
    QueueEvent(TIMETAKEN, MillisecondsSince(startTime));
    QueueEvent(CORRECTPERROUND, tally.i_correctCount);
    QueueEvent(WRONGPERROUND, tally.Wrong());
    StoreRoundBehaviourScore();
}

Routine Game_Twinvo::RunSessionTimer() {
    float TimerBeep = 5;
    // The rest is worked out anew from the time played, so that errors of single frames don't add
    // up.
    for (float sessionTimer = gameTimeLimit; sessionTimer > 0; sessionTimer = gameTimeLimit - SecondsPlayed()) {
        topUI->UpdateTimer(sessionTimer);
        // The threshold drops by one with each beep, so there is one beep at the first frame at or
        // below 5, 4, 3, 2 and 1 seconds.
        if (sessionTimer <= TimerBeep) {
            --TimerBeep;
            if (auto audio = AudioManager::instance()) audio->PlaySfx(beepSource, "./sounds/beep.wav", false);
        }
        co_await NextFrame();
    }
    topUI->UpdateTimer(0);
}

// Replaces `panel.task` but leaves the old card in place, so a caller that wants to remove that
// must keep hold of it. The timer and view are set before `RunTask` starts.
void Game_Twinvo::SpawnTask(TaskPanel& panel) {
    const int kind = Chance::Below(static_cast<int>(Tasks.size()));
    panel.task = Copy(Tasks[kind], panel.container)->Get<Game_Twinvo_Task>();
    panel.task->taskTypeID = kind;
    panel.task->Timer = panel.timer;
    panel.task->ShowView(panel.view);
    panel.task->StartRoutine(panel.task->RunTask(difficulty, startTaskTimer));
}

void Game_Twinvo::EndTask(Ref<Game_Twinvo_Task> task, TaskResult result) {
    if (!std::exchange(task->Running, false)) return;

    switch (result) {
        case TaskResult::COMPLETED:
            GameHeadband::MarkGraph(Localized("TaskSuccess"), GameHeadband::RIGHT_MARK);
            QueueEvent(CORRECTANS);
            break;
        case TaskResult::FAILED:
            GameHeadband::MarkGraph(Localized("TaskFail"), GameHeadband::WRONG_MARK);
            QueueEvent(WRONGANS);
            break;
        case TaskResult::TIMEOUT:
            QueueEvent(TASKTIMEUP);
            break;
    }

    AddPoints(PointsFor(result));
    // Holds only while the panel still has the ended task, which `Refill` replaces after its wait.
    const int side = task == panels[0].task ? 0 : 1;
    task->AddEndTaskEvent();
    QueueEvent(TASKID, side);
    QueueEvent(TASKTYPE, task->taskTypeID);
    QueueEvent(TASKRESULT, static_cast<int>(result));
    QueueEvent(TIMETAKENEACHTASK, MillisecondsSince(task->StartTime));
    tally.Add(TaskID(side), result, Clock::Now() - task->StartTime);

    ShowOutcome(panels[side], result);
    StartRoutine(Refill(side));
}

void Game_Twinvo::ShowOutcome(const TaskPanel& panel, TaskResult result) {
    const bool solved = result == TaskResult::COMPLETED;
    PlaySound(GameSounds::Answer(solved));
    panel.indicator->Flash(solved, INDICATOR_DURATION);
    if (solved) panel.flowers->Open();
    const Ref<Object> card = panel.task->object;
    panel.task->points->Show(PointsFor(result), card->ToWorld({0, card->Bounds().min.y, 0}));
}

// Both the score and the number shown on the card come from here, so they agree.
int Game_Twinvo::PointsFor(TaskResult result) const {
    if (result == TaskResult::COMPLETED) return increment;
    return result == TaskResult::FAILED ? -decrement : -SCORE_DECREMENT;
}

Routine Game_Twinvo::Refill(int side) {
    co_await Seconds(INDICATOR_DURATION);
    if (GameOver) co_return;
    // Kept because `SpawnTask` overwrites `panels[side].task`.
    const Ref<Object> ended = panels[side].task->object;
    // The old card takes no more input while it slides off the new one.
    ended->Get<OpacityGroup>()->interactable = false;
    SpawnTask(panels[side]);
    StartRoutine(SlideAway(ended));
}

Routine Game_Twinvo::SlideAway(Ref<Object> cover) {
    // The new task was added later and would otherwise lie on top.
    cover->BringToFront();
    Tween slide = Tween::Move(cover, {0, Container->MeasuredSize().y}, SLIDE_SECONDS, {.ease = Ease::In});
    // The cover has to last until the slide is over.
    co_await slide;
    cover->Destroy();
}
