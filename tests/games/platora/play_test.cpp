/*
 * Checks the plate-memory game at two depths: bare PlateBelt objects stepped by hand, and the
 * whole game driven through taps, waits and visible text. Several played tests go through Answer,
 * which waits until the belt accepts an answer and then picks a button from the front plate's
 * kind. Results are read from the logged events, the scores and the objects on screen. Waiting
 * first matters, because a tap while the belt runs is ignored.
 */
#include <gmock/gmock.h>

#include <ranges>
#include <set>

#include "engine/animation/animator.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/storage/resources.h"
#include "engine/storage/settings.h"
#include "gameframework/feedback/answer_mark.h"
#include "games/memory/platora/belt/conveyor.h"
#include "games/memory/platora/belt/game_platora_obj.h"
#include "games/memory/platora/dining/dining_room.h"
#include "games/memory/platora/game_platora.h"
#include "tests/games/game_fixture.h"

namespace {

using enum TrackEventType;
using testing::ElementsAre;

// Collecting the draw in a set exposes a repeated kind, which would leave fewer than six. Indices
// 3, 6 and 7 form one group of which a draw may hold at most one, and 4, 5 and 8 form another.
TEST(PlateBeltTest, NoTwoKindsLookAlikeAndTheLastDishIsNeverUsed) {
    for (int deal = 0; deal < 2000; ++deal) {
        const std::vector<int> kinds = PlateBelt::DrawKinds(6);
        const std::set<int> dishes(kinds.begin(), kinds.end());
        ASSERT_EQ(dishes.size(), 6u);
        ASSERT_LT(*dishes.rbegin(), 11);
        ASSERT_LE(dishes.count(3) + dishes.count(6) + dishes.count(7), 1u);
        ASSERT_LE(dishes.count(4) + dishes.count(5) + dishes.count(8), 1u);
    }
}

TEST(PlateBeltTest, AtEverySpeedEachPlateIsSeenBeforeItIsHiddenAndTheRightNumberAreHidden) {
    for (int hidden = 1; hidden <= 4; ++hidden) {
        for (float speed : {0.2f, 0.5f, 1.1f}) {
            PlateBelt belt;
            belt.plateCount = 12;
            belt.hiddenAtATime = hidden;
            belt.playerSpeed = speed;
            for (int left = 12; left > 0; --left) {
                for (int frame = 0; frame < 200; ++frame) belt.Step(Clock::STEP);
                ASSERT_TRUE(belt.TakesAnswer());
                // Five plates lie on the belt until fewer remain: with 12 to go 5 are expected,
                // with 3 to go 3.
                ASSERT_EQ(std::ssize(belt.platoraList), std::min(left, 5));
                for (int place = 0; const Plate& plate : belt.platoraList) {
                    EXPECT_EQ(plate.lid, place < hidden ? 1 : 0) << hidden << " " << speed << " " << place;
                    // The front plate has place 0 and rests at 1, while place 2 rests at 0.6. The
                    // increment sits in this last check so that the lid check above still uses the
                    // same place.
                    EXPECT_NEAR(plate.pathPosition, 1 - 0.2 * place++, 1e-5);
                }
                belt.Next();
            }
        }
    }
}

class PlatoraTest : public GameFixture<Game_Platora> {
protected:
    PlatoraTest() : GameFixture({5, "platora"}) {}

    void Answer(bool right) {
        WaitUntil([] { return TheGame()->belt.TakesAnswer(); }, "a plate on the mat");
        const PlateBelt& belt = TheGame()->belt;
        // Adding 1 turns the right kind into the next one, wrapping at the end: with 3 kinds and a
        // front plate of kind 2, a wrong answer taps Kind0.
        Tap("Kind" + std::to_string((belt.platoraList.front().platoraID + !right) % belt.kinds));
    }
};

TEST_F(PlatoraTest, ALevelWithTheFifthAnswerWrong) {
    BeginLevel(1);
    // The miss splits nine right answers into runs of four and five, so the longest is 5 and the
    // mean of 4.5 is expected as 4. At 70 a right answer, 630 less 50 for the miss makes 580,
    // which is 82.9 percent of a possible 700.
    for (int plate = 1; plate <= 10; ++plate) Answer(plate != 5);
    UntilShown("ContinueButton");

    const Gamescore play = Plays(1).at(0);
    EXPECT_EQ(play.gameScore, 580);
    EXPECT_NEAR(TheGame()->levelScore, 82.9, 0.05);
    EXPECT_THAT((std::array{play.behaviourAttentionScore, play.behaviourMemoryScore, play.behaviourScore}),
                testing::Each(90));
    EXPECT_EQ(play.difficultyScore, 27);
    const Json row = BehaviourRow();
    EXPECT_EQ(row["Total_Platora_In_Combo"].AsInt(), 9);
    EXPECT_EQ(row["Average_Combo"].AsInt(), 4);
    EXPECT_EQ(row["Continuous_Correct_Recalls"].AsInt(), 5);
    EXPECT_EQ(Values(NIL).size(), 3u);
    EXPECT_THAT(Values(CLICKDOWN_1), ElementsAre(1, 1, 1, 1, 0, 1, 1, 1, 1, 1));
    EXPECT_EQ(Values(NUMOFEMPTYPLATE).size(), 9u);
    EXPECT_THAT(Values(MEMORY_EEG), ElementsAre(90));
}

TEST_F(PlatoraTest, TapsWhileTheBeltRunsOrInTheFirstStopChangeNothing) {
    BeginLevel(1);
    Play("wait 1 \n tap Kind0");
    WaitUntil([] { return TheGame()->belt.platoraList.front().pathPosition >= 1; }, "the first stop");
    Play("wait 0.7 \n tap Kind0 \n tap Kind1");
    EXPECT_THAT(Values(CLICKDOWN_1), ElementsAre());
    Answer(false);
    // These taps follow an accepted answer at once, so the log must still hold that single 0.
    Play("tap Kind0 \n tap Kind1");
    EXPECT_THAT(Values(CLICKDOWN_1), ElementsAre(0));
    EXPECT_EQ(TheGame()->roundScore, 0);
}

TEST_F(PlatoraTest, AnAnsweredPlateIsGoneAndItsButtonStaysBrightUntilTheNextIsAskedFor) {
    BeginLevel(5);
    const auto& buttons = TheGame()->platoraButtonList;
    const auto brightButtons = [&] {
        return std::ranges::count_if(buttons, [](const auto& button) { return button->edge->IsShown(); });
    };
    EXPECT_EQ(brightButtons(), 0);
    for (bool right : {true, false}) {
        WaitUntil([] { return TheGame()->belt.TakesAnswer(); }, "a plate on the mat");
        EXPECT_EQ(brightButtons(), 3);
        // Worked out before the tap, because answering brings another plate to the front of the
        // list.
        const int tapped = (TheGame()->belt.platoraList.front().platoraID + !right) % 3;
        Tap("Kind" + std::to_string(tapped));
        Wait(0.1f);
        EXPECT_EQ(brightButtons(), 1);
        EXPECT_TRUE(buttons[tapped]->edge->IsShown());
        // The four that follow it.
        EXPECT_EQ(std::ranges::count_if(TheGame()->conveyor->object->All<Game_Platora_obj>(),
                                        [](const auto& plate) { return plate->object->IsShown(); }),
                  4);
    }
}

TEST_F(PlatoraTest, TheEyeMarksWhatIsBeingHiddenUntilTheBeltStops) {
    BeginLevel(10);
    const auto marked = [] {
        std::vector<int> places;
        // Read backwards so that place 0 is the front plate, as in the belt's own list.
        for (int place = 0; const auto& plate : TheGame()->conveyor->plates | std::views::reverse) {
            if (plate->arrowSprite->IsShown()) places.push_back(place);
            ++place;
        }
        return places;
    };
    WaitUntil([] { return TheGame()->belt.FrontIsAtEnd(); }, "the first stop");
    EXPECT_THAT(marked(), ElementsAre(0, 1, 2, 3));
    WaitUntil([] { return TheGame()->belt.TakesAnswer(); }, "a plate on the mat");
    Wait(0.5f);
    EXPECT_THAT(marked(), ElementsAre());
    Play("tap Kind0 \n wait 0.2");
    // Three covered plates have moved up, so only the one now at place 3 is being covered. Its
    // state is already Hidden while its lid is still below 1.
    EXPECT_THAT(marked(), ElementsAre(3));
    const Plate& plate = TheGame()->belt.platoraList[3];
    EXPECT_EQ(plate.c_state, Plate::State::Hidden);
    EXPECT_LT(plate.lid, 1);
}

TEST_F(PlatoraTest, ANextDishIsToBeRememberedWhileItLiesOpen) {
    BeginLevel(1);
    UntilText("Remember this dish");
    for (int plate = 1; plate <= 10; ++plate) {
        WaitUntil([] { return TheGame()->belt.TakesAnswer(); }, "a plate on the mat");
        Wait(0.1f);
        // At the tenth plate no further dish is left to learn, so the prompt must be missing.
        EXPECT_EQ(ShowsText("Remember the next dish"), plate < 10) << plate;
        Answer(false);
        Wait(0.1f);
        EXPECT_FALSE(ShowsText("Remember"));
    }
}

TEST_F(PlatoraTest, ARunOfRightAnswersIsCountedFromTheSecondOn) {
    BeginLevel(1);
    // The first entry names the pair type, which the bare braces after it need for deduction. Each
    // entry gives an answer and the counter text expected after it.
    for (const auto& [right, count] : {std::pair(true, ""), {true, "x2"}, {true, "x3"}, {false, ""}, {true, ""}}) {
        Answer(right);
        Wait(0.3f);
        EXPECT_EQ(ShowsText("x"), *count != 0);
        if (*count) ExpectText(count);
    }
}

TEST_F(PlatoraTest, AGuestIsFullAfterTenRightAnswersAndTheNextSitsDownWhereThereIsRoom) {
    BeginLevel(10);
    const auto& guests = TheGame()->room->guests;
    std::vector<Ref<Animator>> seen;
    for (int right = 1; right <= 39; ++right) {
        Answer(true);
        // A miss after 5, 15, 25 and 35 right answers must not set a guest's count back: new
        // guests are still due at 10, 20 and 30, which makes four in the end.
        if (right % 10 == 5) Answer(false);
        Wait(0.7f);
        for (Ref<Animator> guest : guests) {
            // A seat can be empty, hence the null test. A guest counts as new by the identity of
            // its Animator.
            if (guest && std::ranges::find(seen, guest) == seen.end()) seen.push_back(guest);
        }
        ASSERT_EQ(std::ssize(seen), 1 + right / 10) << right;
    }
    EXPECT_TRUE(std::ranges::all_of(guests, [](Ref<Animator> guest) { return guest->object->IsShown(); }));
}

using IndianPlatoraTest = DriverFixture;

TEST_F(IndianPlatoraTest, TheEditionServesItsOwnDishesAndCountsPlates) {
    // Goes in before the sign-in and the building of the game, so that both already see the
    // edition.
    Settings::Set("indian_edition", "true");
    SignInAsGuest(*this);
    Wait(1);
    BuiltGame{5, "platora"}.Open(*this, 1);
    Player::BeginPlay(*this);
    Play("expect text PLATES: 0/10");
    EXPECT_THAT(PlatoraDishes(), testing::AllOf(testing::SizeIs(12), testing::Each(testing::Truly(Resources::Exists))));
    EXPECT_THAT(Scenes::Find<Game_Platora>()->conveyor->dishes,
                ElementsAre(testing::HasSubstr("/india/"), testing::HasSubstr("/india/")));
    Player::PlayLevel(*this, 1);
    EXPECT_EQ(Scenes::Find<Game_Platora>()->sessionScore, 700);
}

TEST_F(PlatoraTest, TheTutorialWaitsForTheSecondDishAtEachShowing) {
    OpenLevel(1);
    // The second pass closes and reopens the help, so anything left over from the first showing
    // would keep it from reaching the same prompts.
    for (int showing = 0; showing < 2; ++showing) {
        UntilText("Now it is your turn", 120);
        Play("tap Sample0 \n until text try again \n tap Sample1 \n wait 3 \n expect text try again");
        Play("until text Tap 'Done' \n wait 4");
        Play("tap CloseHelpButton \n wait 1 \n tap HelpButton");
    }
}

}  // namespace
