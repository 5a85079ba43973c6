/*
 * Puts finished plays on the device and compares them with what the server has stored. A play is
 * written to the database together with two recordings, then handed to the uploads, and the last
 * check looks for it on the server and makes sure that nothing is left to send. The completion
 * date identifies a play throughout, in results, in recordings and in the count of posts, so it
 * has to be unique within a test.
 */
#include "tests/server/results/results_fixture.h"

#include "engine/text/strings.h"
#include "gameframework/events/tracking_data_class.h"
#include "records/database_handler.h"
#include "records/util.h"
#include "server/uploads/game_result.h"

namespace {

std::string BytesOf(const Gamescore& play, const std::string& type) {
    // The length is given because the text begins with a zero byte and would otherwise end there.
    // The zero and ff bytes show whether binary content survives; type and date tell the
    // recordings apart.
    return std::string("\0\xff", 2) + type + play.completionDate;
}

}  // namespace

void ResultsFixture::SignInAndSettle() {
    SignInAnn();
    // Requests of the log-in must be over before the record is emptied, or late ones would spoil
    // the counts of a test.
    Wait(3);
    server.ForgetReceived();
}

Gamescore ResultsFixture::StorePlay(int points) {
    // A second between plays keeps their completion dates apart.
    Wait(1);
    const DateTime now = DateTime::UtcNow();
    const Gamescore play{.Date = now.AddSeconds(-30).Format(UTC_TIME_FORMAT),
                         .gameId = 1,
                         .level = 1,
                         .gameScore = points,
                         .fileName = TrackingDataClass::GetFileName(1, 1),
                         .completionDate = now.Format(UTC_TIME_FORMAT)};
    DatabaseHandler::instance->AddGameScore(play, now);
    for (const std::string type : {"kvtx", "kvt"}) Files::Write(PathOf(play, "." + type), BytesOf(play, type));
    return play;
}

Gamescore ResultsFixture::EndLevel(int points) {
    const Gamescore play = StorePlay(points);
    TrackingDataClass::savedFileGameName = play.fileName;
    // Neither upload has finished when the function returns; callers must wait before they look at
    // the server.
    Profile::instance->UploadScore(GameResult::Of(play), false, true);
    Profile::instance->UploadFile(PathOf(play));
    return play;
}

void ResultsFixture::RunQueue() {
    OpenScene("main");
    Wait(5);
    ExpectHidden("SelfControlPopUp");
}

std::string ResultsFixture::PathOf(const Gamescore& play, const std::string& ending) {
    return Files::InDataFolder(play.fileName + ending);
}

ServerReply ResultsFixture::AnswerSignedIn(ServerRequest request) {
    // The headers of the signed-in user are added under lower-case names, so this needs a session.
    // The server object is called directly: scripted faults do not apply, and the request does not
    // appear among those received from the client.
    for (const auto& [name, value] : Profile::instance->GetAPIHeader()) request.headers[Strings::Lower(name)] = value;
    return server.Answer(std::move(request));
}

ServerReply ResultsFixture::Ask(const std::string& api) { return AnswerSignedIn({.method = "GET", .path = api}); }

ServerReply ResultsFixture::Tell(const std::string& api, const std::string& body) {
    return AnswerSignedIn({.method = "POST", .path = api, .body = body});
}

std::vector<Json> ResultsFixture::ResultsOnServer() {
    return Json::Parse(Ask(Profile::API_QUERYRESULT).body).value()["data"].Items();
}

void ResultsFixture::ExpectDelivered(const Gamescore& play, int posts) {
    SCOPED_TRACE(play.completionDate);
    EXPECT_EQ(server.PostsOf(play.completionDate), posts);
    std::vector<Json> results = ResultsOnServer();
    std::erase_if(results, [&](const Json& result) { return result["dateTimeCompleted"] != play.completionDate; });
    // The assertion guards the access to `results[0]` below, and it fails on a duplicate as well
    // as on a missing play.
    ASSERT_EQ(results.size(), 1u);
    EXPECT_EQ(results[0]["gameScore"].AsInt(), play.gameScore);
    for (const std::string type : {"kvtx", "kvt"}) {
        // The id given by the server leads to the recordings, so a file stored under another
        // play's id is noticed by its bytes.
        EXPECT_EQ(Ask(Profile::API_SAVEFILE + results[0]["id"].AsString() + "/" + type).body, BytesOf(play, type));
        EXPECT_FALSE(Files::Exists(PathOf(play, "." + type)));
    }
    for (const Gamescore& pending : DatabaseHandler::instance->QueryUploadZero()) {
        EXPECT_NE(pending.completionDate, play.completionDate);
    }
}
