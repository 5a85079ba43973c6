/*
 * Brings the tables of the open database into line with the layouts that the row types declare,
 * and logs how many rows some of them hold. Everything here works on the shared
 * `DatabaseThread::_connection`, which therefore has to be open first. Dropping the profile leaves
 * its table missing until `Supply` creates it again, so the drop belongs before `Supply`.
 */
#include "records/database_schema.h"

#include <algorithm>

#include "engine/core/log.h"
#include "records/behaviour/behaviour_tracking_game_class.h"
#include "records/database_thread.h"
#include "records/rows/assessment_record.h"
#include "records/rows/calibration_record.h"
#include "records/rows/completed_training_record.h"
#include "records/rows/daily_game_score.h"
#include "records/rows/game_best_component_score.h"
#include "records/rows/game_best_statistic.h"
#include "records/rows/game_data.h"
#include "records/rows/gamescore.h"
#include "records/rows/gamestats_class.h"
#include "records/rows/monthly_game_score.h"
#include "records/rows/server_game_state.h"
#include "records/rows/training_record.h"
#include "records/rows/update_date.h"
#include "records/rows/user_data.h"
#include "records/rows/user_profile.h"
#include "records/rows/weekly_game_score.h"

namespace {

void SupplyTable(const Table& table) {
    Database& database = DatabaseThread::_connection;
    database.Create(table);
    // A table that `Create` has just made from the layout ends here; only one stored with fewer
    // columns goes on to the rebuild.
    if (database.HasColumns(table)) return;
    Log::Warning("The table {} lacks columns and is rebuilt", table.name);
    database.Rebuild(table);
}

// The comma fold supplies the tables one after another, in the order of the type arguments.
template <class... Rows>
void SupplyTables() {
    (SupplyTable(Rows::Layout()), ...);
}

template <class Row>
void LogRowCount(std::string_view label = Row::Layout().name) {
    Log::Info("{} : {}", label, DatabaseThread::_connection.Count<Row>());
}

}  // namespace

void DatabaseSchema::Supply() {
    // One transaction spans all tables, the behaviour tables included, so that they change
    // together.
    DatabaseThread::_connection.Transaction([] {
        SupplyTables<GameData, Gamescore, UserData, DailyGameScore, WeeklyGameScore, MonthlyGameScore, AssessmentRecord,
                     CompletedTrainingRecord, TrainingRecord, CalibrationRecord>();
        BehaviourTrackingGameClass::checkBehaviourTable();
        SupplyTables<GameBestStatistic, GameBestComponentScore, GamestatsClass, ServerGameState, UserProfile,
                     UpdateDate>();
    });
}

void DatabaseSchema::DropOutdatedProfile() {
    Database& database = DatabaseThread::_connection;
    // A count of 0 means that the stored table has no such column.
    if (std::ranges::count(database.StoredColumns(UserProfile::Layout()), "subType") == 0)
        database.Drop(UserProfile::Layout());
}

void DatabaseSchema::LogRowCounts() {
    LogRowCount<GameBestStatistic>();
    LogRowCount<GameBestComponentScore>();
    LogRowCount<GamestatsClass>();
    LogRowCount<UserProfile>();
    LogRowCount<UpdateDate>();
    LogRowCount<AssessmentRecord>();
    // The label replaces the table's name: three rows are logged as "CompletedAssessmentRecord :
    // 3".
    LogRowCount<CompletedTrainingRecord>("CompletedAssessmentRecord");
    LogRowCount<TrainingRecord>();
}
