#pragma once

#include "engine/core/object.h"

class IntroGame;

/// The intro's hidden second page: the scores level by level, and the player's quadrant. It leads back to `overview`.
Ref<Object> AddProgressPage(Ref<IntroGame> intro, Ref<Object> overview);
