#pragma once

#include <functional>
#include <optional>
#include <set>
#include <string>

#include "tests/driver/driver.h"
#include "tests/records/devices/diary.h"
#include "tests/records/devices/run_diary.h"

struct TrainingRecord;

/// A person at one device, who logs in when asked to, agrees to every message and plays the bare game. Waiting in vain
/// for the app throws a `DriveFailure`.
class Owner {
public:
    static constexpr const char* ADDRESS = "ann@example.org";
    static constexpr const char* PASSWORD = "correct horse";
    /// Thrown to give the app up as it stands.
    struct Leaves {};

    Owner(Driver& appDriver, Diary& ownDiary, RunDiary& ownRuns) : driver(appDriver), diary(ownDiary), runs(ownRuns) {}

    /// Called between frames. It may throw `Leaves`.
    std::function<void()> meanwhile = [] {};

    /// From wherever the app is to a main menu that takes input.
    void ReachMenu();
    /// Ends in the frame in which the level does, or when the app has left the game by itself.
    void PlayLevel(int rightAnswers);
    void Linger(int frames);
    /// Logs out, unless the app warns that something would be lost.
    void TryToLogOut();

    // A programme: owner_training.cpp

    /// Plays the programme's next game, and before that begins it if none is under way. After its last day it is closed
    /// or, if not `mayClose`, left alone.
    void Train(bool mayClose);
    void CancelRun();

    /// Each fails unless that side holds exactly the plays of the diary. The server must be there to ask.
    void ExpectDiaryOnDevice();
    void ExpectDiaryOnServer(const std::set<std::string>& butTheEventsOf);
    /// Fails unless both sides hold the same runs, none set back, doubled, lost or come back. Of a run whose start is
    /// uncertain, no device could know what became of it.
    void ExpectRuns(const std::function<bool(int64_t start)>& isUncertain);

private:
    /// Looks at the screen a few times a second until `done` holds, and answers what the app asks meanwhile.
    void Await(const std::function<bool()>& done, std::string_view what);
    void Tick();
    bool TapIfThere(std::string_view name);
    void LogInIfAsked();
    bool MenuIsFree();
    /// From a free menu.
    void PlayOpenedLevel(int rightAnswers);
    void NotePlay();
    void OpenTraining();
    /// False if none is under way.
    bool OpenRun();
    /// The row of the run that is open.
    static std::optional<TrainingRecord> StoredRun();
    void NoteRun();
    std::string Fetch(const std::string& api);
    void ExpectDiary(std::vector<std::string> found, std::string_view where) const;

    Driver& driver;
    Diary& diary;
    RunDiary& runs;
};
