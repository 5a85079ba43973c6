#pragma once

#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/rows/gamescore.h"
#include "tests/support/engine_fixture.h"
#include "tests/support/temporary_data_folder.h"

/// A serving database handler with the new database of "a@b.c" open, on Wednesday 2020-03-18 in UTC.
class RecordsFixture : public EngineFixture {
protected:
    RecordsFixture();
    ~RecordsFixture() override;

    static void SetNow(DateTime utc);
    /// Stores a play that was started and completed at noon of that day.
    void Play(DateTime day, int gameId = 1);
    /// The days of the plays as "yyyy-MM-dd".
    static std::vector<std::string> DaysOf(const std::vector<Gamescore>& plays);
    /// The names of the files in the user's folder, but for the one that only keeps room.
    std::vector<std::string> UserFiles() const;

    TemporaryDataFolder data;
    const std::string plainFile = data.Path("User_Data_a@b.c/a@b.c_highscore.qxd");
    const std::string archiveFile = plainFile + ".zip";
    Database& database = DatabaseThread::_connection;
    Ref<DatabaseHandler> handler;
};
