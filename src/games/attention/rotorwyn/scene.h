/*
 * Declares the one call that fills an empty scene object.
 */
#pragma once

#include "engine/core/object.h"

void BuildRotorwynScene(Ref<Object> scene);
