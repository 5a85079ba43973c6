/*
 * Builds the progress chart's panel: a scrolling row of points above, and a deck of pills below
 * that choose the period and what is drawn. The code here only creates objects, places them and
 * binds their events; the numbers, heights and paging are left to the components that it wires
 * together. Objects are added from back to front, since later ones cover earlier ones, and several
 * share the same measures, so that grid, scale and points line up.
 */
#include "analytics/chart/analytics_graph.h"
#include "analytics/chart/bar_graph_panel.h"
#include "analytics/chart/basic_hover_text.h"
#include "analytics/chart/basic_line_connector.h"
#include "analytics/chart/chart_pager.h"
#include "analytics/chart/chart_scale.h"
#include "analytics/scene/progress_views.h"
#include "engine/canvas/clip.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/scroll_view.h"
#include "engine/controls/touch_area.h"
#include "engine/layout/layout.h"
#include "engine/math/maths.h"
#include "shell/kit/kit.h"

namespace {

constexpr float CHART_DECK = 128;
constexpr float CHART_HEIGHT = 400;
/// The room above the chart for a dot at its very top, and below it for two lines of label.
constexpr float HEAD_ROOM = 48;
constexpr float LABEL_ROOM = 92;
constexpr float POINT_WIDTH = 100;
// Together with the point's width this makes the pager's pitch, 150 units from one period to the
// next.
constexpr float POINT_SPACING = 50;
constexpr float DOT_SIZE = 60;
constexpr float FLOATING_DOT_SIZE = 72;
constexpr const char* SESSION_SIGN = "analytics/art/bead_sign.svg";
constexpr const char* LEVEL_SIGN = "analytics/art/diamond_sign.svg";
/// To the right of the present period, whose label is wider than its point.
constexpr float END_ROOM = 24;
/// To the left of the oldest period, for what the lines stand for.
constexpr float SCALE_ROOM = 96;

/// Pads the pills below it as generously as its width allows: at 4:3 the five only just fit.
class PillPadding : public Component {
public:
    // `AddChartPill` enters the pills here as it makes them.
    std::vector<Ref<Layout>> pills;

    void AfterFrame() override {
        // A deck 840 wide gives 16 a side, one of 1170 gives 40, and one halfway between, at 1005,
        // gives 28.
        const float side = Lerp(16, 40, InverseLerp(840, 1170, object->MeasuredSize().x));
        for (const Ref<Layout>& pill : pills) {
            pill->padding.left = pill->padding.right = side;
            // Both sides and 64 for what is between them: 96 at the tightest padding, 144 at the
            // widest.
            pill->minSize.x = 2 * side + 64;
        }
    }
};

/// The chart fades out behind a button, on the left for `side` 0 and on the right for 1.
Ref<Object> AddPageTurn(Ref<Object> room, const std::string& name, float side, Event<>::Binding turn) {
    constexpr float FADE = 30;
    // It keeps clear of the panel's round corner.
    auto end = room->AddChild(name, {.size = {END_ROOM + POINT_WIDTH + POINT_SPACING, -8},
                                     .anchors = side == 0 ? Anchors::LeftEdge : Anchors::RightEdge,
                                     .pivot = Vec2(side, 0)});
    // Laid out for the left end, with the fade on its right side. For the right end it is turned
    // half round about its middle, so that the fade faces the chart there too.
    auto veil = end->AddChild("Veil", {.anchors = Anchors::Fill, .pivot = Vec2(0.5f), .rotation = 180 * side});
    // A swipe that starts on the veil still reaches the chart. The button is a child of `end` and
    // not of the veil, so this doesn't touch it.
    veil->Add<OpacityGroup>()->blocksInput = false;
    // The two overlap, or a line would show between them.
    AddShape(veil, "Ground", Palette::White, 0, Filling({.right = FADE - 1}));
    AddPicture(veil, "Fade", "analytics/art/fade.svg", {.size = {FADE, 0}, .anchors = Anchors::RightEdge});
    AddBead(end, name + "Button", side == 0 ? "chevron_left" : "chevron_right",
            {.at = {0, 6}, .size = Vec2(Measure::TOUCH), .anchors = Anchors::At(side, 0), .pivot = Vec2(side, 0)},
            ButtonColors::Light)
        ->clicked += std::move(turn);
    return end;
}

/// A number beside the sign of the dots that it is for.
ChartScale::Mark AddScaleMark(Ref<Object> line, std::string name, const std::string& sign) {
    auto row = AddRow(line, std::move(name), {}, {.spacing = 8});
    auto picture = AddPicture(row, "Sign", sign, {.size = {24, 24}});
    picture->color = Palette::BaseDark;
    return {row, picture->object, AddValue(row, "Value", "", TypeStyle::Caption.Sized(30).OneLine())};
}

Ref<ChartScale> AddScale(Ref<Object> room) {
    // These insets are the same as the grid's, so a share of the height here falls on the hairline
    // of that share.
    auto scale = room->AddChild("Scale", Filling({.top = HEAD_ROOM, .bottom = LABEL_ROOM}))->Add<ChartScale>();
    // A swipe over the numbers moves the chart behind them.
    scale->object->Add<OpacityGroup>()->blocksInput = false;
    // The foot of the chart gets no numbers. Each line holds a mark for the levels and one for the
    // sessions, both empty until `ChartScale` fills them.
    for (float share : {0.5f, 1.0f}) {
        auto line = AddColumn(scale->object, "Line", {.anchors = Anchors::At(0, share), .pivot = Vec2(0, 0.5f)},
                              {.spacing = 0, .alignment = Anchors::Left});
        scale->lines.push_back({.share = share,
                                .levels = AddScaleMark(line, "Levels", LEVEL_SIGN),
                                .sessions = AddScaleMark(line, "Sessions", SESSION_SIGN)});
    }
    return scale;
}

// Builds one period's column: a dot with its connecting line, a second, floating dot, their
// numbers, and the label beneath. Both dots start hidden at the foot. The column as a whole takes
// the pointer, so a period can be picked at any height, not just on its dot.
Ref<BasicLineConnector> AddChartPoint(Ref<Object> row, int slot, Ref<BasicHoverText> bubble) {
    auto object = row->AddChild("Dot" + std::to_string(slot), {.size = {POINT_WIDTH, CHART_HEIGHT}});
    auto point = object->Add<BasicLineConnector>();
    point->slot = slot;
    point->dotHollow = "analytics/art/bead.svg";
    point->dotQuiet = "analytics/art/quiet_bead.svg";
    point->dotFull = "analytics/art/diamond.svg";
    point->dotSpecial = "analytics/art/newest_bead.svg";

    // Centres a dot on the middle of the column's foot. It is used for both dots, with only the
    // size changed in between.
    Placement onFoot{.size = Vec2(DOT_SIZE), .anchors = Anchors::Bottom, .pivot = Vec2(0.5f), .active = false};
    point->currentDot = object->AddChild("CurrentDot", onFoot);
    // Pivoted at its lower end and without length as yet, so that it stretches and turns from
    // there.
    point->line = AddShape(point->currentDot, "Line", Palette::Base, 0,
                           {.at = {0, 10}, .size = {Measure::THREAD, 0}, .pivot = Vec2(0.5f, 0)})
                      ->object;
    // Added after the line, so that the dot covers the line's end.
    point->spriteDot = AddPicture(point->currentDot, "SpriteDot", point->dotHollow, Filling());
    point->latestDot = AddPicture(point->currentDot, "LatestDot", point->dotSpecial);
    const TypeStyle number = TypeStyle::Strong.Sized(30).OneLine();
    const Placement inDot{.anchors = Anchors::Bottom, .pivot = Vec2(0.5f)};
    // A child of the column, not of the dot, so it doesn't move along with the dot by itself. The
    // floating dot's number, in contrast, is that dot's child.
    point->dotScore = AddValue(object, "DotScore", "", number, inDot);
    onFoot.size = Vec2(FLOATING_DOT_SIZE);
    point->floatingDot = AddPicture(object, "FloatingDot", point->dotFull, onFoot);
    point->floatingScore = AddValue(point->floatingDot->object, "Score", "", number.Sized(36));
    // The label may be 146 wide, broader than its point, and still stays 4 clear of its neighbour.
    // It hangs 12 below the foot and has the remaining 80 of the room there.
    point->timeText = AddValue(object, "Time", "", TypeStyle::Caption.Sized(30).Top().Spaced(1.25f),
                               {.at = {0, -12},
                                .size = {POINT_WIDTH + POINT_SPACING - 4, LABEL_ROOM - 12},
                                .anchors = Anchors::Bottom,
                                .pivot = Vec2(0.5f, 1)});

    auto area = object->Add<TouchArea>();
    area->entered += {bubble, &BasicHoverText::OnPointerEnter, point};
    // A mouse that rests on the point has entered it long ago.
    area->clicked += {bubble, &BasicHoverText::OnPointerEnter, point};
    return point;
}

// One bubble serves all the points, and stays hidden until it is needed.
Ref<BasicHoverText> AddPointBubble(Ref<Object> room) {
    auto object = AddRow(room, "Bubble", {.active = false}, {.padding = {24, 14, 24, 14}});
    auto ground = object->Add<Picture>();
    ground->color = Palette::Deep;
    ground->radius = Measure::INNER_RADIUS;
    // Otherwise the bubble could take the pointer from the very point that it describes.
    object->Add<OpacityGroup>()->blocksInput = false;
    auto bubble = object->Add<BasicHoverText>();
    bubble->text = AddValue(object, "Text", "", TypeStyle::Body.Sized(30).In(Palette::White));
    return bubble;
}

// Builds the chart's layers in the order in which they cover each other: grid, scrolling points,
// page turns, scale, empty text and bubble. The description goes below them on the page.
Ref<BarGraphPanel> AddChart(Ref<Object> page) {
    // 48 of head room, 400 of chart and 92 of labels make 540.
    const Placement top{.size = {0, HEAD_ROOM + CHART_HEIGHT + LABEL_ROOM}, .anchors = Anchors::TopEdge};
    auto room = page->AddChild("Chart", top);
    // Outside the scrolling content, so the hairlines stay in place while the points move over
    // them.
    auto grid = room->AddChild("Grid", Filling({.top = HEAD_ROOM, .bottom = LABEL_ROOM}));
    for (float share : {0.0f, 0.5f, 1.0f}) {
        AddDivider(grid, "Hairline", {.anchors = Anchors::At(0, share), .pivot = Vec2(0.5f)},
                   share == 0 ? Palette::Soft : Palette::Line);
    }

    auto window = room->AddChild("Window", Filling());
    window->Add<Clip>();
    auto view = window->Add<ScrollView>();
    view->horizontal = true;
    view->vertical = false;
    // Held at the right edge, where the present period is, so the row extends to the left into the
    // past. The padding repeats the head and label room, which puts the points' feet on the grid's
    // lowest line.
    view->content = AddRow(window, "Content", {.anchors = Anchors::RightEdge},
                           {.padding = {.top = HEAD_ROOM, .right = END_ROOM, .bottom = LABEL_ROOM}});
    auto points = AddRow(view->content, "DotGraph", {.size = {1, CHART_HEIGHT}},
                         {.spacing = POINT_SPACING, .alignment = Anchors::Right});
    points->Add<OpacityGroup>();
    auto pager = window->Add<ChartPager>();
    // Has to agree with the spacing of the row above, or the pager would reckon with other
    // positions than the points have.
    pager->pitch = POINT_WIDTH + POINT_SPACING;
    pager->pointWidth = POINT_WIDTH;
    pager->scaleRoom = SCALE_ROOM;
    pager->endRoom = END_ROOM;
    pager->earlier = AddPageTurn(room, "Earlier", 0, {pager, &ChartPager::ShowEarlier});
    // `AddPageTurn` names the button after its end, with "Button" added, so a change of that name
    // has to be made here too.
    pager->earlierButton = pager->earlier->Find("EarlierButton");
    pager->later = AddPageTurn(room, "Later", 1, {pager, &ChartPager::ShowLater});
    auto scale = AddScale(room);
    // Over the fade, which would take its first letters.
    auto emptyText =
        AddText(room, "EmptyText", "Progress_EmptyChart", TypeStyle::Body.In(Palette::Soft),
                Filling({.left = 48, .top = HEAD_ROOM, .right = 48, .bottom = LABEL_ROOM + CHART_HEIGHT / 2}))
            ->object;
    emptyText->Hide();
    pager->emptyText = emptyText;
    // Made before the points, which bind their touch areas to it, but after the other layers, so
    // that it appears over them.
    auto bubble = AddPointBubble(room->AddChild("BubbleRoom", Filling({.top = 8})));

    auto chart = points->Add<BarGraphPanel>();
    // The points are made once, as many as there are days, and a point's slot equals its index in
    // `dots`.
    for (int slot = 0; slot < ChartPeriod::NUM_DAYS; ++slot) chart->dots.push_back(AddChartPoint(points, slot, bubble));
    chart->view = view;
    chart->scale = scale;
    chart->bubble = bubble->object;
    chart->emptyText = emptyText;
    // Takes what the page has left below the chart's 540 units.
    chart->descriptionText = AddValue(page, "Description", "", TypeStyle::Body.Sized(33).Spaced(1.2f),
                                      Filling({.top = top.size.y, .bottom = 8}));
    return chart;
}

/// `sign` is the picture of the dot that a toggle stands for.
Ref<ButtonLook> AddChartPill(Ref<Object> row, std::string name, std::string key, const std::string& sign = "") {
    auto look = AddButton(row, std::move(name), std::move(key), {.size = {0, Measure::TOUCH}},
                          {.colors = ButtonColors::Deck, .fontSize = 30})
                    ->Get<ButtonLook>();
    if (!sign.empty()) look->icon = AddPicture(look->face->object, "Icon", sign, {.size = {28, 28}});
    // Looks upwards for the padding component, so the deck must have it before its first pill is
    // made.
    row->GetAbove<PillPadding>()->pills.push_back(look->Get<Layout>());
    return look;
}

/// At a toggle's corner, where it takes no width.
Ref<Object> AddToggleTick(Ref<ButtonLook> toggle) {
    auto tick = AddShape(toggle->object, "Tick", Palette::Right, Picture::ROUND,
                         {.at = {-14, -10}, .size = {40, 40}, .anchors = Anchors::TopRight, .pivot = Vec2(0.5f)});
    AddIcon(tick->object, "Icon", "check", Palette::White, {.size = {30, 30}});
    LeaveOut(tick->object);
    return tick->object;
}

// Puts the three periods on the left of the deck and the two toggles on the right, and binds them
// to the card. The card also keeps the pills and ticks, to show what is on.
void AddChartPills(Ref<Object> deck, Ref<AnalyticsGraph> card) {
    deck->Add<PillPadding>();
    auto periods = AddRow(deck, "Periods", {.anchors = Anchors::Left}, {.spacing = 0});
    // One groove for the three of which only one is on.
    LeaveOut(AddShape(periods, "Groove", Palette::Deeper, Picture::ROUND,
                      Filling({.left = -6, .top = -6, .right = -6, .bottom = -12}))
                 ->object);
    // The periods share one handler and differ only in the mode that is bound to it.
    auto addPeriod = [&](std::string name, std::string key, GraphMode mode) {
        auto pill = AddChartPill(periods, std::move(name), std::move(key));
        pill->Get<Button>()->clicked += {card, &AnalyticsGraph::SetGraphMode, mode};
        return pill;
    };
    card->dailyButton = addPeriod("DailyButton", "Progress_Days", GraphMode::Daily);
    card->weeklyButton = addPeriod("WeeklyButton", "Progress_Weeks", GraphMode::Weekly);
    card->monthlyButton = addPeriod("MonthlyButton", "Progress_Months", GraphMode::Monthly);

    auto toggles = AddRow(deck, "Toggles", {.anchors = Anchors::Right}, {.spacing = 16});
    // The toggles carry the same signs as the scale's marks, which ties a number at the side to
    // the toggle that it belongs to.
    card->sessionButton = AddChartPill(toggles, "SessionsButton", "PopUp_Sessions", SESSION_SIGN);
    card->levelButton = AddChartPill(toggles, "LevelsButton", "PopUp_Level", LEVEL_SIGN);
    card->sessionTick = AddToggleTick(card->sessionButton);
    card->levelTick = AddToggleTick(card->levelButton);
    card->sessionButton->Get<Button>()->clicked += {card, &AnalyticsGraph::ToggleGameSessions};
    card->levelButton->Get<Button>()->clicked += {card, &AnalyticsGraph::ToggleHighestLevels};
}

}  // namespace

// The card's component sits on the panel itself, with the chart on its page and the pills on its
// deck. The caller gets the card, through which the chart is driven.
Ref<AnalyticsGraph> AddChartPanel(Ref<Object> view, const Placement& placement) {
    const Panel panel = AddPanel(view, "ChartPanel", placement, {.deck = CHART_DECK, .padding = Measure::GAP});
    auto card = panel.object->Add<AnalyticsGraph>();
    // The chart needs the page's whole height, and brings its own room above and below.
    panel.page->Place(Filling({.left = 32, .right = 32, .bottom = CHART_DECK}));
    card->graph = AddChart(panel.page);
    AddChartPills(panel.deck, card);
    return card;
}
