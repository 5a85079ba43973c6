/*
 * Checks how a game is looked up within a day and a programme within the list, without opening the
 * training tab.
 */
#include <gtest/gtest.h>

#include "tests/support/logged.h"
#include "training/training_assessment_manager.h"

TEST(ProgrammeListTest, AGameIsFoundWhereItFirstStandsInItsDay) {
    const Sessions day{{{2, 0}, {5, 1}, {7, 2}, {5, 3}}};
    // Game 5 stands at 1 and 3, and the first counts. Game 9 is missing but also gives index 0, so
    // only the empty session, read as level -1, tells it from game 2.
    for (auto [game, index, level] : {std::tuple(2, 0, 0), {5, 1, 1}, {9, 0, -1}}) {
        EXPECT_EQ(day.GetGameSessionIndex(game), index);
        EXPECT_EQ(day.GetSessionByGameID(game).value_or(GameSession{0, -1}).gameLevel, level);
    }
    EXPECT_EQ(Logged("No Game Session Found with ID of 9"), 1);
}

TEST(ProgrammeListTest, TheTemporaryProgrammesReplaceTheListAndCanBeFoundById) {
    using Hub = TrainingAssessmentManager;
    // The old entry shows that the list is replaced, not extended.
    Hub::trainingProgrammeList = {{.id = 9}};
    Hub::MakeTemporaryTrainingProgrammes();
    EXPECT_FALSE(Hub::FindProgramme(9));
    for (int id = 1; id <= 5; ++id) {
        ASSERT_TRUE(Hub::FindProgramme(id));
        EXPECT_EQ(Hub::FindProgramme(id)->GamesOn(0), 5);
    }
}
