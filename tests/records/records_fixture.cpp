#include "tests/records/records_fixture.h"

#include "engine/core/clock.h"
#include "engine/storage/files.h"
#include "records/util.h"

RecordsFixture::RecordsFixture() {
    DateTime::SetTimeZone("UTC");
    SetNow({2020, 3, 18, 12});
    handler = scene->AddChild("Records")->Add<DatabaseHandler>();
    handler->Open("a@b.c");
}

RecordsFixture::~RecordsFixture() { DatabaseThread::StopExistingConnection(); }

void RecordsFixture::SetNow(DateTime utc) { Clock::SetWallTime(utc.UnixMilliseconds()); }

void RecordsFixture::Play(DateTime day, int gameId) {
    const DateTime noon = day.AddHours(12);
    ASSERT_TRUE(handler->AddGameScore({.Date = noon.Format(UTC_TIME_FORMAT), .gameId = gameId, .level = 1}, noon));
}

std::vector<std::string> RecordsFixture::DaysOf(const std::vector<Gamescore>& plays) {
    std::vector<std::string> days;
    for (const Gamescore& play : plays) days.push_back(DateTime(play.year, play.month, play.day).Format("yyyy-MM-dd"));
    return days;
}

std::vector<std::string> RecordsFixture::UserFiles() const {
    std::vector<std::string> names;
    for (const std::string& path : Files::List(Files::FolderOf(plainFile))) {
        if (!path.ends_with(".spare")) names.push_back(Files::NameOf(path));
    }
    return names;
}
