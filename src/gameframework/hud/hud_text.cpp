#include "gameframework/hud/hud_text.h"

#include <fmt/core.h>

#include "shell/localization/text_handler.h"

std::string HudText(const std::string& caption, const std::string& value) {
    return fmt::format("<size=32><color=#78C7F0>{}: </color></size><b>{}</b>", caption, value);
}

std::string HudCaption(const std::string& key) {
    return TextHandler::instance->GetLocalizedText(key, MessageText::All, true);
}
