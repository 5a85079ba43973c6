/*
 * Declares the single entry point that builds Busy Calendar in a scene.
 */
#pragma once

#include "engine/core/object.h"

void BuildCalendroScene(Ref<Object> scene);
