/*
 * Runs SQL on the one SQLite connection that an object owns. Statements go through `Use`, which
 * refuses a closed connection and translates SQLite's exceptions, so a database has to be opened
 * first. The methods that take a `Table` build their SQL from its names and bind the values to
 * question marks. Rows are written by `Insert` and read by `Walk`, which matches stored columns to
 * the table's by name, so the two may differ in order and number. `Transaction` wraps what has to
 * happen as a whole.
 */
#include "engine/database/database.h"

#include <SQLiteCpp/SQLiteCpp.h>
#include <fmt/format.h>
#include <fmt/ranges.h>
#include <sqlite3.h>

#include <algorithm>
#include <cstring>

namespace {

// How long a statement waits for another connection's lock before it fails.
constexpr int BUSY_TIMEOUT_MS = 2000;
constexpr const char* IN_MEMORY = ":memory:";

// A lock is not among these, so a busy database gives a plain `Error`.
bool IsAboutTheDisk(int code) {
    return code == SQLITE_FULL || code == SQLITE_IOERR || code == SQLITE_CANTOPEN || code == SQLITE_READONLY;
}

// SQLite reads the file only when a statement needs it, so opening something that is no database
// succeeds here and fails later. Without SQLite's mutex, two threads must not use the connection
// at the same time.
std::unique_ptr<SQLite::Database> Connect(const std::string& path) {
    try {
        constexpr int FLAGS = SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE | SQLITE_OPEN_NOMUTEX;
        return std::make_unique<SQLite::Database>(path, FLAGS, BUSY_TIMEOUT_MS);
    } catch (const SQLite::Exception& error) {
        throw Database::Error(error.what());
    }
}

// Positions count from 1. Values beyond the last `?` make SQLite fail, while a `?` without a value
// keeps what was bound before, or NULL. In a reused statement that would be the previous row's
// value, so each row needs its full number of values.
void Bind(SQLite::Statement& statement, const SqlValues& values) {
    int position = 0;
    auto bind = [&]<class T>(const T& value) {
        // Binding a position without a value binds NULL.
        if constexpr (std::same_as<T, std::monostate>) {
            statement.bind(++position);
        } else {
            statement.bind(++position, value);
        }
    };
    for (const SqlValue& value : values) std::visit(bind, value.Get());
}

SQLite::Statement Prepare(SQLite::Database& sqlite, std::string_view sql, const SqlValues& values = {}) {
    SQLite::Statement statement(sqlite, std::string(sql));
    Bind(statement, values);
    return statement;
}

// Goes by the type of this very value, since SQLite lets the rows of one column differ in type.
SqlValue Read(const SQLite::Column& column) {
    switch (column.getType()) {
        case SQLITE_INTEGER:
            return column.getInt64();
        case SQLITE_FLOAT:
            return column.getDouble();
        case SQLITE_NULL:
            return {};
        default:
            // Texts and blobs both arrive here. An empty one becomes NULL in `SqlValue`.
            return column.getString();
    }
}

// SQLite ignores the case of column names, so this has to do the same.
bool SameName(const char* name, const Table::Column& column) { return sqlite3_stricmp(name, column.name.c_str()) == 0; }

// Starts at the usual place and wraps around: with 4 stored columns and place 2 it tries 2, 3, 0,
// 1. A table stored in the expected order matches at the first try.
std::optional<int> FindColumn(const SQLite::Statement& query, const Table::Column& column, int usualPlace) {
    for (int step = 0; step < query.getColumnCount(); ++step) {
        const int i = (usualPlace + step) % query.getColumnCount();
        if (SameName(query.getColumnName(i), column)) return i;
    }
    return std::nullopt;
}

SqlValue DefaultOf(Table::Type type) {
    return type == Table::Type::Integer || type == Table::Type::Float ? SqlValue(0) : SqlValue();
}

// A nullable integer is declared like any other, because no column gets a NOT NULL.
const char* DeclaredType(Table::Type type) {
    return type == Table::Type::Text ? "varchar" : type == Table::Type::Float ? "float" : "integer";
}

// A sound database answers with the single row "ok". To leave a table out, the others are checked
// one by one and each row is compared with "ok": results of 1, 1 and 0 have the minimum 0, so one
// bad row is enough to fail.
bool PassesCheck(SQLite::Database& sqlite, const std::string& unreadTable) {
    if (unreadTable.empty()) return sqlite.execAndGet("PRAGMA quick_check(1)").getString() == "ok";
    // The schema's own check takes in the free pages.
    SQLite::Statement check = Prepare(sqlite,
                                      "SELECT min(quick_check = 'ok') FROM"
                                      " (SELECT name FROM sqlite_schema WHERE type = 'table' AND name <> ?"
                                      "  UNION SELECT 'sqlite_schema') AS part, pragma_quick_check(part.name)",
                                      {unreadTable});
    return check.executeStep() && check.getColumn(0).getInt() == 1;
}

// The quotes keep a name such as `order` from being read as a keyword.
std::string Quoted(const std::string& name) { return '"' + name + '"'; }

// For the columns place and minutes this gives `("place", "minutes")`, `(?, ?)` or `("place"
// varchar, "minutes" integer)`, depending on `describe`.
std::string ListColumns(const Table& table, auto describe) {
    std::vector<std::string> list;
    for (const Table::Column& column : table.columns) list.push_back(describe(column));
    return fmt::format("({})", fmt::join(list, ", "));
}

}  // namespace

// Both are defined here because the header only declares `SQLite::Database`, which the
// `unique_ptr` must know in full to delete it.
Database::Database() = default;
Database::~Database() = default;

// Only SQLite's own exceptions are translated. An `Error` thrown by `work` passes through
// unchanged, and so keeps its kind.
auto Database::Use(auto work) {
    if (!connection) throw Error("no database is open");
    try {
        return work(*connection);
    } catch (const SQLite::Exception& error) {
        if (IsAboutTheDisk(error.getErrorCode())) throw DiskError(error.what());
        throw Error(error.what());
    }
}

// The old connection is closed only after `Connect` has succeeded.
void Database::Open(const std::string& path) { connection = Connect(path); }

void Database::OpenInMemory(std::string_view snapshot) {
    Open(IN_MEMORY);
    if (snapshot.empty()) return;
    // SQLite frees this copy with its own allocator, and may enlarge it, so it has to come from
    // `sqlite3_malloc64`. It also frees it when deserializing fails, so nothing is left to clean
    // up here.
    auto* copy = static_cast<unsigned char*>(sqlite3_malloc64(snapshot.size()));
    if (!copy) throw std::bad_alloc();
    std::memcpy(copy, snapshot.data(), snapshot.size());
    Use([&](SQLite::Database& sqlite) {
        constexpr unsigned FLAGS = SQLITE_DESERIALIZE_FREEONCLOSE | SQLITE_DESERIALIZE_RESIZEABLE;
        sqlite.check(
            sqlite3_deserialize(sqlite.getHandle(), "main", copy, std::ssize(snapshot), std::ssize(snapshot), FLAGS));
    });
}

void Database::Close() { connection.reset(); }

bool Database::IsInMemory() const { return connection && connection->getFilename() == IN_MEMORY; }

// SQLite leaves autocommit mode for as long as a transaction or an outermost savepoint is open.
bool Database::IsInTransaction() const { return connection && !sqlite3_get_autocommit(connection->getHandle()); }

bool Database::IsSound(const std::string& unreadTable) {
    auto isSound = [&](SQLite::Database& sqlite) {
        try {
            // An empty file passes the check, so it is the count that turns it down.
            return PassesCheck(sqlite, unreadTable) &&
                   sqlite.execAndGet("SELECT count(*) FROM sqlite_master").getInt() > 0;
        } catch (const SQLite::Exception& error) {
            // A full disk, a lock or a missing right says nothing about the content.
            int code = error.getErrorCode();
            // These codes are an answer about the content. Others go on to `Use`, which throws
            // them as errors.
            if (code == SQLITE_CORRUPT || code == SQLITE_NOTADB || code == SQLITE_ERROR) return false;
            throw;
        }
    };
    if (Use(isSound)) return true;
    // Opening `:memory:` again would replace the content with an empty database.
    if (IsInMemory()) return false;
    // A read that has failed once looks like damage for as long as the file stays open.
    Open(connection->getFilename());
    // The second answer is final. The new connection has ended any transaction that was open on
    // the old one.
    return Use(isSound);
}

std::string Database::Snapshot() {
    return Use([](SQLite::Database& sqlite) {
        sqlite3_int64 size = 0;
        // The bytes belong to SQLite's allocator, hence `sqlite3_free` after they have been
        // copied.
        std::unique_ptr<void, void (*)(void*)> bytes(sqlite3_serialize(sqlite.getHandle(), "main", &size, 0),
                                                     sqlite3_free);
        if (!bytes) throw Error("the database can't be copied");
        return std::string(static_cast<const char*>(bytes.get()), size);
    });
}

void Database::Transaction(const std::function<void()>& changes) {
    // Has to be asked before the savepoint, which itself ends autocommit mode.
    const bool outermost = !IsInTransaction();
    // Outside a transaction, a savepoint starts one and its release commits. Nested calls can
    // share the name, since SQLite takes the innermost savepoint of that name.
    Execute("SAVEPOINT changes");
    try {
        changes();
        Execute("RELEASE changes");
    } catch (...) {
        // After some errors SQLite has rolled back by itself, so this may fail.
        if (connection) connection->tryExec(outermost ? "ROLLBACK" : "ROLLBACK TO changes; RELEASE changes");
        throw;
    }
}

// Runs a single statement, and one that returns rows throws. The count means something after
// INSERT, UPDATE and DELETE only.
int Database::Execute(std::string_view sql, const SqlValues& values) {
    return Use([&](SQLite::Database& sqlite) { return Prepare(sqlite, sql, values).exec(); });
}

// A query without rows gives NULL, just like a stored NULL.
SqlValue Database::Scalar(std::string_view sql, const SqlValues& values) {
    return Use([&](SQLite::Database& sqlite) {
        SQLite::Statement query = Prepare(sqlite, sql, values);
        return query.executeStep() ? Read(query.getColumn(0)) : SqlValue();
    });
}

// Prepares one statement for all rows, such as `INSERT INTO "Visit" ("place", "minutes") VALUES
// (?, ?)`. If one row fails, the transaction takes back those before it.
void Database::Insert(const Table& table, const std::vector<SqlValues>& rows) {
    std::string sql = fmt::format("INSERT INTO {} {} VALUES {}", Quoted(table.name),
                                  ListColumns(table, [](auto& column) { return Quoted(column.name); }),
                                  ListColumns(table, [](auto&) { return "?"; }));
    auto insertRows = [&](SQLite::Database& sqlite) {
        SQLite::Statement insert = Prepare(sqlite, sql);
        for (const SqlValues& row : rows) {
            Bind(insert, row);
            insert.exec();
            // SQLite refuses new values for a statement that has run until it is reset.
            insert.reset();
        }
    };
    Transaction([&] { Use(insertRows); });
}

int Database::Count(const Table& table, std::string_view condition, const SqlValues& values) {
    return Scalar("SELECT count(*)" + From(table, condition), values).As<int>();
}

std::optional<SqlValues> Database::First(const Table& table, std::string_view condition, const SqlValues& values) {
    std::optional<SqlValues> first;
    Walk(table, condition, values, [&](const SqlValues& row) {
        // Copied, because `Walk` owns the row it hands over.
        first = row;
        return false;
    });
    return first;
}

void Database::Create(const Table& table) {
    auto declare = [](const Table::Column& column) { return Quoted(column.name) + " " + DeclaredType(column.type); };
    Execute(fmt::format("CREATE TABLE IF NOT EXISTS {} {}", Quoted(table.name), ListColumns(table, declare)));
}

void Database::Drop(const Table& table) { Execute("DROP TABLE IF EXISTS " + Quoted(table.name)); }

std::vector<std::string> Database::StoredColumns(const Table& table) {
    return Use([&](SQLite::Database& sqlite) {
        std::vector<std::string> names;
        SQLite::Statement query = Prepare(sqlite, "SELECT name FROM pragma_table_info(?)", {table.name});
        while (query.executeStep()) names.push_back(query.getColumn(0).getString());
        return names;
    });
}

// Further stored columns do no harm, and types are not compared.
bool Database::HasColumns(const Table& table) {
    const std::vector<std::string> stored = StoredColumns(table);
    return std::ranges::all_of(table.columns, [&](const Table::Column& column) {
        return std::ranges::any_of(stored, [&](const std::string& name) { return SameName(name.c_str(), column); });
    });
}

void Database::Rebuild(const Table& table) {
    Transaction([&] {
        // Lets the reading below work when the table is missing.
        Create(table);
        std::vector<SqlValues> rows;
        // All rows are held in memory, already in the new layout. The query has to be finished
        // before the drop, which SQLite refuses while the table is being read.
        Walk(table, {}, {}, [&](const SqlValues& row) {
            rows.push_back(row);
            return true;
        });
        Drop(table);
        Create(table);
        Insert(table, rows);
    });
}

// Begins with a space so that it can follow `DELETE` or `SELECT count(*)` directly.
std::string Database::From(const Table& table, std::string_view condition) {
    return fmt::format(" FROM {}{}{}", Quoted(table.name), condition.empty() ? "" : " WHERE ", condition);
}

void Database::Walk(const Table& table, std::string_view condition, const SqlValues& values,
                    const std::function<bool(const SqlValues&)>& visit) {
    Use([&](SQLite::Database& sqlite) {
        SQLite::Statement query = Prepare(sqlite, "SELECT *" + From(table, condition), values);
        std::vector<std::optional<int>> sources;
        // One row serves for the whole walk. Columns found in the table are overwritten at each
        // step, and those missing there keep the default set here.
        SqlValues row;
        for (const Table::Column& column : table.columns) {
            // The number of sources so far is the index of this column.
            sources.push_back(FindColumn(query, column, static_cast<int>(sources.size())));
            row.push_back(DefaultOf(column.type));
        }
        while (query.executeStep()) {
            for (size_t i = 0; i < row.size(); ++i) {
                if (sources[i]) row[i] = Read(query.getColumn(*sources[i]));
            }
            if (!visit(row)) break;
        }
    });
}
