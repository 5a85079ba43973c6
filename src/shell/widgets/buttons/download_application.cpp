/*
 * Opens the page that the settings hold for this edition, then loads the log-in scene.
 */
#include "shell/widgets/buttons/download_application.h"

#include "engine/core/scenes.h"
#include "engine/platform/platform.h"
#include "engine/storage/settings.h"
#include "shell/regional/edition.h"

void DownloadApplication::downloadApp() {
    Platform::OpenUrl(Settings::Get(Edition::IsChinese() ? "cn_download_page" : "store_page"));
    Scenes::Load("login");
}
