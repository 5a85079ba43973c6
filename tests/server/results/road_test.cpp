/*
 * Two end-to-end tests play levels of a game scene against a scripted server and compare three
 * places: what the server received, the row in the local database, and the recordings left on the
 * device. The first follows one play online and one that is made offline and goes out from the
 * menu. The second runs the synchronisation on a play that the database counts as sent but the
 * server does not hold.
 */
#include <gmock/gmock.h>

#include "engine/core/scenes.h"
#include "engine/storage/json.h"
#include "gameframework/game/game.h"
#include "gameframework/progress/main_game.h"
#include "records/database_handler.h"
#include "server/profile.h"
#include "server/uploads/file_handler.h"
#include "server/uploads/play_uploads.h"
#include "tests/support/session_fixture.h"

namespace {

using ResultsRoad = SessionFixture;

TEST_F(ResultsRoad, APlayedLevelReachesTheServerAndOneFromOfflineFollowsInTheMenu) {
    SignInAsGuest(*this);
    OpenScene("tilvane");
    const auto game = Scenes::Find<Game>();
    // The four scores differ, so a score stored or sent under another one's key would break the
    // comparison of record and row.
    game->c_attentionScore = 10;
    game->c_spatialScore = 20;
    game->c_decisionScore = 30;
    game->c_multitaskScore = 40;
    Play("play 1 \n wait 2");
    const Json record = server.Received(Profile::API_UPLOADRESULT).at(0).JsonBody();
    Gamescore row = DatabaseHandler::instance->QueryGameScoreCommand(1, 1, 0, 0).at(0);
    row.behaviourScore = 0;  // The one score that is not sent.
    EXPECT_EQ(DatabaseHandler::convertJsonToGamescore(record).ToString(), row.ToString());
    EXPECT_EQ(record["behaviourInfo"]["Correct_Matches"], 20);
    EXPECT_THAT(server.Received(Profile::API_SAVEFILE + "1/kvtx").at(0).body, testing::StartsWith("KVTX01"));
    EXPECT_GT(MainGame::instance->StatsOf(1).timeSpent, 0);

    // The second level ends while the server is away, so its play has to wait for the menu, which
    // then counts "1 / 1".
    server.GoAway();
    Play("tap ContinueButton \n wait 2 \n play 1 \n wait 2");
    server.ComeBack();
    Play("tap MainMenuButton \n until scene main \n until text 1 / 1 \n expect fits \n until hidden SelfControlPopUp");
    EXPECT_EQ(server.Count(Profile::API_UPLOADRESULT), 2);
    EXPECT_EQ(server.Received(Profile::API_UPLOADRESULT).back().JsonBody()["behaviourInfo"]["Game_Level"], 2);
    EXPECT_EQ(server.Count(Profile::API_SAVEFILE + "2/kvtx"), 1);
    EXPECT_THAT(FileHandler::ListRecordedPlays(), testing::IsEmpty());
    EXPECT_EQ(DatabaseHandler::instance->returnNotUploadedNumber(), 0);
}

TEST_F(ResultsRoad, TheMergeSendsAPlayThatTheServerHasLostWithoutItsBehaviourRow) {
    SignInAsGuest(*this);
    // The scripted answer replaces the server's own once: the app takes the first play for
    // accepted, yet the server has stored nothing. The second play gets the usual answer.
    server.Script(Profile::API_UPLOADRESULT, {.body = R"({"id": 9})", .times = 1});
    server.Script("/api/common/gameResult", {.status = 200});
    OpenScene("tilvane");
    Play(
        "play 1 \n wait 2 \n tap ContinueButton \n wait 2 \n play 1 \n wait 2 \n tap MainMenuButton \n until scene "
        "main");
    PlayUploads::Forget();
    // Clears the two posts made while playing, so the count below holds only what the
    // synchronisation sends.
    server.ForgetReceived();

    DatabaseHandler::instance->StartRoutine(DatabaseHandler::instance->CheckSynchroize());
    WaitUntil([] { return DatabaseHandler::b_update; }, "the synchronisation's end");
    ASSERT_EQ(server.Count(Profile::API_UPLOADRESULT), 1);
    const Json record = server.Received(Profile::API_UPLOADRESULT)[0].JsonBody();
    EXPECT_EQ(record["level"], 1);
    EXPECT_FALSE(record.Has("behaviourInfo"));
}

}  // namespace
