#pragma once

#include "engine/core/object.h"

/// "login": the start-up of a session, and the forms for whoever has none.
void BuildLoginScene(Ref<Object> scene);
