#pragma once

#include <functional>
#include <set>
#include <string>

#include "tests/driver/driver.h"
#include "tests/records/devices/diary.h"

/// A person at one device, who logs in when asked to, agrees to every message and plays the bare game. Waiting in vain
/// for the app throws a `DriveFailure`.
class Owner {
public:
    static constexpr const char* ADDRESS = "ann@example.org";
    static constexpr const char* PASSWORD = "correct horse";
    /// Thrown to give the app up as it stands.
    struct Leaves {};

    Owner(Driver& appDriver, Diary& ownDiary) : driver(appDriver), diary(ownDiary) {}

    /// Called between frames. It may throw `Leaves`.
    std::function<void()> meanwhile = [] {};

    /// From wherever the app is to a main menu that takes input.
    void ReachMenu();
    /// Ends in the frame in which the level does, or when the app has left the game by itself.
    void PlayLevel(int rightAnswers);
    void Linger(int frames);
    /// Logs out, unless the app warns that something would be lost.
    void TryToLogOut();

    /// Each fails unless that side holds exactly the plays of the diary. The server must be there to ask.
    void ExpectDiaryOnDevice();
    void ExpectDiaryOnServer(const std::set<std::string>& butTheEventsOf);

private:
    /// Looks at the screen a few times a second until `done` holds, and answers what the app asks meanwhile.
    void Await(const std::function<bool()>& done, std::string_view what);
    void Tick();
    bool TapIfThere(std::string_view name);
    void LogInIfAsked();
    bool MenuIsFree();
    void NotePlay();
    std::string Fetch(const std::string& api);
    void ExpectDiary(std::vector<std::string> found, std::string_view where) const;

    Driver& driver;
    Diary& diary;
};
