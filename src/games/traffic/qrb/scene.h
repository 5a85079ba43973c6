/*
 * Offers the call that builds the bus stop game's scene.
 */
#pragma once

#include "engine/core/object.h"

void BuildQrbScene(Ref<Object> scene);
