#include "engine/platform/screen_lock.h"

#include <gio/gio.h>

#include <utility>

namespace {

constexpr const char* LOCK_SIGNAL = "ActiveChanged";
constexpr const char* SLEEP_SIGNAL = "PrepareForSleep";

bool noticed = false;

/// Both signals say whether it begins or ends. Each desktop has an interface of its own for its screen saver.
void Hear(GDBusConnection*, const char*, const char*, const char* interface, const char* signal, GVariant* content,
          void*) {
    const bool isKnown = g_str_equal(signal, SLEEP_SIGNAL) || g_str_has_suffix(interface, ".ScreenSaver");
    if (!isKnown || !g_variant_is_of_type(content, G_VARIANT_TYPE("(b)"))) return;
    gboolean begins = false;
    g_variant_get(content, "(b)", &begins);
    noticed |= begins;
}

/// The connection lasts as long as the app.
void Subscribe(GObject*, GAsyncResult* result, void* signal) {
    GDBusConnection* bus = g_dbus_connection_new_for_address_finish(result, nullptr);
    if (!bus) return;
    g_dbus_connection_signal_subscribe(bus, nullptr, nullptr, static_cast<char*>(signal), nullptr, nullptr,
                                       G_DBUS_SIGNAL_FLAGS_NONE, Hear, nullptr, nullptr);
}

void Connect(GBusType type, const char* signal) {
    g_autofree char* address = g_dbus_address_get_for_bus_sync(type, nullptr, nullptr);
    if (!address) return;
    constexpr int AS_CLIENT =
        G_DBUS_CONNECTION_FLAGS_AUTHENTICATION_CLIENT | G_DBUS_CONNECTION_FLAGS_MESSAGE_BUS_CONNECTION;
    g_dbus_connection_new_for_address(address, GDBusConnectionFlags(AS_CLIENT), nullptr, nullptr, Subscribe,
                                      const_cast<char*>(signal));
}

}  // namespace

void ScreenLock::Listen() {
    // Without an address, asking for one would start a bus.
    if (g_getenv("DBUS_SESSION_BUS_ADDRESS")) Connect(G_BUS_TYPE_SESSION, LOCK_SIGNAL);
    Connect(G_BUS_TYPE_SYSTEM, SLEEP_SIGNAL);
}

bool ScreenLock::TakeNotice() {
    g_main_context_iteration(nullptr, false);
    return std::exchange(noticed, false);
}
