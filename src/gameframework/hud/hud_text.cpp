#include "gameframework/hud/hud_text.h"

#include <fmt/core.h>

#include "engine/text/strings.h"
#include "shell/localization/localized.h"

std::string HudText(const std::string& caption, const std::string& value) {
    return fmt::format("<size=32><color=#78C7F0>{}: </color></size><b>{}</b>", caption, value);
}

std::string HudCaption(const std::string& key) { return Strings::Upper(Localized(key)); }
