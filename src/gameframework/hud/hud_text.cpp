/*
 * Closes the quiet style just before the value and opens it again behind, so the value keeps the
 * label's own look.
 */
#include "gameframework/hud/hud_text.h"

#include "shell/localization/localized.h"

std::string HudText(const std::string& key, const std::string& value) {
    const std::string quiet = "<size=32><color=#78C7F0>";
    const std::string loud = "</color></size>";
    return quiet + Localized(key, loud + "<b>" + value + "</b>" + quiet) + loud;
}
