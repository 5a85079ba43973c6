#include "app/scene_list.h"

#include "engine/core/scenes.h"
#include "shell/menu/scene/main_scene.h"

void AddAppScenes() { Scenes::Add("main", BuildMainScene); }
