/*
 * Builds the result sheet and connects it to its `ScorePanel`. `AddScorePanel` puts the component
 * on the layer first, because the helpers after it fill its references as they create the objects.
 * A divider splits the page into the summary with its gauges on the left and a scrolling list of
 * lines on the right; the parts for games without scores share that page. The deck holds the ways
 * out and the Continue button, whose clicks call the panel's methods.
 */
#include "gameframework/score/score_scene.h"

#include <tuple>

#include "analytics/gauges/gauge_graph_panel.h"
#include "gameframework/helpers/constants.h"
#include "gameframework/score/change_mark.h"
#include "gameframework/score/score_panel.h"
#include "gameframework/sheet/sheet.h"
#include "headband/displays/scene/timeline.h"

namespace {

constexpr float DECK_HEIGHT = 192;
constexpr float BUTTON_HEIGHT = 104;
/// At 4:3 it takes all that the Continue button leaves.
constexpr Placement WAYS_OUT{
    .size = {370, BUTTON_HEIGHT}, .anchors = {{0, 0.5f}, {0.37f, 0.5f}}, .pivot = Vec2(0, 0.5f)};
constexpr float LINE_HEIGHT = 100;

/// So far to the right of the line between the two halves. The left one keeps room for the gauges on every screen.
constexpr PageX FromMiddle(float offset) { return {0.224f, 380 + offset}; }

// Right edges here end at the middle line or left of it, so nothing reaches into the list, which
// begins 64 beyond it.
void AddSummary(const Panel& sheet, Ref<ScorePanel> panel) {
    panel->gameTitle = AddSheetTitle(sheet, FromMiddle(-32));

    auto facts =
        AddRow(sheet.page, "Facts", Strip({}, FromMiddle(0), 90, 56), {.spacing = 12, .alignment = Anchors::Left});
    AddIcon(facts, "LevelIcon", "star", Palette::BaseDark, {.size = {44, 44}});
    panel->r_levelTxt = AddValue(facts, "Level", "", TypeStyle::Strong);
    panel->passedSign = AddSign(facts, "PassedSign", Sign::Right, {.size = {44, 44}})->object;
    facts->AddChild("Space", {.size = {32, 0}});
    AddIcon(facts, "TimeIcon", "clock", Palette::BaseDark, {.size = {44, 44}});
    panel->TimeSpentText = AddValue(facts, "Time", "", TypeStyle::Strong);

    auto captions = AddRow(sheet.page, "Captions", Strip({}, FromMiddle(-32), 185, 56), {.alignment = Anchors::Left});
    Grow(AddText(captions, "ScoreCaption", "Game_Score", TypeStyle::Body.In(Palette::Soft).Left(), {.size = {1, 56}})
             ->object);
    panel->verdictText = AddValue(captions, "Verdict", "", TypeStyle::Strong);
    panel->scoreText = AddValue(sheet.page, "Score", "", TypeStyle::Number.Left().OneLine(),
                                Strip({0, -6}, FromMiddle(-32), 228, 176));
    panel->gaugeGraphPanel = AddGaugePanel(sheet.page, Strip({0, -20}, FromMiddle(-40), 424, GAUGE_PANEL_HEIGHT));
}

void AddPointsOnlyParts(Ref<Object> page, Ref<ScorePanel> panel) {
    // Both edges have the same share, so the card stays 400 by 400 whatever the page's width; on a
    // page 1000 wide it begins at 612 + 22 = 634.
    panel->card = AddSheetCard(page, Strip({0.612f, 22}, {0.612f, 422}, 240, 400));
    panel->levelThread = page->AddChild("Levels", Strip({}, FromMiddle(-40), 480, 160));
    panel->levelThread->Hide();
    AddText(panel->levelThread, "Caption", "Intro_Averages", TypeStyle::Caption.Left(), Strip({}, {1}, 0, 56));
    // The thread is inset by 26, half a bead, on either side, so that the first and last beads,
    // centred on its ends, stay within the strip.
    auto thread =
        AddShape(panel->levelThread, "Thread", Palette::Line, 0, Strip({0, 26}, {1, -26}, 106, Measure::THREAD));
    for (int level = 1; level <= Constants::MAX_LEVEL; ++level) {
        // Spreads the beads evenly from 0 for level 1 to 1 for the last; with five levels, level 2
        // would sit at 1 / 4 = 0.25.
        const float share = static_cast<float>(level - 1) / (Constants::MAX_LEVEL - 1);
        auto bead = AddShape(thread->object, "Bead", Palette::Mist, Picture::ROUND,
                             {.size = {52, 52}, .anchors = Anchors::At(share, 0.5f), .pivot = Vec2(0.5f)});
        AddValue(bead->object, "Number", std::to_string(level), TypeStyle::Caption.Sized(30).OneLine(), Filling());
        // Pushed in order of level, so the bead of a level is at index level - 1.
        panel->levelBeads.push_back(bead);
    }
}

ScorePanel::ComponentLine AddComponentLine(Ref<Object> list, std::string name) {
    ValueRow row = AddSheetRow(list, std::move(name), "", LINE_HEIGHT);
    row.caption->color = Palette::Ink;
    row.value->fontSize = 48;
    // Both lines start with this component; the badge and icon are returned so that they can be
    // changed.
    auto badge = AddBadge(row.object, "Badge", TarvelComponent::Attention);
    // Added after the caption and the value, so it has to be sent behind them.
    badge->object->SendToBack();
    // The order must match the fields of `ComponentLine`: swapped pictures or swapped labels would
    // still compile.
    return {row.object, badge, badge->object->Find("Icon")->Get<Picture>(), row.caption, row.value};
}

/// Gives its caption, its value and its mark.
std::tuple<Ref<Label>, Ref<Label>, Ref<ChangeMark>> AddStatisticLine(Ref<Object> list, std::string name) {
    ValueRow row = AddSheetRow(list, std::move(name), "", LINE_HEIGHT);
    return {row.caption, row.value, AddChangeMark(row.object)};
}

// The four fixed lines and three of the game's own fill the list's height of seven lines; further
// ones have to be scrolled to.
void AddLines(Ref<Object> page, Ref<ScorePanel> panel) {
    auto list =
        AddScrollList(page, "Lines", Strip(FromMiddle(64), {1, Measure::GAP}, -28, 7 * LINE_HEIGHT + 2 * Measure::EDGE))
            .content;
    panel->components = {AddComponentLine(list, "Component1"), AddComponentLine(list, "Component2")};
    std::tie(panel->stat1Text, panel->stat1Value, panel->stat1Change) = AddStatisticLine(list, "Statistic1");
    std::tie(panel->stat2Text, panel->stat2Value, panel->stat2Change) = AddStatisticLine(list, "Statistic2");
    panel->gameStat = AddSheetRow(list, "GameStat", "", LINE_HEIGHT).object;
    // Only a template for further lines, so it is set aside once it is built.
    panel->gameStat->SetAside();
}

void AddWaysOn(const Panel& sheet, Ref<ScorePanel> panel) {
    auto ways = AddRow(sheet.deck, "WaysOut", WAYS_OUT, {.spacing = 16});
    auto add = [&](std::string name, std::string key, std::string icon) {
        auto button =
            AddButton(ways, std::move(name), std::move(key), {.size = {1, BUTTON_HEIGHT}},
                      {.colors = ButtonColors::Deck, .icon = std::move(icon), .sound = AudioManager::BACK_SOUND});
        Grow(button->object);
        return button;
    };
    add("MainMenuButton", "Result_MainMenu", "home")->clicked += {panel, &ScorePanel::MainMenu};
    add("RestartButton", "Result_Restart", "restart")->clicked += {panel, &ScorePanel::RestartLevel};
    AddTimeline(sheet, ways->AddChild("TimelineWay", {.size = Vec2(BUTTON_HEIGHT)}));

    auto next = AddButton(sheet.deck, "ContinueButton", "Common_Continue",
                          {.size = {400, BUTTON_HEIGHT}, .anchors = Anchors::Right},
                          {.arrow = true, .sound = AudioManager::CONFIRM_SOUND, .fontSize = 48});
    next->clicked += {panel, &ScorePanel::ContinueButton};
    panel->nextLvlObj = next->object;
}

}  // namespace

Ref<ScorePanel> AddScorePanel(Ref<Object> parent, Color ground) {
    auto layer = AddSheetLayer(parent, "ScorePanel", ground);
    auto panel = layer->Add<ScorePanel>();
    Panel sheet = AddSheet(layer, "Result", DECK_HEIGHT);
    AddSummary(sheet, panel);
    // On a page 1000 wide the middle lies at 224 + 380 = 604. Both edges have the same share, so
    // the line keeps its hairline width on every page.
    AddDivider(sheet.page, "Divider", Strip(FromMiddle(0), FromMiddle(Measure::HAIRLINE), 8, 656));
    AddLines(sheet.page, panel);
    AddPointsOnlyParts(sheet.page, panel);
    AddWaysOn(sheet, panel);
    return panel;
}
