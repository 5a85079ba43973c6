#pragma once

#include <string>

#include "engine/core/object.h"
#include "shell/kit/button_look.h"

class Button;

/// A large round button with one of the game's pictures over the text of a key.
Ref<Button> AddRideButton(Ref<Object> parent, std::string name, const std::string& art, std::string key,
                          ButtonColors colors, Placement placement);
Ref<Button> AddJumpButton(Ref<Object> parent, std::string name, const Placement& placement);
