/*
 * Builds the page's first sheet: a scrolling window with the status card, the remembered headbands
 * and the notes, and a deck with the Bluetooth state and the add button. The sizes it stores in
 * DeviceHandler are the ones CreateConnectBeforeButtonList later uses to move the notes and resize
 * the content as rows come and go. The scroll view has to exist before its parts are added, and
 * the forget pop-up before the rows whose buttons open it.
 */
#include "engine/canvas/clip.h"
#include "engine/controls/scroll_view.h"
#include "headband/devices/device_row.h"
#include "headband/devices/page/device_page_builder.h"
#include "headband/devices/status_panel.h"
#include "headband/displays/display_parts.h"
#include "shell/colors/set_image_color.h"
#include "shell/settings/scene/settings_card.h"

namespace {

constexpr float HEADER_HEIGHT = 104;
constexpr float CARD_HEIGHT = 184;
/// From the top of the scrolling content.
constexpr float LIST_TOP = 264;

/// Across the parent, that far below its top.
Placement Band(float top, float height, float inset = 0) {
    // The inset is taken off both sides, so an inset of 8 makes the band 16 narrower than its
    // parent.
    return {.at = {0, -top}, .size = {-2 * inset, height}, .anchors = Anchors::TopEdge};
}

Ref<ScrollView> AddWindow(Ref<Object> page) {
    // The negative bottom margin cancels the sheet's padding of 40, so the window reaches the edge
    // instead of stopping short of it.
    auto window = page->AddChild("Window", Filling({.top = HEADER_HEIGHT, .bottom = -DevicePageBuilder::PADDING}));
    // Without it, rows scrolled upwards would show over the heading.
    window->Add<Clip>();
    auto view = window->Add<ScrollView>();
    // The content starts with no height. CreateConnectBeforeButtonList sets it from the number of
    // rows.
    view->content = window->AddChild("Content", Band(0, 0));
    return view;
}

Ref<SetImageColor> AddStateColors(Ref<Picture> part, Color off, Color on) {
    auto states = part->object->Add<SetImageColor>();
    // The off colour has index 0 and the on colour index 1.
    states->colors = {off, on};
    return states;
}

}  // namespace

void DevicePageBuilder::AddOverview(Ref<Object> overlay) const {
    const Panel sheet = AddSheet("DeviceOverview", COLLAPSED_HEIGHT);
    // One object is both the first page and the rectangle that folds and unfolds.
    pages->page_1 = devices->scrollRect = sheet.object;
    devices->stem = AddSettingsStem(sheet.object);
    // The sheet is built folded, so this has to equal the height given to AddSheet. Unfolded it is
    // 872 high in either orientation.
    devices->orginScrollSize = COLLAPSED_HEIGHT;
    devices->scrollUpLandscapeSize = devices->scrollUpPortraitSize = EXPANDED_HEIGHT;

    AddText(sheet.page, "Heading", "Device_Title", TypeStyle::SmallTitle.Left(), Band(0, Measure::TOUCH, 8));
    AddFoldButton(sheet.page, devices);

    devices->myScroll = AddWindow(sheet.page);
    AddStatusCard(devices->myScroll->content);
    // The pop-up goes into the overlay rather than the sheet, and is passed on so that each row's
    // forget button can open it.
    AddRememberedList(devices->myScroll->content, AddForgetPopUp(overlay));
    AddNotes(devices->myScroll->content);

    AddBluetoothState(sheet.deck);
    bridge->addDevice =
        AddButton(sheet.deck, "AddDeviceButton", "Device_Add", {.anchors = Anchors::Right}, {.icon = "plus"});
    bridge->addDevice->clicked += {devices, &DeviceHandler::OnClick};
}

void DevicePageBuilder::AddStatusCard(Ref<Object> content) const {
    auto card = AddShape(content, "StatusCard", Palette::Line, Measure::INNER_RADIUS, Band(0, CARD_HEIGHT));
    card->stroke = Measure::HAIRLINE;
    AddArt(card->object, "wear", {.at = {20, 0}, .size = {144, 144}, .anchors = Anchors::Left});
    AddBattery(card->object);

    // The insets keep the texts clear of both neighbours: the art ends at 20 + 144 = 164, and the
    // battery reaches 52 + 116 = 168 in from the right.
    auto texts = card->object->AddChild("Texts", Filling({.left = 192, .right = 184}));
    auto state = AddRow(texts, "State", Band(28, 68), {.alignment = Anchors::Left});
    bridge->BTStatus = AddText(state, "Status", "NotConnected", TypeStyle::Strong.Sized(44));
    bridge->currentDeviceTxt = AddDeviceText(state, "Name", TypeStyle::Body.In(Palette::Soft));
    // The contact line and the hint below share one band, so only one of them should be active at
    // a time. connectShowObj and connectHideObj hold the pair.
    devices->connectShowObj = AddContactLine(texts, "Contact", Band(98, 56));
    auto hint = AddValue(texts, "Hint", "", TypeStyle::Caption.Left(), Band(98, 56));
    bridge->statusPanel->channelsStatus = hint;
    devices->connectHideObj = hint->object;
}

void DevicePageBuilder::AddBattery(Ref<Object> card) const {
    // The battery and the dots share this place, so one has to be hidden while the other shows.
    // The battery starts hidden.
    const Placement place{.at = {-52, 0}, .size = {116, 60}, .anchors = Anchors::Right};
    auto shell = AddShape(card, "Battery", Palette::Soft, 14, place);
    shell->stroke = Measure::THREAD;
    AddShape(shell->object, "Pole", Palette::Soft, Picture::ROUND,
             {.at = {11, 0}, .size = {6, 22}, .anchors = Anchors::Right});
    auto bars = AddRow(shell->object, "Bars", Filling(), {.spacing = 4});
    // Bound by reference, so that each new bar is stored in the member itself. The array's size
    // decides how many bars there are.
    for (Ref<Picture>& bar : devices->battery_bars)
        bar = AddShape(bars, "Bar", DeviceHandler::GREY, 5, {.size = {20, 38}});
    bridge->batteryObject = shell->object;
    bridge->batteryObject->Hide();

    // Aligned left, so a dot keeps its place when the ones after it are hidden.
    bridge->dotObject =
        AddRow(card, "Dots", place, {.spacing = 20, .alignment = Anchors::Left, .padding = {.left = 16}});
    for (Ref<Object>& dot : devices->dots)
        dot = AddShape(bridge->dotObject, "Dot", Palette::TextLight, Picture::ROUND, {.size = {20, 20}})->object;
}

void DevicePageBuilder::AddRememberedList(Ref<Object> content, Ref<Object> forgetPopUp) const {
    // The step from one row to the next, 120 + 16 = 136.
    devices->buttonHeight = ROW_HEIGHT + ROW_GAP;
    // Negative because y grows upwards. The holder's height is subtracted from it: with one row
    // the notes stand at -264 - 136 = -400.
    devices->bottomPanelOffsetY = -LIST_TOP;
    // 264 + 136 = 400, where the notes begin with one row or none.
    devices->bannerContentSize = LIST_TOP + devices->buttonHeight;
    // Fits between the card, which ends at 184, and the list: it starts at 264 - 58 = 206 and ends
    // at 262.
    devices->listHeading =
        AddText(content, "Caption", "Device_Yours", TypeStyle::Strong.Left(), Band(LIST_TOP - 58, 56, 8));
    // The first row covers it.
    auto empty = AddShape(content, "Empty", Palette::Mist, Measure::INNER_RADIUS, Band(LIST_TOP, ROW_HEIGHT))->object;
    AddText(empty, "Text", "Device_NoneYet", TypeStyle::Caption, Filling());
    devices->listHolderConnected = AddColumn(content, "Remembered", Band(LIST_TOP, ROW_HEIGHT),
                                             {.spacing = ROW_GAP, .alignment = Anchors::Top, .stretch = true});

    Ref<DeviceRow> row = AddRowTemplate(devices->listHolderConnected, "RememberedDevice");
    devices->buttonConnectPrefab = row->object;
    row->Get<Button>()->clicked += {devices, &DeviceHandler::ConnectToBluetooth, row->object};
    row->status = AddText(row->object, "connectstatus", "NotConnected", TypeStyle::Caption);
    auto rim = AddShape(row->object, "Mark", Palette::Line, Picture::ROUND, {.size = {36, 36}})->object;
    // The margin of 4 leaves a disc of 28 inside the rim of 36, so the ring stays visible even
    // when UpdateColorButton makes the disc white.
    row->colorButton = AddShape(rim, "colorButton", Color::White, Picture::ROUND, Filling(Margins::All(4)));
    auto forget = AddButton(row->object, "ForgetButton", "Device_Forget", {.size = {0, Measure::TOUCH}},
                            {.colors = ButtonColors::White, .fontSize = 34});
    // The row is handed over before the question opens, because the yes answer calls ForgetDevice
    // without saying which headband is meant.
    forget->clicked += {devices, &DeviceHandler::SelectForgetDevice, row->object};
    forget->clicked += {forgetPopUp, &Object::Show};
}

void DevicePageBuilder::AddNotes(Ref<Object> content) const {
    // Starts where a list of one row ends. It is kept as bottomPanel so that it can move down when
    // more rows are added.
    auto notes = devices->bottomPanel = content->AddChild("Notes", Band(devices->bannerContentSize, 140, 8));
    AddText(notes, "Benefit", "Device_Benefit", TypeStyle::Caption.Left(), Filling());
    // Fills the same area as the benefit text and is added after it, so it covers that text while
    // it is shown.
    bridge->noDeviceTxt = AddShape(notes, "BluetoothOff", Palette::White, 0, Filling())->object;
    AddSign(bridge->noDeviceTxt, "Sign", Sign::Warning, {.anchors = Anchors::Left});
    AddText(bridge->noDeviceTxt, "Text", "PopUp_Bluetooth", TypeStyle::Body.Left(), Filling({.left = 96}));
}

Ref<Object> DevicePageBuilder::AddForgetPopUp(Ref<Object> overlay) const {
    PopUp question = AddPopUp(overlay, "ForgetDevicePopUp",
                              {.sign = Sign::Question, .heading = "Device_Forget_Title", .text = "Device_Forget_Text"});
    question.AddAnswer("YesButton", "Device_Forget", ButtonColors::Light)->clicked +=
        {devices, &DeviceHandler::ForgetDevice};
    // No call to DeviceHandler is bound to this answer, so the headband stays remembered.
    question.AddAnswer("NoButton", "Common_Cancel");
    return question.object;
}

void DevicePageBuilder::AddBluetoothState(Ref<Object> deck) const {
    auto row = AddRow(deck, "Bluetooth", {.at = {8, 0}, .anchors = Anchors::Left}, {.spacing = 16});
    // The icon and the light each have their own pair of colours, so a change of state has to be
    // passed to both.
    devices->bluetoothButtonInner =
        AddStateColors(AddIcon(row, "Icon", "bluetooth", {}, {.size = {48, 48}}), Palette::Base, Palette::TextLight);
    AddText(row, "Caption", "Device_Bluetooth", TypeStyle::Body.In(Palette::TextLight));
    // bluetoothToggle is a label that names the state, not a switch, and it starts out as off.
    bridge->bluetoothToggle = AddText(row, "State", "Device_Off", TypeStyle::Strong.In(Palette::White));
    devices->bluetoothButtonBG = AddStateColors(AddShape(row, "Light", {}, Picture::ROUND, {.size = {24, 24}}),
                                                Palette::WrongLight, LookOf(TarvelComponent::SpatialSkills).face);
}
