/*
 * Checks the event files that TrackingDataClass writes, down to single bytes, and what becomes of
 * them when a play is given up, the app quits or writing fails. The fixture fixes the clock and
 * time zone and creates a header, so the file name is known in advance. Tests add events, save or
 * clear, and read the file back after the workers have finished. A file is a header of 32 bytes
 * followed by records, normally 34 bytes each.
 */
#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "engine/storage/files.h"
#include "engine/text/date_time.h"
#include "gameframework/events/tracking_data_class.h"
#include "tests/support/engine_fixture.h"
#include "tests/support/full_disk.h"
#include "tests/support/logged.h"
#include "tests/support/temporary_data_folder.h"

using namespace std::string_literals;

// The data folder is the first base, so it is set up before the engine fixture and outlives it.
class EventRecorderTest : protected TemporaryDataFolder, public EngineFixture {
protected:
    EventRecorderTest() {
        DateTime::SetTimeZone("+08:00");
        // 07:09:26 UTC is 15:09:26 at +08:00, which gives the 150926 in the file name; game 5 and
        // level 3 give 005 and 03.
        Clock::SetWallTime(DateTime(2026, 3, 14, 7, 9, 26).UnixMilliseconds());
        scene->AddChild("TrackingData")->Add<TrackingDataClass>();
        TrackingDataClass::CreateHeader(5, 3);
    }

    static TrackEvent Add(uint32_t value) {
        return TrackingDataClass::AddEvent(0x0102, Event_Game::GPLT, TrackEventType::PVTCLICKTIME, value);
    }
    std::string Written() {
        // Files are written by workers, so reading without this wait could see an incomplete file.
        Worker::WaitForAll();
        return Files::Read(path).value_or("");
    }

    const std::string path = Path("20260314-150926-01-005-03.kvtx");
};

TEST_F(EventRecorderTest, WritesTheHeaderAndTheRecordsByteForByte) {
    Add(0xFFFFFFFE);
    // Each number takes one byte and keeps its low eight bits: 0x1FF becomes FF.
    TrackingDataClass::AddEvent(7, Event_Game::GPLT, TrackEventType::SHOWDOTS, std::vector<int16_t>{1, 0x1FF});
    // A record has room for 24 data bytes, so 30 values lose the last six.
    TrackingDataClass::AddEvent(8, Event_Game::GPLT, TrackEventType::SHOWDOTS, std::vector<int16_t>(30, 'x'));
    // The header's two count bytes repeat this argument, 01 05, although three records were added.
    TrackingDataClass::SaveFile(0x0105);

    // 3142026150926 is 0x02DB8F5A440E.
    EXPECT_EQ(Written(), "KVTX01\0\0\x02\xDB\x8F\x5A\x44\x0E\x32\x16\x16\x32\x01\x05"s + std::string(12, ' ') +
                             "\0\0\x01\x02GPLT\x04\xFC\xFF\xFF\xFF\xFE"s + std::string(20, '\0') +
                             "\0\0\0\x07GPLT\0\x73\x01\xFF"s + std::string(22, '\0') +  //
                             "\0\0\0\x08GPLT\0\x73"s + std::string(24, 'x'));
}

TEST_F(EventRecorderTest, TimelinesAreMergedByTimeIntoShortRecords) {
    auto at = [](uint32_t time, char value) {
        return TrackEvent{time, Event_Game::GPLT, TrackEventType::ATTEMPT, static_cast<uint32_t>(value)};
    };
    // At equal times the later list comes first, so c precedes a. These records take 16 bytes:
    // time 4, game 4, type 2, value 4 and two closing characters.
    TrackingDataClass::SortTimeline({{at(5, 'a'), at(9, 'b')}, {at(5, 'c')}});
    TrackingDataClass::SaveFile(3);

    EXPECT_EQ(Written().substr(32), "\0\0\0\5GPLT\0\v\0\0\0c00\0\0\0\5GPLT\0\v\0\0\0a00\0\0\0\tGPLT\0\v\0\0\0b00"s);
}

TEST_F(EventRecorderTest, APlayThatIsGivenUpLeavesItsRecordsWithoutAHeader) {
    for (uint32_t value = 0; value < 5; ++value) Add(value);
    TrackingDataClass::ClearBuffer();

    // After the buffer is cleared, an event is refused and comes back as NIL.
    EXPECT_EQ(Add(5).c_event, TrackEventType::NIL);
    // Four of the five records are in the file, behind a header space that is still zero.
    EXPECT_EQ(Written().size(), 32u + 4 * 34);
    EXPECT_TRUE(Written().starts_with(std::string(32, '\0')));
}

TEST_F(EventRecorderTest, QuittingFinishesAFileThatWasHandedOver) {
    for (uint32_t value = 0; value < 501; ++value) Add(value);
    TrackingDataClass::SaveFile(501);
    EXPECT_EQ(Add(0).c_event, TrackEventType::NIL);
    Frame::Quit();

    // Read directly and not through Written(), whose wait for the workers would hide a quit that
    // left the file unfinished.
    std::string bytes = Files::Read(path).value_or("");
    EXPECT_EQ(bytes.size(), 32u + 501 * 34);
    EXPECT_TRUE(bytes.starts_with("KVTX01"));
}

TEST_F(EventRecorderTest, RecordsThatCouldNotBeWrittenDuringPlayAreStillInTheFinishedFile) {
    // A folder with the file's name makes the writes during play fail. It goes once the workers
    // are done, and saving must then write all six records.
    Files::MakeFolder(path);
    for (uint32_t value = 0; value < 6; ++value) Add(value);
    Worker::WaitForAll();
    Files::DeleteFolder(path);
    TrackingDataClass::SaveFile(6);

    EXPECT_EQ(Written().size(), 32u + 6 * 34);
}

TEST_F(EventRecorderTest, AFileThatCannotBeFinishedIsGivenUpAndTheUploadGoesOn) {
    Add(1);
    Add(2);
    ASSERT_FALSE(Written().empty());
    {
        FullDisk fullDisk;
        TrackingDataClass::SaveFile(2);
        // The wait stays inside the block so that the disk is still full when the worker tries to
        // finish the file.
        Worker::WaitForAll();
    }
    RunFrames(2);

    EXPECT_FALSE(Files::Exists(path));
    EXPECT_EQ(Logged("could not be completed"), 1);
    EXPECT_EQ(Logged("GameNAME IS 20260314-150926-01-005-03"), 1);
}
