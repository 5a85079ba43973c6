/*
 * Declares the function that builds the whole Cabrivo scene under `scene`.
 */
#pragma once

#include "engine/core/object.h"

void BuildCabrivoScene(Ref<Object> scene);
