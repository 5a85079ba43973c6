#pragma once

#include "engine/core/object.h"

struct Panel;

/// A play's timeline, hidden, on the sheet of its score, and in `place` the bead that opens it.
void AddTimeline(const Panel& sheet, Ref<Object> place);
