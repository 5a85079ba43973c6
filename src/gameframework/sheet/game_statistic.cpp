#include "gameframework/sheet/game_statistic.h"

#include "engine/text/numbers.h"
#include "gameframework/progress/main_game.h"
#include "records/database_handler.h"
#include "shell/localization/localized.h"

std::string GameStatistic::Caption() const {
    return Localized("Stat_" + Numbers::Format(gameID, "000") + "_" + std::to_string(slot));
}

std::string GameStatistic::Written(float value) const {
    return value >= 0 ? Numbers::Format(value, "0.") + MainGame::GetStatisticUnit(gameID, slot) : "-";
}

std::optional<GameBestStatistic> GameStatistic::BestAt(int level) const {
    if (!MainGame::instance || !DatabaseHandler::instance) return std::nullopt;
    return DatabaseHandler::instance->QueryGameBestStatistic(gameID, level,
                                                             NameOf(MainGame::GetStatisticName(gameID, slot)));
}
