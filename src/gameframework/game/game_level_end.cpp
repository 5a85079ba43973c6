/*
 * Turns a finished play into its stored result and leads on to the score panel. StoreResult runs
 * in a fixed order: the scores are set and tidied, the events are closed and saved, and Judge
 * settles the outcome, which progress, statistics and panel then read. Two verdicts run side by
 * side: outcome.passed decides whether the next level opens, and b_pass is what the player and the
 * training are told. LeadToScorePanel only shows a panel that SaveProgress has filled before.
 */
#include <algorithm>
#include <cmath>

#include "engine/animation/tween.h"
#include "engine/canvas/label.h"
#include "engine/math/maths.h"
#include "gameframework/events/tracking_data_class.h"
#include "gameframework/game/game.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/progress/level_result.h"
#include "gameframework/progress/main_game.h"
#include "gameframework/score/score_panel.h"
#include "records/database_handler.h"
#include "records/util.h"
#include "server/profile.h"
#include "server/uploads/game_result.h"
#include "shell/kit/palette.h"
#include "shell/localization/localized.h"
#include "shell/localization/shown_number.h"
#include "shell/usage/analytics_event.h"
#include "training/training.h"
#include "training/training_tracker.h"

void Game::EndLevel() {
    // Stored before the banner starts, so that leaving during the banner does not cost the player
    // the result.
    StoreResult();
    StartRoutine(LeadToScorePanel());
}

void Game::StoreResult() {
    endTime = DateTime::UtcNow();
    // The app may have lain in the background for a night, or the clock have been set back.
    const double span = (endTime - DateTime::Parse(startTimeString).value()).TotalSeconds();
    // An end at 10:20:00 after a start at 10:00:00 spans 1200 seconds, more than the 900 allowed.
    // With 300 seconds played, the start becomes 10:15:00. A span of exactly 900 is kept.
    if (span < 0 || span > GAMEOVER_TIME)
        startTimeString = endTime.AddSeconds(-Truncate(SecondsPlayed())).Format(UTC_TIME_FORMAT);
    if (KeepsBehaviourRecord()) {
        eegScore = GameHeadband::BrainScore();
        GetBehaviourScore(endTime.Format(UTC_TIME_FORMAT));
        TidyScores();
        ReportUsage(AnalyticsEvent::GAME_END);
    }

    AddEventEnd();
    StopHeadband();
    // The count is taken after AddEventEnd, so that whatever it queues is included.
    if (RecordsEvents()) TrackingDataClass::SaveFile(static_cast<int>(gameEvent.size()));

    // Asked once, before SaveProgress calls CompleteTrainingTask, so that the verdict and the step
    // to the next training level go by the same answer.
    Ref<TrainingTracker> training = IsTraining() ? TrainingTracker::instance : nullptr;
    outcome = Judge();
    // In a training the two can differ: with enough brain score but too few points the training
    // moves on as passed, while the game's next level stays closed.
    b_pass = training ? TrainingIsPassed() : outcome.passed;
    // Without a MainGame nothing is saved, the score panel is not filled and the level stays as it
    // is.
    if (MainGame::instance) SaveProgress();
    if (training) {
        training->resultBrainScore = eegScore;
        training->IterateToNextGameLevel(b_pass);
    }
}

void Game::UploadResult(const Json& behaviourTracking) {
    // GetBehaviourScore calls this before StoreResult comes to its own tidying, so the scores are
    // tidied here too. Doing it twice is harmless, since tidied scores no longer change. The end
    // time must be set by now, which StoreResult does first.
    TidyScores();
    if (!Profile::instance) return;
    // The names shift here: the play's points go out as gameScore, and the member gameScore goes
    // out as behaviourScore.
    const GameResult result{.gameId = gameID,
                            .timeplayed = startTimeString,
                            .completedTime = endTime.Format(UTC_TIME_FORMAT),
                            .gameScore = static_cast<float>(sessionScore),
                            .eegScore = eegScore,
                            .behaviourScore = gameScore,
                            .difficultyScore = difficultyScore,
                            .attentionScore = static_cast<float>(c_attentionScore),
                            .memoryScore = static_cast<float>(c_memoryScore),
                            .spatialScore = static_cast<float>(c_spatialScore),
                            .decisionScore = static_cast<float>(c_decisionScore),
                            .multiScore = static_cast<float>(c_multitaskScore),
                            .level = level,
                            .timezone = GetTimezone(),
                            .behaviourTracking = behaviourTracking};
    Profile::instance->UploadScore(result, false, true);
}

void Game::TidyScores() {
    for (float* score : {&levelScore, &gameScore, &behaviourScore}) {
        // Or a mean of thirds falls a hair short of the whole number that it is.
        const float whole = std::round(*score);
        // So 69.9999 becomes 70 and reaches a mark of 70, while 69.99 stays and misses it.
        if (std::abs(*score - whole) < 0.001f) *score = whole;
        *score = std::max(*score, 0.0f);
    }
    for (int* score : {&c_attentionScore, &c_memoryScore, &c_spatialScore, &c_decisionScore, &c_multitaskScore})
        *score = std::max(*score, 0);
}

LevelResult Game::Result() const {
    return {.startTimeString = startTimeString,
            .gameID = gameID,
            .score = static_cast<float>(sessionScore),
            .gamescore = gameScore,
            .EEGscore = eegScore,
            .behaviourscore = behaviourScore,
            .attention = c_attentionScore,
            .memory = c_memoryScore,
            .spatial = c_spatialScore,
            .decision = c_decisionScore,
            .multitask = c_multitaskScore,
            .difficultyscore = difficultyScore,
            .level = outcome.level,
            .end = endTime};
}

void Game::SaveProgress() {
    Ref<MainGame> progress = MainGame::instance;
    if (outcome.passed) progress->SaveGameCompletedLevel(gameID, outcome.level);
    SetScore();
    progress->SaveGameScore(Result());
    if (KeepsBehaviourRecord()) progress->StartRoutine(progress->UpdateGameTime(gameID));
    // Must come before the level changes below, since the bests are filed under the level just
    // played.
    ShowAndKeepStatistics();
    level = outcome.level;
    // Passing level 4 makes 5 the level to store and sets b_levelUp. A pass at MAX_LEVEL is saved
    // as completed above, but raises nothing.
    if (outcome.passed && level < MAX_LEVEL) {
        b_levelUp = true;
        ++level;
    }
    progress->SaveGameLevel(gameID, level);
}

void Game::SetScore() {
    c_score = sessionScore;
    const Ref<MainGame> progress = MainGame::instance;
    // The server learns at once of a level with a behaviour record, and of any other when the menu opens next.
    if (KeepsBehaviourRecord()) {
        progress->StartRoutine(progress->SaveGameTime(gameID, SecondsPlayed()));
    } else {
        progress->AddGameTime(gameID, SecondsPlayed());
    }
    if (Training::instance) Training::instance->CompleteTrainingTask();
}

// The panel comes first, since it compares with the bests as they were before this play.
void Game::ShowAndKeepStatistics() {
    for (const StatLine& line : StatLines()) myscorePanel->AddGameStat(Localized(line.labelKey), line.value);
    myscorePanel->UpdateScore(outcome.level, !outcome.passed, SecondsPlayed(), statistic1, statistic2);
    myscorePanel->verdictText->text = VerdictLine();
    // The colour follows what the player is told, whereas UpdateScore above goes by the game's own
    // outcome.
    myscorePanel->verdictText->color = b_pass ? Palette::Right : Palette::Soft;
    for (const BestStatistic& best : BestStatistics()) {
        // A statistic without a name, or one below 0 because the play gave no occasion for it, is
        // passed over. A value of 0 is still offered.
        if (best.name == StatisticName::None || best.value < 0) continue;
        DatabaseHandler::instance->UpdateHighestStatistic(gameID, level, NameOf(best.name), best.value, false);
    }
}

std::vector<Game::BestStatistic> Game::BestStatistics() const {
    return {{MainGame::GetStatisticName(gameID, 0), Truncate(statistic1)},
            {MainGame::GetStatisticName(gameID, 1), Truncate(statistic2)}};
}

Routine Game::LeadToScorePanel() {
    Run ending = StartRoutine(GameOverBanner());
    co_await ending;
    // The fade is not awaited, so the panel appears while the controls are still fading.
    if (controls) Tween::Fade(controls, 0, 0.3f);
    myscorePanel->object->Show();
}
