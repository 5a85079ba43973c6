/*
 * Builds the three sheets that lead through adding a headband: getting ready, scanning and
 * connecting. Each part is stored in the component that drives it, and the clicks are bound to
 * that component's methods. The add button opens the first of these sheets, its next button goes
 * through CheckBluetoothOn, and a tap on a found row calls Choose. The back buttons return to
 * page_1. That page and the add button are read here, so AddOverview has to run before these
 * methods.
 */
#include "engine/canvas/opacity_group.h"
#include "headband/devices/device_row.h"
#include "headband/devices/page/device_page_builder.h"
#include "headband/devices/strength_level_ui.h"
#include "shell/navigation/uncovered_esc_button.h"

namespace {

/// The scan page's picture and its words stand at the left, the list beside them.
constexpr float SIDE_WIDTH = 376;
// 376 + 32 = 408, which leaves 32 between the side column and the list.
constexpr float LIST_LEFT = SIDE_WIDTH + 32;
// One value serves as the height of the mode headers and as the top of the art, the list and the
// empty boxes, so all that stands below a header starts level.
constexpr float FOUND_LIST_TOP = 176;

// Takes the distance below the parent's top as a positive number and negates it, because y grows
// upwards. The width is 16 less than the parent's.
Placement Heading(float top = 0, float height = Measure::TOUCH) {
    return {.at = {0, -top}, .size = {-16, height}, .anchors = Anchors::TopEdge};
}

// No click is bound here; each sheet adds its own to the button it gets back.
Ref<Button> AddBack(Ref<Object> deck) {
    auto back = AddButton(deck, "BackButton", "Common_Back", {.anchors = Anchors::Left},
                          {.colors = ButtonColors::Deck, .icon = "back", .sound = AudioManager::BACK_SOUND});
    back->object->Add<UncoveredEscButton>();
    return back;
}

/// Its texts have the keys Device_<name>_Title, _None, _One and _Several.
DeviceHandler::ScanMode AddScanMode(Ref<Object> page, const std::string& name, const std::string& art,
                                    const TypeStyle& outcome) {
    DeviceHandler::ScanMode mode;
    mode.header = AddColumn(page, name + "Header", Heading(0, FOUND_LIST_TOP),
                            {.spacing = 0, .alignment = Anchors::Top, .stretch = true});
    auto add = [&](const std::string& part, const TypeStyle& style) {
        // The height depends on the style alone. In the Scan mode the outcome has the title's
        // style, so both get the same height and one can take the other's place without a jump.
        const float height = style.fontSize > TypeStyle::Body.fontSize ? Measure::TOUCH : 56;
        return AddText(mode.header, part, "Device_" + name + "_" + part, style.Left(), {.size = {1, height}})->object;
    };
    mode.title = add("Title", TypeStyle::SmallTitle);
    // ShowSubheader picks by index, so the order has to stay none, one, several.
    mode.subheaders = {add("None", TypeStyle::Caption), add("One", outcome), add("Several", outcome)};
    // The art hangs on the page and not in the header, which is why SwitchProximityScanning
    // switches both. At 288 wide it is centred in the side column: (376 - 288) / 2 = 44.
    mode.graphic = DevicePageBuilder::AddArt(
                       page, art, {.at = {44, -FOUND_LIST_TOP}, .size = {288, 288}, .anchors = Anchors::TopLeft})
                       ->object;
    return mode;
}

/// Takes the list's place when that stays empty.
Ref<Object> AddEmptyList(Ref<Object> page, std::string name, std::string key) {
    auto box = AddShape(page, std::move(name), Palette::Mist, Measure::INNER_RADIUS,
                        Filling({LIST_LEFT, FOUND_LIST_TOP, 0, 0}));
    AddText(box->object, "Text", std::move(key), TypeStyle::Body.In(Palette::Soft),
            Filling(Margins::All(Measure::GAP)));
    return box->object;
}

Ref<StrengthLevelUI> AddMeter(Ref<Object> parent) {
    auto meter = AddRow(parent, "Meter", {.size = {0, 50}}, {.spacing = 12})->Add<StrengthLevelUI>();
    meter->colors = {Palette::Wrong, Palette::SunEdge, Palette::Right, Palette::Right};
    meter->strengthText = AddValue(meter->object, "Level", "", TypeStyle::Caption.Sized(30));
    auto bars = AddRow(meter->object, "Bars", {.size = {0, 40}}, {.spacing = 5, .alignment = Anchors::Bottom});
    // The heights rise in steps of 9 up to the row's own 40, and the bottom alignment turns them
    // into a staircase.
    for (float height : {13.0f, 22.0f, 31.0f, 40.0f}) {
        auto track = AddShape(bars, "Track", Palette::Line, 4, {.size = {12, height}})->object;
        // Each fill covers its track in the track's own colour, so a bar looks empty until the
        // fill is given another one. The fills are stored from the lowest bar to the highest.
        meter->fills.push_back(AddShape(track, "Fill", Palette::Line, 4, Filling()));
    }
    return meter;
}

}  // namespace

void DevicePageBuilder::AddGettingReady() const {
    const Panel sheet = AddSheet("DeviceGettingReady", EXPANDED_HEIGHT);
    pages->page_2 = sheet.object;
    // AddOverview has already bound DeviceHandler::OnClick to this button, so a click both reaches
    // that handler and opens this sheet.
    bridge->addDevice->clicked += {pages, &AddDeviceHandler::ShowPage, pages->page_2};
    AddText(sheet.page, "Heading", "Device_Ready_Title", TypeStyle::SmallTitle.Left(), Heading());

    constexpr std::pair<const char*, const char*> STEPS[] = {{"band", "On"}, {"wear", "Wear"}, {"near", "Near"}};
    constexpr float ART_SIZE = 264;
    auto steps = AddRow(sheet.page, "Steps", Filling({.top = 144}), {.stretch = true});
    // Runs through the middle of the pictures, 264 / 2 = 132 below their top. It is added before
    // the steps so that they lie over it, and left out of the layout so that it doesn't take up
    // room as a fourth step.
    LeaveOut(AddShape(steps, "Thread", Palette::Base, 0,
                      {.at = {0, -ART_SIZE / 2}, .size = {840, Measure::THREAD}, .anchors = Anchors::Top})
                 ->object);
    for (auto [art, name] : STEPS) {
        auto step = steps->AddChild(name);
        Grow(step);
        // One name gives two text keys: "On" becomes Device_Ready_On for the title and
        // Device_Ready_On_Text for the words below it.
        const std::string key = std::string("Device_Ready_") + name;
        AddArt(step, art, {.size = Vec2(ART_SIZE), .anchors = Anchors::Top});
        // Placed by hand below the art: the title starts at 264 + 20 = 284 and ends at 340, and
        // the text follows at 344. A change to the title's height has to move the text as well.
        AddText(step, "Title", key, TypeStyle::Strong, Heading(ART_SIZE + 20, 56));
        AddText(step, "Text", key + "_Text", TypeStyle::Caption.Sized(32).Top(), Heading(ART_SIZE + 80, 160));
    }

    AddBack(sheet.deck)->clicked += {pages, &AddDeviceHandler::ShowPage, pages->page_1};
    auto next = AddButton(sheet.deck, "ScanButton", "Common_Next", {.anchors = Anchors::Right}, {.arrow = true});
    next->clicked += {pages, &AddDeviceHandler::CheckBluetoothOn};
    // The bridge gets the caption of the next button here, not a text of its own.
    bridge->searchTxt = next->Get<ButtonLook>()->caption;
}

void DevicePageBuilder::AddScan() const {
    const Panel sheet = AddSheet("DeviceScan", EXPANDED_HEIGHT);
    // Both components keep this sheet. DeviceHandler checks whether it is active to end a scan
    // when the user leaves it.
    pages->page_3 = devices->page_3 = sheet.object;
    // What the usual scan has found takes the title's place.
    devices->normal = AddScanMode(sheet.page, "Scan", "search", TypeStyle::SmallTitle);
    devices->proximity = AddScanMode(sheet.page, "Close", "near", TypeStyle::Caption);
    // Both states stand in the same spot at the bottom left. StartScan and ShowScanOutcome switch
    // between them, so that they don't overlap.
    auto addState = [&](std::string name, std::string key) {
        return AddText(sheet.page, std::move(name), std::move(key), TypeStyle::Body.Sized(34).Top(),
                       {.size = {SIDE_WIDTH, 148}, .anchors = Anchors::BottomLeft})
            ->object;
    };
    devices->searchText = addState("Searching", "Device_Searching");
    devices->selectDeviceText = addState("SelectDevice", "Device_Select");
    AddScanList(sheet.page);
    devices->noDeviceFoundText = AddEmptyList(sheet.page, "NoneFound", "PopUp_Device_Title");
    devices->noDeviceFoundInProximityText = AddEmptyList(sheet.page, "NoneNear", "Device_NoneNear");

    AddBack(sheet.deck)->clicked += {pages, &AddDeviceHandler::ShowPage, pages->page_1};
    auto again = AddRow(sheet.deck, "Again", {.anchors = Anchors::Right});
    auto closest = AddButton(again, "ProximityButton", "Device_Closest", {}, {.colors = ButtonColors::Deck});
    // The order of the two handlers matters: the mode has to be switched before StartScan shows
    // that mode's title and clears its outcome.
    closest->clicked += {devices, &DeviceHandler::SwitchProximityScanning, true};
    closest->clicked += {devices, &DeviceHandler::StartScan};
    devices->proximityScanningBtn = closest->object;
    auto rescan =
        AddButton(again, "RescanButton", "Device_Rescan", {}, {.colors = ButtonColors::Deck, .icon = "restart"});
    rescan->clicked += {devices, &DeviceHandler::StartScan};
    pages->bluetoothScanningButton = devices->rescanButton = rescan;
}

void DevicePageBuilder::AddScanList(Ref<Object> page) const {
    const ScrollList list =
        AddScrollList(page, "Found", Filling({LIST_LEFT, FOUND_LIST_TOP, -Measure::GAP, -PADDING}), ROW_GAP);
    // The group sits on the content that holds the rows, so StartScan can dim and block them all
    // at once, including rows that are spawned later.
    devices->scanResults = list.content->Add<OpacityGroup>();

    // Resize spawns the found rows from this template, so whatever a row needs has to be added
    // here.
    Ref<DeviceRow> row = AddRowTemplate(list.content, "ScannedDevice");
    devices->buttonPrefab = row->object;
    row->Get<Button>()->clicked += {pages, &AddDeviceHandler::Choose, row->object};
    auto link = AddColumn(row->object, "Link", {}, {.spacing = 0, .alignment = Anchors::Right});
    row->meter = AddMeter(link);
    // Resize writes the status of every row it handles, so a found row needs this label just as a
    // remembered one does.
    row->status = AddText(link, "connectstatus", "NotConnected", TypeStyle::Caption.Sized(30));
    AddIcon(row->object, "Arrow", "chevron_right", Palette::BaseDark, {.size = {40, 40}});
}

void DevicePageBuilder::AddConnection() const {
    const Panel sheet = AddSheet("DeviceConnection", EXPANDED_HEIGHT);
    pages->page_4 = sheet.object;
    auto art = AddArt(sheet.page, "wear", {.at = {0, -40}, .size = {360, 360}, .anchors = Anchors::Top})->object;
    // A child of the art, so its offset counts from the picture and the sign moves along with it.
    auto done = AddShape(art, "ConnectedSign", Palette::White, Picture::ROUND,
                         {.at = {132, -124}, .size = {120, 120}, .active = false})
                    ->object;
    AddSign(done, "Sign", Sign::Right, {.size = {104, 104}});
    // Despite its name, connectedButton holds the sign's object, which starts inactive and has no
    // click bound here.
    bridge->connectedButton = done;
    bridge->connectTxt = AddText(sheet.page, "Status", "NotConnected", TypeStyle::SmallTitle, Heading(432));
    bridge->addDeviceCurrentTxt =
        AddDeviceText(sheet.page, "Name", TypeStyle::Body.In(Palette::Soft), Heading(524, 56));

    AddBack(sheet.deck)->clicked += {pages, &AddDeviceHandler::ShowPage, pages->page_1};
    // All three answers start inactive. The bridge holds the forget and retry buttons and
    // DeviceHandler the done button, so it is up to them which ones appear.
    auto answers = AddRow(sheet.deck, "Answers", {.anchors = Anchors::Right});
    auto forget =
        AddButton(answers, "ForgetButton", "Device_Forget", {.active = false}, {.colors = ButtonColors::Deck});
    forget->clicked += {pages, &AddDeviceHandler::Cancel};
    bridge->PG_4_ForgetButton = forget->object;
    auto retry = AddButton(answers, "RetryButton", "Device_Connect", {.active = false}, {.icon = "restart"});
    retry->clicked += {pages, &AddDeviceHandler::Retry};
    bridge->retryButton = retry->object;
    auto okay = AddButton(answers, "DoneButton", "Common_Done", {.active = false}, {.icon = "check"});
    okay->clicked += {pages, &AddDeviceHandler::CheckConnected};
    devices->page_4_OkayButton = okay->object;
}
