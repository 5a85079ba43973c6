/*
 * Builds the four pages of graphs from shared pieces: a page holds rows, a row holds lanes beside
 * its caption, and a lane holds a graph that is fitted between two corner objects. The graphs of
 * the first three pages are also entered in the panel's groups, which give them their heights. The
 * panel must therefore exist before the pages are built. A single notice for a missing signal is
 * laid over all pages and handed to each graph.
 */
#include "engine/canvas/clip.h"
#include "engine/canvas/flat_mesh.h"
#include "engine/canvas/opacity_group.h"
#include "engine/layout/line_layout.h"
#include "engine/math/maths.h"
#include "headband/displays/graphs/draw_eeg_graph_ex.h"
#include "headband/displays/graphs/draw_eeg_graph_ex_abdt.h"
#include "headband/displays/graphs/draw_eeg_graph_ex_mental_state.h"
#include "headband/displays/graphs/draw_eeg_graph_ex_wave.h"
#include "headband/displays/graphs/draw_eeg_graph_freq.h"
#include "headband/displays/panel/eeg_graph_anchored.h"
#include "headband/displays/panel/eeg_graph_panel.h"
#include "headband/displays/panel/playback_only.h"
#include "headband/displays/scene/wave_parts.h"
#include "shell/kit/kit.h"

namespace {

struct MindRow {
    const char* name;
    const char* key;
    int index;
    float maxValue;
    Color color;
};

// Rows appear from top to bottom in this order, and the last one carries the names of the time
// marks. Attention is scaled to 100 and the other three to 1, so the top of the scale belongs to
// the row.
constexpr MindRow MIND_ROWS[] = {
    {"Attention", "Score_Attention", EEGHandler::ATTENTION, 100, LookOf(TarvelComponent::Attention).edge},
    {"Relaxation", "Game_Relaxation", EEGHandler::RELAXATION, 1, LookOf(TarvelComponent::SpatialSkills).edge},
    {"Stress", "Waves_Stress", EEGHandler::STRESS, 1, LookOf(TarvelComponent::Memory).edge},
    {"Workload", "Waves_Workload", EEGHandler::WORKLOAD, 1, Palette::BaseDark},
};

struct BandRow {
    const char* name;
    const char* hertz;
    float maxValue;
};

// A band's place in this table is also its freqType, so moving a row changes which values it
// shows, not just where it stands.
constexpr BandRow BAND_ROWS[] = {{"Delta", "1–4 Hz", 300},
                                 {"Theta", "4–8 Hz", 250},
                                 {"Alpha", "8–13 Hz", 500},
                                 {"Beta", "13–30 Hz", 160},
                                 {"Gamma", "30–50 Hz", 25}};

constexpr float CAPTION_WIDTH = 296;
constexpr float LEGEND_HEIGHT = 56;
constexpr float LANE_GAP = 8;
constexpr float BAND_HEIGHT = 88;
/// The lines of the spectrum that its lane has room for.
constexpr float SHOWN_HERTZ = 62;
/// The two lanes of a spectrum's row meet at this share of their width.
constexpr float SPECTRUM_FROM = 0.5f;
constexpr TypeStyle ROW_CAPTION = TypeStyle::Strong.Sized(32).Left().Spaced(1.2f);
constexpr TypeStyle ROW_NOTE = TypeStyle::Caption.Sized(30).OneLine();
constexpr TypeStyle ROW_VALUE = TypeStyle::Strong.Sized(40).In(Palette::BaseDark).OneLine();

struct GraphPage {
    Ref<Object> object;
    Ref<Object> rows;
    Ref<Object> legend;
};

GraphPage AddGraphPage(Ref<Object> area, std::string name) {
    auto page = area->AddChild(std::move(name), Filling());
    // QEEGSelector fades pages through this group and expects one on each of them.
    page->Add<OpacityGroup>();
    return {page, page->AddChild("Rows", Filling({.bottom = LEGEND_HEIGHT})),
            AddGraphLegend(page, {.size = {0, LEGEND_HEIGHT}, .anchors = Anchors::BottomEdge}, Anchors::Right)};
}

struct GraphRow {
    Ref<Label> caption;
    /// The room beside the caption.
    Ref<Object> lanes;
};

GraphRow AddGraphRow(const GraphPage& page, std::string name, std::string key, int index, int count) {
    // Rows share the height equally and count from the top: of four rows, the first reaches from
    // 0.75 to 1 and the last from 0 to 0.25. The negative height takes the gap between lanes off
    // each share.
    auto row = page.rows->AddChild(
        std::move(name),
        {.size = {0, -LANE_GAP}, .anchors = {{0, 1 - Ratio(index + 1, count)}, {1, 1 - Ratio(index, count)}}});
    return {AddText(row, "Caption", std::move(key), ROW_CAPTION,
                    {.at = {8, 0}, .size = {CAPTION_WIDTH - 20, 0}, .anchors = Anchors::LeftEdge}),
            row->AddChild("Lanes", Filling({.left = CAPTION_WIDTH}))};
}

GraphRow AddChannelRow(const GraphPage& page, int channel) {
    const std::string name = "Channel" + std::to_string(channel + 1);
    return AddGraphRow(page, name, "Waves_" + name, channel, EEGHandler::NUM_CHANNELS);
}

/// A second line below a row's caption.
Ref<Label> AddRowNote(const GraphRow& row, std::string name, std::string text, const TypeStyle& style = ROW_NOTE) {
    // The caption rises by half a line and the note hangs a whole line below it, which keeps the
    // pair centred in the row. At a font size of 30 a line is 39, so they lie at 19.5 and −19.5.
    const float line = 1.3f * style.fontSize;
    row.caption->object->at.y = line / 2;
    return AddValue(row.caption->object, std::move(name), std::move(text), style.Left(),
                    {.at = {0, -line}, .anchors = Anchors::Left});
}

Ref<Object> AddLane(Ref<Object> lanes, const Placement& placement = Filling()) {
    auto lane = AddShape(lanes, "Lane", Palette::Mist, Measure::INNER_RADIUS, placement)->object;
    // Cuts what is drawn in the lane to its rounded corners, so the radius has to be the same as
    // the shape's.
    lane->Add<Clip>()->radius = Measure::INNER_RADIUS;
    return lane;
}

/// Where a graph lies in its lane.
struct GraphFit {
    /// As in `EEG_Graph_Anchored`.
    float first;
    float last;
    float baseline = 0;
    /// The room that it leaves.
    float bottom = 0;
    float right = 0;
};

template <class Graph>
Ref<Graph> AddGraph(Ref<Object> lane, const GraphFit& fit) {
    auto object = lane->AddChild("Graph");
    object->Add<FlatMesh>();
    auto anchored = object->Add<EEG_Graph_Anchored>();
    // The corners are children of the lane, like the graph itself, because their local positions
    // are used directly as positions for the graph. Below the graph they would move along with it.
    anchored->bottomleft = lane->AddChild("BottomLeft", {.at = {0, fit.bottom}, .anchors = Anchors::BottomLeft});
    anchored->topright = lane->AddChild("TopRight", {.at = {-fit.right, 0}, .anchors = Anchors::TopRight});
    anchored->first = fit.first;
    anchored->last = fit.last;
    anchored->baseline = fit.baseline;
    return object->Add<Graph>();
}

/// Lines across a lane at so many seconds ago. Only a page's last lane names them, above its low curve.
void AddTimeMarks(Ref<Object> lane, float right, bool named) {
    auto marks = lane->AddChild("TimeMarks", Filling({.right = right}));
    for (int ago : {30, 60, 90}) {
        // The newest point lies at the right, at share 1. A smoothed graph has one interval fewer
        // than points: if the window had 121 points, 30 seconds ago would be 1 − 30/120 = 0.75.
        const float x = 1 - Ratio(ago, SmoothedGraph::WINDOW_SIZE - 1);
        auto line = AddShape(marks, "Mark", Palette::White, 0,
                             {.size = {Measure::HAIRLINE, 0}, .anchors = {{x, 0}, {x, 1}}, .pivot = Vec2(0.5f)});
        if (named) {
            AddValue(line->object, "Seconds", "−" + std::to_string(ago) + " s", ROW_NOTE,
                     {.at = {12, -2}, .anchors = Anchors::TopLeft});
        }
    }
}

template <class Graph>
Ref<Graph> AddSmoothedGraph(Ref<Object> lane, float bottom, float right, Color value, Color average) {
    // The points count from 1 here. The marks of AddTimeMarks fit the curve only as long as both
    // use the same window and are given the same room at the right.
    auto graph = AddGraph<Graph>(lane, {.first = 1, .last = Graph::WINDOW_SIZE, .bottom = bottom, .right = right});
    graph->baseColors = {value, average};
    graph->redLineWidth = 2.5f;
    return graph;
}

template <class Graph>
Ref<Graph> AddSweepGraph(Ref<Object> lane, int channel) {
    AddDivider(lane, "Zero", {}, Palette::Line);
    // The points count from 0 here, unlike in a smoothed graph, and zero lies halfway up the lane
    // because the signal swings to both sides.
    auto graph = AddGraph<Graph>(lane, {.first = 0, .last = Graph::WINDOW_SIZE - 1, .baseline = 0.5f});
    graph->channel = channel;
    // The second colour is for the stretches that are clipped at full scale.
    graph->baseColors = {Palette::Ink, Palette::Wrong};
    graph->lineWidth = 1.25f;
    return graph;
}

/// Mixed and not translucent, since a line's quads overlap at its bends.
Color Faint(Color color) { return Lerp(Palette::Mist, color, 0.45f); }

Ref<Object> AddRangeBead(Ref<Object> parent, std::string name, Color color, bool filled, Anchors anchors = {}) {
    auto bead = AddShape(parent, std::move(name), color, Picture::ROUND,
                         {.size = {18, 18}, .anchors = anchors, .pivot = Vec2(0.5f)});
    // A white disc of 10 on one of 18 leaves a ring 4 wide.
    if (!filled) AddShape(bead->object, "Hole", Palette::White, Picture::ROUND, {.size = {10, 10}});
    return bead->object;
}

Ref<Object> AddMindPage(Ref<Object> area, Ref<EEG_Graph_Panel> panel) {
    constexpr float FOOT = 9, RANGE_ROOM = 48;
    const GraphPage page = AddGraphPage(area, "MindPage");
    for (int i = 0; i < std::ssize(MIND_ROWS); ++i) {
        const MindRow& row = MIND_ROWS[i];
        const GraphRow parts = AddGraphRow(page, row.name, row.key, i, std::ssize(MIND_ROWS));
        auto lane = AddLane(parts.lanes);
        AddTimeMarks(lane, RANGE_ROOM, i + 1 == std::ssize(MIND_ROWS));
        auto graph = AddSmoothedGraph<DrawEEGGraphEX_MentalState>(lane, FOOT, RANGE_ROOM, Faint(row.color), row.color);
        graph->mentalStateType = row.index;
        graph->maxValue = row.maxValue;
        graph->valueText = AddRowNote(parts, "Value", "", ROW_VALUE);
        // The thread starts at the same foot as the curve and is as tall as the curve's landscape
        // height, so that the beads can be compared with the curve. It takes the height that the
        // panel has at this moment; a later change would not reach it. At 28 from the edge it
        // stands within the 48 that the curve leaves free.
        auto thread = AddShape(lane, "Range", Palette::Line, Picture::ROUND,
                               {.at = {-28, FOOT},
                                .size = {Measure::HAIRLINE, panel->heightMentalStateLandscape},
                                .anchors = Anchors::BottomRight})
                          ->object;
        graph->highestRange = AddRangeBead(thread, "Highest", row.color, false, Anchors::Bottom);
        graph->lowestRange = AddRangeBead(thread, "Lowest", row.color, false, Anchors::Bottom);
        graph->averageRange = AddRangeBead(thread, "Mean", row.color, true, Anchors::Bottom);
        panel->graphs_MentalState.push_back(graph);
    }
    // The rows differ in colour, so the legend explains the kinds of line and bead in one common
    // colour.
    AddLegendLine(page.legend, "Waves_Value", Faint(Palette::Soft), 3);
    AddLegendLine(page.legend, "Waves_Trend", Palette::Soft, 6);
    AddRangeBead(AddLegendEntry(page.legend, "Waves_Mean", 18), "Bead", Palette::Soft, true);
    AddRangeBead(AddLegendEntry(page.legend, "Waves_Range", 18), "Bead", Palette::Soft, false);
    return page.object;
}

Ref<Object> AddBandsPage(Ref<Object> area, Ref<EEG_Graph_Panel> panel) {
    constexpr float FOOT = 7, END_ROOM = 16;
    const GraphPage page = AddGraphPage(area, "BandsPage");
    // Five rows have less room than four, so this replaces the panel's default of 110.
    // UpdateLayout() passes it on to the graphs as their amplitude.
    panel->heightABDTLandscape = BAND_HEIGHT;
    for (int i = 0; i < std::ssize(BAND_ROWS); ++i) {
        const BandRow& band = BAND_ROWS[i];
        const GraphRow row = AddGraphRow(page, band.name, std::string("Waves_") + band.name, i, std::ssize(BAND_ROWS));
        AddRowNote(row, "Hertz", band.hertz);
        auto lane = AddLane(row.lanes);
        AddTimeMarks(lane, END_ROOM, i + 1 == std::ssize(BAND_ROWS));
        auto graph =
            AddSmoothedGraph<DrawEEGGraphEX_ABDT>(lane, FOOT, END_ROOM, Faint(Palette::Base), Palette::BaseDark);
        graph->freqType = i;
        graph->maxValue = band.maxValue;
        panel->graphs_ABDT.push_back(graph);
    }
    AddText(page.object, "Hint", "Waves_BandsHint", ROW_NOTE.Left(),
            {.at = {8, 0}, .size = {720, LEGEND_HEIGHT}, .anchors = Anchors::BottomLeft});
    AddLegendLine(page.legend, "Waves_Value", Faint(Palette::Base), 3);
    AddLegendLine(page.legend, "Waves_Trend", Palette::BaseDark, 6);
    return page.object;
}

Ref<Object> AddSignalPage(Ref<Object> area, Ref<EEG_Graph_Panel> panel) {
    constexpr float FREQUENCY_WIDTH = 136;
    const GraphPage page = AddGraphPage(area, "SignalPage");
    for (int channel = 0; channel < EEGHandler::NUM_CHANNELS; ++channel) {
        auto lanes = AddChannelRow(page, channel).lanes;
        // The lane ends 136 before the right edge, and the frequency, 124 wide, stands in the room
        // that is left, with 12 between them.
        auto graph = AddSweepGraph<DrawEEGGraphEX>(AddLane(lanes, Filling({.right = FREQUENCY_WIDTH})), channel);
        graph->freqNo = AddValue(lanes, "Frequency", "", ROW_CAPTION.Right().In(Palette::BaseDark).OneLine(),
                                 {.size = {FREQUENCY_WIDTH - 12, 48}, .anchors = Anchors::Right});
        auto live = AddText(graph->freqNo->object, "LiveMark", "Waves_Live", ROW_NOTE.Right(),
                            {.at = {0, -38}, .size = {0, 44}, .anchors = Anchors::Across});
        // PlaybackOnly looks at the label on its own object, so it belongs on the frequency and
        // not on the mark that it switches.
        graph->freqNo->object->Add<PlaybackOnly>()->mark = live->object;
        panel->graphs_raw.push_back(graph);
    }
    AddLegendLine(page.legend, "Waves_Raw", Palette::Ink, 4);
    AddLegendLine(page.legend, "Waves_Clipped", Palette::Wrong, 4);
    return page.object;
}

Ref<Object> AddSpectrumPage(Ref<Object> area) {
    const GraphPage page = AddGraphPage(area, "SpectrumPage");
    // The pivot at the left keeps that edge in place, so the whole gap is taken off at the right,
    // where the lane of the spectrum begins.
    const Placement waves{.size = {-LANE_GAP, 0}, .anchors = {{0, 0}, {SPECTRUM_FROM, 1}}, .pivot = Vec2(0, 0.5f)};
    const Placement bars{.anchors = {{SPECTRUM_FROM, 0}, {1, 1}}};
    // The first bar stands a little way into the lane.
    const GraphFit barFit{.first = -2, .last = SHOWN_HERTZ - 2};
    for (int channel = 0; channel < EEGHandler::NUM_CHANNELS; ++channel) {
        auto lanes = AddChannelRow(page, channel).lanes;
        auto wave = AddSweepGraph<DrawEEGGraphEX_Wave>(AddLane(lanes, waves), channel);
        // The graphs of this page are in none of the panel's groups, so UpdateLayout() does not
        // reach them and their amplitudes are set here.
        wave->amplitude = 60;
        wave->lineWidth = 0.75f;
        auto spectrum = AddGraph<DrawEEGGraph_Freq>(AddLane(lanes, bars), barFit);
        spectrum->channel = channel;
        spectrum->baseColors[0] = Palette::Base;
        spectrum->amplitude = 100;
        spectrum->lineWidth = 2.5f;
    }

    // The foot is 296 narrower than the page and its centre is moved by 148, so it begins at 296
    // and ends at the page's right edge, just as the lanes do. That is why the placements of the
    // two lanes can be used again for the legend and the axis.
    auto foot = page.object->AddChild(
        "Foot",
        {.at = {CAPTION_WIDTH / 2, 0}, .size = {-CAPTION_WIDTH, LEGEND_HEIGHT}, .anchors = Anchors::BottomEdge});
    // The legend goes to its new parent first, since its placement is given in shares of the
    // parent's width.
    page.legend->SetParent(foot);
    page.legend->Place(waves);
    page.legend->Get<RowLayout>()->alignment = Anchors::Left;
    AddLegendLine(page.legend, "Waves_Wave", Palette::Ink, 4);
    AddText(page.object, "LiveCaption", "Waves_Live", ROW_CAPTION.In(Palette::Soft),
            {.at = {8, 0}, .size = {CAPTION_WIDTH - 20, LEGEND_HEIGHT}, .anchors = Anchors::BottomLeft});
    auto axis = foot->AddChild("Axis", bars);
    for (int hertz = 10; hertz <= 50; hertz += 10) {
        // Bars count from 0, so 10 Hz is bar 9. Between −2 and 60 it lies at 11/62, about 0.18 of
        // the lane, and 50 Hz at 51/62, about 0.82.
        const float share = InverseLerp(barFit.first, barFit.last, static_cast<float>(hertz - 1));
        // Each text begins 17 to the left of its bar, so the unit after the last number extends to
        // the right without shifting the digits.
        AddValue(axis, "Mark", std::to_string(hertz) + (hertz == 50 ? " Hz" : ""), ROW_NOTE.Left(),
                 {.at = {-17, 0}, .anchors = Anchors::At(share, 0.5f), .pivot = Vec2(0, 0.5f)});
    }
    return page.object;
}

Ref<OpacityGroup> AddNoSignal(Ref<Object> area) {
    auto wash = AddShape(area, "NoSignal", Palette::White.WithAlpha(0.92f), 0, Filling())->object;
    AddIcon(wash, "Icon", "headband", Palette::BaseDark, {.at = {0, 72}, .size = {144, 144}});
    AddText(wash, "Text", "Waves_NoSignal", TypeStyle::SmallTitle, {.at = {0, -56}});
    return wash->Add<OpacityGroup>();
}

}  // namespace

GraphPages AddGraphPages(Ref<Object> area) {
    auto panel = area->Add<EEG_Graph_Panel>();
    // The pages are built in the order in which they are listed, and this order must agree with
    // the names of the tabs.
    GraphPages graphs{
        panel,
        {AddMindPage(area, panel), AddBandsPage(area, panel), AddSignalPage(area, panel), AddSpectrumPage(area)}};
    // Added after the pages so that it lies on top of them.
    const auto noSignal = AddNoSignal(area);
    for (const Ref<EEGGraph>& graph : area->All<EEGGraph>()) graph->nosignalObj = noSignal;
    return graphs;
}
