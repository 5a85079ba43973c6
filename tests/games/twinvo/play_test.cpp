/*
 * Plays the two panels by taps, swipes and two fingers at once, and checks the events, scores and
 * rows that follow. BeginWith leaves only one kind of task in the game, so a test knows what both
 * panels will deal, and Answer has TwinvoMoves solve or fail the task of one side. Side 0 is the
 * left one. In the TASKRESULT events 0 means solved, 1 failed and 2 timed out.
 */
#include <gmock/gmock.h>

#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/sound/sound_source.h"
#include "games/traffic/twinvo/game_twinvo.h"
#include "games/traffic/twinvo/rules/odd_one_out.h"
#include "games/traffic/twinvo/tasks/game_twinvo_bubble.h"
#include "games/traffic/twinvo/tasks/game_twinvo_choice.h"
#include "games/traffic/twinvo/tasks/game_twinvo_maze.h"
#include "games/traffic/twinvo/tasks/game_twinvo_shell.h"
#include "games/traffic/twinvo/tasks/game_twinvo_sort.h"
#include "games/traffic/twinvo/tasks/task_props.h"
#include "shell/localization/localized.h"
#include "shell/localization/text_handler.h"
#include "tests/games/game_fixture.h"
#include "tests/players/twinvo_player.h"

namespace {

using enum TrackEventType;
using testing::ElementsAre;
using testing::IsEmpty;

class TwinvoTest : public GameFixture<Game_Twinvo> {
protected:
    TwinvoTest() : GameFixture({14, "twinvo"}) {}

    /// Both panels get nothing but tasks of that template.
    void BeginWith(int level, const std::string& kind) {
        OpenLevel(level);
        // Must come before BeginPlay, or the first tasks could still be of another kind.
        std::erase_if(TheGame()->Tasks, [&](const Ref<Object>& task) { return task->name != kind; });
        Player::BeginPlay(*this);
        Wait(0.3f);
    }

    template <class Kind = Game_Twinvo_Task>
    static Ref<Kind> Task(int side) {
        // Looks the task up at each call. A Ref kept from an earlier call still means the old task
        // once the panel has moved on.
        return TheGame()->panels[side].task.As<Kind>();
    }

    // Tries again until Touch reports true. That says the touch was made, not that the task took
    // it: a task that has just appeared ignores it.
    void Answer(int side, bool rightly) {
        WaitUntil([&] { return TwinvoMoves::Touch(*this, Task(side), rightly); }, "a touch");
    }

    // Counts from the start of the play and not from the last step, so the time that answers take
    // does not add up. The second has to lie ahead still.
    void WaitForSecond(float second) { Wait(second - (Clock::Now() - TheGame()->c_startTime)); }
};

TEST_F(TwinvoTest, NineSolvedTwoFailedAndOneTimedOutScoreAsByHand) {
    BeginWith(1, "Maths");
    TheGame()->lvlUpScore = 60;
    // Each side is answered before its 24 s are up, but for the left one's last task.
    for (int answer = 0; answer < 11; ++answer) {
        // The answers fall at the seconds 7, 14 and so on to 77, the last two of them wrong and
        // both on the right. The left side has its last answer at 63, so its next task runs out at
        // about 87, just before the end at 90.
        WaitForSecond(7.0f * static_cast<float>(answer + 1));
        Answer(answer < 10 ? answer % 2 : 1, answer < 9);
    }
    WaitForSecond(84);
    // Drops the earlier sounds, so that only beeps of the last seconds are counted.
    SoundSource::ForgetRecent();
    UntilText("Score 480, needed 504");
    const auto isBeep = [](const SoundSource::Played& sound) { return sound.clip.ends_with("beep.wav"); };
    EXPECT_EQ(std::ranges::count_if(SoundSource::Recent(), isBeep), 5);

    const Ref<Game> game = TheGame();
    // Nine solved at 70 less three lost at 50 make 480. All twelve solved would be 840, of which
    // 480 is 57 percent and the needed 504 is 60.
    EXPECT_EQ(game->sessionScore, 480);
    EXPECT_EQ(game->levelScore, 57);
    EXPECT_EQ(game->gameScore, 79);
    // 0.2 × 12 / 90 + 0.6 × 9 / 10 + 0.2 × 9 / 12
    EXPECT_THAT(Values(MULTITASK_EEG), ElementsAre(71));
    EXPECT_EQ(game->c_multitaskScore, 87);
    // The two unfinished sums stay in the load: 14 / 12 / 3.
    EXPECT_EQ(game->difficultyScore, 38);
    EXPECT_THAT(Values(TASKRESULT), ElementsAre(0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 1, 2));
    // The eleven answers have ten steps between them, and nine of these change sides; the tenth
    // stays on the right. The last change, to the timed-out task, does not count. Hence the 9 / 10
    // above and the 9 switches below.
    EXPECT_THAT(Values(TASKID), ElementsAre(0, 1, 0, 1, 0, 1, 0, 1, 0, 1, 1, 0));

    const Json row = BehaviourRow();
    for (auto [column, value] : {std::pair("Tasks_Completed_Correctly", 9),
                                 {"Tasks_Failed", 2},
                                 {"Num_Of_Timeouts", 1},
                                 {"Num_Of_Tasks_Attempted", 12},
                                 {"Num_Of_Tasks_Switches", 9}})
        EXPECT_EQ(row[column].AsInt(), value) << column;
    EXPECT_THAT(row["Overall_Time"].ToText(), testing::HasSubstr("90.00"));
}

TEST_F(TwinvoTest, ALastMomentAnswerCountsAndNoTaskFollowsIt) {
    BeginWith(1, "Stroop");
    WaitForSecond(89.75f);
    // Counted before the answer, so that a task dealt after it would show as one more.
    const size_t started = Values(TASKSTART).size();
    Answer(0, true);
    UntilShown("ContinueButton");
    EXPECT_THAT(Values(NUMCORRECT), ElementsAre(1));
    EXPECT_EQ(Values(TASKSTART).size(), started);
}

TEST_F(TwinvoTest, ShellsTakeATapOnlyAfterTheirSwapsAndTheEyeCanFollowThePearl) {
    // Difficulty 4: three swaps of 0.87 s.
    BeginWith(3, "ShellGame");
    EXPECT_THAT(Values(ITEMREMEMBERMUTLI), ElementsAre(3, 3));
    const auto shells = Task<Game_Twinvo_Shell>(0)->Shells;
    // The pearl starts under this shell, and the tap at the end relies on it.
    Ref<Object> followed = shells[1];
    while (Clock::Now() - TheGame()->c_startTime < 7) {
        const Vec2 seen = followed->at;
        // Until second 5 the shells on the other side are tapped while they swap, and no result
        // may come of it. After that only frames are run.
        Clock::Now() - TheGame()->c_startTime < 5 ? TapAt(PlaceOf(Task<Game_Twinvo_Shell>(1)->Shells[0])) : RunFrames();
        // Follows the shell as an eye would, by taking the one nearest to where it was last seen.
        // This works only while a shell moves less in one frame than the distance to its
        // neighbours.
        followed = std::ranges::min(shells, {}, [&](const auto& shell) { return glm::distance(shell->at, seen); });
    }
    EXPECT_THAT(Values(TASKRESULT), IsEmpty());
    Tap(followed);
    Wait(0.6f);
    EXPECT_THAT(Values(TASKRESULT), ElementsAre(0));
}

TEST_F(TwinvoTest, TwoFingersSolveTwoMazesAtOnceButNoneCrossesAHedge) {
    BeginWith(7, "Maze");
    const auto first = Task<Game_Twinvo_Maze>(0);
    // The straight line between the gates runs through hedges, so the maze must still be unsolved
    // after it.
    Swipe(TwinvoMoves::PlaceOf(*this, first, first->grid.StartPos),
          TwinvoMoves::PlaceOf(*this, first, first->grid.EndPos));
    ASSERT_TRUE(first->Running);

    std::array<std::vector<Vec2>, 2> strokes;
    for (int side : {0, 1}) {
        const auto maze = Task<Game_Twinvo_Maze>(side);
        MazeGrid unwalked = maze->grid;
        // Cuts the copied path back to the start, so that WayOut plans from there and not from
        // where the swipe ended.
        unwalked.path.resize(1);
        // The finger has to begin where the path now ends. If the swipe has left the path A, B, C,
        // the stroke goes C, B, A and then takes the way out from A.
        std::vector<MazeGrid::Cell> cells(maze->grid.path.rbegin(), maze->grid.path.rend());
        for (MazeGrid::Cell cell : TwinvoMoves::WayOut(unwalked)) cells.push_back(cell);
        for (MazeGrid::Cell cell : cells) strokes[side].push_back(TwinvoMoves::PlaceOf(*this, maze, cell));
        Press(strokes[side][0], side);
    }
    // Both fingers advance by one cell in turn, and the one with the shorter stroke rests at its
    // end.
    for (size_t step = 1; step < std::max(strokes[0].size(), strokes[1].size()); ++step) {
        for (int side : {0, 1}) {
            if (step < strokes[side].size()) Move(strokes[side][step], side);
        }
    }
    EXPECT_THAT(Values(TASKRESULT), ElementsAre(0, 0));
    EXPECT_THAT(Values(MAZE_SIZE), ElementsAre(7, 7));
}

TEST_F(TwinvoTest, AnEscapedBubbleIsATimeOutUnlessOneWasPopped) {
    BeginWith(1, "Bubbles");
    ExpectHidden("TimeBar");
    Answer(1, true);
    WaitUntil([&] { return Values(TASKRESULT).size() == 2; }, "two escapes");
    EXPECT_THAT(Values(TASKID), ElementsAre(0, 1));
    // On the left nothing was popped, so the escape is a timeout, 2. On the right one bubble was
    // popped before, so it is a failure, 1.
    EXPECT_THAT(Values(TASKRESULT), ElementsAre(2, 1));
}

TEST_F(TwinvoTest, AKeyTappedAgainIsIgnoredAndOneOutOfOrderFails) {
    BeginWith(1, "NumberSort");
    const auto sort = Task<Game_Twinvo_Sort>(0);
    // Items holds the numbers in the order they must be tapped, shown the order they lie on the
    // keys. This finds the key that comes first.
    const auto lowest = std::ranges::find(sort->deal.shown, sort->deal.Items[0]) - sort->deal.shown.begin();
    for (int tap = 0; tap < 2; ++tap) Tap(sort->keys[lowest]->object);
    EXPECT_THAT(Values(CLICKDOWN_1), ElementsAre(1));
    EXPECT_THAT(Values(TASKRESULT), IsEmpty());
    Answer(0, false);
    EXPECT_THAT(Values(TASKRESULT), ElementsAre(1));
    ExpectText("-50");
    Wait(0.9f);
    EXPECT_FALSE(ShowsText("-50"));
}

TEST_F(TwinvoTest, ATapOnAnEndedTaskDoesNotReachTheOneBehindIt) {
    BeginWith(1, "Maths");
    const auto first = Task(0);
    Answer(0, true);
    WaitUntil([&] { return Task(0) != first; }, "the next task");
    // The next task has only just appeared, so this touch must be ignored: it may have been meant
    // for the one before. The same touch counts 0.3 s later.
    Answer(0, false);
    EXPECT_THAT(Values(TASKRESULT), ElementsAre(0));
    Wait(0.3f);
    Answer(0, false);
    EXPECT_THAT(Values(TASKRESULT), ElementsAre(0, 1));
}

TEST_F(TwinvoTest, AMistakeDoesNotTellTheRightAnswer) {
    BeginWith(1, "Maths");
    // Kept from before the answer, because the panel may move on to another task while the test
    // waits.
    const auto missed = Task<Game_Twinvo_Choice>(0);
    Answer(0, false);
    Wait(0.3f);
    // The comparison serves as an index: it is 1 if the right key is 0, and 0 otherwise. So it
    // picks a wrong key whichever one is right.
    EXPECT_TRUE(missed->keys[missed->Answer == 0]->ring->object->IsShown());
    EXPECT_FALSE(missed->keys[missed->Answer]->ring->object->IsShown());
}

TEST_F(TwinvoTest, NoTwoWordsReadAlikeInAnyLanguage) {
    for (int language = static_cast<int>(Language::EN); language <= static_cast<int>(Language::TR); ++language) {
        TextHandler::instance->SetLanguage(static_cast<Language>(language));
        // Begun anew for each language, as words need to differ only within one. ORANGE is put in
        // first, so a listed word that reads the same fails too.
        std::set<std::string> seen = {Localized("ORANGE")};
        for (const auto& category : OddWords::Words) {
            for (const std::string& key : category) EXPECT_TRUE(seen.insert(Localized(key)).second) << key;
        }
    }
}

TEST_F(TwinvoTest, TheTutorialDemonstratesEachKindOnRequestAndStopsOnBack) {
    OpenLevel(1);
    UntilText("learn more", 150);
    Play("wait 1 \n tap Kind0 \n wait 3 \n expect hidden BackButton");
    for (int kind = 0; kind < 7; ++kind) {
        Tap("Kind" + std::to_string(kind));
        Play("until text Tap back \n tap BackButton \n wait 1.5 \n expect hidden BackButton");
    }
    // Goes back in the middle of a demonstration and then waits long enough for its next text,
    // which would appear if it were still running.
    Play("tap Kind6 \n until text Sort the \n tap BackButton \n wait 6.5");
    EXPECT_FALSE(ShowsText("By tapping"));
    Play("tap CloseHelpButton \n wait 1 \n tap HelpButton \n until text two tasks \n expect shown GreyArea");
    ExpectHidden("Selection");
}

}  // namespace
