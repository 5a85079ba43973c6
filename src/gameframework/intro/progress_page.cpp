/*
 * Builds the hidden second page: score bars with a row of tabs on the left, and the quadrant chart
 * with its caption on the right. It fills in the fields of the `IntroGame` it is given, which
 * later colours the tiles, writes the caption and sets the bars' title. Tabs and panels are tied
 * by position, so they are registered in step. The chart must be in place before the page's
 * `IntroBG` is set up, since that takes it from `KBRbrain`.
 */
#include "gameframework/intro/progress_page.h"

#include "analytics/bars/graph_time_axis.h"
#include "analytics/bars/h_bar_graph_panel.h"
#include "gameframework/intro/intro_bg.h"
#include "gameframework/intro/intro_game.h"
#include "gameframework/sheet/sheet.h"
#include "headband/displays/display_parts.h"
#include "shell/colors/set_image_color.h"
#include "shell/colors/set_text_color.h"
#include "shell/menu/menu_button_state.h"

namespace {

constexpr float PAGE_DECK_HEIGHT = 192;
constexpr float BUTTON_HEIGHT = 104;
/// Between the bars and the quadrants.
constexpr float SPLIT = 0.56f;
constexpr Vec2 CHART_SIZE{448, 392};
/// The quadrants' names stand along the chart's top and bottom, where the dot never comes.
constexpr float NAME_HEIGHT = 52;

/// Gives a part of a tab its two colours.
template <class States>
Ref<States> AddTabColors(Ref<Graphic> part, Color ButtonColors::* role) {
    auto states = part->object->Add<States>();
    // The deck's colour comes first and the selected one second; `role` picks the same member from
    // both schemes.
    states->colors = {ButtonColors::Deck.*role, ButtonColors::Selected.*role};
    return states;
}

void AddTab(Ref<GraphTimeAxis> tabs, std::string name, std::string key, Ref<Object> chart) {
    auto button = AddButton(tabs->object, std::move(name), std::move(key), {.size = {0, BUTTON_HEIGHT}},
                            {.colors = ButtonColors::Deck, .sound = AudioManager::BACK_SOUND});
    auto look = button->Get<ButtonLook>();
    auto state = button->object->Add<MenuButtonState>();
    state->buttonColor = AddTabColors<SetImageColor>(look->face, &ButtonColors::face);
    state->imageColor = AddTabColors<SetImageColor>(look->edge, &ButtonColors::edge);
    state->textColor = AddTabColors<SetTextColor>(look->caption, &ButtonColors::ink);

    // The size is read before the push below, so the first tab gets 0, the second 1 and the third
    // 2. That number is also the place of its chart in `quadrantPanels`.
    button->clicked += {tabs, &GraphTimeAxis::SetTimeAxis, static_cast<int>(tabs->buttons.size())};
    tabs->buttons.push_back(state);
    tabs->quadrantPanels.push_back(chart);
}

void AddScoreBars(const Panel& sheet, Ref<IntroGame> intro) {
    auto title = AddSheetTitle(sheet, {SPLIT});
    auto tabs = AddRow(sheet.deck, "Tabs", {.anchors = Anchors::Left})->Add<GraphTimeAxis>();
    auto add = [&](const std::string& name, HBarGraphPanel::ScoreType type) {
        // The three panels share one strip of the page and lie over one another. They also share
        // one title, whose key `UpdateAverageScore` sets.
        auto bars = AddBarPanel(sheet.page, name + "Bars", type, Strip({}, {SPLIT, -32}, 104, 590));
        bars->gameTitle = title;
        AddTab(tabs, name + "Tab", "Gauge_" + name, bars->object);
        return bars;
    };
    intro->gameScorePanel = add("Game", HBarGraphPanel::ScoreType::Game);
    intro->behaviourScorePanel = add("Behaviour", HBarGraphPanel::ScoreType::Behaviour);
    intro->eegScorePanel = add("Brain", HBarGraphPanel::ScoreType::Brain);
}

Ref<SetImageColor> AddQuadrantTile(Ref<Object> chart, const std::string& name, Anchors corner) {
    // Half the chart is 224 by 196; taking off 4 makes tiles of 220 by 192, with 8 between
    // neighbours.
    auto tile = AddShape(chart, name, Palette::Mist, Measure::INNER_RADIUS,
                         {.size = CHART_SIZE / 2.0f - 4.0f, .anchors = corner})
                    ->object;
    // Upper tiles carry their names at the top and lower ones at the bottom, which keeps the
    // middle free for the dot.
    AddText(tile, "Name", "M_" + name, TypeStyle::Body.Sized(30).OneLine(),
            {.size = {tile->size.x - 16, NAME_HEIGHT}, .anchors = corner.min.y > 0 ? Anchors::Top : Anchors::Bottom});
    // The brain behind the tiles shows through.
    auto states = tile->Add<SetImageColor>();
    states->colors = {Palette::Line.WithAlpha(0.3f), Palette::TextLight.WithAlpha(0.5f)};
    return states;
}

void AddAxis(Ref<Object> chart, std::string key, Placement placement) {
    // The vertical axis is the same row turned by 90 degrees, so it has to turn about its middle.
    placement.pivot = Vec2(0.5f);
    auto axis = AddRow(chart, "Axis", placement, {.spacing = 8});
    AddText(axis, "Text", std::move(key), TypeStyle::Caption.Sized(30));
    AddIcon(axis, "Arrow", "next", Palette::Soft, {.size = {32, 32}});
}

void AddQuadrants(Ref<Object> page, Ref<IntroGame> intro) {
    AddDivider(page, "Divider", Strip({SPLIT}, {SPLIT, Measure::HAIRLINE}, 8, 660));
    auto side = page->AddChild("Quadrants", Strip({SPLIT, 40}, {1}, 0, CHART_SIZE.y + 64));
    auto chart = side->AddChild("Chart", {.at = {24, 0}, .size = CHART_SIZE, .anchors = Anchors::Top});
    // Action grows to the right and brain upwards, as in `SetQuadrantScore`: high action with low
    // brain is Robotic, at the lower right.
    intro->quadrantRookie = AddQuadrantTile(chart, "Rookie", Anchors::BottomLeft);
    intro->quadrantRobotic = AddQuadrantTile(chart, "Robotic", Anchors::BottomRight);
    intro->quadrantPotential = AddQuadrantTile(chart, "Potential", Anchors::TopLeft);
    intro->quadrantHolistic = AddQuadrantTile(chart, "Holistic", Anchors::TopRight);
    AddAxis(chart, "Intro_Action", {.at = {0, -32}, .anchors = Anchors::Bottom});
    AddAxis(chart, "Gauge_Brain", {.at = {-32, 0}, .anchors = Anchors::Left, .rotation = 90});
    // Leaving out a name's height at both ends gives 392 - 104 = 288.
    AddBrainDisplay(chart, CHART_SIZE - Vec2(0, 2 * NAME_HEIGHT));
    // `IntroGame` looks for the `KBRBrain` on this very object.
    intro->KBRbrain = chart;

    // With its pivot at its top, the caption hangs below the side's lower edge by the offset that
    // `ShowKBR` sets: by default 25 when open and 700 when closed.
    intro->KBRtext =
        side->AddChild("Caption", {.size = {0, 208}, .anchors = Anchors::BottomEdge, .pivot = Vec2(0.5f, 1)});
    intro->quadrantText = AddValue(intro->KBRtext, "Name", "", TypeStyle::Strong.Sized(44), Strip({}, {1}, 0, 64));
    intro->quadrantDescText =
        AddValue(intro->KBRtext, "Description", "", TypeStyle::Caption.Sized(32).Top(), Strip({}, {1}, 64, 144));
}

}  // namespace

Ref<Object> AddProgressPage(Ref<IntroGame> intro, Ref<Object> overview) {
    Panel sheet = AddSheet(intro->object, "Progress", PAGE_DECK_HEIGHT);
    sheet.object->Hide();
    AddScoreBars(sheet, intro);
    AddQuadrants(sheet.page, intro);

    auto page = sheet.object->Add<IntroBG>();
    page->ScorePanel = overview;
    page->LevelSelectPanel = intro->KBRbrain;
    auto back =
        AddButton(sheet.deck, "BackButton", "Common_Back", {.size = {0, BUTTON_HEIGHT}, .anchors = Anchors::Right},
                  {.icon = "back", .sound = AudioManager::BACK_SOUND});
    back->clicked += {page, &IntroBG::DisableSelf};
    return sheet.object;
}
