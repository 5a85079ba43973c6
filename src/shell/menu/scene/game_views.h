#pragma once

#include "engine/core/object.h"

class MainGameButtonScript;

// The two views of a category's games. Each is hidden, has an opacity group, and gives the list its button's template.

/// The carousel, above the title, description and badges of its centred game.
Ref<Object> AddCarouselView(Ref<Object> panel, Ref<MainGameButtonScript> list);
Ref<Object> AddGridView(Ref<Object> panel, Ref<MainGameButtonScript> list);
