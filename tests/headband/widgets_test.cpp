/*
 * Tests headband widgets one at a time on an otherwise empty screen. Each test puts its widget
 * together from parts, calls the widget's own methods in place of a real headband or game, and
 * reads the result from the public fields. Where a widget moves or lays itself out over time,
 * frames have to run before the result is there.
 */
#include "engine/controls/button.h"
#include "engine/core/clock.h"
#include "headband/devices/strength_level_ui.h"
#include "headband/displays/display_parts.h"
#include "headband/displays/draw_eeg_attention.h"
#include "headband/displays/kbr_brain.h"
#include "headband/spare/devices/selector/selector_item_drag_click_bluetooth.h"
#include "tests/shell/shell_fixture.h"

namespace {

using HeadbandWidgetsTest = ShellFixture;

TEST_F(HeadbandWidgetsTest, AMeterThatLostItsReadingWantsHalfItsRangeBack) {
    Open();
    auto meter = screen.content->Add<StrengthLevelUI>();
    meter->strengthText = AddValue(screen.content, "Level", "");
    meter->colors = {Palette::Wrong, Palette::Sun, Palette::Base, Palette::Right};
    for (int i = 0; i < 4; ++i) meter->fills.push_back(AddShape(screen.content, "Fill", Color::White, 0, {}));

    // The range is -60 to -40, and -999 means no reading. A lost meter takes a value only from the
    // middle on, so -55 is refused and -50 accepted. Once it has a reading, everything down to -60
    // counts. Fractions are cut off, -45.7 to -45, and -35 is held at -40. With -61 the reading is
    // lost again.
    const std::pair<float, int> STEPS[] = {{127, -999},   {-55, -999}, {-60.5f, -999}, {-50, -50}, {-60, -60},
                                           {-45.7f, -45}, {-35, -40},  {-61, -999},    {-50, -50}};
    for (auto [strength, level] : STEPS) {
        for (int i = 0; i < 5; ++i) meter->UpdateStrength(strength, -60, -40, false);
        EXPECT_EQ(meter->StrengthLevel, level) << strength;
    }
    // At -50 the third of the four fills is the last one lit, and the fills take the third colour.
    EXPECT_EQ(meter->fills[0]->color, Palette::Base);
    EXPECT_TRUE(meter->fills[2]->object->IsActive());
    EXPECT_FALSE(meter->fills[3]->object->IsActive());
}

TEST_F(HeadbandWidgetsTest, BarsAreSplitAnewAsTheyMoveOn) {
    Ref<DrawEEGAttention> graph;
    Open(
        [&](const AppScreen& it) { graph = AddBarGraph(it.content->AddChild("Graph", {.size = {200, 220}}), {}, {}); });
    auto split = [&](int bar) { return Vec2(graph->attentionbars[bar]->size.y, graph->attentionbars_2[bar]->size.y); };
    graph->UpdateAttentionBar(120, 120);
    graph->SetThreshold(0.25f);
    graph->UpdateAttentionBar(30, 120);
    // A full bar is 200 high. The newest value is bar 0: 30 of 120 gives 50, which just reaches
    // the threshold of 0.25 and leaves nothing above it. The older full bar has moved on to place
    // 1 and is split by the threshold set after it came, into 50 and 150.
    EXPECT_EQ(split(0), Vec2(50, 0));
    EXPECT_EQ(split(1), Vec2(50, 150));
    EXPECT_EQ(split(2), Vec2(0, 0));
}

TEST_F(HeadbandWidgetsTest, TheBrainReachesItsScoresInASecondEvenWhileTheGameIsPaused) {
    Ref<KBRBrain> brain;
    Open([&](const AppScreen& it) { brain = AddBrainDisplay(it.content->AddChild("Chart"), {578, 498}); });
    // Game time stands still from here on, so the display can only move by real time.
    Clock::SetTimeScale(0);
    brain->UpdateBrainParameters(0.5f, 1);
    brain->UpdateBrain();
    Wait(0.5f);
    EXPECT_EQ(brain->actionDot->color, brain->dotColorL);
    Wait(0.6f);
    EXPECT_EQ(brain->actionDot->color, brain->dotColorH);
    // The first score of 0.5 lies in the middle, at 0, and the second of 1 at the top, half of the
    // height of 450.
    EXPECT_EQ(brain->quadrantDot->at, Vec2(0, 225));
    EXPECT_EQ(brain->quadrantDotLineH->object->size.x, 350);
    EXPECT_EQ(brain->brainFill->size, Vec2(530, 450));

    // The size is that of one quadrant, so the fill becomes twice as wide.
    brain->quadrantSizeH = 100;
    brain->UpdateLayout();
    Wait(1.1f);
    EXPECT_EQ(brain->brainFill->size.x, 200);
    EXPECT_TRUE(brain->actionDot->IsEnabled());

    brain->UpdateBrainParameters(0.5f, 0);
    brain->UpdateBrain();
    Wait(1.1f);
    EXPECT_FALSE(brain->actionDot->IsEnabled()) << "it would run into the other dot";
}

TEST_F(HeadbandWidgetsTest, TheDropDownShowsSixRowsAndGoesHomeWithTheChosenOne) {
    Ref<BluetoothSelector> selector;
    Open([&](const AppScreen& it) {
        selector = it.content->AddChild("Selector", {.at = {100, 50}})->Add<BluetoothSelector>();
        selector->textField = AddValue(selector->object, "Text", "");
        selector->blocker = AddWash(it.overlay, "ListBlocker")->object;
        selector->dropdown = selector->object->AddChild("List", {.size = {400, 0}, .active = false});
        selector->selectorItemSize = {400, 100};
        auto row = AddBox(AddColumn(selector->dropdown, "Rows", {}, {.spacing = 0}), "Row", Color::White, 0,
                          {.size = {400, 100}})
                       ->object;
        AddValue(row, "Text", "");
        row->Add<SelectorItemDragClickBluetooth>();
        row->SetAside();
        selector->selectorItem = row;
    });
    selector->displayList({"old"});
    // The second list replaces the first. Its ten rows of 100 would need 1000, but the height
    // stops at six rows.
    selector->displayList({"a", "b", "c", "d", "e", "f", "g", "h", "i", "j"});
    selector->Selected();
    RunFrames(2);
    EXPECT_EQ(selector->dropdown->size.y, 600);
    EXPECT_EQ(selector->dropdown->Child(0)->at.y, 250);
    EXPECT_EQ(selector->GetItemId("old"), -1);

    // A new layout hides the open list for the moment; two frames later its rows can be tapped
    // again.
    selector->UpdateLayout();
    EXPECT_FALSE(selector->dropdown->IsShown());
    RunFrames(2);
    Tap(selector->itemList.at(selector->GetItemId("f")));
    EXPECT_EQ(selector->textField->text, "f");
    // After the choice the selector must be back under the parent and at the place it was made
    // with.
    EXPECT_EQ(selector->object->Parent(), screen.content);
    EXPECT_EQ(selector->object->at, Vec2(100, 50));
    EXPECT_FALSE(selector->blocker->IsActive());

    const auto button = selector->object->Add<Button>();
    selector->OnDrag();
    EXPECT_FALSE(button->IsEnabled());
    selector->OnClick();
    EXPECT_TRUE(button->IsEnabled());
}

}  // namespace
