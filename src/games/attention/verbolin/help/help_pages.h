#pragma once

#include "engine/core/object.h"

/// Three pages to leaf through: the task, the flipped letters, and the broken ones with the timer.
void AddVerbolinHelp(Ref<Object> area);
