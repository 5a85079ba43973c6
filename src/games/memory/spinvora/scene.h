/*
 * Declares the function that builds the Spinvora scene under an object.
 */
#pragma once

#include "engine/core/object.h"

void BuildSpinvoraScene(Ref<Object> scene);
