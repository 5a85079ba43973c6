/*
 * Chooses what the user sees of a family: a title that holds a known word gets localized texts and
 * its own picture, and any other keeps the server's words under the first family's picture.
 */
#include "training/programme_family.h"

#include <optional>

#include "engine/text/strings.h"
#include "shell/localization/localized.h"

namespace {

constexpr std::array KNOWN_FAMILIES = {"CrossTraining", "Focus", "Memory", "Spatial", "Executive"};

std::optional<std::string> KnownWordIn(const std::string& title) {
    // The first match in the list's order wins, so a title with both Focus and Memory counts as
    // Focus.
    for (const char* word : KNOWN_FAMILIES) {
        if (Strings::Contains(title, word)) return word;
    }
    return std::nullopt;
}

}  // namespace

std::string ProgrammeFamily::Word() const { return KnownWordIn(Title).value_or(Title); }

std::string ProgrammeFamily::ShownTitle() const {
    return KnownWordIn(Title) ? Localized(Word() + "_Title") : "<b>" + Title + "</b>";
}

std::string ProgrammeFamily::PlainTitle() const {
    return Strings::ReplaceAll(Strings::ReplaceAll(ShownTitle(), "<b>", ""), "</b>", "");
}

std::string ProgrammeFamily::ShownDescription() const {
    return KnownWordIn(Title) ? Localized(Word() + "_Description") : Description;
}

std::string ProgrammeFamily::Icon() const {
    // A title with Memory gives training/art/memory.svg, and an unknown one gives
    // training/art/crosstraining.svg.
    return "training/art/" + Strings::Lower(KnownWordIn(Title).value_or(KNOWN_FAMILIES[0])) + ".svg";
}
