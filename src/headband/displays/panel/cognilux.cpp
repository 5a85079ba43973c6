/*
 * Shows the panel and hides what is in its way if a headband is connected; otherwise it asks for a
 * pop-up and changes nothing else.
 */
#include "headband/displays/panel/cognilux.h"

#include "headband/bluetooth_le.h"
#include "shell/popups/main_pop_up_handler.h"
#include "shell/usage/analytics_event.h"

void Cognilux::Activate() {
    if (!BluetoothLE::IsConnected()) return MainPopUpHandler::Request(&MainPopUpHandler::DisplayPulvexBandRequired);
    EEGPanel->Show();
    for (const Ref<Object>& other : hideList) other->Hide();
    if (auto usage = AnalyticsEvent::instance()) usage->ScreenEvent(ScreenPage::Menu_Analytic_Cognilux);
}
