#include "gameframework/tutorial/game_template_tutorial.h"

#include "gameframework/mascot/mascot.h"
#include "shell/localization/localized.h"

void Game_Template_Tutorial::Hush() { myMascot->ResetMascotSpeech(); }

void Game_Template_Tutorial::ResetMascot() {
    UseMainBubble();
    myMascot->object->SetWorldPosition(mascotStartPos->WorldPosition());
    myMascot->object->SetScale(MASCOT_START_SCALE);
}

RealSeconds Game_Template_Tutorial::Welcome(float seconds) {
    myMascot->Say(Localized("Tutorial_Welcome", ownName));
    return PauseFor(seconds);
}

RealSeconds Game_Template_Tutorial::Walk(Vec2 target, float seconds, float wait) {
    MoveMascot(Vec3(target, 0), seconds);
    return PauseFor(wait);
}

RealSeconds Game_Template_Tutorial::Express(MascotAction action, float wait) {
    myMascot->Express(action);
    return PauseFor(wait);
}

RealSeconds Game_Template_Tutorial::FadeIn(Ref<OpacityGroup> group, float wait) {
    StartRoutine(FadeInObject(group, 1));
    return PauseFor(wait);
}

RealSeconds Game_Template_Tutorial::FadeOut(Ref<OpacityGroup> group, float wait) {
    StartRoutine(FadeOutObject(group, 1));
    return PauseFor(wait);
}

Routine Game_Template_Tutorial::Clicking(float time, std::string clip) {
    co_await Express(MascotAction::R_UP, time);
    if (!clip.empty()) PlaySound(clip);
    co_await Express(MascotAction::R_DOWN, time);
    co_await Express(MascotAction::R_UP, time);
}

Routine Game_Template_Tutorial::Blink(Ref<Object> prop, float interval, int times) {
    for (int step = 0; step < 2 * times; ++step) {
        prop->SetActive(step % 2 == 1);
        co_await PauseFor(interval);
    }
}
