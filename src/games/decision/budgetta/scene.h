/*
 * Declares the one function that builds the game's whole scene.
 */
#pragma once

#include "engine/core/object.h"

void BuildBudgettaScene(Ref<Object> scene);
