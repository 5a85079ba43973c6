#include <gmock/gmock.h>

#include "engine/sound/sound_source.h"
#include "gameframework/sounds/game_sounds.h"
#include "tests/games/game_fixture.h"

namespace {

/// The games that go on after the level is passed, until a mistake or until they are left.
class EarnedPlayTest : public testing::WithParamInterface<BuiltGame>, public GameFixture<Game> {
protected:
    EarnedPlayTest() : GameFixture(GetParam()) {}

    void PassLevel(int level) {
        BeginLevel(level);
        Play("tap PauseButton \n wait 1 \n expect shown Loss \n tap ResumeButton");
        const auto isPassed = [] {
            return Game::level > Game::startlevel || TheGame()->levelScore >= static_cast<float>(TheGame()->lvlUpScore);
        };
        while (!isPassed()) Player::PlayLevel(*this, 1, 0.5f);
        SoundSource::ForgetRecent();
    }

    void LeaveBy(const std::string& way) {
        if (way == "time") {
            TheGame()->c_startTime -= Game::GAMEOVER_TIME;
            return UntilShown("TimeOutPopUp");
        }
        Play("tap PauseButton \n wait 1 \n expect hidden Loss \n tap " + way + " \n wait 1");
    }
};

TEST_P(EarnedPlayTest, APassedLevelIsKeptHoweverThePlayIsLeft) {
    int level = 1;
    for (const char* way : {"QuitButton", "RestartButton", "time"}) {
        SCOPED_TRACE(way);
        PassLevel(level);
        const int points = TheGame()->sessionScore;
        LeaveBy(way);

        ASSERT_EQ(Plays(level).size(), 1u);
        EXPECT_EQ(Plays(level)[0].gameScore, points);
        EXPECT_FALSE(Plays(level)[0].fileName.empty());
        EXPECT_EQ(Progress().levelCompleted, level);
        EXPECT_EQ(Progress().level, ++level);
        for (const SoundSource::Played& sound : SoundSource::Recent())
            EXPECT_THAT(sound.clip,
                        testing::AllOf(testing::Ne(GameSounds::LEVEL_PASSED), testing::Ne(GameSounds::GAME_OVER)));
        OpenScene("main");
    }
    Wait(30);
    EXPECT_THAT(Posts(), testing::SizeIs(3));
}

INSTANTIATE_TEST_SUITE_P(Endless, EarnedPlayTest,
                         testing::Values(BuiltGame{9, "spinvora"}, BuiltGame{10, "cabrivo"}, BuiltGame{22, "echolet"}),
                         testing::PrintToStringParamName());

}  // namespace
