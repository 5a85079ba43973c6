/*
 * Gives the scene a screen with a sun and the logo.
 */
#include "server/login/login_scene.h"

#include "shell/kit/kit.h"

void BuildLoginScene(Ref<Object> scene) {
    AppScreen screen = AddScreen(scene, {.sunAt = {0, -20}, .sunRadius = 620});
    AddLogo(screen.content, "Logo", {.at = {0, 24}});
}
