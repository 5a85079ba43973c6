#pragma once

#include <string>

/// One field of the HUD in mark-up: a quiet caption, a colon and the value in the label's own style.
std::string HudText(const std::string& caption, const std::string& value);

/// The text of that key for a caption: in capitals.
std::string HudCaption(const std::string& key);
