/*
 * Builds small object trees with row, column and grid layouts and compares the resulting boxes as
 * text. Layout happens either in a running frame or at once through Layout::Settle, which the
 * tests call after changing a size or a text. Sizes pass both ways: parents share out their width,
 * while texts and fitted layouts report the size they need. The last test checks that loading a
 * scene already includes this pass.
 */
#include <fmt/core.h>

#include "engine/canvas/canvas.h"
#include "engine/canvas/label.h"
#include "engine/core/frame.h"
#include "engine/core/scenes.h"
#include "engine/layout/grid_layout.h"
#include "engine/layout/label_fit.h"
#include "engine/layout/layout_item.h"
#include "engine/layout/line_layout.h"
#include "tests/support/engine_fixture.h"

namespace {

/// "left top width height", from the parent's top left corner.
std::string Box(Ref<Object> child) {
    Rect parent = child->Parent()->Bounds();
    Rect own = child->Bounds();
    Vec3 pivot = child->LocalPosition();
    // Bounds are relative to an object's own pivot, so adding the pivot's position gives parent
    // coordinates. The y axis points up, hence the top is the parent's upper edge minus the
    // child's.
    return fmt::format("{:g} {:g} {:g} {:g}", pivot.x + own.min.x - parent.min.x, parent.max.y - pivot.y - own.max.y,
                       own.Size().x, own.Size().y);
}

class LayoutTest : public EngineFixture {
protected:
    Ref<Object> panel = AddCanvas(scene)->AddChild("Panel", {.size = {1000, 200}});
};

TEST_F(LayoutTest, ARowAlignsItsChildrenAndSkipsThoseHiddenOrLeftOut) {
    auto row = panel->Add<RowLayout>();
    row->spacing = 20;
    row->padding = {10, 5, 30, 15};
    row->alignment = Anchors::BottomRight;
    auto first = panel->AddChild("First", {.size = {100, 50}, .pivot = Vec2(1, 0)});
    panel->AddChild("Hidden", {.size = {300, 300}, .active = false});
    auto ground = panel->AddChild("Ground", Filling());
    ground->Add<LayoutItem>()->leftOut = true;
    auto second = panel->AddChild("Second", {.size = {200, 80}});
    RunFrames();
    // The right padding of 30 ends the row at 970, so Second starts at 770 and First at 770 - 20 -
    // 100 = 650. The bottom padding of 15 puts both lower edges at 185, hence the tops 135 and
    // 105.
    EXPECT_EQ(Box(first), "650 135 100 50");
    EXPECT_EQ(Box(second), "770 105 200 80");
    EXPECT_EQ(Box(ground), "0 0 1000 200");
}

TEST_F(LayoutTest, GrowingChildrenShareTheRestAndGiveItBack) {
    panel->Add<RowLayout>()->stretch = true;
    panel->AddChild("Fixed", {.size = {400, 10}});
    panel->AddChild("One")->Add<LayoutItem>()->grow = 1;
    panel->AddChild("Two")->Add<LayoutItem>()->grow = 2;
    RunFrames();
    // Fixed leaves 600, shared 1 to 2 as 200 and 400, so Two starts at 400 + 200 = 600.
    EXPECT_EQ(Box(panel->Find("Two")), "600 0 400 200");
    panel->size = {700, 100};
    Layout::Settle(panel);
    // Now 300 are left, giving 100 and 200. The shares must be worked out anew, not added to the
    // sizes grown before.
    EXPECT_EQ(Box(panel->Find("Two")), "500 0 200 100");
}

TEST_F(LayoutTest, AGridFillsItsWidthOrItsColumnCount) {
    auto grid = panel->Add<GridLayout>();
    grid->cellSize = {320, 100};
    grid->spacing = {20, 10};
    grid->fitHeight = true;
    for (int i = 0; i < 5; ++i) panel->AddChild("Cell");
    RunFrames();
    // Three columns fill the width exactly: 3 * 320 + 2 * 20 = 1000. Cell 4 is then the second in
    // the second row.
    EXPECT_EQ(Box(panel->Child(4)), "340 110 320 100");
    grid->columnCount = 2;
    RunFrames();
    // Two columns take 660 and are centred, leaving 170 on the left. Cell 4 opens the third row at
    // 2 * 110 = 220, and three rows with two gaps make the panel 320 high.
    EXPECT_EQ(Box(panel->Child(4)), "170 220 320 100");
    EXPECT_EQ(panel->size.y, 320);
}

TEST_F(LayoutTest, APopUpAndItsButtonGrowAndShrinkWithTheirTextsInOnePass) {
    auto column = panel->Add<ColumnLayout>();
    column->padding = Margins::All(50);
    column->stretch = column->fitHeight = true;
    auto message = AddLabel(panel, "Message", "Short");
    message->object->Add<LabelFit>();
    auto buttons = panel->AddChild("Buttons")->Add<RowLayout>();
    buttons->fitHeight = true;
    auto button = buttons->object->AddChild("Button", {.size = {0, 90}})->Add<RowLayout>();
    button->fitWidth = true;
    button->minSize.x = 200;
    auto caption = AddLabel(button->object, "Caption", "OK");
    caption->object->Add<LabelFit>()->fitWidth = true;

    // One call has to be enough although the message's height depends on its width, and the
    // panel's height in turn on the message.
    Layout::Settle(panel);
    float shortHeight = panel->size.y;
    // "OK" is narrower than the minimum width of 200. The row is 1000 - 2 * 50 = 900 wide, so the
    // centred button starts at 350.
    EXPECT_EQ(Box(button->object), "350 0 200 90");

    for (int i = 0; i < 30; ++i) message->text += " and longer";
    caption->text = "Zur Kenntnis genommen";
    Layout::Settle(panel);
    EXPECT_GT(message->ShownLines().size(), 3u);
    EXPECT_EQ(panel->size.y, 100 + message->object->size.y + 90);
    EXPECT_GT(button->object->size.x, 300);
    EXPECT_EQ(caption->ShownLines().size(), 1u);
    EXPECT_FALSE(message->Overflows() || caption->Overflows());

    // Going back to the short text shows that no earlier, larger size is kept as a lower limit.
    message->text = "Short";
    Layout::Settle(panel);
    EXPECT_EQ(panel->size.y, shortHeight);
}

// Takes its width in WhenCreated, so a layout that came only later would leave a wrong number
// here.
class WidthAtCreation : public Component {
public:
    float width = 0;
    void WhenCreated() override { width = object->MeasuredSize().x; }
};

TEST_F(LayoutTest, ANewSceneIsLaidOutBeforeItsComponentsAreCreated) {
    Scenes::Add("column", [](Ref<Object> top) {
        auto column = AddCanvas(top)->AddChild("Column", Filling());
        column->Add<ColumnLayout>()->stretch = true;
        column->AddChild("Bar")->Add<WidthAtCreation>();
    });
    Scenes::Load("column");
    // Changes the scene without running a frame, so the width can only come from the layout done
    // while loading.
    Frame::ChangeScene();
    EXPECT_EQ(Scenes::Find<WidthAtCreation>()->width, Canvas::Size().x);
}

}  // namespace
