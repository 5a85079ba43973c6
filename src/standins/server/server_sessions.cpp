/*
 * Keeps a row for each sign-in, found by the fingerprint of a random token. Open hands the token
 * out once, and the later calls compute its fingerprint again to find the row. CreateTable must
 * have run before them.
 */
#include "standins/server/server_sessions.h"

#include "standins/server/server_secrets.h"
#include "standins/server/server_store.h"

void ServerSessions::CreateTable() {
    store.CreateTables(
        "CREATE TABLE IF NOT EXISTS sessions ("
        "  fingerprint TEXT PRIMARY KEY,"
        "  userId INTEGER NOT NULL REFERENCES users)");
}

std::string ServerSessions::Open(int64_t userId) {
    std::string token = ServerSecrets::NewToken();
    store.Insert("INSERT INTO sessions VALUES (?, ?)", ServerSecrets::Fingerprint(token), userId);
    return token;
}

std::optional<int64_t> ServerSessions::UserOf(const std::string& token) {
    auto row = store.Query("SELECT userId FROM sessions WHERE fingerprint = ?", ServerSecrets::Fingerprint(token));
    if (!row.executeStep()) return std::nullopt;
    return row.getColumn(0).getInt64();
}

void ServerSessions::Close(const std::string& token) {
    store.Change("DELETE FROM sessions WHERE fingerprint = ?", ServerSecrets::Fingerprint(token));
}

// The user's id limits the deletion, as the second condition alone would match other users'
// sessions.
void ServerSessions::CloseOthers(int64_t userId, const std::string& token) {
    store.Change("DELETE FROM sessions WHERE userId = ? AND fingerprint != ?", userId,
                 ServerSecrets::Fingerprint(token));
}
