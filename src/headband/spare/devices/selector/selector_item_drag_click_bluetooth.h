#pragma once

#include "headband/spare/devices/selector/bluetooth_selector.h"
#include "server/account/selector/list_row_handler.h"

/// A row of the drop-down list of devices.
class SelectorItemDragClickBluetooth : public ListRowHandler {
public:
    Ref<BluetoothSelector> selector;

private:
    void Choose() override { selector->UpdateSelection(itemId); }
};
