/*
 * Takes the tutorial's exercise once with a wrong pick before the right one, and once after
 * closing and opening it again. The constructor plays up to the player's turn, so each test begins
 * where the tiles can be tapped.
 */
#include "engine/core/clock.h"
#include "engine/sound/sound_source.h"
#include "tests/games/tilvane/tilvane_fixture.h"

namespace {

class TilvaneTutorialTest : public TilvaneFixture {
protected:
    TilvaneTutorialTest() {
        OpenScene("tilvane");
        UntilText("Your turn!", 90);
        Wait(2);
    }
};

TEST_F(TilvaneTutorialTest, AWrongPickIsTriedAgainAndTheRightOneLeadsToTheEnd) {
    // Game time stands still during the tutorial; closing it must set it going again, as the end
    // of this test checks.
    EXPECT_EQ(Clock::TimeScale(), 0);
    Play("tap Tile1 \n tap Tile1 \n wait 1 \n expect text Your turn! \n tap Tile3");
    UntilText("Match identical tiles");
    EXPECT_EQ(SoundSource::Recent().back().clip, "games/memory/tilvane/sounds/wrong.wav");
    UntilText("Let's try again.");

    Play("wait 0.5 \n tap Tile1 \n expect shown Tile1/Body/Ring \n tap Tile2");
    UntilText("Good job.");
    ExpectText("Skip");
    UntilText("to continue.");
    EXPECT_FALSE(ShowsText("Skip"));

    Tap("CloseHelpButton");
    UntilShown("PlayButton");
    EXPECT_EQ(Clock::TimeScale(), 1);
}

TEST_F(TilvaneTutorialTest, BeginsAnewWhenOpenedAgain) {
    Play("tap Tile1 \n tap CloseHelpButton \n wait 1 \n tap HelpButton");
    ExpectHidden("Tile1");
    UntilText("Welcome to Tilvane!", 5);
    UntilText("Your turn!", 90);
    // Tile1 was picked before the restart and matches Tile2. If that pick had survived, this tap
    // would complete the pair.
    Play("wait 2 \n tap Tile2 \n wait 3 \n expect shown Tile1");
}

}  // namespace
