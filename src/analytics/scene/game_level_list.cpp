/*
 * Builds the panel that lists a skill's games, with a heading, a caption, a scroll view and a text
 * for when there is nothing to list. It makes a single row, as a template, and hands it to
 * `ChartAnalyticsPanel`, which copies it for each game. The row's parts are created empty and are
 * filled by `ChartListElement`.
 */
#include "analytics/list/chart_analytics_panel.h"
#include "analytics/list/chart_list_element.h"
#include "analytics/scene/progress_views.h"
#include "shell/kit/kit.h"

namespace {

// The caption ends at 96, the divider stands here, and the rows begin 16 further down, at 124.
constexpr float LIST_HEAD = 108;

Ref<Object> AddGameLevelRow(Ref<ChartAnalyticsPanel> list) {
    auto object = AddRow(list->object, "GameRow", {.anchors = Anchors::Across}, {.spacing = 16});
    auto row = object->Add<ChartListElement>();
    // A row gets its gauge, and so the tint of its bar, through this reference.
    row->list = list;
    row->gameIcon = AddPicture(object, "Picture", "", {.size = {88, 88}});
    row->gameIcon->radius = 16;

    auto column = AddColumn(object, "Lines", {.size = {1, 0}}, {.spacing = 0, .stretch = true});
    // The column starts at a width of 1 and grows into the room that the picture leaves.
    Grow(column);
    row->gameName = AddValue(column, "Title", "", TypeStyle::Body.Sized(30).Left(), {.anchors = Anchors::Across});

    auto level = AddRow(column, "Level", {.size = {1, 36}}, {.spacing = 8});
    auto track = AddShape(level, "Track", Palette::Mist, Picture::ROUND, {.size = {1, 14}})->object;
    Grow(track);
    // Has no width of its own: `ChartListElement` moves its right anchor along the track.
    row->gameBarLevel = AddShape(track, "Fill", {}, Picture::ROUND, {.anchors = Anchors::LeftEdge});
    row->diamond = AddPicture(level, "Diamond", "analytics/art/diamond.svg", {.size = {32, 32}});
    row->gameLevel = AddValue(level, "Value", "", TypeStyle::Strong.OneLine().Spaced(1), {.size = {44, 36}});

    row->gameSessionCount = AddValue(column, "Sessions", "", TypeStyle::Caption.Sized(30).Spaced(1.25f).Left());

    // Set aside when complete, as it serves for copying and is not a row itself.
    object->SetAside();
    return object;
}

}  // namespace

Ref<ChartAnalyticsPanel> AddGameLevelList(Ref<Object> view, const Placement& placement) {
    const Panel panel = AddPanel(view, "GameList", placement, {.padding = Measure::GAP});
    auto list = panel.object->Add<ChartAnalyticsPanel>();
    list->categoryText =
        AddText(panel.page, "Heading", "", TypeStyle::Strong.OneLine(), {.size = {0, 52}, .anchors = Anchors::TopEdge});
    AddText(panel.page, "Caption", "Progress_ListCaption", TypeStyle::Caption.Sized(30).OneLine(),
            {.at = {0, -48}, .size = {0, 48}, .anchors = Anchors::TopEdge});
    AddDivider(panel.page, "Divider", {.at = {0, -LIST_HEAD}, .anchors = Anchors::Top});

    const ScrollList rows =
        AddScrollList(panel.page, "Rows", Filling({.top = LIST_HEAD + 16, .right = -12}), Measure::GAP);
    list->view = rows.view;
    list->chartListElementTemplate = AddGameLevelRow(list);
    list->emptyText =
        AddText(panel.page, "EmptyText", "Progress_EmptyList", TypeStyle::Caption, Filling({.top = LIST_HEAD}))->object;
    list->emptyText->Hide();
    return list;
}
