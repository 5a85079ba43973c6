/*
 * Looks each frame until the main scene, a database in memory and a main pop-up handler come
 * together, then speaks.
 */
#include "shell/popups/full_disk_notice.h"

#include "engine/core/scenes.h"
#include "records/database_thread.h"
#include "shell/localization/localized.h"
#include "shell/popups/main_pop_up_handler.h"

void FullDiskNotice::EveryFrame() {
    if (Scenes::CurrentName() != "main" || !DatabaseThread::_connection.IsInMemory()) return;
    const Ref<MainPopUpHandler> popUps = MainPopUpHandler::Current();
    if (!popUps) return;
    popUps->DisplayOKPopUp(Localized("PopUp_DiskFull"));
    // Ends the checks, or the message would return every frame.
    SetEnabled(false);
}
