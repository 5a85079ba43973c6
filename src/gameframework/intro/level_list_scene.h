#pragma once

#include "engine/core/object.h"

class InfiniteScrollLevel;

/// The ten levels as beads on a thread. The chosen one rests near the placement's right end, and the thread runs on
/// beyond that end by `threadTail`.
Ref<InfiniteScrollLevel> AddLevelList(Ref<Object> parent, const Placement& placement, float threadTail);
