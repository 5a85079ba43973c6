/*
 * Declares the one call that builds the whole Tilvane scene.
 */
#pragma once

#include "engine/core/ref.h"

class Object;

void BuildTilvaneScene(Ref<Object> scene);
