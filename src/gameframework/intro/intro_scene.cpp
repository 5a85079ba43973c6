/*
 * Builds the intro's overview sheet and wires its parts to one `IntroGame`, which the helpers fill
 * in as they go. `AddIntro` makes the layer and that component first, then the record, the
 * averages, the level list with its Play button, the round buttons and the two notices. Three of
 * these steps gather `scoreParts`, and the first of them assigns the list, so their order matters.
 */
#include "gameframework/intro/intro_scene.h"

#include "analytics/gauges/gauge_graph_panel.h"
#include "gameframework/intro/intro_game.h"
#include "gameframework/intro/level_list_scene.h"
#include "gameframework/intro/progress_page.h"
#include "gameframework/sheet/sheet.h"
#include "shell/menu/levels/infinite_scroll_level.h"

namespace {

constexpr float DECK_HEIGHT = 318;
/// The middle of the levels and of the Play button on the deck.
constexpr float THREAD_Y = -15;
constexpr Vec2 PLAY_SIZE{360, 128};
constexpr float RECORD_ROW_HEIGHT = 66;

void AddRecord(Ref<Object> page, Ref<IntroGame> intro) {
    // Five rows of 66 make a column 330 high, with no spacing to add.
    auto column =
        AddColumn(page, "Record", Strip({}, {0.45f}, 229, 5 * RECORD_ROW_HEIGHT), {.spacing = 0, .stretch = true});
    intro->TimeSpentText = AddSheetRow(column, "TimeSpent", "Intro_TimeSpent", RECORD_ROW_HEIGHT).value;
    intro->HighestLevelText = AddSheetRow(column, "HighestLevel", "Intro_HighestLevel", RECORD_ROW_HEIGHT).value;
    intro->HighestScoreText = AddSheetRow(column, "HighestScore", "Intro_HighestScore", RECORD_ROW_HEIGHT).value;
    ValueRow first = AddSheetRow(column, "Statistic1", "", RECORD_ROW_HEIGHT);
    ValueRow second = AddSheetRow(column, "Statistic2", "", RECORD_ROW_HEIGHT);
    second.object->Find("Divider")->Hide();
    // This assignment replaces the whole list, so `AddAverages` and `AddIntro` may add their parts
    // only afterwards.
    intro->scoreParts = {first.object, second.object};
    intro->stat1Text = first.caption;
    intro->stat1Value = first.value;
    intro->stat2Text = second.caption;
    intro->stat2Value = second.value;
}

void AddAverages(Ref<Object> page, Ref<IntroGame> intro) {
    // A `PageX` is a share of the page's width and an offset: on a page 1600 wide, the column runs
    // from 872 to 1608.
    constexpr PageX LEFT{0.75f, -328};
    constexpr PageX RIGHT{1, 8};
    auto caption = AddText(page, "AveragesCaption", "Intro_ScoresGrow", TypeStyle::Caption.OneLine(),
                           Strip(LEFT, RIGHT, 229, RECORD_ROW_HEIGHT));
    intro->gaugeGraphPanel = AddGaugePanel(page, Strip(LEFT, RIGHT, 304, GAUGE_PANEL_HEIGHT));
    intro->scoreParts.insert(intro->scoreParts.end(), {caption->object, intro->gaugeGraphPanel->object});
    // The card lies where the averages are; `ShowPointsOnly` hides them before it shows the card.
    intro->card = AddSheetCard(page, Strip({0.75f, -160}, {0.75f, 160}, 229, 320));
}

void AddLevelChoice(Ref<Object> deck, Ref<IntroGame> intro) {
    constexpr float GAP = 142;
    // The list stops 360 + 142 = 502 short of the deck's right end, which leaves a gap of 142
    // before the Play button. The thread's tail bridges that gap and runs `Measure::GAP` further.
    Placement levels = Filling({.left = -Measure::MARGIN, .right = PLAY_SIZE.x + GAP});
    levels.at.y = THREAD_Y;
    intro->levelList = AddLevelList(deck, levels, GAP + Measure::GAP);
    intro->levelList->introGame = intro;

    auto play = AddButton(deck, "PlayButton", "Intro_Play",
                          {.at = {0, THREAD_Y + 6}, .size = PLAY_SIZE, .anchors = Anchors::Right},
                          {.icon = "play", .sound = ButtonLook::SILENT, .fontSize = 56});
    play->Get<ButtonLook>()->icon->object->size = {64, 64};
    play->clicked += {intro, &IntroGame::PlayGame};
}

Ref<Object> AddNotice(Ref<Object> layer, std::string name, const std::string& key) {
    // `key` names the text and, with "_Title" added, the heading: "Intro_TimeOut" goes with
    // "Intro_TimeOut_Title".
    PopUp popUp = AddPopUp(layer, std::move(name), {.heading = key + "_Title", .text = key});
    popUp.AddOk();
    return popUp.object;
}

}  // namespace

IntroParts AddIntro(Ref<Object> parent, Color ground) {
    auto layer = AddSheetLayer(parent, "Intro", ground);
    auto intro = layer->Add<IntroGame>();

    Panel sheet = AddSheet(layer, "Overview", DECK_HEIGHT);
    intro->gameTitle = AddSheetTitle(sheet, {1, -384});
    auto description = AddText(sheet.page, "Description", "", TypeStyle::Body.In(Palette::Soft).Left().Top(),
                               Strip({}, {0.3f, 760}, 88, 116));
    intro->gameDesc = description->Get<LocalizeText>();
    AddRecord(sheet.page, intro);
    AddAverages(sheet.page, intro);
    AddLevelChoice(sheet.deck, intro);

    auto beads = AddRow(sheet.page, "Beads", {.at = {0, 28}, .anchors = Anchors::TopRight}, {.spacing = 36});
    auto progress = AddBead(beads, "ProgressButton", "chart", {}, ButtonColors::Light, ButtonLook::SILENT);
    auto help = AddBead(beads, "HelpButton", "help", {}, ButtonColors::Light, AudioManager::BACK_SOUND);
    auto quit = AddBead(beads, "QuitButton", "close", {}, ButtonColors::Light, AudioManager::BACK_SOUND);
    // A game without scores has nothing to chart, so the way to the second page is hidden as well.
    intro->scoreParts.push_back(progress->object);
    help->clicked += {intro, &IntroGame::ClickHelpPanel};
    progress->clicked += {intro, &IntroGame::UISound};
    progress->clicked += {sheet.object, &Object::Hide};
    // The page is built here, and building it also gives the intro its bar panels, `KBRbrain` and
    // `KBRtext`, the last two of which `ShowKBR` relies on.
    progress->clicked += {AddProgressPage(intro, sheet.object), &Object::Show};
    progress->clicked += {intro, &IntroGame::ShowKBR, true};

    intro->popUpPulvexBand = AddNotice(layer, "HeadbandPopUp", "PopUp_Headband");
    intro->popUpTimeOut = AddNotice(layer, "TimeOutPopUp", "Intro_TimeOut");
    return {intro, LoadSceneOnClick(quit, "main")};
}
