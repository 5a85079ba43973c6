#include "headband/check_connection.h"

#include "gameframework/game/game.h"
#include "headband/bluetooth_le.h"

void CheckConnection::WhenStarted() { b_check = b_origcheck = BluetoothLE::IsConnected(); }

void CheckConnection::EnableCheck() {
    b_active = true;
    b_check = b_origcheck;
}

void CheckConnection::EveryFrame() {
    if (!b_active || !b_check || BluetoothLE::IsConnected()) return;
    b_check = false;
    Game::PauseGame();
    popUpObj->Show();
}
