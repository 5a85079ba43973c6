/*
 * Checks how the rows of the per-game behaviour tables are stored, turned into JSON and read back
 * by game id and completion time. Building a table object with its values is what stores the row.
 * The tests therefore build one and compare its own JSON with what the handler reads from the
 * database.
 */
#include <gmock/gmock.h>

#include <limits>

#include "records/behaviour/herdling_table.h"
#include "records/behaviour/verbolin_table.h"
#include "tests/records/records_fixture.h"
#include "tests/support/logged.h"

namespace {

using BehaviourTableTest = RecordsFixture;

Json StoreHerdling(const std::string& date, int animals) {
    // The temporary stores its row while it is constructed. The JSON comes from the object itself,
    // so it is there even when the storing has failed.
    return HerdlingTable(date, 24, 2, 1.5f, animals, 2, 3, 4, 50, 25, 5, 6, 7).returnJSON();
}

TEST_F(BehaviourTableTest, TheWordGamesColumnsAndMembersDifferInOrder) {
    const VerbolinTable row("T1", 4, 2, 0.125f, 30, 10, 120, 8, 3, 2.5f, 6);

    // The 8 and the 3 change places between the columns and the JSON, so neither order can be
    // derived from the other. The JSON also leaves out the completion time and the last value, 6.
    // The speed is stored as text with two decimals: 0.125 becomes "0.13".
    EXPECT_EQ(database.First(row.Layout(), {}, {}), (SqlValues{"T1", 4, 2, "0.13", 30, 10, 120, 3, 8, 2.5f, 6.0f}));
    EXPECT_EQ(row.returnJSON().ToText(),
              R"({"Game_Id":4,"Game_Level":2,"Speed_Of_Processing":"0.13","Total_Num_Of_Distorted_Letters":30,)"
              R"("Total_Num_Of_Broken_Letters":10,"Total_Num_Of_Letters":120,"Num_Of_Correct_Answers":8,)"
              R"("Average_Num_Of_Options":3,"Average_Time_Taken":2.5})");
    EXPECT_EQ(handler->QueryBehaviourTracking(4, "T1"), row.returnJSON());
}

TEST_F(BehaviourTableTest, LargeCountsAndUndefinedPercentagesSurvive) {
    HerdlingTable("T1", 24, 2, -1, 123'456'789, 0, 0, 0, std::numeric_limits<float>::quiet_NaN(), 1234.567f, 0, 0, 0);
    const Json json = handler->QueryBehaviourTracking(24, "T1").value();
    EXPECT_EQ(json["New_Animals_Identified"].ToText(), "123456789");
    // ToText keeps the quotes, which shows that the speed travels as a string and not as a number.
    EXPECT_EQ(json["Speed_Of_Processing"].ToText(), R"("-1.00")");
    EXPECT_EQ(json["Pct_Of_Correct_Taps"].AsString(), "NaN");
    EXPECT_EQ(json["Pct_Of_Time_Left_In_Timer"].AsString(), "1234.57");
}

TEST_F(BehaviourTableTest, EveryGameFindsItsTableAndSendsTheKeysThatTheServerKnows) {
    const struct {
        int gameId;
        size_t members;
        // A game without a key of its own in the list is checked for this common one.
        const char* oddKey = "Game_Id";
    } games[] = {{1, 11},  {2, 11},  {3, 15, "Pct_Of_Useful_Switches"},
                 {4, 9},   {5, 13},  {6, 12, "Best_Round_Num_of_Ducks_Remembered_Wrongly_In_A_Round"},
                 {8, 12},  {11, 11}, {12, 17, "Accuracy_Of_Watering_Pct"},
                 {13, 14}, {14, 11}, {16, 15},
                 {20, 11}, {21, 9},  {24, 12},
                 {25, 9}};
    for (const auto& game : games) {
        const GenericBehaviourTable* table = GenericBehaviourTable::getDBTable(game.gameId);
        ASSERT_TRUE(table) << game.gameId;
        EXPECT_EQ(table->returnJSON().Size(), game.members) << game.gameId;
        EXPECT_TRUE(table->returnJSON().Has(game.oddKey)) << game.gameId;
    }
    EXPECT_FALSE(handler->QueryBehaviourTracking(7, "T1"));
}

TEST_F(BehaviourTableTest, TheOldestRowOfACompletionTimeIsTheOneSentAgain) {
    const Json first = StoreHerdling("T1", 1);
    StoreHerdling("T1", 2);
    // Both rows have the completion time "T1", and the one with 1 animal was stored first.
    EXPECT_EQ(handler->QueryBehaviourTracking(24, "T1"), first);
    EXPECT_FALSE(handler->QueryBehaviourTracking(24, "T2"));
    EXPECT_EQ(Logged("Nothing was returned from HerdlingTable"), 1);
}

TEST_F(BehaviourTableTest, ATableWithOtherColumnsIsRebuiltAndKeepsItsRows) {
    StoreHerdling("old", 1);
    // The text of the change doubles as the completion time, so each query finds the row of its
    // own round.
    for (std::string change :
         {"DROP COLUMN Hidden_Animals_Found", "RENAME COLUMN Hidden_Animals_Found TO Other", "ADD COLUMN Extra"}) {
        database.Execute("ALTER TABLE HerdlingTable " + change);
        const Json stored = StoreHerdling(change, 2);
        EXPECT_EQ(handler->QueryBehaviourTracking(24, change), stored);
        EXPECT_EQ(database.StoredColumns(HerdlingTable().Layout()).size(), 13u);
        // The row stored before the loop keeps its rowid and its 1 animal through each rebuild.
        // Its value in the column that was dropped comes back as 0 instead of the former 2.
        EXPECT_EQ(database.Count(HerdlingTable().Layout(),
                                 "rowid = 1 AND New_Animals_Identified = 1 AND Hidden_Animals_Found = 0"),
                  1);
    }
    database.Execute("DROP TABLE HerdlingTable");
    StoreHerdling("new", 3);
    EXPECT_TRUE(handler->QueryBehaviourTracking(24, "new"));
}

TEST_F(BehaviourTableTest, AGameGoesOnWithoutADatabase) {
    handler->Close();
    EXPECT_EQ(StoreHerdling("T1", 9)["New_Animals_Identified"].AsInt(), 9);
    EXPECT_EQ(Logged("A row of HerdlingTable could not be stored"), 1);
}

}  // namespace
