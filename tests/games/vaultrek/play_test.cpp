/*
 * Checks generated mazes as data, then plays the game through its buttons. The first tests search
 * mazes for ways to the key and the exit and compare grades with the seconds left or overdrawn.
 * The others go through VaultrekTest: a level is begun, Enter puts a small drawn maze in place of
 * the round's own and notes the time in began, Go walks by taps, and FinishAt uses began to time
 * the last step. Enter must therefore come before FinishAt, and again for a further round.
 */
#include <gmock/gmock.h>

#include <map>

#include "engine/controls/button.h"
#include "engine/core/clock.h"
#include "engine/render/screenshot.h"
#include "engine/sound/sound_source.h"
#include "games/spatial/vaultrek/game_vaultrek.h"
#include "games/spatial/vaultrek/maze_grade.h"
#include "games/spatial/vaultrek/view/maze_view.h"
#include "tests/games/game_fixture.h"
#include "tests/players/vaultrek_player.h"

namespace {

using enum TrackEventType;
using testing::Each;
using testing::ElementsAre;

void ExpectKeyBeforeTheDoorAndExitBehindIt(const Maze& maze) {
    ASSERT_LE(std::max(maze.MapWidth, maze.MapHeight), 33);
    for (auto type : {Maze::TYPE_START, Maze::TYPE_KEY, Maze::TYPE_END})
        ASSERT_EQ(std::ranges::count(maze.MapData, type), 1);
    ASSERT_NE(maze.At(maze.StartPos + 3 * Maze::Movements[maze.StartFacing]), Maze::TYPE_BLANK);
    const Maze::Room* start = maze.RoomAt(maze.StartPos);
    const Maze::Room* next = maze.RoomAt(maze.StartPos + 6 * Maze::Movements[maze.StartFacing]);
    ASSERT_TRUE(start);
    ASSERT_TRUE(!next || next->look != start->look);

    // The last argument decides whether the search may pass the door: with false the exit has to
    // be out of reach, with true it must be reachable from the key. The key's cell is the end of
    // this first way, so the way must be known to be non-empty before back() is read.
    const auto toKey = WayThroughMaze(maze, maze.StartPos, Maze::TYPE_KEY, false);
    ASSERT_FALSE(toKey.empty());
    ASSERT_TRUE(WayThroughMaze(maze, maze.StartPos, Maze::TYPE_END, false).empty());
    ASSERT_FALSE(WayThroughMaze(maze, toKey.back(), Maze::TYPE_END, true).empty());
}

TEST(VaultrekMazeTest, EveryMazeHasItsKeyBeforeTheDoorAndItsExitBehindIt) {
    for (int deal = 0; deal < 1300; ++deal) {
        // The remainder runs from 0 to 12, so 3 to 15 rooms are asked for, each number in 100 of
        // the 1300 deals.
        const int rooms = 3 + deal % 13;
        const Maze maze = Maze::Generate(rooms);
        ASSERT_LE(std::ssize(maze.attempts.back()), rooms + 2);
        ASSERT_NO_FATAL_FAILURE(ExpectKeyBeforeTheDoorAndExitBehindIt(maze));
    }
}

TEST(VaultrekMazeTest, MoreRoomsThanTheGridHoldsGiveAMazeWithFewer) {
    ExpectKeyBeforeTheDoorAndExitBehindIt(Maze::Generate(50));
}

TEST(VaultrekGradeTest, EachBoundBelongsToTheLowerGrade) {
    // Zero slack already falls to 80 points and -2 to 50. At -4 and below the seconds themselves
    // are taken off without their fraction, so -7.6 costs 7 points.
    for (auto [slack, points] : {std::pair{0.1f, 100}, {0.0f, 80}, {-2.0f, 50}, {-4.0f, -4}, {-7.6f, -7}})
        EXPECT_EQ(MazeGrade::Of(slack, 100).points, points) << slack;
}

class VaultrekTest : public GameFixture<Game_Vaultrek> {
protected:
    VaultrekTest() : GameFixture({7, "vaultrek"}) {}

    /// Swaps the round's maze for a drawn one, in which the player faces south.
    void Enter(const std::vector<std::string>& rows) {
        UntilShown("Arrows");
        Maze maze{.MapWidth = static_cast<int>(rows[0].size()), .MapHeight = static_cast<int>(rows.size())};
        for (const std::string& row : rows) {
            // A sign's index in the string is its MapType, so the string has to keep the enum's
            // order: # is 0, S is 1 and D is 7. A sign missing from it would give npos and no
            // valid type. Rows must be equally long, since MapData is one flat list.
            for (char sign : row) maze.MapData.push_back(Maze::MapType(std::string_view("#SE.CMKD").find(sign)));
        }
        for (Maze::Cell cell : maze.OpenCells()) {
            if (maze.At(cell) == Maze::TYPE_START) maze.StartPos = cell;
        }
        TheGame()->Enter(maze);
        began = Clock::Now();
        Wait(0.3f);
    }

    void Go(std::string_view buttons) {
        const std::map<char, const char*> names = {
            {'F', "ForwardButton"}, {'B', "BackwardButton"}, {'L', "LeftButton"}, {'R', "RightButton"}};
        for (char button : buttons) {
            Tap(names.at(button));
            Wait(0.3f);
        }
    }

    /// Takes the last step so that it ends that many seconds after the round's walk began.
    void FinishAt(float seconds) {
        // Go itself waits 0.3 s after its tap, which is taken off here. After Enter and Go("FBF")
        // about 1.2 s have gone, so FinishAt(93) waits another 91.5 s.
        Wait(began + seconds - 0.3f - Clock::Now());
        Go("F");
    }

    static std::string LastSound() { return SoundSource::Recent().back().clip; }

    float began = 0;
};

TEST_F(VaultrekTest, TenWalksWithoutTheMapAreFiledUnderTheLevelPlayedAndOpenTheNext) {
    BeginLevel(1);
    Player::PlayLevel(*this, 1);

    EXPECT_THAT(Values(INVOKEMAP), testing::AllOf(testing::SizeIs(10), Each(1)));
    EXPECT_THAT(Values(NUMCORRECT), ElementsAre(10));
    EXPECT_EQ(Plays(1).size(), 1u);
    EXPECT_EQ(Progress().levelCompleted, 1);
    EXPECT_EQ(Progress().level, 2);
}

// Without extras the limit is 90 s. In the first round the chest makes it 95, so 93 s leaves 2 s
// and earns 100. In the second the look takes those five seconds back, so 93.5 s is 3.5 s over and
// earns 50. Were the chest to pay on the second visit too, that round would also earn 100.
TEST_F(VaultrekTest, AChestGivesFiveSecondsOnceAndTheMapTakesFive) {
    BeginLevel(1);
    Enter({"S", "C", "E"});
    Go("FBF");
    FinishAt(93);
    ExpectText("Excellent");
    ExpectText("+100");
    ExpectShown("Sparkles");
    Wait(1.2f);
    ExpectShown("Map");

    Enter({"S", "C", "E"});
    Go("FBF");
    Play("tap MapButton \n wait 1 \n expect shown Map \n expect hidden Arrows \n tap MapButton \n wait 0.2");
    ExpectHidden("Map");
    FinishAt(93.5f);
    ExpectText("Not Bad");
    ExpectText("You made it in 93 s! Under 90 s");
    EXPECT_EQ(TheGame()->sessionScore, 150);
    EXPECT_THAT(Values(INVOKEMAP), ElementsAre(1, 2));
}

TEST_F(VaultrekTest, ATapOnTheFirstMapBeginsTheWalkWithTheWholeTime) {
    BeginLevel(1);
    Play("wait 1 \n expect shown Map \n expect hidden Arrows");
    TapAt(PlaceOf(Shown("Map")));
    Play("wait 0.3 \n expect hidden Map \n expect shown Arrows");
    Enter({"S", "E"});
    FinishAt(89);
    ExpectText("Excellent");
}

TEST_F(VaultrekTest, TheTaskCountsTheSecondsForFullPointsDownAndLeavesOtherLinesTheirTime) {
    BeginLevel(1);
    Enter({"S", "K", "D", "E"});
    Wait(9);
    // About 9.3 s have gone, 0.3 of them in Enter, and the 80.7 s left are shown as 81. After the
    // next step 80.4 are left and still read 81, so fractions count up.
    ExpectText("Reach the ring within 81 s");
    Go("F");
    ExpectText("into the ring: 81 s");
    Go("RF");
    Wait(1);
    ExpectText("A wall is in the way");
    Wait(80);
    ExpectText("into the ring");
    EXPECT_FALSE(ShowsText("into the ring:"));
}

TEST_F(VaultrekTest, ASlowRoundTakesNoMorePointsThanThereAre) {
    BeginLevel(1);
    TheGame()->sessionScore = 3;
    Enter({"S", "E"});
    FinishAt(97.6f);
    EXPECT_EQ(TheGame()->sessionScore, 0);
    ExpectText("-3");
    ExpectText("Each second over 90 s costs a point");
    ExpectHidden("Sparkles");
}

TEST_F(VaultrekTest, TheMapStaysShutInTheBudgetsLastTenSeconds) {
    BeginLevel(1);
    Enter({"S", "C", "E"});
    Wait(109);
    ExpectText("A look costs 5 s");
    Wait(1);
    ExpectText("Too late for another look");
    TapAt(PlaceOf(Shown("MapButton")));
    EXPECT_THAT(Values(VIEWMAP), testing::IsEmpty());
    // The step leads onto the chest, whose five seconds lift the time left above ten again, so a
    // look is possible once more.
    Go("F");
    ExpectText("A look costs 5 s");
}

TEST_F(VaultrekTest, AMapOpenedDuringTheLastStepClosesAndLeavesNoTask) {
    BeginLevel(1);
    Enter({"S", "E"});
    Play("tap ForwardButton \n tap MapButton \n wait 1 \n expect text Excellent");
    ExpectHidden("Map");
    ExpectText("You made it");
}

TEST_F(VaultrekTest, TheDoorNeedsTheKeyWhichAMonsterDoesNotTake) {
    BeginLevel(1);
    Enter({"SK.M", "D###", "E###"});
    SoundSource::ForgetRecent();
    Tap("ForwardButton");
    EXPECT_THAT(SoundSource::Recent(), testing::IsEmpty());
    RunFrames();
    EXPECT_THAT(LastSound(), testing::EndsWith("door_locked.wav"));
    Go("B");
    EXPECT_EQ(TheGame()->PlayerPos, Maze::Cell(0, 0));
    // Both blocked tries, into the door and into the wall to the north, are recorded as moves
    // though the position has not changed.
    EXPECT_EQ(Values(MOVEFORWARD).size() + Values(MOVEBACKWARD).size(), 2u);

    Go("LFF");
    ExpectText("A monster is in the way");
    Go("F");
    EXPECT_EQ(Values(COLLIDEMONSTER).size(), 1u);
    ExpectShown("KeyIndicator");
    Play("expect shown RoaringMonster \n expect text Back at the start \n until text through the gate");
    // The door lies south of the start, so being sent back must also have turned the player from
    // east to south.
    Go("F");
    EXPECT_EQ(TheGame()->PlayerPos, Maze::Cell(0, 1));
    EXPECT_THAT(LastSound(), testing::EndsWith("open_door.wav"));
    Go("B");
    Play("tap ForwardButton \n tap BackwardButton \n wait 0.3");
    EXPECT_EQ(TheGame()->PlayerPos, Maze::Cell(0, 1));
    EXPECT_THAT(LastSound(), testing::EndsWith("footstep.wav"));
}

TEST_F(VaultrekTest, AnArrowTakesOneStepHoweverLongItIsHeldAndNoneIsTakenDuringAStep) {
    BeginLevel(1);
    Enter({"S", ".", ".", "."});
    Press(PlaceOf(Shown("ForwardButton")));
    Wait(2);
    Release();
    Play("tap LeftButton \n tap RightButton \n wait 1");
    EXPECT_EQ(TheGame()->PlayerPos, Maze::Cell(0, 1));
    EXPECT_EQ(Values(MOVEFORWARD).size() + Values(ROTATELEFT).size(), 1u);
}

TEST_F(VaultrekTest, ADragLooksRoundAndLeavesTheFacingAloneAndARollingThumbLeavesTheArrows) {
    BeginLevel(1);
    Enter({"S", "E"});
    Play("press 600 500 \n move 620 540 \n wait 0.1 \n expect shown Arrows");
    EXPECT_EQ(TheGame()->view->glance, 0);
    Play("move 1080 500 \n wait 0.1 \n expect hidden Arrows");
    EXPECT_FLOAT_EQ(TheGame()->view->glance, 90);
    Play("release \n wait 0.3");
    EXPECT_EQ(TheGame()->view->glance, 0);
    // With the exit to the south, one step ends the round only if the drag has not turned the
    // player.
    Go("F");
    EXPECT_EQ(Values(ROUNDEND).size(), 1u);
}

TEST_F(VaultrekTest, FacingSouthAKeyToTheEastIsSeenOnTheLeftUnlessAWallHidesIt) {
    SetSize(640, 360);
    BeginLevel(1);
    const auto yellowPixels = [](int fromX, int toX) {
        const Screenshot picture = Screenshot::Take();
        int count = 0;
        for (int x = fromX; x < toX; ++x) {
            for (int y = 0; y < 300; ++y) count += picture.At(x, y).r > 0.95f && picture.At(x, y).b < 0.3f;
        }
        return count;
    };
    Enter({"S.", "..", ".K"});
    EXPECT_GT(yellowPixels(0, 320), 100);
    EXPECT_EQ(yellowPixels(320, 640), 0);
    Enter({"S#", ".#", ".#", "##", ".K"});
    EXPECT_EQ(yellowPixels(0, 640), 0);
}

}  // namespace
