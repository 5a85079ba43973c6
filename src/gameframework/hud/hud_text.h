#pragma once

#include <string>

/// One field of the HUD in mark-up: the text of the key, quiet, around the value in the label's own style.
std::string HudText(const std::string& key, const std::string& value);
