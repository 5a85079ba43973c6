#include "server/logout/logout.h"

#include "server/profile.h"
#include "shell/menu/load_saved_ui_state.h"

void Logout::LogoutNow() {
    LoadSavedUIState::Reset();
    Profile::instance->LogOut(Profile::UserFiles::Clear);
}
