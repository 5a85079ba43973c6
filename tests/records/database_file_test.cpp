/*
 * Checks that a user's plays survive closing, crashes, damaged files and full disks. The database
 * lives in a plain file while it is in use, in a password-protected archive once it is put away,
 * and in memory when the disk has no room. Most tests bring the files into some state, open the
 * database again and count the plays. Packing runs on worker threads, so the archive may be read
 * only after these have finished.
 */
#include <gmock/gmock.h>

#include <cstdlib>

#include "engine/core/frame.h"
#include "engine/core/log.h"
#include "engine/database/archive.h"
#include "engine/storage/files.h"
#include "engine/storage/settings.h"
#include "records/rows/user_profile.h"
#include "records/user_folder.h"
#include "tests/records/finished_level.h"
#include "tests/records/records_fixture.h"
#include "tests/support/full_disk.h"
#include "tests/support/logged.h"
#include "tests/support/small_disk.h"

namespace {

using testing::Contains;
using testing::ElementsAre;

// The database's file name inside the archive. With ".zip" added it is also the name of the
// archive in the user's folder.
const std::string ENTRY = "a@b.c_highscore.qxd";

class DatabaseFileTest : public RecordsFixture {
protected:
    // Each test thus starts with one play, and the counts expected below include it.
    DatabaseFileTest() { Play({2020, 3, 1}); }

    /// Leaves the files as a killed app would.
    static void Crash() { DatabaseThread::StopExistingConnection(); }

    int PlaysAfterOpening() {
        handler->Open("a@b.c");
        return handler->returnNumberOfGamesPlayed();
    }

    int PlaysInArchive() {
        // A packing may still be under way, and the archive would then be missing or out of date.
        // The copy is opened apart from the handler, whose connection stays as it is.
        Worker::WaitForAll();
        Database copy;
        copy.OpenInMemory(Archive::Unpack(Files::Read(archiveFile).value(), ENTRY, Settings::Get("archive_password")));
        return copy.Count<Gamescore>();
    }

    int TableCount() { return database.Scalar("SELECT count(*) FROM sqlite_master").As<int>(); }
};

TEST_F(DatabaseFileTest, ANewDatabaseHasItsTablesAndTodaysDates) {
    EXPECT_EQ(TableCount(), 32);
    ASSERT_EQ(database.Count<UserData>(), 1);
    // 18 March 2020 is a Wednesday, and the weekly date is the Sunday before it.
    EXPECT_EQ(handler->QueryUserData()->ToString(),
              "[To be Recorded Daily: 18/3/2020, Weekly: 15/3/2020, Monthly: 3/2020 \n"
              "To be Cleared Daily: 18/3/2020, Weekly: 15/3/2020, Monthly: 3/2020] ");
}

TEST_F(DatabaseFileTest, OnlyTheArchiveIsLeftWhilePausedAndAfterQuitting) {
    const std::vector<Gamescore> plays = database.Select<Gamescore>();
    Frame::SetPaused(true);
    EXPECT_THAT(UserFiles(), ElementsAre(ENTRY + ".zip"));
    Frame::SetPaused(false);
    EXPECT_EQ(database.Select<Gamescore>(), plays);

    Play({2020, 3, 2});
    Frame::Quit();
    EXPECT_THAT(UserFiles(), ElementsAre(ENTRY + ".zip"));
    EXPECT_EQ(PlaysInArchive(), 2);
    EXPECT_EQ(Logged(Settings::Get("archive_password")), 0);
}

TEST_F(DatabaseFileTest, AStandardToolOpensTheArchiveOnlyWithThePassword) {
    handler->Close();
    // The exit status of a pipe is that of its last command, so with grep the result tells whether
    // the pattern was found in the tool's output.
    auto run = [&](std::string_view command, std::string_view filter = "cat") {
        // The program is called otherwise in some packages.
        const std::string line = fmt::format("$(command -v 7z || command -v 7zz) {} '{}' 2>&1 | {} >/dev/null", command,
                                             archiveFile, filter);
        return std::system(line.c_str()) == 0;
    };
    EXPECT_TRUE(run("l -slt", "grep 'Method = AES-256 Deflate'"));
    EXPECT_TRUE(run("l", "grep ' 1 files'"));
    EXPECT_TRUE(run("t -pwrong", "grep 'Wrong password'"));
    EXPECT_TRUE(run("x -pQorvat -o" + data.Path("out")));

    Database unpacked;
    // The play counted here proves that the tool has unpacked a usable database.
    unpacked.Open(data.Path("out/" + ENTRY));
    EXPECT_EQ(unpacked.Count<Gamescore>(), 1);

    // Unlike the app, the tool packs without a checksum.
    EXPECT_TRUE(run("a -mem=AES256 -pQorvat '-i!" + data.Path("out/" + ENTRY) + "'"));
    std::string damaged = Files::Read(archiveFile).value();
    // "PK\1\2" opens the zip's central directory, so the byte before it is the end of the packed
    // entry. One flipped bit there must be noticed even without a checksum. The damage is done to
    // a copy in memory, so the opening below still finds the tool's intact archive.
    damaged[damaged.find("PK\1\2") - 1] ^= 1;
    EXPECT_THROW(Archive::Unpack(damaged, ENTRY, "Qorvat"), Archive::Error);
    EXPECT_EQ(PlaysAfterOpening(), 1);
}

TEST_F(DatabaseFileTest, ARequestDuringAPackingIsNotLost) {
    handler->StopAllProcess();
    handler->CompressHighScore(true);
    // The packing does not begin at once. Nothing may be logged after 1.9 seconds, and the loop
    // below then runs until it has started.
    RunSeconds(1.9f);
    EXPECT_EQ(Logged("compress for android"), 0);
    while (Logged("compress for android") == 0) RunFrames();

    // These changes come after the first packing has begun, so a second one is needed to bring
    // them into the archive.
    Play({2020, 3, 2});
    handler->UpdateUserProfile({.userName = "Ann"});
    RunFrames();
    // Once the first packing is done, the frames after this wait give the remembered request its
    // turn. PlaysInArchive then waits for that second packing.
    Worker::WaitForAll();
    RunFrames();
    EXPECT_EQ(PlaysInArchive(), 2);
    EXPECT_FALSE(DatabaseThread::instance->b_compress);
}

TEST_F(DatabaseFileTest, AfterACrashThePlainFileHoldsOverTheOlderArchive) {
    handler->Close();
    handler->Open("a@b.c");
    // This play is in the plain file alone, since the archive was packed at the Close above.
    // Taking the archive would give 1 instead of 2.
    Play({2020, 3, 2});
    Crash();
    EXPECT_EQ(PlaysAfterOpening(), 2);
}

TEST_F(DatabaseFileTest, ADamagedPlainFileGivesWayToTheArchive) {
    // An empty file, one without any structure, and one that begins like a database but breaks
    // off.
    for (const std::string& damaged : {std::string(), std::string(5000, 'x'), database.Snapshot().substr(0, 9000)}) {
        handler->Close();
        Files::Write(plainFile, damaged);
        // The damaged file can't supply the play, so the 1 comes from the archive.
        EXPECT_EQ(PlaysAfterOpening(), 1);
    }
    EXPECT_EQ(Logged("can't be used"), 3);
    EXPECT_THAT(UserFiles(), Contains(ENTRY + ".damaged3"));
}

TEST_F(DatabaseFileTest, AnUnusableArchiveIsKeptAsideAndANewDatabaseBegun) {
    const std::string password = Settings::Get("archive_password");
    const std::string content = database.Snapshot();
    const std::string good = Archive::Pack(ENTRY, content, password);
    // In order: empty, cut in half, packed with another password, holding an entry whose name
    // leads out of the folder, and holding the right entry with content that is no database.
    const std::string unusable[] = {
        "", good.substr(0, good.size() / 2), Archive::Pack(ENTRY, content, "another password"),
        Archive::Pack("../escaped", content, password), Archive::Pack(ENTRY, "no database", password)};
    int count = 0;
    for (const std::string& archive : unusable) {
        handler->Close();
        Files::Write(archiveFile, archive);
        EXPECT_EQ(PlaysAfterOpening(), 0);
        EXPECT_TRUE(handler->QueryUserData());
        EXPECT_EQ(Logged("can't be used"), ++count);
        // The rejected archive is kept byte for byte, under a number that rises with each one set
        // aside.
        EXPECT_EQ(Files::Read(fmt::format("{}.damaged{}", archiveFile, count)), archive);
    }
    EXPECT_FALSE(Files::Exists(data.Path("escaped")));
}

TEST_F(DatabaseFileTest, ALevelThatAFullDiskRefusesIsKeptWholeAndWrittenOnceThereIsRoom) {
    {
        FullDisk disk;
        // The storing succeeds although the disk refuses it, because the level is held in memory.
        EXPECT_TRUE(StoreFinishedLevel(0));
        EXPECT_EQ(Logged("stays in memory"), 1);
        Frame::SetPaused(true);
        EXPECT_EQ(Logged("could not be packed"), 1);
        Frame::SetPaused(false);
        RunSeconds(11);
    }
    RunSeconds(11);
    // A crash loses what is only in memory, so the 2 plays found afterwards must have reached the
    // disk in the seconds before.
    Crash();
    EXPECT_EQ(PlaysAfterOpening(), 2);
    // The level's rows in other tables must have arrived along with its play.
    EXPECT_EQ(database.Scalar("SELECT lastindex FROM GameData").As<int>(), 1);
    EXPECT_EQ(database.Scalar("SELECT count(*) FROM TilvaneTable").As<int>(), 1);
}

TEST_F(DatabaseFileTest, WithRoomForTheArchiveAloneQuittingKeepsWhatWasPlayedInMemory) {
    {
        // The packed database is smaller than the plain one, so this disk can refuse the file and
        // still take the archive.
        FullDisk disk(8000);
        Play({2020, 3, 2});
        ASSERT_TRUE(database.IsInMemory());
        handler->Close();
    }
    EXPECT_EQ(PlaysAfterOpening(), 2);
}

TEST_F(DatabaseFileTest, AKillWhileAnOlderPlainFileIsBeingReplacedLosesNothing) {
    const std::string older = database.Snapshot();
    Play({2020, 3, 2});
    handler->Close();
    // Builds by hand what a kill in the middle of the replacement leaves: an outdated plain file
    // with 1 play beside the newer archive with 2.
    Files::Move(archiveFile, plainFile + ".newer.zip");
    Files::Write(plainFile, older);
    EXPECT_EQ(PlaysAfterOpening(), 2);
    handler->Close();
    EXPECT_THAT(UserFiles(), ElementsAre(ENTRY + ".zip"));
}

TEST_F(DatabaseFileTest, WhatLivesInMemoryOutlastsALogOutOnAFullDisk) {
    // Logs out with the play still in memory, then lets time pass under another log-in. A failed
    // ASSERT leaves this lambda but not the test.
    auto playAndLogOut = [&](int day) {
        Play({2020, 3, day});
        ASSERT_TRUE(database.IsInMemory());
        handler->Close();
        handler->Open("");
        RunSeconds(11);
    };
    {
        FullDisk disk;
        playAndLogOut(2);
        EXPECT_EQ(PlaysAfterOpening(), 2) << "the user is back before there is room";
        playAndLogOut(3);
    }
    // There is room again, and the first user's plays must reach their archive although somebody
    // else is logged in.
    RunSeconds(11);
    ASSERT_THAT(UserFiles(), ElementsAre(ENTRY + ".zip"));
    EXPECT_EQ(PlaysInArchive(), 3);

    PlaysAfterOpening();
    {
        FullDisk disk;
        playAndLogOut(4);
    }
    // No time passes between the return of the room and the quitting, so quitting itself has to
    // write what is waiting.
    Frame::Quit();
    EXPECT_EQ(PlaysInArchive(), 4);
}

TEST_F(DatabaseFileTest, WithoutRoomToUnpackTheAppWorksFromMemory) {
    handler->Close();
    {
        FullDisk disk;
        EXPECT_EQ(PlaysAfterOpening(), 1);
        Play({2020, 3, 2});
        // The play in memory must not have left a plain file behind.
        EXPECT_THAT(UserFiles(), ElementsAre(ENTRY + ".zip"));
    }
    handler->Close();
    EXPECT_EQ(PlaysAfterOpening(), 2);
}

/// The disk has to be there before the fixture's threads.
class FullDiskTest : private SmallDisk, public DatabaseFileTest {
protected:
    FullDiskTest() : SmallDisk(600) {}

    void SetUp() override {
        // GTEST_SKIP returns from the function, which a constructor does not allow, so the check
        // stands here.
        if (!IsMounted()) GTEST_SKIP() << "no disk can be mounted here";
    }
    using SmallDisk::Fill;
};

TEST_F(FullDiskTest, QuittingKeepsWhatWasPlayedSinceTheLastRoomWasTaken) {
    // The day is also the expected count: the fixture's play and the one of day 2 make 2, and day
    // 3 makes 3.
    for (int day : {2, 3}) {
        Fill();
        Play({2020, 3, day});
        ASSERT_TRUE(database.IsInMemory());
        handler->Close();
        EXPECT_EQ(PlaysInArchive(), day);
        EXPECT_EQ(PlaysAfterOpening(), day);
    }
}

TEST_F(FullDiskTest, APowerCutKeepsWhatWasPackedHoweverOftenTheDiskFillsUp) {
    for (int day : {2, 3, 4}) {
        Fill();
        Play({2020, 3, day});
        ASSERT_TRUE(database.IsInMemory());
        // Asks for a packing directly. The frames start it and the wait sees it through, so the
        // play is on the disk before any crash.
        DatabaseThread::instance->b_compress = true;
        RunFrames();
        Worker::WaitForAll();
        // It may return to its file, since the old one has made room.
        RunSeconds(11);
    }
    Crash();
    EXPECT_EQ(PlaysAfterOpening(), 4);
}

TEST_F(DatabaseFileTest, AnOldDatabaseGetsWhatItLacksAndKeepsItsPlays) {
    handler->UpdateUserProfile({.userName = "Ann"});
    for (auto sql :
         {"DROP TABLE CalibrationRecord", "DROP TABLE TilvaneTable", "DROP TABLE UpdateDate", "DELETE FROM UserData",
          "ALTER TABLE Gamescore DROP COLUMN uploadStatus", "ALTER TABLE UserProfile DROP COLUMN subType"}) {
        database.Execute(sql);
    }
    handler->Close();

    EXPECT_EQ(PlaysAfterOpening(), 1);
    EXPECT_EQ(TableCount(), 32);
    // The play has lost its upload status with the dropped column, and the rebuilt column counts
    // it as not uploaded.
    EXPECT_EQ(handler->returnNotUploadedNumber(), 1);
    EXPECT_TRUE(handler->QueryUserData());
    // Unlike the plays, the profile's row is not carried over when its table lacks a column.
    EXPECT_FALSE(handler->QueryUserProfile());
    EXPECT_TRUE(database.HasColumns(UserProfile::Layout()));
}

TEST_F(DatabaseFileTest, AnotherUsersLogInPutsTheDatabaseAway) {
    handler->Open("");
    EXPECT_EQ(handler->returnNumberOfGamesPlayed(), 0);
    EXPECT_EQ(DatabaseHandler::folderPath, data.Path("User_Data_"));
    EXPECT_THAT(UserFiles(), ElementsAre(ENTRY + ".zip"));
    EXPECT_EQ(PlaysAfterOpening(), 1);
}

TEST_F(DatabaseFileTest, ADeletedUserDoesNotComeBack) {
    // Starts a packing just before the user is deleted. Its late result must not bring the folder
    // back, and neither may the pause, the return and the quitting below.
    DatabaseThread::instance->b_compress = true;
    RunFrames();
    handler->DeleteUser();
    RunSeconds(3);
    Frame::SetPaused(true);
    Frame::SetPaused(false);
    Frame::Quit();
    EXPECT_FALSE(Files::FolderExists(DatabaseHandler::folderPath));
}

TEST_F(DatabaseFileTest, ASecondHandlerLeavesTheDatabaseAlone) {
    Ref<Object> second = scene->AddChild("Second");
    second->Add<DatabaseHandler>();
    // Destroying the second handler must neither close the connection nor clear the instance that
    // the first one holds.
    second->Destroy();
    RunFrames();
    EXPECT_EQ(DatabaseHandler::instance->returnNumberOfGamesPlayed(), 1);
}

TEST_F(DatabaseFileTest, AnAddressNeverLeadsOutOfItsFolder) {
    using namespace std::string_literals;
    for (const std::string& address : {"x/../../y"s, "x\\y"s, "a@b.c\n"s, "a@b.c\0x"s}) {
        EXPECT_THROW(handler->Open(address), std::invalid_argument);
    }
    // The refusals must leave the database that is already open untouched.
    EXPECT_EQ(handler->returnNumberOfGamesPlayed(), 1);
    EXPECT_TRUE(UserFolder::Allows("zoë.o'neil+1@例.jp"));
}

TEST_F(DatabaseFileTest, AHalfWrittenCopyIsGoneAfterTheNextOpening) {
    handler->Close();
    // The content begins like a database file but is incomplete, as after a kill during the
    // copying.
    Files::Write(Files::Join(DatabaseHandler::folderPath, ".draft-Ab12Cd"), "SQLite format 3");
    handler->Open("a@b.c");
    handler->Close();
    EXPECT_THAT(UserFiles(), ElementsAre(ENTRY + ".zip"));
}

}  // namespace
