/*
 * Stops and starts game time by setting the clock's scale to 0 or 1, with a matching sound. The
 * flag changes together with the scale.
 */
#include "gameframework/pause/pause_menu.h"

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "shell/audio/audio_manager.h"

namespace {

void SetPaused(bool paused) {
    float scale = paused ? 0 : 1;
    if (Clock::TimeScale() == scale) return;
    Clock::SetTimeScale(scale);
    PauseMenu::b_Pause = paused;
    if (auto audio = AudioManager::instance())
        audio->PlayUISound(paused ? AudioManager::TAP_SOUND : AudioManager::CONFIRM_SOUND);
}

}  // namespace

Ref<PauseMenu> PauseMenu::Instance() {
    if (!m_Instance) Log::Warning("An instance of PauseMenu is needed but there is none.");
    return m_Instance;
}

void PauseMenu::PauseGame() { SetPaused(true); }

void PauseMenu::UnpauseGame() { SetPaused(false); }

void PauseMenu::WhenCreated() {
    m_Instance = this;
    b_Pause = false;
    // The scale belongs to the clock, not to this object, so a scene left while paused would
    // otherwise hand on frozen time.
    Clock::SetTimeScale(1);
}

void PauseMenu::WhenDestroyed() { b_Pause = false; }
