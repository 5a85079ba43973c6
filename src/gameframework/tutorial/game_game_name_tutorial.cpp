/*
 * Borrows the mascot while a tutorial shows, and gives the derived class's script its toolkit of
 * moves, speech, sounds and fades. `WhenShown` notes the mascot's home, brings it onto the stage,
 * resets the objects and starts `Tutorial`; hiding takes the mascot home through `SetMascotBack`.
 * The moves and fades are routines that advance by real frame time, so a script can wait for them
 * or let them run beside it.
 */
#include "gameframework/tutorial/game_game_name_tutorial.h"

#include <cmath>

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/sound/sound_source.h"
#include "shell/audio/audio_manager.h"
#include "shell/localization/localized.h"
#include "shell/mascot/mascot.h"

void Game_GameName_Tutorial::WhenShown() {
    Ref<Object> mascot = myMascot->object;
    // The home is noted once, so that a later showing can't mistake another place for it.
    if (!mascotParent) {
        mascotParent = mascot->Parent();
        mascotOldPos = mascot->LocalPosition();
        mascotOldScale = mascot->scale;
    }
    mascot->SetParent(object->Parent(), Object::Keep::WorldPlace);

    // The script of an earlier showing has to end before `ReInit`, or it would go on changing the
    // objects that were just reset.
    StopAllRoutines();
    ChangeExitText(false);
    ReInit();
    StartRoutine(Tutorial());
}

// The parent is set first, because the place and scale that follow are relative to it. Before the
// first showing there is no home, and nothing happens.
void Game_GameName_Tutorial::SetMascotBack() {
    if (!myMascot || !mascotParent) return;
    myMascot->object->SetParent(mascotParent);
    myMascot->object->SetLocalPosition(mascotOldPos);
    myMascot->object->scale = mascotOldScale;
}

RealSeconds Game_GameName_Tutorial::Say(const char* key, float seconds) {
    myMascot->Say(Localized(key));
    return PauseFor(seconds);
}

void Game_GameName_Tutorial::PlaySound(const std::string& clip) {
    if (auto audio = AudioManager::instance()) audio->PlaySfx(Get<SoundSource>(), clip, false);
}

void Game_GameName_Tutorial::ChangeExitText(bool b_done) {
    for (const Ref<Object>& label : {skipTxt_1, skipTxt_2}) {
        if (label) label->SetActive(!b_done);
    }
    for (const Ref<Object>& label : {doneTxt_1, doneTxt_2}) {
        if (label) label->SetActive(b_done);
    }
}

void Game_GameName_Tutorial::TurnBubbleSpeech(bool OnOrOff) { myMascot->TurnBubbleSpeech(OnOrOff); }

void Game_GameName_Tutorial::ChangeSpeech(Ref<Object> SpeechBubble, Ref<Label> theText) {
    myMascot->ChangeSpeech(SpeechBubble, theText);
}

// The mascot is put at its start first, since both moves read their starting values from it when
// they are called. They run side by side, and the pause lasts as long as they do.
Routine Game_GameName_Tutorial::PreTutMascotMovement() {
    myMascot->object->SetWorldPosition(mascotStartPos->WorldPosition());
    myMascot->object->SetScale(MASCOT_START_SCALE);
    MoveMascot(MASCOT_POST, 2);
    ScaleMascot(Vec3(1), 2);
    co_await PauseFor(2);
}

void Game_GameName_Tutorial::MoveMascot(Vec3 target, float seconds) {
    StartRoutine(myMascot->MovePosition(myMascot->object->LocalPosition(), target, seconds, true));
}

void Game_GameName_Tutorial::ScaleMascot(Vec3 target, float seconds) {
    StartRoutine(myMascot->MoveScale(myMascot->object->scale, target, seconds));
}

void Game_GameName_Tutorial::MascotLookOppositeDir() { myMascot->object->scale.x *= -1; }

// The time is added before the object is placed, so the last pass works with a ratio of 1 or more
// and doesn't stop short of the target. With a time of 0 the loop never runs and the object stays
// where it is. `MoveScale` and `MoveDeltaSize` work in the same way.
Routine Game_GameName_Tutorial::MovePosition(Ref<Object> theObject, Vec3 currentPos, Vec3 targetPos, float timeTaken,
                                             bool local) {
    for (float elapsed = 0; elapsed < timeTaken;) {
        elapsed += Clock::RealFrameTime();
        const Vec3 position = Lerp(currentPos, targetPos, elapsed / timeTaken);
        local ? theObject->SetLocalPosition(position) : theObject->SetWorldPosition(position);
        co_await NextFrame();
    }
}

Routine Game_GameName_Tutorial::MoveScale(Ref<Object> theObject, Vec3 currentScale, Vec3 targetScale, float timeTaken) {
    for (float elapsed = 0; elapsed < timeTaken;) {
        elapsed += Clock::RealFrameTime();
        theObject->scale = Lerp(currentScale, targetScale, elapsed / timeTaken);
        co_await NextFrame();
    }
}

Routine Game_GameName_Tutorial::MoveDeltaSize(Ref<Object> theObject, Vec2 currentSize, Vec2 targetSize,
                                              float timeTaken) {
    for (float elapsed = 0; elapsed < timeTaken;) {
        elapsed += Clock::RealFrameTime();
        theObject->size = Lerp(currentSize, targetSize, elapsed / timeTaken);
        co_await NextFrame();
    }
}

Routine Game_GameName_Tutorial::FadeInObject(Ref<OpacityGroup> tmpObj, float time) { return Fade(tmpObj, 0, 1, time); }

Routine Game_GameName_Tutorial::FadeOutObject(Ref<OpacityGroup> tmpObj, float time) { return Fade(tmpObj, 1, 0, time); }

Routine Game_GameName_Tutorial::Fade(Ref<OpacityGroup> group, float from, float to, float time) {
    group->object->Show();
    for (float elapsed = 0; elapsed < time;) {
        elapsed += Clock::RealFrameTime();
        // Progress is the elapsed time itself, not its share of `time`: half a second into a fade
        // in, the opacity is 0.5, whatever `time` is.
        group->alpha = Lerp(from, to, elapsed);
        co_await NextFrame();
    }
}

Routine Game_GameName_Tutorial::BlinkObject(Ref<OpacityGroup> tmpObj, float maxTimer, float blinkTimer) {
    tmpObj->object->Show();
    for (float total = 0; total < maxTimer; total += Clock::RealFrameTime()) {
        // With a `blinkTimer` of 0.5, a total of 0.75 is halfway back down: 0.25 / 0.5 gives an
        // opacity of 0.5.
        tmpObj->alpha = Ratio(PingPong(total, blinkTimer), blinkTimer);
        co_await NextFrame();
    }
    // The loop can end in the middle of a fade.
    tmpObj->alpha = 1;
}

float Game_GameName_Tutorial::GetAngle(float X1, float Y1, float X2, float Y2) {
    // Two equal points give 0.
    if (X2 == X1) return Y1 > Y2 ? 180 : 0;
    // Level points are settled here, which also keeps a zero out of the division below.
    if (Y2 == Y1) return X2 > X1 ? 90 : 270;
    const float angle = Degrees(std::atan((X2 - X1) / (Y2 - Y1)));
    // The arctangent covers only headings that point upwards, so those that point down are turned
    // by half a circle. From (0, 0) to (1, -1) it gives -45, which becomes -225, the same heading
    // as 135.
    return Y2 < Y1 ? angle - 180 : angle;
}
