#include "games/traffic/twinvo/tasks/game_twinvo_task.h"

#include "engine/core/clock.h"
#include "engine/sound/sound_source.h"
#include "games/traffic/twinvo/game_twinvo.h"
#include "shell/audio/audio_manager.h"

Routine Game_Twinvo_Task::RunTask(int Difficulty, float TaskTime) {
    Running = true;
    StartTime = Clock::Now();
    gameScript->AddEvent(TrackEventType::TASKTIMER, static_cast<int>(TaskTime));
    gameScript->AddEvent(TrackEventType::TASKSTART, 0);
    ++(gameScript->load.*count);
    Timer->Show();
    InitTask(Difficulty);

    while (Running) {
        const float remaining = TaskTime - (Clock::Now() - StartTime);
        Timer->Child(0)->scale.x = std::max(remaining / TaskTime, 0.0f);
        if (remaining < 0) gameScript->OnTaskTimeout(this);
        co_await NextFrame();
    }
}

void Game_Twinvo_Task::ReduceTaskCount() { --(gameScript->load.*count); }

void Game_Twinvo_Task::Judge(bool right) {
    if (!Running) return;
    if (!right) return gameScript->OnTaskFail(this);
    gameScript->AddEvent(TrackEventType::CLICKDOWN_1, 1);
    gameScript->OnTaskSuccess(this);
}

void Game_Twinvo_Task::PlaySound(const std::string& clip) {
    if (auto audio = AudioManager::instance()) audio->PlaySfx(Get<SoundSource>(), clip, false);
}
