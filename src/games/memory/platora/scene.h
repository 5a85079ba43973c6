/*
 * Declares the one call that builds Platora into a scene object.
 */
#pragma once

#include "engine/core/object.h"

void BuildPlatoraScene(Ref<Object> scene);
