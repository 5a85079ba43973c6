/*
 * Opens every packaged game that has a levels.csv and fails if its levels or weightage table left
 * a message in the log.
 */
#include "engine/storage/files.h"
#include "engine/storage/resources.h"
#include "tests/driver/driver_fixture.h"
#include "tests/support/logged.h"

using PackagedTablesTest = DriverFixture;

TEST_F(PackagedTablesTest, EveryGameReadsItsTablesWithoutAComplaint) {
    int games = 0;
    for (const std::string& group : Resources::ListFolders("games")) {
        for (const std::string& folder : Resources::ListFolders(group)) {
            if (!Resources::Exists(folder + "/levels.csv")) continue;
            OpenScene(Files::NameOf(folder));
            RunFrames();
            EXPECT_EQ(Logged(folder + "/levels.csv") + Logged(folder + "/weightage.csv"), 0) << folder;
            ++games;
        }
    }
    // An empty folder listing would skip the loop and pass unnoticed.
    EXPECT_GT(games, 0);
}
