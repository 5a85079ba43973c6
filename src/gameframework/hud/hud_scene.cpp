#include "gameframework/hud/hud_scene.h"

#include "engine/canvas/opacity_group.h"
#include "engine/layout/layout_item.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/hud/headband_switch.h"
#include "gameframework/hud/round_counter.h"
#include "gameframework/hud/score_text.h"
#include "gameframework/hud/timer.h"
#include "headband/displays/display_parts.h"
#include "shell/kit/kit.h"

namespace {

constexpr float FIELD_HEIGHT = Measure::TOUCH;
/// Leaves room for the two buttons.
constexpr Margins INFO_MARGINS{.left = Measure::MARGIN, .right = 288};

/// The fields on show share the row by their `weight`.
Ref<Label> AddHudField(Ref<Object> row, std::string name, float weight) {
    auto style = TypeStyle::Body.Sized(44).In(Palette::White).Left().OneLine();
    auto label = AddValue(row, std::move(name), "", style, {.size = {1, FIELD_HEIGHT}});
    label->object->Add<LayoutItem>()->grow = weight;
    return label;
}

Ref<RoundCounter> AddCounter(Ref<Object> row, std::string name, float weight) {
    auto label = AddHudField(row, std::move(name), weight);
    auto counter = label->object->Add<RoundCounter>();
    counter->roundText = label;
    return counter;
}

void AddGraphs(Ref<Object> row, Ref<GameUIGroup> hud) {
    auto panel = AddBox(row, "EEGGraphs", Color::Clear, 0, {.size = {1, FIELD_HEIGHT}, .active = false})->object;
    Grow(panel);
    panel->Add<Button>()->clicked += {hud, &GameUIGroup::Legend};
    hud->EEGGraphs = panel;

    auto graphs = AddRow(panel, "Graphs", Filling({.right = Measure::GAP}), {.spacing = 16});
    hud->graphCanvasGroup = graphs->Add<OpacityGroup>();
    auto addGraph = [&](std::string name, Color below, Color above) {
        auto frame = AddShape(graphs, std::move(name), Palette::Deeper, 12, {.size = {1, FIELD_HEIGHT}})->object;
        Grow(frame);
        return AddBarGraph(frame, below, above);
    };
    constexpr ComponentLook attention = LookOf(TarvelComponent::Attention);
    hud->EEG_attentionList = addGraph("AttentionGraph", attention.edge, attention.face);
    hud->EEG_MWList = addGraph("WorkloadGraph", Palette::Base, Palette::TextLight);

    auto legend = AddColumn(panel, "Legend", Filling(), {.spacing = 0, .alignment = Anchors::Left});
    hud->legendCanvasGroup = legend->Add<OpacityGroup>();
    hud->legendCanvasGroup->alpha = 0;
    auto style = TypeStyle::Caption.Sized(30).Left().OneLine();
    AddText(legend, "Attention", "Score_Attention", style.In(attention.face));
    AddText(legend, "Workload", "Game_Workload", style.In(Palette::TextLight));
}

void AddInfoDisplay(Ref<GameUIGroup> hud) {
    auto row = hud->infoDisplay = AddRow(hud->object, "InfoDisplay", Filling(INFO_MARGINS), {.spacing = 0});

    auto time = AddHudField(row, "Timer", 0.9f);
    hud->timer = time->object->Add<Timer>();
    hud->timer->timeText = time;

    hud->roundCounter = AddCounter(row, "RoundCounter", 1.2f);
    hud->levelCounter = AddCounter(row, "LevelCounter", 0.9f);
    AddGraphs(row, hud);

    auto score = AddHudField(row, "ScoreText", 1);
    hud->scoreText = score->object->Add<ScoreText>();
    hud->scoreText->scoreText = score;
}

void AddTimeoutWarning(Ref<GameUIGroup> hud) {
    hud->timeoutWarning = AddRow(hud->object, "TimeoutWarning", Filling(INFO_MARGINS), {.alignment = Anchors::Left});
    hud->timeoutWarning->Hide();
    AddSign(hud->timeoutWarning, "Sign", Sign::Warning);
    hud->warningText =
        AddValue(hud->timeoutWarning, "Text", "", TypeStyle::Strong.Sized(40).In(Palette::White).OneLine());
}

}  // namespace

HudParts AddHud(Ref<Object> parent) {
    auto deck = AddBox(parent, "HUD", Palette::Deep, 0,
                       {.size = {0, HudParts::HEIGHT}, .anchors = Anchors::TopEdge, .active = false})
                    ->object;
    auto hud = deck->Add<GameUIGroup>();
    AddInfoDisplay(hud);
    AddTimeoutWarning(hud);

    auto bead = [](float x) {
        return Placement{.at = {x, 3}, .size = {Measure::TOUCH, Measure::TOUCH}, .anchors = Anchors::Right};
    };
    auto headband = AddBead(deck, "HeadbandButton", "headband", bead(-168), ButtonColors::Deck);
    headband->clicked += {hud, &GameUIGroup::ToggleEEG};
    AddContactLight(headband->object, {.at = {32, -32}});
    auto headbandSwitch = deck->Add<HeadbandSwitch>();
    headbandSwitch->hud = hud;
    headbandSwitch->bead = headband->object;
    return {hud, AddBead(deck, "PauseButton", "pause", bead(-52), ButtonColors::Selected, ButtonLook::SILENT)};
}
