#pragma once

#include "engine/core/object.h"

/// The volumes of the music and the effects. Letting go of a slider plays a sample.
void AddSoundPanel(Ref<Object> panel);
