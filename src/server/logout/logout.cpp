#include "server/logout/logout.h"

#include "server/profile.h"
#include "shell/localization/localized.h"
#include "shell/menu/load_saved_ui_state.h"
#include "shell/popups/main_pop_up_handler.h"

void Logout::LogoutNow() {
    LoadSavedUIState::Reset();
    // The server may take its time, and whatever was played meanwhile would be cleared with the rest.
    MainPopUpHandler::Request(&MainPopUpHandler::DisplaySelfControlPopup, Localized("Logout_Waiting"));
    Profile::instance->LogOut(Profile::UserFiles::Clear);
}
