/*
 * Builds the HUD's objects and hands them to the components that drive them. AddHud() makes the
 * deck and its GameUIGroup first, because the helpers after it write their parts into that group.
 * The info fields and the timeout warning are two rows in the same place, of which GameUIGroup
 * shows one at a time during its countdown. The two beads stand to the right of both.
 */
#include "gameframework/hud/hud_scene.h"

#include "engine/canvas/opacity_group.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/hud/headband_switch.h"
#include "gameframework/hud/hud_spacing.h"
#include "gameframework/hud/round_counter.h"
#include "gameframework/hud/score_text.h"
#include "gameframework/hud/timer.h"
#include "headband/displays/display_parts.h"
#include "shell/kit/kit.h"
#include "shell/navigation/pressed_on_leaving.h"

namespace {

constexpr float FIELD_HEIGHT = Measure::TOUCH;
/// Leaves room for the two buttons.
constexpr Margins INFO_MARGINS{.left = Measure::MARGIN, .right = 288};

// The field starts empty, and the component that the caller puts on the label's object writes its
// text.
Ref<Label> AddHudField(Ref<Object> row, std::string name) {
    auto style = TypeStyle::Body.Sized(44).In(Palette::White).Left().OneLine();
    return AddValue(row, std::move(name), "", style, {.size = {0, FIELD_HEIGHT}});
}

Ref<RoundCounter> AddCounter(Ref<Object> row, std::string name) {
    auto label = AddHudField(row, std::move(name));
    // The counter shares the label's object, so switching the counter's object off hides the text
    // as well. One class serves both the round and the level.
    auto counter = label->object->Add<RoundCounter>();
    counter->roundText = label;
    return counter;
}

void AddGraphs(Ref<Object> row, Ref<GameUIGroup> hud) {
    // The width of 1 is a mere start: HudSpacing sets it on each frame in which the graphs are
    // active.
    auto panel = AddBox(row, "EEGGraphs", Color::Clear, 0, {.size = {1, FIELD_HEIGHT}, .active = false})->object;
    // The whole panel is the button, so a press anywhere on the graphs calls up the legend.
    panel->Add<Button>()->clicked += {hud, &GameUIGroup::Legend};
    hud->EEGGraphs = panel;

    // Graphs and legend fill the same panel, one over the other. Each has its own opacity group,
    // so that SetLegendAlpha() can fade one against the other.
    auto graphs = AddRow(panel, "Graphs", Filling(), {.spacing = 12});
    hud->graphCanvasGroup = graphs->Add<OpacityGroup>();
    auto legend = AddColumn(panel, "Legend", Filling(), {.spacing = 0, .alignment = Anchors::Left});
    hud->legendCanvasGroup = legend->Add<OpacityGroup>();
    // Matches the Hidden state in which GameUIGroup starts.
    hud->legendCanvasGroup->alpha = 0;

    // Makes a graph and its line in the legend from one look, so that icon and colour agree
    // between them.
    auto addGraph = [&](const std::string& name, const ComponentLook& look) {
        constexpr Vec2 ICON{32, 32};
        auto line = AddRow(legend, name, {}, {.spacing = 8});
        AddIcon(line, "Icon", look.icon, look.face, {.size = ICON});
        AddText(line, "Text", look.key, TypeStyle::Caption.Sized(30).OneLine().In(look.face));

        auto frame = AddShape(graphs, name + "Graph", Palette::Deeper, 12, {.size = {1, FIELD_HEIGHT}})->object;
        Grow(frame);
        AddIcon(frame, "Icon", look.icon, look.face, {.at = {8, 0}, .size = ICON, .anchors = Anchors::Left});
        // The plot is 32 + 4 = 36 narrower than its frame and pivots on its right edge, which
        // leaves the room on the icon's side.
        auto plot = frame->AddChild(
            "Plot", {.size = {-ICON.x - 4, FIELD_HEIGHT}, .anchors = Anchors::Across, .pivot = Vec2(1, 0.5f)});
        return AddBarGraph(plot, look.edge, look.face);
    };
    hud->EEG_attentionList = addGraph("Attention", LookOf(TarvelComponent::Attention));
    // The value that the headband's handler sends for this graph is its measure of relaxation.
    hud->EEG_MWList = addGraph("Relaxation", {Palette::TextLight, Palette::Base, "calm", "Game_Relaxation"});
}

void AddInfoDisplay(Ref<GameUIGroup> hud) {
    auto row = hud->infoDisplay =
        AddRow(hud->object, "InfoDisplay", Filling(INFO_MARGINS), {.alignment = Anchors::Left});

    auto time = AddHudField(row, "Timer");
    hud->timer = time->object->Add<Timer>();
    hud->timer->timeText = time;

    hud->roundCounter = AddCounter(row, "RoundCounter");
    hud->levelCounter = AddCounter(row, "LevelCounter");
    AddGraphs(row, hud);
    // Comes after AddGraphs(), which sets the reference copied here. It sits on the row itself, as
    // it reads the row's children and sets the row's spacing.
    row->Add<HudSpacing>()->graphs = hud->EEGGraphs;

    auto score = AddHudField(row, "ScoreText");
    hud->scoreText = score->object->Add<ScoreText>();
    hud->scoreText->scoreText = score;
}

void AddTimeoutWarning(Ref<GameUIGroup> hud) {
    // Has the same margins as the info row, whose place it takes, and stays hidden until the
    // countdown switches the two.
    hud->timeoutWarning = AddRow(hud->object, "TimeoutWarning", Filling(INFO_MARGINS), {.alignment = Anchors::Left});
    hud->timeoutWarning->Hide();
    AddSign(hud->timeoutWarning, "Sign", Sign::Warning);
    hud->warningText =
        AddValue(hud->timeoutWarning, "Text", "", TypeStyle::Strong.Sized(40).In(Palette::White).OneLine());
}

}  // namespace

HudParts AddHud(Ref<Object> parent) {
    // The deck starts inactive, so its parts are all joined up before it is first shown.
    auto deck = AddBox(parent, "HUD", Palette::Deep, 0,
                       {.size = {0, HudParts::HEIGHT}, .anchors = Anchors::TopEdge, .active = false})
                    ->object;
    auto hud = deck->Add<GameUIGroup>();
    AddInfoDisplay(hud);
    AddTimeoutWarning(hud);

    // Both beads are placed from the right edge, 168 and 52 in, within the 288 that INFO_MARGINS
    // keeps free.
    auto bead = [](float x) {
        return Placement{.at = {x, 3}, .size = {Measure::TOUCH, Measure::TOUCH}, .anchors = Anchors::Right};
    };
    auto headband = AddBead(deck, "HeadbandButton", "headband", bead(-168), ButtonColors::Deck);
    headband->clicked += {hud, &GameUIGroup::ToggleEEG};
    AddContactLight(headband->object, {.at = {32, -32}});
    // Sits on the deck and not on the bead, since it hides the bead and has to keep running to
    // show it again.
    auto headbandSwitch = deck->Add<HeadbandSwitch>();
    headbandSwitch->hud = hud;
    headbandSwitch->bead = headband->object;
    auto pause = AddBead(deck, "PauseButton", "pause", bead(-52), ButtonColors::Selected, ButtonLook::SILENT);
    pause->object->Add<PressedOnLeaving>();
    return {hud, pause};
}
