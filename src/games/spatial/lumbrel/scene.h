/*
 * Offers the one call that builds the whole Lumbrel scene.
 */
#pragma once

#include "engine/core/object.h"

void BuildLumbrelScene(Ref<Object> scene);
