// The users' assessment and training records. Each is kept as the members that the app has sent.

#include <vector>

#include "engine/storage/json.h"
#include "engine/text/numbers.h"
#include "standins/server/server_router.h"
#include "standins/server/topics/topics.h"

namespace {

using Call = ServerRouter::Call;

// What differs between assessments and trainings. The handlers below are shared, and both tables
// have the same columns.
struct RecordKind {
    std::string table;
    /// The members that a creation must have, and by which a repeated one is known.
    std::vector<const char*> identity;
    /// Turns the stored members into what is listed.
    void (*present)(Json& record);
};

/// An update sends the exams of a component as a text.
void PresentAssessment(Json& record) {
    for (const char* key :
         {"memoryComponent", "attentionComponent", "spatialComponent", "decisionFlexibilityComponent"}) {
        // A component that came as JSON in the creation is no text and stays as it is.
        if (record[key].IsString()) record.Set(key, Json::Parse(record[key].AsString()));
    }
}

/// A creation sends the scores one level too deep.
void PresentTraining(Json& record) {
    constexpr std::string_view SCORES = "averageBrainScores";
    // Lifts the inner member: {"averageBrainScores": {"averageBrainScores": X}} becomes
    // {"averageBrainScores": X}.
    if (record[SCORES].IsObject()) record.Set(SCORES, record[SCORES][SCORES]);
    // A plain id such as 7 is listed as {"id": 7}.
    for (const char* key : {"startAssessment", "trainingProgramme"})
        record.Set(key, Json::Object({{"id", record[key]}}));
    // Not idle: a missing member reads as null, and setting it makes the member appear in the list
    // as null.
    for (const char* key : {"endAssessment", "endDate", "lastAttemptedDate"}) record.Set(key, record[key]);
}

// The order of the names counts, since the identity is compared as JSON text. After a change,
// records stored before would no longer be recognized.
const RecordKind ASSESSMENTS{"assessments", {"assessmentDate", "type"}, PresentAssessment};
const RecordKind TRAININGS{"trainings", {"startDate", "trainingProgramme", "startAssessment"}, PresentTraining};

ServerReply WithId(int64_t id) { return ServerReply::Ok(Json::Object({{"id", id}})); }

int64_t IdIn(const std::string& text) {
    const std::optional<int> id = Numbers::ParseInt(text);
    if (!id) throw ServerRefusal{404, "No such record."};
    return *id;
}

Json ContentOf(SQLite::Statement& row) { return Json::Parse(row.getColumn("content").getString()).value(); }

ServerReply Create(const RecordKind& kind, const Call& call) {
    const Json record = call.request.JsonBody();
    Json identity = Json::Array();
    for (const char* key : kind.identity) {
        if (record[key].IsNull()) throw ServerRefusal{400, std::string(key) + " is missing."};
        identity.Add(record[key]);
    }
    const int64_t user = call.request.userId;
    // A repeated creation gets the id of the first, and its content is not stored. A server that
    // doesn't forgive adds another record each time.
    if (call.options.forgivesRepeats) {
        auto known = call.store.Query("SELECT id FROM " + kind.table + " WHERE user = ? AND identity = ?", user,
                                      identity.ToText());
        if (known.executeStep()) return WithId(known.getColumn(0).getInt64());
    }
    return WithId(call.store.Insert("INSERT INTO " + kind.table + " (user, identity, content) VALUES (?, ?, ?)", user,
                                    identity.ToText(), record.ToText()));
}

ServerReply List(const RecordKind& kind, const Call& call) {
    const std::string only = call.request.Field("id");
    Json records = Json::Array();
    auto row =
        call.store.Query("SELECT id, content FROM " + kind.table + " WHERE user = ? ORDER BY id", call.request.userId);
    while (row.executeStep()) {
        const int64_t id = row.getColumn("id").getInt64();
        // Compared as text, so an id that isn't the user's gives an empty list and not a refusal.
        if (!only.empty() && only != std::to_string(id)) continue;
        Json record = ContentOf(row);
        kind.present(record);
        // Set last, so that the row's own id and user win over members of the same names that the
        // app sent.
        records.Add(record.Set("id", id).Set("user", Json::Object({{"id", call.request.userId}})));
    }
    return ServerReply::Ok(Json::Object({{"data", records}}));
}

ServerReply Update(const RecordKind& kind, const Call& call) {
    const int64_t id = IdIn(call.request.arguments[0]);
    auto row =
        call.store.Query("SELECT content FROM " + kind.table + " WHERE user = ? AND id = ?", call.request.userId, id);
    if (!row.executeStep()) throw ServerRefusal{404, "No such record."};
    Json record = ContentOf(row);
    const Json changes = call.request.JsonBody();
    // Replaces whole members, not what is nested in them: {"a": 1, "b": 2} changed by {"b": 3}
    // becomes {"a": 1, "b": 3}.
    for (const Json::Member& change : changes.Members()) record.Set(change.key, change.value);
    // The query above has made sure of the owner, so the id is enough. The identity stays as
    // created, so repeating the first creation is still recognized.
    call.store.Change("UPDATE " + kind.table + " SET content = ? WHERE id = ?", record.ToText(), id);
    return WithId(id);
}

ServerReply Delete(const RecordKind& kind, const Call& call) {
    const int64_t id = IdIn(call.request.arguments[0]);
    // No row changed means that the id is unknown or belongs to another user.
    if (call.store.Change("DELETE FROM " + kind.table + " WHERE user = ? AND id = ?", call.request.userId, id) == 0)
        throw ServerRefusal{404, "No such record."};
    return WithId(id);
}

void CreateTable(ServerRouter& router, const RecordKind& kind) {
    // With forgiveness, the database itself holds to one record per identity; without it, the same
    // identity may come again. A table that exists already keeps the rule it was made with.
    const std::string statement = "CREATE TABLE IF NOT EXISTS " + kind.table +
                                  " ("
                                  "  id INTEGER PRIMARY KEY AUTOINCREMENT,"
                                  "  user INTEGER NOT NULL REFERENCES users,"
                                  "  identity TEXT NOT NULL,"
                                  "  content TEXT NOT NULL" +
                                  (router.options.forgivesRepeats ? ", UNIQUE (user, identity))" : ")");
    router.store.CreateTables(statement.c_str());
}

}  // namespace

void AddRecordRoutes(ServerRouter& router) {
    CreateTable(router, ASSESSMENTS);
    CreateTable(router, TRAININGS);

    using enum ServerRouter::Access;
    // Copies the kind into the handler, which leaves the call as the only argument still to come.
    router.Add("POST", "/api/myAssessmentRecords", SignedIn, std::bind_front(Create, ASSESSMENTS));
    router.Add("GET", "/api/myAssessmentRecords", SignedIn, std::bind_front(List, ASSESSMENTS));
    router.Add("POST", "/api/updateMyAssessmentRecords/*", SignedIn, std::bind_front(Update, ASSESSMENTS));
    router.Add("POST", "/api/deleteMyAssessmentRecords/*", SignedIn, std::bind_front(Delete, ASSESSMENTS));
    router.Add("POST", "/api/myTrainingRecords", SignedIn, std::bind_front(Create, TRAININGS));
    router.Add("GET", "/api/myTrainingRecords", SignedIn, std::bind_front(List, TRAININGS));
    router.Add("POST", "/api/updateMyTrainingRecords/*", SignedIn, std::bind_front(Update, TRAININGS));
    router.Add("DELETE", "/api/myTrainingRecords/*", SignedIn, std::bind_front(Delete, TRAININGS));
}
