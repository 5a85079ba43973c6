/*
 * Declares the function that builds the Cardovel scene into an object.
 */
#pragma once

#include "engine/core/object.h"

void BuildCardovelScene(Ref<Object> scene);
