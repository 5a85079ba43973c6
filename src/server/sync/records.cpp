#include <algorithm>

#include "engine/core/log.h"
#include "engine/database/database.h"
#include "records/database_handler.h"
#include "server/client/record_lists.h"
#include "server/profile.h"

namespace {

int IdOf(const AssessmentRecord& record) { return record.assessmentID; }
int IdOf(const TrainingRecord& record) { return record.a_id; }

bool IsSame(const AssessmentRecord& one, const AssessmentRecord& other) {
    return Unquoted(one.assessmentDate) == Unquoted(other.assessmentDate) &&
           Unquoted(one.assessmentType) == Unquoted(other.assessmentType);
}

/// A completed run has the start of the one that it replaces.
bool IsSame(const TrainingRecord& one, const TrainingRecord& other) {
    const auto isCompleted = [](const TrainingRecord& run) { return run.status == Training_Status::COMPLETED; };
    return one.trainingProgramme == other.trainingProgramme && Unquoted(one.StartDate) == Unquoted(other.StartDate) &&
           isCompleted(one) == isCompleted(other);
}

/// The id under which the server has the record, or 0. After a creation whose reply was lost, the device does not know
/// it yet.
template <class Record>
int IdOnServer(const Record& record, const std::vector<Record>& listed) {
    if (std::ranges::count(listed, IdOf(record), [](const Record& copy) { return IdOf(copy); }) > 0)
        return IdOf(record);
    const auto copy = std::ranges::find_if(listed, [&](const Record& other) { return IsSame(record, other); });
    return copy == listed.end() ? 0 : IdOf(*copy);
}

/// Whether the device has a newer state of that copy, which the server has not accepted yet.
template <class Record>
bool IsUnsettled(const Record& copy, const std::vector<Record>& unsettled) {
    return IdOnServer(copy, unsettled) != 0;
}

}  // namespace

// Two runs at once would create a record twice, and read each other's outcomes.
Routine DatabaseHandler::InTurn(Step exchange) {
    co_await Until([&] { return !recordExchange.IsRunning(); });
    Run own = recordExchange = StartRoutine((this->*exchange)());
    co_await own;
}

Routine DatabaseHandler::ExchangeAssessments() {
    Log::Info("Assessment Syncing");
    if (Profile::userId == 0)
        co_return Log::Error("The server has told no id for this user, so no records are exchanged");
    const Ref<Profile> profile = Profile::instance;
    Run step = StartRoutine(profile->QueryAssessmentRecord(Profile::userId));
    co_await step;
    if (!profile->HasFetchedAssessmentRecordsFromServer) co_return;

    const std::vector<AssessmentRecord> listed = profile->tmpAssessmentRecord;
    if (listed.empty()) SendAllRecordsAnew();
    for (const AssessmentRecord& record : QueryUnuplodedAssessmentRecord()) {
        step = StartRoutine(SendAssessment(record, IdOnServer(record, listed)));
        co_await step;
    }

    step = StartRoutine(profile->QueryAssessmentRecord(Profile::userId));
    co_await step;
    const std::vector<AssessmentRecord> unsettled = QueryUnuplodedAssessmentRecord();
    Db().Transaction([&] {
        for (const AssessmentRecord& copy : profile->tmpAssessmentRecord) {
            if (!IsUnsettled(copy, unsettled)) UpdateAssessmentRecord(copy);
        }
    });
    step = StartRoutine(profile->QueryTrainingRecord(Profile::userId));
    co_await step;
    CompressHighScore(true);
}

// All take provisional ids, since those of a server that has lost its data begin anew.
void DatabaseHandler::SendAllRecordsAnew() {
    if (Db().Count<AssessmentRecord>("uploadStatus = 1") + Db().Count<TrainingRecord>("uploadStatus = 1") == 0) return;
    Log::Warning("The server has no records of this user, so all are sent again");
    Db().Transaction([&] {
        for (const AssessmentRecord& record : QueryAssessmentRecord())
            UpdateAssessmentID(record.assessmentID, ProvisionalAssessmentID());
        for (const TrainingRecord& run : QueryTrainingRecord()) UpdateTrainingID(run.a_id, ProvisionalTrainingID());
        for (const char* table : {"AssessmentRecord", "TrainingRecord"})
            Db().Execute(fmt::format("UPDATE {} SET uploadStatus = 0 WHERE uploadStatus = 1", table));
    });
}

Routine DatabaseHandler::SendAssessment(AssessmentRecord unsent, int idOnServer) {
    const Ref<Profile> profile = Profile::instance;
    if (idOnServer != 0) UpdateAssessmentID(std::exchange(unsent.assessmentID, idOnServer), idOnServer);
    const auto record = std::make_shared<AssessmentRecord>(unsent);
    Run sending = idOnServer != 0 ? StartRoutine(profile->UpdateAssessmentByID(record))
                                  : StartRoutine(profile->CreateAssessmentRecord(record));
    co_await sending;
    if (record->uploadStatus != 1) co_return;

    const int id = idOnServer != 0 ? idOnServer : profile->createdAssessmentID;
    Db().Transaction([&] {
        UpdateAssessmentID(std::exchange(unsent.assessmentID, id), id);
        // A change that was made meanwhile has still to be sent.
        if (Db().First<AssessmentRecord>("assessmentID = ?", {id}) == unsent) UpdateAssessmentUploadStatus(id, 1);
    });
}

Routine DatabaseHandler::ExchangeTrainings() {
    Log::Info("Training Syncing");
    if (Profile::userId == 0) co_return;
    const Ref<Profile> profile = Profile::instance;
    Run step = StartRoutine(profile->QueryTrainingRecord(Profile::userId));
    co_await step;
    if (!profile->HasFetchedTrainingRecordsFromServer) co_return;

    const std::vector<TrainingRecord> listed = profile->tmpTrainingRecord;
    for (const TrainingRecord& record : QueryTrainingRecordToDelete()) {
        const int idOnServer = IdOnServer(record, listed);
        step = StartRoutine(profile->DeleteTrainingRecordByID(idOnServer != 0 ? idOnServer : record.a_id));
        co_await step;
        if (profile->trainingRecordIsGone) RemoveTrainingRecord(Profile::userId, record.a_id);
    }
    for (const TrainingRecord& record : QueryUnuplodedTrainingRecord()) {
        step = StartRoutine(SendTraining(record, IdOnServer(record, listed)));
        co_await step;
    }

    step = StartRoutine(profile->QueryTrainingRecord(Profile::userId));
    co_await step;
    const std::vector<TrainingRecord> unsettled = Db().Select<TrainingRecord>("uploadStatus != 1");
    Db().Transaction([&] {
        for (const TrainingRecord& copy : profile->tmpTrainingRecord) {
            if (!IsUnsettled(copy, unsettled)) UpdateTrainingRecord(copy, copy.BrainScores(), true, copy.uploadStatus);
        }
    });
    CompressHighScore(true);
}

Routine DatabaseHandler::SendTraining(TrainingRecord record, int idOnServer) {
    const Ref<Profile> profile = Profile::instance;
    if (idOnServer != 0) {
        Log::Info("Updating the central database Training Record ID: {}", idOnServer);
    } else {
        Log::Info("Uploading new training record to central sever Training Record ID: {}", record.a_id);
        TrainingRecord beginning = record;
        beginning.EndDate.clear();
        Run creating = StartRoutine(profile->CreateTrainingRecordtRecord(beginning));
        co_await creating;
        if (Profile::uploadStatus != 1) co_return;
        idOnServer = profile->createdTrainingID;
    }
    const int provisional = std::exchange(record.a_id, idOnServer);
    if (CheckTrainingRecordByID(provisional) > 0) {
        UpdateTrainingID(provisional, idOnServer);
    } else if (CheckTrainingRecordByID(idOnServer) == 0) {
        // The run was removed meanwhile, and now has a copy on the server to delete.
        UpdateTrainingRecord({.a_id = idOnServer, .uploadStatus = -1});
    }
    Run updating = StartRoutine(profile->UpdateTrainingRecordByID(record, record.BrainScores()));
    co_await updating;
    // A change that was made meanwhile has still to be sent.
    if (Profile::uploadStatus == 1 && Db().First<TrainingRecord>("a_id = ?", {record.a_id}) == record)
        UpdateTrainingRecordUploadStatus(record.a_id, 1);
}

// Without an assessment on the server it has lost its data, and what is missing there has not been ended.
void DatabaseHandler::RemoveRunsEndedElsewhere() {
    const Ref<Profile> profile = Profile::instance;
    // Without an id the lists are still those of the user before.
    if (Profile::userId == 0) return;
    if (!profile->HasFetchedTrainingRecordsFromServer || profile->tmpAssessmentRecord.empty()) return;
    for (const TrainingRecord& run : Db().Select<TrainingRecord>("uploadStatus = 1")) {
        if (std::ranges::count(profile->tmpTrainingRecord, run.a_id, &TrainingRecord::a_id) == 0)
            RemoveTrainingRecord(Profile::userId, run.a_id);
    }
}
