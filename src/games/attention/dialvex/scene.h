/*
 * Declares the builder for the Dialvex scene on a given object.
 */
#pragma once

#include "engine/core/object.h"

void BuildDialvexScene(Ref<Object> scene);
