/*
 * Plays the game by taps, clicks and a held key, then compares what it left behind: scores,
 * tracked events, database rows and texts on screen. TilvanePlayTest starts a level with
 * BeginLevel, lets TapPair or Player::PlayLevel make the moves and reads the state through
 * TheGame(). TilvaneLevelTest repeats one faultless play for the levels 1 to 10. Durations are
 * differences of Clock::Now(), so they are in game time.
 */
#include <gmock/gmock.h>

#include <map>

#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/storage/json.h"
#include "engine/storage/resources.h"
#include "games/memory/tilvane/board/game_tilvane_tile.h"
#include "games/memory/tilvane/board/tile_look.h"
#include "records/database_handler.h"
#include "records/rows/game_best_statistic.h"
#include "tests/games/tilvane/tilvane_fixture.h"
#include "tests/support/logged.h"

namespace {

using enum TrackEventType;
using testing::ElementsAre;

class TilvanePlayTest : public TilvaneFixture {
protected:
    // Gives what is left of the fade at the moment of the call, not its full length. Time spent
    // before the call has to be taken off the expected number.
    float SecondsUntilFaded() {
        const float start = Clock::Now();
        TilvanePlayer::WaitForTurn(*this);
        return Clock::Now() - start;
    }

    // Tiles in flight are left out. Any alpha above zero counts, so a symbol stays in sight until
    // it is wholly transparent.
    static int SymbolsInSight() {
        return static_cast<int>(std::ranges::count_if(
            TheGame()->gamePieces, [](auto tile) { return !tile->flying && tile->look->symbol->color.a > 0; }));
    }
};

TEST_F(TilvanePlayTest, TwoWrongPairsInALevelOfTwentyPairs) {
    BeginLevel(1);
    for (bool right : {true, true, false, false}) TapPair(right);
    Player::PlayLevel(*this, 1);

    // Twenty pairs at 70 points less two mistakes at 50 make 1400 - 100 = 1300, and 1300 / 1400
    // gives the 92.9 below.
    EXPECT_EQ(TheGame()->sessionScore, 1300);
    EXPECT_NEAR(TheGame()->levelScore, 92.9f, 0.05f);
    EXPECT_THAT(Values(GAMESCORE_EEG), ElementsAre(64, 100, 100, 100, 100));
    // The second mistake weighs more than the first.
    EXPECT_THAT(Values(MEMORY_EEG), ElementsAre(29, 50, 50, 50, 50));

    std::vector<std::pair<TrackEventType, uint32_t>> closing;
    // The game must end with exactly these four events in this order.
    for (auto event = TheGame()->gameEvent.end() - 4; event != TheGame()->gameEvent.end(); ++event) {
        closing.emplace_back(event->c_event, event->value_1);
    }
    using testing::Pair;
    EXPECT_THAT(closing,
                ElementsAre(Pair(GAMESCORE, 1300), Pair(NUMCORRECT, 20), Pair(NUMWRONG, 2), Pair(GAMEOVER, 0)));

    Ref<DatabaseHandler> records = DatabaseHandler::instance;
    // at() throws if no play was stored, so a missing row fails the test here.
    const Gamescore stored = records->QueryGameScoreCommand(1, 1, 0, 9).at(0);
    EXPECT_EQ(stored.gameScore, 1300);
    EXPECT_EQ(stored.behaviourMemoryScore, 91);
    EXPECT_EQ(stored.difficultyScore, 27);
    EXPECT_EQ(records->QueryGameBestStatistic(1, 1, "TilePairsCleared").value().statisticData, 20);
    // The statistic is a whole number: the 87.61 of the behaviour row is cut to 87, not rounded to
    // 88.
    EXPECT_EQ(records->QueryGameBestStatistic(1, 1, "TileClearAccuracy").value().statisticData, 87);
    const Json row = records->QueryBehaviourTracking(1, stored.completionDate).value();
    EXPECT_EQ(row["Correct_Matches"].AsInt(), 20);
    EXPECT_EQ(row["Incorrect_Matches"].AsInt(), 2);
    EXPECT_EQ(row["Accuracy_Of_Pair_Matches"].AsString(), "87.61");
    EXPECT_EQ(row["Num_Of_Available_Tiles"].AsInt(), 20);
    EXPECT_EQ(row["Num_Of_Board_Orientation_Change"].AsInt(), 5);
    EXPECT_NEAR(row["Speed_Of_Processing"].AsFloat(), 7, 0.2f);
}

TEST_F(TilvanePlayTest, ATapWhileSymbolsShowOnlyGetsAHint) {
    BeginLevel(1);
    Wait(1);
    Tap(TheGame()->gamePieces[0]->object);
    ExpectText("Wait until the pictures have faded");
    EXPECT_THAT(Values(CLICKDOWN_1), ElementsAre());

    TapPair(true);
    // The refused tap has cost nothing, as the first pair brings its full 70 points.
    EXPECT_EQ(TheGame()->sessionScore, 70);
    ExpectText("Tap two tiles with the same picture");
}

TEST_F(TilvanePlayTest, WhoIsReadyEndsTheFade) {
    BeginLevel(1);
    UntilShown("ReadyButton");
    Tap("ReadyButton");
    ExpectText("Tap two tiles with the same picture");
    // No WaitForTurn comes before this count, so the button itself must have made the symbols
    // vanish.
    EXPECT_EQ(SymbolsInSight(), 0);
}

TEST_F(TilvanePlayTest, ErrorsCostPointsButLeaveNoDebt) {
    BeginLevel(1);
    TapPair(true);
    // Only one tile of the pair is used. The first tap turns up its symbol; the second tap on the
    // same tile hides it again and counts as an error of 25 points, 70 - 25 = 45.
    const auto tile = TilvanePlayer::FindPair(true)->first->object;
    Wait(0.5f);
    Tap(tile);
    EXPECT_EQ(SymbolsInSight(), 1);
    Tap(tile);
    RunFrames();
    EXPECT_EQ(SymbolsInSight(), 0);
    EXPECT_EQ(TheGame()->sessionScore, 45);

    TapPair(false);
    // A wrong pair costs 50, and 45 - 50 = -5. The round keeps the negative number, while the
    // session score stops at zero.
    EXPECT_EQ(TheGame()->sessionScore, 0);
    EXPECT_EQ(TheGame()->roundScore, -5);
    // Relies on FindPair(false) giving the pair that TapPair(false) has just used, since the
    // points must show over its second tile.
    const auto tapped = TilvanePlayer::FindPair(false)->second->object;
    EXPECT_TRUE(Shown("Points")->WorldBounds().Overlaps(tapped->WorldBounds()));
    EXPECT_EQ(SymbolsInSight(), 6);
    EXPECT_NEAR(SecondsUntilFaded(), 3 * 1.5f, 0.15f);
    // One value for each second tap so far: 1 for the match, 2 for the same tile again and 0 for
    // the wrong pair.
    EXPECT_THAT(Values(CLICKDOWN_2), ElementsAre(1, 2, 0));
}

TEST_F(TilvanePlayTest, AttentionHalvesTheFadeAndAPauseHaltsIt) {
    BeginLevel(1);
    HoldKey(Key::Space);
    Wait(2);
    EXPECT_EQ(TheGame()->attentionEffect->alpha, 1);
    Tap("PauseButton");
    Wait(20);
    Tap("ResumeButton");
    // The fade of 6 s is doubled to 12, of which 2 have passed before the pause. The 20 s of the
    // pause must not count, so 10 are left.
    EXPECT_NEAR(SecondsUntilFaded(), 2 * 6 - 2, 0.4f);
}

TEST_F(TilvanePlayTest, ACoveredTileTakesNoTapAndShowsItsSymbolOnceFree) {
    BeginLevel(4);
    TilvanePlayer::WaitForTurn(*this);
    // This is a copy, so erase_if below thins out the test's list and leaves the game's tiles
    // alone.
    auto covered = TheGame()->gamePieces;
    std::erase_if(covered, [](auto tile) { return tile->coverCount == 0; });
    // Called directly, because a tap at this place could land on the tile that lies on top. The
    // covered tile itself has to refuse.
    covered.at(0)->OnClick();
    EXPECT_THAT(Values(CLICKDOWN_1), ElementsAre());

    // Counts anew at each call, because coverCount falls as the tiles above are cleared.
    auto freed = [&] { return std::ranges::count_if(covered, [](auto tile) { return tile->coverCount == 0; }); };
    while (freed() == 0) TapPair(true);
    RunFrames();
    // Only the tiles that have just come free may show a symbol; those that were free from the
    // start stay blank.
    EXPECT_EQ(SymbolsInSight(), freed());
    EXPECT_NEAR(SecondsUntilFaded(), 3, 0.2f);
}

TEST_F(TilvanePlayTest, ABoardLiesReadyWhileItsRoundIsAnnounced) {
    // From the value recorded with ROTATIONOFBOARD to the rotation it stands for. The values don't
    // follow the size of the turn: 2 is 90 and 1 is 270.
    const std::map<int, float> turnOf = {{0, 0}, {2, 90}, {3, 180}, {1, 270}};
    BeginLevel(10);
    for (int round = 2; round <= TheGame()->MAX_ROUND(); ++round) {
        while (!TheGame()->gameOver) TapPair(true);
        UntilText("Round " + std::to_string(round));
        // back() is the latest turn, the one made for the round being announced. A value that is
        // not in the map makes at() throw.
        EXPECT_EQ(TheGame()->board->rotation, turnOf.at(Values(ROTATIONOFBOARD).back()));
        for (const auto& tile : TheGame()->gamePieces) EXPECT_TRUE(tile->object->IsShown());
        EXPECT_EQ(SymbolsInSight(), 0);
        TilvanePlayer::WaitForTurn(*this);
    }
}

/// On the narrowest screen, so that a tile which leaves it or gets too small is noticed.
class TilvaneLevelTest : public TilvaneFixture, public testing::WithParamInterface<int> {
protected:
    void ExpectTilesWithinReach() {
        const Rect area = Shown("Table")->WorldBounds();
        for (const auto& tile : TheGame()->gamePieces) {
            const Rect bounds = tile->object->WorldBounds();
            // Two opposite corners are enough, since the area and the bounds are both upright
            // rectangles.
            EXPECT_TRUE(area.Contains(bounds.min) && area.Contains(bounds.max));
        }
        EXPECT_GE(TheGame()->board->scale.x * TileLook::SIZE.x, 88);
    }
};

TEST_P(TilvaneLevelTest, IsPassedWithoutErrors) {
    SetSize(1440, 1080);
    BeginLevel(GetParam());
    // Stops before the last round, which PlayLevel finishes together with the end of the level.
    for (int round = 1; round < TheGame()->MAX_ROUND(); ++round) {
        TilvanePlayer::WaitForTurn(*this);
        ExpectTilesWithinReach();
        while (!TheGame()->gameOver) TapPair(true);
    }
    Player::PlayLevel(*this, 1);

    EXPECT_EQ(Logged("Missing resource"), 0);
    for (const std::string& symbol : TheGame()->tileSymbol) EXPECT_TRUE(Resources::Exists(symbol)) << symbol;
    EXPECT_EQ(TheGame()->levelScore, 100);
    EXPECT_EQ(TheGame()->c_memoryScore, 100);
    EXPECT_EQ(Progress().levelCompleted, GetParam());
    // There is no level after 10, so passing it leaves the player there.
    EXPECT_EQ(Progress().level, std::min(GetParam() + 1, 10));
}

// Range leaves out its end, so these are the levels 1 to 10.
INSTANTIATE_TEST_SUITE_P(Each, TilvaneLevelTest, testing::Range(1, 11));

// High attention doubles the length of every fade, and so makes for the longest play.
TEST_F(TilvanePlayTest, TheLastLevelFitsTheSessionAtTenSecondsAPair) {
    BeginLevel(10);
    HoldKey(Key::Space);
    while (TheGame()->gameOngoing) {
        // Between two rounds gameOver is set while gameOngoing still holds. There is no pair to
        // tap then, so only frames are run until the next round begins.
        if (TheGame()->gameOver) {
            RunFrames();
            continue;
        }
        TilvanePlayer::WaitForTurn(*this);
        // With the time for the taps themselves this comes to about ten seconds a pair.
        Wait(9.2f);
        TapPair(true);
    }
    EXPECT_EQ(Progress().levelCompleted, 10);
}

TEST_F(TilvanePlayTest, WhoErrsOftenPassesTheFirstLevelAndFailsTheLast) {
    BeginLevel(1);
    Player::PlayLevel(*this, 0.5f);
    EXPECT_TRUE(TheGame()->b_pass);

    BeginLevel(10);
    Player::PlayLevel(*this, 0.5f);
    EXPECT_FALSE(TheGame()->b_pass);
    // The failed level 10 must not raise the progress that level 1 has earned.
    EXPECT_EQ(Progress().levelCompleted, 1);
}

}  // namespace
