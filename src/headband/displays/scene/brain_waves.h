#pragma once

#include "engine/core/object.h"

/// The hidden panel of live graphs on `tab`, and in the row `actions` the button that opens it in place of `overview`.
/// Its help goes onto the overlay.
void AddBrainWaves(Ref<Object> tab, Ref<Object> overview, Ref<Object> actions, Ref<Object> overlay);
