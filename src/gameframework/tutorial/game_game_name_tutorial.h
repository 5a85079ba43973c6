#pragma once

#include <string>

#include "engine/core/component.h"

class Label;
class Mascot;
class OpacityGroup;

/// The base of the games' tutorials. At every showing it fetches the mascot and plays the script from its beginning.
/// All of its toolkit runs on real time, since the help panel holds the time scale at 0.
class Game_GameName_Tutorial : public Component {
public:
    /// Where the mascot stands after its entrance, and the size at which it sets out.
    static constexpr Vec3 MASCOT_POST{0, -157, 0};
    static constexpr float MASCOT_START_SCALE = 0.3f;

    // Set by `AddTutorialStage`
    Ref<Mascot> myMascot;
    Ref<Object> mascotStartPos;
    /// The labels of the exit control, before play and over a paused game. Any of them may be none.
    Ref<Object> skipTxt_1;
    Ref<Object> skipTxt_2;
    Ref<Object> doneTxt_1;
    Ref<Object> doneTxt_2;

    /// `co_await PauseFor(2)`.
    static RealSeconds PauseFor(float delay) { return RealSeconds(delay); }
    /// Has the mascot say the text of a key, and gives the time to read it: `co_await Say("Bells_Listen", 3)`.
    RealSeconds Say(const char* key, float seconds);
    void PlaySound(const std::string& clip);

    void ChangeExitText(bool b_done);
    void TurnBubbleSpeech(bool OnOrOff);
    void ChangeSpeech(Ref<Object> SpeechBubble, Ref<Label> theText);

    /// The mascot grows and glides from `mascotStartPos` to its post.
    Routine PreTutMascotMovement();
    /// Sets it off from where it is, without waiting.
    void MoveMascot(Vec3 target, float seconds);
    void ScaleMascot(Vec3 target, float seconds);
    void MascotLookOppositeDir();
    /// Returns it to where it was before its first visit.
    void SetMascotBack();

    // Linear changes
    Routine MovePosition(Ref<Object> theObject, Vec3 currentPos, Vec3 targetPos, float timeTaken, bool local = true);
    Routine MoveScale(Ref<Object> theObject, Vec3 currentScale, Vec3 targetScale, float timeTaken);
    Routine MoveDeltaSize(Ref<Object> theObject, Vec2 currentSize, Vec2 targetSize, float timeTaken);

    /// A whole fade takes one second; `time` is how long the routine runs. Both show the object.
    Routine FadeInObject(Ref<OpacityGroup> tmpObj, float time);
    Routine FadeOutObject(Ref<OpacityGroup> tmpObj, float time);
    /// Fades in and out, `blinkTimer` each way, for `maxTimer` seconds, and leaves the object fully visible.
    Routine BlinkObject(Ref<OpacityGroup> tmpObj, float maxTimer, float blinkTimer);

    /// The heading from the first point to the second, in degrees clockwise from straight up, between −270 and 270.
    static float GetAngle(float X1, float Y1, float X2, float Y2);

    void WhenShown() override;
    void WhenHidden() override { SetMascotBack(); }

protected:
    /// Puts the tutorial's objects into their first state.
    virtual void ReInit() {}
    /// The script.
    virtual Routine Tutorial() = 0;

private:
    Routine Fade(Ref<OpacityGroup> group, float from, float to, float time);

    Ref<Object> mascotParent;
    Vec3 mascotOldPos;
    Vec3 mascotOldScale;
};
