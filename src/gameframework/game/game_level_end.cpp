#include <algorithm>

#include "engine/canvas/label.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/math/maths.h"
#include "gameframework/events/tracking_data_class.h"
#include "gameframework/game/game.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/progress/level_result.h"
#include "gameframework/progress/main_game.h"
#include "gameframework/score/score_panel.h"
#include "records/database_handler.h"
#include "records/util.h"
#include "server/profile.h"
#include "server/uploads/game_result.h"
#include "shell/localization/localized.h"
#include "shell/usage/analytics_event.h"
#include "training/training_tracker.h"

void Game::EndLevel() {
    endTime = DateTime::UtcNow();
    if (KeepsBehaviourRecord()) {
        eegScore = GameHeadband::BrainScore();
        GetBehaviourScore(endTime.Format(UTC_TIME_FORMAT));
        RaiseNegativeScores();
        ReportUsage(AnalyticsEvent::GAME_END);
    }

    AddEventEnd();
    GameHeadband::StopStream();
    TrackingDataClass::SaveFile(static_cast<int>(gameEvent.size()));

    Ref<TrainingTracker> training = IsTraining() ? TrainingTracker::instance : nullptr;
    b_pass = training ? eegScore >= static_cast<float>(training->trainingBrainUnlockScore) : LevelScorePasses();
    if (MainGame::instance) SaveProgress();
    StartRoutine(GameOverBanner());
    if (training) {
        training->resultBrainScore = eegScore;
        training->IterateToNextGameLevel(b_pass);
    }
}

void Game::UploadResult(const Json& behaviourTracking) {
    RaiseNegativeScores();
    if (!Profile::instance) return;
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

void Game::RaiseNegativeScores() {
    for (float* score : {&levelScore, &gameScore, &behaviourScore}) *score = std::max(*score, 0.0f);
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
            .level = level,
            .end = endTime};
}

void Game::SaveProgress() {
    Ref<MainGame> progress = MainGame::instance;
    if (LevelScorePasses()) progress->SaveGameCompletedLevel(gameID, level);
    SetScore();
    progress->SaveGameScore(Result());
    ShowAndKeepStatistics();
    if (LevelScorePasses() && level < MAX_LEVEL) {
        b_levelUp = true;
        ++level;
    }
    progress->SaveGameLevel(gameID, level);
}

void Game::SetScore() {
    c_score = sessionScore;
    MainGame::instance->StartRoutine(MainGame::instance->SaveGameTime(gameID, SecondsPlayed()));
}

// The panel comes first, since it compares with the bests as they were before this play.
void Game::ShowAndKeepStatistics() {
    for (const StatLine& line : StatLines()) myscorePanel->AddGameStat(Localized(line.labelKey), line.value);
    myscorePanel->UpdateScore(level, !LevelScorePasses(), SecondsPlayed(), statistic1, statistic2);

    auto keep = [&](StatisticName name, float value) {
        if (name == StatisticName::None) return;
        DatabaseHandler::instance->UpdateHighestStatistic(gameID, level, NameOf(name), Truncate(value), false);
    };
    auto [first, second] = BestStatistics();
    keep(first, statistic1);
    keep(second, statistic2);
}

std::array<StatisticName, 2> Game::BestStatistics() const {
    return {MainGame::GetStatisticName(gameID, 0), MainGame::GetStatisticName(gameID, 1)};
}

std::string Game::ResultText() const {
    if (!KeepsBehaviourRecord()) return Localized("Game_Over");
    if (IsTraining()) {
        if (!b_pass) return Localized("Training_LevelFail");
        return Localized(level < maxlevel ? "Training_LevelPass_Unlock" : "Training_LevelPass");
    }
    if (b_pass) return Localized("Game_LevelPass");
    int pointsNeeded = Truncate(maxGameScore * static_cast<float>(lvlUpScore) / 100);
    return Localized("Game_LevelFail", std::to_string(pointsNeeded));
}

Routine Game::GameOverBanner() {
    banner->object->Show();
    banner->countdownText->fontSize = 70;
    banner->countdownText->text = ResultText();
    banner->FadeIn();
    co_await Seconds(1);

    // A verdict stays until it has been read; "Game over" needs no time.
    if (KeepsBehaviourRecord()) {
        float readBy = Clock::Now() + 3;
        co_await Until([&] { return Clock::Now() >= readBy || Input::PointerPressed(); });
    }
    banner->FadeOut();
    if (KeepsBehaviourRecord()) co_await Seconds(1);
    myscorePanel->object->Show();
}
