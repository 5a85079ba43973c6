/*
 * Keeps plug-ins by name and carries their messages to components on the main thread. `Send` only
 * queues under a lock; `Deliver` polls the plug-ins, takes the whole queue and hands each message
 * to the receivers on the named object. The lock guards the queue alone, not the table of
 * plug-ins.
 */
#include "engine/platform/plugin_bridge.h"

#include <mutex>
#include <utility>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/faults.h"
#include "engine/core/scenes.h"

namespace {

struct Message {
    std::string object;
    std::string method;
    std::string text;
};

struct Bridge {
    std::map<std::string, std::shared_ptr<Plugin>> plugins;
    std::mutex mutex;
    std::vector<Message> queue;
};

// Never destroyed: a plug-in's thread may still send.
Bridge& TheBridge() {
    static auto* bridge = new Bridge;
    return *bridge;
}

std::vector<Message> TakeQueued() {
    std::scoped_lock lock(TheBridge().mutex);
    // The lock is released before anything is delivered, so handlers may call `Send` themselves.
    return std::exchange(TheBridge().queue, {});
}

void DeliverOne(const Message& message) {
    // Looked up for each message, since an earlier one may have removed the object.
    Ref<Object> object = Scenes::Find(message.object);
    if (!object) return;
    for (Ref<Component> component : object->Components()) {
        auto* receiver = dynamic_cast<PluginReceiver*>(component.operator->());
        if (!receiver) continue;
        Faults::Guard(typeid(*receiver), [&] {
            PluginReceiver::Handlers handlers = receiver->PluginHandlers();
            if (auto handler = handlers.find(message.method); handler != handlers.end()) handler->second(message.text);
        });
    }
}

}  // namespace

void PluginBridge::Install(const std::string& name, std::shared_ptr<Plugin> plugin) {
    TheBridge().plugins.erase(name);
    if (plugin) TheBridge().plugins.emplace(name, std::move(plugin));
}

std::shared_ptr<Plugin> PluginBridge::Find(const std::string& name) {
    auto found = TheBridge().plugins.find(name);
    return found == TheBridge().plugins.end() ? nullptr : found->second;
}

void PluginBridge::Send(std::string object, std::string method, std::string text) {
    std::scoped_lock lock(TheBridge().mutex);
    TheBridge().queue.push_back({std::move(object), std::move(method), std::move(text)});
}

void PluginBridge::Deliver() {
    // Goes through a copy, so that a plug-in may install or remove others, or itself, while it is
    // polled.
    for (const auto& entry : std::map(TheBridge().plugins)) {
        Plugin& plugin = *entry.second;
        Faults::Guard(typeid(plugin), [&] { plugin.Poll(); });
    }
    // Messages sent during polling still arrive now; those that handlers send wait for the next
    // call.
    for (const Message& message : TakeQueued()) DeliverOne(message);
}
