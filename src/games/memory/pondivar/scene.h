/*
 * Declares the call that builds the Pondivar scene under an object.
 */
#pragma once

#include "engine/core/object.h"

void BuildPondivarScene(Ref<Object> scene);
