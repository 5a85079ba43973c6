#include "app/scene_list.h"

void AddAppScenes() {}
