/*
 * Turns the counts of a flight into its results. GetBehaviourScore works out the level's and the
 * behaviour scores, queues the figures as events and uploads a row, while StatLines and Judge put
 * the same counts into words for the player. All of them read the members that the flight has
 * filled and the ship's remaining shield, so the figures are final only once the flight is over.
 */
#include <cmath>

#include "engine/math/maths.h"
#include "engine/storage/json.h"
#include "gameframework/helpers/tally.h"
#include "games/attention/gemdrift/game_gemdrift.h"
#include "games/attention/gemdrift/space/game_gemdrift_ship.h"
#include "records/behaviour/gemdrift_table.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

// A broken ship has a shield power below 0; at -1 this is FULL_SHIELD + 1, one more than the
// points it started with.
int Game_Gemdrift::ShieldPointsLost() const { return Game_Gemdrift_Ship::FULL_SHIELD - playerShip->shieldPower; }

void Game_Gemdrift::GetBehaviourScore(const std::string& completionDate) {
    // The map is sorted by angle, so its last key is the widest turn. This has to come before the
    // lookups below, because turnsOf[180] adds an entry even when no such turn was made.
    const int largestTurn = turnsOf.empty() ? 45 : turnsOf.rbegin()->first;
    gameScore = levelScore = Ratio(static_cast<float>(sessionScore), maxGameScore) * 100;
    statistic1 = static_cast<float>(i_pickedCount);
    statistic2 = static_cast<float>(i_asteroidMissedCount);

    // The more there was to cope with, the less a lost shield point weighs. Half turns do not count for that.
    const TableRow weights = GetWeightageData(0);
    const float weightageOne = weights[1];
    const float weightageTwo = weights[2];
    const float c1 = weights[3];
    // Wider turns weigh more: 10 asteroids passed, three turns of 45 degrees, two of 90 and one of
    // 135 give 10 + 3 + 4 + 4 = 21.
    const auto challenge = static_cast<float>(i_asteroidMissedCount + turnsOf[45] + 2 * turnsOf[90] + 4 * turnsOf[135]);
    const float caught = statistic1 / static_cast<float>(course.numPickups);
    // Is 1 with a full shield and 0 at a shield power of -1, hence the 1 added to the divisor.
    const float unharmed = 1 - static_cast<float>(ShieldPointsLost()) / (Game_Gemdrift_Ship::FULL_SHIELD + 1);
    // The exponent is 1 without any challenge and shrinks as it grows, which lifts `unharmed`
    // towards 1. If c1 and the challenge were both 20, the exponent would be 0.5 and 0.64 would
    // count as 0.8.
    behaviourScore = 100 * (weightageOne * caught + weightageTwo * std::pow(unharmed, Ratio(c1, c1 + challenge)));
    c_spatialScore = Truncate(behaviourScore);

    QueueEvent(NUM_OF_45_DEGREE_TURNS, turnsOf[45]);
    QueueEvent(NUM_OF_90_DEGREE_TURNS, turnsOf[90]);
    QueueEvent(NUM_OF_135_DEGREE_TURNS, turnsOf[135]);
    QueueEvent(NUM_OF_180_DEGREE_TURNS, turnsOf[180]);
    QueueEvent(NUM_OF_ROCKS_PASSED, i_asteroidMissedCount);
    QueueEvent(LIVES_LOST_OVER_GIVEN, ShieldPointsLost() / Game_Gemdrift_Ship::FULL_SHIELD);
    QueueEvent(NUM_OF_GEMS_COLELCTED, i_pickedCount);
    QueueEvent(GEMS_TO_COLLECT, course.numPickups);
    QueueEvent(DIFFICULTY_EEG, difficultyScore);

    const GemdriftTable row(completionDate, gameID, level, 0, i_pickedCount, course.numPickups, i_collisionCount,
                            i_asteroidMissedCount, highestTurnCountBeforeCollision, largestTurn);
    UploadResult(row.returnJSON());
}

void Game_Gemdrift::EventEnd() {
    QueueEvent(GAMESCORE, sessionScore);
    QueueGameOver(i_pickedCount, i_missedCount);
}

std::vector<Game::StatLine> Game_Gemdrift::StatLines() const {
    return {{"GameStat_Gems", OutOf(i_pickedCount, course.numPickups)},
            {"GameStat_Collide", std::to_string(ShieldPointsLost())}};
}

Game::Outcome Game_Gemdrift::Judge() const {
    Outcome judged = Game::Judge();
    // A ship that broke after enough points were made still passes, and keeps the usual line.
    if (!judged.passed && playerShip->shieldPower < 0) judged.line = Localized("GMDR_Broke");
    return judged;
}
