#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "shell/mascot/mascot_action.h"

class Animator;
class Label;
class Picture;

/// The guide of the tutorials and the menu: it types its lines into a speech bubble, moves, blinks and gestures.
/// All but the move along a path goes on while the time scale is 0.
class Mascot : public Component {
public:
    /// The present bubble, which has an opacity group, and its text: unless set, the bubble's child "Text".
    Ref<Object> speech1;
    Ref<Label> speechText;

    // Set by `AddMascot`
    Ref<Animator> mascotExpressionCtrl;
    Ref<Animator> mascotLeftCtrl;
    Ref<Animator> mascotRightCtrl;
    Ref<Animator> mascotTopCtrl;
    Ref<Animator> mascotBottomCtrl;
    Ref<Picture> mouth;

    /// A line is being typed.
    bool waitingToType = false;

    /// Makes the bubble visible and types one character a frame. See `SpeechLine` for emphasis.
    void Say(const std::string& text);
    /// Stops typing.
    void ResetSpeech();
    /// Also makes the bubble invisible.
    void ResetMascotSpeech();
    /// Also empties it.
    void Stop();

    /// Speaks into another bubble from now on, and empties it.
    void ChangeSpeechBubble(Ref<Object> tmpSpeechBubble, Ref<Label> tmpText);
    /// The same, but the old bubble's object is hidden and the new one shown, invisible until the next line.
    void ChangeSpeech(Ref<Object> bubble, Ref<Label> text);
    /// Falls silent, and shows or hides the bubble's object.
    void TurnBubbleSpeech(bool on);

    /// Eased, between local or world positions.
    Routine MovePosition(Vec3 currentPos, Vec3 targetPos, float timeTaken, bool local);
    /// Eased from waypoint to waypoint, in game time.
    Routine MovePosition(Vec3 startPos, std::vector<Vec3> targetspos, float totalTime, bool local);
    Routine MoveScale(Vec3 currentScale, Vec3 targetScale, float timeTaken);
    /// `co_await Mascot::PauseFor(2)`.
    static RealSeconds PauseFor(float delay) { return RealSeconds(delay); }

    /// A gesture is held until another one moves the same part.
    void Express(MascotAction action);
    /// The same, and a frame for it to begin in.
    Routine DoExpression(MascotAction action);

    void WhenCreated() override;
    void WhenShown() override;
    void EveryFrame() override;
    void WhenHidden() override { ResetSpeech(); }

private:
    Routine DisplayText(std::string text);
    Routine Blink();
    void SetBubbleAlpha(float alpha);
    void MoveTo(Vec3 position, bool local);

    Run typing;
};
