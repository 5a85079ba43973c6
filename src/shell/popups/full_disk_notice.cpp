#include "shell/popups/full_disk_notice.h"

#include "records/database_thread.h"
#include "shell/localization/localized.h"
#include "shell/popups/main_pop_up_handler.h"

void FullDiskNotice::EveryFrame() {
    const Ref<MainPopUpHandler> popUps = MainPopUpHandler::Current();
    if (!popUps || !DatabaseThread::_connection.IsInMemory()) return;
    popUps->DisplayOKPopUp(Localized("PopUp_DiskFull"));
    SetEnabled(false);
}
