/*
 * Declares the call that builds the Orbitrax scene below `scene`.
 */
#pragma once

#include "engine/core/object.h"

void BuildOrbitraxScene(Ref<Object> scene);
