/*
 * Gives code without a label component its texts, with values put in for the placeholders.
 */
#include "shell/localization/localized.h"

#include "engine/text/strings.h"
#include "shell/localization/text_handler.h"

std::string Localized(std::string_view key) {
    return TextHandler::instance ? TextHandler::instance->GetLocalizedText(key) : std::string(key);
}

std::string Localized(std::string_view key, std::string_view value) {
    return Strings::ReplaceAll(Localized(key), "@", value);
}

// Piece by piece, since a value may hold what looks like a placeholder.
std::string Localized(std::string_view key, std::string_view first, std::string_view second) {
    // "Got @1 of @2" with "@2" and "5" splits into "Got " and " of @2"; the second piece becomes "
    // of 5", and joining gives "Got @2 of 5".
    std::vector<std::string> pieces = Strings::Split(Localized(key), "@1");
    for (std::string& piece : pieces) piece = Strings::ReplaceAll(piece, "@2", second);
    return Strings::Join(pieces, first);
}
