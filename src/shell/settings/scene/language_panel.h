#pragma once

#include "engine/core/object.h"

class Picture;

/// The carousel of languages. `applied` is kept showing the picture of the language in use.
void AddLanguagePanel(Ref<Object> panel, Ref<Picture> applied);
