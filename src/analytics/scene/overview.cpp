/*
 * Builds the overview of the skills: a title line with a help button, a row of cards with one
 * gauge each, a legend beneath, and the help sheet on the overlay. The skill cards and the sheet's
 * example share one layout, made by `AddCardFace`, which returns the parts that change. On a skill
 * card these go to a `GaugeGraph`; on the example they are set here once and then coloured by the
 * help panel. The index into the table of bar meanings ties bars, legend and help texts together.
 */
#include "analytics/basic_tool.h"
#include "analytics/gauges/gauge_analytics_panel.h"
#include "analytics/gauges/gauge_graph.h"
#include "analytics/gauges/graph_gauge_help_panel.h"
#include "analytics/scene/progress_views.h"
#include "engine/canvas/clip.h"
#include "engine/canvas/opacity_group.h"
#include "engine/math/maths.h"
#include "gameframework/helpers/constants.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"
#include "shell/localization/localize_text.h"
#include "shell/navigation/uncovered_esc_button.h"

namespace {

/// What one of a card's three bars stands for.
struct BarMeaning {
    const char* name;
    const char* key;
    const char* helpKey;
    int exampleLevel;
};

// The index is also the bar's place from the left and the number by which its tint is asked for,
// so the order matters.
constexpr BarMeaning BAR_MEANINGS[] = {
    {"Highest", "Progress_Highest", "Progress_HelpHighest", 7},
    {"Average", "Progress_Average", "Progress_HelpAverage", 6},
    {"Lowest", "Progress_Lowest", "Progress_HelpLowest", 4},
};
constexpr auto EXAMPLE_SKILL = TarvelComponent::Memory;
constexpr float CARD_FOOT = 24;
constexpr float BAR_RADIUS = 20;

/// A line across a card, so far below its top.
Placement CardLine(float top, float height, float margins = 12) {
    // `margins` is what both sides lose together, not each one.
    return {.at = {0, -top}, .size = {-margins, height}, .anchors = Anchors::TopEdge};
}

/// Round at the top only. The label is its first child.
Ref<Object> AddLevelBar(Ref<Object> bars, int category, int index) {
    const Color color = BasicTool::GetBarColor(category, index);
    // Each bar gets a third of the holder's width: the one at index 1 runs from 1/3 to 2/3, less a
    // gap of 8 units.
    const float left = static_cast<float>(index) / std::ssize(BAR_MEANINGS);
    auto bar = AddShape(bars, BAR_MEANINGS[index].name, color, BAR_RADIUS,
                        {.size = {-8, 0}, .anchors = {{left, 0}, {left + 1.0f / std::ssize(BAR_MEANINGS), 0}}})
                   ->object;
    // The label is 68 high, so a lower bar would let it stick out.
    bar->Add<Clip>();
    AddValue(bar, "Level", "", TypeStyle::Strong.OneLine(), {.size = {0, 68}, .anchors = Anchors::TopEdge});
    // Covers the bar's lowest 20 units with a nearly square shape of the same colour, which hides
    // the rounding there.
    AddShape(bar, "Foot", color, 1, {.size = {0, BAR_RADIUS}, .anchors = Anchors::BottomEdge});
    return bar;
}

/// What is written and drawn on a skill's card.
struct CardFace {
    Ref<Label> level;
    Ref<Object> outOf;
    Ref<Label> word;
    Ref<Object> holder;
    std::vector<Ref<Object>> bars;
};

// Lays out a card from the top down: badge, name, level and word. The badge is centred on the
// upper edge, so half of it rises above the card. The bars stand on a holder near the foot that
// has no height, so they grow upwards from its line.
CardFace AddCardFace(Ref<Object> face, TarvelComponent component) {
    AddBadge(face, "Badge", component, {.size = {80, 80}, .anchors = Anchors::Top, .pivot = Vec2(0.5f)});
    AddText(face, "Name", LookOf(component).key, TypeStyle::Body.Sized(33.4f).OneLine(), CardLine(42, 52));
    auto level = AddRow(face, "Level", CardLine(87, 148), {.spacing = 4});
    CardFace card{
        .level = AddValue(level, "Value", "", TypeStyle::Number.OneLine().Spaced(1)),
        .outOf = AddValue(level, "OutOf", "/" + std::to_string(Constants::MAX_LEVEL), TypeStyle::Caption.Bottom(),
                          {.size = {0, 124}})
                     ->object,
        .word = AddText(face, "Word", "", TypeStyle::Strong.Sized(32).Top().Spaced(1.25f), CardLine(230, 132, 32)),
        .holder = face->AddChild("Bars", {.at = {0, CARD_FOOT}, .anchors = {{0.11f, 0}, {0.89f, 0}}})};
    AddDivider(card.holder, "Baseline",
               {.size = {8, Measure::HAIRLINE}, .anchors = Anchors::Across, .pivot = Vec2(0.5f, 1)}, Palette::Line);
    for (int i = 0; i < std::ssize(BAR_MEANINGS); ++i)
        card.bars.push_back(AddLevelBar(card.holder, static_cast<int>(component), i));
    return card;
}

// Makes a card that is a button as a whole. The gauge component on it receives the parts of the
// face that it has to fill, and is returned so that the overview can keep it. `category` must be
// valid both as a component and as an index into the skill names.
Ref<GaugeGraph> AddSkillCard(Ref<Object> row, int category) {
    const auto component = static_cast<TarvelComponent>(category);
    auto object = row->AddChild(std::string("Gauge") + SKILL_NAMES[category]);
    Grow(object);
    auto look = object->Add<ButtonLook>();
    look->edge = AddShape(object, "Edge", Palette::Line, Measure::PANEL_RADIUS,
                          {.at = {0, -Measure::EDGE}, .anchors = Anchors::Fill});
    look->face = AddShape(object, "Face", Palette::White, Measure::PANEL_RADIUS, Filling());
    look->face->object->Add<OpacityGroup>();
    look->sound = AudioManager::TAP_SOUND;
    object->Add<Button>()->clicked += {look, &ButtonLook::PlaySound};

    const CardFace card = AddCardFace(look->face->object, component);
    AddIcon(look->face->object, "Chevron", "chevron_right", Palette::BaseDark,
            {.at = {-20, -10}, .size = {40, 40}, .anchors = Anchors::TopRight});
    auto gauge = object->Add<GaugeGraph>();
    gauge->category = category;
    gauge->postformat = "";
    gauge->scoreText = card.level;
    gauge->quadrantText = card.word->Get<LocalizeText>();
    gauge->scaleMark = card.outOf;
    gauge->barGraphParent = card.holder;
    gauge->barGraphs = card.bars;
    gauge->emptyMark =
        AddIcon(look->face->object, "EmptyMark", LookOf(component).icon, ButtonColors::Pale(component).face,
                {.at = {0, 104}, .size = {144, 144}, .anchors = Anchors::Bottom})
            ->object;
    return gauge;
}

/// A small bar with the tint and the rank of one of the three.
void AddBarSign(Ref<Object> row, int index, Color color) {
    auto sign = row->AddChild("Sign", {.size = {24, 44}});
    // The signs are 44, 34 and 24 high, which shows the rank even without the colour.
    AddShape(sign, "Bar", color, 6, {.size = {0, 44 - 10 * index}, .anchors = Anchors::BottomEdge});
}

void AddBarLegend(Ref<GaugeAnalyticsPanel> panel) {
    // The invitation and the legend have the same place and both start hidden; the panel holds
    // both, to choose between them.
    const Placement belowCards{.at = {0, 32}, .size = {0, 48}, .anchors = Anchors::Bottom, .active = false};
    panel->invitation =
        AddText(panel->object, "Invitation", "Progress_Invitation", TypeStyle::Strong.Sized(32), belowCards)->object;
    auto legend = panel->legend = AddRow(panel->object, "Legend", belowCards, {.spacing = 56});
    for (int i = 0; i < std::ssize(BAR_MEANINGS); ++i) {
        auto entry = AddRow(legend, BAR_MEANINGS[i].name, {}, {.spacing = 16});
        // Neutral tints, from soft towards white, because the legend serves cards of different
        // colours.
        AddBarSign(entry, i, Lerp(Palette::Soft, Palette::White, 0.33f * static_cast<float>(i)));
        AddText(entry, "Text", BAR_MEANINGS[i].key, TypeStyle::Caption.Sized(32));
    }
}

// Fills a card face with fixed levels and hands its parts to the help panel. No `GaugeGraph` is on
// this card, so the bars' heights have to be set here.
void AddExampleCard(Ref<Object> page, Ref<GraphGauge_HelpPanel> help) {
    auto face = AddShape(page, "Example", Palette::Mist, Measure::INNER_RADIUS,
                         {.at = {0, -16}, .size = {320, -32}, .anchors = Anchors::LeftEdge})
                    ->object;
    const CardFace card = AddCardFace(face, EXAMPLE_SKILL);
    // The help panel reads this text back as a number to find the word for it, so it must stay a
    // plain integer.
    card.level->text = std::to_string(BAR_MEANINGS[0].exampleLevel);
    for (int i = 0; i < std::ssize(BAR_MEANINGS); ++i) {
        card.bars[i]->size.y = GaugeGraph::BarHeightAt(static_cast<float>(BAR_MEANINGS[i].exampleLevel));
        help->barImages.push_back(card.bars[i]->Get<Picture>());
        help->barTexts.push_back(card.bars[i]->GetBelow<Label>());
        help->barTexts[i]->text = std::to_string(BAR_MEANINGS[i].exampleLevel);
    }
    help->category = static_cast<int>(EXAMPLE_SKILL);
    help->valueText = card.level;
    help->quadrantText = card.word;
    // A sixth of the width is the middle of the first of three bars, and 28 units keep the arrow
    // clear of that bar's top. The rest holds this position because the help panel overwrites the
    // arrow's own height in each frame.
    auto rest =
        card.holder->AddChild("ArrowRest", {.at = {0, card.bars[0]->size.y + 28}, .anchors = Anchors::At(1.0f / 6, 0)});
    help->arrow = AddIcon(rest, "Arrow", "down", Palette::BaseDark, {.size = {48, 48}})->object;
}

// Builds the help sheet, hidden, with the example on the left and the explanations in a column
// beside it.
Ref<Object> AddGaugeHelp(Ref<Object> overlay) {
    auto object = overlay->AddChild("GaugeHelp", {.anchors = Anchors::Fill, .active = false});
    AddEntrance(AddWash(object, "Veil")->object, 0.2f);
    const Panel sheet = AddPanel(object, "Sheet", {.at = {0, 56}, .size = {1280, 832}}, {.padding = 56});
    // The help panel sits on the object that is shown and hidden, so the bars are coloured when
    // the sheet opens.
    AddExampleCard(sheet.page, object->Add<GraphGauge_HelpPanel>());

    auto column =
        AddColumn(sheet.page, "Column", Filling({.left = 376, .bottom = 112}), {.spacing = 24, .stretch = true});
    AddParagraph(column, "Heading", "Progress_HelpTitle", TypeStyle::SmallTitle.Left().Spaced(1.25f));
    for (int i = 0; i < std::ssize(BAR_MEANINGS); ++i) {
        auto row = AddRow(column, BAR_MEANINGS[i].name, {.anchors = Anchors::Across});
        // The same tints as on the example card, so that a text can be matched to its bar.
        AddBarSign(row, i, BasicTool::GetBarColor(static_cast<int>(EXAMPLE_SKILL), i));
        Grow(AddParagraph(row, "Text", BAR_MEANINGS[i].helpKey)->object);
    }
    AddParagraph(column, "Hint", "Progress_HelpTap", TypeStyle::Body.Left().In(Palette::Soft));

    auto close = AddButton(sheet.page, "CloseHelpButton", "Common_Close", {.anchors = Anchors::BottomRight},
                           {.sound = AudioManager::BACK_SOUND});
    // Closing only hides the sheet, so the help button can show the same object again.
    close->clicked += {object, &Object::Hide};
    close->object->Add<UncoveredEscButton>();
    return object;
}

}  // namespace

// Puts the overview together on the tab and returns its panel, its gauges and the row of actions,
// to which the caller can add.
ProgressOverview AddProgressOverview(Ref<Object> tab, Ref<Object> overlay) {
    auto view = tab->AddChild("ProgressOverview", Filling());
    ProgressOverview overview{.panel = view->Add<GaugeAnalyticsPanel>()};

    auto titleLine = AddRow(view, "TitleLine", PROGRESS_TITLE_LINE);
    Grow(AddParagraph(titleLine, "Title", "Progress_Title", TypeStyle::SmallTitle.Left().OneLine())->object);
    overview.actions = AddRow(titleLine, "Actions");
    AddBead(overview.actions, "GaugeHelpButton", "help", {.size = Vec2(Measure::TOUCH)})->clicked +=
        {AddGaugeHelp(overlay), &Object::Show};

    auto cards =
        AddRow(view, "Cards", Filling({Measure::MARGIN, 160, Measure::MARGIN, 96}), {.spacing = 16, .stretch = true});
    AddEntrance(cards, 0.3f, 40);
    // A gauge's place in this list becomes its category, as `gauges` is one longer in each round:
    // attention gets 0 and multitask 4. The order must therefore match the component enum and the
    // skill names.
    for (auto* gauge : {&overview.panel->attentionGauge, &overview.panel->spatialGauge, &overview.panel->decisionGauge,
                        &overview.panel->memoryGauge, &overview.panel->multitaskGauge}) {
        *gauge = AddSkillCard(cards, static_cast<int>(overview.gauges.size()));
        overview.gauges.push_back(*gauge);
    }
    AddBarLegend(overview.panel);
    return overview;
}
