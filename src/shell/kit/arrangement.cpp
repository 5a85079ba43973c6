/*
 * Turns placements and options into rows, columns, dividers and scrolling lists. What a placement
 * leaves open decides the rest: FollowsContent tells a line which of its lengths to fit to its
 * children, and a divider which way to run. A scrolling list is a column inside a clipped window,
 * with the thumb beside the column.
 */
#include "shell/kit/arrangement.h"

#include "engine/canvas/clip.h"
#include "engine/canvas/picture.h"
#include "engine/controls/scroll_view.h"
#include "engine/controls/touch_area.h"
#include "engine/layout/layout_item.h"
#include "engine/layout/line_layout.h"
#include "shell/kit/icons.h"
#include "shell/kit/scroll_thumb.h"

namespace {

// Rows and columns differ in the layout class alone, so that class must have all the fields set
// here.
template <class Line>
Ref<Object> AddLine(Ref<Object> parent, std::string name, const Placement& placement, const LineOptions& options) {
    auto object = parent->AddChild(std::move(name), placement);
    auto line = object->Add<Line>();
    line->spacing = options.spacing;
    line->alignment = options.alignment;
    line->stretch = options.stretch;
    line->padding = options.padding;
    // A size of {0, 96} with anchors that meet in a point fits the width to the children and keeps
    // the height at 96.
    line->fitWidth = FollowsContent(placement, 0);
    line->fitHeight = FollowsContent(placement, 1);
    return object;
}

// Uses the item that is there, so Grow and LeaveOut can both be called on one child.
Ref<LayoutItem> ItemOf(Ref<Object> child) {
    auto item = child->Get<LayoutItem>();
    return item ? item : child->Add<LayoutItem>();
}

}  // namespace

Ref<Object> AddRow(Ref<Object> parent, std::string name, const Placement& placement, const LineOptions& options) {
    return AddLine<RowLayout>(parent, std::move(name), placement, options);
}

Ref<Object> AddColumn(Ref<Object> parent, std::string name, const Placement& placement, const LineOptions& options) {
    return AddLine<ColumnLayout>(parent, std::move(name), placement, options);
}

void Grow(Ref<Object> child) { ItemOf(child)->grow = 1; }

void LeaveOut(Ref<Object> child) { ItemOf(child)->leftOut = true; }

Ref<Picture> AddDivider(Ref<Object> parent, std::string name, Placement placement, Color color) {
    // With both lengths open the anchors are spread along x, which leaves just the height for
    // HAIRLINE. With a size of {0, 40} and meeting anchors this is skipped, and the width becomes
    // the hairline instead.
    if (FollowsContent(placement, 0) && FollowsContent(placement, 1)) {
        placement.anchors.min.x = 0;
        placement.anchors.max.x = 1;
    }
    return AddShape(parent, std::move(name), color, Picture::ROUND, WithUsualSize(placement, Vec2(Measure::HAIRLINE)));
}

Ref<Picture> AddScrollThumb(Ref<ScrollView> view) {
    constexpr float THUMB_WIDTH = 12;
    constexpr float GRIP_WIDTH = 48;
    auto thumb = AddShape(view->object, "Thumb", Palette::Line, Picture::ROUND,
                          {.size = {THUMB_WIDTH, 0}, .anchors = Anchors::TopRight});
    auto script = thumb->object->Add<ScrollThumb>();
    script->view = view;
    // The shape takes no touches itself. The grip does, and at 48 it is four times as wide as the
    // bar, so that a finger can catch it.
    script->grip = thumb->object->AddChild("Grip", {.size = {GRIP_WIDTH, 0}, .anchors = Anchors::RightEdge});
    auto area = script->grip->Add<TouchArea>();
    area->dragBegan += {script, &ScrollThumb::Seize};
    area->dragged += {script, &ScrollThumb::Drag};
    return thumb;
}

ScrollList AddScrollList(Ref<Object> parent, std::string name, const Placement& placement, float spacing) {
    auto window = parent->AddChild(std::move(name), placement);
    window->Add<Clip>();
    auto view = window->Add<ScrollView>();
    // The height stays open, so the column grows past the window with its children, and the clip
    // hides what sticks out.
    view->content = AddColumn(window, "Content", {.anchors = Anchors::TopEdge},
                              {.spacing = spacing,
                               .alignment = Anchors::Top,
                               .stretch = true,
                               .padding = {.right = Measure::GAP, .bottom = Measure::EDGE}});
    // The thumb hangs on the window and not on the column, or it would scroll away and take a
    // place among the children.
    AddScrollThumb(view);
    return {view, view->content};
}
