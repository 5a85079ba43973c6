#pragma once

#include "engine/core/object.h"

/// Gives a scene the loader of the game catalogue. "login" needs it, since progress is downloaded by catalogue row.
void AddGameCatalogue(Ref<Object> scene);

/// Gives "main" the progress store "MainGame" and the event recorder, which are kept from their first scene on. Call it
/// after the catalogue, `Profile`, the database handler and the text handler have been added.
void AddGameServices(Ref<Object> scene);
