/*
 * Checks how the client tidies its data folder, sends leftover recordings again, fetches one back
 * and watches for calls that take too long. The tests put files, index entries or a last check
 * date in place, run the job, and compare the folder with what the server holds. A local recording
 * may go only when the server has its bytes, so most tests look at both sides. The watchdog test
 * works on static state, which carries over from one countdown to the next.
 */
#include "engine/core/clock.h"
#include "engine/storage/preferences.h"
#include "server/diagnostics/check_time_out.h"
#include "server/uploads/file_handler.h"
#include "server/uploads/game_result.h"
#include "shell/popups/main_pop_up_handler.h"
#include "tests/server/results/results_fixture.h"

namespace {

class Housekeeping : public ResultsFixture {
protected:
    Housekeeping() { SignInAndSettle(); }

    /// Gives whether the check has run.
    bool CheckFiles(const std::string& lastCheck, DateTime now) {
        // The clock is set before the check because the check compares it with the stored date. A
        // changed date is the sign that it ran, so `lastCheck` must differ from the time given in
        // `now`.
        Clock::SetWallTime(now.UnixMilliseconds());
        Preferences::SetString("Anndate", lastCheck);
        FileHandler::instance->CheckFiles();
        Wait(2);
        return Preferences::GetString("Anndate") != lastCheck;
    }
};

TEST_F(Housekeeping, TheFolderIsCheckedOnceADayAndOnlyWithTheServer) {
    EXPECT_NE(Preferences::GetString("Anndate"), "") << "the log-in marks the first day";
    EXPECT_FALSE(CheckFiles("2019-05-31T01:00:00Z", DateTime(2019, 5, 31, 23)));
    // Any other day counts, not just a later one: the day of the month falls from 31 to 1 here,
    // and in the next line the clock has gone back from June to May.
    EXPECT_TRUE(CheckFiles("2019-05-31T01:00:00Z", DateTime(2019, 6, 1)));
    EXPECT_TRUE(CheckFiles("2019-06-15T01:00:00Z", DateTime(2019, 5, 20)));
    server.GoAway();
    // The client must first notice that the server is gone; the check relies on what it knows.
    Finish(Profile::instance->InternetCheck());
    EXPECT_FALSE(CheckFiles("2019-05-31T01:00:00Z", DateTime(2019, 6, 1)));
}

TEST_F(Housekeeping, LeftoversOfTheIndexAreDeletedIfTheServerHasThemAndElseSentAgain) {
    const Gamescore confirmed = EndLevel();
    Wait(3);
    for (const char* ending : {".kvtx", ".abdt"}) Files::Write(PathOf(confirmed, ending), "left over");
    // The server gets the result of this play but not its recordings, so they must be sent under
    // id 2. The play stored last has no index entry and must stay untouched.
    const Gamescore missing = StorePlay();
    Tell(Profile::API_UPLOADRESULT, GameResult::Of(missing).ToJson({}).ToText());
    const std::string longKey = "|" + std::string(200, 'x');
    FileHandler::AddFileInformation(longKey, 9);
    FileHandler::AddFileInformation(FileHandler::KeyOf(PathOf(missing, ".kvtx")), 2);
    const std::string index = FileHandler::PATH() + "fileInformation.qxe";
    // The torn entry claims far more bytes than follow it. Reading must stop there, keep the
    // entries before it and drop this tail.
    Files::Append(index, "\xff\xff\x7f|cut off");
    const Gamescore unlisted = StorePlay();

    ASSERT_TRUE(CheckFiles("2019-05-31T01:00:00Z", DateTime::UtcNow()));
    EXPECT_THAT(FileHandler::ListRecordedPlays(), testing::ElementsAre(PathOf(unlisted)));
    EXPECT_FALSE(Files::Exists(PathOf(confirmed, ".abdt")));
    EXPECT_NE(Ask(Profile::API_SAVEFILE + "1/kvtx").body, "left over");
    EXPECT_EQ(Ask(Profile::API_SAVEFILE + "2/kvtx").status, 200);
    // A length precedes each entry, seven bits to a byte. The long key has 201 characters and ":9"
    // adds two; 203 is 75 + 128, hence the bytes cb 01.
    EXPECT_EQ(Files::Read(index),
              "\x20|" + confirmed.fileName + ".kvt:1\xcb\x01" + longKey + ":9\x21|" + missing.fileName + ".kvtx:2");
}

TEST_F(Housekeeping, ASentRecordingCanBeFetchedBackButAWelcomePageIsNoCopy) {
    const Gamescore play = EndLevel();
    // The bytes are read before the upload, since the local file is gone once the server has it.
    const std::optional<std::string> bytes = Files::Read(PathOf(play, ".kvt"));
    Wait(3);
    server.Script("/api/common/gameResult", {.body = "<html>Welcome to the hotel</html>", .times = 1});
    for (bool arrives : {false, true}) {
        Profile::instance->DownloadFile(PathOf(play), 1, "kvt");
        Wait(1);
        EXPECT_EQ(FileHandler::b_downloaded, arrives);
        EXPECT_EQ(Files::Read(PathOf(play, "-DownloadedCopy.kvt")), arrives ? bytes : std::nullopt);
    }
}

TEST_F(Housekeeping, SelfAssessmentsLeaveOnceSentAndCalibrationsStay) {
    const std::string selfAssessment = FileHandler::PATH() + "20260304-050607-.kvt";
    const std::string calibration = FileHandler::PATH() + "20260304-050607.kvt";
    Files::Write(selfAssessment, "waves");
    Files::Write(calibration, "calm");
    // An empty recording is not sent: the two requests counted below are the failed and the
    // repeated sending of the other one.
    Files::Write(FileHandler::PATH() + "20260304-060000-.kvt", "");

    server.Script("/api/common/userFile", {.status = 500, .times = 1});
    Finish(FileHandler::instance->checkCGX());
    EXPECT_TRUE(Files::Exists(selfAssessment));
    Finish(FileHandler::instance->checkCGX());
    EXPECT_FALSE(Files::Exists(selfAssessment));
    EXPECT_EQ(server.Count("/api/common/userFile"), 2);
    EXPECT_EQ(server.Received("/api/common/userFile/CGX/20260304-050607-").at(1).body, "waves");

    // The name passed in is longer than that of the file, yet the file with the same date and time
    // is found and sent.
    Finish(Profile::instance->UploadCalibrationKVT(77, "20260304-050607-00-000"));
    EXPECT_EQ(server.Received("/api/common/mentalStateSession/77/kvt").at(0).body, "calm");
    EXPECT_TRUE(Files::Exists(calibration));
}

TEST_F(Housekeeping, TheWatchdogReportsListedCallsAndFiresAfterEightSeconds) {
    CheckTimeOut::timeout = 2.5f;
    CheckTimeOut::uploadAPICall("Health");
    CheckTimeOut::uploadAPICall("GameResult");
    CheckTimeOut::startCountdown();
    // The count starts from `timeout`, so 5.4 seconds bring it to 7.9, just short of 8, and the
    // next 0.2 take it past. Only one of the two calls is reported, with the 2.5 it started from.
    Wait(5.4f);
    ASSERT_EQ(server.Count(Profile::API_LOG), 1);
    EXPECT_EQ(server.Received(Profile::API_LOG)[0].Field("logString"), "GameResult 2.5");

    const Ref<Object> popUp = MainPopUpHandler::Current()->pop_errorLogout;
    EXPECT_FALSE(popUp->IsShown());
    Wait(0.2f);
    EXPECT_TRUE(popUp->IsShown());
    EXPECT_FALSE(CheckTimeOut::startTimer);

    popUp->Hide();
    CheckTimeOut::startCountdown();
    CheckTimeOut::stopCountdown();
    Wait(9);
    CheckTimeOut::startCountdown();
    // Had the count gone on from 2.5, the pop-up would have come after 5.5 seconds; from 0 it is
    // still hidden at 7.9.
    Wait(7.9f);
    EXPECT_FALSE(popUp->IsShown()) << "once stopped, it rests and then counts from 0";
}

}  // namespace
