/*
 * Builds two parts of a scene in code: a child object that carries the plug-in bridge with its
 * helper components, and a connection watcher wired to its warning pop-up.
 */
#include "headband/headband_scene.h"

#include "headband/bluetooth_le.h"
#include "headband/check_connection.h"
#include "headband/zrl_initialize_bluetooth.h"
#include "headband/zrl_stop_eeg_catpure.h"
#include "shell/kit/pop_up.h"

Ref<BluetoothLE> AddHeadbandBridge(Ref<Object> scene) {
    auto bridge = scene->AddChild("BluetoothLE");
    bridge->Add<ZRL_Initialize_Bluetooth>();
    bridge->Add<ZRL_StopEEGCatpure>();
    return bridge->Add<BluetoothLE>();
}

Ref<CheckConnection> AddConnectionCheck(Ref<Object> scene, Ref<Object> overlay) {
    PopUp warning = AddPopUp(overlay, "ConnectionLostPopUp",
                             {.sign = Sign::Warning, .heading = "Device_Lost_Title", .text = "Device_Lost"});
    warning.AddOk();
    auto check = scene->AddChild("CheckConnection")->Add<CheckConnection>();
    // The pop-up has to exist by now, as the watcher is handed its object here.
    check->popUpObj = warning.object;
    return check;
}
