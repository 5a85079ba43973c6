/*
 * Compares the link with its state one frame earlier, so one loss brings up one warning.
 */
#include "headband/check_connection.h"

#include <utility>

#include "gameframework/game/game.h"
#include "headband/bluetooth_le.h"

void CheckConnection::EveryFrame() {
    // Updated while the check is off too, so that turning it on does not report an earlier loss.
    const bool wasConnected = std::exchange(b_check, BluetoothLE::IsConnected());
    if (!b_active || !wasConnected || b_check) return;
    Game::PauseGame();
    popUpObj->Show();
}
