#pragma once

#include "engine/core/component.h"
#include "records/rows/assessment_record.h"
#include "records/rows/training_record.h"

/// Begins, cancels and closes runs and stores assessments. All of it is in the database when the call returns, so that
/// the app may be closed at once; the sending follows by itself. It lives beside the tracker, wherever the user goes.
class TrainingLedger : public Component {
public:
    static Ref<TrainingLedger> Instance();

    void StartRun(int programmeID, int assessmentID);
    /// The row goes when the server no longer has the run.
    void CancelRun(int runID);
    /// With `closesRun` it also ends the tracker's run, if all its days are done.
    void SaveAssessment(AssessmentRecord record, bool closesRun);
    /// Stores how far the game that has just ended has brought the run, unless another device has meanwhile ended it or
    /// taken it further.
    void SaveStanding(TrainingRecord run);
    /// Sends the assessments and runs that are unsent, if any.
    Routine SendRecords();

    void WhenCreated() override;

private:
    // The server's id has replaced a provisional one. What the hub and the tracker hold takes it over, or the next game
    // would store its run a second time.
    void FollowAssessment(int provisionalID, int id);
    void FollowRun(int provisionalID, int id);
    void StoreAndSend(std::string_view what, const std::function<void()>& changes);
};
