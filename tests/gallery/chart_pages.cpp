/*
 * Builds the gallery's bar, mesh and quadrant pages from made-up values. The helpers create each
 * chart with its texts, shapes and markers and put references to them into the chart's fields.
 * BeginChartPage lays the ground and adds MadeUpScores, which looks up the finished charts when it
 * starts and feeds them. On the quadrant page, clicks on the beads then send further indices to
 * the charts.
 */
#include "analytics/spare/bars/bar_graph.h"
#include "analytics/spare/lines/line_graph.h"
#include "analytics/spare/meshes/draw_graph.h"
#include "analytics/spare/meshes/draw_graph_dots.h"
#include "analytics/spare/meshes/draw_graph_lines.h"
#include "analytics/spare/meshes/draw_pie_graph.h"
#include "analytics/spare/overall_score.h"
#include "analytics/spare/quadrants/quadrant_graph.h"
#include "analytics/spare/quadrants/quadrant_panel.h"
#include "engine/canvas/line_strip.h"
#include "engine/math/maths.h"
#include "shell/colors/set_image_color.h"
#include "shell/colors/set_text_color.h"
#include "shell/kit/kit.h"
#include "shell/localization/localize_text.h"
#include "shell/menu/menu_button_state.h"
#include "tests/gallery/gallery.h"

namespace {

// Five is also built into Fifths, whose step of 72 degrees is a fifth of the circle, into the
// length of MADE_UP_SHARES and into the centring of the bars on index 2.
constexpr int SKILL_COUNT = 5;
const std::vector<float> MADE_UP_SHARES = {0.72f, 0.58f, 0.64f, 0.85f, 0.46f};
constexpr TypeStyle SMALL_PRINT = TypeStyle::Caption.Sized(30);

// The cast checks nothing, so the index has to be the value of an existing component; the loops
// here pass 0 to 4.
TarvelComponent SkillAt(int index) { return static_cast<TarvelComponent>(index); }

/// So many fifths round the clock.
Vec2 Fifths(float count) { return {std::sin(Radians(72 * count)), std::cos(Radians(72 * count))}; }

/// Feeds the charts that take their values only once they are shown.
class MadeUpScores : public Component {
public:
    void WhenStarted() override {
        const auto bars = object->All<BarGraph>();
        // The index also picks the share, so a page may hold no more bars than MADE_UP_SHARES has
        // entries.
        for (size_t i = 0; i < bars.size(); ++i) {
            // The score is the share out of 100, so 0.58 is given as 58, while DrawBar below gets
            // the bare share.
            bars[i]->UpdateBar(MADE_UP_SHARES[i] * 100, 100, std::to_string(2022 + i));
            bars[i]->StartRoutine(bars[i]->DrawBar(MADE_UP_SHARES[i]));
        }
        for (const auto& line : object->All<LineGraph>()) line->UpdateGraph({50, 62, 44, 38, 25}, 80);
        for (const auto& pie : object->All<DrawPieGraph>()) pie->UpdateDisplay();
        for (const auto& panel : object->All<QuadrantPanel>()) panel->UpdateGraph(0);
    }
};

/// 500 high, over hairlines at 0, 50 and 100.
Ref<Object> AddScoreGrid(Ref<Object> page, std::string name, float x) {
    auto grid = page->AddChild(std::move(name), {.at = {x, 0}, .size = {560, 500}});
    for (int score : {0, 50, 100}) {
        // The score becomes a share of the grid's height: 50 gives 0.5, which is 250 of the 500.
        auto line = AddDivider(grid, "Hairline", {.anchors = Anchors::At(0, static_cast<float>(score) / 100)},
                               score == 0 ? Palette::Soft : Palette::Line);
        AddValue(line->object, "Score", std::to_string(score), SMALL_PRINT,
                 {.at = {-16, 0}, .anchors = Anchors::Left, .pivot = Vec2(1, 0.5f)});
    }
    return grid;
}

void AddUprightBars(Ref<Object> grid) {
    for (int i = 0; i < SKILL_COUNT; ++i) {
        // Index 2 sits in the middle, so the bars run from -216 to 216; at 88 wide, a step of 108
        // leaves gaps of 20.
        auto bar = grid->AddChild("Bar" + std::to_string(i), {.at = {(i - 2) * 108, 0}})->Add<BarGraph>();
        const Color face = LookOf(SkillAt(i)).face;
        // The bar starts without height, and the pivot on its bottom edge makes it grow upwards
        // from there.
        bar->graphBar = AddShape(bar->object, "Bar", face, 20, {.size = {88, 0}, .pivot = Vec2(0.5f, 0)})->object;
        // Covers the lowest 30 percent of the bar at any height, in the same colour and with
        // square corners, so that only the bar's top looks rounded.
        AddShape(bar->graphBar, "Foot", face, 0, {.anchors = {{0, 0}, {1, 0.3f}}});
        // The score is a child of the bar itself and anchored to its top, so it rides up as the
        // bar grows; the time below belongs to the outer object and stays put.
        bar->scoreText = AddValue(bar->graphBar, "Score", "", TypeStyle::Strong.Sized(32),
                                  {.at = {0, -12}, .anchors = Anchors::Top});
        bar->timeText = AddValue(bar->object, "Time", "", SMALL_PRINT, {.at = {0, -286}});
    }
}

void AddScoreLine(Ref<Object> grid) {
    auto origin = grid->AddChild("LineGraph", {.at = {80, 0}, .anchors = Anchors::BottomLeft});
    origin->Add<LineStrip>()->width = 4.5f;
    origin->Get<LineStrip>()->color = Palette::Base;
    auto graph = origin->Add<LineGraph>();
    graph->lineVertex = origin->AddTemplate("Marker", {.size = {36, 36}});
    graph->lineVertex->Add<Picture>()->image = "analytics/art/bead.svg";
    graph->lineLabel = AddDivider(origin, "Best", {.at = {200, 0}, .size = {560, 0}}, Palette::SunEdge)->object;
    AddText(graph->lineLabel, "Text", "Bars_Best", SMALL_PRINT, {.anchors = Anchors::TopRight, .pivot = Vec2(1, 0)});
}

template <class Chart>
Ref<Chart> AddRoundChart(Ref<Object> centre, std::string name, float radius, Color color = Color::White) {
    auto object = centre->AddChild(std::move(name));
    object->scale = {radius, radius, 1};
    auto chart = object->Add<Chart>();
    chart->values = MADE_UP_SHARES;
    chart->color = color;
    return chart;
}

void AddRadar(Ref<Object> centre) {
    constexpr float RADIUS = 220;
    auto rings = AddRoundChart<DrawGraphLines>(centre, "Rings", RADIUS, Palette::Line);
    rings->numRings = 3;
    rings->thickness = 0.017f;
    AddRoundChart<DrawGraph>(centre, "Shape", RADIUS, Palette::Base.WithAlpha(0.16f));
    // The same class as the rings, but with fixedRadius off and a thicker line of 0.028 * 220,
    // about 6.2.
    auto outline = AddRoundChart<DrawGraphLines>(centre, "Outline", RADIUS, Palette::Base);
    outline->fixedRadius = false;
    outline->thickness = 0.028f;
    auto beads = AddRoundChart<DrawGraphDots>(centre, "Beads", RADIUS);
    beads->dotSize = 0.08f;
    AddRoundChart<DrawGraphDots>(centre, "Holes", RADIUS);
    for (int i = 0; i < SKILL_COUNT; ++i) {
        beads->dotColors.push_back(LookOf(SkillAt(i)).edge);
        // The badges stand 272 from the centre, clockwise from the top: index 0 at (0, 272), index
        // 1 at about (259, 84).
        AddBadge(centre, "Badge", SkillAt(i), {.at = (RADIUS + 52) * Fifths(static_cast<float>(i))});
    }
}

void AddPie(Ref<Object> centre) {
    constexpr float RADIUS = 250;
    auto pie = AddRoundChart<DrawPieGraph>(centre, "Pie", RADIUS);
    pie->discColor = Palette::Mist;
    pie->separatorColor = pie->rimColor = Palette::Line;
    for (int i = 0; i < SKILL_COUNT; ++i) {
        // Half a fifth back from the badge positions of the radar, so index 0 points to -36
        // degrees and index 1 to 36.
        const Vec2 direction = Fifths(static_cast<float>(i) - 0.5f);
        // Colours, scores and quadrant texts are matched by position, so each pass has to add
        // exactly one to each list.
        pie->pieColors.push_back(LookOf(SkillAt(i)).face);
        pie->score.push_back(AddValue(centre, "Score", "", TypeStyle::Strong, {.at = 0.44f * RADIUS * direction}));
        // The pivot is the point of the text that faces the disc, so the text grows outwards.
        // Index 3 points straight down, (0, -1), which gives the pivot (0.5, 1): the text hangs by
        // its top edge.
        pie->quadrantText.push_back(AddText(centre, "Quadrant", "", SMALL_PRINT,
                                            {.at = (RADIUS + 20) * direction, .pivot = 0.5f - 0.5f * direction})
                                        ->Get<LocalizeText>());
    }
    pie->overall = AddValue(centre, "Overall", "", TypeStyle::Heading);
    pie->overallQuadrantText =
        AddText(centre, "OverallQuadrant", "", TypeStyle::Strong, {.at = {0, -RADIUS - 130}})->Get<LocalizeText>();
}

Ref<Object> AddQuadrantField(Ref<Object> chart, const std::string& name, Anchors corner) {
    // Two tiles of 296 in a chart of 600 leave a gap of 8 between them.
    auto tile =
        AddShape(chart, name, Palette::Mist, Measure::INNER_RADIUS, {.size = {296, 296}, .anchors = corner})->object;
    // The name goes to the outer edge: a corner whose anchor starts above 0 is an upper one and
    // gets it at the top, the others at the bottom.
    AddText(tile, "Name", "M_" + name, TypeStyle::Body.Sized(30),
            {.size = {0, 56}, .anchors = corner.min.y > 0 ? Anchors::Top : Anchors::Bottom});
    tile->Add<SetImageColor>()->colors = {Palette::Mist, Palette::TextLight.WithAlpha(0.5f)};
    return tile;
}

Ref<Object> AddQuadrantDot(Ref<Object> chart, Anchors origin) {
    // The pivot is set to the middle explicitly, so the dot is centred on its position whether it
    // is measured from the chart's centre or its corner.
    return AddPicture(chart, "Dot", "analytics/art/bead.svg",
                      {.size = {52, 52}, .anchors = origin, .pivot = Vec2(0.5f)})
        ->object;
}

Ref<QuadrantPanel> AddQuadrantPanel(Ref<Object> page, float x) {
    auto chart = page->AddChild("QuadrantPanel", {.at = {x, 40}, .size = {600, 600}});
    auto panel = chart->Add<QuadrantPanel>();
    panel->rookieSet = {AddQuadrantField(chart, "Rookie", Anchors::BottomLeft)};
    panel->roboticSet = {AddQuadrantField(chart, "Robotic", Anchors::BottomRight)};
    panel->potentialSet = {AddQuadrantField(chart, "Potential", Anchors::TopLeft)};
    panel->holisticSet = {AddQuadrantField(chart, "Holistic", Anchors::TopRight)};
    panel->dot = AddQuadrantDot(chart, Anchors::Centre);
    // One pair for each of the five categories, 0 to 4, that the beads in AddQuadrantsPage pass to
    // UpdateGraph.
    panel->scores = {{{72, 64}, {30, 70}, {80, 20}, {25, 35}, {55, 85}}};
    return panel;
}

void AddQuadrantWalk(Ref<Object> page, float x) {
    auto chart = page->AddChild("QuadrantGraph", {.at = {x, 40}, .size = {600, 600}});
    AddQuadrantField(chart, "Rookie", Anchors::BottomLeft);
    AddQuadrantField(chart, "Robotic", Anchors::BottomRight);
    AddQuadrantField(chart, "Potential", Anchors::TopLeft);
    AddQuadrantField(chart, "Holistic", Anchors::TopRight);
    auto graph = chart->Add<QuadrantGraph>();
    graph->dot = AddQuadrantDot(chart, Anchors::BottomLeft);

    for (int day = 0; day < ScoringHandler::MAX_DAY; ++day) {
        auto bead = AddBead(chart, "Day" + std::to_string(day), "", {.at = {(day - 3) * 92, -372}, .size = {88, 88}},
                            ButtonColors::Light);
        auto look = bead->Get<ButtonLook>();
        // The caption counts from 1 while the click passes the day counted from 0, so the bead
        // marked 1 sends 0. The order in timeAxis follows the same count from 0.
        look->caption->text = std::to_string(day + 1);
        auto state = bead->object->Add<MenuButtonState>();
        state->buttonColor = look->face->object->Add<SetImageColor>();
        // The two colour lists belong together by position: dark text on the pale face, white text
        // on the dark one.
        state->buttonColor->colors = {Palette::Mist, Palette::BaseDark};
        state->textColor = look->caption->object->Add<SetTextColor>();
        state->textColor->colors = {Palette::BaseDark, Palette::White};
        bead->clicked += {graph, &QuadrantGraph::UpdateGraphTime, day};
        graph->timeAxis.push_back(state);
    }
}

void BeginChartPage(Ref<Object> page) {
    // The margin of -40 cancels the one that BuildPage leaves round a page, so the ground reaches
    // the edges.
    AddShape(page, "Ground", Palette::White, 0, Filling(Margins::All(-40)));
    // Added before any chart exists. This works because the charts are looked up in WhenStarted
    // and not here.
    page->Add<MadeUpScores>();
}

}  // namespace

void AddBarsPage(Ref<Object> page) {
    BeginChartPage(page);
    AddUprightBars(AddScoreGrid(page, "Bars", -320));
    AddScoreLine(AddScoreGrid(page, "Line", 380));
}

void AddMeshesPage(Ref<Object> page) {
    BeginChartPage(page);
    AddRadar(page->AddChild("Radar", {.at = {-390, 0}}));
    AddPie(page->AddChild("Petals", {.at = {320, 0}}));
}

void AddQuadrantsPage(Ref<Object> page) {
    BeginChartPage(page);
    page->AddChild("Scoring")->Add<ScoringHandler>();
    AddQuadrantWalk(page, -340);

    auto panel = AddQuadrantPanel(page, 340);
    auto beads = AddRow(panel->object, "Skills", {.at = {0, -372}});
    using enum TarvelComponent;
    for (TarvelComponent skill : {Attention, Memory, SpatialSkills, Multitasking, DecisionMaking}) {
        // The count must be read before the bead is added; it then gives 0 for Attention up to 4
        // for DecisionMaking.
        const int category = beads->ChildCount();
        AddBead(beads, NameOf(skill), LookOf(skill).icon, {.size = {88, 88}}, ButtonColors::Of(skill))->clicked +=
            {panel, &QuadrantPanel::UpdateGraph, category};
    }
    auto overall = AddValue(page, "OverallScore", "", TypeStyle::Title, {.anchors = Anchors::Top});
    overall->object->Add<OverallScore>()->text = overall;
}
