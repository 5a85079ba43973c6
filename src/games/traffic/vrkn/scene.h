/*
 * Declares the one call that builds the game under `scene`.
 */
#pragma once

#include "engine/core/object.h"

void BuildVrknScene(Ref<Object> scene);
