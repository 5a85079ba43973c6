#include "records/behaviour/generic_behaviour_table.h"

#include <algorithm>

#include "engine/core/log.h"
#include "records/behaviour/behaviour_tracking_game_class.h"
#include "records/database_thread.h"

namespace {

using enum Table::Type;

Json ToJson(const SqlValue& value, Table::Type type) {
    if (type == Text) return value.As<std::string>();
    return type == Float ? Json(value.As<float>()) : Json(value.As<int>());
}

}  // namespace

GenericBehaviourTable::Shape::Shape(const char* name, int id, std::initializer_list<Statistic> statistics)
    : gameId(id),
      table{name,
            {{"Completed_Date", Text}, {"Game_Id", Integer}, {"Game_Level", Integer}, {"Speed_Of_Processing", Text}}} {
    for (const Table::Column& column : table.columns) keys.push_back(column.name);
    for (const Statistic& statistic : statistics) {
        table.columns.push_back({statistic.column, statistic.type});
        keys.emplace_back(statistic.key);
    }
}

GenericBehaviourTable::GenericBehaviourTable(const Shape& tableShape)
    : shape(&tableShape), values(tableShape.table.columns.size()) {}

GenericBehaviourTable::GenericBehaviourTable(const Shape& tableShape, SqlValues row)
    : shape(&tableShape), values(std::move(row)) {
    DatabaseThread::Store("A row of " + Layout().name, [&] { Insert(); });
}

const GenericBehaviourTable* GenericBehaviourTable::getDBTable(int gameID) {
    const auto& tables = BehaviourTrackingGameClass::Tables();
    auto found = std::ranges::find(tables, gameID, &GenericBehaviourTable::GameId);
    return found == tables.end() ? nullptr : *found;
}

std::optional<Json> GenericBehaviourTable::QueryBehaviourTable(const std::string& completedDateIn) const {
    if (auto row = DatabaseThread::_connection.First(Layout(), "Completed_Date = ?", {completedDateIn}))
        return JsonOf(*row);
    Log::Info("Nothing was returned from {}", Layout().name);
    return std::nullopt;
}

std::vector<std::string> GenericBehaviourTable::SentColumns() const {
    std::vector<std::string> names;
    for (size_t i = 1; i < Layout().columns.size(); ++i) names.push_back(Layout().columns[i].name);
    return names;
}

Json GenericBehaviourTable::JsonOf(const SqlValues& row) const {
    const auto& columns = Layout().columns;
    Json json = Json::Object();
    for (const std::string& name : SentColumns()) {
        size_t i = std::ranges::find(columns, name, &Table::Column::name) - columns.begin();
        json.Set(shape->keys.at(i), ToJson(row[i], columns[i].type));
    }
    return json;
}

void GenericBehaviourTable::Insert() const {
    Database& database = DatabaseThread::_connection;
    if (database.StoredColumns(Layout()).size() == Layout().columns.size() && database.HasColumns(Layout())) {
        database.Insert(Layout(), {values});
    } else {
        recreateTable();
    }
}

void GenericBehaviourTable::recreateTable() const {
    Log::Warning("The table {} has other columns than it should and is rebuilt", Layout().name);
    DatabaseThread::_connection.Rebuild(Layout());
    DatabaseThread::_connection.Insert(Layout(), {values});
}
