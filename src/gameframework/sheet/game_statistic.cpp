/*
 * Looks up how one of a game's statistics is named, written and compared with its stored best, all
 * from the pair of `gameID` and `slot`.
 */
#include "gameframework/sheet/game_statistic.h"

#include "engine/text/numbers.h"
#include "gameframework/progress/main_game.h"
#include "records/database_handler.h"
#include "shell/localization/localized.h"
#include "shell/localization/shown_number.h"

std::string GameStatistic::Caption() const {
    // Game 7 with slot 1 gives the key "Stat_007_1".
    return Localized("Stat_" + Numbers::Format(gameID, "000") + "_" + std::to_string(slot));
}

std::string GameStatistic::Written(float value) const {
    if (value < 0) return "-";
    const std::string unit = MainGame::GetStatisticUnit(gameID, slot);
    // With the unit "s", 12 is written "12s"; a percentage goes through `ShownPercent` instead.
    return unit == "%" ? ShownPercent(value) : Numbers::Format(value, "0.") + unit;
}

bool GameStatistic::HasRecord() const { return MainGame::StatisticHasRecord(gameID, slot); }

std::optional<GameBestStatistic> GameStatistic::RecordAt(int level) const {
    // A statistic without a record and a database that is not there both count as having no best.
    if (!HasRecord() || !MainGame::instance || !DatabaseHandler::instance) return std::nullopt;
    const StatisticName name = MainGame::GetStatisticName(gameID, slot);
    const auto best = DatabaseHandler::instance->QueryGameBestStatistic(gameID, level, NameOf(name));
    // Of a level without a clock a 0 may be stored, here or on the server.
    if (best && best->statisticData == 0 && name == StatisticName::TimeLeftPercentage) return std::nullopt;
    return best;
}
