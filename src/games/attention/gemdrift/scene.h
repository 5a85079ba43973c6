/*
 * Declares the builder for the Gemdrift scene on a given object.
 */
#pragma once

#include "engine/core/object.h"

void BuildGemdriftScene(Ref<Object> scene);
