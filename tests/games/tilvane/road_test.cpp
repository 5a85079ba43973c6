/*
 * Follows a player from the menu through level 1 and three plays of level 2 and back to the menu.
 * After the plays it compares the event file, the stored plays and the best statistics. Each step
 * builds on the progress and the rows that the earlier ones left, so their order matters.
 */
#include "engine/storage/files.h"
#include "gameframework/events/tracking_data_class.h"
#include "records/database_handler.h"
#include "records/rows/game_best_statistic.h"
#include "records/rows/gamestats_class.h"
#include "tests/games/tilvane/tilvane_fixture.h"

namespace {

class TilvaneRoadTest : public TilvaneFixture {
protected:
    static int BestAccuracy(int level) {
        return DatabaseHandler::instance->QueryGameBestStatistic(1, level, "TileClearAccuracy").value().statisticData;
    }

    // The Ref turns empty once the old game is gone. That tells a reloaded scene from the old one
    // even when both hold the same game.
    void TapAndReload(std::string_view button) {
        Ref<Game> old = TheGame();
        Tap(button);
        WaitUntil([&] { return !old; }, "a new scene");
        Wait(2);
    }

    /// Offline, so that the file is not sent and deleted.
    void ExpectEventFile(const std::string& level) {
        const std::string name = TrackingDataClass::savedFileGameName;
        EXPECT_TRUE(name.ends_with("-01-001-" + level)) << name;
        const std::string file = Files::Read(TrackingDataClass::PATH() + name + ".kvtx").value();
        const size_t events = TheGame()->gameEvent.size();
        // A fixed part of 32 bytes and 34 bytes for each event.
        ASSERT_EQ(file.size(), 32 + 34 * events);
        EXPECT_EQ(file.substr(0, 6), "KVTX01");
        // The count is stored with its high byte first: 300 events are the bytes 1 and 44. Without
        // the casts a byte above 127 could turn negative.
        EXPECT_EQ(static_cast<uint8_t>(file[18]) * 256U + static_cast<uint8_t>(file[19]), events);
        // The length is given because the text holds a zero byte, at which the string would
        // otherwise end.
        EXPECT_EQ(file.substr(file.size() - 30, 6), std::string("GTLV\0\2", 6));
    }
};

TEST_F(TilvaneRoadTest, FromTheMenuThroughTwoLevelsAndBack) {
    Play("wait 1 \n tap CategoryMemory \n wait 2 \n tap Game1 \n until scene tilvane \n server off");
    UntilText("Welcome to Tilvane!");
    Player::PlayLevel(*this, 1);
    ExpectText("1,400");
    ExpectEventFile("01");
    ASSERT_EQ(Plays(1).size(), 1U);
    EXPECT_EQ(Plays(1)[0].fileName, TrackingDataClass::savedFileGameName);
    EXPECT_EQ(BestAccuracy(1), 100);

    TapAndReload("ContinueButton");
    ExpectHidden("CloseHelpButton");
    EXPECT_EQ(Game::maxlevel, 2);
    Player::PlayLevel(*this, 0.75f);
    ExpectEventFile("02");
    ASSERT_EQ(Plays(2).size(), 1U);
    EXPECT_LT(BestAccuracy(2), 100);

    // A better play raises the bests, and a worse one leaves them.
    for (float skill : {1.0f, 0.5f}) {
        TapAndReload("RestartButton");
        ExpectHidden("PlayButton");
        Player::PlayLevel(*this, skill);
        ExpectEventFile("02");
        EXPECT_EQ(BestAccuracy(2), 100);
        // Index 1 is level 2. The faultless play sets 1760, and the worse one after it must leave
        // that standing.
        EXPECT_EQ(Progress().score[1], 22 * 80);
    }
    ASSERT_EQ(Plays(2).size(), 3U);
    // The index counts from 0, so the third play of the level has 2.
    EXPECT_EQ(Plays(2)[2].index, 2);

    TapAndReload("MainMenuButton");
    ExpectScene("main");
    ExpectShown("Game1");
    const GamestatsClass stored = DatabaseHandler::instance->QueryGameStat(1).value();
    EXPECT_EQ(stored.level, 3);
    EXPECT_EQ(stored.levelCompleted, 2);
}

}  // namespace
