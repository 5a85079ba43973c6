/*
 * Answers questions about a game from the catalogue vectors and from constant tables. Ids count
 * from 1 and rows from 0, so most lookups subtract 1; the statistics are searched by id instead,
 * because their table has gaps. A component is a bit number in `gameType` and also the index of
 * its score and its menu list. Those lists are a separate source: `BuildCategoryLists` copies them
 * from the menu, and `GetCategory` and `GetGameIDsPerCategory` read only that copy, so they find
 * nothing until it has run.
 */
#include <algorithm>

#include "engine/core/log.h"
#include "engine/text/date_time.h"
#include "gameframework/progress/main_game.h"
#include "records/tarvel_component.h"
#include "shell/localization/text_handler.h"
#include "shell/menu/main_game_button_script.h"

namespace {

constexpr int COMPONENTS = Constants::BEHAVIOUR_SCORE_COUNT;

/// By game id − 1.
constexpr int TIP_COUNTS[] = {2, 6, 2, 0, 3, 4, 0, 6, 0, 0, 2, 2, 2, 4, 0, 2, 0, 0, 0, 2, 2, 0, 0, 2, 2};

struct Statistic {
    StatisticName name = StatisticName::None;
    const char* unit = "";
    bool unitIsLocalized = false;
};

struct GameStatistics {
    int gameID;
    Statistic first;
    Statistic second;
};

using enum StatisticName;

constexpr GameStatistics STATISTICS[] = {
    {1, {TilePairsCleared}, {TileClearAccuracy, "%"}},
    {2, {ContinuousConnect, "%"}, {ConnectAccuracy, "%"}},
    {3, {UsefulSwitches, "%"}, {AverageWaitTime, "s"}},
    {4, {AverageTimeTaken, "s"}, {AverageNumOfBrokenLetters}},
    {5, {PlatoraAccuracy, "%"}, {PlatoraCombo}},
    {6, {CorrectDuck, "%"}, {DuckAccuracy, "%"}},
    {8, {StoredCardUsed}, {StoredCardAccuracy, "%"}},
    {11, {PercentCorrect, "%"}, {SpendingAccuracy, "%"}},
    {12, {FlowersPlanted}, {WateringAcuracy, "%"}},
    {13, {PersonsRemembered}, {PersonsAccuracy, "%"}},
    {14, {TaskCompleted}, {CrossCompleted}},
    {16, {StarsRemembered}, {SpatialAccuracy, "%"}},
    {20, {AttentionDuration, "s", true}, {AttentionRatio, "%"}},
    {21, {AttentionDuration, "s", true}, {AttentionRatio, "%"}},
    {24, {CorrectTapsPercent, "%"}, {TimeLeftPercentage, "%"}},
    {25, {ItemsCollected}, {AsteroidsAvoided}},
};

/// Of these less is better, or they only tell what the level or chance has brought.
constexpr StatisticName WITHOUT_RECORD[] = {AverageWaitTime, AverageTimeTaken, AverageNumOfBrokenLetters,
                                            AsteroidsAvoided};

// An id without an entry, such as 7, or a statID other than 0 and 1 gives the default: `None` with
// an empty unit.
Statistic StatisticOf(int gameID, int statID) {
    for (const GameStatistics& game : STATISTICS) {
        if (game.gameID == gameID && statID == 0) return game.first;
        if (game.gameID == gameID && statID == 1) return game.second;
    }
    return {};
}

bool IsComponent(int number) { return number >= 0 && number < COMPONENTS; }

}  // namespace

// An id of 0 gives −1. In `GetGameCode` and `GetScorePower` that becomes a huge unsigned index, so
// `at` throws.
int MainGame::GetGameIdx(int id) {
    if (id == 0) Log::Warning("THIS IS A WRONG GAME ID");
    return id - 1;
}

std::string MainGame::GetGameCode(int id) { return gameCode.at(GetGameIdx(id)); }

float MainGame::GetScorePower(int id) { return scorePower.at(GetGameIdx(id)); }

bool MainGame::NeedsHeadband(int id) { return id >= 1 && id <= std::ssize(isEEGGame) && isEEGGame[id - 1] != 0; }

bool MainGame::checkCategoryExists(int id, int category) {
    // The bounds are tested first, so that neither the row nor the shift count can be out of
    // range. A gameType of 5 (binary 101) trains components 0 and 2: 5 >> 2 & 1 is 1, while 5 >> 1
    // & 1 is 0.
    return id >= 1 && id <= std::ssize(gameType) && IsComponent(category) && (gameType[id - 1] >> category & 1) != 0;
}

int MainGame::GetCategoryCount(int id) {
    int count = 0;
    for (int category = 0; category < COMPONENTS; ++category) count += checkCategoryExists(id, category);
    return count;
}

int MainGame::GetGameTipCount(int id) { return id >= 1 && id <= std::ssize(TIP_COUNTS) ? TIP_COUNTS[id - 1] : 0; }

StatisticName MainGame::GetStatisticName(int id, int statID) { return StatisticOf(id, statID).name; }

bool MainGame::StatisticHasRecord(int id, int statID) {
    return std::ranges::count(WITHOUT_RECORD, GetStatisticName(id, statID)) == 0;
}

std::string MainGame::GetStatisticUnit(int id, int statID) {
    Statistic statistic = StatisticOf(id, statID);
    return statistic.unitIsLocalized ? TextHandler::ShownUnit(statistic.unit) : statistic.unit;
}

std::string MainGame::GetComponentName(int index) {
    return IsComponent(index) ? NameOf(static_cast<TarvelComponent>(index)) : "";
}

int MainGame::CalculateBehaviourScore(int id, int attention, int memory, int decision, int spatial, int multitask) {
    if (id > std::ssize(gameType)) {
        Log::Info("GAME ID IN IS {} {}", id, gameType.size());
        return -1;
    }
    // An id of 0 or less passes the check above, but trains nothing, so it ends in the −1 below.
    int count = GetCategoryCount(id);
    if (count == 0) {
        Log::Warning("Everything is false... there must be an error in gameID {}", id);
        return -1;
    }
    // This is the order of the component bits, not of the parameters: spatial is second and memory
    // fourth. With a gameType of 5, attention 70 and decision 81, the sum is 151 and the result
    // 75, as the division drops the fraction.
    const int scores[COMPONENTS] = {attention, spatial, decision, memory, multitask};
    int sum = 0;
    for (int category = 0; category < COMPONENTS; ++category) {
        if (checkCategoryExists(id, category)) sum += scores[category];
    }
    return sum / count;
}

std::string MainGame::CheckMonth(int month) {
    // Only the month gets into the text; the year and the day just complete a valid date.
    return month >= 1 && month <= 12 ? DateTime(2000, month, 1).Format("MMM") : "";
}

// Works on its own copy, so the caller's list stays as it was: {0, 4} gives {1, 5}.
std::vector<int> MainGame::AdjustGameIDs(std::vector<int> positions) {
    for (int& position : positions) ++position;
    return positions;
}

void MainGame::BuildCategoryLists() {
    // Without the menu the lists keep what they held.
    if (!MainGameButtonScript::instance) return;
    for (int category = 0; category < COMPONENTS; ++category)
        categoryLists[category] = AdjustGameIDs(MainGameButtonScript::instance->GamesOf(category));
}

std::vector<int> MainGame::GetCategory(int id) const {
    std::vector<int> categories;
    for (int category = 0; category < COMPONENTS; ++category) {
        if (std::ranges::count(categoryLists[category], id) > 0) categories.push_back(category);
    }
    return categories;
}

std::vector<int> MainGame::GetGameIDsPerCategory(int category) const {
    return IsComponent(category) ? categoryLists[category] : std::vector<int>();
}
