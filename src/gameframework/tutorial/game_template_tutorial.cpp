/*
 * Provides the steps in which a two-scene tutorial's script is written. Most of them start a
 * motion, a fade or a pose at once and return only a time to wait, so the script decides with
 * `co_await` how long it holds. A wait shorter than the motion lets the script go on while the
 * mascot still moves.
 */
#include "gameframework/tutorial/game_template_tutorial.h"

#include "shell/localization/localized.h"
#include "shell/mascot/mascot.h"
#include "shell/mascot/speech_bubble.h"

void Game_Template_Tutorial::SetSubBubble2(Ref<SpeechBubble> bubble) {
    subSpeechBubble2 = bubble->object;
    subSpeechText2 = bubble->text;
}

// Waits for each part to end before it starts the next. The list is held by value, so the parts
// stay alive through those waits, and each is moved out when its turn comes.
Routine Game_Template_Tutorial::InTurn(std::vector<Routine> parts) {
    for (Routine& part : parts) {
        Run run = StartRoutine(std::move(part));
        co_await run;
    }
}

void Game_Template_Tutorial::Hush() { myMascot->ResetMascotSpeech(); }

void Game_Template_Tutorial::ResetMascot() {
    UseMainBubble();
    myMascot->object->SetWorldPosition(mascotStartPos->WorldPosition());
    myMascot->object->SetScale(MASCOT_START_SCALE);
}

RealSeconds Game_Template_Tutorial::Enter(float wait) {
    StartRoutine(PreTutMascotMovement());
    return PauseFor(wait);
}

RealSeconds Game_Template_Tutorial::Welcome(float seconds) {
    myMascot->Say(Localized("Tutorial_Welcome", ownName));
    return PauseFor(seconds);
}

RealSeconds Game_Template_Tutorial::Walk(Vec2 target, float seconds, float wait) {
    MoveMascot(Vec3(target, 0), seconds);
    return PauseFor(wait);
}

RealSeconds Game_Template_Tutorial::StepAside(Vec2 sidePost, float wait, Vec3 scale) {
    // `MIRRORED` becomes (-0.5, 0.5, 0.5): half the size, still looking the other way.
    ScaleMascot(scale * 0.5f, 0.5f);
    return Walk(sidePost, 0.5f, wait);
}

RealSeconds Game_Template_Tutorial::ReturnToPost(float wait, Vec3 scale) {
    ScaleMascot(scale, 2);
    return Walk(Vec2(MASCOT_POST), 2, wait);
}

RealSeconds Game_Template_Tutorial::MimeTap(float stroke, const char* clip) {
    StartRoutine(Clicking(stroke, clip));
    // `Clicking` has three strokes, so a stroke of 0.3 makes this 0.9 seconds.
    return PauseFor(3 * stroke);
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

// The clip is a copy, because the routine runs on after `MimeTap` has returned.
Routine Game_Template_Tutorial::Clicking(float time, std::string clip) {
    co_await Express(MascotAction::R_UP, time);
    if (!clip.empty()) PlaySound(clip);
    co_await Express(MascotAction::R_DOWN, time);
    co_await Express(MascotAction::R_UP, time);
}

Routine Game_Template_Tutorial::Blink(Ref<Object> prop, float interval, int times) {
    for (int step = 0; step < 2 * times; ++step) {
        // Even steps hide and odd ones show, so the prop ends up visible. Three times at 0.2 take
        // 6 steps, or 1.2 seconds.
        prop->SetActive(step % 2 == 1);
        co_await PauseFor(interval);
    }
}

Vec2 Game_Template_Tutorial::PlaceOnStage(Ref<Object> prop) const {
    // `WhenShown` puts the mascot under this same parent, so `Walk` needs its target in that
    // parent's coordinates.
    return Vec2(object->Parent()->FromWorld(prop->WorldPosition()));
}
