/*
 * Builds a play's timeline on the sheet of its score, and the bead that opens it. AddTimeline lays
 * a hidden page and deck over the score's own, fills them, and connects two scripts:
 * RoundStageTimeDivider draws the graph, and BrainGaugePanelScript switches between score and
 * timeline. The order of the calls matters: the window has to be there before the templates,
 * because their layers go into its graph area, and what is added later is meant to lie further to
 * the front.
 */
#include "headband/displays/scene/timeline.h"

#include "engine/canvas/clip.h"
#include "engine/controls/scroll_view.h"
#include "engine/controls/touch_area.h"
#include "gameframework/game/game_headband.h"
#include "headband/displays/scene/wave_parts.h"
#include "headband/displays/timeline/brain_gauge_panel_script.h"
#include "headband/displays/timeline/interesting_button.h"
#include "headband/displays/timeline/round_stage_time_divider.h"
#include "shell/kit/kit.h"
#include "shell/localization/localize_text.h"
#include "shell/mascot/mascot.h"
#include "shell/mascot/mascot_figure.h"

namespace {

constexpr Color ATTENTION_CURVE = Palette::Ink;
constexpr TypeStyle AXIS_STYLE = TypeStyle::Caption.Sized(30).OneLine();
/// Around the curves, inside the window: room for the markers and the seconds.
constexpr Margins PLOT{.left = 44, .top = 16, .right = 44, .bottom = 80};
// With an interval of 10 seconds this makes 32 units a second.
constexpr float ZOOMED_INTERVAL_WIDTH = 320;

/// Hidden, where one of the score's parts lies.
Ref<Object> AddInPlaceOf(Ref<Object> part, std::string name) {
    // A sibling with the same placement covers the part exactly. The values are read once, so
    // moving the part later does not move what was put in its place.
    return part->Parent()->AddChild(
        std::move(name),
        {.at = part->at, .size = part->size, .anchors = part->anchors, .pivot = part->pivot, .active = false});
}

// The pivot is the middle of the number's right side, so a number of any length ends 8 units left
// of the line and is centred on its height.
void AddScaleNumber(Ref<Object> line, int value, const TextStyle& style) {
    AddValue(line, "Value", std::to_string(value), style,
             {.at = {-8, 0}, .anchors = Anchors::Left, .pivot = Vec2(1, 0.5f)});
}

/// What stands still behind the window, in a rectangle of the same place. Gives the line of the threshold.
Ref<Object> AddTimelineScale(Ref<Object> frame) {
    constexpr int DASHES = 60;
    // These margins are the heights of the window's Low and Top points, so 0 and 100 on the scale
    // meet the curves' zero and full scale. Both this rectangle and the window must keep using
    // PLOT.
    auto scale = frame->AddChild("Scale", Filling({.top = PLOT.top, .bottom = PLOT.bottom}));
    for (int value : {0, 50, 100}) {
        const float share = static_cast<float>(value) / 100;
        auto line = AddDivider(scale, "Hairline", {.anchors = Anchors::At(0, share), .pivot = Vec2(0.5f)},
                               value == 0 ? Palette::Line : Palette::Mist);
        AddScaleNumber(line->object, value, AXIS_STYLE);
    }
    // Starts at the frame's bottom edge. Here only the number is taken from the threshold, not the
    // line's height, which is why the line is returned for the timeline to hold.
    auto threshold = frame->AddChild("Threshold", {.anchors = Anchors::BottomEdge});
    // Each dash fills the first half of its sixtieth of the width: dash 3 runs from 3 / 60 = 0.05
    // to 3.5 / 60, about 0.058. Being shares, the dashes stretch with the frame. The counter is a
    // float because dividing two integers would give 0 for every dash.
    for (float dash = 0; dash < DASHES; ++dash) {
        AddShape(threshold, "Dash", Palette::Soft, Picture::ROUND,
                 {.size = {0, Measure::HAIRLINE}, .anchors = {{dash / DASHES, 0.5f}, {(dash + 0.5f) / DASHES, 0.5f}}});
    }
    AddScaleNumber(threshold, static_cast<int>(EEGHandler::EEG_MIN_ATTENTION_THRESHOLD), AXIS_STYLE.Bold());
    return threshold;
}

Ref<Object> AddMarkerTemplate(Ref<Object> layer, Ref<Object> popUpLayer) {
    // The object has the size for a finger, and the bead that is seen is smaller. The rim of 44
    // behind the face of 38 leaves a ring 3 wide.
    auto object = layer->AddTemplate(
        "Marker", {.size = Vec2(Measure::TOUCH), .anchors = Anchors::BottomLeft, .pivot = Vec2(0.5f)});
    auto marker = object->Add<interestingButton>();
    object->Add<Button>()->clicked += {marker, &interestingButton::showPop};
    AddShape(object, "Rim", Palette::Ink, Picture::ROUND, {.size = Vec2(interestingButton::BEAD)});
    marker->face = AddShape(object, "Face", {}, Picture::ROUND, {.size = {38, 38}});
    marker->verdict = AddIcon(object, "Verdict", "check", Palette::Ink, {.size = {38, 38}});
    // A pill around one line, and still room for the corners of three.
    marker->interestingPopup = AddShape(object, "MarkerName", Palette::Deep, 32, {.active = false})->object;
    // Fills the pill, whose size PlacePopUp takes from this text plus padding.
    marker->interestingText = AddValue(marker->interestingPopup, "Text", "",
                                       TypeStyle::Strong.Sized(32).In(Palette::White).OneLine(), Filling());
    // An event's name is shown as it is written, even if it contains something that looks like
    // formatting.
    marker->interestingText->richText = false;
    marker->popUpLayer = popUpLayer;
    return object;
}

/// Each kind has a layer of its own, from back to front.
void AddTimelineTemplates(Ref<RoundStageTimeDivider> timeline, Ref<Object> popUpLayer) {
    // A layer fills the graph area, so positions counted from the lower left mean the same point
    // in each of them.
    const auto layer = [&](std::string name) { return timeline->thisObject->AddChild(std::move(name), Filling()); };
    const auto addBar = [&](const std::string& name, Color color, Vec2 pivot) {
        auto bar = AddShape(layer(name + "s"), name, color, Picture::ROUND,
                            {.size = Vec2(Measure::HAIRLINE), .anchors = Anchors::BottomLeft, .pivot = pivot});
        bar->object->SetAside();
        return bar->object;
    };
    // A connector's pivot is its foot, so making it taller extends it upwards. The segments below
    // have theirs at the left end, which plotLine relies on.
    timeline->verticalLineList.original = addBar("Connector", Palette::Line, {0.5f, 0});
    timeline->lineListMW.original = addBar("WorkloadSegment", RoundStageTimeDivider::WORKLOAD_COLOR, {0, 0.5f});
    timeline->lineList.original = addBar("AttentionSegment", ATTENTION_CURVE, {0, 0.5f});
    timeline->xAxisTextList.original =
        AddValue(layer("Seconds"), "Second", "", AXIS_STYLE,
                 {.size = {88, 48}, .anchors = Anchors::BottomLeft, .pivot = Vec2(0.5f, 0)})
            ->object;
    timeline->xAxisTextList.original->SetAside();
    timeline->interestingList.original = AddMarkerTemplate(layer("Markers"), popUpLayer);
}

void AddTimelineWindow(Ref<Object> frame, Ref<RoundStageTimeDivider> timeline) {
    // With the pivot at the lower left, local positions count from that corner, and a graph area
    // that is made wider grows to the right.
    const Placement filling{.anchors = Anchors::Fill, .pivot = Vec2(0)};
    auto window = timeline->brainGaugeMask = frame->AddChild("Window", filling);
    window->Add<Clip>();
    auto view = window->Add<ScrollView>();
    view->horizontal = true;
    view->vertical = false;
    view->movement = ScrollView::Movement::Clamped;
    view->content = timeline->thisObject = window->AddChild("GraphArea", filling);

    const auto addPoint = [&](std::string name, Vec2 at, Anchors anchors) {
        return window->AddChild(std::move(name), {.at = at, .anchors = anchors});
    };
    // Empty objects that SetZoom reads to learn the plot's measures. They belong to the window and
    // not to the graph area, so scrolling leaves them in place, and their anchors let them follow
    // the window's size. In a window 1000 wide, Start is at 44, Interval at 364 and End at 956: an
    // interval takes 320 zoomed in, and 912 is left for the whole play.
    timeline->lowBenchMark = addPoint("Low", {0, PLOT.bottom}, Anchors::BottomLeft);
    timeline->topBenchMark = addPoint("Top", {0, -PLOT.top}, Anchors::TopLeft);
    timeline->spaceHorizontal = addPoint("Start", {PLOT.left, 0}, Anchors::BottomLeft);
    timeline->spaceMeasuring = addPoint("Interval", {PLOT.left + ZOOMED_INTERVAL_WIDTH, 0}, Anchors::BottomLeft);
    timeline->endOfScreen = addPoint("End", {-PLOT.right, 0}, Anchors::BottomRight);
}

/// The three kinds of marker, small.
void AddEventSigns(Ref<Object> legend) {
    constexpr float BEAD = 34, STEP = 40;
    const std::pair<Color, const char*> kinds[] = {
        {GameHeadband::STEP_MARK, nullptr}, {EEGHandler::SUCCESS_MARKER, "check"}, {EEGHandler::ERROR_MARKER, "close"}};
    // The width covers the beads exactly: their centres are at -40, 0 and 40, so they reach from
    // -57 to 57, which is 2 * 40 + 34 = 114.
    auto signs = AddLegendEntry(legend, "BrainGraph_Event", 2 * STEP + BEAD);
    for (float x = -STEP; const auto& [color, icon] : kinds) {
        auto rim = AddShape(signs, "Bead", Palette::Ink, Picture::ROUND, {.at = {x, 0}, .size = Vec2(BEAD)})->object;
        AddShape(rim, "Face", color, Picture::ROUND, {.size = Vec2(BEAD - 5)});
        // A plain step has no icon, and its colour alone tells it from the others.
        if (icon) AddIcon(rim, "Verdict", icon, Palette::Ink, {.size = Vec2(BEAD - 6)});
        x += STEP;
    }
}

void AddTimelineGraph(Ref<Object> page, Ref<RoundStageTimeDivider> timeline) {
    // Hidden, like the zoom button, until ShowGraph turns it on.
    auto graph = timeline->brainGraph = page->AddChild("BrainGraph", {.anchors = Anchors::Fill, .active = false});
    auto legend = AddGraphLegend(graph, {.at = {0, -64}, .size = {0, 48}, .anchors = Anchors::TopEdge}, Anchors::Left);
    AddLegendLine(legend, "Score_Attention", ATTENTION_CURVE, 6);
    AddLegendLine(legend, "Waves_Workload", RoundStageTimeDivider::WORKLOAD_COLOR, 6);
    AddLegendLine(legend, "Waves_NoSignal", RoundStageTimeDivider::NO_ATTENTION_COLOR, 6);
    AddEventSigns(legend);
    // The localizing component is kept, not the label, because getStatistics sets its key.
    timeline->roundsOrTime =
        AddText(graph, "AxisTitle", "BrainGraph_Time", AXIS_STYLE, {.at = {32, -48}, .anchors = Anchors::Bottom})
            ->Get<LocalizeText>();
    auto foot = AddGraphLegend(graph, {.at = {0, -48}, .size = {0, 42}, .anchors = Anchors::BottomEdge}, Anchors::Left);
    auto dashes = AddLegendEntry(foot, "BrainGraph_Threshold", 40);
    // Dashes 16 wide around -12 and 12 reach from -20 to 20, the 40 of the entry's sign.
    for (float x : {-12, 12})
        AddShape(dashes, "Dash", Palette::Soft, Picture::ROUND, {.at = {x, 0}, .size = {16, Measure::HAIRLINE}});
    timeline->dragHint =
        AddText(graph, "DragHint", "BrainGraph_Drag", AXIS_STYLE, {.at = {0, -48}, .anchors = Anchors::BottomRight})
            ->object;

    // The margins leave room for the legend above and for the scale's numbers, which stick out on
    // the left.
    auto frame = graph->AddChild("Frame", Filling({.left = 64, .top = 136}));
    timeline->thresholdLine = AddTimelineScale(frame);
    AddTimelineWindow(frame, timeline);
    // The layer for the names is a child of the graph added after the frame, so a name is neither
    // cut by the window nor scrolled with the graph area.
    AddTimelineTemplates(timeline, graph->AddChild("MarkerNames", Filling()));
}

Ref<Object> AddNotEnoughData(Ref<Object> page) {
    auto note = page->AddChild("NotEnoughData", Filling());
    AddMascot(note, "Guide", {.at = {0, 64}, .size = {416, 352}});
    AddText(note, "Text", "BrainGraph_NotEnoughData", TypeStyle::Body, {.at = {0, -200}, .size = {1100, 120}});
    return note;
}

}  // namespace

void AddTimeline(const Panel& sheet, Ref<Object> place) {
    auto page = AddInPlaceOf(sheet.page, "BrainGaugePanel");
    AddText(page, "Title", "BrainGraph_Title", TypeStyle::SmallTitle.Left().OneLine(),
            {.at = {0, 32}, .size = {0, 96}, .anchors = Anchors::TopEdge});
    auto timeline = page->Add<RoundStageTimeDivider>();
    AddTimelineGraph(page, timeline);
    timeline->notEnoughDataText = AddNotEnoughData(page);

    auto deck = AddInPlaceOf(sheet.deck, "BrainGaugeDeck");
    auto zoom =
        AddButton(deck, "ZoomButton", "BrainGraph_Zoom", {.size = {0, 104}, .anchors = Anchors::Left, .active = false},
                  {.colors = ButtonColors::Deck, .icon = "zoom"});
    // The bound false stands for "not the same zoom", so a click switches between the whole play
    // and a part of it. It is ignored while changeResolution still waits for a layout to end.
    zoom->clicked += {timeline, &RoundStageTimeDivider::changeResolution, false};
    timeline->zoomButton = zoom->object;
    timeline->zoomCaption = zoom->Get<ButtonLook>()->caption->Get<LocalizeText>();
    auto back = AddButton(deck, "BrainGaugeBackButton", "Common_Back", {.size = {400, 104}, .anchors = Anchors::Right},
                          {.icon = "back", .sound = AudioManager::BACK_SOUND, .fontSize = 48});
    auto open =
        AddBead(place, "BrainGraphButton", "waves", {.at = {0, 12}, .size = Vec2(Measure::TOUCH)}, ButtonColors::Deck);
    open->Get<ButtonLook>()->caption =
        AddText(open->object, "Caption", "BrainGraph_Open", AXIS_STYLE.In(Palette::White), {.at = {0, -74}});

    // Sits on the sheet, not on the timeline's page, which is inactive while the score is shown.
    auto script = sheet.object->Add<BrainGaugePanelScript>();
    script->openButton = open;
    script->brainGaugePanel = page;
    // The whole deck, not the back button alone, so that the zoom button comes and goes with it.
    script->backButton = deck;
    script->bottomPanel = sheet.deck;
    script->currentScorePanel = sheet.page;
    // The tap is taken by a touch area of its own, because the script makes the button itself
    // unusable without the headband, and the tap must still lead to the message.
    open->object->Add<TouchArea>()->clicked += {script, &BrainGaugePanelScript::setBrainGaugePanelActive};
    // Goes straight to ShowTimeline, so the way back to the score works without a connection too.
    back->clicked += {script, &BrainGaugePanelScript::ShowTimeline, false};
}
