/*
 * Declares the function that fills a scene with Echolet.
 */
#pragma once

#include "engine/core/object.h"

void BuildEcholetScene(Ref<Object> scene);
