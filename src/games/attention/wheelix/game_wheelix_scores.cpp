/*
 * Turns a finished ride into its scores, its uploaded row and the lines shown to the player. The
 * attention score joins the share of the way ridden with how long and how steadily attention was
 * held, while the game score counts coins against those on the track. GetBehaviourScore fills the
 * score fields first and then builds the row from them, so that order has to stay.
 */
#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/math/maths.h"
#include "gameframework/helpers/tally.h"
#include "games/attention/wheelix/bicycle/game_wheelix_bicycle.h"
#include "games/attention/wheelix/game_wheelix.h"
#include "records/behaviour/wheelix_table.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

int Game_Wheelix::AttentionScore(float ridden, float totalTime, float attentionTime, float longestRun) {
    // Besides giving no score to a ride of a second or less, this keeps both divisions below away
    // from zero.
    if (totalTime <= 1 || attentionTime <= 1) return 0;
    // The weights add up to 1, so the root stays within 0 to 1 while longestRun <= attentionTime
    // <= totalTime. A full ride of 100 s with 50 s of attention and a longest run of 20 s gives
    // sqrt(0.15 + 0.28) = 0.655, thus 65.
    return Truncate(ridden * std::sqrt(0.3f * attentionTime / totalTime + 0.7f * longestRun / attentionTime) * 100);
}

void Game_Wheelix::AddLevelSettingEvent(RideTrack::Terrain terrain) {
    QueueEvent(DISTREQUIRED, i_maxDist);
    QueueEvent(LOGOBSTACLE, terrain.logs);
    QueueEvent(ANGLESLOPE, terrain.hills ? RideTrack::STEEPEST_SLOPE : 0);
    QueueEvent(IRREGULARSLOPE, terrain.hills);
    QueueEvent(GAP, terrain.gaps);
    QueueEvent(ROUNDNUM, 1);
    QueueEvent(ROUNDSTART);
}

void Game_Wheelix::GetBehaviourScore(const std::string& completionDate) {
    const float totalTime = SecondsPlayed();
    c_attentionScore = AttentionScore(ShareRidden(), totalTime, f_timer, f_timerMax);
    behaviourScore = static_cast<float>(c_attentionScore);
    maxGameScore = static_cast<float>(std::ssize(track.coins) * coinPoint);
    // Capped, since the session's score may hold more than the coins' points.
    gameScore = levelScore = std::min(Ratio(static_cast<float>(sessionScore), maxGameScore) * 100, 100.0f);
    statistic1 = f_timerMax;
    statistic2 = AttentionPercentage();

    // Reads statistic1 and statistic2, which must be set by now.
    const WheelixTable row(completionDate, gameID, level, 0.0f, f_distTravel, numCoins, numButterfly, numBee,
                           statistic1, statistic2, totalTime, EEG_mean);
    UploadResult(row.returnJSON());
}

void Game_Wheelix::EventEnd() { QueueGameOver(b_completed, !b_completed); }

std::vector<Game::StatLine> Game_Wheelix::StatLines() const {
    std::vector<StatLine> lines = {{"GameStat_Distance", OutOf(Truncate(f_distTravel), i_maxDist)},
                                   {"GameStat_Coins", std::to_string(numCoins)}};
    // A ride in which no such creature was counted gets no line, rather than a zero.
    if (totalButterfly > 0) lines.push_back({"GameStat_Butterflies", std::to_string(numButterfly)});
    if (totalBee > 0) lines.push_back({"GameStat_Bees", std::to_string(numBee)});
    return lines;
}

Game::Outcome Game_Wheelix::Judge() const {
    if (b_completed) return {.passed = true, .level = level};
    // The attention score grows with the way, so the line tells how far that was.
    const std::string percent = std::to_string(Truncate(ShareRidden() * 100));
    return {.level = level, .line = Localized(bicycle->CheckForDeath() ? "WX_Fell" : "WX_HitLogAt", percent)};
}
