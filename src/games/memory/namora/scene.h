/*
 * Declares the function that builds the game's scene under an object.
 */
#pragma once

#include "engine/core/object.h"

void BuildNamoraScene(Ref<Object> scene);
