#include "records/behaviour/behaviour_tracking_game_class.h"

#include <algorithm>

#include "records/behaviour/budgetta_table.h"
#include "records/behaviour/cardovel_table.h"
#include "records/behaviour/crosvel_table.h"
#include "records/behaviour/gemdrift_table.h"
#include "records/behaviour/herdling_table.h"
#include "records/behaviour/lumbrel_table.h"
#include "records/behaviour/namora_table.h"
#include "records/behaviour/nocturo_table.h"
#include "records/behaviour/petalune_table.h"
#include "records/behaviour/platora_table.h"
#include "records/behaviour/pondivar_table.h"
#include "records/behaviour/rotorwyn_table.h"
#include "records/behaviour/tilvane_table.h"
#include "records/behaviour/twinvo_table.h"
#include "records/behaviour/verbolin_table.h"
#include "records/behaviour/wheelix_table.h"
#include "records/database_thread.h"

namespace {

template <class... Rows>
std::vector<const GenericBehaviourTable*> OneOfEach() {
    static const std::tuple<Rows...> rows;
    return {&std::get<Rows>(rows)...};
}

}  // namespace

const std::vector<const GenericBehaviourTable*>& BehaviourTrackingGameClass::Tables() {
    static const auto tables =
        OneOfEach<TilvaneTable, LumbrelTable, CrosvelTable, PlatoraTable, PondivarTable, CardovelTable, BudgettaTable,
                  PetaluneTable, NamoraTable, TwinvoTable, NocturoTable, WheelixTable, RotorwynTable, HerdlingTable,
                  GemdriftTable, VerbolinTable>();
    return tables;
}

void BehaviourTrackingGameClass::createBehaviourTable() {
    for (const GenericBehaviourTable* table : Tables()) DatabaseThread::_connection.Create(table->Layout());
}

void BehaviourTrackingGameClass::checkBehaviourTable() {
    auto isMissing = [](const GenericBehaviourTable* table) {
        return DatabaseThread::_connection.StoredColumns(table->Layout()).empty();
    };
    if (std::ranges::any_of(Tables(), isMissing)) createBehaviourTable();
}
