#pragma once

#include "engine/core/object.h"

/// The notice board as a pop-up, which is hidden until the result is shown.
Ref<Object> AddNoticeBoard(Ref<Object> overlay);
