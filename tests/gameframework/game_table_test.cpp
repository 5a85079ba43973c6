/*
 * Checks how the game tables parse CSV text into number rows and text rows, including short, long
 * and broken input. Each test writes its text to one file below a temporary resource root and lets
 * a new table object load it. The second line of a file states the columns and rows, and the third
 * names the columns.
 */
#include "gameframework/tables/game_table.h"

#include <gtest/gtest.h>

#include "engine/storage/files.h"
#include "engine/storage/resources.h"
#include "gameframework/tables/level_system.h"
#include "gameframework/tables/level_system_string.h"
#include "tests/support/logged.h"
#include "tests/support/temporary_data_folder.h"

class GameTableTest : public testing::Test, protected TemporaryDataFolder {
protected:
    GameTableTest() { Resources::SetRoot(Path()); }
    // Runs before the base class is destroyed, so the resource root moves away before the
    // temporary folder goes.
    ~GameTableTest() override { Resources::SetRoot(""); }

    // Returns the name relative to the resource root. Each call overwrites the same file.
    std::string Table(const std::string& text) {
        Files::Write(Path("bells/levels.csv"), text);
        return "bells/levels.csv";
    }
};

TEST_F(GameTableTest, RowsHaveTheStatedLengthAndTheLastOneStandsForAllBeyond) {
    LevelSystem levels;
    // The stated three columns cut off 999, while empty, unreadable and absent cells read as 0.
    // The last line lacks its line feed and is dropped, so row 45 falls back to the row that
    // begins with 3.
    levels.levelObj = Table("Bells\n3,10\nlevel,pause,points\n1,0.5,70,999\n2,,oops\n3,-2.9\n4,4,4");

    EXPECT_EQ(levels.GetLevelData(0)[1], 0.5f);
    EXPECT_EQ(levels.GetLevelData(0).ColumnCount(), 3);
    EXPECT_EQ(levels.GetLevelData(1)[1], 0);
    EXPECT_EQ(levels.GetLevelData(1)[2], 0);
    // Whole cuts towards zero: -2.9 gives -2.
    EXPECT_EQ(levels.GetLevelData(2).Whole(1), -2);
    EXPECT_EQ(levels.GetLevelData(2)[2], 0);
    EXPECT_EQ(levels.GetLevelData(45)[0], 3);
    EXPECT_EQ(Logged("no line feed"), 1);
}

TEST_F(GameTableTest, TextCellsStayAsTheyAre) {
    LevelSystem_String words;
    words.levelObj = Table("Words\n3,1\na,b,c\nowl,,007\n");

    EXPECT_EQ(words.GetLevelData(9), (GameTable::TextRow{"owl", "", "007"}));
    EXPECT_EQ(words.i_colOfData, 3);
    EXPECT_EQ(words.i_level, 1);
}

TEST_F(GameTableTest, ACheckClampsAndLogsEachBadCellOnce) {
    LevelSystem levels;
    levels.levelObj = Table("Bells\n2,1\nbells,kinds\n4,2\n20,30\n");
    levels.check = [](TableRow& row) {
        row.Clamp(0, 1, 8);
        // The upper bound is the already clamped first cell. In the second row 20 becomes 8 and
        // then 30 becomes 8, which accounts for the two messages; the order of the clamps matters.
        row.Clamp(1, 1, row[0]);
    };

    EXPECT_EQ(levels.GetLevelData(0)[1], 2);
    EXPECT_EQ(levels.GetLevelData(1)[1], 8);
    EXPECT_EQ(Logged("out of range"), 2);
    EXPECT_EQ(Logged("bells/levels.csv, row 1, column 0"), 1);
}

TEST_F(GameTableTest, ABrokenTableGivesNoRowRatherThanAMadeUpOne) {
    // In turn: no text, a header without rows, a size that is no number, and a negative size.
    for (const char* text : {"", "Bells\n3,10\na,b,c\n", "Bells\nmany\na\n1\n", "Bells\n-1\na\n1\n"}) {
        LevelSystem levels;
        levels.levelObj = Table(text);
        EXPECT_THROW(levels.GetLevelData(0), std::out_of_range) << text;
    }
}
