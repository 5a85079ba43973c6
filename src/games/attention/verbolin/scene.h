/*
 * Declares the function that builds Verbolin's scene under a given object.
 */
#pragma once

#include "engine/core/object.h"

void BuildVerbolinScene(Ref<Object> scene);
