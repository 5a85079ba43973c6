/*
 * Tries the row of level buttons in a game's intro, where three levels are open and the rest
 * locked. A drag or a first tap moves a level to the middle, and a tap on the level already there
 * starts it. The fixture notes the middle once at the start, and each later check measures against
 * it.
 */
#include "engine/core/scenes.h"
#include "gameframework/intro/level_select_button.h"
#include "shell/menu/levels/infinite_scroll_level.h"
#include "tests/gameframework/play_fixture.h"

namespace {

/// The intro of a game with three open levels.
class LevelListTest : public PlayFixture {
protected:
    void SetUp() override {
        SignIn();
        Progress().guide = true;
        Progress().level = 3;
        OpenScene("bare");
        Wait(1);
        list = Scenes::Find<InfiniteScrollLevel>();
        // The intro opens on the highest open level, so the place of Level3 is the middle of the
        // row; the first test confirms it.
        centre = PlaceOf(Shown("Level3"));
    }
    void DragBy(float pixels) {
        Swipe(centre, centre + Vec2(pixels, 0), 0.6f);
        Wait(2);
    }
    void ExpectRestsOn(int level) {
        ExpectShown("PlayButton");
        EXPECT_EQ(list->minButtonNum + 1, level);
        EXPECT_NEAR(PlaceOf(list->buttons[level - 1]).x, centre.x, 0.5f);
        for (int i = 0; i < 10; ++i) {
            int open = i + 1 == level ? LevelSelectButton::SELECTED : LevelSelectButton::UNLOCKED;
            // Levels count from 1 and buttons from 0, so with level 2 at rest it is button 1 that
            // is selected, buttons 0 and 2 are unlocked, and 3 to 9 stay locked.
            EXPECT_EQ(list->buttons[i]->Get<LevelSelectButton>()->c_index, i < 3 ? open : LevelSelectButton::LOCKED)
                << i;
        }
    }

    Ref<InfiniteScrollLevel> list;
    Vec2 centre;
};

TEST_F(LevelListTest, ATapCentresALevelAndASecondOneStartsIt) {
    ExpectRestsOn(3);
    Tap("Level2");
    Wait(0.5f);
    ExpectRestsOn(2);
    Tap("Level2");
    Wait(0.5f);
    ExpectHidden("PlayButton");
    EXPECT_EQ(Game::startlevel, 2);
}

TEST_F(LevelListTest, DragsChooseAmongTheOpenLevelsAndNeverStartTheGame) {
    // Each drag goes on from the level before it. A short pull of 50 is enough for one level, but
    // at either end it changes nothing, and even -900 stops at 3, the last open level.
    const std::pair<float, int> drags[] = {{50, 2}, {200, 1}, {50, 1}, {-50, 2}, {-900, 3}, {-50, 3}, {-300, 3}};
    for (auto [pixels, level] : drags) {
        SCOPED_TRACE(pixels);
        DragBy(pixels);
        ExpectRestsOn(level);
    }
}

}  // namespace
