/*
 * Reads the user's assessments and training runs from the local database, picks the latest
 * assessment and the running programmes, and answers what the hub asks about them. ReloadRecords
 * rebuilds both lists: at start-up after the ledger has had a few seconds to send, and from
 * ShowNewRecords when rows may have changed under an open hub, which then redraws the panel
 * concerned. The questions about validity, type and next day read currentPreAssessmentRecord, so
 * their answers are as old as the last reload. The clearing methods delete rows, locally in one
 * call or on the server one by one.
 */
#include "assessment/result/assessment_result.h"
#include "assessment/result/assessment_type_indicator.h"
#include "engine/canvas/label.h"
#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/text/date_time.h"
#include "engine/text/strings.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/rows/training_record.h"
#include "server/profile.h"
#include "shell/localization/text_handler.h"
#include "training/training_assessment_manager.h"
#include "training/training_ledger.h"
#include "training/training_tracker.h"

namespace {

constexpr float LONGEST_WAIT_SECONDS = 5;

/// A date that can't be read counts as long ago.
DateTime DateOf(const AssessmentRecord& record) { return DateTime::Parse(record.assessmentDate).value_or(DateTime()); }

/// It was taken while a clock was set wrong. Two devices may differ by less than a day.
bool IsFromTheFuture(const AssessmentRecord& record) { return DateOf(record) > DateTime::UtcNow().AddDays(1); }

/// The latest is the greatest.
std::pair<bool, DateTime> Standing(const AssessmentRecord& record) {
    // Pairs compare by their first part first, and false is less than true, so a record dated
    // beyond tomorrow loses even to one whose date can't be read. Of 3 May and 9 May, both in the
    // past, 9 May wins.
    return {!IsFromTheFuture(record), DateOf(record)};
}

}  // namespace

Routine TrainingAssessmentManager::GetAssessmentTrainingDataFromLocalDatabase() {
    const Ref<TrainingLedger> ledger = TrainingLedger::Instance();
    const Run sending = ledger->StartRoutine(ledger->SendRecords());
    const float deadline = Clock::RealNow() + LONGEST_WAIT_SECONDS;
    // Whichever comes first ends the wait: sending that takes 2 seconds holds the reload for 2,
    // and sending that hangs holds it for 5. The local rows are then read as they stand.
    co_await Until([&] { return !sending.IsRunning() || Clock::RealNow() >= deadline; });
    ReloadRecords();
}

// With a closed connection everything stays as it was, so a return doesn't prove that the data is
// fresh. Otherwise the runs are new objects, except for the one being played, and a pointer kept
// from before may no longer be in the list.
void TrainingAssessmentManager::ReloadRecords() {
    if (!DatabaseThread::_connection.IsOpen()) return;
    assessmentRecords = DatabaseHandler::instance->QueryAssessmentRecord();
    currentPreAssessmentRecord.reset();
    // An empty list has no greatest element to dereference. The reset before it leaves no record
    // then, which AssessmentIsValid and LatestIsOfType answer with no.
    if (!assessmentRecords.empty())
        currentPreAssessmentRecord = *std::ranges::max_element(assessmentRecords, {}, Standing);

    activeTrainingRecord.clear();
    for (const TrainingRecord& row : DatabaseHandler::instance->QueryTrainingRecord()) {
        if (!row.IsRunning()) continue;
        // The tracker's object stays the listed one: it may hold a new day that no game has stored yet.
        const auto played = TrainingTracker::currentActiveTrainingRecord;
        // If the stored row is further than the tracker's object, as after playing on another
        // device, a new object made from the row is listed instead. The tracker keeps pointing to
        // the old one until SetTrainingTrackerActiveRecord runs again.
        const bool isPlayed =
            currentPanelIndex == SCHEDULE && played && played->a_id == row.a_id && !row.IsFurtherThan(*played);
        activeTrainingRecord.push_back(isPlayed ? played : std::make_shared<TrainingRecord>(row));
    }
    // Two devices may each have begun a programme of one family, and the first of them is shown.
    std::ranges::stable_sort(activeTrainingRecord,
                             [](const auto& one, const auto& other) { return one->IsFurtherThan(*other); });
    Log::Info("{} Assessment record(s) found", assessmentRecords.size());
    Log::Info("{} Active Training Programme(s) Found", activeTrainingRecord.size());
}

void TrainingAssessmentManager::ShowNewRecords() {
    const Ref<TrainingTracker> tracker = TrainingTracker::instance;
    // A game goes on with the run as it was, and the hub that follows it reads the records anew.
    if (!startUpIsDone || !object->IsShown() || !tracker || tracker->trainingOnGoing) return;
    // The log-in may have gone on without the programmes.
    const bool lackedProgrammes = trainingProgrammeList.empty();
    if (lackedProgrammes) ListProgrammes();
    const bool programmesHaveCome = lackedProgrammes && !trainingProgrammeList.empty();
    // Copying the pointers keeps the old runs alive when ReloadRecords clears the list, so that
    // the two states can be compared.
    const auto runs = activeTrainingRecord;
    const size_t assessments = assessmentRecords.size();
    ReloadRecords();
    const auto isAsFar = [](const auto& one, const auto& other) {
        return one->a_id == other->a_id && !one->IsFurtherThan(*other) && !other->IsFurtherThan(*one);
    };
    // Order and length count too: a run that moves from second to first place is a change, even if
    // its own progress is the same.
    const bool runsHaveChanged = !std::ranges::equal(runs, activeTrainingRecord, isAsFar);
    if (!runsHaveChanged && !programmesHaveCome && assessments == assessmentRecords.size()) return;

    if (currentPanelIndex == PROGRAMME_LIST || currentPanelIndex == RUNNING_LIST) {
        // Without any run left there is nothing for the running list to show, so the programme
        // list takes its place.
        EnableSpecificPanel(activeTrainingRecord.empty() ? PROGRAMME_LIST : currentPanelIndex);
    } else if ((currentPanelIndex == SCHEDULE || currentPanelIndex == AFTER_PROGRAMME) && runsHaveChanged) {
        for (const auto& popUp : popUpParent->Children()) popUp->Hide();
        // The home panel comes first because ContinueTrainingProgramme may show no panel of its
        // own: when the day is over, it opens just a pop-up, and the home panel lies beneath. It
        // also gives the tracker the reloaded run.
        ShowHomePanel();
        ContinueTrainingProgramme(TrainingTracker::currentTrainingProgramme.id);
    }
}

bool TrainingAssessmentManager::AssessmentIsValid(int months, int days) const {
    // With one month and no days, an assessment of 10 March at 09:00 UTC is valid until 10 April
    // at 09:00. A date from a wrong clock is refused first, as it would otherwise stay valid far
    // too long.
    return currentPreAssessmentRecord && !IsFromTheFuture(*currentPreAssessmentRecord) &&
           DateOf(*currentPreAssessmentRecord).AddMonths(months).AddDays(days) > DateTime::UtcNow();
}

bool TrainingAssessmentManager::LatestIsOfType(const std::string& type) const {
    return currentPreAssessmentRecord && Strings::Contains(currentPreAssessmentRecord->assessmentType, type);
}

// Needs a latest record, which it dereferences without a check. An assessment of 10 March gives 11
// April, turned to local time last so that the day is the user's own.
std::string TrainingAssessmentManager::NextAssessmentDay() const {
    // The month ends at the hour of the last assessment, so that only the day after is open as a whole.
    const DateTime from = DateOf(*currentPreAssessmentRecord).AddMonths(1).AddDays(1).ToLocal();
    return TextHandler::instance->GetLocalizedDate(from.Day(), from.Month(), from.Year());
}

void TrainingAssessmentManager::UpdateLatestAssessmentUI() {
    if (!currentPreAssessmentRecord) return Log::Error("No Assessment found");
    latestAssessmentRes->assessmentDate->text = DateOf(*currentPreAssessmentRecord).ToLocal().Format("d / M / yyyy");
    // The stored type is text, so the name of each type is looked for in it. If none is found, the
    // indicator keeps what it showed.
    for (ASSESSMENTTYPE type : {ASSESSMENTTYPE::TARVEL_01, ASSESSMENTTYPE::TARVEL_02, ASSESSMENTTYPE::TARVEL_03}) {
        if (LatestIsOfType(NameOf(type))) assessmentTypeIndicator->SetAssessmentType(type);
    }
    latestAssessmentRes->ShowScores(ScoresOf(*currentPreAssessmentRecord), AssessmentResult::LATEST_SCALE);
}

void TrainingAssessmentManager::ClearAssessmentDatabase() { DatabaseHandler::instance->ClearAssessmentRecords(); }

void TrainingAssessmentManager::ClearTrainingRecordDatabase() { DatabaseHandler::instance->ClearTrainingRecords(); }

Routine TrainingAssessmentManager::ClearAssessmentRecordInCentralDB() {
    const Ref<Profile> profile = Profile::instance;
    Run step = StartRoutine(profile->QueryAssessmentRecord(Profile::userId));
    co_await step;
    // A copy, because the profile's own list is a temporary one that another query could replace
    // while this routine waits for a deletion.
    const std::vector<AssessmentRecord> listed = profile->tmpAssessmentRecord;
    for (const AssessmentRecord& record : listed) {
        step = StartRoutine(profile->DeleteAssessmentByID(record.assessmentID));
        co_await step;
    }
}

// Goes by a_id, with each deletion awaited before the next starts. The local rows stay;
// ClearTrainingRecordDatabase is for those.
Routine TrainingAssessmentManager::ClearTrainingRecordInCentralDB() {
    const Ref<Profile> profile = Profile::instance;
    Run step = StartRoutine(profile->QueryTrainingRecord(Profile::userId));
    co_await step;
    const std::vector<TrainingRecord> listed = profile->tmpTrainingRecord;
    for (const TrainingRecord& record : listed) {
        step = StartRoutine(profile->DeleteTrainingRecordByID(record.a_id));
        co_await step;
    }
}
