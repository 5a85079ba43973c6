// Exchanging the assessments and the programmes' runs. For whatever two devices have made of one run holds: the further
// state stands, and what has ended never comes back.

#include <algorithm>
#include <functional>

#include "engine/core/log.h"
#include "engine/database/database.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "server/client/record_lists.h"
#include "server/profile.h"

namespace {

bool IsSame(const AssessmentRecord& one, const AssessmentRecord& other) {
    return Unquoted(one.assessmentDate) == Unquoted(other.assessmentDate) &&
           Unquoted(one.assessmentType) == Unquoted(other.assessmentType);
}

/// The id under which the server has the record, or 0. After a creation whose reply was lost, the device does not know
/// it yet.
int IdOnServer(const AssessmentRecord& record, const RecordList<AssessmentRecord>& listed) {
    if (listed.ids.contains(record.assessmentID)) return record.assessmentID;
    const auto copy =
        std::ranges::find_if(listed.records, [&](const AssessmentRecord& other) { return IsSame(record, other); });
    return copy == listed.records.end() ? 0 : copy->assessmentID;
}

std::string Quoted(const std::string& date) { return '"' + Unquoted(date) + '"'; }

bool IsCompleted(const TrainingRecord& run) { return run.status == Training_Status::COMPLETED; }

bool BeganTogether(const TrainingRecord& one, const TrainingRecord& other) {
    return one.trainingProgramme == other.trainingProgramme && Unquoted(one.StartDate) == Unquoted(other.StartDate);
}

/// Whether the first of two runs of one programme is the one that stands. All devices choose the same.
bool Outdoes(const TrainingRecord& one, const TrainingRecord& other) {
    if (one.IsFurtherThan(other) || other.IsFurtherThan(one)) return one.IsFurtherThan(other);
    return std::pair(!one.WasOnServer(), one.a_id) < std::pair(!other.WasOnServer(), other.a_id);
}

/// The device's own state of a run that the server has listed.
std::optional<TrainingRecord> OwnStateOf(const TrainingRecord& copy, const std::vector<TrainingRecord>& runs) {
    using Test = std::function<bool(const TrainingRecord&)>;
    // The reply to its creation was lost, or the server has lost its data and has the run from another device again.
    // A completed run has the start of the one that it replaces.
    const Test hasAnotherId = [&](const TrainingRecord& own) {
        return !Profile::instance->listedTrainings.contains(own.a_id) && BeganTogether(own, copy) &&
               IsCompleted(own) == IsCompleted(copy);
    };
    const Test hasItsId = [&](const TrainingRecord& own) { return own.a_id == copy.a_id; };
    // A programme runs once, and another device has begun it too.
    const Test runsToo = [&](const TrainingRecord& own) {
        return !own.WasOnServer() && own.trainingProgramme == copy.trainingProgramme && own.IsRunning() &&
               copy.IsRunning();
    };
    for (const Test& test : {hasAnotherId, hasItsId, runsToo}) {
        if (const auto own = std::ranges::find_if(runs, test); own != runs.end()) return *own;
    }
    return std::nullopt;
}

}  // namespace

// Two runs at once would create a record twice, and read each other's outcomes.
Routine DatabaseHandler::InTurn(Step exchange) {
    co_await Until([&] { return !recordExchange.IsRunning(); });
    Run own = recordExchange = StartRoutine((this->*exchange)());
    co_await own;
    recordsExchanged();
}

Routine DatabaseHandler::ExchangeAssessments() {
    Log::Info("Assessment Syncing");
    if (Profile::userId == 0)
        co_return Log::Error("The server has told no id for this user, so no records are exchanged");
    const Ref<Profile> profile = Profile::instance;
    Run step = StartRoutine(profile->QueryAssessmentRecord(Profile::userId));
    co_await step;
    if (!profile->HasFetchedAssessmentRecordsFromServer) co_return;

    const RecordList<AssessmentRecord> listed{profile->tmpAssessmentRecord, profile->listedAssessments};
    if (listed.ids.empty()) SendAllRecordsAnew();
    for (const AssessmentRecord& record : QueryUnuplodedAssessmentRecord()) {
        step = StartRoutine(SendAssessment(record, IdOnServer(record, listed)));
        co_await step;
    }

    step = StartRoutine(profile->QueryAssessmentRecord(Profile::userId));
    co_await step;
    const RecordList<AssessmentRecord> unsent{QueryUnuplodedAssessmentRecord()};
    Db().Transaction([&] {
        for (const AssessmentRecord& copy : profile->tmpAssessmentRecord) {
            if (IdOnServer(copy, unsent) == 0) UpdateAssessmentRecord(copy);
        }
    });
    step = StartRoutine(profile->QueryTrainingRecord(Profile::userId));
    co_await step;
    CompressHighScore(true);
}

// All take provisional ids, since those of a server that has lost its data begin anew.
void DatabaseHandler::SendAllRecordsAnew() {
    const int sent = Db().Count<AssessmentRecord>("uploadStatus = 1");
    const int unsent = Db().Count<AssessmentRecord>("uploadStatus = 0");
    // While the user's first assessment still waits here, the server has none without having lost any.
    if (sent == 0 && (unsent > 0 || std::ranges::none_of(QueryTrainingRecord(), &TrainingRecord::WasOnServer))) return;
    Log::Warning("The server has no records of this user, so all are sent again");
    Db().Transaction([&] {
        for (const AssessmentRecord& record : QueryAssessmentRecord())
            UpdateAssessmentID(record.assessmentID, ProvisionalAssessmentID());
        for (const TrainingRecord& run : QueryTrainingRecord()) UpdateTrainingID(run.a_id, ProvisionalTrainingID());
        for (const char* table : {"AssessmentRecord", "TrainingRecord"})
            Db().Execute(fmt::format("UPDATE {} SET uploadStatus = 0 WHERE uploadStatus = 1", table));
        Db().Execute("UPDATE TrainingRecord SET StartDate = REPLACE(StartDate, '\"', '')");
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
    Run step = StartRoutine(TakeServerRuns());
    co_await step;
    if (!profile->HasFetchedTrainingRecordsFromServer) co_return;

    for (const TrainingRecord& run : QueryTrainingRecordToDelete()) {
        step = StartRoutine(profile->DeleteTrainingRecordByID(run.a_id));
        co_await step;
        if (profile->trainingRecordIsGone) RemoveTrainingRecord(Profile::userId, run.a_id);
    }
    for (const TrainingRecord& run : QueryUnuplodedTrainingRecord()) {
        step = StartRoutine(SendTraining(run));
        co_await step;
    }

    step = StartRoutine(TakeServerRuns());
    co_await step;
    CompressHighScore(true);
}

Routine DatabaseHandler::TakeServerRuns() {
    const Ref<Profile> profile = Profile::instance;
    Run step = StartRoutine(profile->QueryTrainingRecord(Profile::userId));
    co_await step;
    if (!profile->HasFetchedTrainingRecordsFromServer) co_return;
    const auto isMissing = [&](const TrainingRecord& run) {
        return run.WasOnServer() && !profile->listedTrainings.contains(run.a_id);
    };
    if (std::ranges::any_of(QueryTrainingRecord(), isMissing)) {
        // It has been ended on another device, unless the server has lost its data, and with it the assessments.
        step = StartRoutine(profile->QueryAssessmentRecord(Profile::userId));
        co_await step;
        profile->HasFetchedTrainingRecordsFromServer = profile->HasFetchedAssessmentRecordsFromServer;
        if (!profile->HasFetchedAssessmentRecordsFromServer) co_return;
        if (profile->listedAssessments.empty()) SendAllRecordsAnew();
    }
    DatabaseThread::Store("The server's programmes", [&] {
        for (const TrainingRecord& copy : profile->tmpTrainingRecord) CompareWithServer(copy);
        for (const TrainingRecord& run : QueryTrainingRecord()) {
            if (HasEnded(run)) RemoveTrainingRecord(Profile::userId, run.a_id);
        }
        CancelSurplusRuns();
    });
}

void DatabaseHandler::CompareWithServer(const TrainingRecord& copy) {
    std::optional<TrainingRecord> own = OwnStateOf(copy, QueryTrainingRecord());
    if (own) UpdateTrainingID(std::exchange(own->a_id, copy.a_id), copy.a_id);
    const bool isSent = own && own->uploadStatus == 1;
    if (!own || copy.IsFurtherThan(*own) || (isSent && !own->IsFurtherThan(copy)))
        return UpdateTrainingRecord(copy, copy.BrainScores(), true, copy.uploadStatus);
    own->StartDate = Quoted(own->StartDate);
    // Another device has set it back on the server.
    if (isSent) own->uploadStatus = 0;
    UpdateTrainingRecord(*own);
}

bool DatabaseHandler::HasEnded(const TrainingRecord& run) {
    const Ref<Profile> profile = Profile::instance;
    if (profile->listedTrainings.contains(run.a_id)) return false;
    return run.WasOnServer() || run.uploadStatus == -1 ||
           std::ranges::any_of(profile->tmpTrainingRecord, [&](const TrainingRecord& copy) {
               return IsCompleted(copy) && !IsCompleted(run) && BeganTogether(copy, run);
           });
}

void DatabaseHandler::CancelSurplusRuns() {
    const std::vector<TrainingRecord> runs = QueryTrainingRecord();
    for (const TrainingRecord& run : runs) {
        const auto outdoesIt = [&](const TrainingRecord& other) {
            return other.IsRunning() && other.trainingProgramme == run.trainingProgramme && Outdoes(other, run);
        };
        if (run.IsRunning() && std::ranges::any_of(runs, outdoesIt)) UpdateTrainingRecordUploadStatus(run.a_id, -1);
    }
}

Routine DatabaseHandler::SendTraining(TrainingRecord run) {
    const Ref<Profile> profile = Profile::instance;
    if (profile->listedTrainings.contains(run.a_id)) {
        Log::Info("Updating the central database Training Record ID: {}", run.a_id);
    } else {
        Log::Info("Uploading new training record to central sever Training Record ID: {}", run.a_id);
        TrainingRecord beginning = run;
        beginning.EndDate.clear();
        Run creating = StartRoutine(profile->CreateTrainingRecordtRecord(beginning));
        co_await creating;
        if (Profile::uploadStatus != 1) co_return;
        const int provisional = std::exchange(run.a_id, profile->createdTrainingID);
        run.StartDate = Quoted(run.StartDate);
        TakeCreation(provisional, run);
    }
    Run updating = StartRoutine(profile->UpdateTrainingRecordByID(run, run.BrainScores()));
    co_await updating;
    // A change that was made meanwhile has still to be sent.
    if (Profile::uploadStatus == 1 && Db().First<TrainingRecord>("a_id = ?", {run.a_id}) == run)
        UpdateTrainingRecordUploadStatus(run.a_id, 1);
}

void DatabaseHandler::TakeCreation(int provisionalID, TrainingRecord run) {
    if (CheckTrainingRecordByID(provisionalID) > 0) {
        UpdateTrainingID(provisionalID, run.a_id);
        Db().Execute("UPDATE TrainingRecord SET StartDate = ? WHERE a_id = ?", {run.StartDate, run.a_id});
    } else {
        // It was removed meanwhile, and now has a copy on the server to delete.
        run.uploadStatus = -1;
        UpdateTrainingRecord(run);
    }
}
