#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

/// Code outside the app, such as a device's driver, whose operations are called by name. It answers through
/// `PluginBridge::Send`.
class Plugin {
public:
    virtual ~Plugin() = default;

    /// The argument is empty for an operation without one, and "true" or "false" for a switch.
    virtual void Call(const std::string& name, const std::string& argument) = 0;
    /// Called once a frame, before messages are delivered.
    virtual void Poll() {}
};

/// Mixed into a component that takes messages from plug-ins.
class PluginReceiver {
public:
    using Handlers = std::map<std::string, std::function<void(const std::string& text)>>;

    /// What to do for each method name. Asked for at every delivery, so the handlers may capture `this`.
    virtual Handlers PluginHandlers() = 0;

protected:
    ~PluginReceiver() = default;
};

/// Where the app finds its plug-ins, and the way by which their messages reach the main thread.
class PluginBridge {
public:
    /// Installing none removes the plug-in of that name.
    static void Install(const std::string& name, std::shared_ptr<Plugin> plugin);
    /// None if the platform has no such plug-in.
    static std::shared_ptr<Plugin> Find(const std::string& name);

    /// Queues a message for the receivers on the object of that name. Any thread may call it.
    static void Send(std::string object, std::string method, std::string text = "");
    /// Polls the plug-ins and delivers what is queued by then, in order. A message that nobody takes is dropped.
    /// The frame calls it at its start.
    static void Deliver();
};
