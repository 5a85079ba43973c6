// The training tab, where the programmes are short.

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "assessment/assessment_config.h"
#include "engine/storage/json.h"
#include "records/database_thread.h"
#include "records/util.h"
#include "server/profile.h"
#include "tests/gameframework/bare_game.h"
#include "tests/records/devices/owner.h"
#include "training/training_assessment_manager.h"
#include "training/training_ledger.h"
#include "training/training_tracker.h"

namespace {

using Hub = TrainingAssessmentManager;

// OpenTraining resizes each listed programme to these, so a whole run is 4 * 2 = 8 games.
constexpr int DAYS = 4;
constexpr int GAMES_A_DAY = 2;
/// The family's place in the list.
constexpr int FAMILY = 1;

/// A run's start, its progress and whether it is closed.
using Standing = std::tuple<int64_t, int, bool>;

// Both overloads must give equal tuples for the same run, because ExpectRuns compares the device's
// rows with the server's directly. The start is compared as a point in time, not as text. One
// finished day and one of two games today make 101.
Standing StandingOf(const TrainingRecord& run) {
    return {RunDiary::StartOf(run.StartDate),
            RunDiary::ProgressAfter(run.CompletedDays, run.CompletedSessionsOfToday, run.TotalSessionsOfToday),
            run.status == Training_Status::COMPLETED};
}

Standing StandingOf(const Json& run) {
    return {RunDiary::StartOf(run["startDate"].AsString()),
            RunDiary::ProgressAfter(run["completedDays"].AsInt(), run["completedSessionsToday"].AsInt(),
                                    run["totalSessionsOfToday"].AsInt()),
            run["status"].AsString() == "COMPLETED"};
}

std::string TextOf(const Standing& standing) {
    const auto& [start, progress, isClosed] = standing;
    return fmt::format("{} at {}{}", DateTime::FromUnixMilliseconds(start).Format(UTC_TIME_FORMAT), progress,
                       isClosed ? " (closed)" : "");
}

std::string TextOf(const std::vector<Standing>& standings) {
    std::string text;
    for (const Standing& standing : standings) text += (text.empty() ? "" : ", ") + TextOf(standing);
    return text;
}

/// What is wrong with the runs that are left after all that was noted, or "".
std::string FaultOf(const std::vector<Standing>& left, std::span<const RunDiary::Run> noted,
                    const std::function<bool(int64_t)>& isUncertain) {
    // Filled in the order of `left`, which the caller must have sorted by start, since it is
    // compared below with a sorted list. A closed run that was stored twice shows up here twice
    // and so fails that comparison.
    std::vector<int64_t> closed;
    const RunDiary::Run* running = nullptr;
    for (const auto& [start, progress, isClosed] : left) {
        const auto run = std::ranges::find(noted, start, &RunDiary::Run::start);
        if (run == noted.end()) return "nobody has begun that run";
        if (isClosed) {
            closed.push_back(start);
            continue;
        }
        // The exchange hands back the run seen before, so the second open one is a fault. This
        // comes before the question of uncertainty: an uncertain run, too, may not run beside
        // another.
        if (std::exchange(running, &*run)) return "a programme runs twice";
        if (isUncertain(start)) continue;
        if (progress != run->furthest) return "a run has been set back";
        // A run that was ended at 102 on one device but played on to 201 on the other may still be
        // there. One ended at 201, its furthest, may not.
        if (run->ended == run->furthest) return "an ended run has come back";
    }

    std::vector<int64_t> closedHere;
    for (const RunDiary::Run& run : noted) {
        if (run.isClosed) closedHere.push_back(run.start);
    }
    std::ranges::sort(closedHere);
    if (closed != closedHere) return "the closed runs are not those that were closed";
    // Once any run has been ended, whether cancelled or closed, it can be right that none is left
    // open. A loss can only be told while nothing has ended.
    if (noted.empty() || std::ranges::any_of(noted, [](const RunDiary::Run& run) { return run.ended != -1; }))
        return "";
    // Runs begun on two devices may have been reduced to one. With runs noted at 101 and 203, the
    // one that is left must be as far as 203.
    const int furthest = std::ranges::max(noted, {}, &RunDiary::Run::furthest).furthest;
    return running && running->furthest == furthest ? "" : "a run has been lost";
}

// Train passes false before it begins a run and true to close one. The assessment goes straight to
// the ledger, past the hub, so the hub has to reload its records.
void TakeAssessment(bool closesRun) {
    TrainingLedger::Instance()->SaveAssessment({.assessmentDate = DateTime::UtcNow().Format(UTC_TIME_FORMAT),
                                                .assessmentType = NameOf(ASSESSMENTTYPE::TARVEL_01)},
                                               closesRun);
    Hub::instance->ReloadRecords();
}

}  // namespace

// The tab is tapped at each look at a free menu until the hub shows, and the wait goes on until
// the hub has chosen a panel, as the callers decide by it.
void Owner::OpenTraining() {
    ReachMenu();
    Await(
        [&] {
            const Ref<Hub> hub = Hub::instance;
            if (hub && hub->object->IsShown()) return hub->currentPanelIndex != Hub::NO_PANEL;
            if (MenuIsFree()) TapIfThere("TabTraining");
            return false;
        },
        "the training tab");
    // The list can be empty until the server has been reached, so the programmes are cut at each
    // opening and not just once.
    for (TrainingProgramme& programme : Hub::trainingProgrammeList) {
        programme.sessions.resize(DAYS);
        for (Sessions& day : programme.sessions) day.gameSessions.resize(GAMES_A_DAY);
    }
}

// Continues the first active run. The training tab is open afterwards in either case, and after
// true the hub's panel tells the callers what is due.
bool Owner::OpenRun() {
    OpenTraining();
    if (Hub::activeTrainingRecord.empty()) return false;
    Hub::instance->ContinueTrainingProgramme(Hub::activeTrainingRecord.front()->trainingProgramme);
    return true;
}

// The panel is read only after a run has been continued or begun. The schedule means a game to
// play, the panel after the programme a run to close, and on another panel nothing happens.
void Owner::Train(bool mayClose) {
    if (!OpenRun()) {
        // They come once the server has been reached.
        if (Hub::trainingProgrammeList.empty()) return;
        TakeAssessment(false);
        Hub::instance->SetupChosenTrainingProgramme(FAMILY);
        Hub::instance->CheckForValidAssessment();
    }
    const int panel = Hub::instance->currentPanelIndex;
    if (panel == Hub::SCHEDULE) {
        // Noted before the game as well, so that a run just begun is in the diary even if `Leaves`
        // breaks the game off.
        NoteRun();
        TrainingTracker::instance->BeginGame(0);
        PlayOpenedLevel(BareGame::ANSWERS);
        NoteRun();
    } else if (const std::optional<TrainingRecord> row = StoredRun();
               panel == Hub::AFTER_PROGRAMME && mayClose && row) {
        NoteRun();
        // NoteRun has just raised `furthest` to the stored progress. Ending the run exactly there
        // makes FaultOf reject it if it is ever open again.
        RunDiary::Run& run = runs.Of(std::get<0>(StandingOf(*row)));
        TakeAssessment(true);
        run.ended = run.furthest;
        run.isClosed = true;
        Hub::instance->ShowHomePanel();
    }
}

void Owner::CancelRun() {
    if (!OpenRun() || Hub::instance->currentPanelIndex != Hub::SCHEDULE) return;
    // Read before the cancelling, because the diary needs the progress at which the run was given
    // up.
    const std::optional<TrainingRecord> row = StoredRun();
    // The other device has just ended it, and the schedule is about to go.
    if (!row) return;
    const auto [start, progress, isClosed] = StandingOf(*row);
    Hub::instance->CancelTraining();
    RunDiary::Run& run = runs.Of(start);
    // The other device may have ended the same run further on: 201 noted there is not lowered by
    // 102 here.
    run.ended = std::max(run.ended, progress);
}

// The tracker only supplies the id; the values come from the database, so the diary records what
// was really stored. Empty if no run is active or its row is gone.
std::optional<TrainingRecord> Owner::StoredRun() {
    const auto run = TrainingTracker::currentActiveTrainingRecord;
    if (!run) return std::nullopt;
    return DatabaseThread::_connection.First<TrainingRecord>("a_id = ?", {run->a_id});
}

// The first call for a start also enters the run in the diary. A device that lags behind cannot
// lower what another has reached.
void Owner::NoteRun() {
    const std::optional<TrainingRecord> row = StoredRun();
    if (!row) return;
    RunDiary::Run& run = runs.Of(RunDiary::StartOf(row->StartDate));
    run.furthest = std::max(run.furthest, std::get<1>(StandingOf(*row)));
}

void Owner::ExpectRuns(const std::function<bool(int64_t)>& isUncertain) {
    std::vector<Standing> onServer, onDevice;
    const Json listed = Json::Parse(Fetch(Profile::API_TRAININGRECORDS)).value();
    for (const Json& run : listed["data"].Items()) onServer.push_back(StandingOf(run));
    for (const auto& run : DatabaseThread::_connection.Select<TrainingRecord>()) onDevice.push_back(StandingOf(run));
    // The two sides may list their runs in different orders. Once sorted, equal lists also prove
    // equal numbers of duplicates, and FaultOf needs to look at one side only.
    std::ranges::sort(onServer);
    std::ranges::sort(onDevice);
    const std::string fault = onDevice == onServer ? FaultOf(onServer, runs.Runs(), isUncertain) : "the runs differ";
    if (fault.empty()) return;
    std::string noted;
    for (const RunDiary::Run& run : runs.Runs())
        noted += fmt::format("\n{}, ended at {}{}", TextOf({run.start, run.furthest, run.isClosed}), run.ended,
                             isUncertain(run.start) ? ", uncertain" : "");
    throw DriveFailure(fmt::format("{}: on the device [{}], on the server [{}]; noted were{}", fault, TextOf(onDevice),
                                   TextOf(onServer), noted));
}
