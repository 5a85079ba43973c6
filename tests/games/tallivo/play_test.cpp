/*
 * Checks a memory game in which pictures and numbers are shown in pairs, hidden after Done and
 * then restored from a tray of options. The first tests call PairBoard::Deal directly, thousands
 * of times, to check the rules of a deal and its fairness. The others play the game by taps and
 * drags and compare the board, the events and the score. Options are named by their current place
 * on the tray, so a name has to be worked out again after an option has been placed.
 */
#include <gmock/gmock.h>

#include <map>
#include <set>

#include "engine/canvas/label.h"
#include "engine/core/clock.h"
#include "games/memory/tallivo/game_tallivo.h"
#include "tests/games/game_fixture.h"

namespace {

using enum TrackEventType;
using testing::ElementsAre;

TEST(PairBoardTest, EveryDealOffersItsItemsAndUpToTwoOthersFromTheNextSet) {
    // The divisions run through the settings independently. Deal 57 has 8 pairs, 57 / 10 % 4 = 1
    // for the sets, and 57 / 40 % 2 = 1, so pictures are to be found.
    for (int deal = 0; deal < 4000; ++deal) {
        const int pairs = deal % 10 + 1;
        const int sets = deal / 10 % 4;
        const PairBoard board = PairBoard::Deal(pairs, sets, deal / 40 % 2);
        std::set<int> extras(board.options.begin(), board.options.end());
        // Two extras are added as long as there are no more than ten options: eight pairs give 10,
        // nine have room for one extra and ten for none.
        ASSERT_EQ(std::ssize(extras), std::min(pairs + 2, 10));
        // Erasing must remove exactly one entry, which proves that each wanted item is offered.
        // What is left in the set afterwards are the extras.
        for (int item : board.Wanted()) ASSERT_EQ(extras.erase(item), 1u);
        // The tens of a picture give its set and the units its number, so 23 is from set 2 and
        // belongs to 3. Extra pictures come from the set with the index sets, extra numbers stay
        // below ten.
        for (int extra : extras) ASSERT_EQ(extra / 10, board.b_findImage ? sets : 0);
        ASSERT_TRUE(board.b_findImage || std::ranges::is_sorted(board.options));
        for (int pair = 0; pair < pairs; ++pair) ASSERT_EQ(board.Images[pair] % 10, board.Numbers[pair]);
    }
}

TEST(PairBoardTest, ThePlaceOfAPictureOnTheTrayTellsNothingOfItsNumber) {
    constexpr int PAIRS = 4;
    constexpr int DEALS = 6000;
    std::map<std::pair<int, int>, int> dealsByRankAndPlace;
    for (int deal = 0; deal < DEALS; ++deal) {
        const PairBoard board = PairBoard::Deal(PAIRS, 1, true);
        const std::set<int> ascending(board.Images.begin(), board.Images.end());
        int rank = 0;
        // The set runs in ascending order, so rank 0 is the smallest picture of the deal and, with
        // one set, the one with the smallest number.
        for (int picture : ascending) {
            const auto place = std::ranges::find(board.options, picture) - board.options.begin();
            ++dealsByRankAndPlace[{rank++, static_cast<int>(place)}];
        }
    }
    // Each rank should fall on each of the six places about 6000 / 6 = 1000 times. The spread to
    // be expected by chance is about 29, so 150 is rarely exceeded unless the places favour some
    // numbers.
    for (int rank = 0; rank < PAIRS; ++rank)
        for (int place = 0; place < PAIRS + 2; ++place)
            EXPECT_NEAR(dealsByRankAndPlace[std::pair(rank, place)], DEALS / (PAIRS + 2), 150) << rank << " " << place;
}

class TallivoTest : public GameFixture<Game_Tallivo> {
protected:
    TallivoTest() : GameFixture({19, "tallivo"}) {}

    // Returns a copy, so a board kept by a test does not change while play goes on.
    static PairBoard Board() { return TheGame()->board; }
    // Finds the item the pair wants on the tray as it is now and gives the name of that place.
    static std::string OptionFor(int pair) {
        const PairBoard board = Board();
        return "Option" +
               std::to_string(std::ranges::find(board.options, board.Wanted()[pair]) - board.options.begin());
    }
};

TEST_F(TallivoTest, AnExtraOptionCostsItsCardAndTheSubLevel) {
    BeginLevel(1);
    Play("wait 1");
    TapAt(PlaceOf(Shown("GoalBar")));
    Play("wait 1 \n tap DoneButton \n wait 1 \n expect shown Option4 \n expect hidden Option5");
    Play("drag " + OptionFor(0) + " Image0");
    Play("tap " + OptionFor(1) + " \n tap Image1");
    const std::vector<int> left = Board().options;
    // This level's own pictures are below ten, so the first option from 10 up is an extra.
    const auto extra = std::ranges::find_if(left, [](int picture) { return picture >= 10; }) - left.begin();
    Play("drag Option" + std::to_string(extra) + " Image2 \n wait 3");
    // Two right cards at 70 points. The extra on the third card brings nothing, and with 1360 more
    // points needed the goal is 1500.
    EXPECT_EQ(TheGame()->sessionScore, 140);
    EXPECT_EQ(Values(WRONGANS).size(), 1u);
    EXPECT_THAT(Values(CLICKDOWN_2), ElementsAre(2, 2, 2));
    ExpectShown("Image2/Body/Ring");
    ExpectHidden("Image1/Body/Ring");
    ExpectShown("Mistake");
    Play("wait 1 \n expect text 2 / 10 \n expect text 1-1 \n expect text 1360 more points");
}

TEST_F(TallivoTest, CardsSwapAndMoveWithoutEventsAndOnlyWhileTheyAreRestored) {
    BeginLevel(1);
    Play("wait 1 \n tap Image0 \n drag Image1 Image2 \n tap DoneButton \n tap Image0 \n wait 1 \n tap Image1");
    EXPECT_EQ(Board().Guess(), 3);
    const std::vector<int> offered = Board().options;

    // The second drag puts another option on the same card, and the first one goes back to the
    // tray. The other names shift with it: Option3 is the item that was offered at place 4.
    Play("drag Option0 Image0 \n drag Option0 Image0 \n drag Number1 Image1");
    EXPECT_THAT(Board().cards, ElementsAre(offered[1], -1, -1));
    Play("drag Image0 Image2 \n tap Option3 \n tap Image2");
    EXPECT_THAT(Board().cards, ElementsAre(-1, -1, offered[4]));
    EXPECT_THAT(Values(CLICKDOWN_1), ElementsAre());
    Play("tap Image2 \n tap Option0");
    EXPECT_THAT(Board().cards, ElementsAre(-1, -1, offered[0]));
    EXPECT_THAT(Values(CLICKDOWN_1), ElementsAre(2));
    EXPECT_THAT(Values(CLICKDOWN_2), ElementsAre(2));
}

TEST_F(TallivoTest, AnOptionLeavesNoCopyBehindAndTheOthersWhereTheyLie) {
    BeginLevel(1);
    Play("wait 1 \n tap DoneButton \n wait 1 \n drag Option4 Image0 \n expect hidden DragCopy");
    const Vec2 second = Shown("Option1")->at;
    Play("drag Option0 Image1");
    // The first option has left, so the name Option0 now belongs to the former Option1, which must
    // not have moved.
    EXPECT_EQ(Shown("Option0")->at, second);
}

TEST_F(TallivoTest, OnceTheLevelIsPassedItTellsHowManyRoundsFollow) {
    BeginLevel(1);
    // The goal is lowered to 3 × 70 points, so the first of the ten rounds passes the level and
    // nine remain.
    TheGame()->lvlUpScore = 210;
    Play("wait 1 \n tap DoneButton \n wait 1");
    for (int pair = 0; pair < 3; ++pair) Play("drag " + OptionFor(pair) + " Image" + std::to_string(pair));
    Play("until text Level passed! Bonus rounds: 9");
}

TEST_F(TallivoTest, AFaultlessFirstLevelEndsInTheSecondAndOpensTheThird) {
    OpenLevel(1);
    Player::PlayLevel(*this, 1);
    EXPECT_THAT(Values(NUMOFLETTER), ElementsAre(3, 3, 3, 3, 3, 4, 4, 4, 4, 4));
    // The rounds above hold 5 × 3 + 5 × 4 = 35 pairs, at 70 points each.
    EXPECT_EQ(Plays(2).at(0).gameScore, 2450);
    EXPECT_EQ(Progress().levelCompleted, 2);
    EXPECT_EQ(Progress().level, 3);
}

TEST_F(TallivoTest, TheTutorialWaitsForTheRightNumberAndEndsWithDoneAlsoOverAPausedGame) {
    // Goes through the lesson with one wrong and one right number; the way out differs between a
    // first showing and one opened from the pause.
    const auto learn = [&](const std::string& exit) {
        UntilText("Now it is your turn", 120);
        Play("tap Restore/Pair/Blank1 \n tap Choice0 \n tap Restore/Pair/Blank1 \n until text try again \n wait 3");
        Play("tap Choice2 \n tap Restore/Pair/Blank1 \n until text Tap 'Done' \n wait 3");
        EXPECT_EQ(Shown(exit + "/Face/Text")->Get<Label>()->text, "Done");
        Tap(exit);
    };

    OpenLevel(1);
    learn("Exit/CloseHelpButton");
    Player::BeginPlay(*this);
    Play("tap PauseButton \n wait 1 \n tap HelpButton");
    learn("Unpause/ResumeButton");
    // The lesson was opened over a paused game, so leaving it by Done also has to let time run
    // again.
    EXPECT_EQ(Clock::TimeScale(), 1);
}

}  // namespace
