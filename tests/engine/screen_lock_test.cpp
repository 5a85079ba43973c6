/*
 * Checks which desktop signals count as a lock or as sleep. The test runs a small D-Bus server of
 * its own, points both the session and the system bus address at it, and lets ScreenLock connect.
 * Once all the subscriptions have arrived, it emits signals on every connection and polls for a
 * notice. The server forwards nothing by match rule, so the choice between signals is made on the
 * client's side.
 */
#include "engine/platform/screen_lock.h"

#include <gio/gio.h>
#include <gtest/gtest.h>

#include <atomic>
#include <chrono>
#include <thread>
#include <vector>

#include "tests/support/temporary_data_folder.h"

using namespace std::chrono_literals;

namespace {

/// A bus that greets whoever connects.
class SmallBus {
public:
    explicit SmallBus(const std::string& folder) {
        g_autofree char* guid = g_dbus_generate_guid();
        server = g_dbus_server_new_sync(("unix:dir=" + folder).c_str(), G_DBUS_SERVER_FLAGS_NONE, guid, nullptr,
                                        nullptr, nullptr);
        g_signal_connect(server, "new-connection", G_CALLBACK(Welcome), this);
        g_dbus_server_start(server);
    }
    ~SmallBus() {
        g_dbus_server_stop(server);
        for (GDBusConnection* guest : guests) g_object_unref(guest);
        g_object_unref(server);
    }

    const char* Address() const { return g_dbus_server_get_client_address(server); }
    int Listeners() const { return listeners; }
    const std::vector<GDBusConnection*>& Guests() const { return guests; }

private:
    static gboolean Welcome(GDBusServer*, GDBusConnection* guest, SmallBus* bus) {
        // The bus goes along as plain user data and must outlive the connections.
        g_dbus_connection_add_filter(guest, Answer, bus, nullptr);
        // The extra reference keeps the connection usable for emitting signals until the
        // destructor drops it.
        bus->guests.push_back(G_DBUS_CONNECTION(g_object_ref(guest)));
        return true;
    }

    static GDBusMessage* Answer(GDBusConnection* guest, GDBusMessage* message, gboolean isIncoming, void* bus) {
        // A filter owns the message it is given: it passes it on by returning it, or unrefs it and
        // returns null, as the end of this function does.
        if (!isIncoming) return message;
        const std::string call = g_dbus_message_get_member(message);
        if (call == "Hello") {
            g_autoptr(GDBusMessage) reply = g_dbus_message_new_method_reply(message);
            // A client of a message bus first says Hello and needs a unique name in reply before
            // its connection counts as open.
            g_dbus_message_set_body(reply, g_variant_new("(s)", ":1.1"));
            g_dbus_connection_send_message(guest, reply, G_DBUS_SEND_MESSAGE_FLAGS_NONE, nullptr, nullptr);
        }
        // AddMatch is only counted; the count tells the test when listening has begun.
        if (call == "AddMatch") ++static_cast<SmallBus*>(bus)->listeners;
        g_object_unref(message);
        return nullptr;
    }

    GDBusServer* server;
    std::vector<GDBusConnection*> guests;
    // Filters run in GDBus's worker thread while the test reads the count, hence the atomic.
    std::atomic<int> listeners = 0;
};

bool IsNoticedWithin(std::chrono::milliseconds time) {
    for (const auto end = std::chrono::steady_clock::now() + time; std::chrono::steady_clock::now() < end;) {
        // Returns at the first notice, whereas a false answer costs the full time.
        if (ScreenLock::TakeNotice()) return true;
        std::this_thread::sleep_for(1ms);
    }
    return false;
}

}  // namespace

TEST(ScreenLock, NoticesALockOfAnyDesktopAndSleepButNeitherTheirEndNorOtherSignals) {
    TemporaryDataFolder folder;
    SmallBus bus(folder.Path());
    for (const char* variable : {"DBUS_SESSION_BUS_ADDRESS", "DBUS_SYSTEM_BUS_ADDRESS"}) {
        setenv(variable, bus.Address(), true);
    }
    ScreenLock::Listen();
    // Waits up to 1000 * 10 ms = 10 seconds for the subscriptions and checks meanwhile that
    // connecting alone brings no notice.
    for (int i = 0; i < 1000 && bus.Listeners() < 6; ++i) EXPECT_FALSE(IsNoticedWithin(10ms));
    ASSERT_EQ(bus.Listeners(), 6);

    struct Case {
        const char* interface;
        const char* signal;
        GVariant* content;
        bool isNoticed;
    };
    // Beside the real signals stand near misses: the end of a lock, a text where a boolean
    // belongs, and the same signal names from other interfaces.
    const Case cases[] = {
        {"org.gnome.ScreenSaver", "ActiveChanged", g_variant_new("(b)", true), true},
        {"org.gnome.ScreenSaver", "ActiveChanged", g_variant_new("(b)", false), false},
        {"org.freedesktop.ScreenSaver", "ActiveChanged", g_variant_new("(b)", true), true},
        {"org.freedesktop.ScreenSaver", "ActiveChanged", g_variant_new("(s)", "yes"), false},
        {"org.example.Keyboard", "ActiveChanged", g_variant_new("(b)", true), false},
        {"org.freedesktop.login1.Manager", "PrepareForSleep", g_variant_new("(b)", true), true},
        {"org.freedesktop.login1.Manager", "PrepareForSleep", g_variant_new("(b)", false), false},
        {"org.freedesktop.login1.Session", "Lock", g_variant_new("()"), true},
        {"org.example.Door", "Lock", g_variant_new("()"), false},
    };
    for (const auto& [interface, signal, content, isNoticed] : cases) {
        const std::string name = std::string(interface) + " " + g_variant_get_type_string(content);
        // A new variant is floating and the first emission would consume it. Sinking it keeps it
        // alive for every guest, until the unref below.
        g_variant_ref_sink(content);
        for (GDBusConnection* guest : bus.Guests()) {
            g_dbus_connection_emit_signal(guest, nullptr, "/", interface, signal, content, nullptr);
            // A signal that counts may take 10 seconds but normally returns early; one that does
            // not is watched for the full 100 ms.
            EXPECT_EQ(IsNoticedWithin(isNoticed ? 10s : 100ms), isNoticed) << name;
        }
        g_variant_unref(content);
    }
}
