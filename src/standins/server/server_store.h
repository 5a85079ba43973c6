#pragma once

#include <SQLiteCpp/SQLiteCpp.h>

#include <string>

/// The local server's database. Each topic creates its own tables when it adds its routes.
class ServerStore {
public:
    /// Opens the database in `folder`, which only its owner may enter.
    explicit ServerStore(const std::string& folder);

    void CreateTables(const char* statements) { database.exec(statements); }

    /// A statement with a value bound to each "?": `for (auto row = store.Query(...); row.executeStep();)`.
    template <class... Values>
    SQLite::Statement Query(const std::string& sql, const Values&... values) {
        SQLite::Statement statement(database, sql);
        [[maybe_unused]] int index = 0;
        (statement.bind(++index, values), ...);
        return statement;
    }

    /// Runs a statement and gives the number of rows that it changed.
    template <class... Values>
    int Change(const std::string& sql, const Values&... values) {
        return Query(sql, values...).exec();
    }

    /// Runs an INSERT and gives the new row's id.
    template <class... Values>
    int64_t Insert(const std::string& sql, const Values&... values) {
        Change(sql, values...);
        return database.getLastInsertRowid();
    }

    SQLite::Transaction Begin() { return SQLite::Transaction(database); }

private:
    SQLite::Database database;
};
