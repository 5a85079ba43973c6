/*
 * Plays the app as one guest over four weeks of app time in a single process, then checks that no
 * play was lost or sent twice. Each finished level goes through FinishLevel, which counts it in
 * plays, and the server's posts and the local history are held against that count. PlayEveryGame
 * reaches the levels from the list of games, while Train reaches them through a programme with an
 * assessment before and after it. The final check has to come last, as it brings the server back
 * and gives waiting results time to leave.
 */
#include <fmt/core.h>
#include <gmock/gmock.h>

#include "analytics/counted_play.h"
#include "engine/core/scenes.h"
#include "gameframework/progress/main_game.h"
#include "records/database_handler.h"
#include "records/rows/completed_training_record.h"
#include "standins/server/local_server.h"
#include "tests/driver/driver_fixture.h"
#include "tests/players/built_games.h"
#include "tests/players/player.h"
#include "tests/support/resident_memory.h"
#include "tests/support/signed_in.h"
#include "tests/training/hub_fixture.h"
#include "training/widgets/infinite_scroll_training.h"
#include "training/widgets/training_game_button.h"

namespace {

/// One process, one guest with a headband, and a server that comes and goes.
class LongDayTest : public DriverFixture {
protected:
    LongDayTest() { Play("date 2027-03-01 08:00 \n guest \n wait 2 \n headband connect"); }

    /// Ends on the score panel. The server is away for every third play.
    void FinishLevel() {
        // The count goes up before the test, so plays 3, 6 and 9 run without the server and play 4
        // brings it back.
        Play(++plays % 3 == 0 ? "server off" : "server on");
        Player::PlayLevel(*this, 0.9f);
    }

    void PlayEveryGame() {
        for (const BuiltGame& game : BuiltGame::All()) {
            SCOPED_TRACE(game.scene);
            game.Open(*this, 2);
            FinishLevel();
            Play("tap MainMenuButton \n until scene main \n wait 3");
        }
    }

    void TakeAssessment() {
        Play(
            "wait 1 \n tap BeginAssessmentButton \n wait 1 \n tap AgeAdultButton \n wait 1 \n assess 7 3 6 17 8 5 4 \n "
            "wait 4");
    }

    void PlayTheDaysGames() {
        // The buttons are asked for again at each game, because the scene main has been left and
        // entered since the last one. Only their number is kept.
        const auto schedule = [] { return TrainingAssessmentManager::instance->gameInfiniteScroll->buttons; };
        Play("until shown Schedule \n wait 2");
        for (size_t game = 0, count = schedule().size(); game < count; ++game) {
            Tap(schedule()[game]->object);
            WaitUntil([] { return Scenes::CurrentName() != "main"; }, "the game");
            FinishLevel();
            Play("tap ContinueButton \n until scene main \n until shown Carousel \n wait 5");
        }
        Play("tap OkButton \n wait 1");
    }

    /// Of the 28 days, the first so many and the last are played.
    void Train(int firstDays) {
        Play("server on \n scene main \n wait 3 \n tap TabTraining \n until shown Carousel \n wait 1");
        EnterCapsule(*this, "ProgrammeCrossTraining");
        Tap("StartProgrammeButton");
        TakeAssessment();
        Tap("ResultStartButton");
        PlayTheDaysGames();
        for (int day = 2; day <= 28; ++day) {
            // Train(2) plays days 1, 2 and 28, and day 1 is the one before this loop.
            if (day > firstDays && day < 28) continue;
            Play(fmt::format("date 2027-03-{:02} 18:00", day));
            // After a gap the 27 earlier days are put down as trained. Train(28) has no gap and
            // never comes here.
            if (day > firstDays + 1) Play("trained 27");
            Play("tap TabTraining \n wait 2");
            EnterCapsule(*this, "RunningCrossTraining");
            PlayTheDaysGames();
        }
        TakeAssessment();
        Play("tap ResultDoneButton \n wait 1");
    }

    std::vector<Json> OnServer(const std::string& api) { return ItemsOf(OwnServer().Answer(QueryOf(api)).body); }

    void ExpectEverythingOnTheServerOnceAndInTheCharts() {
        Play("server on \n wait 60 \n scene main \n wait 60 \n tap TabTraining \n wait 10");
        EXPECT_THAT(Posts(), testing::SizeIs(plays));
        // The size shows that no play is missing, and the count of one that none was posted twice.
        EXPECT_THAT(Posts(), testing::Each(testing::Pair(testing::_, 1)));
        EXPECT_THAT(OnServer(Profile::API_ASSESSMENTRECORD), testing::SizeIs(2));
        EXPECT_THAT(OnServer(Profile::API_TRAININGRECORDS), testing::SizeIs(1));
        EXPECT_THAT(DatabaseHandler::instance->QueryCompletedTrainingRecord(), testing::SizeIs(1));

        const std::vector<CountedPlay> counted = CountedPlay::Between(DateTime(2027, 3, 1), DateTime::Today());
        EXPECT_THAT(counted, testing::SizeIs(plays));
        const auto memoryToday = std::ranges::count_if(counted, [](const CountedPlay& play) {
            return play.day == DateTime::Today() &&
                   MainGame::checkCategoryExists(play.gameId, static_cast<int>(TarvelComponent::Memory));
        });
        // Without a memory game today the chart would be checked against zero sessions.
        ASSERT_GT(memoryToday, 0);
        Play("tap TabProgress \n wait 2 \n tap GaugeMemory \n wait 3 \n tap Dot29");
        ExpectText(fmt::format("Sessions: {}", memoryToday));
    }

    int plays = 0;
};

TEST_F(LongDayTest, InShort) {
    PlayEveryGame();
    Train(2);
    ExpectEverythingOnTheServerOnceAndInTheCharts();
}

// It takes minutes, and the sanitisers keep freed memory: README.md tells how to run it.
TEST_F(LongDayTest, DISABLED_InFull) {
    PlayEveryGame();
    // Measured after a full round, so that what the games load once and keep does not count as
    // growth.
    const double afterOneRound = ResidentMegabytes();
    PlayEveryGame();
    fmt::print("{:.1f} MB after the first round of games, {:.1f} after the second\n", afterOneRound,
               ResidentMegabytes());
    EXPECT_LT(ResidentMegabytes() - afterOneRound, 10);
    Train(28);
    ExpectEverythingOnTheServerOnceAndInTheCharts();
}

}  // namespace
