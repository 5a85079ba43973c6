/*
 * Declares the function that fills a scene object with the Zonivar game.
 */
#pragma once

#include "engine/core/object.h"

void BuildZonivarScene(Ref<Object> scene);
