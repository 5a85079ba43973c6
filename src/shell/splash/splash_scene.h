/*
 * Declares the builder that fills a given scene with the splash.
 */
#pragma once

#include "engine/core/object.h"

void BuildSplashScene(Ref<Object> scene);
