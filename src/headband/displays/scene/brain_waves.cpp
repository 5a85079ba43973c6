/*
 * Builds the panel of live graphs, its help and the button that opens it, and ties them together.
 * The graph pages come first, since the selector takes them over and the recorder needs their
 * panel. Tabs and help texts are then added to the same selector, which matches them to the pages
 * by index alone. At the end the opening and the closing component are linked, so that both work
 * on one list of hidden objects.
 */
#include "headband/displays/scene/brain_waves.h"

#include "headband/displays/panel/cognilux.h"
#include "headband/displays/panel/eeg_graph_panel.h"
#include "headband/displays/panel/eeg_panel_exit.h"
#include "headband/displays/panel/eeg_status_ui.h"
#include "headband/displays/panel/qeeg_selector.h"
#include "headband/displays/scene/wave_parts.h"
#include "shell/kit/kit.h"

namespace {

// The order must be that of the pages from AddGraphPages. The names are also parts of text keys:
// "Mind" leads to "Waves_Mind" on the tab and "Waves_HelpMind" in the help.
constexpr std::array PAGE_NAMES{"Mind", "Bands", "Signal", "Spectrum"};
constexpr float LIGHT_SPACING = 44;

EEG_Status_UI::Light AddStatusLight(Ref<Object> light) {
    AddShape(light, "Ground", Palette::White, Picture::ROUND, {.size = {36, 36}});
    const auto addRound = [&](std::string name, Color color, float stroke) {
        auto shape = AddShape(light, std::move(name), color, Picture::ROUND, {.size = {28, 28}});
        shape->stroke = stroke;
        return shape->object;
    };
    auto cross = light->AddChild("Cross");
    for (float angle : {45.0f, -45.0f})
        AddShape(cross, "Stroke", Palette::Wrong, Picture::ROUND, {.size = {32, 7}, .rotation = angle});
    // The signs stand in the order of `Code`: gray, green, red, purple. The cross is built
    // beforehand because it consists of two strokes and needs an object that switches both.
    const EEG_Status_UI::Light signs{{addRound("Empty", Palette::Line, 4), addRound("Disc", Palette::Right, 0), cross,
                                      addRound("Ring", Palette::SunEdge, 7)}};
    // One sign is chosen at once, since the status component leaves the lights alone as long as
    // there is no handler.
    signs.Show(EEG_Status_UI::Code::Gray);
    return signs;
}

void AddContactLights(Ref<Object> row) {
    auto lights = row->AddChild("Contacts", {.size = {4 * LIGHT_SPACING + 84, Measure::TOUCH}});
    auto status = lights->Add<EEG_Status_UI>();
    auto thread = AddShape(lights, "Thread", Palette::Line, 0,
                           {.at = {24, 18}, .size = {3 * LIGHT_SPACING, Measure::HAIRLINE}, .anchors = Anchors::Left});
    // The lights sit at 0, 1/3, 2/3 and 1 of the thread, which is 3 × 44 = 132 long, and so are 44
    // apart. A different number of channels would need another divisor and another length.
    for (int i = 0; i < std::ssize(status->channelLights); ++i) {
        const std::string number = std::to_string(i + 1);
        auto light =
            thread->object->AddChild("Contact" + number, {.anchors = Anchors::At(static_cast<float>(i) / 3, 0.5f)});
        status->channelLights[i] = AddStatusLight(light);
        AddValue(light, "Number", number, TypeStyle::Caption.Sized(30), {.at = {0, -40}});
    }
    auto icon = AddIcon(lights, "Headband", "headband", Palette::BaseDark,
                        {.at = {-8, 2}, .size = {72, 72}, .anchors = Anchors::Right});
    status->EEG_colorCode = AddStatusLight(icon->object->AddChild("OverallContact", {.at = {26, -24}}));
}

void AddPageTabs(Ref<Object> row, Ref<QEEGSelector> selector) {
    for (int page = 0; page < std::ssize(PAGE_NAMES); ++page) {
        const std::string name = PAGE_NAMES[page];
        auto tab = AddButton(row, name + "Tab", "Waves_" + name, {.size = {1, Measure::TOUCH}}, {.fontSize = 32});
        Grow(tab->object);
        // The page's index is bound to the click, and the tab's look goes into the list at the
        // same index for ActivatePanel to colour.
        tab->clicked += {selector, &QEEGSelector::ActivatePanel, page};
        selector->tabs.push_back(tab->Get<ButtonLook>());
    }
}

/// Explains the page on show, and then what all pages share.
Ref<Object> AddWavesHelp(Ref<Object> overlay, Ref<QEEGSelector> selector) {
    const PopUp help = AddPopUp(overlay, "WavesHelp", {.heading = "Waves_Title", .width = 1280});
    help.text->object->Hide();
    for (const std::string page : PAGE_NAMES)
        selector->helpTexts.push_back(AddParagraph(help.body, page + "Help", "Waves_Help" + page)->object);
    // These paragraphs are not given to the selector and therefore stay visible whichever page is
    // chosen.
    for (const std::string topic : {"Contact", "Record"})
        AddParagraph(help.body, topic + "Help", "Waves_Help" + topic, TypeStyle::Caption.Left());
    help.AddOk();
    return help.object;
}

}  // namespace

void AddBrainWaves(Ref<Object> tab, Ref<Object> overview, Ref<Object> actions, Ref<Object> overlay) {
    const Panel sheet =
        AddPanel(tab, "EEGPanel", Filling({Measure::MARGIN, 20, Measure::MARGIN, 40}), {.deck = 160, .padding = 32});
    // Hidden before the exit component is added, whose WhenHidden() needs an `entry` that is set
    // only at the end.
    sheet.object->Hide();
    auto exit = sheet.object->Add<EEGPanelExit>();

    const GraphPages graphs = AddGraphPages(sheet.page->AddChild("Graphs", Filling({.top = 100, .bottom = -28})));
    auto selector = sheet.object->Add<QEEGSelector>();
    selector->graphPanels = graphs.pages;

    auto top = AddRow(sheet.page, "TopRow", {.at = {0, 12}, .size = {0, Measure::TOUCH}, .anchors = Anchors::TopEdge},
                      {.spacing = 12});
    AddBead(top, "EEGBackButton", "back", {.size = Vec2(Measure::TOUCH)}, ButtonColors::Light, AudioManager::BACK_SOUND)
        ->clicked += {exit, &EEGPanelExit::Close};
    AddPageTabs(top, selector);
    AddContactLights(top);
    AddBead(top, "WavesHelpButton", "help", {.size = Vec2(Measure::TOUCH)}, ButtonColors::Light)->clicked +=
        {AddWavesHelp(overlay, selector), &Object::Show};
    exit->recorder = AddRecorder(sheet.deck, graphs.panel);

    auto open = AddButton(actions, "BrainWavesButton", "Waves_Title", {.size = {0, Measure::TOUCH}},
                          {.colors = ButtonColors::White, .icon = "headband", .fontSize = 34});
    open->object->SendToBack();
    auto entry = exit->entry = open->object->Add<Cognilux>();
    entry->EEGPanel = sheet.object;
    entry->hideList = {overview};
    open->clicked += {entry, &Cognilux::Activate};
}
