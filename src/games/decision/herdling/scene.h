/*
 * Declares the function that builds the Farm Watch scene.
 */
#pragma once

#include "engine/core/object.h"

void BuildHerdlingScene(Ref<Object> scene);
