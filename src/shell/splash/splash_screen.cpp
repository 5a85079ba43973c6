/*
 * Plays the jingle and leads on after three seconds, or at a press once DelayedFade has enabled
 * the button.
 */
#include "shell/splash/splash_screen.h"

#include "engine/controls/button.h"
#include "shell/audio/audio_manager.h"
#include "shell/navigation/check_login.h"

void SplashScreen::WhenStarted() {
    AudioManager::instance()->PlaySfx(jingle);
    StartRoutine(DelayedFade());
}

Routine SplashScreen::DelayedFade() {
    constexpr float HALF = 1.5f;
    Get<Button>()->interactable = false;
    co_await Seconds(HALF);
    Get<Button>()->interactable = true;
    co_await Seconds(HALF);
    LeadOn();
}

void SplashScreen::LeadOn() {
    // Static, and set before the load, so the next scene can read it.
    hasGreeted = !CheckLogin::IsSkipped();
    Scenes::Load(hasGreeted ? "login" : "main");
}
