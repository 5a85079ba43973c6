#pragma once

#include "engine/core/object.h"

class BluetoothLE;
class CheckConnection;

/// The bridge to the plug-in, as yet without a screen.
Ref<BluetoothLE> AddHeadbandBridge(Ref<Object> scene);

/// The watcher of a game that needs the headband, with its pop-up in `overlay`.
Ref<CheckConnection> AddConnectionCheck(Ref<Object> scene, Ref<Object> overlay);
