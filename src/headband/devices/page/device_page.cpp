/*
 * Puts the device page together and holds the helpers that its sheets share. AddDevicePage adds
 * the components, links them to each other and then builds the sheets, which store their parts in
 * those components. The overview sheet comes first because the later ones use its page and its add
 * button. ShowPage comes last, when all four pages are set.
 */
#include "headband/devices/page/device_page.h"

#include "engine/layout/layout_item.h"
#include "headband/devices/device_row.h"
#include "headband/devices/page/device_page_builder.h"
#include "headband/devices/status_panel.h"
#include "headband/headband_scene.h"

Ref<DeviceHandler> AddDevicePage(Ref<Object> panel, const AppScreen& screen, Ref<OpacityGroup> settingButtons) {
    // The two handlers are components of the panel, while the bridge is given the canvas's parent.
    const DevicePageBuilder page{panel, panel->Add<DeviceHandler>(), panel->Add<AddDeviceHandler>(),
                                 AddHeadbandBridge(screen.canvas->Parent())};
    page.bridge->dHandler = page.pages->devices = page.devices;
    // Has to be set before AddOverview, whose status card stores its hint label through it.
    page.bridge->statusPanel = panel->Add<StatusPanel>();
    page.devices->settingGrp = settingButtons;

    page.AddOverview(screen.overlay);
    page.AddGettingReady();
    page.AddScan();
    page.AddConnection();
    page.pages->ShowPage(page.pages->page_1);
    return page.devices;
}

// The sheets share one width and one place at the bottom, so they differ only in height.
Panel DevicePageBuilder::AddSheet(std::string name, float height) const {
    return AddPanel(panel, std::move(name), {.at = {0, 40}, .size = {1312, height}, .anchors = Anchors::Bottom},
                    {.deck = 160, .padding = PADDING});
}

Ref<DeviceRow> DevicePageBuilder::AddRowTemplate(Ref<Object> list, std::string name) {
    auto object = AddRow(list, std::move(name), {.size = {1, ROW_HEIGHT}}, {.padding = {.left = 32, .right = 24}});
    // SortPulvexBandButtonsViaProximity sets leftOut on this component to take a row out of the
    // list.
    object->Add<LayoutItem>();
    // Edge and Face are backgrounds, so the row's layout must skip them. The edge lies 6 lower
    // than the face and shows as a rim below it.
    LeaveOut(AddShape(object, "Edge", Palette::Line, Measure::INNER_RADIUS, {.at = {0, -6}, .anchors = Anchors::Fill})
                 ->object);
    LeaveOut(AddBox(object, "Face", Palette::Mist, Measure::INNER_RADIUS, Filling())->object);
    object->Add<Button>();
    object->SetAside();

    auto row = object->Add<DeviceRow>();
    auto names = AddColumn(object, "Names", {.size = {1, ROW_HEIGHT}}, {.spacing = 0, .stretch = true});
    // Takes up the free width; otherwise the parts that callers add later would not stand at the
    // right edge.
    Grow(names);
    // Name and detail take 50 + 42 = 92 of the row's height of 120.
    row->title = AddDeviceText(names, "Name", TypeStyle::Strong.Left().OneLine(), {.size = {1, 50}});
    row->detail = AddDeviceText(names, "Detail", TypeStyle::Caption.Sized(30).Left().OneLine(), {.size = {1, 42}});
    return row;
}

Ref<Label> DevicePageBuilder::AddDeviceText(Ref<Object> parent, std::string name, const TextStyle& style,
                                            const Placement& placement) {
    auto label = AddValue(parent, std::move(name), "", style, placement);
    // Any device nearby can choose its name.
    label->richText = false;
    return label;
}

Ref<Picture> DevicePageBuilder::AddArt(Ref<Object> parent, const std::string& name, const Placement& placement) {
    auto art = AddPicture(parent, "Art", "headband/devices/art/" + name + ".svg", placement);
    // Decoration must not catch a touch meant for what lies behind it.
    art->takesTouches = false;
    return art;
}
