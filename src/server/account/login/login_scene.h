/*
 * Declares the function that builds the log-in scene into an object.
 */
#pragma once

#include "engine/core/object.h"

void BuildLoginScene(Ref<Object> scene);
