/*
 * Plays a game in which a growing tune is sounded and must be repeated on four bars, and checks
 * its scoring, timing, pauses and volume. The tests learn each tune from the log of recent sounds,
 * which Heard turns into bar numbers, mostly after Listen has waited for the player's turn. Struck
 * bars sound too, so a test that goes on to another tune empties the log in between, or old notes
 * would be read as part of the new tune.
 */
#include <gmock/gmock.h>

#include "engine/sound/sound_source.h"
#include "games/memory/echolet/game_echolet.h"
#include "shell/audio/audio_manager.h"
#include "tests/games/game_fixture.h"

namespace {

using enum TrackEventType;
using testing::ElementsAre;

class EcholetTest : public GameFixture<Game_Echolet> {
protected:
    EcholetTest() : GameFixture({22, "echolet"}) {}

    /// The bars, known by their pitches alone.
    static std::vector<int> Heard() {
        std::vector<int> tune;
        for (const SoundSource::Played& sound : SoundSource::Recent()) {
            // Bar n sounds at pitch (n + 1) / 4, so a pitch of 0.75 gives 3 - 1 = bar 2. Other
            // clips are passed over.
            if (sound.clip.ends_with("tone.wav")) tune.push_back(static_cast<int>(sound.pitch * 4) - 1);
        }
        return tune;
    }

    std::vector<int> Listen() {
        WaitUntil([] { return TheGame()->answering; }, "the end of the tune");
        return Heard();
    }

    void Strike(int bar) { Tap("Bar" + std::to_string(bar)); }
};

TEST_F(EcholetTest, FourGrowingTunesAndASlipPassTheFirstLevel) {
    BeginLevel(1);
    std::vector<int> last;
    for (int round = 1; round <= 4; ++round) {
        std::vector<int> tune = Listen();
        for (int bar : tune) Strike(bar);
        SoundSource::ForgetRecent();
        UntilText(round < 4 ? "Tunes still needed: " + std::to_string(4 - round) : "Level passed", 1);
        // Each tune must begin with the whole of the one before. In round 1 last is empty, so the
        // comparison holds.
        EXPECT_TRUE(std::equal(last.begin(), last.end(), tune.begin()));
        last = tune;
    }
    // The next bar modulo 4 is wrong whatever the tune. The level is already passed here, so the
    // slip ends the play but leaves the 4 × 70 = 280 points.
    Strike((Listen()[0] + 1) % 4);
    SoundSource::ForgetRecent();
    Wait(1.8f);
    EXPECT_THAT(Heard(), ElementsAre());
    EXPECT_TRUE(TheGame()->gameOngoing);
    Wait(0.5f);
    EXPECT_FALSE(TheGame()->gameOngoing);
    ExpectText("Your longest tune: 4 notes");
    UntilText("Level passed: 4 notes");

    EXPECT_THAT(Values(NUMOFSTEPS), ElementsAre(2, 3, 3, 4, 5));
    EXPECT_THAT(Values(NUMCORRECT), ElementsAre(4));
    EXPECT_THAT(Values(NUMWRONG), ElementsAre(1));
    EXPECT_EQ(SoundSource::Recent().back().pitch, 1);
    EXPECT_EQ(Plays(1).at(0).gameScore, 280);
    EXPECT_EQ(Progress().level, 2);
}

TEST_F(EcholetTest, PressesDuringThePlaybackDoNothing) {
    BeginLevel(1);
    WaitUntil([] { return !Heard().empty(); }, "the first tone");
    for (int bar = 0; bar < 4; ++bar) Strike(bar);
    const std::vector<int> tune = Listen();
    // A press that sounded during the playback would be in the log and make this more than 2.
    ASSERT_EQ(tune.size(), 2u);
    for (int bar : tune) Strike(bar);
    EXPECT_EQ(TheGame()->sessionScore, 70);
}

TEST_F(EcholetTest, WhoeverRepeatsTheTuneInItsOwnBeatMayComeInALittleEarly) {
    BeginLevel(1);
    WaitUntil([] { return Heard().size() == 2; }, "the last tone");
    // Does not wait for answering as Listen does, since the point is to strike before the beat
    // after the last tone is over.
    Wait(0.35f);
    for (int bar : Heard()) Strike(bar);
    EXPECT_EQ(TheGame()->sessionScore, 70);
}

TEST_F(EcholetTest, ATuneSoundsOnceWhetherItIsPausedOrNot) {
    BeginLevel(10);
    const auto pause = [&] { Play("tap PauseButton \n wait 1 \n tap ResumeButton"); };
    WaitUntil([] { return Heard().size() == 2; }, "the second tone");
    pause();
    const std::vector<int> tune = Listen();
    // A tone repeated or lost on resuming would change the count of 5.
    EXPECT_EQ(tune.size(), 5u);
    Strike(tune[0]);
    pause();
    for (int press = 1; press < 5; ++press) Strike(tune[press]);
    EXPECT_EQ(TheGame()->sessionScore, 70);
}

TEST_F(EcholetTest, AFailedLevelCountsInTunesAsItsGoalDoes) {
    BeginLevel(1);
    for (int bar : Listen()) Strike(bar);
    SoundSource::ForgetRecent();
    Strike((Listen()[0] + 1) % 4);
    UntilText("Tunes repeated: 1/4");
}

TEST_F(EcholetTest, TheTonesFollowTheEffectsVolumeButAreAlwaysHeard) {
    AudioManager::instance()->SetSFXVolume(0.6f);
    BeginLevel(1);
    const std::vector<int> tune = Listen();
    EXPECT_FLOAT_EQ(SoundSource::Recent().back().volume, 0.6f);
    AudioManager::instance()->SetSFXVolume(0);
    Strike(tune[0]);
    // With the effects at 0 the tones still sound at 0.3.
    EXPECT_FLOAT_EQ(SoundSource::Recent().back().volume, 0.3f);
}

TEST_F(EcholetTest, LostContactsDoNotPauseIt) {
    Play("headband connect");
    BeginLevel(1);
    Play("wait 2 \n headband contacts 0 \n wait 15 \n expect hidden ResumeButton");
}

}  // namespace
