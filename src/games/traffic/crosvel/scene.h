/*
 * Declares the one function that fills a given scene object with the complete game.
 */
#pragma once

#include "engine/core/object.h"

void BuildCrosvelScene(Ref<Object> scene);
