#pragma once

#include "engine/core/object.h"

/// The top-most shown object that takes touches at that pixel, or none. An object takes them with a graphic that does
/// or with a touch handler, but not outside a clip above it, nor below an opacity group that doesn't block input.
Ref<Object> TouchableAt(Vec2 pixel);
