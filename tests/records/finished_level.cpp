/*
 * Stores one play the way the end of a level does, with its values derived from `number` alone, so
 * that callers can tell later which plays are there.
 */
#include "tests/records/finished_level.h"

#include "gameframework/catalogue/game_catalogue.h"
#include "records/behaviour/tilvane_table.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/rows/game_data.h"
#include "records/rows/gamescore.h"
#include "records/rows/gamestats_class.h"
#include "records/util.h"

int GameCount() {
    static const int count = static_cast<int>(GameCatalogue::Games().size());
    return count;
}

bool StoreFinishedLevel(int number) {
    const Ref<DatabaseHandler> handler = DatabaseHandler::instance;
    const int game = number % GameCount() + 1;
    const int level = number % 10 + 1;
    // Play 9,999 ends 519,948 minutes into 2020, which has 527,040, so 10,000 plays fit with no
    // two times alike.
    const DateTime completed = DateTime(2020, 1, 1).AddMinutes(52 * number);
    const std::string time = completed.Format(UTC_TIME_FORMAT);

    // As in a game: the behaviour row comes first and on its own.
    TilvaneTable(time, game, level, 1.5f, 2, number, 1, 85.7f, 24, 1, 2, 41.3f);
    bool stored = false;
    bool committed = DatabaseThread::Store("The level", [&] {
        // The plays stored so far for this game and level give the new play its index, and the
        // count goes up by one in the same transaction.
        const int count = handler->QueryGameDataCommand(game, level).value_or(GameData()).lastindex;
        handler->AddGameData(count + 1, game, level);
        stored = handler->AddGameScore(
            {.Date = time, .index = count, .gameId = game, .level = level, .gameScore = number, .fileName = time},
            completed);
        handler->UpdateBestComponentScore(game, level, "Memory", number, 80, 60, false);
        handler->UpdateGameStat({.gameId = game, .level = level, .timeSpent = static_cast<float>(number)});
    });
    // The score may be refused although the rest is committed, so both answers count.
    return stored && committed;
}
