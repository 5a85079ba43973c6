/*
 * Turns a bridge state into a message key by removing its blanks, and tells a connected row by
 * that key.
 */
#include "headband/devices/device_row.h"

#include "engine/canvas/label.h"
#include "engine/text/strings.h"
#include "headband/bluetooth_le.h"
#include "shell/kit/texts.h"
#include "shell/localization/localize_text.h"

void DeviceRow::WriteStatus(Ref<Label> label, const std::string& state) {
    Localize(label, Strings::ReplaceAll(state, " ", ""));
}

// The key has no blanks, so this relies on CONNECTED having none either.
bool DeviceRow::ShowsConnected() const { return status->Get<LocalizeText>()->messageKey == BluetoothLE::CONNECTED; }
