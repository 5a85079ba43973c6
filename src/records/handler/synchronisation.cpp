/*
 * Has the profile save its token once the main scene is current.
 */
#include "engine/core/scenes.h"
#include "records/database_handler.h"
#include "server/profile.h"

Routine DatabaseHandler::CheckSynchroize() {
    co_await Until([] { return Scenes::CurrentName() == "main"; });
    Profile::instance->SaveToken();
}
