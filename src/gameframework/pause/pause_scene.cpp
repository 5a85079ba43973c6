/*
 * Builds the pause panel and the help screen of a game out of kit parts, both hidden. Controls
 * that work on their own are wired here, such as the scene buttons, the headband hint and the help
 * screen's exits. The other buttons are handed to the caller in the returned parts. The components
 * added here get their references while their screen is still hidden.
 */
#include "gameframework/pause/pause_scene.h"

#include "engine/canvas/opacity_group.h"
#include "engine/controls/toggle.h"
#include "engine/layout/layout_item.h"
#include "gameframework/pause/head_gear_help.h"
#include "gameframework/pause/help_panel.h"
#include "gameframework/pause/pause_inactivity_warning.h"
#include "gameframework/progress/main_game.h"
#include "shell/kit/kit.h"

namespace {

// The column beside the exits holds a heading of 64, a gap of 4 and the hint of 116. That makes
// 184, which leaves 24 of the 208 free. Raise this height along with the others.
constexpr float HELP_DECK_HEIGHT = 208;
constexpr float HINT_HEIGHT = 116;
constexpr Vec2 DECK_BUTTON{0, 104};

/// The game's operations make these buttons' sounds.
ButtonOptions Silent(ButtonColors colors, std::string icon) {
    return {.colors = colors, .icon = std::move(icon), .sound = ButtonLook::SILENT};
}

// Starts inactive, because PauseInactivityWarning shows it for a lost signal and hides it again
// with the panel. Each key serves both as the name of its row and as the key of its text, and the
// discs count from 1 to 3 in the order of the list.
Ref<Object> AddCleaningGuide(Ref<Object> page) {
    auto guide = AddColumn(page, "CleaningGuide", {.active = false}, {.spacing = 16, .stretch = true});
    int number = 0;
    for (const char* key : {"Pause_CleanWipe", "Pause_CleanSkin", "Pause_CleanFit"}) {
        auto step = AddRow(guide, key, {}, {.alignment = Anchors::Left});
        auto disc = AddShape(step, "Disc", Palette::Mist, Picture::ROUND, {.size = {64, 64}});
        AddValue(disc->object, "Number", std::to_string(++number), TypeStyle::Strong.In(Palette::BaseDark), Filling());
        Grow(AddParagraph(step, "Text", key)->object);
    }
    return guide;
}

// The title's key is built from the ID, so game 7 takes "T7". The game's own name is passed in as
// a finished value and needs no key.
void AddHelpTitle(Ref<Object> column, int gameID, const std::string& ownName) {
    auto row = AddRow(column, "Heading", {.size = {1, 64}}, {.alignment = Anchors::Left});
    AddText(row, "Title", "T" + std::to_string(gameID), TypeStyle::Strong.Sized(44).In(Palette::White).Spaced(1.2f));
    AddValue(row, "OwnName", ownName, TypeStyle::Body.In(Palette::TextLight));
}

// Builds a row with a button and a help part that starts inactive. One HeadGear_Help on the row
// controls both: the button calls SetHelp with true, and the check box reports its changes to
// UpdateHeadGearHelp. `needed` changes the wording alone, not the controls.
Ref<Object> AddHeadbandHint(Ref<Object> column, bool needed) {
    auto band = AddRow(column, "HeadbandHint", {.size = {1, HINT_HEIGHT}}, {.alignment = Anchors::Left});
    band->Add<LayoutItem>();
    auto hint = band->Add<HeadGear_Help>();
    hint->bandObj = band->Add<OpacityGroup>();
    AddBead(band, "HeadbandHelpButton", "headband", {}, ButtonColors::Deck)->clicked +=
        {hint, &HeadGear_Help::SetHelp, true};

    hint->helpObj = AddRow(band, "HeadbandHelp", {.size = {1, HINT_HEIGHT}, .active = false});
    Grow(hint->helpObj);
    auto style = TypeStyle::Caption.Sized(30).In(Palette::White).Left().Spaced(1.25f);
    const std::string key = needed ? "Help_HeadbandNeeded" : "Help_Headband";
    Grow(AddText(hint->helpObj, "Text", key, style, {.size = {1, HINT_HEIGHT}})->object);
    hint->toggle = AddCheckBox(hint->helpObj, "HideTipToggle", "Help_HideTip", {.size = {384, 104}}, Ground::Deck);
    hint->toggle->changed += {hint, &HeadGear_Help::UpdateHeadGearHelp};
    return band;
}

}  // namespace

PausePanelParts AddPausePanel(Ref<Object> parent, const std::string& sceneName) {
    PausePanelParts parts{.object = AddWash(parent, "PausePanel", Color::Clear)->object};
    // Hidden before the warning component is added: its WhenShown uses references that are filled
    // in further down.
    parts.object->Hide();
    AddShape(parts.object, "Veil", Palette::Veil, 0, Filling());
    Panel panel = AddPanel(parts.object, "Panel", {.size = {1240, 0}}, {.deck = 192});

    auto top = AddRow(panel.page, "Top", {}, {.alignment = Anchors::Left});
    AddIcon(top, "Icon", "pause", Palette::BaseDark, {.size = {72, 72}});
    Grow(AddParagraph(top, "Heading", "Pause_Title", TypeStyle::Heading.Left())->object);
    parts.helpButton = AddButton(top, "HelpButton", "Pause_Help", {}, Silent(ButtonColors::Light, "help"));

    // Sits on the panel's own object, so that showing and hiding the panel drives it.
    auto warning = parts.object->Add<PauseInactivityWarning>();
    warning->usualText = AddParagraph(panel.page, "Text", "Pause_Text")->object;
    warning->warningText = AddParagraph(panel.page, "Warning", "");
    warning->cleaningGuide = AddCleaningGuide(panel.page);
    warning->lossText = AddParagraph(panel.page, "Loss", "Pause_Loss")->object;

    auto ways = AddRow(panel.deck, "WaysOut", {.anchors = Anchors::Left});
    parts.quitButton = AddSceneButton(ways, "QuitButton", "Pause_Quit", "main", {.size = DECK_BUTTON},
                                      Silent(ButtonColors::Deck, "home"));
    // Restarting is loading a scene anew, so `sceneName` has to be the scene of the game that is
    // being played.
    parts.restartButton = AddSceneButton(ways, "RestartButton", "Pause_Restart", sceneName, {.size = DECK_BUTTON},
                                         Silent(ButtonColors::Deck, "restart"));
    parts.resumeButton = AddButton(panel.deck, "ResumeButton", "Pause_Resume",
                                   {.size = DECK_BUTTON, .anchors = Anchors::Right}, Silent(ButtonColors::Sun, "play"));
    return parts;
}

HelpPanelParts AddHelpPanel(Ref<Object> parent, int gameID, const std::string& ownName) {
    auto screen = AddWash(parent, "HelpPanel", Color::Clear)->object;
    screen->Hide();
    auto help = screen->Add<HelpPanel>();
    // Ends where the deck begins, so a tutorial placed in it is not covered by the deck's buttons.
    auto page = screen->AddChild("Tutorial", Filling({.bottom = HELP_DECK_HEIGHT}));

    auto ground =
        AddBox(screen, "Deck", Palette::Deep, 0, {.size = {0, HELP_DECK_HEIGHT}, .anchors = Anchors::BottomEdge});
    auto deck = AddRow(ground->object, "Row", Filling({.left = Measure::MARGIN, .right = Measure::MARGIN}));
    auto about = AddColumn(deck, "About", {.size = {1, HELP_DECK_HEIGHT}}, {.spacing = 4, .stretch = true});
    Grow(about);
    AddHelpTitle(about, gameID, ownName);
    help->headbandHint = AddHeadbandHint(about, MainGame::NeedsHeadband(gameID));
    auto exit = AddRow(deck, "Exit");
    // Both exits of a pair share a name and a row, and one of them starts inactive. At first
    // "done" stands for play not yet begun and "resume" for a paused game; whoever swaps them must
    // switch both buttons of the pair, or two or none will show.
    auto skip = AddButton(exit, "CloseHelpButton", "Common_Skip", {.size = DECK_BUTTON, .active = false},
                          {.colors = ButtonColors::Deck, .arrow = true});
    auto done = AddButton(exit, "CloseHelpButton", "Common_Done", {.size = DECK_BUTTON}, {.arrow = true});
    auto unpause = AddRow(deck, "Unpause");
    auto resume =
        AddButton(unpause, "ResumeButton", "Pause_Resume", {.size = DECK_BUTTON}, Silent(ButtonColors::Sun, "play"));
    auto resumeDone = AddButton(unpause, "ResumeButton", "Common_Done", {.size = DECK_BUTTON, .active = false},
                                {.arrow = true, .sound = ButtonLook::SILENT});
    // All four close the help the same way. What closing leads to depends on the mode the panel
    // was given, not on the button.
    for (const Ref<Button>& button : {skip, done, resume, resumeDone}) button->clicked += {help, &HelpPanel::ExitHelp};

    // The panel gets the rows, not the buttons, so it can choose between the exits without
    // disturbing which button of a pair is active.
    help->exitButton = exit;
    help->unpauseButton = unpause;
    return {help, page, skip, done, resume, resumeDone};
}
