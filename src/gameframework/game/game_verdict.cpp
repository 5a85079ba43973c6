/*
 * Turns the result of a level into the text and sound the player gets. Judge gathers the numbers
 * into an Outcome, VerdictText and VerdictLine choose the wording, and BringVerdict puts it on the
 * banner for AnnounceVerdict and AnnounceGameOver, which differ in how long it stays. The fields
 * outcome and b_pass have to be set before either of them runs.
 */
#include <algorithm>
#include <cmath>

#include "engine/canvas/label.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/math/maths.h"
#include "gameframework/game/game.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/sounds/game_sounds.h"
#include "shell/localization/localized.h"
#include "shell/localization/shown_number.h"
#include "training/training_tracker.h"

namespace {

constexpr float VERDICT_FONT_SIZE = 70;

}  // namespace

Game::Outcome Game::Judge() const {
    // If so, reached and needed are both in points, else both are on the scale of levelScore and
    // lvlUpScore, so the two can be compared.
    const bool isShare = KeepsBehaviourRecord() && LacksPoints();
    return {.passed = HasReachedMark(),
            .level = level,
            .reached = std::max(isShare ? sessionScore : Truncate(levelScore), 0),
            .needed = isShare ? PointsToPass() : lvlUpScore};
}

void Game::BringVerdict(const std::string& text) {
    banner->countdownText->fontSize = VERDICT_FONT_SIZE;
    banner->countdownText->text = text;
    banner->cheer->SetActive(b_pass);
    banner->FadeIn();
    PlaySound(b_pass ? GameSounds::LEVEL_PASSED : GameSounds::GAME_OVER);
}

Routine Game::AnnounceVerdict(float standingSeconds, float readingSeconds) {
    BringVerdict(VerdictText());
    co_await Seconds(standingSeconds);

    // With 2 and 5 seconds the text stands for at least 2, then until a finger presses or 7 have
    // passed.
    const float readBy = Clock::Now() + readingSeconds;
    co_await Until([&] { return Clock::Now() >= readBy || Input::FingerPressed(); });
    banner->FadeOut();
    co_await Seconds(1);
}

Routine Game::AnnounceGameOver() {
    BringVerdict(b_pass ? VerdictText() : Localized("Game_Over"));
    co_await Seconds(1);
    banner->FadeOut();
    // The result would be read through it.
    co_await Until([&] { return banner->done; });
}

std::string Game::VerdictText() const {
    if (IsTraining() && !b_pass) return Localized("Training_LevelFail");
    if (IsTraining()) return Localized(level < maxlevel ? "Training_LevelPass_Unlock" : "Training_LevelPass");
    return Localized(b_pass ? "Game_LevelPass" : "Game_LevelFail", VerdictLine());
}

std::string Game::VerdictLine() const {
    if (IsTraining()) {
        const Ref<TrainingTracker> training = TrainingTracker::instance;
        if (b_pass) return Localized("ProgressRing_Complete");
        // The brain score is looked at first, so it is the one named when both are too low.
        if (eegScore < static_cast<float>(training->trainingBrainUnlockScore))
            return Localized("Result_BrainScoreNeeded", std::to_string(training->trainingBrainUnlockScore));
        return Localized("Result_GameScoreNeeded", std::to_string(Truncate(training->reqGameScore)));
    }
    // A line already in the outcome goes before the general ones, though not in a training.
    if (!outcome.line.empty()) return outcome.line;
    if (b_pass) return Localized("Result_Passed");
    return Localized(LacksPoints() ? "Result_PointsToPass" : "Result_GameScoreToPass",
                     ShownNumber(static_cast<float>(outcome.reached)), ShownNumber(static_cast<float>(outcome.needed)));
}

int Game::PointsToPass() const {
    // Rounded up to whole points: 75 percent of 30 is 22.5, which makes 23.
    return static_cast<int>(std::ceil(maxGameScore * static_cast<float>(lvlUpScore) / 100));
}
