/*
 * Declares the function that builds the whole game scene under the given object.
 */
#pragma once

#include "engine/core/object.h"

void BuildTallivoScene(Ref<Object> scene);
