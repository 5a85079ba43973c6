/*
 * Runs the life of one task: it counts and logs the start, lets the kind deal its puzzle, then
 * redraws the time bar each frame until the game clears Running. Answers and timeouts are reported
 * to the game, which decides what follows.
 */
#include "games/traffic/twinvo/tasks/game_twinvo_task.h"

#include <fmt/core.h>

#include <cmath>

#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/sound/sound_source.h"
#include "games/traffic/twinvo/game_twinvo.h"
#include "shell/audio/audio_manager.h"
#include "shell/kit/palette.h"

namespace {

/// So long before the end the time bar turns red and throbs.
constexpr float HURRY_SECONDS = 5;

}  // namespace

void Game_Twinvo_Task::ShowView(const std::string& place) {
    constexpr std::array PARTS = {"", "_left", "_right"};
    // The endings follow the order of view: the ground, the left, the right.
    for (size_t i = 0; i < view.size(); ++i) view[i]->image = fmt::format("./art/views/{}{}.svg", place, PARTS[i]);
}

Routine Game_Twinvo_Task::RunTask(int Difficulty, float TaskTime) {
    // Set before InitTask, since a kind may start a routine there that checks it.
    Running = true;
    StartTime = Clock::Now();
    gameScript->AddEvent(TrackEventType::TASKTIMER, static_cast<int>(TaskTime));
    gameScript->AddEvent(TrackEventType::TASKSTART, 0);
    // count points to the member of the load that belongs to this kind; ReduceTaskCount takes the
    // same one back.
    ++(gameScript->load.*count);
    Timer->Show();
    InitTask(Difficulty);

    while (Running) {
        const float remaining = TaskTime - (Clock::Now() - StartTime);
        ShowTime(remaining, remaining / TaskTime);
        if (remaining < 0) gameScript->OnTaskTimeout(this);
        co_await NextFrame();
    }
}

void Game_Twinvo_Task::ShowTime(float seconds, float share) {
    const bool hurries = seconds < HURRY_SECONDS;
    const Ref<Object> bar = Timer->Child(0);
    // The last frame has a negative share, which would flip the bar.
    bar->scale.x = std::max(share, 0.0f);
    bar->Get<Picture>()->color = hurries ? Palette::Wrong : Palette::Base;
    // The height is 1 at whole seconds and 1.5 at half ones, so the throbbing sets in at 5 seconds
    // without a jump.
    Timer->scale.y = hurries ? 1.25f - 0.25f * std::cos(2 * PI * seconds) : 1;
}

void Game_Twinvo_Task::ReduceTaskCount() { --(gameScript->load.*count); }

void Game_Twinvo_Task::Judge(bool right) {
    // A verdict can arrive late, as when shells are still being lifted while the time runs out.
    if (!Running) return;
    if (!right) return gameScript->OnTaskFail(this);
    gameScript->AddEvent(TrackEventType::CLICKDOWN_1, 1);
    gameScript->OnTaskSuccess(this);
}

void Game_Twinvo_Task::PlaySound(const std::string& clip) {
    if (auto audio = AudioManager::instance()) audio->PlaySfx(Get<SoundSource>(), clip, false);
}
