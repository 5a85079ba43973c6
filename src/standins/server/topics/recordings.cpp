// Mental-state sessions, and the files that belong to a result, to a session or just to the user.

#include "engine/storage/json.h"
#include "standins/server/server_router.h"
#include "standins/server/topics/topics.h"

namespace {

using Call = ServerRouter::Call;

ServerReply UploadSession(const Call& call) {
    const Json session = call.request.JsonBody();
    // The id goes into the path of the session's kvt upload, where RequireOwn looks it up.
    const int64_t id =
        call.store.Insert("INSERT INTO mentalStateSessions (userId, samples, events) VALUES (?, ?, ?)",
                          call.request.userId, session["mentalState"].AsString(), session["sessionEvents"].AsString());
    return ServerReply::Ok(Json::Object({{"id", id}}));
}

/// Refuses unless the path's first argument is the id of one of the user's rows in that table.
void RequireOwn(const Call& call, const std::string& table) {
    // The table name becomes part of the SQL text, so it must come from the code. The id is bound
    // as text, which SQLite turns into a number for the INTEGER column; "7" finds row 7 and "abc"
    // none.
    auto row = call.store.Query("SELECT 1 FROM " + table + " WHERE id = ? AND userId = ?", call.request.arguments[0],
                                call.request.userId);
    // Another user's row gets the same answer as none at all.
    if (!row.executeStep()) throw ServerRefusal{404, "You have nothing of that id."};
}

/// A file is known by its user and the path to which it was posted.
ServerReply StoreFile(const Call& call) {
    // A std::string is bound as text, and the cast makes it a blob of the same bytes. A second
    // upload to the path replaces the first.
    call.store.Change("REPLACE INTO files (userId, path, bytes) VALUES (?, ?, CAST(? AS BLOB))", call.request.userId,
                      call.request.path, call.request.body);
    return ServerReply::Ok(Json::Object({{"size", call.request.body.size()}}));
}

ServerReply ReadFile(const Call& call) {
    // Finds only what was posted to this very path, so the GET and POST routes for a file must
    // match.
    auto row = call.store.Query("SELECT bytes FROM files WHERE userId = ? AND path = ?", call.request.userId,
                                call.request.path);
    if (!row.executeStep()) throw ServerRefusal{404, "There is no such file."};
    return {.body = row.getColumn(0).getString(), .contentType = "application/octet-stream"};
}

ServerRouter::Handler StoreFileOf(std::string table) {
    // Takes the name by value, since the handler outlives this call.
    return [table](const Call& call) {
        RequireOwn(call, table);
        return StoreFile(call);
    };
}

}  // namespace

void AddRecordingRoutes(ServerRouter& router) {
    router.store.CreateTables(
        "CREATE TABLE IF NOT EXISTS mentalStateSessions ("
        "  id INTEGER PRIMARY KEY AUTOINCREMENT,"
        "  userId INTEGER NOT NULL REFERENCES users,"
        "  samples TEXT NOT NULL,"
        "  events TEXT NOT NULL);"
        "CREATE TABLE IF NOT EXISTS files ("
        "  userId INTEGER NOT NULL REFERENCES users,"
        "  path TEXT NOT NULL,"
        "  bytes BLOB NOT NULL,"
        "  PRIMARY KEY (userId, path))");

    using enum ServerRouter::Access;
    router.Add("POST", "/api/common/uploadMentalStateSession", SignedIn, UploadSession);
    router.Add("POST", "/api/common/mentalStateSession/*/kvt", SignedIn, StoreFileOf("mentalStateSessions"));
    // RequireOwn reads the results table, which must exist by the first request.
    router.Add("POST", "/api/common/gameResult/*/*", SignedIn, StoreFileOf("results"));
    router.Add("GET", "/api/common/gameResult/*/*", SignedIn, ReadFile);
    router.Add("POST", "/api/common/userFile/*/*", SignedIn, StoreFile);
}
