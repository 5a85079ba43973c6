/*
 * Declares the function that builds the Petalune scene in an object.
 */
#pragma once

#include "engine/core/object.h"

void BuildPetaluneScene(Ref<Object> scene);
