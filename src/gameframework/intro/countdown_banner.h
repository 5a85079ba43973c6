#pragma once

#include <string>

#include "engine/core/component.h"

class Button;
class Label;
class OpacityGroup;
class SoundSource;

/// Shows short texts over the play area: the countdown, news of a round, the result. It runs on game time and is out
/// of sight during a pause. Whatever brings it in shows its object, which needs an `OpacityGroup` and a `SoundSource`.
class CountdownBanner : public Component {
public:
    /// A game writes its text and font size here before `StartCountdown` or `FadeIn`.
    Ref<Label> countdownText;
    /// What is seen of it. A game moves it where the middle would hide too much.
    Ref<Object> band;
    /// The banner has faded out since it was last brought in.
    bool done = false;
    float fadeTime = 0.5f;
    /// Whether it keeps touches from what lies under it.
    bool blockRaycast = true;
    /// Hidden unless the banner tells of a passed level.
    Ref<Object> cheer;
    /// Optional: the prompt to tap, which pulses.
    Ref<OpacityGroup> tapText;
    /// It waits for the tap, however faint the prompt is just now.
    bool isPrompting = false;
    /// Optional: leads to the rules while the prompt waits. It is hidden unless a game shows it.
    Ref<Button> helpButton;
    /// The countdown starts without a tap.
    bool b_disableReady = false;
    std::string clipCountdown;
    std::string clipGameOver;

    /// Waits for a tap, counts down from 3 and fades out. With `b_ignore` it only shows its text for as long.
    void StartCountdown(bool b_ignore);
    /// Shows a text as it is, which is gone `time` seconds later. With a time of 0 it stays.
    Routine CustomBanner(std::string Text, float time, int FontSize);
    /// Says that the game is over, and stays.
    void GameOver();

    /// Hangs the band at a place of the canvas's world, until it is taken back.
    void HangBandAt(Vec3 worldPlace, float scale);
    void TakeBandBack();

    void FadeIn();
    void FadeOut();
    /// These two last for one frame, unless they agree with the last fade.
    void Show();
    void Hide();

    void WhenCreated() override;
    void EveryFrame() override;

private:
    void BringIn();
    void Fade();
    void PlaySound(const std::string& clip);
    Routine Countdown(bool b_ignore);
    Routine PromptForTap();
    bool IsTapped(float standingSeconds) const;

    Ref<OpacityGroup> myCanvasGroup;
    /// Where the scene has put the band.
    Vec2 bandPlace;
    float targetAlpha = 0;
    float currentAlpha = 0;
    /// The game clock when the fade began.
    float startTime = 0;
};
