#include "engine/platform/screen_lock.h"

#include <gio/gio.h>

#include <utility>

namespace {

constexpr const char* LOG_IN_SESSION = "org.freedesktop.login1.Session";

bool noticed = false;

/// Each desktop has an interface of its own for its screen saver, and some leave the lock to the log-in service.
void Hear(GDBusConnection*, const char*, const char*, const char* interface, const char* signal, GVariant* content,
          void*) {
    gboolean begins = g_str_equal(signal, "Lock") && g_str_equal(interface, LOG_IN_SESSION);
    const bool tellsWhether = g_str_equal(signal, "PrepareForSleep") || g_str_has_suffix(interface, ".ScreenSaver");
    if (tellsWhether && g_variant_is_of_type(content, G_VARIANT_TYPE("(b)"))) g_variant_get(content, "(b)", &begins);
    noticed |= begins;
}

/// The connection lasts as long as the app.
void Subscribe(GObject*, GAsyncResult* result, void*) {
    GDBusConnection* bus = g_dbus_connection_new_for_address_finish(result, nullptr);
    if (!bus) return;
    for (const char* signal : {"ActiveChanged", "PrepareForSleep", "Lock"}) {
        g_dbus_connection_signal_subscribe(bus, nullptr, nullptr, signal, nullptr, nullptr, G_DBUS_SIGNAL_FLAGS_NONE,
                                           Hear, nullptr, nullptr);
    }
}

void Connect(GBusType type) {
    g_autofree char* address = g_dbus_address_get_for_bus_sync(type, nullptr, nullptr);
    if (!address) return;
    constexpr int AS_CLIENT =
        G_DBUS_CONNECTION_FLAGS_AUTHENTICATION_CLIENT | G_DBUS_CONNECTION_FLAGS_MESSAGE_BUS_CONNECTION;
    g_dbus_connection_new_for_address(address, GDBusConnectionFlags(AS_CLIENT), nullptr, nullptr, Subscribe, nullptr);
}

}  // namespace

void ScreenLock::Listen() {
    // Without an address, asking for one would start a bus.
    if (g_getenv("DBUS_SESSION_BUS_ADDRESS")) Connect(G_BUS_TYPE_SESSION);
    Connect(G_BUS_TYPE_SYSTEM);
}

bool ScreenLock::TakeNotice() {
    g_main_context_iteration(nullptr, false);
    return std::exchange(noticed, false);
}
