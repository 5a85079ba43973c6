/*
 * Checks how AspectScript scales its object at three screen shapes, with no option set and with
 * each of three options alone.
 */
#include "gameframework/helpers/aspect_script.h"

#include "engine/canvas/screen.h"
#include "tests/support/engine_fixture.h"

using AspectScriptTest = EngineFixture;

TEST_F(AspectScriptTest, EachOptionChangesTheScaleOnlyOnItsOwnSideOfFourToThree) {
    struct Case {
        bool AspectScript::* option;
        float onSquare, onFourToThree, onSixteenToNine;
    };
    // Without an option the scale is the screen's aspect divided by 4:3: 1080 by 1080 gives 0.75,
    // and 1920 by 1080 gives 1.333. Each option changes one of the outer columns and leaves 1 at
    // 4:3.
    const Case CASES[] = {
        {nullptr, 0.75f, 1, 1.333f},
        {&AspectScript::b_ShrinkUponExpand, 0.75f, 1, 0.9f},
        {&AspectScript::b_BalanceHeightWidth, 1.125f, 1, 1.333f},
        {&AspectScript::b_DoNotShrink, 1, 1, 1.333f},
    };
    for (const auto& [option, onSquare, onFourToThree, onSixteenToNine] : CASES) {
        const auto script = scene->AddChild("Safe")->Add<AspectScript>();
        // A member pointer needs the raw pointer, hence the explicit operator->; the null option
        // leaves the defaults.
        if (option) script.operator->()->*option = true;
        for (const auto& [width, scale] : {std::pair(1080, onSquare), {1440, onFourToThree}, {1920, onSixteenToNine}}) {
            Screen::Resize(width, 1080);
            RunFrames(2);
            EXPECT_NEAR(script->object->scale.x, scale, 0.001f) << width;
        }
    }
}
