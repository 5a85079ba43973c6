#pragma once

#include "engine/database/table.h"
#include "engine/storage/json.h"

/// The statistics that a game keeps of one finished level, as a row of the game's own table. The row goes to the server
/// with the level's result and is found again by its completion time. The tables are declared with `BehaviourTable`.
class GenericBehaviourTable {
public:
    /// What sets one game's table apart.
    struct Shape {
        /// A column after the four that all tables share, and its key in the JSON form.
        struct Statistic {
            const char* column;
            const char* key;
            Table::Type type;
        };

        Shape(const char* name, int id, std::initializer_list<Statistic> statistics);

        int gameId;
        Table table;
        /// One for each column.
        std::vector<std::string> keys;
    };

    virtual ~GenericBehaviourTable() = default;

    /// An object without values through which the game's table can be queried; null if the game has no table.
    static const GenericBehaviourTable* getDBTable(int gameID);

    /// The row as the server takes it.
    Json returnJSON() const { return JsonOf(values); }
    /// The JSON form of the oldest stored row with that completion time.
    std::optional<Json> QueryBehaviourTable(const std::string& completedDateIn) const;

    int GameId() const { return shape->gameId; }
    const Table& Layout() const { return shape->table; }

protected:
    explicit GenericBehaviourTable(const Shape& tableShape);
    /// Stores the row. A failure is logged and the game goes on; the JSON form is there in any case.
    GenericBehaviourTable(const Shape& tableShape, SqlValues row);

private:
    /// The columns that the JSON form holds, in its order: all but the completion time.
    virtual std::vector<std::string> SentColumns() const;
    Json JsonOf(const SqlValues& row) const;
    void Insert() const;
    /// Gives the stored table the present columns, keeping its rows, and adds this row.
    void recreateTable() const;

    const Shape* shape;
    SqlValues values;
};
