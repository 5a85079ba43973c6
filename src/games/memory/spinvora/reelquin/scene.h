/*
 * Declares the function that builds the Reelquin scene under an object.
 */
#pragma once

#include "engine/core/object.h"

void BuildReelquinScene(Ref<Object> scene);
