/*
 * Turns the tally of a finished level into percentages, events, a stored row and the lines of the
 * statistics. `StoreRoundBehaviourScore` runs at the end of `PlayLevel` and has to come before
 * `GetBehaviourScore`, which builds on its three percentages.
 */
#include <cmath>

#include "engine/math/maths.h"
#include "engine/storage/json.h"
#include "gameframework/helpers/extension_methods.h"
#include "gameframework/helpers/tally.h"
#include "games/traffic/twinvo/game_twinvo.h"
#include "records/behaviour/twinvo_table.h"

using enum TrackEventType;

namespace {

/// The seconds for a task that stand in the row when none was solved.
constexpr float NO_SPEED = 99;

/// Lifts a low percentage more than a high one.
int Lifted(int percent) { return Truncate(100 * std::pow(static_cast<float>(percent) / 100, 0.4f)); }

}  // namespace

void Game_Twinvo::StoreRoundBehaviourScore() {
    // The most that the ended tasks could have brought, had all been solved. With 10 ended at 70
    // points it is 700, and a session score of 340 gives 48 percent.
    maxGameScore = static_cast<float>(tally.Ended() * increment);
    scoreGame = Truncate(100 * Ratio(static_cast<float>(sessionScore), maxGameScore));
    scoreDifficulty = Truncate(100 * load.Difficulty(level));
    scoreMultitask = Truncate(100 * tally.MultitaskScore());

    QueueEvent(DIFFICULTY_EEG, scoreDifficulty);
    QueueEvent(GAMESCORE_EEG, scoreGame);
    QueueEvent(SPATIAL_EEG);
    QueueEvent(ATTENTION_EEG);
    QueueEvent(MULTITASK_EEG, scoreMultitask);
    QueueEvent(DECISION_EEG);
    QueueEvent(MEMORY_EEG);
}

void Game_Twinvo::GetBehaviourScore(const std::string& completionDate) {
    levelScore = static_cast<float>(scoreGame);
    // The lift turns 10 percent into 39 and 50 into 75, and leaves 100 as it is.
    gameScore = static_cast<float>(Lifted(scoreGame));
    // A very quick player ends more tasks than the score reckons with.
    c_multitaskScore = std::min(Lifted(scoreMultitask), 100);
    behaviourScore = static_cast<float>(c_multitaskScore);
    difficultyScore = static_cast<float>(scoreDifficulty);
    // Set before the row is built, which divides the total task time by it.
    statistic1 = static_cast<float>(tally.Ended());
    statistic2 = static_cast<float>(tally.crossCompleted);

    // Without a solved task there are no times to average, so the fixed value stands in.
    const float speed = tally.i_correctCount > 0 ? ExtensionMethods::Mean(tally.timeTakenPerCorrectTask) : NO_SPEED;
    const TwinvoTable row(completionDate, gameID, level, speed, tally.i_correctCount, tally.failCount,
                          tally.timeoutCount, tally.Ended(), tally.crossCompleted, startTaskTimer,
                          Ratio(tally.totalTimeForTasks, statistic1), gameTimeLimit);
    UploadResult(row.returnJSON());
}

void Game_Twinvo::EventEnd() {
    QueueEvent(GAMESCORE, sessionScore);
    QueueGameOver(tally.i_correctCount, tally.Wrong());
}

std::vector<Game::StatLine> Game_Twinvo::StatLines() const {
    return {{"GameStat_TaskDone", OutOf(tally.i_correctCount, tally.Ended())},
            {"GameStat_Timeouts", std::to_string(tally.timeoutCount)},
            {"GameStat_TaskFail", std::to_string(tally.failCount)}};
}
