/*
 * Passes a level in each of several games, ends the play in different ways and checks that its
 * score and the player's progress are kept. PassLevel brings a game to the point where the level
 * is earned but the play still runs; the test then leaves, closes the app or lets the time run
 * out, and ExpectKept looks at the result. The points are read before the play ends, since the
 * kept score must equal them.
 */
#include <gmock/gmock.h>

#include "engine/sound/sound_source.h"
#include "gameframework/sounds/game_sounds.h"
#include "tests/games/game_fixture.h"

namespace {

/// A game that goes on after a level is passed.
struct LongGame {
    BuiltGame game;
    /// By how much its level has risen by then.
    int rise = 0;
    // When false, the kept play is expected to have an empty fileName.
    bool recordsEvents = true;

    // PrintToStringParamName builds the test names from this, so the output must differ between
    // the games of a list and suit a test name.
    friend std::ostream& operator<<(std::ostream& stream, const LongGame& it) { return stream << it.game; }
};

class EarnedPlayTest : public testing::WithParamInterface<LongGame>, public GameFixture<Game> {
protected:
    EarnedPlayTest() : GameFixture(GetParam().game) {}

    void PassLevel(int level) {
        BeginLevel(level);
        Play("tap PauseButton \n wait 1 \n expect shown Loss \n tap ResumeButton");
        const auto isPassed = [] {
            const int mark = TheGame()->lvlUpScore;
            // A mark of 0 doesn't count, or a score of 0 would pass the level at once.
            return Game::level > Game::startlevel || (mark > 0 && TheGame()->levelScore >= static_cast<float>(mark));
        };
        // Each call brings a new player, who would hardly come to touch anything.
        Player::person.reachSeconds = 0;
        while (!isPassed()) Player::PlayLevel(*this, 1, 0.5f);
        // If the play had ended by itself, leaving it would prove nothing.
        ASSERT_TRUE(TheGame()->gameOngoing);
        // Drops the sounds heard so far, so that the tests see only those that follow the pass.
        SoundSource::ForgetRecent();
    }

    void ExpectKept(int level, int points) const {
        // Stops here when there is no play, as the next line reads the first one.
        ASSERT_EQ(Plays(level).size(), 1u);
        EXPECT_EQ(Plays(level)[0].gameScore, points);
        EXPECT_EQ(Progress().levelCompleted, level);
        EXPECT_EQ(Progress().level, level + 1);
    }
};

TEST_P(EarnedPlayTest, APassedLevelIsKeptHoweverThePlayIsLeft) {
    int level = 1;
    for (const std::string way : {"QuitButton", "RestartButton"}) {
        SCOPED_TRACE(way);
        PassLevel(level);
        const int points = TheGame()->sessionScore;
        Play("tap PauseButton \n wait 1 \n expect hidden Loss \n tap " + way + " \n wait 1");

        // With a rise of 1, a play begun at level 1 is kept as level 2 and the next begins at 3;
        // with a rise of 0 they are 1 and 2.
        level += GetParam().rise;
        ExpectKept(level, points);
        EXPECT_EQ(Plays(level++)[0].fileName.empty(), !GetParam().recordsEvents);
        for (const SoundSource::Played& sound : SoundSource::Recent())
            EXPECT_THAT(sound.clip,
                        testing::AllOf(testing::Ne(GameSounds::LEVEL_PASSED), testing::Ne(GameSounds::GAME_OVER)));
        OpenScene("main");
    }
    Wait(30);
    // One post for each way of leaving; the wait gives a second one time to show up.
    EXPECT_THAT(Posts(), testing::SizeIs(2));
}

TEST_P(EarnedPlayTest, APassedLevelIsKeptWhenTheAppIsClosedAlsoWhileMinimised) {
    int level = 1;
    // The app is closed in open play, in the pause menu and while minimised.
    for (const char* way : {"wait 0.1", "tap PauseButton", "pause"}) {
        SCOPED_TRACE(way);
        PassLevel(level);
        const int points = TheGame()->sessionScore;
        Play(way);
        Quit();

        SignInAsGuest(*this);
        Wait(30);
        level += GetParam().rise;
        ExpectKept(level++, points);
    }
    EXPECT_THAT(Posts(), testing::SizeIs(3));
}

INSTANTIATE_TEST_SUITE_P(Long, EarnedPlayTest,
                         testing::Values(LongGame{{9, "spinvora"}}, LongGame{{10, "cabrivo"}},
                                         LongGame{{19, "tallivo"}}, LongGame{{22, "echolet"}},
                                         LongGame{{26, "zonivar"}, 1, false}, LongGame{{27, "crosvel"}, 1, false}),
                         testing::PrintToStringParamName());

using SlowPlayTest = EarnedPlayTest;

// The alias gives this test a suite name of its own, and with it a separate list of games, though
// the fixture is the same.
TEST_P(SlowPlayTest, ALevelThatIsPassedWhenTheSessionRunsOutEndsAsUsual) {
    PassLevel(1);
    const int points = TheGame()->sessionScore;
    // As for the last tone, or while flowers grow.
    TheGame()->audioSource->pitch = 0.7f;
    // Moves the start back by a whole session, so that the time is up at once.
    TheGame()->c_startTime -= Game::GAMEOVER_TIME;
    UntilShown("PassedSign");
    EXPECT_EQ(SoundSource::Recent().back().clip, GameSounds::LEVEL_PASSED);
    // The sound of passing must not take on the lowered pitch set above.
    EXPECT_EQ(SoundSource::Recent().back().pitch, 1);
    ExpectKept(1, points);
}

INSTANTIATE_TEST_SUITE_P(Timed, SlowPlayTest,
                         testing::Values(LongGame{{1, "tilvane"}}, LongGame{{2, "lumbrel"}}, LongGame{{6, "pondivar"}},
                                         LongGame{{9, "spinvora"}}, LongGame{{10, "cabrivo"}},
                                         LongGame{{11, "budgetta"}}, LongGame{{12, "petalune"}},
                                         LongGame{{17, "calendro"}}, LongGame{{19, "tallivo"}},
                                         LongGame{{22, "echolet"}}),
                         testing::PrintToStringParamName());

}  // namespace
