#pragma once

#include "engine/core/object.h"

/// The hidden panel of live graphs on `tab`, and in the row `actions` the button that opens it in place of `overview`.
void AddBrainWaves(Ref<Object> tab, Ref<Object> overview, Ref<Object> actions);
