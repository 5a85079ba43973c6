/*
 * Taps faster than the menu can finish its changes and checks that it still ends in a whole state.
 * One test follows a fixed hurried path, the other plays many random ones and lets the menu settle
 * after each round. What counts as settled is written once, in ExpectSettledMenu, which reads the
 * chosen category and then compares the buttons, the visible view and the list of games with it.
 * Since the menu isn't reopened between rounds, each round starts from the state the last one
 * left.
 */
#include <random>

#include "engine/canvas/opacity_group.h"
#include "engine/controls/button.h"
#include "engine/core/scenes.h"
#include "shell/colors/set_image_color_button_game.h"
#include "shell/menu/game_panel_manager.h"
#include "shell/menu/games/game_info.h"
#include "shell/menu/games/infinite_scroll.h"
#include "shell/menu/main_game_button_script.h"
#include "shell/menu/menu_button_manager.h"
#include "tests/shell/menu/menu_fixture.h"

namespace {

class HastyTapsTest : public MenuFixture {
protected:
    // A button can be reachable by a finger and still be switched off, so both are asked.
    bool Answers(Ref<Object> button) { return CanTap(button) && button->Get<Button>()->IsInteractable(); }

    /// Whichever view is on show is whole: one category is lit, in the middle and listed, and all else can be tapped.
    void ExpectSettledMenu() {
        auto menu = MenuButtonManager::instance;
        const int chosen = Scenes::Find<SetImageColorButton_Game>()->c_btn;
        for (int category = 0; category < std::ssize(menu->Arr_MenuButtons); ++category) {
            // The chosen category is the one button that must not answer. With nothing chosen the
            // index is negative and matches no button, so all of them must.
            EXPECT_EQ(Answers(menu->Arr_MenuButtons[category]), category != chosen) << category;
        }
        // The question stands exactly while no category is chosen. There is then no view to look
        // at, hence the early return after it.
        ASSERT_EQ(IsShown("Question"), chosen < 0);
        if (chosen < 0) return;

        EXPECT_LT(glm::distance(PlaceOf(menu->Arr_MenuButtons[chosen]), Vec2(960, 92)), 0.5f);
        const bool inGrid = IsShown("GameMorePanel");
        auto view = Shown(inGrid ? "GameMorePanel" : "GameLessPanel");
        EXPECT_EQ(view->Get<OpacityGroup>()->alpha, 1);
        EXPECT_TRUE(Answers(Shown(inGrid ? "ViewLessButton" : "ViewMoreButton")));
        const std::vector<int> games = MainGameButtonScript::instance->GamesOf(chosen);
        EXPECT_EQ(view->FindBelow("Content")->Child(0)->name, "Game" + std::to_string(games.front() + 1));
        if (!inGrid) {
            // Only the carousel has a middle card, and it has to agree with the current game's
            // index, which counts from 0.
            EXPECT_EQ(CentredGame(), "Game" + std::to_string(GameInfo::instance->currId + 1));
        }
    }
};

TEST_F(HastyTapsTest, CategoriesAnswerAtOnceAndGamesAsSoonAsTheyBeginToShow) {
    OpenMenu();
    Tap("CategoryMemory");
    RunFrames(2);
    // The second category is tapped two frames after the first, while the menu is still changing.
    // The tap on the middle of the screen follows at once and must start nothing, as no game has
    // begun to show there.
    Tap("CategorySpatial");
    TapAt({960, 390});
    EXPECT_FALSE(Scenes::IsLoading());
    Wait(0.4f);
    // The change is still going on at this moment, as the blocker shows, and yet the card must
    // take the tap.
    EXPECT_TRUE(GamePanelManager::instance->BlockerForTransition->IsShown());
    Tap("Game2");
    UntilScene("lumbrel", 1);
}

TEST_F(HastyTapsTest, NoOrderOfTapsAndSwipesLeavesTheMenuHalfChanged) {
    const char* const BUTTONS[] = {"CategoryAttention", "CategoryDecision", "CategoryMemory", "ViewMoreButton",
                                   "ViewLessButton",    "TabGames",         "TabProgress",    "AboutButton"};
    // The fixed seed gives the same taps in each run, so a failure can be repeated.
    std::mt19937 chance(7);
    OpenMenu();
    for (int round = 0; round < 100 && !HasFailure(); ++round) {
        std::string steps;
        for (int step = 0; step < 5; ++step) {
            const char* button = BUTTONS[chance() % std::size(BUTTONS)];
            // A button that is hidden or doesn't answer is replaced by something that fits the
            // page: a swipe over the games, or the back key elsewhere.
            if (IsShown(button) && Answers(Shown(button))) {
                Tap(button);
            } else if (IsShown("GamesPanel")) {
                button = "swipe";
                Swipe({1500, 400}, {900, 500}, 0.1f);
            } else {
                button = "back";
                PressKey(Key::Escape);
            }
            // Half the pauses last 0 to 2 frames, to hit a change at its very start, and the
            // others 0 to 39, to land anywhere within it.
            const int frames = chance() % 2 ? chance() % 3 : chance() % 40;
            RunFrames(frames);
            steps += std::string(button) + ' ' + std::to_string(frames) + ", ";
        }
        SCOPED_TRACE(steps);
        // The checks look at the games page, so another page is left first. On the games page
        // itself the key would minimise the app.
        if (!IsShown("GamesPanel")) PressKey(Key::Escape);
        Wait(2);
        ExpectSettledMenu();
    }
}

}  // namespace
