#pragma once

#include <memory>
#include <optional>
#include <string_view>

#include "app/app_options.h"
#include "engine/storage/folder_lock.h"
#include "standins/server/local_server.h"

/// The app from its options to its first scene, and its end. Whoever owns it runs the frames: the window or the driver.
class App {
public:
    /// Sets up the data folder, the screen and the list of scenes, and starts the local server unless another is named.
    /// Throws an error with one line for the user if that fails.
    explicit App(const AppOptions& options, LocalServer::Gateway gateway = &LocalServer::Answer);
    /// Tells everything that the app ends, lets the workers finish and stops the server.
    ~App();
    App(const App&) = delete;
    App& operator=(const App&) = delete;

    /// Builds and shows the first scene of the list, or the one named.
    void Start(std::string_view scene = {});

    /// None when the app talks to another.
    LocalServer* Server() const { return server.get(); }

private:
    /// Two apps on one folder would each pack their own database over the other's.
    std::optional<FolderLock> dataLock;
    std::unique_ptr<LocalServer> server;
};
