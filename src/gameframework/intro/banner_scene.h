#pragma once

#include "engine/core/object.h"

class CountdownBanner;

/// An unseen banner over that part of the screen.
Ref<CountdownBanner> AddBanner(Ref<Object> parent, const Placement& placement);
