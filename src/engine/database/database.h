#pragma once

#include <functional>
#include <memory>
#include <stdexcept>

#include "engine/database/table.h"

namespace SQLite {
class Database;
}

/// A connection to an SQLite database that stores and reads row classes (see `TABLE_ROW`).
///
/// A `condition` is what follows WHERE, with a `?` for each of the `values`; the empty one selects every row. Rows come
/// in the order in which they were stored unless the condition ends in an ORDER BY. Whatever fails throws
/// `Database::Error`, and so does any use of a closed connection.
class Database {
public:
    struct Error : std::runtime_error {
        using std::runtime_error::runtime_error;
    };
    /// The disk is full or takes no writes. Nothing is wrong with the statement or with what has been stored.
    struct DiskError : Error {
        using Error::Error;
    };

    Database();
    ~Database();

    /// Creates the file when it is missing. If that fails, the database that was open stays open.
    void Open(const std::string& path);
    /// Opens a database that lives in memory only: an empty one, or a copy of a `Snapshot`.
    void OpenInMemory(std::string_view snapshot = {});
    void Close();
    bool IsOpen() const { return connection != nullptr; }
    bool IsInMemory() const;
    bool IsInTransaction() const;

    /// False for a damaged database, for what is no database and for one without any table. It reads all but
    /// `unreadTable`, whose damage goes unnoticed.
    bool IsSound(const std::string& unreadTable = "");
    /// The whole database as the bytes of its file.
    std::string Snapshot();

    /// Keeps all that `changes` does or, when it throws, nothing of it. Transactions may be nested.
    void Transaction(const std::function<void()>& changes);
    /// Returns how many rows the statement has changed.
    int Execute(std::string_view sql, const SqlValues& values = {});
    /// The first column of a query's first row.
    SqlValue Scalar(std::string_view sql, const SqlValues& values = {});

    template <class Row>
    void Insert(const Row& row) {
        Insert(Row::Layout(), {Table::ValuesOf(row)});
    }
    template <class Row>
    void InsertAll(const std::vector<Row>& rows) {
        std::vector<SqlValues> all;
        for (const Row& row : rows) all.push_back(Table::ValuesOf(row));
        Insert(Row::Layout(), all);
    }
    /// Puts `row` in the place of all rows that meet the condition. Returns how many these were.
    template <class Row>
    int Replace(const Row& row, std::string_view condition = {}, const SqlValues& values = {}) {
        int replaced = 0;
        Transaction([&] {
            replaced = Delete<Row>(condition, values);
            Insert(row);
        });
        return replaced;
    }
    template <class Row>
    int Delete(std::string_view condition = {}, const SqlValues& values = {}) {
        return Execute("DELETE" + From(Row::Layout(), condition), values);
    }
    template <class Row>
    int Count(std::string_view condition = {}, const SqlValues& values = {}) {
        return Count(Row::Layout(), condition, values);
    }
    template <class Row>
    std::vector<Row> Select(std::string_view condition = {}, const SqlValues& values = {}) {
        std::vector<Row> rows;
        Walk(Row::Layout(), condition, values, [&](const SqlValues& row) {
            rows.push_back(Table::RowOf<Row>(row));
            return true;
        });
        return rows;
    }
    template <class Row>
    std::optional<Row> First(std::string_view condition = {}, const SqlValues& values = {}) {
        std::optional<SqlValues> row = First(Row::Layout(), condition, values);
        return row ? std::optional(Table::RowOf<Row>(*row)) : std::nullopt;
    }

    // The same for a table that has no row class. A row is its values in the order of the table's columns.
    void Insert(const Table& table, const std::vector<SqlValues>& rows);
    int Count(const Table& table, std::string_view condition = {}, const SqlValues& values = {});
    std::optional<SqlValues> First(const Table& table, std::string_view condition, const SqlValues& values);

    /// Does nothing when the table exists.
    void Create(const Table& table);
    /// Does nothing when the table is missing.
    void Drop(const Table& table);
    /// The names of the columns that the table has in the database; none when it is missing.
    std::vector<std::string> StoredColumns(const Table& table);
    /// Whether the stored table has every column of `table`.
    bool HasColumns(const Table& table);
    /// Gives the stored table the columns of `table` and keeps its rows. New columns hold 0 or NULL.
    void Rebuild(const Table& table);

private:
    static std::string From(const Table& table, std::string_view condition);
    /// Hands the rows to `visit` for as long as it returns true.
    void Walk(const Table& table, std::string_view condition, const SqlValues& values,
              const std::function<bool(const SqlValues&)>& visit);
    /// Runs `work` on the open connection and turns SQLite's errors into ours.
    auto Use(auto work);

    std::unique_ptr<SQLite::Database> connection;
};
