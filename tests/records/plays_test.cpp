/*
 * Checks how the handler stores plays, counts, bests and progress, and how its queries find them
 * again. FinishLevel does what the end of a level does: it raises the count and then stores the
 * play. Upload outcomes are matched to plays by completion time, so they may arrive in any order,
 * even before the play. The remaining tests call one query or update at a time and compare the
 * rows left in the database.
 */
#include <gmock/gmock.h>

#include "engine/storage/json.h"
#include "records/rows/game_best_component_score.h"
#include "records/rows/game_best_statistic.h"
#include "records/rows/game_data.h"
#include "records/rows/gamestats_class.h"
#include "records/statistic_name.h"
#include "tests/records/records_fixture.h"
#include "tests/support/logged.h"

namespace {

using testing::ElementsAre;
using testing::Field;
using testing::IsEmpty;

class PlaysTest : public RecordsFixture {
protected:
    void FinishLevel(int minute, const std::string& eventFile = "") {
        // The count before this play becomes its index, so it has to be read before AddGameData
        // raises it. Without a row it starts from an empty GameData.
        const int count = handler->QueryGameDataCommand(1, 3).value_or(GameData()).lastindex;
        handler->AddGameData(count + 1, 1, 3);
        handler->AddGameScore({.index = count, .gameId = 1, .level = 3, .fileName = eventFile},
                              {2020, 3, 18, 12, minute});
    }

    static auto State(int state) { return Field(&Gamescore::uploadStatus, state); }
};

TEST_F(PlaysTest, APlayIsStoredAtOnceAndTakesOnlyTheOutcomeOfItsOwnUpload) {
    FinishLevel(1);
    FinishLevel(2);
    EXPECT_THAT(database.Select<Gamescore>(), ElementsAre(State(0), State(0)));

    // The outcomes arrive in the reverse order of the plays, and the later play's is a failure.
    // Matching by order would mark the wrong one.
    handler->TakeUploadOutcome("2020-03-18T12:02:00Z", 0);
    handler->TakeUploadOutcome("2020-03-18T12:01:00Z", 1);
    // Here -3 and 0 are the ends of a range of indices; one that starts below 0 simply finds what
    // there is, the first play.
    EXPECT_THAT(handler->QueryGameScoreCommand(1, 3, -3, 0), ElementsAre(State(1)));
    EXPECT_THAT(handler->QueryGameScoreCommand(1, 3, 1, 1), ElementsAre(State(0)));
    EXPECT_THAT(database.Select<GameData>(), ElementsAre(GameData{2, 1, 3}));
}

TEST_F(PlaysTest, AnOutcomeThatComesFirstWaitsForItsPlay) {
    // No play has this completion time yet. The outcome must be kept until the second play is
    // stored, and the first must not take it.
    handler->TakeUploadOutcome("2020-03-18T12:02:00Z", 1);
    FinishLevel(1);
    FinishLevel(2);
    EXPECT_THAT(database.Select<Gamescore>(), ElementsAre(State(0), State(1)));
}

TEST_F(PlaysTest, APlayIsUnsentUntilItsEventFileHasGoneToo) {
    FinishLevel(1, "events");
    FinishLevel(2);
    FinishLevel(3);
    handler->TakeUploadOutcome("2020-03-18T12:01:00Z", 1);
    handler->TakeUploadOutcome("2020-03-18T12:02:00Z", 1);
    // The first play's result has been sent, but its event file has not, so it still counts. The
    // third has not been sent at all, which makes two.
    EXPECT_EQ(handler->returnNotUploadedNumber(), 2);
    EXPECT_THAT(handler->QueryUploadZero(), ElementsAre(Field(&Gamescore::fileName, "events"), State(0)));
}

TEST_F(PlaysTest, ASynchronisedCountNeverLowersTheCountOfPlays) {
    handler->AddGameData(8, 1, 3);
    // A count from the server may lag behind plays made on the device. Taking the 5 would give the
    // next play an index that is already in use.
    handler->AddGameDataInstantly(5, 1, 3);
    EXPECT_EQ(handler->QueryGameDataCommand(1, 3)->lastindex, 8);
    handler->AddGameDataInstantly(9, 1, 3);
    EXPECT_THAT(database.Select<GameData>(), ElementsAre(GameData{9, 1, 3}));
}

TEST_F(PlaysTest, RangesHoldBothEndsAcrossMonthsAndYears) {
    // The days 24 December and 6 January lie just outside the ranges below, and 26 December 2020
    // shares month and day with dates inside them.
    for (DateTime day :
         {DateTime(2019, 1, 2), {2019, 12, 24}, {2019, 12, 25}, {2020, 1, 5}, {2020, 1, 6}, {2020, 12, 26}})
        Play(day);
    Play({2019, 12, 31}, 2);

    // The arguments come in pairs of start and end after the game: days 25 and 5, months 12 and 1,
    // then the years. The play of 31 December belongs to the other game and is missing here.
    EXPECT_THAT(DaysOf(handler->QueryCommandRange(1, 25, 5, 12, 1, 2019, 2020).value()),
                ElementsAre("2019-12-25", "2020-01-05"));
    // Without a game the plays of both are returned, the latest first.
    EXPECT_THAT(DaysOf(handler->QueryCommandRange(25, 5, 12, 1, 2019, 2020)),
                ElementsAre("2020-01-05", "2019-12-31", "2019-12-25"));
    // The time of day is ignored: a start at 23:00 still includes a play from the beginning of
    // that day.
    EXPECT_THAT(DaysOf(handler->QueryCommandAllLevels(1, DateTime(2019, 12, 25, 23), DateTime(2020, 1, 5))),
                ElementsAre("2019-12-25", "2020-01-05"));
    EXPECT_THAT(DaysOf(handler->QueryCommandAllLevels(1, 5, 1, 2020)), ElementsAre("2020-01-05"));

    // A range that ends before it starts gives no value and one line in the log, while the query
    // without a game gives an empty list.
    EXPECT_FALSE(handler->QueryCommandRange(1, 6, 5, 1, 1, 2020, 2020));
    EXPECT_EQ(Logged("Starting Date is later than Ending Date"), 1);
    EXPECT_THAT(handler->QueryCommandRange(6, 5, 1, 1, 2020, 2020), IsEmpty());
}

TEST_F(PlaysTest, APlayIsFoundByItsDayAndRecognisedByItsScores) {
    const Gamescore play{.gameId = 1, .level = 3, .gameScore = 70, .behaviourMultiTaskScore = 9};
    handler->AddGameScore(play, {2020, 3, 5, 8});
    // One of these plays falls on the day in question; the others have day and month swapped or
    // another year, and must not be found.
    for (DateTime day : {DateTime(2020, 3, 5), {2020, 5, 3}, {2019, 3, 5}}) Play(day, 2);
    EXPECT_THAT(DaysOf(handler->QueryCommandAllGamesAndLevels(5, 3, 2020)), ElementsAre("2020-03-05", "2020-03-05"));

    const Gamescore stored = handler->QueryCommand(1, 3, 5, 3, 2020).at(0);
    EXPECT_TRUE(handler->QueryEntry(stored));
    // Raising any one of these fields by one must make it a different play. Otherwise two plays of
    // a day could be taken for one.
    for (int Gamescore::* field : {&Gamescore::day, &Gamescore::gameId, &Gamescore::level, &Gamescore::gameScore,
                                   &Gamescore::behaviourMultiTaskScore}) {
        Gamescore other = stored;
        ++(other.*field);
        EXPECT_FALSE(handler->QueryEntry(other)) << other.ToString();
    }
}

TEST_F(PlaysTest, ARangeWithinAYearComparesMonthsBeforeDays) {
    // The range is 20 March to 10 May. 1 April comes before the 20th and 30 April after the 10th,
    // yet both lie inside, because days matter only in the first and last month.
    const std::tuple<int, int, bool> CASES[] = {{3, 19, false}, {3, 20, true},  {4, 1, true},  {4, 30, true},
                                                {5, 10, true},  {5, 11, false}, {2, 25, false}};
    for (auto [month, day, within] : CASES)
        EXPECT_EQ(handler->checkMonth(20, 10, 3, 5, month, day), within) << day << "." << month;
}

TEST_F(PlaysTest, APlayIsMarkedAsSentOnlyWhereBothItsTimesAgree) {
    handler->AddGameScore({.Date = "2020-03-18T12:00:00Z"}, {2020, 3, 18, 12, 1});
    // The first pair has the right completion time but a start one hour too early, so the state
    // stays 0.
    for (auto [start, state] : {std::pair("2020-03-18T11:00:00Z", 0), {"2020-03-18T12:00:00Z", 1}}) {
        handler->changeUploadStatus(start, "2020-03-18T12:01:00Z");
        EXPECT_THAT(database.Select<Gamescore>(), ElementsAre(State(state)));
    }
}

TEST_F(PlaysTest, OnlyAStrictlyBetterValueReplacesABest) {
    // With false the higher value wins, with true the lower: 7, 9, 5 leaves 9, and 7, 5, 9 leaves
    // 5. The apostrophe in the second name must reach the database intact.
    for (int value : {7, 9, 5})
        handler->UpdateHighestStatistic(1, 3, NameOf(StatisticName::TilePairsCleared), value, false);
    for (int value : {7, 5, 9}) handler->UpdateHighestStatistic(1, 3, "it's lower", value, true);
    EXPECT_THAT(database.Select<GameBestStatistic>(), ElementsAre(GameBestStatistic{1, 3, "TilePairsCleared", 9, false},
                                                                  GameBestStatistic{1, 3, "it's lower", 5, true}));

    handler->UpdateBestComponentScore(1, 3, "Memory", 55, 1, 2, false);
    handler->UpdateBestComponentScore(1, 3, "Memory", 60, 3, 4, false);
    // An equal score must not replace the stored one, so the values 3 and 4 that came with the
    // first 60 stay.
    handler->UpdateBestComponentScore(1, 3, "Memory", 60, 5, 6, false);
    handler->UpdateBestComponentScore(1, 4, "Memory", 99, 7, 8, false);
    EXPECT_EQ(handler->QueryGameBestComponent(1, 3, "Memory"), (GameBestComponentScore{1, 3, "Memory", 60, 3, 4}));
}

TEST_F(PlaysTest, TheServersBestsAreTakenWhereTheyAreNumbersAndBetter) {
    handler->UpdateHighestStatistic(8, 1, "StoredCardUsed", 8, false);
    // The keys hold the game, then the level and the name. The 3 does not beat the stored 8, 4.9
    // is cut to 4, and the text "7" is not a number. PlatoraCombo is not taken for game 8 either.
    handler->TakeServerStates(Json::Parse(R"({"8": {"l_1_StoredCardUsed": 3, "l_10_StoredCardAccuracy": 4.9,
                                                    "l_3_StoredCardUsed": "7", "l_1_PlatoraCombo": 2}})")
                                  .value());
    EXPECT_THAT(database.Select<GameBestStatistic>(), ElementsAre(GameBestStatistic{8, 1, "StoredCardUsed", 8},
                                                                  GameBestStatistic{8, 10, "StoredCardAccuracy", 4}));
}

TEST_F(PlaysTest, ProgressThatWasNeverLoadedDoesNotReplaceStoredProgress) {
    const GamestatsClass unloaded{.gameId = 2, .score_level = {-1}};
    const GamestatsClass played{.gameId = 2, .level = 4, .score_level = {80}, .EEGscore_level = {0, 0, 61.5f}};
    // Unloaded progress is accepted while nothing else is stored. Once real progress is there, the
    // same call must leave it alone.
    handler->UpdateGameStat(unloaded);
    EXPECT_EQ(handler->QueryGameStat(2), unloaded);
    handler->UpdateGameStat(played);
    handler->UpdateGameStat(unloaded);
    EXPECT_THAT(database.Select<GamestatsClass>(), ElementsAre(played));
    // The columns of a list are numbered from 1, so the third value is in EEGscore_level_3, and an
    // unset type is stored as NULL.
    EXPECT_EQ(database.Count<GamestatsClass>("EEGscore_level_3 = 61.5 AND type IS NULL"), 1);
}

}  // namespace
