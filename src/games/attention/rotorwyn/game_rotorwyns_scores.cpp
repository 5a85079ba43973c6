/*
 * Turns a flight that has ended into its results: scores, the uploaded row, closing events, lines
 * of statistics and the reason for a failure. They all rest on what play has left behind: the
 * passengers reached, whether the base was reached, the crash and the attention timers. The way
 * home counts as one more way after those to the passengers.
 */
#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <numeric>

#include "engine/math/maths.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/helpers/tally.h"
#include "games/attention/rotorwyn/game_rotorwyns.h"
#include "records/behaviour/rotorwyn_table.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

// Attention shorter than the level's tiles scales the whole score down; tiles must be above 0.
// With 10 s of attention in 40 s of play, runs of 10 s and 20 tiles it is 0.5 · √(0.075 + 0.7) ·
// 100, cut to 44.
int Game_Rotorwyns::AttentionScore(float attentionTime, float totalTime, float runTime, int tiles) {
    const float weight = Clamp01(attentionTime / static_cast<float>(tiles));
    const float steadiness = Clamp01(Ratio(runTime, attentionTime));
    return Truncate(weight * std::sqrt(0.3f * Ratio(attentionTime, totalTime) + 0.7f * steadiness) * 100);
}

// After two passengers and no base, entries 0 and 1 are summed and the unfinished way in entry 2
// is left out; statistic1 still looks at all of them.
void Game_Rotorwyns::GetBehaviourScore(const std::string& completionDate) {
    // Of the ways that were flown to their end.
    const float runTime = std::accumulate(f_timerMax.begin(), f_timerMax.begin() + i_c_hostage + reachedBase, 0.0f);
    c_attentionScore = AttentionScore(f_timer, SecondsPlayed(), runTime, i_tileAmt);
    behaviourScore = static_cast<float>(c_attentionScore);
    // With 3 passengers and an increment of 70 this is 280, so a session score of 140 gives 50.
    maxGameScore = static_cast<float>(increment * (i_hostage + 1));
    gameScore = levelScore = static_cast<float>(sessionScore) / maxGameScore * 100;
    statistic1 = std::ranges::max(f_timerMax);
    statistic2 = AttentionPercentage();

    const RotorwynTable row(completionDate, gameID, level, 0.0f, i_c_hostage, reachedBase ? 1 : 0, statistic1,
                            statistic2, SecondsPlayed(), EEG_mean);
    UploadResult(row.returnJSON());
}

void Game_Rotorwyns::EventEnd() {
    QueueEvent(NUMOFPASSENGER, i_c_hostage);
    QueueEvent(NUMOFSUCCESS, reachedBase);
    QueueEvent(GAMEOVER);
}

std::vector<Game::StatLine> Game_Rotorwyns::StatLines() const {
    return {{currentMission == MissionType::RESCUE ? "GameStat_Rescued" : "GameStat_Delivered",
             OutOf(i_c_hostage, i_hostage)},
            {"GameStat_Base", Localized(reachedBase ? "Common_Yes" : "Common_No")}};
}

Game::Outcome Game_Rotorwyns::Judge() const {
    Outcome judged = Game::Judge();
    // Without a headband the timer says nothing about focus, so such a crash is not put down to
    // sinking.
    const bool sank = f_timer2 == 0 && GameHeadband::IsConnected();
    if (!judged.passed) judged.line = Localized(!b_crash ? "RW_NoKits" : sank ? "RW_Sank" : "RW_Crashed");
    return judged;
}
