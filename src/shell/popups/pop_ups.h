#pragma once

#include "engine/core/object.h"

class BasicPopUpHandler;

/// Puts a pop-up handler on `owner` and builds its pop-ups in `layer`.
Ref<BasicPopUpHandler> AddBasicPopUps(Ref<Object> owner, Ref<Object> layer);
Ref<BasicPopUpHandler> AddMainPopUps(Ref<Object> owner, Ref<Object> layer);
