#pragma once

#include <string>

#include "headband/bluetooth_le.h"
#include "headband/devices/add_device_handler.h"
#include "headband/devices/device_handler.h"
#include "shell/kit/kit.h"

class DeviceRow;

/// Builds the device page's four sheets, and hands each part to the component that drives it.
struct DevicePageBuilder {
    static constexpr float PADDING = 40;
    static constexpr float COLLAPSED_HEIGHT = 512;
    static constexpr float EXPANDED_HEIGHT = 872;
    static constexpr float ROW_HEIGHT = 120;
    static constexpr float ROW_GAP = 16;

    Ref<Object> panel;
    Ref<DeviceHandler> devices;
    Ref<AddDeviceHandler> pages;
    Ref<BluetoothLE> bridge;

    // device_page.cpp
    Panel AddSheet(std::string name, float height) const;
    /// A button with a name above a detail at its left. What is added to its object stands at the right.
    static Ref<DeviceRow> AddRowTemplate(Ref<Object> list, std::string name);
    static Ref<Label> AddDeviceText(Ref<Object> parent, std::string name, const TextStyle& style,
                                    const Placement& placement = {});
    static Ref<Picture> AddArt(Ref<Object> parent, const std::string& name, const Placement& placement);

    // overview.cpp
    void AddOverview(Ref<Object> overlay) const;
    void AddStatusCard(Ref<Object> content) const;
    void AddBattery(Ref<Object> card) const;
    void AddRememberedList(Ref<Object> content, Ref<Object> forgetPopUp) const;
    void AddNotes(Ref<Object> content) const;
    Ref<Object> AddForgetPopUp(Ref<Object> overlay) const;
    void AddBluetoothState(Ref<Object> deck) const;

    // add_device_pages.cpp
    void AddGettingReady() const;
    void AddScan() const;
    void AddScanList(Ref<Object> page) const;
    void AddConnection() const;
};
