#pragma once

#include "engine/core/object.h"

/// "main": the four tabs of the main menu, and the services that live on from there.
void BuildMainScene(Ref<Object> scene);
