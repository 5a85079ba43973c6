/*
 * Holds the language and the mark-up colours for the whole app, with one revision number for both.
 * The setters return early for an equal value, so the number moves only with a real change and
 * layouts can be compared by it.
 */
#include "engine/canvas/typography.h"

namespace {

std::string language = "en";
std::map<uint32_t, Color> markupColors;
int revision = 0;

}  // namespace

void Typography::SetLanguage(std::string tag) {
    if (tag == language) return;
    language = std::move(tag);
    ++revision;
}

const std::string& Typography::Language() { return language; }

bool Typography::BreaksAnywhere() { return language.starts_with("ja") || language.starts_with("zh"); }

void Typography::SetMarkupColors(std::map<uint32_t, Color> replacements) {
    if (replacements == markupColors) return;
    markupColors = std::move(replacements);
    ++revision;
}

Color Typography::MarkupColor(uint32_t rgb) {
    auto found = markupColors.find(rgb);
    return found == markupColors.end() ? Color::Hex(rgb) : found->second;
}

int Typography::Revision() { return revision; }
