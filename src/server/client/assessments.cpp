/*
 * Turns assessment records into request bodies and the server's list back into records. The Create
 * and Update overloads build a path and a body and hand them to PostRecord; those given a shared
 * record go through PostAssessment, which also notes the upload status in it.
 * QueryAssessmentRecord fills the temporary list with what ReadAssessment makes of the entries,
 * and raises its flag once that has worked. The tables COMPONENTS and QUESTIONS tie the JSON to
 * the members in both directions.
 */
#include "engine/core/log.h"
#include "server/client/record_lists.h"
#include "server/profile.h"

namespace {

constexpr std::pair<const char*, std::string AssessmentRecord::*> COMPONENTS[] = {
    {"memoryComponent", &AssessmentRecord::memoryComponentJson},
    {"attentionComponent", &AssessmentRecord::attentionComponentJson},
    {"spatialComponent", &AssessmentRecord::spatialComponentJson},
    {"decisionFlexibilityComponent", &AssessmentRecord::decisionFlexibilityComponentJson},
};
// The order is part of the format: place i here is place i of the "components" array, when writing
// and when reading. Moving an entry would assign scores to the wrong question.
constexpr int AssessmentRecord::* QUESTIONS[] = {
    &AssessmentRecord::score_Q1, &AssessmentRecord::score_Q2, &AssessmentRecord::score_Q3, &AssessmentRecord::score_Q4,
    &AssessmentRecord::score_Q5, &AssessmentRecord::score_Q6, &AssessmentRecord::score_Q7,
};

std::vector<int> ScoresOf(const AssessmentRecord& record) {
    std::vector<int> scores;
    for (auto question : QUESTIONS) scores.push_back(record.*question);
    return scores;
}

AssessmentRecord RecordOf(int ageGroup, const std::string& date, const std::string& type,
                          const Profile::QuestionScores& scores, int total) {
    AssessmentRecord record{.assessmentDate = date, .assessmentType = type, .ageGroup = ageGroup, .score_Total = total};
    // The first score goes to score_Q1, the second to score_Q2 and so on. There must be no more
    // scores than entries in QUESTIONS.
    for (size_t i = 0; i < scores.size(); ++i) record.*QUESTIONS[i] = scores[i];
    return record;
}

enum class Components { Sent, LeftOut };

std::string CreationBody(const AssessmentRecord& record, Components components) {
    Json body = Json::Object({{"ageGroup", record.ageGroup}, {"assessmentDate", Unquoted(record.assessmentDate)}});
    if (components == Components::Sent) {
        // The stored text is parsed, so that it goes out as nested JSON. A text that doesn't parse
        // is replaced by an empty value and doesn't stop the upload.
        for (auto [key, text] : COMPONENTS) body.Set(key, Json::Parse(record.*text).value_or(Json()));
    }
    body.Set("components", ScoresOf(record)).Set("overallScore", record.score_Total);
    return body.Set("type", Unquoted(record.assessmentType)).ToText();
}

/// Here the components travel as texts.
std::string UpdateBody(const AssessmentRecord& record, Components components) {
    Json body = Json::Object(
        {{"ageGroup", record.ageGroup}, {"components", ScoresOf(record)}, {"overallScore", record.score_Total}});
    if (components == Components::Sent) {
        // The text goes in as a string, unlike in CreationBody, where the same member is sent as
        // parsed JSON.
        for (auto [key, text] : COMPONENTS) body.Set(key, record.*text);
    }
    body.Set("assessmentDate", Unquoted(record.assessmentDate));
    return body.Set("type", Unquoted(record.assessmentType)).ToText();
}

std::string UpdatePath(int id) { return fmt::format("{}/{}", Endpoints::API_UPDATEASSESSMENTRECORD, id); }

std::optional<AssessmentRecord> ReadAssessment(const Json& entry) {
    // These three are required as integers. An entry that lacks one gives no record at all, so the
    // calls of AsInt for them below can rely on the type.
    for (const char* key : {"id", "ageGroup", "overallScore"}) {
        if (!entry[key].IsInteger()) return std::nullopt;
    }
    AssessmentRecord record{.assessmentID = entry["id"].AsInt(),
                            .assessmentDate = Unquoted(entry["assessmentDate"].ToText()),
                            .assessmentType = entry["type"].ToText(),
                            .ageGroup = entry["ageGroup"].AsInt(),
                            .score_Total = entry["overallScore"].AsInt(),
                            .userID = entry["user"]["id"].AsInt(),
                            .uploadStatus = 1};
    // A score that is missing or no integer counts as 0, so a short array doesn't spoil the
    // record.
    for (size_t i = 0; i < std::size(QUESTIONS); ++i) record.*QUESTIONS[i] = IntegerOrZero(entry["components"][i]);
    // A server may list them as the texts that an update has sent.
    for (auto [key, text] : COMPONENTS) {
        // A string is parsed first and anything else is taken as it stands, so both forms end up
        // as the same kind of value. A string that doesn't parse becomes an empty one.
        const Json exams = entry[key].IsString() ? Json::Parse(entry[key].AsString()).value_or(Json()) : entry[key];
        // Without content the member keeps its initial text.
        if (exams.Size() > 0) record.*text = Unquoted(exams.ToText());
    }
    return record;
}

}  // namespace

Routine Profile::CreateAssessmentRecord(std::shared_ptr<AssessmentRecord> record) {
    const std::string body = CreationBody(*record, Components::Sent);
    Log::Info("Generic Assessment Json: {}", body);
    // The pointer to member tells PostRecord where the id of the new record belongs.
    return PostAssessment(record, API_ASSESSMENTRECORD, body, &Profile::createdAssessmentID);
}

Routine Profile::CreateAssessmentRecord(int ageGroup, std::string assessmentDate, std::string type,
                                        QuestionScores scores, int s_Total) {
    const AssessmentRecord record = RecordOf(ageGroup, assessmentDate, type, scores, s_Total);
    // This overload is given bare scores and no component texts, so their keys are left out rather
    // than sent empty.
    return PostRecord(API_ASSESSMENTRECORD, CreationBody(record, Components::LeftOut), &Profile::createdAssessmentID);
}

Routine Profile::UpdateAssessmentByID(std::shared_ptr<AssessmentRecord> rec) {
    // The quotes are removed in the shared record itself, so the caller's copy is changed too,
    // even if the upload then fails.
    rec->assessmentDate = Unquoted(rec->assessmentDate);
    rec->assessmentType = Unquoted(rec->assessmentType);
    return PostAssessment(rec, UpdatePath(rec->assessmentID), UpdateBody(*rec, Components::Sent));
}

Routine Profile::UpdateAssessmentByID(int assessmentID, int ageGroup, std::string assessmentDate, QuestionScores scores,
                                      int s_Total, std::string type) {
    const AssessmentRecord record = RecordOf(ageGroup, assessmentDate, type, scores, s_Total);
    return PostRecord(UpdatePath(assessmentID), UpdateBody(record, Components::LeftOut));
}

Routine Profile::PostAssessment(std::shared_ptr<AssessmentRecord> record, std::string api, std::string body,
                                int Profile::* createdID) {
    // PostRecord has to finish first: uploadStatus belongs to the profile and is shared by the
    // uploads, and the record takes over its value right afterwards.
    Run posting = StartRoutine(PostRecord(api, body, createdID));
    co_await posting;
    record->uploadStatus = uploadStatus;
}

Routine Profile::QueryAssessmentRecord(int userID) {
    // The flag falls and the lists are emptied before the request. While it runs, and after a
    // failure, callers find no records of an earlier query that could pass for new ones.
    HasFetchedAssessmentRecordsFromServer = false;
    tmpAssessmentRecord.clear();
    listedAssessments.clear();
    Request reply = Send(ApiCall(API_ASSESSMENTRECORD));
    co_await reply;
    if (auto listed = ListedRecords(reply, userID, ReadAssessment)) {
        // The flag is raised last, when both lists are in place.
        tmpAssessmentRecord = std::move(listed->records);
        listedAssessments = std::move(listed->ids);
        HasFetchedAssessmentRecordsFromServer = true;
    } else {
        Log::Error("The assessment records could not be listed: {}", reply.Error());
    }
}

Routine Profile::DeleteAssessmentByID(int assessmentID) {
    // The body "1" makes this a POST, as a call without a body would be a GET. The record to
    // delete is named by the path.
    Request reply = Send(ApiCall(fmt::format("{}/{}", API_DELETEASSESSMENTRECORD, assessmentID), "1"));
    co_await reply;
    if (reply.Failed()) {
        Log::Error("{}  {}", reply.Error(), Excerpt(reply));
    } else {
        Log::Info("Assessment with ID: {} is Deleted", assessmentID);
    }
}
