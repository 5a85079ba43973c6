/*
 * Puts the login scene together from a screen, the game catalogue and the login forms, which are
 * handed the scene's session services.
 */
#include "app/scenes/login_scene.h"

#include "gameframework/game_services.h"
#include "server/account/login/login_screen.h"
#include "server/profile.h"
#include "server/session_services.h"
#include "shell/kit/kit.h"

void BuildLoginScene(Ref<Object> scene) {
    const AppScreen screen = AddScreen(scene, {.sunAt = {0, -20}, .sunRadius = 620});
    AddGameCatalogue(scene);
    AddLoginScreen(scene, screen, AddSessionServices(scene));
}
