#pragma once

#include <utility>
#include <vector>

#include "gameframework/tutorial/game_game_name_tutorial.h"
#include "shell/mascot/mascot_action.h"

class SpeechBubble;

/// The base of a tutorial that plays in two scenes, with a large speech bubble and two small ones.
class Game_Template_Tutorial : public Game_GameName_Tutorial {
public:
    // Set in the scene
    Ref<OpacityGroup> sceneObj;
    Ref<OpacityGroup> sceneObj2;
    Ref<Object> mainSpeechBubble, subSpeechBubble, subSpeechBubble2;
    Ref<Label> mainSpeechText, subSpeechText, subSpeechText2;
    /// The game's own name.
    std::string ownName;

    void SetSubBubble2(Ref<SpeechBubble> bubble);

protected:
    /// The scale of a full-sized mascot that looks the other way.
    static constexpr Vec3 MIRRORED{-1, 1, 1};

    /// Plays parts of the script one after the other: `Run lesson = StartInTurn(Explain(), PlayersTurn())`.
    template <class... Routines>
    Run StartInTurn(Routines... parts) {
        std::vector<Routine> list;
        (list.push_back(std::move(parts)), ...);
        return StartRoutine(InTurn(std::move(list)));
    }

    void UseMainBubble() { ChangeSpeech(mainSpeechBubble, mainSpeechText); }
    void UseSubBubble() { ChangeSpeech(subSpeechBubble, subSpeechText); }
    void UseSubBubble2() { ChangeSpeech(subSpeechBubble2, subSpeechText2); }
    /// Empties the bubble and makes it invisible.
    void Hush();
    /// Stands the mascot small and silent at its start, with the main bubble to speak into.
    void ResetMascot();

    // Each begins something, and gives the time to wait for it: `co_await Walk({200, 0}, 0.5f, 1)`.
    /// The entrance takes two seconds.
    RealSeconds Enter(float wait);
    RealSeconds Welcome(float seconds);
    RealSeconds Walk(Vec2 target, float seconds, float wait);
    /// In half a second, shrinking to half of `scale`.
    RealSeconds StepAside(Vec2 sidePost, float wait, Vec3 scale = Vec3(1));
    /// In two seconds, growing to `scale`.
    RealSeconds ReturnToPost(float wait, Vec3 scale = Vec3(1));
    /// `Clicking`, for as long as that takes.
    RealSeconds MimeTap(float stroke, const char* clip = "");
    RealSeconds Express(MascotAction action, float wait);
    RealSeconds FadeIn(Ref<OpacityGroup> group, float wait = 1);
    RealSeconds FadeOut(Ref<OpacityGroup> group, float wait = 1);

    /// The mascot mimes a tap in three strokes of `time`, with the clip, if there is one, at the second.
    Routine Clicking(float time, std::string clip = "");
    /// Hides and shows a prop so many times, each for `interval`.
    Routine Blink(Ref<Object> prop, float interval, int times);
    /// Where a prop is, as a target for `Walk`.
    Vec2 PlaceOnStage(Ref<Object> prop) const;

private:
    Routine InTurn(std::vector<Routine> parts);
};
