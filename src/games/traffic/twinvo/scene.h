/*
 * Declares the call that builds the whole game below a given scene object.
 */
#pragma once

#include "engine/core/object.h"

void BuildTwinvoScene(Ref<Object> scene);
