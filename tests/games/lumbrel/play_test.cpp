/*
 * Checks a game in which chains of dots shown on one board are drawn with a finger on a second
 * board that may be turned or mirrored. The first tests need no running game: they deal patterns,
 * cut a table row and feed timed presses and reaches to a DotTracing. The others open a level
 * through the fixture, send touches once the game takes strokes, and then read scores, tracked
 * events, texts and disc scales. Touches aim either at the player's own disc for a pattern dot or
 * at a place worked out from the upright pattern.
 */
#include <gmock/gmock.h>

#include <ranges>
#include <set>

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/score/score_panel.h"
#include "gameframework/tables/game_table.h"
#include "games/spatial/lumbrel/board/dot_board.h"
#include "games/spatial/lumbrel/game_spatial_connection_2.h"
#include "games/spatial/lumbrel/lumbrel_row.h"
#include "headband/eeg_handler.h"
#include "tests/games/game_fixture.h"

namespace {

using enum TrackEventType;
using testing::ElementsAre;

// Walks the chains of one deal with a single set for all lines, so a dot used twice within a line
// fails just like one shared by two lines. A failed ASSERT returns from this helper alone, so a
// caller that loops has to look for the fatal failure itself.
void ExpectChainsThatShareNoDot(int side, const std::vector<int>& links) {
    const DotPattern pattern = DotPattern::Deal(side, links);
    std::set<std::pair<int, int>> seen;
    for (size_t line = 0; line < links.size(); ++line) {
        const DotChain& dots = pattern.lines.at(line).dots;
        // A line of n links joins n + 1 dots, so 8 links need 9 dots.
        ASSERT_EQ(std::ssize(dots), links[line] + 1);
        for (size_t i = 0; i < dots.size(); ++i) {
            ASSERT_TRUE(seen.emplace(dots[i].x, dots[i].y).second);
            ASSERT_TRUE(std::min(dots[i].x, dots[i].y) >= 0 && std::max(dots[i].x, dots[i].y) < side);
            // Neighbours lie one step apart along a row or a column; a diagonal step has length
            // 1.41 and fails. The check for i == 0 comes first, so that no dot before the first is
            // read.
            ASSERT_TRUE(i == 0 || glm::length(Vec2(dots[i] - dots[i - 1])) == 1);
        }
    }
}

TEST(LumbrelPatternTest, EveryRowDealsChainsOfItsLengthsThatShareNoDot) {
    for (const TableRow& row : GameTable::ReadNumbers("games/spatial/lumbrel/levels.csv", LumbrelRow::Check)) {
        std::vector<int> links;
        // The link counts stand in successive columns from LINKS on, one for each line, and
        // columns beyond the number of lines are left unread.
        for (int i = 0; i < row.Whole(LumbrelRow::LINES); ++i) links.push_back(row.Whole(LumbrelRow::LINKS + i));
        // One good deal proves little where deals differ, so each row is dealt 20 times. The
        // wrapper in the body ends the test at the first bad deal, which the helper's own return
        // would not do.
        for (int deal = 0; deal < 20; ++deal)
            ASSERT_NO_FATAL_FAILURE(ExpectChainsThatShareNoDot(row.Whole(LumbrelRow::SIDE), links));
    }
}

// Lines of 8 and 6 links take 9 + 7 = 16 dots, which is the whole 4 by 4 board, so the dealing
// must succeed with no dot to spare.
TEST(LumbrelPatternTest, LinesThatNoRandomWalkIsLongEnoughForAreStillDealt) { ExpectChainsThatShareNoDot(4, {8, 6}); }

TEST(LumbrelPatternTest, ARowThatAsksForTooMuchIsCutToWhatItsBoardHolds) {
    TableRow row("greedy", {1, 1, 5, 3, 9, 9, 9, 9, 0.3f, 70, 50, 60});
    // Check corrects the row in place. The three lines that remain, with 2, 1 and 1 links, take 3
    // + 2 + 2 = 7 dots.
    LumbrelRow::Check(row);
    EXPECT_EQ(row.Whole(LumbrelRow::LINES), 3);
    EXPECT_THAT((std::array{row[LumbrelRow::LINKS], row[LumbrelRow::LINKS + 1], row[LumbrelRow::LINKS + 2]}),
                ElementsAre(2, 1, 1));
}

TEST(LumbrelPatternTest, UpRightDownIsTwoRightTurns) {
    // With y growing upwards the steps are up, up, right, down. The straight step counts as no
    // turn, up to right is the first right turn and right to down the second.
    const DotPattern pattern{3, {{{{0, 0}, {0, 1}, {0, 2}, {1, 2}, {1, 1}}, {}}}};
    EXPECT_EQ(pattern.RightTurns(), 2);
    EXPECT_EQ(pattern.LeftTurns(), 0);
}

// One line of four links is drawn in two strokes, two links from each end. The times passed in are
// made up, so bonuses and drawing time can be checked exactly without a clock.
TEST(LumbrelTracingTest, ALineDrawnFromBothEndsKeepsItsFirstStrokesShareAndStartsANewCombo) {
    using Kind = DotTracing::Step::Kind;
    DotTracing tracing;
    tracing.Begin({3, {{{{0, 0}, {1, 0}, {2, 0}, {2, 1}, {2, 2}}, {}}}}, 0.3f);
    // A stroke may begin at an end of a line, and this dot lies between the ends.
    EXPECT_EQ(tracing.Press({1, 0}, 0).kind, Kind::Wrong);
    tracing.Press({0, 0}, 1);
    EXPECT_EQ(tracing.Reach({1, 0}, 1).comboBonus, 0);
    // Sliding back over a dot that is already linked neither undoes the link nor breaks the combo,
    // as the bonus of 10 for the next link shows.
    EXPECT_EQ(tracing.Reach({0, 0}, 1).kind, Kind::Nothing);
    EXPECT_EQ(tracing.Reach({2, 0}, 1).comboBonus, 10);
    tracing.Release(1.5f);

    tracing.Press({2, 2}, 2);
    // Lifting the finger ended the combo, so the first link of the second stroke earns no bonus
    // again.
    EXPECT_EQ(tracing.Reach({2, 1}, 2).comboBonus, 0);
    // The wrong dot doesn't end the stroke: the next reach still links without a new press, but
    // its two bonuses sum to zero.
    EXPECT_EQ(tracing.Reach({1, 1}, 2).kind, Kind::Wrong);
    const DotTracing::Step last = tracing.Reach({2, 0}, 2.25f);
    EXPECT_TRUE(last.endsLine && tracing.IsComplete());
    EXPECT_EQ(last.comboBonus + last.speedBonus, 0);
    // The share counts what the first stroke managed, 2 links of 4. The links of the second stroke
    // complete the line without raising it.
    EXPECT_EQ(tracing.CompletePercent(), 50);
    // Only the time with the finger down counts: 1 to 1.5 gives 0.5 and 2 to 2.25 gives 0.25. The
    // pause between the strokes is left out.
    EXPECT_EQ(tracing.timetakentoDraw, 0.75f);
}

// Presses and releases an end of each line before drawing it. Were that tap taken for the line's
// first stroke, the line would lose its share and the percentage would fall below 100.
TEST(LumbrelTracingTest, NeitherATapOnItsEndNorTheRoundBeforeCostsALineItsShare) {
    DotTracing tracing;
    std::vector<DotPattern::Line> lines;
    for (int row = 0; row < 4; ++row) lines.push_back({{{0, row}, {1, row}}, {}});
    tracing.Begin({4, lines}, 0.3f);
    for (const DotPattern::Line& line : lines) {
        tracing.Press(line.dots[0], 0);
        tracing.Release(0);
        tracing.Press(line.dots[0], 0);
        tracing.Reach(line.dots[1], 0);
    }
    EXPECT_EQ(tracing.CompletePercent(), 100);

    // The same object is used for a second round on purpose: Begin must forget the strokes of the
    // first. The reach to a dot off the line on the way must not lower the share either.
    tracing.Begin({4, {lines[0]}}, 0.3f);
    tracing.Press({0, 0}, 0);
    tracing.Reach({3, 3}, 0);
    tracing.Reach({1, 0}, 0);
    EXPECT_EQ(tracing.CompletePercent(), 100);
}

// Runs the game itself and adds two helpers, one for where to touch and one for whether a disc
// throbs. In the first round of level 1 the pattern is the column {1, 0} to {1, 2}, while the
// player's board is turned by a quarter, so the tests draw it along the row {0, 1} to {2, 1}.
class LumbrelTest : public GameFixture<Game_SpatialConnection_2> {
protected:
    LumbrelTest() : GameFixture({2, "lumbrel"}) {}

    /// Where a dot would be on the player's board, were that neither turned nor mirrored.
    Vec2 Upright(BoardDot dot) {
        // Takes the dot's offset from the centre of the answer board, which stays upright, and
        // adds it to the centre of the player's board. This fits as long as both boards are drawn
        // at the same size.
        const Ref<DotBoard> pattern = TheGame()->answerboard;
        return PlaceOf(pattern->Disc(dot)->object) - PlaceOf(pattern->object) + PlaceOf(TheGame()->playerboard->object);
    }

    /// While an end would throb once.
    float LargestScaleOf(Ref<Object> disc) {
        float largest = 0;
        // The end time is fixed once, and a frame runs after each sample, so the peak of a throb
        // is caught wherever in its cycle the call begins. A disc at rest gives 1.
        for (const float end = Clock::RealNow() + 1; Clock::RealNow() < end; RunFrames())
            largest = std::max(largest, disc->scale.x);
        return largest;
    }
};

TEST_F(LumbrelTest, TheFirstRoundBeginsWithPlayAndAStrokeOfOneFrameScoresInFull) {
    OpenLevel(1);
    Play("wait 1 \n tap CloseHelpButton \n wait 1 \n tap PlayButton \n wait 20");
    EXPECT_EQ(TheGame()->g_gameObj->Get<OpacityGroup>()->alpha, 1);
    // This stroke comes before the wait for takesStrokes, and the totals below have room for a
    // single stroke, so it must not count.
    Swipe(Upright({0, 1}), Upright({2, 1}));
    WaitUntil([&] { return TheGame()->takesStrokes; }, "play");
    // With a duration of 0 the finger is never seen on the middle dot {1, 1}; the full score shows
    // that the dots passed between two positions are linked as well.
    Swipe(Upright({0, 1}), Upright({2, 1}), 0);

    EXPECT_EQ(TheGame()->sessionScore, 155);
    EXPECT_THAT(Values(ORIENTATION), ElementsAre(5));
    EXPECT_THAT(Values(GAMESCORE_EEG), ElementsAre(100));
    EXPECT_THAT(Values(TIMETAKEN), ElementsAre(testing::Lt(500)));
    EXPECT_EQ(TheGame()->banner->countdownText->text, "Perfect round!");
    // Once the round is over the player's board turns upright, and the wait gives it time to do
    // so.
    Wait(0.7f);
    EXPECT_EQ(TheGame()->playerboard->turned->rotation, 0);
}

TEST_F(LumbrelTest, OneFingerMayFollowThePatternWhileAnotherDraws) {
    BeginLevel(1);
    const auto onPattern = [](BoardDot dot) { return TheGame()->answerboard->Disc(dot)->object; };
    // The second argument is the finger. Finger 1 stays down on the answer board while the default
    // finger draws, and the score must equal that of a stroke made alone.
    Press(PlaceOf(onPattern({1, 0})), 1);
    Move(PlaceOf(onPattern({1, 1})), 1);
    Swipe(Upright({0, 1}), Upright({2, 1}));
    EXPECT_EQ(TheGame()->sessionScore, 155);
}

TEST_F(LumbrelTest, ALinksPointsShowAtItsDotBetweenItsBonuses) {
    BeginLevel(1);
    const Vec2 dot = Upright({2, 1});
    Swipe(Upright({0, 1}), dot, 0);
    ExpectText("+70");
    // The three texts are compared after they have had time to move to their places. The order
    // along y is what keeps the points between the two bonuses.
    Wait(0.6f);
    const Vec2 combo = PlaceOf(TheGame()->g_comboText->object);
    const Vec2 points = PlaceOf(TheGame()->g_scoreText->object);
    const Vec2 speed = PlaceOf(TheGame()->g_speedText->object);
    for (const Vec2& text : {combo, points, speed}) EXPECT_LT(glm::distance(text, dot), 100);
    EXPECT_TRUE(combo.y < points.y && points.y < speed.y);
    ExpectText("x2 Combo!");
    ExpectText("Speed bonus");
}

TEST_F(LumbrelTest, OnlyTheLightBoardMarksWhereALineEnds) {
    BeginLevel(1);
    // {1, 0} is an end of the first round's line, so its disc has a Core on both boards, shown on
    // one and hidden on the other.
    const auto isMarked = [](Ref<DotBoard> board) { return board->Disc({1, 0})->object->Find("Core")->IsShown(); };
    EXPECT_TRUE(isMarked(TheGame()->answerboard));
    EXPECT_FALSE(isMarked(TheGame()->playerboard));
}

TEST_F(LumbrelTest, AStartAtAMiddleDotCostsPointsAndShowsTheEndsWithoutACross) {
    BeginLevel(1);
    // The middle dot keeps its place however the board is turned, so this tap surely hits a dot
    // that is on the line but is no end.
    TapAt(Upright({1, 1}));
    EXPECT_EQ(Values(WRONGANS).size(), 1u);
    ExpectHidden("AnswerMark");
    EXPECT_GT(TheGame()->answerboard->Disc({1, 0})->object->scale.x, 1);
    EXPECT_GT(TheGame()->answerboard->Disc({1, 2})->object->scale.x, 1);
}

// Draws the first link and lifts the finger, which leaves the line open at dot 1. From then on
// that disc must throb, also after refused taps on other dots, until a press on it takes the line
// up again.
TEST_F(LumbrelTest, WhoLiftsTheFingerInMidLineIsShownWhereItGoesOnUntilItDoes) {
    BeginLevel(2);
    const DotChain dots = TheGame()->tracing.pattern.lines[0].dots;
    // Disc takes the dot's position in the pattern and the object gives its place on screen, so
    // turning or mirroring needs no sums here.
    const auto discOf = [&](int i) { return TheGame()->playerboard->Disc(dots[i])->object; };
    const auto expectThrob = [&] {
        Play("wait 0.3 \n expect text Go on from its open end");
        EXPECT_GT(LargestScaleOf(discOf(1)), 1.4f);
        // Both neighbours of the open end must keep still, or the player couldn't tell where to go
        // on. Each measurement runs for a second of its own.
        for (int still : {0, 2}) EXPECT_EQ(LargestScaleOf(discOf(still)), 1);
    };
    Swipe(PlaceOf(discOf(0)), PlaceOf(discOf(1)));
    expectThrob();
    // Stopping in mid line is no mistake and must not be tracked as one.
    EXPECT_THAT(Values(WRONGANS), testing::IsEmpty());
    for (int refused : {2, 0}) {
        TapAt(PlaceOf(discOf(refused)));
        expectThrob();
    }
    TapAt(PlaceOf(discOf(3)));
    expectThrob();

    Press(PlaceOf(discOf(1)));
    Wait(0.5f);
    EXPECT_EQ(discOf(1)->scale.x, 1);
    Move(PlaceOf(discOf(2)));
    Play("wait 0.3 \n expect text One stroke earns more");
}

// Draws by single presses and moves in place of Swipe, so that the hand and the face can be looked
// at while the stroke is still under way. A tap on the middle dot begins no stroke and leaves the
// hand in place.
TEST_F(LumbrelTest, AHandDrawsTheFirstLineUntilAStrokeBeginsAndTheDrawnLineGetsAFace) {
    BeginLevel(1);
    constexpr const char* hand = "PlayerBoard/TapHand";
    constexpr const char* face = "PlayerBoard/CaterpillarFace";
    ExpectShown(hand);
    TapAt(Upright({1, 1}));
    ExpectShown(hand);
    Press(Upright({0, 1}));
    ExpectHidden(hand);
    ExpectHidden(face);
    Move(Upright({1, 1}));
    Move(Upright({2, 1}));
    Release();
    ExpectShown(face);
    WaitUntil([&] { return TheGame()->takesStrokes; }, "the second round");
    ExpectHidden(hand);
    ExpectHidden(face);
}

TEST_F(LumbrelTest, AWrongDotCountsOnceAndOnlyTheRoundsScoreFallsBelowZero) {
    BeginLevel(1);
    // The corner {0, 0} isn't on the line. The second tap on it must add neither an event nor a
    // cost.
    for (int press = 0; press < 2; ++press) TapAt(Upright({0, 0}));
    EXPECT_EQ(TheGame()->sessionScore, 0);
    EXPECT_EQ(Values(WRONGANS).size(), 1u);
    ExpectShown("AnswerMark");
    ExpectText("Not that dot");

    Swipe(Upright({2, 1}), Upright({0, 1}), 1);
    // The session's score stopped at 0 and so shows the full 150 of this slower stroke, while the
    // round's score carries the loss: 150 - 50 = 100.
    EXPECT_EQ(TheGame()->sessionScore, 150);
    EXPECT_THAT(Values(ROUNDSCORE), ElementsAre(100));
    // Half of the accuracy's three quarters, and all of the continuity's quarter.
    EXPECT_THAT(Values(SPATIAL_EEG), ElementsAre(62));
    UntilText("Round complete!");
}

TEST_F(LumbrelTest, ADotOfThePatternThatIsNotNextIsCalledThatAlsoOnceTheFingerIsLifted) {
    BeginLevel(2);
    const DotChain dots = TheGame()->tracing.pattern.lines[0].dots;
    // Calls the game's own stroke methods with pattern dots, without touches. Dot 3 is offered
    // while dot 2 is due, and DrawLineDrag then plays the lifted finger; the message about the
    // wrong dot must outlast it.
    TheGame()->CreateTmpLine(dots[0]);
    for (int dot : {1, 3}) TheGame()->CheckNearestDot(dots[dot]);
    TheGame()->DrawLineDrag();
    Play("wait 0.3 \n expect text isn't the next one");
}

TEST_F(LumbrelTest, TheCaterpillarLooksOutWhereTheStrokeEnds) {
    BeginLevel(2);
    const DotChain dots = TheGame()->tracing.pattern.lines[0].dots;
    TheGame()->CreateTmpLine(dots.back());
    // The last dot has already been taken by CreateTmpLine, so the walk back starts one before it.
    // The stroke ends at the front of the chain, and there the face must be on both boards.
    for (auto dot = dots.rbegin() + 1; dot != dots.rend(); ++dot) TheGame()->CheckNearestDot(*dot);
    Wait(0.1f);
    for (const Ref<DotBoard>& board : {TheGame()->playerboard, TheGame()->answerboard}) {
        const Vec2 head = PlaceOf(board->Disc(dots.front())->object);
        EXPECT_LT(glm::distance(PlaceOf(board->faces[0]->object), head), 1);
    }
}

// Each kind of tap has its own advice: dot 2 lies inside the line, dot 0 is an end. The first real
// link replaces the advice with the usual hint about the board.
TEST_F(LumbrelTest, WhoTapsInPlaceOfDraggingIsToldHowUntilTheNextLink) {
    BeginLevel(2);
    const DotChain dots = TheGame()->tracing.pattern.lines[0].dots;
    const auto placeOf = [&](int i) { return PlaceOf(TheGame()->playerboard->Disc(dots[i])->object); };
    TapAt(placeOf(2));
    Play("wait 0.3 \n expect text inside a line. Drag");
    TapAt(placeOf(0));
    Play("wait 0.3 \n expect text drag from dot to dot");
    Press(placeOf(0));
    Move(placeOf(1));
    Play("wait 0.3 \n expect text It is mirrored");
}

TEST_F(LumbrelTest, TheAssistRightsTheBoardWhileThereIsAttentionAndPaysForRelaxation) {
    BeginLevel(1);
    TheGame()->EEG_active = true;
    TheGame()->EEG_attention = TheGame()->EEG_relaxation = 0.5f;
    Wait(1.1f);
    // The pattern's column is now a column on the player's board too, so the sideways stroke below
    // would miss. Attention is therefore taken away first, and the board given time to turn back.
    EXPECT_EQ(TheGame()->playerboard->turned->rotation, 0);

    TheGame()->EEG_attention = 0;
    Wait(1.1f);
    Swipe(Upright({0, 1}), Upright({2, 1}));
    // Relaxation is still 0.5 and pays 25 for each of the two links on top of the usual 155.
    EXPECT_EQ(TheGame()->sessionScore, 155 + 2 * 25);
}

TEST_F(LumbrelTest, TheAssistTurnsAMirroredBoardOverUnderAMovingFingerAndEnlargesItsGrid) {
    BeginLevel(2);
    const Ref<DotBoard> board = TheGame()->playerboard;
    const Vec2 middle = PlaceOf(board->object);
    Press(middle);
    TheGame()->EEG_active = true;
    TheGame()->EEG_attention = 1;
    // The finger moves by one unit at a time, so the board has to turn over while touches keep
    // coming in, not just while the finger rests.
    for (int frame = 0; frame < 35; ++frame) Move(middle + Vec2(100 + frame, 0));
    Release();

    // The two scales are checked as a product, so it doesn't matter how the enlargement is shared
    // between them. A board left flipped by a negative x scale would fail on the sign.
    EXPECT_NEAR(board->turned->scale.x * board->grid->scale.x, 3, 0.001f);
    EXPECT_EQ(board->sign->object->scale, Vec3(1));
}

TEST_F(LumbrelTest, LevelTwoMirrorsLeftToRightAndThenTopToBottom) {
    BeginLevel(2);
    for (bool leftToRight : {true, false}) {
        WaitUntil([&] { return TheGame()->takesStrokes; }, "the round");
        const DotPattern pattern = TheGame()->tracing.pattern;
        // Gives the place where the player sees a dot. The dot is passed by value and one
        // coordinate is flipped through the reference: on a side of 4, x = 0 becomes 4 - 1 - 0 =
        // 3.
        const auto seen = [&](BoardDot dot) {
            int& flipped = leftToRight ? dot.x : dot.y;
            flipped = pattern.side - 1 - flipped;
            return Upright(dot);
        };
        for (const DotPattern::Line& line : pattern.lines) {
            Press(seen(line.dots[0]));
            for (BoardDot dot : line.dots) Move(seen(dot));
            Release();
        }
    }
    EXPECT_THAT(Values(GAMESCORE_EEG), ElementsAre(100, 100));
    EXPECT_THAT(Values(ORIENTATION), ElementsAre(1, 2));
}

TEST_F(LumbrelTest, TenFaultlessRoundsScoreAHundredAndStoreTheirSeconds) {
    BeginLevel(1);
    Player::PlayLevel(*this, 1);

    EXPECT_EQ(TheGame()->levelScore, 100);
    EXPECT_EQ(TheGame()->c_spatialScore, 100);
    EXPECT_EQ(TheGame()->myscorePanel->components[0].cogValue->text, "100");
    EXPECT_EQ(Progress().level, 2);
    EXPECT_EQ(EEGHandler::instance->grabInterestingGraphRound(1)->back().eventName, "All linked")
        << "no eleventh round";
    // A board of the level's size with half its longest line, in full colour, without a turn, turned by a quarter.
    EXPECT_NEAR(Values(DIFFICULTY_EEG).at(0), 15 + 15 + 10 + 15, 1);
    // The tracked times are whole milliseconds for each round, while the stored row holds seconds
    // for the level, hence the sum and the small tolerance.
    float seconds = 0;
    for (int milliseconds : Values(TIMETAKEN)) seconds += static_cast<float>(milliseconds) / 1000;
    const Json row = BehaviourRow();
    EXPECT_NEAR(std::stof(row["Time_Taken"].AsString()), seconds, 0.05);
    EXPECT_EQ(row["Speed_Bonus"].AsInt(), 10);
    // The first link of a stroke makes no combo, so ten rounds of one stroke have ten combos fewer
    // than links.
    EXPECT_EQ(row["Total_Combos"].AsInt(), row["Correct_Links"].AsInt() - 10);
}

TEST_F(LumbrelTest, TheSessionsEndCutsAStrokeShortAndCountsWhatIsDrawn) {
    BeginLevel(7);
    while (Values(ROUNDEND).size() < 8) Player::PlayLevel(*this, 1, 1);
    WaitUntil([&] { return TheGame()->takesStrokes; }, "the ninth round");
    const DotChain dots = TheGame()->tracing.pattern.lines[0].dots;
    const auto placeOf = [&](int i) { return PlaceOf(TheGame()->playerboard->Disc(dots[i])->object); };
    Press(placeOf(0));
    Move(placeOf(1));
    const int points = TheGame()->sessionScore;
    // Moves the start back by the whole session length, so that time runs out in mid stroke
    // without a long wait. Points are read before this, because the later move to dot 2 must add
    // none.
    TheGame()->c_startTime -= Game::GAMEOVER_TIME;
    Wait(0.2f);
    Move(placeOf(2));
    Release();
    Play("until text Level passed");
    // The line is left open at dot 1, which would throb during play but must be still once the
    // level is over.
    EXPECT_EQ(LargestScaleOf(TheGame()->playerboard->Disc(dots[1])->object), 1);
    Play("until shown ContinueButton");
    EXPECT_EQ(TheGame()->sessionScore, points);
    EXPECT_GT(TheGame()->gameScore, 80);
    EXPECT_LT(TheGame()->c_spatialScore, 90);
    // The strokes that finished their lines in the eight earlier rounds leave no such event; the
    // one cut short leaves the single one.
    EXPECT_EQ(Values(CLICKUP_1).size(), 1u);
}

TEST_F(LumbrelTest, ALevelWithoutATurnHasNoTurnTermInItsDifficulty) {
    BeginLevel(1);
    for (int round = 0; round < 10; ++round) {
        WaitUntil([&] { return TheGame()->takesStrokes; }, "the round");
        // Replaces the dealt pattern by a straight one once strokes are taken. The side, lines and
        // links give 15 + 15 + 20 = 50, so the score runs from 50 + 15 + 7.6 = 72.6 to 50 + 20 +
        // 7.6 = 77.6, and the bounds lie just outside.
        TheGame()->tracing.Begin(DotPattern::Teaching(1, 3, 2), 0.3f);
        Swipe(PlaceOf(TheGame()->playerboard->Disc({1, 0})->object),
              PlaceOf(TheGame()->playerboard->Disc({1, 2})->object));
    }
    WaitUntil([&] { return !TheGame()->gameOngoing; }, "the level's end");
    // The side, the lines and the links in full, 15 for a quarter turn of the board or 20 for a half, and 7.6 for dots
    // that are paler in later rounds.
    EXPECT_THAT(TheGame()->difficultyScore, testing::AllOf(testing::Gt(72.5f), testing::Lt(77.7f)));
}

TEST_F(LumbrelTest, TheFirstRoundTellsOfItsBoardBeforeItsStartAndLaterOnesAfter) {
    BeginLevel(1);
    Swipe(Upright({0, 1}), Upright({2, 1}));
    WaitUntil([&] { return TheGame()->takesStrokes; }, "the second round");

    std::vector<TrackEventType> types;
    for (const TrackEvent& event : TheGame()->gameEvent) types.push_back(event.c_event);
    // The grouping is for the reader; the lists are joined and compared as one sequence, so order
    // and repeats count. The first round has ORIENTATION before ROUNDSTART, the second has it
    // after. CORRECTANS stands twice for the two links.
    const std::vector<std::vector<TrackEventType>> stretches = {
        {STARTGAME, CURRENTLVL, MATRIXSIZE, GUIDINGDOTS, LINESAMT, TOTALLENGTH, LUMBREL, NOTLUMBREL, ORIENTATION},
        {NUMOFNEGATIVE, NUMOFPOSITVE, ROUNDNUM, ROUNDSTART, CLICKDOWN_1, CORRECTANS, CORRECTANS},
        {GAMESCORE_EEG, SPATIAL_EEG, ATTENTION_EEG, MEMORY_EEG, DECISION_EEG, MULTITASK_EEG, CONTINUECOMPLETION},
        {CORRECTDOTPERROUND, WRONGDOTPERROUND, ROUNDSCORE, TIMETAKENTODRAW, ROUNDEND, TIMETAKEN},
        {CURRENTLVL, MATRIXSIZE, GUIDINGDOTS, ROUNDNUM, ROUNDSTART, TOTALLENGTH, LUMBREL, NOTLUMBREL, LINESAMT},
        {NUMOFNEGATIVE, NUMOFPOSITVE, ORIENTATION}};
    const auto expected = stretches | std::views::join;
    EXPECT_EQ(types, std::vector(expected.begin(), expected.end()));
}

// The line runs {1, 2}, {2, 2}, {2, 1}. A tap on its middle dot and strokes the wrong way bring
// the colour hint, half the line brings the one about the open end, and a stroke from the other
// end completes it. The second showing must start afresh.
TEST_F(LumbrelTest, TheTutorialHintsAndWaitsForTheLineAtEachShowing) {
    OpenLevel(1);
    for (int showing = 0; showing < 2; ++showing) {
        Play(
            "wait 60 \n until text Good luck \n wait 3.5 \n tap Stage/Boards/AnswerBoard \n until text bottom board \n "
            "wait 2");
        const Ref<DotBoard> board = Shown("Stage/Boards/PlayerBoard")->Get<DotBoard>();
        const auto placeOf = [&](BoardDot dot) { return PlaceOf(board->Disc(dot)->object); };
        TapAt(placeOf({2, 2}));
        Play("until text Use the color \n wait 2.5");
        for (int stroke = 0; stroke < 2; ++stroke) {
            Swipe(placeOf({1, 2}), placeOf({0, 2}));
            Play("wait 0.3 \n expect text Use the color \n wait 2.5");
        }
        Swipe(placeOf({1, 2}), placeOf({2, 2}));
        Play("wait 2 \n expect text Go on from its open end");
        Swipe(placeOf({1, 2}), placeOf({2, 2}));
        Play("wait 2 \n expect text Go on from its open end");
        Swipe(placeOf({2, 1}), placeOf({2, 2}));
        Play("until text to continue \n tap CloseHelpButton \n wait 1 \n tap HelpButton");
    }
}

TEST_F(LumbrelTest, ATutorialThatWasLeftInMidLineBeginsAgainWithAStillBoard) {
    OpenLevel(1);
    Play("wait 60 \n until text Good luck \n wait 3.5");
    const Ref<DotBoard> board = Shown("Stage/Boards/PlayerBoard")->Get<DotBoard>();
    const Ref<Object> end = board->Disc({2, 2})->object;
    Swipe(PlaceOf(board->Disc({1, 2})->object), PlaceOf(end));
    EXPECT_GT(LargestScaleOf(end), 1.4f);
    Play("tap CloseHelpButton \n wait 1 \n tap HelpButton \n until text Memorize");
    // The same disc that throbbed in the first showing is measured again, so a throb carried over
    // into the new showing would be seen.
    EXPECT_EQ(LargestScaleOf(end), 1);
}

}  // namespace
