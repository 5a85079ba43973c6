#include "engine/platform/open_app.h"

#include <gio/gio.h>

#include <string>
#include <utility>

namespace {

bool requested = false;

/// A window on another display would not be seen.
std::string NameOnThisDisplay() {
    const char* display = g_getenv("DISPLAY");
    std::string place = display ? display : "";
    g_strcanon(place.data(), G_CSET_a_2_z G_CSET_DIGITS, '_');
    return "tarvel.Display" + place;
}

}  // namespace

bool OpenApp::Show() {
    // Without an address, asking for the bus would start one.
    if (!g_getenv("DBUS_SESSION_BUS_ADDRESS")) return false;
    GApplication* app = g_application_new(NameOnThisDisplay().c_str(), G_APPLICATION_DEFAULT_FLAGS);
    g_signal_connect(app, "activate", G_CALLBACK(+[] { requested = true; }), nullptr);
    auto findPlace = [&] { return g_application_register(app, nullptr, nullptr); };
    // An app that is just closing doesn't answer, but leaves its place when it has closed.
    if (!findPlace() && !findPlace()) return false;
    if (!g_application_get_is_remote(app)) return false;
    g_application_activate(app);
    g_dbus_connection_flush_sync(g_application_get_dbus_connection(app), nullptr, nullptr);
    return true;
}

bool OpenApp::TakeRequest() { return std::exchange(requested, false); }
