/*
 * Checks the duck-watching game, first on dealt flocks and pick scoring alone and then by playing
 * rounds on screen. A round takes two taps on TapArea, one for each stage of watching, before
 * picks can be made and confirmed. PlayRound finds the answers by comparing how the ducks face
 * before and after, so it also tests that the picture agrees with the dealt flock. Tests of a
 * single step repeat the two taps themselves, because they need the round left open at
 * ConfirmButton.
 */
#include <gmock/gmock.h>

#include <algorithm>
#include <glm/geometric.hpp>

#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "gameframework/helpers/tally.h"
#include "games/memory/pondivar/game_pondivar.h"
#include "games/memory/pondivar/pond/game_pondivar_duck.h"
#include "games/memory/pondivar/pond/question_sign.h"
#include "tests/games/game_fixture.h"

namespace {

using enum TrackEventType;
using testing::ElementsAre;

TEST(FlockTest, EveryDealHasRoomForItsDucksAndAnswersThatFitItsQuestion) {
    int flocksThatFaceOneWay = 0;
    for (int deal = 0; deal < 3000; ++deal) {
        const int kinds = deal % 3 + 1;
        const int watched = deal / 3 % kinds + 1;
        // The deal number runs through the combinations of kinds, watched kinds and ducks. Deal 14
        // gives 3 kinds, 2 of them watched, and max(2, 5) = 5 ducks.
        const int count = std::max(deal / 9 % 12 + 1, 2 * kinds - 1);
        const Flock flock = Flock::Deal(count, kinds, watched);
        ASSERT_EQ(std::ssize(flock.ducks), count);
        ASSERT_EQ(std::ranges::count(flock.watched, true), watched);
        for (int kind = 0; kind < kinds; ++kind) {
            ASSERT_GE(flock.CountOf(kind), 1);
            // Integer division sets the bar: a watched kind with 5 ducks needs more than 1 answer,
            // and one with 1 or 2 ducks needs at least 1. An unwatched kind must stay at or below
            // it.
            ASSERT_EQ(flock.AnswersOf(kind) > flock.CountOf(kind) / 3, flock.watched[kind]);
        }
        const auto left = std::ranges::count(flock.ducks, true, &Flock::Duck::facesLeft);
        // Counts larger flocks, with every kind watched, in which all ducks face the same way.
        // Such deals need only turn up at some point.
        flocksThatFaceOneWay += watched == kinds && count > 2 && (left == 0 || left == count);
        for (const Flock::Duck& duck : flock.ducks) {
            ASSERT_EQ(duck.isAnswer,
                      flock.watched[duck.i_duckType] && duck.b_turn == (flock.question == Flock::Question::Turned));
            for (const Flock::Duck& other : flock.ducks)
                ASSERT_TRUE(&duck == &other || glm::distance(duck.place, other.place) >= 180);
        }
    }
    EXPECT_GT(flocksThatFaceOneWay, 0);
}

TEST(DuckPicksTest, BothAnswersAndOneMoreAmongFourDucks) {
    const Flock flock{.ducks = {{.isAnswer = true}, {.isAnswer = true}, {}, {}}};
    DuckPicks picks(flock);
    for (int duck : {0, 1, 2}) picks.Pick(flock.ducks[duck]);
    // The one wrong pick among four ducks costs 0.075, twice the 0.0375 it costs among eight.
    // Three judgements are right: both answers picked and the fourth duck left alone. Perfect asks
    // only that the answers were found, while exact also rules out extra picks.
    EXPECT_FLOAT_EQ(picks.Memory(), 0.925f);
    EXPECT_EQ(picks.Wrong(), 1);
    EXPECT_EQ(picks.RightJudgements(), 3);
    EXPECT_TRUE(picks.IsPerfect());
    EXPECT_FALSE(picks.IsExact());
}

class PondivarTest : public GameFixture<Game_Pondivar> {
protected:
    PondivarTest() : GameFixture({6, "pondivar"}) {}

    static std::vector<float> Facings() {
        std::vector<float> facings;
        for (size_t i = 0; i < TheGame()->flock.ducks.size(); ++i)
            facings.push_back(TheGame()->duckList[i]->bird->object->scale.x);
        return facings;
    }

    /// Whether the question's picture has ducks of a kind that have turned, or have not.
    static bool PicturedInQuestion(int kind, bool turned) {
        return std::ranges::any_of(TheGame()->questionSign->rows, [&](const QuestionSign::Row& row) {
            // Hidden rows are skipped, since they are no part of the current question. A row shows
            // a turn when its two pictures are mirrored differently.
            return row.after->object->IsShown() &&
                   row.after->image.ends_with(Game_Pondivar_Duck::ImageOf(kind).substr(2)) &&
                   (row.before->object->scale.x != row.after->object->scale.x) == turned;
        });
    }

    /// By what is seen of the ducks and the question, and with so many picks too many.
    void PlayRound(int extraPicks = 0) {
        UntilShown("TapArea");
        // Must be read before the taps that lead to the turning, as it is the only record of how
        // the ducks faced at first.
        const std::vector<float> before = Facings();
        Play("tap TapArea \n until shown TapArea \n tap TapArea \n until shown ConfirmButton \n wait 0.5");
        const bool turnedOnes = !ShowsText("not turned");
        const Flock flock = TheGame()->flock;
        for (int kind = 0; kind < Flock::MAXDUCKTYPE; ++kind)
            EXPECT_EQ(PicturedInQuestion(kind, turnedOnes), flock.watched[kind]);
        for (size_t i = 0; i < before.size(); ++i) {
            // When the question is about ducks that have not turned, turnedOnes is false, so a
            // duck with an unchanged facing makes both sides false and is asked for.
            const bool asked = flock.watched[flock.ducks[i].i_duckType] && (Facings()[i] != before[i]) == turnedOnes;
            // The count drops only at ducks that are not asked for, because the test stops early
            // at the others. With 1 extra, the first such duck is tapped and the next one finds 0
            // left.
            if (asked || extraPicks-- > 0) Tap("Duck" + std::to_string(i));
        }
        Tap("ConfirmButton");
    }
};

TEST_F(PondivarTest, TenExactRoundsScoreAHundredEverywhere) {
    BeginLevel(1);
    for (int round = 0; round < 10; ++round) PlayRound();
    Play("until shown ContinueButton \n expect text 10/10");
    const Ref<Game> game = TheGame();
    EXPECT_THAT((std::array{game->levelScore, game->statistic1, game->statistic2}), testing::Each(100));
    EXPECT_THAT((std::array{game->c_attentionScore, game->c_memoryScore}), testing::Each(100));
    EXPECT_EQ(Values(TIMETAKENREMEMBER).size(), 20u);
    EXPECT_EQ(BehaviourRow()["Correct_Direction_Recall"].AsInt(), 10);
}

TEST_F(PondivarTest, AtTheSessionsEndTheOpenRoundTakesNoMoreAnswersAndCountsNothing) {
    BeginLevel(1);
    for (int round = 0; round < 7; ++round) PlayRound();
    Play("until shown TapArea \n tap TapArea \n until shown TapArea \n tap TapArea \n until shown ConfirmButton");
    // Moving the start back by the whole session length makes time run out at once, with the
    // eighth round still open. Seven exact rounds of ten give 70, and the unfinished one adds no
    // wrong answer.
    TheGame()->c_startTime -= Game::GAMEOVER_TIME;
    Play("wait 0.2 \n expect hidden ConfirmButton \n until text Level passed \n until shown ContinueButton");
    EXPECT_EQ(TheGame()->gameScore, 70);
    EXPECT_EQ(TheGame()->c_memoryScore, 70);
    EXPECT_THAT(Values(NUMWRONG), ElementsAre(0));
}

TEST_F(PondivarTest, EveryWatchedKindIsInTheQuestionsPicture) {
    BeginLevel(6);
    PlayRound();
    EXPECT_EQ(std::ranges::count(TheGame()->flock.watched, true), 2);
}

TEST_F(PondivarTest, AnExtraPickCostsPointsButLeavesTheRoundPerfect) {
    BeginLevel(1);
    for (int round = 0; round < 9; ++round) PlayRound();
    PlayRound(1);
    Play("expect text 1 wrong \n until shown ContinueButton");
    // The extra pick takes 70 off the round: with three answers, 210 becomes 140. The memory
    // expected further down is 99.625 cut to 99, not rounded up.
    EXPECT_EQ(Values(ROUNDSCORE).back(), 70 * Values(NUMOFDUCKTURN).back() - 70);
    EXPECT_EQ(Values(WRONGPERROUND).back(), 1);
    EXPECT_THAT(Values(NUMWRONG), ElementsAre(1));
    const int answers = SumOver(Values(NUMOFDUCKTURN), std::identity());
    EXPECT_FLOAT_EQ(TheGame()->statistic2, 100.0f * static_cast<float>(answers - 1) / static_cast<float>(answers));
    // Nine rounds of 1, and one of 0.9625 among eight ducks.
    EXPECT_THAT(Values(MEMORY_EEG), ElementsAre(99));
    const Json row = BehaviourRow();
    EXPECT_EQ(row["Perfect_Rounds"].AsInt(), 10);
    EXPECT_EQ(row["Correct_Direction_Recall"].AsInt(), 9);
}

TEST_F(PondivarTest, AMissedDuckIsCalledSoAndCostsNothing) {
    BeginLevel(1);
    PlayRound();
    Play("until shown TapArea \n tap TapArea \n until shown TapArea \n tap TapArea \n until shown ConfirmButton");
    Play("wait 0.5 \n tap ConfirmButton \n expect text Missed \n expect text Found: 0/3");
    Play("wait 1 \n expect text Round finished");
    EXPECT_EQ(TheGame()->sessionScore, 210);
    // The three missed ducks are logged as wrong, yet the score stays at the 210 earned by the
    // first round's three answers.
    EXPECT_THAT(Values(WRONGPERROUND), ElementsAre(0, 3));
    UntilShown("TapArea");
    EXPECT_FALSE(ShowsText("Missed"));
}

TEST_F(PondivarTest, AWrongPickIsToldWhy) {
    BeginLevel(6);
    Play("until shown TapArea \n tap TapArea \n until shown TapArea \n tap TapArea \n until shown ConfirmButton");
    // Level 6 leaves a kind unwatched, which the search below relies on to find a duck. Its index
    // in the flock is also the number in the button's name.
    const Flock& flock = TheGame()->flock;
    const auto unwatched =
        std::ranges::find_if(flock.ducks, [&](auto& duck) { return !flock.watched[duck.i_duckType]; });
    Play("wait 0.5 \n tap Duck" + std::to_string(unwatched - flock.ducks.begin()) + " \n tap ConfirmButton");
    Play("expect text Wrong kind \n expect text 1 wrong");
}

TEST_F(PondivarTest, TwoWrongPicksAndARightOneRaiseAScoreOfZeroAndSoDoesWhatFloatsUp) {
    BeginLevel(1);
    PlayRound();
    Play("until shown TapArea \n tap TapArea \n until shown TapArea \n tap TapArea \n until shown ConfirmButton");
    TheGame()->sessionScore = 0;
    // Turns two ducks into wrong picks, while Duck2 has to remain an answer. A plain sum would be
    // 70 - 140 = -70, but the wrong picks cannot push the score below zero, so the right one still
    // lifts it to 70.
    for (int duck : {0, 1}) TheGame()->flock.ducks[duck].isAnswer = false;
    Play("wait 0.5 \n tap Duck0 \n tap Duck1 \n tap Duck2 \n tap ConfirmButton \n expect text +70");
    EXPECT_EQ(TheGame()->sessionScore, 70);
}

TEST_F(PondivarTest, WithoutATapThePauseComesFirstAndThenTheClap) {
    BeginLevel(1);
    UntilShown("PausePanel", 125);
    // After the pause no tap is needed: the round goes on to the question by itself.
    Play("wait 1 \n tap ResumeButton \n until shown ConfirmButton");
    EXPECT_NEAR(Values(TIMETAKENREMEMBER).at(0), 125000, 100);
}

TEST_F(PondivarTest, TheTapThatStartlesTheDucksCountsTwoSecondsAfterTheFirst) {
    BeginLevel(1);
    // At 1.5 seconds the second tap is still held back, and at 2.5 it is offered.
    Play("until shown TapArea \n tap TapArea \n wait 1.5 \n expect text good look \n expect hidden TapArea");
    Play("wait 1 \n expect shown TapArea \n expect text when you are ready");
}

TEST_F(PondivarTest, APauseAtARoundsEndHolds) {
    BeginLevel(1);
    PlayRound();
    Play("tap PauseButton \n wait 5");
    EXPECT_EQ(Clock::TimeScale(), 0);
    EXPECT_THAT(Values(ROUNDNUM), ElementsAre(1));
}

TEST_F(PondivarTest, TheTutorialWaitsForTheDuckThatTurnedAtEachShowing) {
    OpenLevel(1);
    for (int showing = 0; showing < 2; ++showing) {
        // TriedDuck0 is the wrong choice and must bring the question back, and only TriedDuck2
        // leads on to the end.
        Play("until shown ClickTrigger 120 \n tap ClickTrigger \n until text Now which duck \n tap TriedDuck0");
        Play("until text Oh no \n until text Now which duck \n tap TriedDuck2 \n until text Press done");
        Play("tap CloseHelpButton \n wait 1 \n tap HelpButton");
    }
}

}  // namespace
