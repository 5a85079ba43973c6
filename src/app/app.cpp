#include "app/app.h"

#include <algorithm>

#include "app/scene_list.h"
#include "engine/canvas/screen.h"
#include "engine/core/frame.h"
#include "engine/core/log.h"
#include "engine/core/scenes.h"
#include "engine/core/worker.h"
#include "engine/net/requests.h"
#include "engine/platform/platform.h"
#include "engine/storage/files.h"
#include "engine/storage/no_access.h"
#include "engine/storage/resources.h"
#include "engine/storage/settings.h"
#include "records/database_thread.h"
#include "records/user_folder.h"
#include "standins/headband/simulated_headband.h"
#include "standins/server/local_server.h"

namespace {

/// A copied program takes them from the folder in which it was built, and that may have been moved since.
void RequireResources() {
    if (Resources::Exists("app/settings.ini")) return;
    throw std::runtime_error(
        fmt::format("Cannot find the app's pictures and texts in {}. Build or install it anew.", Resources::Root()));
}

/// Whatever tells who the user is and what they have done. If it were taken for missing, they would begin anew.
void RequireAccessToProgress() {
    std::vector<std::string> paths = {Files::InDataFolder("device-id"), Files::InDataFolder("Token.dat")};
    for (const std::string& folder : UserFolder::All()) {
        paths.push_back(folder);
        std::ranges::copy(DatabaseThread::FilesOf(UserFolder::DatabaseOf(UserFolder::OwnerOf(folder))),
                          std::back_inserter(paths));
    }
    std::ranges::for_each(paths, NoAccess::ThrowUnlessAccessible);
}

/// A guest's account belongs to the device's identifier. If its file is lost or damaged, the name of their folder gives
/// it back.
void RestoreDeviceIdentifier() {
    const std::string suffix = Settings::Get("guest_email_suffix");
    std::vector<std::string> guests;
    for (const std::string& folder : UserFolder::All()) {
        if (folder.ends_with(suffix)) guests.push_back(UserFolder::OwnerOf(folder));
    }
    if (guests.size() != 1) return;
    Platform::RestoreDeviceIdentifier(guests[0].substr(0, guests[0].size() - suffix.size()));
}

}  // namespace

App::App(const AppOptions& options, LocalServer::Gateway gateway) {
    RequireResources();
    Log::PrintFrom(Settings::GetBool("verbose_log") ? Log::Level::Info : Log::Level::Error);
    if (!options.dataFolder.empty()) Files::SetDataFolder(options.dataFolder);
    if (!Files::DataFolderIsWritable()) throw NoAccess(Files::DataFolder());
    dataLock.emplace(Files::DataFolder());
    RequireAccessToProgress();
    RestoreDeviceIdentifier();
    if (options.width > 0) Screen::Resize(options.width, options.height);

    if (!options.serverUrl.empty()) Settings::Set("server_url", options.serverUrl);
    if (Settings::Get("server_url").empty() && Settings::GetBool("local_server")) {
        server = std::make_unique<LocalServer>(ServerOptions::FromSettings(), std::move(gateway));
        Settings::Set("server_url", server->Url());
        Settings::Set("server_sends_mail", "false");
    }
    SimulatedHeadband::Install();
    AddAppScenes();
}

App::~App() {
    Frame::Quit();
    Worker::WaitForAll();
    Requests::AbortAll();
    if (server) Settings::Set("server_url", "");
}

void App::Start(std::string_view scene) {
    Scenes::Load(scene.empty() ? Scenes::FirstName() : scene);
    Frame::ChangeScene();
}
