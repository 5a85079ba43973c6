/*
 * Plays the calendar game in its real scene and checks what a player sees, scores and has
 * recorded. Two tests call the rules directly. The others share a fixture that sets the date, and
 * they open a level, may swap the dealt appointments, and press the ready button to end the
 * reading phase. After that a test drags chips onto days or rewrites entries of the running game's
 * taskList, then reads the score, the calendar page or the tracked events. A new deal has to come
 * before Ready, because the list is what the player reads until then.
 */
#include <gmock/gmock.h>

#include <set>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/feedback/play_card.h"
#include "games/decision/calendro/board/appointment_list.h"
#include "games/decision/calendro/board/game_calendro_task_button.h"
#include "games/decision/calendro/board/wall_calendar.h"
#include "games/decision/calendro/game_calendro.h"
#include "tests/games/game_fixture.h"
#include "tests/players/calendro_player.h"

namespace {

using enum TrackEventType;
using testing::ElementsAre;

TEST(CalendroRulesTest, AMonthTakesAsManyRowsAsItsDaysNeed) {
    // Weeks begin on Sunday. February 2026 starts on one, so its 28 days fill 4 rows exactly.
    // August starts on a Saturday: 6 empty cells and 31 days make 37, which needs 6 rows.
    EXPECT_EQ(MonthData(2026, 2).Rows(), 4);
    EXPECT_EQ(MonthData(2026, 8).Rows(), 6);
    // Cells count from 0. 1 February 2028 is a Tuesday and so in cell 2, which puts day 29 in cell
    // 30; the cells before and after the month give 0.
    const MonthData leap(2028, 2);
    EXPECT_THAT((std::array{leap.DayInCell(1), leap.DayInCell(2), leap.DayInCell(30), leap.DayInCell(31)}),
                ElementsAre(0, 1, 29, 0));
}

TEST(CalendroRulesTest, EveryDealHasRealDatesAndNoTwoAppointmentsThatReadAlike) {
    // So many that one sex runs out of names.
    for (int deal = 0; deal < 3000; ++deal) {
        std::set<std::tuple<int, int, bool>> texts;
        // The deals take turns through lists of 1 to 24 appointments.
        for (const TaskData& task : TaskData::Deal(deal % 24 + 1, 2026, true, 1)) {
            ASSERT_TRUE(DateTime::IsValidDate(2026, task.i_monthNum, task.i_dateNum));
            ASSERT_THAT(task.i_priority, testing::AllOf(testing::Ge(1), testing::Le(3)));
            ASSERT_LE(task.name, 15);
            // With a name, two texts differ by name and sex, so the kind is masked as -1. Without
            // one (0) the kind alone tells them apart. emplace gives false for a key that is
            // already in the set.
            ASSERT_TRUE(texts.emplace(task.name ? -1 : task.kind, task.name, task.name && task.b_otherMale).second);
        }
    }
}

class CalendroTest : public GameFixture<Game_Calendro> {
protected:
    // The date lies in 2026, the year for which the tests deal appointments.
    CalendroTest() : GameFixture({17, "calendro"}) { Play("date 2026-03-02 12:00"); }

    /// Other appointments for the round that has begun, before they are read.
    static void Deal(int count) {
        TheGame()->taskList = TaskData::Deal(count, 2026, true, 1);
        TheGame()->list->Open(TheGame()->taskList);
    }

    void Ready() { Play("until shown ReadyButton \n wait 0.5 \n tap ReadyButton \n wait 0.5"); }

    /// Gives the points that it brought. A wrong answer is the same day of another month.
    int Place(int chip, bool right = true) {
        // A copy, because the chip may hold another appointment by the time this one has been
        // scored.
        const TaskData task = TheGame()->taskList[TheGame()->chips[chip]->task];
        const int before = TheGame()->sessionScore;
        // October and December both have 31 days, so the wrong month has the same day too: 31
        // January goes to 31 October, and 31 October to 31 December.
        right ? PlaceAppointment(*this, chip, task.i_monthNum, task.i_dateNum)
              : PlaceAppointment(*this, chip, task.i_monthNum == 10 ? 12 : 10, task.i_dateNum);
        Wait(5.3f);
        return TheGame()->sessionScore - before;
    }
};

TEST_F(CalendroTest, PrioritiesRaiseGainAndLossAndThreeOfFourIsAGoodRound) {
    BeginLevel(10);
    Deal(4);
    Ready();
    // Fixes the priorities whatever was dealt: chip 0 is LOW and loses 75 when wrong, while chip 1
    // (HIGH) gains 270, chip 2 (MEDIUM) 170 and chip 3 (NONE) 70.
    for (int i = 0; auto priority : {TaskData::LOW, TaskData::HIGH, TaskData::MEDIUM, TaskData::NONE})
        TheGame()->taskList[i++].i_priority = priority;
    EXPECT_EQ(Place(1), 270);
    EXPECT_EQ(Place(0, false), -75);
    EXPECT_EQ(Place(2), 170);
    EXPECT_EQ(Place(3), 70);
    Play("expect text Good job \n until text 10-2");
    // Answers are recorded in the order of placing, chips 1, 0, 2, 3, so the wrong one comes
    // second.
    EXPECT_THAT(Values(CLICKUP_1), ElementsAre(1, 0, 1, 1));
}

TEST_F(CalendroTest, AWeakRoundRepeatsItsStepAndTheNextBeginsInJanuary) {
    BeginLevel(1);
    Ready();
    // A card that is let go away from the days gives no answer and can still be placed.
    Drag(Shown("Chip0"), Shown("Footnote"));
    EXPECT_THAT(Values(CLICKUP_1), ElementsAre());
    EXPECT_EQ(Place(0, false), 0);
    ExpectText("Try again");
    Ready();
    ExpectText("1-1");
    // The wrong answer turned the page to October or December, so the repeated round has to turn
    // it back.
    for (const auto& day : TheGame()->calendar->days) EXPECT_EQ(day->i_monthNum, 1);
}

TEST_F(CalendroTest, TheInstructionOverTheNotesHasItsPillBehindIt) {
    BeginLevel(1);
    UntilShown("ReadyButton");
    Wait(0.5f);
    const Ref<Instruction> line = TheGame()->listInstruction;
    // The box must be wider than its text, or no pill would show at the sides.
    EXPECT_GT(line->object->MeasuredSize().x, line->label->PreferredSize().x);
}

TEST_F(CalendroTest, AnyMonthIsOneTapAwayAndTheStripFollowsAFinger) {
    BeginLevel(1);
    Ready();
    Tap("Month12");
    // One cell is enough to tell the month of the page.
    EXPECT_EQ(TheGame()->calendar->days[10]->i_monthNum, 12);
    Swipe(PlaceOf(Shown("Month12")), PlaceOf(Shown("Month4")), 0.5f);
    Wait(0.5f);
    EXPECT_EQ(TheGame()->calendar->days[10]->i_monthNum, 4);
    EXPECT_NEAR(PlaceOf(Shown("Present")).x, PlaceOf(Shown("Month4")).x, 1);
}

TEST_F(CalendroTest, ACardTurnsThePageWhereItRestsButNotWhereItPassesHoweverSlowly) {
    BeginLevel(1);
    Ready();
    Press(PlaceOf(Shown("Chip0")));
    Move(PlaceOf(Shown("Month11")));
    // Each move comes after 0.2 seconds and starts the rest anew, so 0.6 seconds over the month
    // turn nothing. The 0.4 seconds without a move that follow are enough.
    for (int tremble : {15, -15, 15}) {
        Wait(0.2f);
        Move(PlaceOf(Shown("Month11")) + Vec2(tremble, 0));
    }
    EXPECT_EQ(TheGame()->calendar->days[10]->i_monthNum, 1);
    Wait(0.4f);
    EXPECT_EQ(TheGame()->calendar->days[10]->i_monthNum, 11);
    Release();
    EXPECT_THAT(Values(CLICKUP_1), ElementsAre());

    Tap("Month1");
    // The right day is on the January page. If the slow drag turned a month on its way, 7 January
    // would be gone when the card arrives.
    TheGame()->taskList[0].i_monthNum = 1;
    TheGame()->taskList[0].i_dateNum = 7;
    Swipe(PlaceOf(Shown("Chip0")), PlaceOf(TheGame()->calendar->Day(1, 7)->object), 8);
    EXPECT_THAT(Values(CLICKUP_1), ElementsAre(1));
}

TEST_F(CalendroTest, ASwipeOverTheDaysTurnsOneMonthAndIsNoAnswer) {
    BeginLevel(1);
    Ready();
    const Vec2 middle = PlaceOf(Shown("Page"));
    // From January, two swipes to the left lead to March and one to the right back to February.
    // The last, of 50, is too short to turn the page.
    for (auto [way, month] : {std::pair(-300, 2), {-300, 3}, {300, 2}, {50, 2}}) {
        Swipe(middle, middle + Vec2(way, 0), 0.3f);
        Wait(0.2f);
        EXPECT_EQ(TheGame()->calendar->days[10]->i_monthNum, month);
    }
    EXPECT_THAT(Values(CLICKUP_1), ElementsAre());
}

TEST_F(CalendroTest, ATapOnACardIsNoAnswerButShowsHowToDragIt) {
    BeginLevel(4);
    Ready();
    const Ref<Object> example = TheGame()->dragExample->object;
    secondTapAfter = 0.1f;
    Play("tap Chip0 \n tap Chip1 \n wait 0.3");
    EXPECT_TRUE(example->IsShown());
    secondTapAfter = 0;
    Tap(TheGame()->calendar->Day(1, 15)->object);
    Wait(1.5f);
    EXPECT_FALSE(example->IsShown());
    EXPECT_THAT(Values(CLICKDOWN_1), ElementsAre());
    EXPECT_THAT(Values(CLICKUP_1), ElementsAre());
    Tap("Chip1");
    Press(PlaceOf(Shown("Chip1")));
    // Picking the card up hides the example at once, before the finger lets go.
    EXPECT_FALSE(example->IsShown());
    Release();
}

TEST_F(CalendroTest, AWrongAnswerIsToldTheRightDate) {
    BeginLevel(1);
    Ready();
    // A reference, so that the new date reaches the running game. Day 30 is right in the answer
    // below and only the month is wrong.
    TaskData& task = TheGame()->taskList[0];
    task.i_monthNum = 9;
    task.i_dateNum = 30;
    PlaceAppointment(*this, 0, 1, 30);
    Wait(2.5f);
    ExpectText("SEPT 30");
    ExpectText("You came on JAN 30");
}

TEST_F(CalendroTest, ADayKeepsItsMarkWhileOtherMonthsAreShownAndUntilTheRoundEnds) {
    BeginLevel(4);
    Ready();
    const Ref<WallCalendar> calendar = TheGame()->calendar;
    // Counts the pins on the page that is shown at the moment of the call.
    const auto pins = [&] {
        return std::ranges::count_if(calendar->days, [](auto day) { return day->pin->object->IsShown(); });
    };
    PlaceAppointment(*this, 0, 1, 15);
    Play("wait 5.3 \n tap Month2 \n wait 0.5");
    EXPECT_EQ(pins(), 0);
    Play("tap Month1 \n wait 0.5");
    EXPECT_EQ(pins(), 1);
    EXPECT_TRUE(calendar->Day(1, 15)->pin->object->IsShown());
    Place(1);
    Ready();
    // A new round opens in January, the page of the old mark, so a pin left behind would be
    // counted.
    EXPECT_EQ(pins(), 0);
}

TEST_F(CalendroTest, TenFaultlessRoundsCompleteTheLevelThatWasPlayed) {
    OpenLevel(1);
    Player::PlayLevel(*this, 1);
    // An appointment without a priority brings 70, and the ten rounds have 19 of them together.
    EXPECT_EQ(TheGame()->sessionScore, 19 * 70);
    EXPECT_EQ(Plays(1).size(), 1u);
    EXPECT_THAT(Posts(), testing::IsEmpty());
    EXPECT_EQ(Progress().levelCompleted, 1);
    EXPECT_EQ(Progress().level, 2);
}

TEST_F(CalendroTest, TheNinthAppointmentHasAPageOfItsOwnAndTakesTheFirstFreeChip) {
    BeginLevel(10);
    Deal(9);
    Play("until shown NextPageButton \n wait 0.5 \n tap NextPageButton \n expect hidden NextPageButton");
    // Eight notes fill the first page, which leaves one for the second.
    EXPECT_EQ(std::ranges::count_if(TheGame()->list->notes, [](auto note) { return note->object->IsShown(); }), 1);
    ExpectText(TheGame()->taskList[8].Text());
    Ready();
    // This frees chip 2 for appointment 8, which had no chip until now. The second placing
    // therefore answers that one.
    Place(2);
    EXPECT_EQ(TheGame()->chips[2]->task, 8);
    EXPECT_GT(Place(2), 0);
}

TEST_F(CalendroTest, APageOfTheReviewIsMarkedForItsOwnAppointmentsAlone) {
    BeginLevel(10);
    std::vector<TaskData> tasks = TaskData::Deal(9, 2026, true, 1);
    for (TaskData& task : tasks) task.b_answered = task.b_correct = true;
    // The ninth is on the second page, so its mark must not reach the notes of the first.
    tasks.back().b_correct = false;
    TheGame()->review->Open(tasks);
    Wait(3);
    for (const auto& note : TheGame()->review->notes)
        EXPECT_THAT(note->mark->sign->image, testing::EndsWith("right.svg"));
}

TEST_F(CalendroTest, TheHighlightDarkensOnlyADayThatHasAnAppointment) {
    BeginLevel(1);
    Ready();
    const Ref<Game_Calendro> game = TheGame();
    game->taskList[0].i_monthNum = 1;
    game->taskList[0].i_dateNum = 9;
    game->EEG_active = true;
    game->EEG_attention = 2;
    Wait(1);
    for (const auto& day : game->calendar->days) EXPECT_EQ(day->shade->color.a, day->i_dateNum == 9 ? 0.5f : 0);
}

}  // namespace
