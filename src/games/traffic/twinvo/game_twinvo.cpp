#include "games/traffic/twinvo/game_twinvo.h"

#include "engine/animation/tween.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/sounds/game_sounds.h"
#include "games/traffic/twinvo/tasks/game_twinvo_task.h"
#include "games/traffic/twinvo/tasks/task_props.h"
#include "games/traffic/twinvo/twinvo_row.h"
#include "shell/audio/audio_manager.h"
#include "shell/kit/kit.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

constexpr float SLIDE_SECONDS = 0.25f;
/// Of the note with an answer that was missed.
constexpr float NOTE_SECONDS = 2.5f;
constexpr float NOTE_HEIGHT = 80;
/// From the card's lower edge, so that the screen's edge leaves the note whole.
constexpr Vec2 NOTE_PLACE(0, 14);

}  // namespace

void Game_Twinvo::PrepareLevel() {
    using enum TwinvoRow::Column;
    const TableRow row = LevelRow();
    difficulty = row.Whole(DIFFICULTY);
    startTaskTimer = row[TASK_SECONDS];
    increment = row.Whole(POINTS);
    decrement = row.Whole(PENALTY);
    lvlUpScore = row.Whole(PASS_PERCENT);

    startTime = Clock::Now();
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

    GameOver = true;
    for (const TaskPanel& panel : panels) {
        if (std::exchange(panel.task->Running, false)) panel.task->ReduceTaskCount();
    }
    QueueEvent(TIMETAKEN, MillisecondsSince(startTime));
    QueueEvent(CORRECTPERROUND, tally.i_correctCount);
    QueueEvent(WRONGPERROUND, tally.Wrong());
    StoreRoundBehaviourScore();
}

Routine Game_Twinvo::RunSessionTimer() {
    float TimerBeep = 5;
    for (float sessionTimer = gameTimeLimit; sessionTimer > 0; sessionTimer = gameTimeLimit - SecondsPlayed()) {
        topUI->UpdateTimer(sessionTimer);
        if (sessionTimer <= TimerBeep) {
            --TimerBeep;
            if (auto audio = AudioManager::instance()) audio->PlaySfx(beepSource, "./sounds/beep.wav", false);
        }
        co_await NextFrame();
    }
    topUI->UpdateTimer(0);
}

void Game_Twinvo::SpawnTask(TaskPanel& panel) {
    const int kind = Chance::Below(static_cast<int>(Tasks.size()));
    panel.task = Copy(Tasks[kind], panel.container)->Get<Game_Twinvo_Task>();
    panel.task->taskTypeID = kind;
    panel.task->Timer = panel.timer;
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
    const int side = task == panels[0].task ? 0 : 1;
    task->AddEndTaskEvent();
    QueueEvent(TASKID, side);
    QueueEvent(TASKTYPE, task->taskTypeID);
    QueueEvent(TASKRESULT, static_cast<int>(result));
    QueueEvent(TIMETAKENEACHTASK, MillisecondsSince(task->StartTime));
    tally.Add(TaskID(side), result, Clock::Now() - task->StartTime);

    const bool solved = result == TaskResult::COMPLETED;
    PlaySound(GameSounds::Answer(solved));
    panels[side].indicator->Flash(solved, INDICATOR_DURATION);
    task->points->Show(PointsFor(result), task->object->ToWorld({0, task->object->Bounds().min.y, 0}));
    StartRoutine(Refill(side, solved ? Ref<Object>() : task->ShowAnswer()));
}

int Game_Twinvo::PointsFor(TaskResult result) const {
    if (result == TaskResult::COMPLETED) return increment;
    return result == TaskResult::FAILED ? -decrement : -SCORE_DECREMENT;
}

Routine Game_Twinvo::Refill(int side, Ref<Object> answer) {
    co_await Seconds(INDICATOR_DURATION);
    if (GameOver) co_return;
    const Ref<Object> ended = panels[side].task->object;
    ended->Get<OpacityGroup>()->interactable = false;
    if (answer) StartRoutine(KeepInSight(answer, side));
    SpawnTask(panels[side]);
    StartRoutine(SlideAway(ended));
}

Routine Game_Twinvo::KeepInSight(Ref<Object> answer, int side) {
    Ref<Object>& shown = panels[side].missedAnswer;
    if (shown) shown->Destroy();
    shown = answer;

    const Vec2 size = answer->MeasuredSize();
    const Vec3 place = answer->ToWorld(Vec3(answer->Bounds().Centre(), 0));
    answer->SetParent(panels[side].container->Parent());
    answer->anchors = Anchors::Bottom;
    answer->pivot = Vec2(0.5f);
    answer->size = size;
    const float scale = answer->Get<TaskKey>()->BecomeNote(NOTE_HEIGHT);
    answer->SetWorldPosition(place);
    answer->Add<OpacityGroup>()->blocksInput = false;
    AddSign(answer, "Tick", Sign::Right,
            {.size = Vec2(NOTE_HEIGHT / scale), .anchors = Anchors::Left, .pivot = Vec2(0.9f, 0.5f)});

    Tween::Scale(answer, scale, SLIDE_SECONDS);
    Tween::Move(answer, NOTE_PLACE, SLIDE_SECONDS);
    co_await Seconds(NOTE_SECONDS);
    // The next one may have taken its place.
    if (!answer) co_return;
    Tween fade = Tween::Fade(answer, 0, SLIDE_SECONDS);
    co_await fade;
    if (answer) answer->Destroy();
}

Routine Game_Twinvo::SlideAway(Ref<Object> cover) {
    cover->BringToFront();
    Tween slide = Tween::Move(cover, {0, Container->MeasuredSize().y}, SLIDE_SECONDS, {.ease = Ease::In});
    co_await slide;
    cover->Destroy();
}
