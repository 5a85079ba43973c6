#pragma once

#include <string>

#include "shell/localization/localized.h"
#include "shell/popups/basic_pop_up_handler.h"

/// Shows the text of a key in the scene's OK pop-up.
inline void ShowFormMessage(const std::string& key) { BasicPopUpHandler::instance->DisplayOKPopUp(Localized(key)); }
